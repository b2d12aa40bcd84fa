/*
 * Shows one of two looks through a state machine and keeps the click action for the base class to
 * run. Init has to run before the marker is tapped, because it supplies both.
 */
#pragma once
#include "ui/framework/game/markers/MarkerBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"

/// A small trade, for gold or for a video.
class SmallTradeMarkerBehaviour : public MarkerBehaviour {
 public:
  enum class SmallTradeType { Gold, Video };

  using MarkerBehaviour::Init;
  // An overload beside the inherited Init, which the using declaration keeps visible; without it
  // this one would hide the base version.
  void Init(SmallTradeType type, engine::Delegate<> clickAction) {
    _clickAction = std::move(clickAction);
    WhistleVideoStateMachine->SetState(type == SmallTradeType::Video ? VideoState : GoldState);
  }

 private:
  engine::Ref<StateMachineComponent> WhistleVideoStateMachine;
  // Must match a state name set up in WhistleVideoStateMachine, as must VideoState.
  std::string GoldState = "Gold";
  std::string VideoState = "Video";

  BOOST_DESCRIBE_CLASS(SmallTradeMarkerBehaviour, (MarkerBehaviour), (), (),
                       (WhistleVideoStateMachine, GoldState, VideoState))
};
