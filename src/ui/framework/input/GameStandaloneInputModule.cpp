/*
 * Decides which presses reach the interface. Each reading of the mouse first notes what lies under
 * the pointer, then drops presses that come too soon after the last click, and last lets a
 * generated press replace the real one. Clicks leave their time, place, target and popup behind,
 * and the later checks compare against these. Separately, a filter can confine interaction to one
 * object and its descendants, with a reaction to each click that passes.
 */
#include "ui/framework/input/GameStandaloneInputModule.h"

#include "app/presentation/PresentationContext.h"
#include "app/settings/SettingsManager.h"
#include "engine/frame/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/PopupBehaviour.h"

namespace {

bool IsInOpeningPopup(const engine::Ref<engine::SceneObject>& hit) {
  const auto popup = hit ? hit->GetComponentInParent<PopupBehaviour>() : nullptr;
  return popup && (popup->IsPlayingOpen() || popup->IsPlayingAnim("Settle"));
}

}  // namespace

void GameStandaloneInputModule::FilterInteraction(const engine::Ref<engine::SceneObject>& object,
                                                  engine::Delegate<> reaction) {
  // Kept apart from the object, because a reference that is empty later, when the object is gone,
  // must not look like a lifted filter.
  _isFiltering = static_cast<bool>(object);
  _interactableObject = object;
  _reactionOnInteractionFilter = std::move(reaction);
}

bool GameStandaloneInputModule::PassesFilter(const engine::SceneObject& target) const {
  if (!_isFiltering) return true;
  return _interactableObject && (_interactableObject == &target || target.IsChildOf(*_interactableObject));
}

bool GameStandaloneInputModule::IsObjectInteractable(const engine::Ref<engine::SceneObject>& target) const {
  // No target at all counts as allowed. The exemption is looked for on the ancestors only when the
  // filter has refused.
  return !target || PassesFilter(*target) || target->GetComponentInParent<InteractionFilterExemption>();
}

bool GameStandaloneInputModule::IsSecondOfTwoClicks() const { return IsRecent(_lastClick, 0.5); }

bool GameStandaloneInputModule::IsForPagesThatAreOver() const {
  constexpr double HabitualPause = 1;
  constexpr float Scatter = 4;  // a finger does not come down where it was
  // With a drag threshold of 10, the second tap may land up to 40 away from the first, but must
  // come less than one second after it.
  return _clickedPopup && _clickedPopup->HasPages() &&
         (_clickedPopup->IsClosing() || !_clickedPopup->IsActiveAndEnabled()) &&
         IsRecent(_lastClick, HabitualPause, Scatter);
}

bool GameStandaloneInputModule::HasJustArrived() const {
  // The control clicked last is left out as long as it still looks the same, so repeated clicks on
  // it are not held to be hasty.
  return IsRecent(_lastArrival, 2) && !IsSame(_target, _clickedTarget);
}

// The same control with other words, another number of graphics or a new place beyond the drag
// threshold counts as a new target.
bool GameStandaloneInputModule::IsSame(const Target& one, const Target& other) const {
  return one.Control == other.Control && one.ShownParts == other.ShownParts && one.Words == other.Words &&
         glm::distance(one.Place, other.Place) <= GetComponent<engine::EventSystem>()->DragThreshold;
}

GameStandaloneInputModule::Moment GameStandaloneInputModule::Now() const {
  return {engine::Time::Now(), Pointer().Position};
}

bool GameStandaloneInputModule::IsRecent(const Moment& moment, double seconds, float scatter) const {
  const Moment now = Now();
  // A moment never set lies at minus infinity, so its age is infinite and it is never recent.
  return now.Time - moment.Time < seconds &&
         glm::distance(now.Place, moment.Place) <= scatter * GetComponent<engine::EventSystem>()->DragThreshold;
}

GameStandaloneInputModule::Target GameStandaloneInputModule::FindTarget(
    const engine::Ref<engine::SceneObject>& hit) const {
  const engine::Ref<engine::SceneObject> control = engine::FindHandler<engine::IPointerClickHandler>(hit);
  if (!control || control->GetTransform().AsRect() == nullptr) return {control};
  Target target{control, engine::WorldToScreen(control->GetTransform().Position()),
                control->GetComponentsInChildren<engine::Graphic>().size()};
  for (const auto& text : control->GetComponentsInChildren<engine::Text>()) {
    const std::string& value = text->Value;
    // A text with even one digit is left out whole: "Free" is kept and "12:30" is not. Otherwise
    // each tick of a countdown would look like a new arrival.
    if (std::ranges::none_of(value, [](char sign) { return sign >= '0' && sign <= '9'; })) target.Words += value;
  }
  return target;
}

void GameStandaloneInputModule::WatchArrivals(const engine::PointerEventData& pointer) {
  // Whoever is asked before they pay need not be guarded against a hasty click.
  if (PopupBehaviour::Context()->SettingsManager->PaymentGemConfirmationEnabled()) return;
  const Target target = FindTarget(pointer.CurrentRaycast.Object);
  if (IsSame(target, _target)) return;
  _target = target;
  // The target is remembered either way, but only a pointer at rest makes it an arrival: then the
  // screen has changed and not the player's aim.
  if (pointer.Delta == engine::Vector2(0)) _lastArrival = Now();
}

void GameStandaloneInputModule::OnClicked(const engine::Ref<engine::SceneObject>& hit) {
  // Recorded before the filter is asked, so a refused click also counts as the first of two.
  _lastClick = Now();
  _clickedTarget = _target;
  _clickedPopup = hit->GetComponentInParent<PopupBehaviour>();
  if (!PassesFilter(*hit)) return;
  _clickedObject = hit;
  const engine::Delegate<> reaction = _reactionOnInteractionFilter;  // it may set the next one
  engine::Guard("Reaction to a click", [&] { reaction(); });
}

engine::MouseState GameStandaloneInputModule::GetMousePointerEventData() {
  engine::MouseState state = PointerInputModule::GetMousePointerEventData();
  WatchArrivals(*state.front().Data);
  // A double click is one click: its second half is not meant for the window that the first has opened.
  if (IsSecondOfTwoClicks() && IsInOpeningPopup(state.front().Data->CurrentRaycast.Object)) {
    // Only the press is taken away; a release in the same state stays.
    state.front().WentDown = false;
  }
  if (IsForPagesThatAreOver()) state.front().WentDown = false;
  if (!GenerateMouseInputHandler) return state;
  const engine::PointerButtonState generated = GenerateMouseInputHandler();
  // A generated state without a press or release leaves the real mouse in charge.
  if (generated.Data == nullptr || (!generated.WentDown && !generated.WentUp)) return state;
  engine::PointerEventData& pointer = *generated.Data;
  // A generator may give just a position; the first hit there then becomes the target. One that
  // names its object keeps it.
  if (!pointer.CurrentRaycast.Object) {
    const auto hits = GetComponent<engine::EventSystem>()->RaycastAll(pointer.Position);
    if (!hits.empty()) pointer.CurrentRaycast = hits.front();
  }
  // Put in after the checks for hasty clicks, so these do not cancel a generated press.
  state[static_cast<std::size_t>(pointer.Button)] = generated;
  return state;
}
