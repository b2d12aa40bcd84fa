/*
 * Fills the parts of a job's card: head, demand, requirements, reward, the locked view and the
 * story text. Each part takes the job through its own Init, and the level test in IsProductLocked
 * decides whether requirements and reward are shown or the locked view instead. The requirements
 * part is the one that stays active afterwards: it polls the job's state until the reward can be
 * collected. Its button then leads to the location or sends the collect command, whose event opens
 * the reward popup. Requirement and reward items come from an object pool and go back there before
 * new ones are laid out.
 */
#include "ui/hud/jobs/JobPanels.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "app/managers/SoundManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/ModelContextUtils.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionQuestMilestoneDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobCommands.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/common/ArticlePopups.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopups.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"

namespace {

std::string Translate(const std::string& key) { return LocalizationProvider::Translate(key); }
std::string TravelTimeOf(const JobData& job) { return FormatExtensions::FormatTime(job.TravelTime()); }

// Collectable is tested before finished, so the second text is left for a finished job whose
// reward can't be collected yet.
const char* StatusKey(const JobData& job, DateTime now) {
  if (job.IsCollectable(now)) return "GUI022";
  if (job.IsFinished()) return "GUI191";
  return job.AssociatedArticleId() == SpecialArticles::Population ? "GUI1008" : "GUI238";
}

}  // namespace

bool JobPanelBase::IsProductLocked(const JobData& job) {
  // The null test guards the level lookup and makes a job without an article count as open. The
  // limit itself is enough: level 10 opens a requirement of 10.
  return job.Article && Context()->GetModel<IPlayerModel>()->Level() < job.Article->LevelRequirement;
}

void JobHeaderPanelBehaviour::Init(const Shared<JobData>& job) {
  _backgroundImage->Color = job->JobType->BackgroundColor();
  if (_newLabel) _newLabel->SetActive(Context()->PlayerPrefsManager->IsJobNew(*job));
  const std::string title = job->LocaKey().empty() ? " " : Translate(job->LocaKey());
  _titleText->Value = Context()->IsDebug() ? fmt::format("[{}] {}", job->JobLocationId(), title) : title;
  _jobLineText->Value =
      job->JobType->HasLine ? fmt::format("{}/{}", job->Session()->JobLevel, job->JobLocation->MaxLevel) : "";
  if (_contractorImage)
    _contractorImage->Sprite = Context()->AssetManager->GetContractorSprite(job->JobLocation->ContractorId);
  _replaceButton->Object().SetActive(job->IsReplaceable() && job->JobType->Cancelable);
  // Capturing the shared pointer keeps the job alive for as long as the button holds this handler.
  _replaceButton->OnClick.Set([job] { Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(job); });
}

void JobSendToTripHeaderPanelBehaviour::Init(const Shared<JobData>& job) {
  ToggleStatesButton->Object().SetActive(job->JobType->HasLine && !job->JobType->Repeatable);
  GameObjectUtils::SetOnClickListener(ToggleStatesButton,
                                      engine::Bind<&JobSendToTripHeaderPanelBehaviour::ToggleStates>(this));
  // Each Init goes back to the default state, so a story left open for one job doesn't show for
  // the next.
  MainStateMachine->SetState(StateDefault);
  TripTimeText->Value = FormatExtensions::FormatTime(job->TravelTime());
}

void JobSendToTripHeaderPanelBehaviour::ToggleStates() {
  // Any state other than the default leads back to the default.
  MainStateMachine->SetState(MainStateMachine->IsStateActive(StateDefault) ? StateStoryDescription : StateDefault);
}

