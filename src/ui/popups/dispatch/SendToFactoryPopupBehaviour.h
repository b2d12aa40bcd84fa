#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/animation/ContractorSkeletonBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopupBase.h"

class JobListInstanceBehaviour;
struct QuestId;

/// A delivery to a region's factory; collecting it moves the region's quest on.
class SendToFactoryPopupBehaviour : public SendToJobPopupBase {
 public:
  void Update() override;

 private:
  void InitContractor() override;
  void Refresh() override;
  void OnCollectFinishedJob();
  /// A region without a quest log pays its milestone at once; any other shows it when all popups are closed.
  static void OpenRegionProgression(const JobData& job);
  static void TryClaimFactoryQuest(const QuestId& quest);
  static void OpenFactoryQuestInRegionProgression(QuestId quest);

  engine::Ref<engine::Button> CollectButton;
  engine::Ref<engine::Image> HeaderBackground, NewLabel;
  engine::Ref<engine::Text> LocationTitleText, JobDescriptionText;
  engine::Ref<JobListInstanceBehaviour> JobInstancePanel;
  engine::Ref<ContractorSkeletonBehaviour> ContractorSkeletonElement;
  BOOST_DESCRIBE_CLASS(SendToFactoryPopupBehaviour, (SendToJobPopupBase), (), (),
                       (ContractorSkeletonElement, CollectButton, HeaderBackground, NewLabel, LocationTitleText,
                        JobDescriptionText, JobInstancePanel))
};
