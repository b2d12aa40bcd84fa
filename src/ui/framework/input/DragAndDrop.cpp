/*
 * Lets an element be lifted out of its list, follow the pointer and return to its place, while
 * drop areas below light up and take its data. A non-null original parent marks a drag in
 * progress, and the drag and finish steps do nothing without it. The scroll view and the
 * controller above the element are told of each phase. Drop areas find the element through the
 * event system's selection, not through the pointer event. Two helpers forward drag events to
 * other components and widen a rectangle on wide screens.
 */
#include "ui/framework/input/DragAndDrop.h"

#include "app/managers/SoundManager.h"
#include "app/presentation/PresentationContext.h"
#include "engine/frame/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/ScrollView.h"

void DraggableUIElementBehaviour::OnBeginDrag(engine::PointerEventData& pointer) {
  // Everything up to the original index has to be read before the element moves to the canvas,
  // because its ancestors and its place among siblings change with that.
  _parentScrollRect = Object().GetComponentInParent<engine::ScrollView>();
  _draggableElementsController = Object().GetComponentInParent<IDraggableElementsController>();
  _originalLocalPos = GetTransform().LocalPosition();
  _originalPos = GetTransform().Position();
  _originalParent = Object().Parent();
  _originalIndex = Object().SiblingIndex();
  // Keeps the grip: with the pointer at (110, 50) and the element at (100, 40) the delta is (10,
  // 10), so the element does not jump to the pointer on the first move.
  _dragDelta = pointer.Position - engine::Vector2(_originalPos);
  Object().GetOrAddComponent<engine::CanvasGroup>().BlocksTouches = false;  // the drop is for what lies below
  Object().SetParent(&Object().GetComponentInParent<engine::Canvas>()->Object());
  if (_parentScrollRect) _parentScrollRect->OnBeginDrag(pointer);
  if (_draggableElementsController) _draggableElementsController->BeginDrag(pointer);
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::drag_start);
}

void DraggableUIElementBehaviour::OnDrag(engine::PointerEventData& pointer) {
  if (!_originalParent) return;
  EndDragPosition = GetTransform().Position();
  GetTransform().SetPosition({pointer.Position - _dragDelta, 0});
  UpdateHover(pointer.Hovered);
  if (_draggableElementsController) _draggableElementsController->Drag(pointer);
  if (_parentScrollRect && IsWithinThreshold()) _parentScrollRect->OnDrag(pointer);
}

void DraggableUIElementBehaviour::OnEndDrag(engine::PointerEventData& pointer) {
  // The element is back in its place before the list and the controller hear of the end.
  FinishDrag();
  if (_parentScrollRect) _parentScrollRect->OnEndDrag(pointer);
  if (_draggableElementsController) _draggableElementsController->EndDrag(pointer);
}

void DraggableUIElementBehaviour::OnDisable() {
  engine::PointerEventData none;
  // An element disabled in mid-drag ends the drag itself, with an empty event. A destroyed one is
  // not put back.
  if (_originalParent && !Object().IsDestroyed()) OnEndDrag(none);
}

void DraggableUIElementBehaviour::FinishDrag() {
  if (!_originalParent) return;
  // The parent is cleared before the move, so a call that comes back here meanwhile finds no drag
  // to finish. Index and local position follow the move, since both are relative to the parent.
  Object().SetParent(std::exchange(_originalParent, nullptr).get());
  Object().SetSiblingIndex(_originalIndex);
  GetTransform().SetLocalPosition(_originalLocalPos);
  GetComponent<engine::CanvasGroup>()->BlocksTouches = true;
  UpdateHover({});
}

// Measures from where the drag began, each axis by itself. With a threshold of (0, 30), 200
// sideways and 20 up is still within; 30 up is not.
bool DraggableUIElementBehaviour::IsWithinThreshold() const {
  const engine::Vector3 moved = glm::abs(GetTransform().Position() - _originalPos);
  return (DragTreshold.x <= 0 || moved.x < DragTreshold.x) && (DragTreshold.y <= 0 || moved.y < DragTreshold.y);
}

