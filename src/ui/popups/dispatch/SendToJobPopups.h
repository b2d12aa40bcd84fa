#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobModel.h"
#include "ui/framework/widgets/ContractorSkeletonBehaviour.h"
#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

class ArticleItemBehaviour;
class JobListInstanceBehaviour;
class StateMachineComponent;

/// An amount that is spent or gained.
class ArticleDeltaBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ArticleVO& article);

 private:
  engine::Ref<engine::Image> IconImage;
  engine::Ref<engine::Text> AmountText;
  engine::Color PositiveColor{0, 1, 0, 1};
  engine::Color NegativeColor{1, 0, 0, 1};
  BOOST_DESCRIBE_CLASS(ArticleDeltaBehaviour, (), (), (), (IconImage, AmountText, PositiveColor, NegativeColor))
};

/// What one unit of a train's power moves for a job; hidden when that is one article.
class JobArticleConversionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const JobData& job);

 private:
  engine::Ref<engine::Transform> ArticleParent;
  engine::Ref<ArticleDeltaBehaviour> ArticlePrefab;
  BOOST_DESCRIBE_CLASS(JobArticleConversionBehaviour, (), (), (), (ArticleParent, ArticlePrefab))
};

/// Base of the popups of a job: they close when it is collected or goes away. Open one, then Init.
class SendToJobPopupBase : public SendToTripPopupBehaviour {
 public:
  /// `initSkeleton` loads the contractor's figure too.
  void Init(Shared<JobData> job, bool initSkeleton = true);
  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;

 protected:
  virtual void InitContractor() {}
  void Refresh() override;
  /// Says whether the model took it.
  static bool Collect(const JobData& job);

  Shared<JobData> _initialJobData;

 private:
  void OnJobRemoved(const JobModel::OnJobRemovedEvent& event);
  void OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event);

  engine::Ref<engine::Text> TripTimeText;
  BOOST_DESCRIBE_CLASS(SendToJobPopupBase, (SendToTripPopupBehaviour), (), (), (TripTimeText))
};

/// Errands and stories. The reward is collected on the job's card.
class SendToJobPopup2019Behaviour : public SendToJobPopupBase {
 public:
  std::int32_t TUTORIAL_GetAssociatedArticleId() const { return _initialJobData->AssociatedArticleId(); }
  /// The texts that the story button tells, in their order.
  std::vector<std::string> GetStoryKeys() const;

 private:
  void InitContractor() override;
  void Refresh() override;
  void OpenStory();
  void OnStoryClosed();
  engine::Routine Highlighter();

  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateGeneratedJob, StateStoryJob;
  engine::Ref<JobListInstanceBehaviour> JobInstancePanel;
  engine::Ref<engine::Button> StoryButton;
  engine::Ref<JobArticleConversionBehaviour> ArticleConversionItem;
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeletonElement;
  BOOST_DESCRIBE_CLASS(SendToJobPopup2019Behaviour, (SendToJobPopupBase), (), (),
                       (ContractorSkeletonElement, MainStateMachine, StateGeneratedJob, StateStoryJob, JobInstancePanel,
                        StoryButton, ArticleConversionItem))
};

/// A single expedition: one train takes goods far away and brings others home.
class SendToJourneyPopupBehaviour : public SendToJobPopupBase {
 public:
  void Update() override;

 private:
  void Refresh() override;
  void OnCollectFinishedJob();

  engine::Ref<engine::Button> CollectButton;
  engine::Ref<ArticleItemBehaviour> CollectableItem;
  engine::Ref<JobArticleConversionBehaviour> ArticleConversionItem;
  engine::Ref<engine::Text> LocationTitleText;
  bool _isLocked = false;
  BOOST_DESCRIBE_CLASS(SendToJourneyPopupBehaviour, (SendToJobPopupBase), (), (),
                       (CollectButton, CollectableItem, ArticleConversionItem, LocationTitleText))
};

/// A delivery to a region's factory; collecting it moves the region's quest on.
class SendToFactoryPopupBehaviour : public SendToJobPopupBase {
 public:
  void Update() override;

 private:
  void InitContractor() override;
  void Refresh() override;
  void OnCollectFinishedJob();
  static void OpenRegionProgression(const JobData& job);

  engine::Ref<engine::Button> CollectButton;
  engine::Ref<engine::Image> HeaderBackground, NewLabel;
  engine::Ref<engine::Text> LocationTitleText, JobDescriptionText;
  engine::Ref<JobListInstanceBehaviour> JobInstancePanel;
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeletonElement;
  BOOST_DESCRIBE_CLASS(SendToFactoryPopupBehaviour, (SendToJobPopupBase), (), (),
                       (ContractorSkeletonElement, CollectButton, HeaderBackground, NewLabel, LocationTitleText,
                        JobDescriptionText, JobInstancePanel))
};

/// Greets a new round of a contractor's jobs.
class JobSequencePopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(const Shared<JobData>& job);

 private:
  engine::Ref<engine::Image> ContractorImage;
  engine::Ref<engine::Text> SequenceText;
  engine::Ref<ContractorSkeletonBehaviour> Skeleton;
  BOOST_DESCRIBE_CLASS(JobSequencePopupBehaviour, (GamePopupBehaviour), (), (),
                       (Skeleton, ContractorImage, SequenceText))
};
