#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Slider.h"
#include "model/jobs/JobModel.h"
#include "ui/framework/widgets/PrefabProvider.h"
#include "ui/hud/jobs/JobRequirements.h"

class ArticleAnimatorTargetBehaviour;
class ArticleItemBehaviour;
class ButtonBehaviour;
class CountdownBehaviour;

/// A part of a job's card.
class JobPanelBase : public VornethBehavior<PresentationContext> {
 public:
  virtual void Init(const Shared<JobData>& job) = 0;

 protected:
  /// The player's level is too low for the article that it asks for.
  static bool IsProductLocked(const JobData& job);
  BOOST_DESCRIBE_CLASS(JobPanelBase, (), (), (), ())
};

class JobHeaderPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> _titleText, _jobLineText;
  engine::Ref<engine::Image> _backgroundImage, _contractorImage;
  engine::Ref<engine::SceneObject> _newLabel;
  engine::Ref<engine::Button> _replaceButton;
  BOOST_DESCRIBE_CLASS(JobHeaderPanelBehaviour, (JobPanelBase), (), (),
                       (_titleText, _jobLineText, _backgroundImage, _contractorImage, _newLabel, _replaceButton))
};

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

/// What is asked for, how much has been delivered, and how much the player has.
class JobObjectivePanelBehaviour : public JobPanelBase {
 public:
  enum class ProgressTextFormat { MissingAmount, OutOfAmount };
  static constexpr const char* ProgressState = "RegularProgress";
  static constexpr const char* FinishedState = "FinalProgress";

  void Init(const Shared<JobData>& job) override;

 private:
  void ShowProgress(const JobData& job);
  std::string GetProgressText(const JobData& job) const;

  engine::Ref<engine::SceneObject> _lockedOverlay;
  engine::Ref<engine::Slider> _progressBar;
  engine::Ref<engine::Image> _progressBarFill, _progressBarBorder, _requiredArticle;
  engine::Ref<engine::Text> _statusText, _progressText, _youOwnLabel, _youOwnText;
  ProgressTextFormat _progressFormat = ProgressTextFormat::MissingAmount;
  engine::Ref<engine::Button> _articleButton;
  engine::Ref<ArticleAnimatorTargetBehaviour> _articleTarget;
  engine::Ref<StateMachineComponent> PanelState;
  BOOST_DESCRIBE_CLASS(JobObjectivePanelBehaviour, (JobPanelBase), (), (),
                       (_lockedOverlay, _progressBar, _progressBarFill, _progressBarBorder, _requiredArticle,
                        _statusText, _progressText, _youOwnLabel, _youOwnText, _progressFormat, _articleButton,
                        _articleTarget, PanelState))
};
BOOST_DESCRIBE_ENUM(JobObjectivePanelBehaviour::ProgressTextFormat, MissingAmount, OutOfAmount)

/// Which trains the job takes; once all is delivered, the wait for the last one, then the button that collects.
class JobRequirementsPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;
  void OnDisable() override;

 private:
  void RefreshState();
  void FillRequirements();
  /// A step of a region's quest is collected on the spot, so that the player sees what it builds.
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
  /// Each with its template.
  std::vector<std::pair<engine::Ref<JobRequirementBehaviour>, engine::Ref<JobRequirementBehaviour>>> _shownRequirements;

  BOOST_DESCRIBE_CLASS(JobRequirementsPanelBehaviour, (JobPanelBase), (), (),
                       (_mainStateMachine, _stateDisplayRequirements, _stateNoTrainsAvailable, _stateDisplayCountDown,
                        _stateDisplayCollectButton, _trainsSuitableText, _travelTimeText, _remainingTimeCountdown,
                        _requirementsProvider, _requirementsItemParent, _collectButton))
};

class RewardPanelTrainItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(std::int32_t trainDefinitionId);

 private:
  engine::Ref<engine::Image> TrainBackground, TrainImage;
  engine::Ref<engine::Text> TrainName;
  BOOST_DESCRIBE_CLASS(RewardPanelTrainItemBehaviour, (), (), (), (TrainBackground, TrainImage, TrainName))
};

class JobRewardPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;
  void CreateRewardItems(const RewardVO& reward, bool showArticleCounts);

 private:
  void CreateRewardItem(const ItemVO& item, bool showArticleCounts);

  engine::Ref<engine::Transform> _rewardItemParent;
  engine::Ref<ArticleItemBehaviour> _rewardItemPrefab;
  engine::Ref<RewardPanelTrainItemBehaviour> _rewardTrainItemPrefab;
  BOOST_DESCRIBE_CLASS(JobRewardPanelBehaviour, (JobPanelBase), (), (),
                       (_rewardItemParent, _rewardItemPrefab, _rewardTrainItemPrefab))
};

/// Stands in place of requirements and reward until the player's level opens the article.
class JobCardLockedBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> _levelText, _travelTimeText;
  BOOST_DESCRIBE_CLASS(JobCardLockedBehaviour, (JobPanelBase), (), (), (_levelText, _travelTimeText))
};

class JobStoryInfoRewardPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> JobName, JobDescription;
  BOOST_DESCRIBE_CLASS(JobStoryInfoRewardPanelBehaviour, (JobPanelBase), (), (), (JobName, JobDescription))
};

namespace JobRewards {
/// Shows the player what a collected job has brought.
void ShowReceived(const JobData& job);
}  // namespace JobRewards
