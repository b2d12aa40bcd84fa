/*
 * Lifts an element out of its list at the start of a drag, moves it with the pointer and puts it
 * back at the end. The original parent doubles as the mark of a running drag: it is set at the
 * start, checked by each later step and cleared on return. Meanwhile the enclosing scroll view and
 * controller hear of the drag too, and drop areas are told when the pointer enters or leaves them.
 */
#include "ui/framework/input/DraggableUIElementBehaviour.h"

#include "app/audio/SoundManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollView.h"
#include "ui/framework/input/DropAreaBehaviour.h"

void DraggableUIElementBehaviour::OnBeginDrag(engine::PointerEventData& pointer) {
  // The scroll view and the controller are looked up before the element moves to the canvas, since
  // from there the search upwards would no longer pass through its list.
  _parentScrollRect = Object().GetComponentInParent<engine::ScrollView>();
  _draggableElementsController = Object().GetComponentInParent<IDraggableElementsController>();
  _originalLocalPos = GetTransform().LocalPosition();
  _originalPos = GetTransform().Position();
  _originalParent = Object().Parent();
  _originalIndex = Object().SiblingIndex();
  // Keeps the grip where it was taken: an element at (100, 50) grabbed at (110, 55) gives (10, 5),
  // so a pointer at (200, 80) later puts it at (190, 75).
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
  // Measured after the move, so the list stops scrolling in the very step that reaches the limit.
  if (_parentScrollRect && IsWithinThreshold()) _parentScrollRect->OnDrag(pointer);
}

void DraggableUIElementBehaviour::OnEndDrag(engine::PointerEventData& pointer) {
  FinishDrag();
  if (_parentScrollRect) _parentScrollRect->OnEndDrag(pointer);
  if (_draggableElementsController) _draggableElementsController->EndDrag(pointer);
}

void DraggableUIElementBehaviour::OnDisable() {
  engine::PointerEventData none;
  // Being switched off in mid-drag ends the drag as a release would, with empty pointer data.
  // After a normal end the parent is already cleared and nothing happens.
  if (_originalParent && !Object().IsDestroyed()) OnEndDrag(none);
}

void DraggableUIElementBehaviour::FinishDrag() {
  if (!_originalParent) return;
  // The field is cleared before the move begins, so a second call returns early. The index and the
  // local position follow because both count from the restored parent.
  Object().SetParent(std::exchange(_originalParent, nullptr).get());
  Object().SetSiblingIndex(_originalIndex);
  GetTransform().SetLocalPosition(_originalLocalPos);
  GetComponent<engine::CanvasGroup>()->BlocksTouches = true;
  UpdateHover({});
}

bool DraggableUIElementBehaviour::IsWithinThreshold() const {
  const engine::Vector3 moved = glm::abs(GetTransform().Position() - _originalPos);
  // With a limit of (0, 40), sideways movement is free, while 39 up or down still passes and 40
  // does not.
  return (DragTreshold.x <= 0 || moved.x < DragTreshold.x) && (DragTreshold.y <= 0 || moved.y < DragTreshold.y);
}

// Compares the old and new lists both ways: going from A and B to B and C, C is entered, A is left
// and B hears nothing. The stored list may be replaced only after both passes. An empty list
// leaves all areas.
void DraggableUIElementBehaviour::UpdateHover(const std::vector<engine::Ref<engine::SceneObject>>& hovered) {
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