void JobObjectivePanelBehaviour::Init(const Shared<JobData>& job) {
  const std::int32_t article = job->AssociatedArticleId();
  const bool isLocked = IsProductLocked(*job);
  // The old listener goes first in every case; otherwise a locked article would still open the
  // popup of the job shown before.
  GameObjectUtils::RemoveOnClickListener(_articleButton);
  if (!isLocked)
    GameObjectUtils::SetOnClickListener(_articleButton, [article] { ArticleInfoPopupBehaviour::Open(article); });
  if (PanelState) PanelState->SetState(job->IsFinished() ? FinishedState : ProgressState);
  // Read once per Init; nothing here redraws the status as time passes.
  if (_statusText) _statusText->Value = Translate(StatusKey(*job, Context()->ServerTime()));
  ShowProgress(*job);
  _youOwnLabel->Value = Translate(article == SpecialArticles::Population ? job->Article->LocaKey : "GUI135");
  _youOwnText->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(article));
  _requiredArticle->Sprite = Context()->AssetManager->GetArticleSprite(article);
  _requiredArticle->Material = isLocked ? Context()->SharedMaterialManager->GrayScaleUiMaterial() : nullptr;
  if (_articleTarget) _articleTarget->SetArticleTarget(article);
  if (_lockedOverlay) _lockedOverlay->SetActive(isLocked);
}

void JobObjectivePanelBehaviour::ShowProgress(const JobData& job) {
  const auto required = static_cast<float>(job.RequiredArticle().Amount);
  _progressText->Value = GetProgressText(job);
  _progressText->Object().SetActive(!job.JobType->IsSingleExpedition);
  // 45 of 60 gives 0.75; a required amount of 0 gives an empty bar instead of a division by zero.
  _progressBar->Value = required == 0 ? 0 : static_cast<float>(job.CurrentProgress()) / required;
  _progressBarBorder->Color = job.JobType->BackgroundColor();
  _progressBarFill->Color = job.JobType->BackgroundColor();
}

std::string JobObjectivePanelBehaviour::GetProgressText(const JobData& job) const {
  // A remainder of zero or less is shown as a blank, whichever format is set.
  if (job.GetRemainingAmount() <= 0) return " ";
  if (_progressFormat == ProgressTextFormat::MissingAmount) return std::to_string(job.GetRemainingAmount());
  return fmt::format("{} / {}", job.CurrentProgress(), job.RequiredArticle().Amount);
}

void JobRequirementsPanelBehaviour::Init(const Shared<JobData>& job) {
  // Has to be set first: LeadsToLocation, RefreshState and FillRequirements all read the job from
  // this field.
  _job = job;
  Object().SetActive(!IsProductLocked(*job));
  // A locked job stops here, so no polling starts and no requirement items are taken from the pool
  // for a hidden panel.
  if (!Object().IsActiveSelf()) return;
  _remainingTimeCountdown->Init(job->CompleteTime(), "");
  _travelTimeText->Value = TravelTimeOf(*job);
  _collectButton->Init(engine::Bind<&JobRequirementsPanelBehaviour::OnCollectClicked>(this));
  // The label is chosen now, but OnCollectClicked asks LeadsToLocation again, as the popup it
  // depends on may have opened or closed since.
  _collectButton->SetContent(Translate(LeadsToLocation() ? "GUI989" : "GUI004"));
  RefreshState();
  FillRequirements();
}

// Ends the polling that RefreshState keeps up by scheduling itself.
void JobRequirementsPanelBehaviour::OnDisable() { Unschedule<&JobRequirementsPanelBehaviour::RefreshState>(); }

void JobRequirementsPanelBehaviour::RefreshState() {
  const DateTime now = Context()->ServerTime();
  // Collectable is the end state: it returns before the next call is scheduled, so the polling
  // stops here.
  if (_job->IsCollectable(now)) return _mainStateMachine->SetState(_stateDisplayCollectButton);
  // Trains come home, and the last one finishes the job.
  ScheduleOnce<&JobRequirementsPanelBehaviour::RefreshState>(1.0);
  // Finished but not collectable, so the countdown to the completion time is shown.
  if (_job->IsFinished()) return _mainStateMachine->SetState(_stateDisplayCountDown);
  // Suitable trains are counted only if they can be dispatched at this moment, so a busy one may
  // drop out of the number and come back with a later poll.
  const auto suitable =
      std::ranges::count_if(Context()->GetModel<ITrainModel>()->GetSuitableTrainsForTripTarget(_job, false, false),
                            [&](const Shared<TrainData>& train) { return train->IsDispatchable(now); });
  _trainsSuitableText->Value = fmt::format("{} {}", Translate("GUI239"), suitable);
  _mainStateMachine->SetState(suitable == 0 ? _stateNoTrainsAvailable : _stateDisplayRequirements);
}

