#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobPanelBase.h"

class StateMachineComponent;

/// The trip's time, and for a story job a button that turns the card to its description.
class JobSendToTripHeaderPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  void ToggleStates();

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateDefault, StateStoryDescription;
  engine::Ref<engine::Text> TripTimeText;
  engine::Ref<engine::Button> ToggleStatesButton;
  BOOST_DESCRIBE_CLASS(JobSendToTripHeaderPanelBehaviour, (JobPanelBase), (), (),
                       (MainStateMachine, StateDefault, StateStoryDescription, TripTimeText, ToggleStatesButton))
};
