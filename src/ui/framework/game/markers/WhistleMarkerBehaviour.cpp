/*
 * Runs a collectable marker from its first display to its collection. Init stores two callbacks
 * and picks colour and state by type; a tap runs the first callback, which can answer with
 * ShakeOffAnimation or WhistleAnimation. The second callback goes through Finish, whichever of the
 * animation's end or the marker's hiding comes first.
 */
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"

#include "app/audio/SoundManager.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/GenericAudioClip.h"
#include "ui/framework/states/StateMachineComponent.h"

void WhistleMarkerBehaviour::Init(WhistleType type, engine::Delegate<> clickAction,
                                  engine::Delegate<> animationFinishedAction) {
  // Comes before the colour is set, because EnabledColor reads _type.
  _type = type;
  _clickAction = std::move(clickAction);
  _animationFinishedAction = std::move(animationFinishedAction);
  // A finish still owed from an earlier use is dropped, so the new callback can't run for the old
  // whistle.
  _whistleFinished = false;
  MainMarkerImage->Color = EnabledColor();
  WhistleVideoStateMachine->SetState(type == WhistleType::Video ? VideoState : WhistleState);
}

void WhistleMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // Taps are ignored while a tween still runs on this object.
  if (engine::HasTweens(Object()) || !IsSelectable(pointer)) return;
  // The reward flies off from whatever is selected.
  engine::EventSystem::Current()->Select(&Object());
  // Called through a copy, because the action may call Init and replace _clickAction while it is
  // still running.
  const engine::Delegate<> action = _clickAction;
  action();
}

void WhistleMarkerBehaviour::ShakeOffAnimation() {
  engine::ShakeRotation(GetTransform(), 1, 30).Start();
  // Fades to the disabled colour in 0.2 s, holds it for 0.5 s and fades back in 0.3 s, so about
  // one second in all.
  engine::TweenColor(*MainMarkerImage, DisabledColor, 0.2f)
      .OnComplete([this] { engine::TweenColor(*MainMarkerImage, EnabledColor(), 0.3f).SetDelay(0.5f).Start(); })
      .Start();
}

void WhistleMarkerBehaviour::WhistleAnimation() {
  // Set before anything can call Finish, which does nothing without it.
  _whistleFinished = true;
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::whistle);
  // A hidden marker can't play its animation or run the routine, so the callback runs at once; the
  // sound has been started either way.
  if (!IsActiveAndEnabled()) return Finish();
  MainAnimator->Play(WhistleStateName);
  StartRoutine(WaitForFinalState());
}

engine::Routine WhistleMarkerBehaviour::WaitForFinalState() {
  while (!MainAnimator->IsInState(FinalStateName)) co_await engine::NextFrame();
  // If the marker was disabled during the wait, OnDisable has already finished it and this call
  // has no effect.
  Finish();
}

void WhistleMarkerBehaviour::Finish() {
  // Clears the flag before the callback runs. If the callback hides the marker, OnDisable calls
  // Finish again and stops here, so one whistle gives one callback.
  if (!std::exchange(_whistleFinished, false)) return;
  const engine::Delegate<> action = _animationFinishedAction;
  action();
}