void JobRequirementsPanelBehaviour::FillRequirements() {
  // The exchange empties the list before the loop runs, leaving it ready for the new items. Each
  // item is stored with its prefab because the pool needs both to take it back.
  for (const auto& [shown, prefab] : std::exchange(_shownRequirements, {}))
    ObjectPool::ReturnInstanceToPool(shown, prefab);
  for (const JobRequirementData& requirement : _job->Requirements()) {
    const engine::Ref<JobRequirementBehaviour> prefab = _requirementsProvider.GetPrefab(requirement.Type);
    // A requirement type without a prefab gets no item; the others keep their order.
    if (!prefab) continue;
    JobRequirementBehaviour& shown = ObjectPool::RetrieveInstanceFromPool(*_requirementsItemParent, prefab);
    _shownRequirements.emplace_back(&shown, prefab);
    shown.Init(requirement);
  }
}

// True when a milestone exists for exactly this level, region and location and forces collecting
// there. While the dispatch popup is visible the answer is false, so collecting goes through the
// command directly.
bool JobRequirementsPanelBehaviour::LeadsToLocation() const {
  const auto milestone =
      Context()->Definitions().Find<RegionQuestMilestoneDefinition>([&](const RegionQuestMilestoneDefinition& row) {
        return row.Progress == _job->Session()->JobLevel && row.RegionId == _job->RegionId() &&
               row.JobLocationId == _job->JobLocationId();
      });
  return milestone && milestone->ForceRegionCollect &&
         !Context()->PopupManager->IsVisible<SendToJobPopup2019Behaviour>();
}

void JobRequirementsPanelBehaviour::OnCollectClicked() {
  // A copy: the list gives this card to another job as soon as this one is gone.
  const Shared<JobData> job = _job;
  // Tested before either way of collecting: if the reward doesn't fit, there is only a warning,
  // and neither navigation nor a command follows.
  if (!GameModelExtensions::CanAddReward(Context()->GameModel(), job->Reward())) {
    return Context()->ArticleAnimatorManager->ShowWarehouseFullWarning();
  }
  if (LeadsToLocation())
    return Context()->ScreenNavigatorManager->NavigateToLocation(job->LocationId(), true, false, true);
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::collect_clicked);
  // The time and the popup depend on the collected event and not on the click. The callback holds
  // the local job by reference, so it has to run before ProcessCommand returns.
  ModelContextUtils::ProcessCommand<JobModel::OnJobRewardCollectedEvent>(
      Context()->GameModel(), CollectJobRewardInput{.JobLocationId = job->JobLocationId()}, [&](const auto&) {
        Context()->PlayerPrefsManager->SetJobRewardCollectedTimeOnLocation(job->JobLocationId(),
                                                                           Context()->ServerTime());
        JobRewards::ShowReceived(*job);
      });
}

// Static and given the job directly, so it needs no card; an empty reward opens no popup.
void JobRewards::ShowReceived(const JobData& job) {
  if (job.Reward().IsEmpty()) return;
  PopupManager& popups = *RewardReceivedPopup::Context()->PopupManager;
  popups.Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI377"), job.Reward());
}

void RewardPanelTrainItemBehaviour::Init(std::int32_t trainDefinitionId) {
  const Definitions& definitions = Context()->Definitions();
  const Row<TrainDefinition> train = definitions.Get<TrainDefinition>(trainDefinitionId);
  // The numeric value of the rarity enum serves as the row id of its definition, so the two must
  // stay in step.
  TrainBackground->Color =
      definitions.Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity))->UiBackgroundColor();
  TrainImage->Sprite = Context()->AssetManager->GetTrainSprite(*train);
  TrainName->Value = Translate(train->LocaKey);
}

