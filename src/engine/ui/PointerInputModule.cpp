/*
 * Each Process first offers the frame to the selected object, then sends moves, submit and cancel
 * from the keys, then handles the mouse. The mouse path raycasts once, fills one lasting
 * PointerEventData per button and runs press, hover, drag and scroll on them in that order. Those
 * records carry a gesture from frame to frame: Press decides who has the press and who may be
 * dragged, ProcessDrag can take the click away again, and Release picks click or drop before LetGo
 * ends the gesture.
 */
#include "engine/ui/PointerInputModule.h"

#include <algorithm>

#include "engine/frame/Time.h"
#include "engine/ui/Selectable.h"

namespace engine {
namespace {

constexpr float DoubleClickSeconds = 0.3f;
// Compared with the length of the whole move vector: 0.5 on one axis is too little, 0.5 on both
// gives about 0.71 and passes.
constexpr float DeadZone = 0.6f;

void LetGo(PointerEventData& pointer) {
  pointer.EligibleForClick = false;
  pointer.PointerPress = pointer.RawPointerPress = nullptr;
  // The press is already cleared here, but Dragging and PointerDrag still stand, so the OnEndDrag
  // handler can read them. They are reset after it returns.
  if (pointer.Dragging) Send<&IEndDragHandler::OnEndDrag>(pointer.PointerDrag, pointer);
  pointer.Dragging = false;
  pointer.PointerDrag = nullptr;
}

/// Whether a finger on its middle would touch it.
bool IsTouchable(const SceneObject& control, const EventSystem& system) {
  const RectTransform* rect = control.GetTransform().AsRect();
  if (rect == nullptr) return true;
  const auto hits = system.RaycastAll(WorldToScreen(rect->PointToWorld({rect->LocalRect().Center(), 0})));
  // Only the front hit counts. A child of the control, such as its label, may be in front, but
  // anything else there covers it. A control without a rectangle passed above without a raycast.
  return !hits.empty() && (hits.front().Object == &control || hits.front().Object->IsChildOf(control));
}

}  // namespace

bool PointerInputModule::IsModuleSupported() const { return AllowActivationOnMobileDevice || Input::Get().HasMouse; }

bool PointerInputModule::ShouldActivateModule() const {
  Input& input = Input::Get();
  return input.WentDown(SubmitButton) || input.WentDown(CancelButton) || input.GetAxis(HorizontalAxis) != 0 ||
         input.GetAxis(VerticalAxis) != 0 || input.MouseDelta != Vector2(0) || input[MouseButton::Left].WentDown;
}

void PointerInputModule::ActivateModule() {
  EventSystem& system = System();
  const Ref<SceneObject> last = system.LastSelected() ? system.LastSelected() : system.FirstSelected;
  // A selection that is already there is kept. Otherwise the last selected object comes back, or
  // FirstSelected if there was none.
  if (!system.Selected()) system.Select(last);
}

void PointerInputModule::DeactivateModule() {
  for (PointerEventData& pointer : _pointers) {
    pointer.CurrentRaycast = {};
    // With an empty raycast the hit is none, so ProcessMove sends OnPointerExit to the objects
    // still hovered. This has to happen before the record is reset, which forgets them.
    ProcessMove(pointer);
    pointer = {};
  }
  System().Select(nullptr);
}

const PointerEventData& PointerInputModule::Pointer(MouseButton button) const {
  return _pointers[static_cast<std::size_t>(button)];
}

void PointerInputModule::Process() {
  const bool isUsed = SendUpdateToSelected();
  // A selected object that uses its update, as one that takes typing might, keeps the keys from
  // also moving or submitting. A used move likewise holds back submit and cancel. The mouse is
  // handled in either case.
  if (System().SendNavigationEvents && !isUsed && !SendMoveToSelected()) SendSubmitAndCancel();
  ProcessMouse();
}

bool PointerInputModule::IsInReach(const Ref<SceneObject>& control) const {
  return control && IsObjectInteractable(control) && IsTouchable(*control, System());
}

bool PointerInputModule::SendUpdateToSelected() {
  EventData data;
  const Ref<SceneObject> selected = System().Selected();
  // Handles is asked first because IsInReach may need a raycast.
  if (selected && Handles<IUpdateSelectedHandler>(*selected) && IsInReach(selected)) {
    Send<&IUpdateSelectedHandler::OnUpdateSelected>(selected, data);
  }
  return data.IsUsed;
}

bool PointerInputModule::SendMoveToSelected() {
  Input& input = Input::Get();
  const bool isPressed = input.WentDown(HorizontalAxis) || input.WentDown(VerticalAxis);
  const auto now = static_cast<float>(Time::Real());
  // A fresh press goes through at once, a held key waits for _nextAction. At 10 actions per
  // second, a move at 2.0 s is repeated after 2.1 s.
  if (!isPressed && now <= _nextAction) return false;
  AxisEventData data;
  data.MoveVector = {input.GetAxis(HorizontalAxis), input.GetAxis(VerticalAxis)};
  if (glm::length(data.MoveVector) > DeadZone) Send<&IMoveHandler::OnMove>(System().Selected(), data);
  // The wait starts anew even if the vector was within the dead zone and nothing was sent.
  _nextAction = now + 1 / InputActionsPerSecond;
  return data.IsUsed;
}

void PointerInputModule::SendSubmitAndCancel() {
  EventData data;
  const Ref<SceneObject> selected = System().Selected();
  const bool submits = Input::Get().WentDown(SubmitButton) && IsInReach(selected);
  if (submits && Send<&ISubmitHandler::OnSubmit>(selected, data) && selected) OnClicked(selected);
  // The selection is read again, since a submit handler may have changed it.
  if (Input::Get().WentDown(CancelButton)) Send<&ICancelHandler::OnCancel>(System().Selected(), data);
}

MouseState PointerInputModule::GetMousePointerEventData() {
  Input& input = Input::Get();
  // One raycast serves the three buttons, as they share one position. Its first result becomes the
  // current one.
  const std::vector<RaycastResult> hits = System().RaycastAll(input.MousePosition);
  MouseState state;
  for (std::size_t i = 0; i < state.size(); ++i) {
    PointerEventData& pointer = _pointers[i];
    pointer.IsUsed = false;
    pointer.Button = static_cast<MouseButton>(i);
    pointer.PointerId = -1 - static_cast<int>(i);
    // Delta is taken against last frame's position, so it must be worked out before Position is
    // overwritten.
    pointer.Delta = input.MousePosition - pointer.Position;
    pointer.Position = input.MousePosition;
    pointer.ScrollDelta = input.Scroll;
    pointer.CurrentRaycast = hits.empty() ? RaycastResult() : hits.front();
    state[i] = {input.MouseButtons[i].WentDown, input.MouseButtons[i].WentUp, &pointer};
  }
  return state;
}

bool PointerInputModule::IsObjectInteractable(const Ref<SceneObject>&) const { return true; }
void PointerInputModule::OnClicked(const Ref<SceneObject>&) {}

void PointerInputModule::ProcessMouse() {
  const MouseState state = GetMousePointerEventData();
  PointerEventData& pointer = *state.front().Data;
  const bool isPressing = std::any_of(
      state.begin(), state.end(), [](const PointerButtonState& button) { return button.WentDown || button.WentUp; });
  // A mouse at rest ends here, so an object that slides under it is not entered until the mouse
  // moves, scrolls or changes a button.
  if (!isPressing && !pointer.IsPointerMoving() && pointer.ScrollDelta == Vector2(0)) return;
  ProcessPress(state.front());
  ProcessMove(pointer);
  ProcessDrag(pointer);
  // Hover and scroll follow the left button's pointer here; the other two add their own presses
  // and drags.
  for (std::size_t i = 1; i < state.size(); ++i) {
    ProcessPress(state[i]);
    ProcessDrag(*state[i].Data);
  }
  if (pointer.ScrollDelta != Vector2(0)) SendUp<&IScrollHandler::OnScroll>(pointer.CurrentRaycast.Object, pointer);
}

void PointerInputModule::ProcessPress(const PointerButtonState& button) {
  if (!IsObjectInteractable(button.Data->CurrentRaycast.Object)) {
    // No click and no drop, but what was pressed or lifted must not stay so.
    if (button.WentUp) {
      Send<&IPointerUpHandler::OnPointerUp>(button.Data->PointerPress, *button.Data);
      LetGo(*button.Data);
    }
    return;
  }
  // A click that came and went within one frame is down first.
  if (button.WentDown) Press(*button.Data);
  if (button.WentUp) Release(*button.Data);
}

void PointerInputModule::Press(PointerEventData& pointer) {
  const Ref<SceneObject> hit = pointer.CurrentRaycast.Object;
  pointer.EligibleForClick = true;
  // ProcessDrag runs later in this same frame. A zero Delta makes it return, so a drag cannot
  // begin in the frame of the press, even without a threshold.
  pointer.Delta = {0, 0};
  pointer.Dragging = false;
  pointer.UseDragThreshold = true;
  pointer.PressPosition = pointer.Position;
  pointer.PressRaycast = pointer.CurrentRaycast;
  EventSystem& system = System();
  // Pressing outside the selected object deselects it. This comes before OnPointerDown so that a
  // handler can select something and have it stay.
  if (FindHandler<ISelectHandler>(hit) != system.Selected()) system.Select(nullptr);

  Ref<SceneObject> pressed = SendUp<&IPointerDownHandler::OnPointerDown>(hit, pointer);
  if (!pressed) pressed = FindHandler<IPointerClickHandler>(hit);
  const auto now = static_cast<float>(Time::Real());
  // LastPress is compared because LetGo has cleared PointerPress by then. Presses on one object at
  // 1.0 s and 1.2 s count 1 and 2; another at 1.6 s starts again at 1.
  const bool isAgain = pressed == pointer.LastPress && now - pointer.ClickTime < DoubleClickSeconds;
  pointer.ClickCount = isAgain ? pointer.ClickCount + 1 : 1;
  pointer.ClickTime = now;
  pointer.PointerPress = pointer.LastPress = pressed;
  pointer.RawPointerPress = hit;
  pointer.PointerDrag = FindHandler<IDragHandler>(hit);
  // UseDragThreshold was set above, so this handler can switch it off for the coming drag.
  Send<&IInitializePotentialDragHandler::OnInitializePotentialDrag>(pointer.PointerDrag, pointer);
}

void PointerInputModule::Release(PointerEventData& pointer) {
  const Ref<SceneObject> hit = pointer.CurrentRaycast.Object;
  Send<&IPointerUpHandler::OnPointerUp>(pointer.PointerPress, pointer);
  const Ref<SceneObject> clicked = FindHandler<IPointerClickHandler>(hit);
  // A click needs the release to lead to the same object as the press. An object that has both
  // press and drag stays eligible, so letting it go over itself is a click and not a drop.
  if (pointer.EligibleForClick && clicked == pointer.PointerPress) {
    Send<&IPointerClickHandler::OnPointerClick>(clicked, pointer);
    if (hit && pointer.Button == MouseButton::Left) OnClicked(hit);
  } else if (pointer.PointerDrag && pointer.Dragging) {
    SendUp<&IDropHandler::OnDrop>(hit, pointer);
  }
  // After the drop, so that OnDrop is sent before OnEndDrag.
  LetGo(pointer);
  ProcessMove(pointer);
}

void PointerInputModule::ProcessMove(PointerEventData& pointer) {
  const Ref<SceneObject> hit = pointer.CurrentRaycast.Object;
  if (hit == pointer.PointerEnter) return;
  pointer.PointerEnter = hit;
  std::vector<Ref<SceneObject>> hovered;
  for (SceneObject* object = hit.get(); object != nullptr; object = object->Parent()) hovered.push_back(object);
  // After the swap, hovered holds the old chain and pointer.Hovered the new one. Objects in both
  // hear nothing: going from one child to its sibling sends an exit and an enter to those two,
  // none to their parent.
  std::swap(pointer.Hovered, hovered);
  const auto isIn = [](const std::vector<Ref<SceneObject>>& list, const Ref<SceneObject>& object) {
    return std::find(list.begin(), list.end(), object) != list.end();
  };
  for (const Ref<SceneObject>& object : hovered) {
    if (object && !isIn(pointer.Hovered, object)) Send<&IPointerExitHandler::OnPointerExit>(object, pointer);
  }
  // A copy, so that the loop stays valid if a handler causes pointer.Hovered to change.
  const std::vector<Ref<SceneObject>> entered = pointer.Hovered;
  for (const Ref<SceneObject>& object : entered) {
    if (!isIn(hovered, object)) Send<&IPointerEnterHandler::OnPointerEnter>(object, pointer);
  }
}

void PointerInputModule::ProcessDrag(PointerEventData& pointer) {
  if (!pointer.PointerDrag || !pointer.IsPointerMoving()) return;
  if (!pointer.Dragging) {
    const float distance = glm::length(pointer.Position - pointer.PressPosition);
    // Measured from the press, not from the last frame: with a threshold of 10, a pointer 6 pixels
    // away waits and one 12 away begins the drag, however slowly it got there.
    if (pointer.UseDragThreshold && distance < System().DragThreshold) return;
    Send<&IBeginDragHandler::OnBeginDrag>(pointer.PointerDrag, pointer);
    pointer.Dragging = true;
  }
  // Later frames of the drag come in here too, but PointerPress is empty by then and Send does
  // nothing with it.
  if (pointer.PointerPress != pointer.PointerDrag) {
    // What was pressed is dragged along and no longer clicked.
    Send<&IPointerUpHandler::OnPointerUp>(pointer.PointerPress, pointer);
    pointer.EligibleForClick = false;
    pointer.PointerPress = pointer.RawPointerPress = nullptr;
  }
  Send<&IDragHandler::OnDrag>(pointer.PointerDrag, pointer);
}

}  // namespace engine
