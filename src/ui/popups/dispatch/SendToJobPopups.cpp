/*
 * Fills and runs the popups that send trains to jobs, along with the rows for article changes and
 * the greeting of a new round. SendToJobPopupBase keeps the job and closes the popup when it is
 * removed or its place is collected. Its Init calls the virtual InitContractor and Refresh,
 * through which each popup draws its own parts, and Update follows the server's clock where a
 * button depends on it. Collecting sends a command, and its event decides whether rewards and
 * quests are shown.
 */
#include "ui/popups/dispatch/SendToJobPopups.h"

#include "app/managers/AssetManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "app/managers/SoundManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/ModelContextUtils.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/JobLineDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/jobs/JobCommands.h"
#include "model/regions/RegionModel.h"
#include "ui/framework/popups/PopupQueueBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/framework/story/StoryPopupBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/jobs/JobRewards.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/popups/dispatch/JobListEntries.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"

namespace {

// A free function has no Context of its own, so it borrows the static one of the popups.
Row<ContractorDefinition> ContractorOf(const JobData& job) {
  return GamePopupBehaviour::Context()->Definitions().Get<ContractorDefinition>(job.JobLocation->ContractorId);
}

}  // namespace

void ArticleDeltaBehaviour::Init(const ArticleVO& article) {
  IconImage->Sprite = Context()->AssetManager->GetArticleSprite(article.Id);
  // The sign is always written: 5 becomes +5 and -3 stays -3. Zero reads +0 and takes the positive
  // colour.
  AmountText->Value = fmt::format("{:+}", article.Amount);
  AmountText->Color = article.Amount < 0 ? NegativeColor : PositiveColor;
}

void JobArticleConversionBehaviour::Init(const JobData& job) {
  // A multiplier of 1 changes nothing worth showing, so the whole element is hidden and the rest
  // is skipped.
  Object().SetActive(job.PowerMultiplier() != 1);
  if (!Object().IsActiveSelf()) return;
  // Rows from an earlier Init go back to the pool first, or they would stay beside the new ones.
  ObjectPool::ReturnChildrenInstancesToPool(*ArticleParent, ArticlePrefab);
  const auto add = [&](ArticleVO article) {
    ObjectPool::RetrieveInstanceFromPool(*ArticleParent, ArticlePrefab).Init(article);
  };
  // The cost of a unit of power, as a negative amount. With a multiplier of 3 the row reads -3 of
  // the required article.
  add({job.RequiredArticle().Id, -job.PowerMultiplier()});
  if (!job.JobType->IsSingleExpedition) return;
  for (const ItemVO& item : job.Reward()) {
    // For an article reward the item's Value is the article's id, and the amount is the
    // multiplier. With 3 the row reads +3, whatever amount the reward itself has.
    if (item.Id == ItemType::Article) add({item.Value, job.PowerMultiplier()});
  }
}

// The base opens first and closes last, so the handlers exist only while it is open.
void SendToJobPopupBase::OnOpenPopup(const PopupArgs& args) {
  SendToTripPopupBehaviour::OnOpenPopup(args);
  RegisterEvent<&SendToJobPopupBase::OnJobRemoved>();
  RegisterEvent<&SendToJobPopupBase::OnJobRewardCollected>();
}

void SendToJobPopupBase::OnClose() {
  UnregisterEvent<&SendToJobPopupBase::OnJobRemoved>();
  UnregisterEvent<&SendToJobPopupBase::OnJobRewardCollected>();
  SendToTripPopupBehaviour::OnClose();
}

// To be called after opening. Without initSkeleton the contractor's part keeps the look it had,
// and only Refresh runs.
void SendToJobPopupBase::Init(Shared<JobData> job, bool initSkeleton) {
  _initialJobData = std::move(job);
  if (initSkeleton) InitContractor();
  Refresh();
}

void SendToJobPopupBase::Refresh() {
  TripTimeText->Value = FormatExtensions::FormatTime(_initialJobData->TravelTime());
  ShowTarget(_initialJobData, _initialJobData->Requirements());
  // Only a job without progress is reported, and again on each Refresh until there is some.
  if (_initialJobData->CurrentProgress() == 0) Context()->EventTracking().SendOpenJobEvent(*_initialJobData);
}

void SendToJobPopupBase::OnJobRemoved(const JobModel::OnJobRemovedEvent& event) {
  // Compares the objects themselves, so another job at the same location does not close the popup.
  if (event.Job == _initialJobData) OnClosePopup();
}

void SendToJobPopupBase::OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event) {
  // Wider than the check for removal: any job collected at the same place of the map ends the
  // visit.
  if (event.Job->LocationId() == _initialJobData->LocationId()) OnClosePopup();
}

