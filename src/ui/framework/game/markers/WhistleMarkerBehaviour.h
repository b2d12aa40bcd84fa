/*
 * Declares a marker for a whistle or a video that plays an animation when collected and then
 * reports back. Its look follows from _type, and _whistleFinished links WhistleAnimation, the
 * waiting routine and OnDisable, so that the report is made once.
 */
#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"

// A forward declaration is enough for the Ref below; the source file includes the full type to
// call it.
class StateMachineComponent;

class WhistleMarkerBehaviour : public MarkerBehaviour {
 public:
  enum class WhistleType { Whistle, Video };

  using MarkerBehaviour::Init;
  // Call it before the other methods, and again to reuse the marker: it resets colour, state and
  // both callbacks.
  void Init(WhistleType type, engine::Delegate<> clickAction, engine::Delegate<> animationFinishedAction);
  /// Its reward does not fit the warehouse.
  void ShakeOffAnimation();
  /// It has been collected. The finished action runs at the end, or when the marker is hidden before.
  void WhistleAnimation();

  // Does nothing unless a whistle is still waiting to be reported.
  void OnDisable() override { Finish(); }
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Color EnabledColor() const { return _type == WhistleType::Video ? EnabledVideoColor : EnabledWhistleColor; }
  engine::Routine WaitForFinalState();
  void Finish();

  engine::Ref<engine::Animator> MainAnimator;
  // Animator states: the one to play on collection and the one whose arrival ends the wait.
  std::string WhistleStateName, FinalStateName;
  engine::Ref<StateMachineComponent> WhistleVideoStateMachine;
  std::string WhistleState = "Whistle";
  std::string VideoState = "Video";
  engine::Color EnabledWhistleColor, EnabledVideoColor, DisabledColor;

  WhistleType _type = WhistleType::Whistle;
  engine::Delegate<> _animationFinishedAction;
  // True from the start of WhistleAnimation until Finish has taken it, so it means that the
  // finished action is still owed.
  bool _whistleFinished = false;

  // Boost.Describe lists members by name, so a renamed field must be renamed here too. The runtime
  // state with a leading underscore is left out.
  BOOST_DESCRIBE_CLASS(WhistleMarkerBehaviour, (MarkerBehaviour), (), (),
                       (MainAnimator, WhistleStateName, FinalStateName, WhistleVideoStateMachine, WhistleState,
                        VideoState, EnabledWhistleColor, EnabledVideoColor, DisabledColor))
};
