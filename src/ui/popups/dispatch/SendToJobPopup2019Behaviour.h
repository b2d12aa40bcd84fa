#pragma once
#include "engine/ui/Button.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopupBase.h"

class JobArticleConversionBehaviour;
class JobListInstanceBehaviour;
class StateMachineComponent;

/// Errands and stories. The reward is collected on the job's card.
class SendToJobPopup2019Behaviour : public SendToJobPopupBase {
 public:
  std::int32_t TUTORIAL_GetAssociatedArticleId() const { return _initialJobData->AssociatedArticleId(); }
  /// The texts that the story button tells, in their order.
  std::vector<std::string> GetStoryKeys() const;

 private:
  void InitContractor() override;
  void Refresh() override;
  /// One location of the map may have several jobs; any of them ends the visit.
  bool EndsWith(const JobData& collected) const override {
    return collected.LocationId() == _initialJobData->LocationId();
  }
  void InitStoryBubble();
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
