/*
 * Runs the popup of a factory job, from its texts to the collecting of its reward. The base's Init
 * calls InitContractor and Refresh, while Update keeps the collect button in step with the
 * server's clock. A successful collect leads on to the region's quest, which is either claimed
 * directly or shown in the quest log through the popup queue.
 */
#include "ui/popups/dispatch/SendToFactoryPopupBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/hud/jobs/JobRewards.h"
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"

void SendToFactoryPopupBehaviour::InitContractor() { ContractorSkeletonElement->Init(*Contractor()); }

void SendToFactoryPopupBehaviour::Refresh() {
  const JobData& job = *_initialJobData;
  HeaderBackground->Color = job.JobType->BackgroundColor();
  // Level 1 is asked for whatever level the job has. With a line the contractor's name is the
  // title; without one the job's own name is, and it is also put into the general description.
  if (const Row<JobLineDefinition> line = Context()->Definitions().GetJobLineDefinition(job.JobLocationId(), 1)) {
    LocationTitleText->Value = LocalizationProvider::Translate(Contractor()->LocaKey);
    JobDescriptionText->Value = LocalizationProvider::Translate(line->DescriptionLocaKey);
  } else {
    LocationTitleText->Value = LocalizationProvider::Translate(job.LocaKey());
    JobDescriptionText->Value = LocalizationProvider::Translate("GUI472", *LocationTitleText->Value);
  }
  JobInstancePanel->Init(_initialJobData);
  // The job's card is only for show here; collecting goes through the popup's own button.
  JobInstancePanel->SetInteractable(false);
  SendToJobPopupBase::Refresh();
  CollectButton->OnClick.Set(engine::Bind<&SendToFactoryPopupBehaviour::OnCollectFinishedJob>(this));
  // Must be asked before the next line records the job as opened.
  NewLabel->Object().SetActive(Context()->PlayerPrefsManager->IsJobNew(job));
  Context()->PlayerPrefsManager->SetJobOpened(job);
}

void SendToFactoryPopupBehaviour::Update() {
  // Update can run before Init, when there is no job yet.
  if (_initialJobData) CollectButton->Interactable = _initialJobData->IsCollectable(Context()->ServerTime());
}

void SendToFactoryPopupBehaviour::OnCollectFinishedJob() {
  // The reward event can close this popup during Collect, so a pointer of its own keeps the job
  // for the calls below.
  const Shared<JobData> job = _initialJobData;
  if (!Collect(*job)) return;
  OpenRegionProgression(*job);
  JobRewards::ShowReceived(*job);
}

void SendToFactoryPopupBehaviour::OpenRegionProgression(const JobData& job) {
  const auto progression = Context()->Definitions().Find<RegionProgressionDefinition>(job.RegionId());
  if (!progression) return;
  const QuestId quest{job.RegionId(), RegionQuestType::FactoryJob, job.JobLocationId()};
  if (!progression->IsVisible) return TryClaimFactoryQuest(quest);
  PopupQueueBehaviour::Enqueue([quest] { OpenFactoryQuestInRegionProgression(quest); });
}

void SendToFactoryPopupBehaviour::TryClaimFactoryQuest(const QuestId& quest) {
  // With no milestone to claim, no command is sent.
  if (Context()->GetModel<IRegionModel>()->GetClaimableMilestoneCount(quest, Context()->ServerTime()) == 0) return;
  Context()->ProcessCommand(CollectRegionQuestInput(quest));
}

// Takes the quest by value because it may change the location. For location 7 it looks for the
// quest of 7, then for that of 0, and opens nothing if both are absent.
void SendToFactoryPopupBehaviour::OpenFactoryQuestInRegionProgression(QuestId quest) {
  const engine::Ref<IRegionModel> regions = Context()->GetModel<IRegionModel>();
  if (!regions->GetQuestById(quest)) quest.JobLocationId = 0;  // one quest for all factories of the region
  if (!regions->GetQuestById(quest)) return;
  Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(quest.RegionId, quest.QuestType, quest.JobLocationId);
}
