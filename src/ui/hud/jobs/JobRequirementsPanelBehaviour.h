#pragma once
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/framework/lists/PrefabProvider.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "ui/hud/jobs/JobRequirementBehaviour.h"
#include "utils/scene/PooledElements.h"

class StateMachineComponent;
class ButtonBehaviour;
class CountdownBehaviour;

/// Which trains the job takes; once all is delivered, the wait for the last one, then the button that collects.
class JobRequirementsPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void RefreshState();
  void EnableCollectButton();
  void FillRequirements();
  /// A step of a region's quest is collected on the spot, so that the player sees what it builds.
  static bool IsCollectedOnTheSpot(const JobData& job);
  bool LeadsToLocation() const;
  void OnCollectClicked();

  engine::Ref<StateMachineComponent> _mainStateMachine;
  std::string _stateDisplayRequirements, _stateNoTrainsAvailable, _stateDisplayCountDown, _stateDisplayCollectButton;
  engine::Ref<engine::Text> _trainsSuitableText, _travelTimeText;
  engine::Ref<CountdownBehaviour> _remainingTimeCountdown;
  PrefabProvider<JobRequirementBehaviour> _requirementsProvider;
  engine::Ref<engine::Transform> _requirementsItemParent;
  engine::Ref<ButtonBehaviour> _collectButton;

  Shared<JobData> _job;
  bool _regionCollect = false;
  PooledElements _shownRequirements;

  BOOST_DESCRIBE_CLASS(JobRequirementsPanelBehaviour, (JobPanelBase), (), (),
                       (_mainStateMachine, _stateDisplayRequirements, _stateNoTrainsAvailable, _stateDisplayCountDown,
                        _stateDisplayCollectButton, _trainsSuitableText, _travelTimeText, _remainingTimeCountdown,
                        _requirementsProvider, _requirementsItemParent, _collectButton))
};