void DraggableUIElementBehaviour::UpdateHover(const std::vector<engine::Ref<engine::SceneObject>>& hovered) {
  // Calls the method on the drop areas found in the first list but not in the second. Going from A
  // and B to B and C, C is entered, A is left and B hears nothing. The old list is replaced last,
  // as both comparisons need it.
  const auto tell = [](const auto& these, const auto& butNotThose, void (DropAreaBehaviour::*method)()) {
    for (const engine::Ref<engine::SceneObject>& object : these) {
      if (!object || std::ranges::count(butNotThose, object) > 0) continue;
      if (const engine::Ref<DropAreaBehaviour> area = object->GetComponent<DropAreaBehaviour>()) (*area.*method)();
    }
  };
  tell(hovered, _hoveredObjects, &DropAreaBehaviour::OnHoverEnter);
  tell(_hoveredObjects, hovered, &DropAreaBehaviour::OnHoverExit);
  _hoveredObjects = hovered;
}

void DropAreaBehaviour::OnHoverEnter() {
  for (const engine::Ref<engine::Graphic>& graphic : GraphicsToDisableOnHover) graphic->SetEnabled(false);
  if (!HoverImage) return;
  // The colour is saved before it is overwritten; OnHoverExit gives it back if
  // GrabColorOnHoverEnter is set.
  _colorOnHoverBegin = HoverImage->Color;
  HoverImage->Color = HoverColor;
}

void DropAreaBehaviour::OnHoverExit() {
  for (const engine::Ref<engine::Graphic>& graphic : GraphicsToDisableOnHover) graphic->SetEnabled(true);
  if (HoverImage) HoverImage->Color = GrabColorOnHoverEnter ? _colorOnHoverBegin : NormalColor;
}

void DropAreaBehaviour::OnDrop(engine::PointerEventData&) {
  const engine::Ref<engine::SceneObject> selected = engine::EventSystem::Current()->Selected();
  if (!_action || !selected) return;
  const auto dragged = selected->GetComponent<DraggableUIElementBehaviour>();
  // A disabled element delivers nothing, and the drop sound is played only after the action has
  // received the data.
  if (!dragged || !dragged->IsEnabled()) return;
  _action(dragged->TransferData);
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::drop);
}

template <class Handler>
void DragHandlerDelegatorBehaviour::Forward(void (Handler::*method)(engine::PointerEventData&),
                                            engine::PointerEventData& pointer) {
  for (const engine::Ref<engine::Component>& target : Targets) {
    // A target without this interface, or an empty one, makes the cast yield null and is skipped.
    // One target may thus take some of the phases and not others.
    if (auto* handler = dynamic_cast<Handler*>(target.get())) (handler->*method)(pointer);
  }
}

void DragHandlerDelegatorBehaviour::OnInitializePotentialDrag(engine::PointerEventData& pointer) {
  Forward(&IInitializePotentialDragHandler::OnInitializePotentialDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnBeginDrag(engine::PointerEventData& pointer) {
  Forward(&IBeginDragHandler::OnBeginDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnDrag(engine::PointerEventData& pointer) {
  Forward(&IDragHandler::OnDrag, pointer);
}

void DragHandlerDelegatorBehaviour::OnEndDrag(engine::PointerEventData& pointer) {
  Forward(&IEndDragHandler::OnEndDrag, pointer);
}

void FullScreenSizeFitterBehaviour::Start() {
  const auto scaler = Object().GetComponentInParent<engine::CanvasScaler>();
  engine::RectTransform* rect = GetTransform().AsRect();
  if (!scaler || rect == nullptr) return;
  const engine::Vector2 reference = scaler->ReferenceSize;
  const engine::Vector2 screen(engine::Screen::Width(), engine::Screen::Height());
  // Compares the shapes, not the sizes: a 1500 by 500 screen has a ratio of 3, a 1000 by 500
  // reference 2, so the factor is 1.5 and a width of 400 becomes 600. Screens of the same or a
  // narrower shape change nothing. The present size is multiplied, so running this twice would
  // enlarge it twice.
  const float factor = (screen.x / screen.y) / (reference.x / reference.y);
  if (factor <= 1) return;
  rect->SetSize(rect->Size() * engine::Vector2(FullScreenWidth ? factor : 1, FullScreenHeight ? factor : 1));
}