void JobRewardPanelBehaviour::Init(const Shared<JobData>& job) {
  Object().SetActive(!IsProductLocked(*job));
  // Counts are left out only for a single expedition that isn't finished yet. A locked job creates
  // no items at all.
  if (Object().IsActiveSelf()) CreateRewardItems(job->Reward(), !job->JobType->IsSingleExpedition || job->IsFinished());
}

void JobRewardPanelBehaviour::CreateRewardItems(const RewardVO& reward, bool showArticleCounts) {
  const engine::SceneObject& parent = _rewardItemParent->Object();
  // Items of both kinds share one parent but have different prefabs, so each kind is collected and
  // returned on its own. This must precede the loop below, or the old rewards would stay beside
  // the new.
  ObjectPool::ReturnInstancesToPool(parent.GetComponentsInChildren<ArticleItemBehaviour>(true), _rewardItemPrefab);
  ObjectPool::ReturnInstancesToPool(parent.GetComponentsInChildren<RewardPanelTrainItemBehaviour>(true),
                                    _rewardTrainItemPrefab);
  for (const ItemVO& item : reward) CreateRewardItem(item, showArticleCounts);
}

void JobRewardPanelBehaviour::CreateRewardItem(const ItemVO& item, bool showArticleCounts) {
  // Both helpers take an instance only when called, so a reward that shows nothing, such as
  // GenerateJob, leaves no empty item under the parent.
  const auto articleItem = [&]() -> auto& {
    return ObjectPool::RetrieveInstanceFromPool(*_rewardItemParent, _rewardItemPrefab);
  };
  const auto trainItem = [&]() -> auto& {
    return ObjectPool::RetrieveInstanceFromPool(*_rewardItemParent, _rewardTrainItemPrefab);
  };
  switch (item.Id) {
    case ItemType::GenerateJob: return;
    case ItemType::Train: return trainItem().Init(item.Value);
    case ItemType::Container:
      // A container tied to a train is shown as that train. A TrainId of 0 counts as none and
      // leads to the ordinary item below.
      if (const std::int32_t train = Context()->Definitions().Get<ContainerDefinition>(item.Value)->TrainId)
        return trainItem().Init(train);
      break;
    case ItemType::Article:
      if (item.Value == SpecialArticles::Xp) {
        const std::int32_t most = Context()->GetModel<IJobModel>()->GetMaxJobXp();
        // Shown XP is capped at the maximum for a job: 500 with a maximum of 300 reads 300. With a
        // maximum below 1 no XP item appears.
        if (most >= 1) articleItem().Init(ArticleVO{SpecialArticles::Xp, std::min(item.Amount, most)});
        return;
      }
      // The picture stays and only the amount is blanked; XP has already returned above and so
      // keeps its number.
      if (!showArticleCounts)
        return articleItem().SetValues(Context()->AssetManager->GetArticleSprite(item.Value), " ");
      break;
    default: break;
  }
  // Reached by containers without a train, articles with counts and item types not named above.
  articleItem().Init(item);
}

void JobCardLockedBehaviour::Init(const Shared<JobData>& job) {
  const bool isLocked = IsProductLocked(*job);
  _travelTimeText->Value = TravelTimeOf(*job);
  // The article is dereferenced only when locked, which IsProductLocked reports only for a job
  // that has one.
  _levelText->Value = isLocked ? std::to_string(job->Article->LevelRequirement) : " ";
  Object().SetActive(isLocked);
}

void JobStoryInfoRewardPanelBehaviour::Init(const Shared<JobData>& job) {
  // Without a job line both texts keep what they held before.
  if (!job->JobType->HasLine) return;
  const Definitions& definitions = Context()->Definitions();
  const Row<JobLineDefinition> line = definitions.GetJobLineDefinition(job->JobLocationId(), job->Session()->JobLevel);
  const std::string& contractor = definitions.Get<ContractorDefinition>(job->JobLocation->ContractorId)->LocaKey;
  // The contractor's name wins; the line's title steps in only if that name is empty and a line
  // was found.
  JobName->Value = Translate(contractor.empty() && line ? line->TitleLocaKey : contractor);
  // A level without a line row clears the description, so no text from an earlier job remains.
  JobDescription->Value = line ? Translate(line->DescriptionLocaKey) : "";
}
