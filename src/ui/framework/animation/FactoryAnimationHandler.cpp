/*
 * Keeps one requested timeline waiting until the running one reaches a transition point, or plays
 * it at once when the director is idle.
 */
#include "ui/framework/animation/FactoryAnimationHandler.h"

void FactoryAnimationHandler::Request(const engine::Ref<engine::TimelineAsset>& state) {
  if (state == _lastState) return;
  _nextState = state;
  if (!Director->IsPlaying()) OnTransitionPoint();
}

void FactoryAnimationHandler::OnTransitionPoint() {
  if (!_nextState) return;
  // Emptying the request lets later transition points pass without restarting the timeline.
  _lastState = std::exchange(_nextState, nullptr);
  Director->PlayTimeline(_lastState);
}
