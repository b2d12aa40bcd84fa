/*
 * Declares a marker that keeps one building's data and picks among five named states of a state
 * machine. Handlers for different event types funnel into the same parameterless Refresh, which
 * has to work from the stored data because the event's content is dropped.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

class IBuildingData;
class StateMachineComponent;

/// The state of a city building's upgrade task.
class CityBuildingMarker2019Behaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  // Would hide the base class's Init overloads without the using-declaration above it.
  void Init(Shared<IBuildingData> cityBuildingData, engine::Delegate<> onClickAction);
  void Update() override;

 private:
  template <class E>
  void OnChanged(const E&) {
    Refresh();
  }
  void Refresh();

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateNewTaskTimer = "NewTaskTimer";
  std::string StateResourceMissing = "ResourceMissing";
  std::string StateResourceMissingLevelUp = "ResourceMissingLevelUp";
  std::string StateResourceAvailable = "ResourceAvailable";
  std::string StateResourceAvailableLevelUp = "ResourceAvailableLevelUp";
  engine::Ref<engine::Text> TimerText;
  // Not in the description list below, so reflection over the described members does not see it.
  Shared<IBuildingData> _cityBuildingData;

  BOOST_DESCRIBE_CLASS(CityBuildingMarker2019Behaviour, (MarkerBehaviour), (), (),
                       (MainStateMachine, StateNewTaskTimer, StateResourceMissing, StateResourceMissingLevelUp,
                        StateResourceAvailable, StateResourceAvailableLevelUp, TimerText))
};
