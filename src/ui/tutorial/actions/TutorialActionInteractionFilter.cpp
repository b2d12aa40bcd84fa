/*
 * Limits presses to the step's target and watches whether the player can get on. Hold runs
 * repeatedly while the action is active: it follows the target, yields to a popup that stays,
 * gives the lesson up when stuck, and otherwise keeps the filter on the current object. OnPressed
 * supplies the counts and times that IsStuck judges by.
 */
#include "ui/tutorial/actions/TutorialActionInteractionFilter.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "engine/frame/Time.h"
#include "ui/tutorial/TutorialSequenceBehaviour.h"
#include "ui/tutorial/actions/TutorialActionHighlightObject.h"

void TutorialActionInteractionFilter::Activate() {
  _target = nullptr;
  _presses = 0;
  _pressedInVain = Never;
  _lastSeen = _lastUncovered = engine::Time::Now();
  RepeatWhileActive([this] { Hold(); });
}

void TutorialActionInteractionFilter::Hold() {
  _target = InteractableObject.Follow(_target, *Context());
  if (_target) _lastSeen = engine::Time::Now();
  if (HasPopupToAnswer()) {
    _pressedInVain = Never;  // this came of it
    // This lifts the filter but not the repetition, so a later Hold sets it again once the popup
    // is gone.
    return Deactivate();
  }
  if (IsStuck()) return Sequence->GiveUp();
  const engine::Ref<engine::SceneObject> object = _target ? _target : &Object();
  if (!_isFiltering || _filtered != object) FilterTo(object);
}

bool TutorialActionInteractionFilter::HasPopupToAnswer() {
  // Most popups are what the lesson itself opens: its next step, or the target, is on its way.
  const double patience = _target ? 2 : 5;
  const double now = engine::Time::Now();
  if (!Context()->InputManager->IsBehindPopup(_target ? *_target : Object())) _lastUncovered = now;
  // With a target covered since second 10, the filter holds until second 12 and is lifted after
  // that.
  return now - _lastUncovered > patience;
}

bool TutorialActionInteractionFilter::IsStuck() const {
  constexpr int Attempts = 3;
  constexpr double SecondsForAnEffect = 3;
  constexpr double SecondsOfPatience = 10;     // who sees that a press did nothing tries all else, and is kept from it
  constexpr double SecondsWithoutTarget = 20;  // a region may have to be loaded first
  const double now = engine::Time::Now();
  // Three presses at seconds 0, 1 and 2 count as stuck after second 5, a single one after second
  // 10. While _pressedInVain is Never, the difference is minus infinity and that test fails.
  return (_presses >= Attempts && now - _lastPress > SecondsForAnEffect) || now - _pressedInVain > SecondsOfPatience ||
         now - _lastSeen > SecondsWithoutTarget;
}

void TutorialActionInteractionFilter::FilterTo(const engine::Ref<engine::SceneObject>& object) {
  Log::Debug("Interaction filtered to gameObject: '" + object->Name + "'", TutorialSequenceBehaviour::LogTag);
  _isFiltering = true;
  _filtered = object;
  Context()->InputManager->FilterInteraction(object, engine::Bind<&TutorialActionInteractionFilter::OnPressed>(this));
}

void TutorialActionInteractionFilter::OnPressed() {
  if (IsForThisStep()) {
    ++_presses;
    _lastPress = engine::Time::Now();
    // Keeps the first time: Never gives way to 12, and a later press at 14 leaves 12 in place.
    _pressedInVain = std::min(_pressedInVain, _lastPress);
  }
  if (ProceedAfterInteraction) ProceedToNextStep();
}

bool TutorialActionInteractionFilter::IsForThisStep() const {
  const engine::Ref<engine::SceneObject> pressed = Context()->InputManager->ClickedObject();
  const engine::Ref<TutorialActionHighlightObject> hand = GetComponent<TutorialActionHighlightObject>();
  return !pressed || !hand || hand->IsMeantBy(*pressed);
}

void TutorialActionInteractionFilter::Deactivate() {
  // The exchange makes a second call harmless, as OnDisable may follow Deactivate.
  if (!std::exchange(_isFiltering, false) || !Context()) return;
  Log::Debug("Interaction filtered cleared", TutorialSequenceBehaviour::LogTag);
  Context()->InputManager->LiftFilter(_filtered);
}
