/*
 * Answers whether a key, touch or click may act on the world, and passes interaction filters on to
 * the input module of the registered behaviour. The answers build on each other: selecting a world
 * object requires a movable camera, which in turn requires no cinematic, no blocking popup and no
 * touch that begins on the UI. Touches and keys are read from the current input state, so those
 * answers hold for the moment of asking.
 */
#include "app/screens/InputManager.h"

#include "engine/frame/Screen.h"
#include "engine/scene/Layers.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "utils/collections/ListExtensions.h"
#include "world/camera/CinematicCamera.h"

namespace {

bool IsInPhase(int index, engine::TouchPhase phase) {
  const std::vector<engine::Touch>& touches = engine::Input::Get().Touches;
  // The bounds are tested before the access, so a finger that is not down is in no phase.
  return ListExtensions::IsWithinBounds(touches, index) && touches[static_cast<std::size_t>(index)].Phase == phase;
}

/// Copies of templates take the layer of the canvas that they are put on.
bool IsOnUiLayer(const engine::Ref<engine::SceneObject>& object) {
  // An object on another layer still counts when something above it is on the UI layer. For null
  // the loop does not run and the answer is no.
  for (const engine::SceneObject* at = object.get(); at != nullptr; at = at->Parent()) {
    if (at->Layer == engine::Layers::UI) return true;
  }
  return false;
}

}  // namespace

void InputManager::RegisterBehaviour(InputManagerBehaviour& behaviour) { ActiveBehaviour = &behaviour; }

void InputManager::FilterInteraction(const engine::Ref<engine::SceneObject>& object, engine::Delegate<> reaction) {
  // Needs a registered behaviour, unlike LiftFilter, which checks for one.
  ActiveBehaviour->InputModule().FilterInteraction(object, std::move(reaction));
}

void InputManager::LiftFilter(const engine::Ref<engine::SceneObject>& object) {
  // A null object removes the filter. The comparison keeps one that somebody else has set since.
  if (ActiveBehaviour && ActiveBehaviour->InputModule().InteractableObject() == object) FilterInteraction(nullptr);
}

// Filters on the behaviour's own object, by which EnableUserInteractions later recognises this
// filter as its own.
void InputManager::DisableUserInteractions() { FilterInteraction(&ActiveBehaviour->Object()); }

void InputManager::EnableUserInteractions() {
  if (ActiveBehaviour) LiftFilter(&ActiveBehaviour->Object());
}

bool InputManager::IsInteractionFilterActive() const {
  return ActiveBehaviour && ActiveBehaviour->InputModule().IsInteractionFilterActive();
}

engine::Ref<engine::SceneObject> InputManager::ClickedObject() const {
  return ActiveBehaviour->InputModule().ClickedObject();
}

bool InputManager::IsStruck(engine::Key key) const { return engine::Input::Get()[key].WentDown; }

bool InputManager::IsStruckFor(engine::SceneObject& object, engine::Key key) const {
  return IsStruck(key) && IsInReach(object);
}

bool InputManager::IsHeld(engine::Key key) const { return engine::Input::Get()[key].IsDown; }

bool InputManager::IsInReach(engine::SceneObject& object) const {
  // The filter is asked before the popups: what it shuts out is out of reach even with no popup
  // open.
  if (!ActiveBehaviour || !ActiveBehaviour->InputModule().IsObjectInteractable(&object)) return false;
  const engine::Ref<PopupBehaviour> top = Context().PopupManager->GetActualInstance();
  // With a popup on top, only what lies inside it can be reached, and nothing while it closes.
  return !top || (!top->IsClosing() && object.IsChildOf(top->Object()));
}

bool InputManager::IsBehindPopup(const engine::SceneObject& object) const {
  const engine::Ref<PopupBehaviour> top = Context().PopupManager->GetActualInstance();
  if (!top || top->IsClosing() || object.IsChildOf(top->Object())) return false;
  const auto* gamePopup = dynamic_cast<const GamePopupBehaviour*>(top.get());
  // A popup of another type cannot say that it allows camera movement, so it counts as blocking.
  return gamePopup == nullptr || !gamePopup->AllowCameraMovement();
}

float InputManager::ClickTreshold() const { return static_cast<float>(engine::Screen::Width()) * ClickTresholdPercent; }

bool InputManager::IsTouchActiveAndMoved(int index) const { return IsInPhase(index, engine::TouchPhase::Moved); }

bool InputManager::IsTouchJustBegan() const {
  // Either the left mouse button or the first finger will do; further fingers are ignored.
  return engine::Input::Get()[engine::MouseButton::Left].WentDown || IsInPhase(0, engine::TouchPhase::Began);
}

bool InputManager::IsTouchJustEnded() const {
  return engine::Input::Get()[engine::MouseButton::Left].WentUp || IsInPhase(0, engine::TouchPhase::Ended);
}

bool InputManager::IsTouchOverUi() const {
  // The cheap test comes first, so the raycast runs only when a touch begins.
  return IsTouchJustBegan() && std::ranges::any_of(RaycastPointer(), IsOnUiLayer, &engine::RaycastResult::Object);
}

bool InputManager::IsReleaseOverUi() const {
  const engine::Ref<engine::EventSystem> events = engine::EventSystem::Current();
  // Looks at the selected object rather than casting a ray; with nothing selected the answer is
  // no.
  return IsTouchJustEnded() && events && IsOnUiLayer(events->Selected());
}

bool InputManager::IsWorldObjectSelectable(const engine::PointerEventData& pointer) const {
  const engine::Vector2 way = pointer.Position - pointer.PressPosition;
  // Compares squares and so needs no root. On a screen 1920 wide the threshold is 38.4: a move of
  // 30 by 20 gives 1300, below 1474.56, and still counts as a tap.
  return glm::dot(way, way) < ClickTreshold() * ClickTreshold() && IsWorldObjectSelectable();
}

bool InputManager::IsWorldObjectSelectable() const { return IsCameraMovable() && !IsReleaseOverUi(); }

// The touch test stands last because it may cast a ray.
bool InputManager::IsCameraMovable() const { return !IsCinematicPlaying() && IsAllPopupsClosed() && !IsTouchOverUi(); }

bool InputManager::IsCinematicPlaying() const { return CinematicCamera::IsPlaying(); }

bool InputManager::IsAllPopupsClosed() const {
  const PopupManager& popups = *Context().PopupManager;
  if (!popups.HasActiveBehaviour()) return true;
  // True for an empty list too, so no visible popup means that nothing blocks.
  return std::ranges::all_of(popups.GetVisibleInstances(), [](const engine::Ref<PopupBehaviour>& popup) {
    const auto* gamePopup = dynamic_cast<const GamePopupBehaviour*>(popup.get());
    return gamePopup != nullptr && gamePopup->AllowCameraMovement();
  });
}

std::vector<engine::RaycastResult> InputManager::RaycastPointer() {
  const engine::Ref<engine::EventSystem> events = engine::EventSystem::Current();
  // Without an event system nothing is hit, and a touch then counts as not over the UI.
  return events ? events->RaycastAll(engine::Input::Get().MousePosition) : std::vector<engine::RaycastResult>();
}