// Learns of success from the event, not from a return value. If no reward event reaches the
// callback, isCollected stays false and callers show nothing.
bool SendToJobPopupBase::Collect(const JobData& job) {
  bool isCollected = false;
  ModelContextUtils::ProcessCommand<JobModel::OnJobRewardCollectedEvent>(
      Context()->GameModel(), CollectJobRewardInput{.JobLocationId = job.JobLocationId()},
      [&](const auto&) { isCollected = true; });
  // Played for the click, whether or not the reward was collected.
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::collect_clicked);
  return isCollected;
}

void SendToJobPopup2019Behaviour::InitContractor() {
  const Row<ContractorDefinition> contractor = ContractorOf(*_initialJobData);
  // The skeleton decides the layout: none means a generated job.
  MainStateMachine->SetState(contractor->Skeleton.empty() ? StateGeneratedJob : StateStoryJob);
  ContractorSkeletonElement->Init(*contractor);
}

void SendToJobPopup2019Behaviour::Refresh() {
  JobInstancePanel->Init(_initialJobData);
  // Follows Init, which fills the card; here it only informs and takes no clicks.
  JobInstancePanel->SetInteractable(false);
  SendToJobPopupBase::Refresh();
  StoryButton->Object().SetActive(!GetStoryKeys().empty());
  GameObjectUtils::SetOnClickListener(StoryButton, engine::Bind<&SendToJobPopup2019Behaviour::OpenStory>(this));
  ArticleConversionItem->Init(*_initialJobData);
  Context()->PlayerPrefsManager->SetJobOpened(*_initialJobData);
  // Last, as the highlight waits a frame while the rest is already drawn.
  StartRoutine(Highlighter());
}

// Jobs without a line have no story. Otherwise up to two keys come out, the welcome before the
// level's text. At level 1 with Sequence 0, the first round, there is no welcome.
std::vector<std::string> SendToJobPopup2019Behaviour::GetStoryKeys() const {
  const JobData& job = *_initialJobData;
  std::vector<std::string> keys;
  if (!job.JobType->HasLine) return keys;
  // Who starts the line over is welcomed back, unless the last visit is long ago.
  if (job.Session()->JobLevel == 1 && job.Session()->Sequence > 0) {
    const DateTime lastReward = Context()->PlayerPrefsManager->GetJobRewardCollectedTimeOnLocation(job.JobLocationId());
    // Strictly less than 30 days: after 29 days the greeting is told, after exactly 30 it is not.
    if (Context()->ServerTime() - lastReward < TimeSpan::FromDays(30)) keys.push_back(job.JobLocation->SequenceLocaKey);
  }
  if (const auto line = Context()->Definitions().GetJobLineDefinition(job.JobLocationId(), job.Session()->JobLevel)) {
    keys.push_back(line->DescriptionLocaKey);
  }
  std::erase(keys, "");
  return keys;
}

void SendToJobPopup2019Behaviour::OpenStory() {
  // Hidden while the story is open; OnStoryClosed shows it again.
  StoryButton->Object().SetActive(false);
  Context()->PopupManager->Open<StoryPopupBehaviour>()->Init(
      {.LocaKeys = GetStoryKeys(),
       .ContractorId = _initialJobData->JobLocation->ContractorId,
       .HeaderColor = _initialJobData->JobType->BackgroundColor(),
       .Position = StoryPositionTypeEnum::MIDDLE_RIGHT,
       .OnClose = engine::Bind<&SendToJobPopup2019Behaviour::OnStoryClosed>(this),
       .DesaturateBackground = true,
       .DisplayContractor = false});
}

void SendToJobPopup2019Behaviour::OnStoryClosed() {
  // This popup may be closing or inactive when the story ends, and must then start no new routine.
  if (!IsActiveAndEnabled() || IsClosing()) return;
  StoryButton->Object().SetActive(true);
  StartRoutine(Highlighter());
}

// Started by Refresh and again after each story. The job is read after the wait, not before.
engine::Routine SendToJobPopup2019Behaviour::Highlighter() {
  // A dialog that closes in this frame still gives the world its colours back.
  co_await engine::NextFrame();
  Context()->SharedMaterialManager->HighlightLocation(_initialJobData->LocationId(), true);
}

void SendToJourneyPopupBehaviour::Refresh() {
  // The starting point for Update, which looks for the moment when the lock ends.
  _isLocked = _initialJobData->IsLocked(Context()->ServerTime());
  LocationTitleText->Value = LocalizationProvider::Translate(_initialJobData->LocaKey());
  SendToJobPopupBase::Refresh();
  GameObjectUtils::SetOnClickListener(CollectButton,
                                      engine::Bind<&SendToJourneyPopupBehaviour::OnCollectFinishedJob>(this));
  ArticleConversionItem->Init(*_initialJobData);
}

void SendToJourneyPopupBehaviour::Update() {
  // Frames can pass between opening and Init, and until then there is no job to read.
  if (!_initialJobData) return;
  const DateTime now = Context()->ServerTime();
  const RewardVO& reward = _initialJobData->Reward();
  const bool isCollectable = _initialJobData->IsCollectable(now);
  CollectButton->Object().SetActive(isCollectable);
  // The check for an empty reward also guards reward[0] below. A collectable job without a reward
  // shows the button alone.
  CollectableItem->Object().SetActive(isCollectable && !reward.IsEmpty());
  if (CollectableItem->Object().IsActiveSelf()) CollectableItem->Init(reward[0]);
  // The exchange stores the new state and gives back the old one, so this holds only in the frame
  // when the lock ends. Locked then free fills the train panel once; a frame later the old state
  // is already free.
  if (std::exchange(_isLocked, _initialJobData->IsLocked(now)) && !_isLocked)
    AvailableTrainsPanel->Init(_initialJobData);
}

void SendToJourneyPopupBehaviour::OnCollectFinishedJob() {
  // Collect can close the popup through the reward event, so the job is held here until its
  // rewards are shown.
  const Shared<JobData> job = _initialJobData;
  if (Collect(*job)) JobRewards::ShowReceived(*job);
}

void SendToFactoryPopupBehaviour::InitContractor() { ContractorSkeletonElement->Init(*ContractorOf(*_initialJobData)); }

void SendToFactoryPopupBehaviour::Refresh() {
  const JobData& job = *_initialJobData;
  HeaderBackground->Color = job.JobType->BackgroundColor();
  // The line of level 1 serves for all levels of the factory. Without it, the job's name becomes
  // the title and is also set into the general description.
  if (const Row<JobLineDefinition> line = Context()->Definitions().GetJobLineDefinition(job.JobLocationId(), 1)) {
    LocationTitleText->Value = LocalizationProvider::Translate(ContractorOf(job)->LocaKey);
    JobDescriptionText->Value = LocalizationProvider::Translate(line->DescriptionLocaKey);
  } else {
    LocationTitleText->Value = LocalizationProvider::Translate(job.LocaKey());
    JobDescriptionText->Value = LocalizationProvider::Translate("GUI472", *LocationTitleText->Value);
  }
  JobInstancePanel->Init(_initialJobData);
  JobInstancePanel->SetInteractable(false);
  SendToJobPopupBase::Refresh();
  GameObjectUtils::SetOnClickListener(CollectButton,
                                      engine::Bind<&SendToFactoryPopupBehaviour::OnCollectFinishedJob>(this));
  // Comes before SetJobOpened, since afterwards the job counts as opened.
  NewLabel->Object().SetActive(Context()->PlayerPrefsManager->IsJobNew(job));
  Context()->PlayerPrefsManager->SetJobOpened(job);
}

void SendToFactoryPopupBehaviour::Update() {
  // The button stays visible and is only enabled or disabled, from the server's time in each
  // frame.
  if (_initialJobData) CollectButton->Interactable = _initialJobData->IsCollectable(Context()->ServerTime());
}

void SendToFactoryPopupBehaviour::OnCollectFinishedJob() {
  const Shared<JobData> job = _initialJobData;
  // A refused collect ends here, so neither the quest nor the rewards appear.
  if (!Collect(*job)) return;
  OpenRegionProgression(*job);
  JobRewards::ShowReceived(*job);
}

void SendToFactoryPopupBehaviour::OpenRegionProgression(const JobData& job) {
  const auto progression = Context()->Definitions().Find<RegionProgressionDefinition>(job.RegionId());
  // A region without a progression has no quest to move on.
  if (!progression) return;
  QuestId quest{job.RegionId(), RegionQuestType::FactoryJob, job.JobLocationId()};
  if (!progression->IsVisible) {
    // A hidden progression has no log to open, so its milestone is claimed directly, and only if
    // one is due.
    if (Context()->GetModel<IRegionModel>()->GetClaimableMilestoneCount(quest, Context()->ServerTime()) == 0) return;
    return Context()->ProcessCommand(CollectRegionQuestInput(quest));
  }
  // Runs later from the queue, so it holds its own copy of the quest and looks up the region model
  // only then. It is mutable because the location in that copy may be set to 0.
  PopupQueueBehaviour::Enqueue([quest]() mutable {
    const engine::Ref<IRegionModel> regions = Context()->GetModel<IRegionModel>();
    // The location's own quest goes first. For location 7 without one, the quest with location 0
    // is tried, and if that is absent too no log opens.
    if (!regions->GetQuestById(quest)) quest.JobLocationId = 0;
    if (!regions->GetQuestById(quest)) return;
    Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(quest.RegionId, quest.QuestType, quest.JobLocationId);
  });
}

void JobSequencePopupBehaviour::Init(const Shared<JobData>& job) {
  const Row<ContractorDefinition> contractor = ContractorOf(*job);
  ContractorImage->Sprite = Context()->AssetManager->GetContractorSprite(contractor->Id);
  // Picture and skeleton exclude each other: the picture is enabled only when the contractor has
  // no skeleton.
  ContractorImage->SetEnabled(contractor->Skeleton.empty());
  Skeleton->Init(*contractor);
  SequenceText->Value = LocalizationProvider::Translate("GUI557", job->Session()->Sequence);
}
