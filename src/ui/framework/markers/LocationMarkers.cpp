/*
 * Fills map markers from job, destination and offer data and keeps them current. For the markers
 * that follow trips, Init takes the data and the click action from the argument list, draws once
 * through Refresh and then subscribes to events that call Refresh again. In the job markers,
 * Refresh turns the job and the server time into pictures, texts and flags, and Update reads those
 * flags to decide whether a countdown or an ended lock needs another pass. OnEnable can call
 * Refresh before Init has run, so Refresh does nothing while there is no data.
 */
#include "ui/framework/markers/LocationMarkers.h"

#include "app/managers/ActiveTrainManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/SharedMaterialManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/jobs/JobData.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
#include "ui/hud/jobs/JobRequirements.h"
#include "ui/shop/packs/PackButtonModules.h"
#include "utils/text/DebugId.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

PresentationContext& Presentation() { return *MarkerBehaviour::Context(); }
std::int32_t PlayerLevel() { return Presentation().GetModel<IPlayerModel>()->Level(); }
// Measures against server time, the same clock that the lock and collect checks use, so a shown
// countdown and the state it announces agree.
std::string TimeUntil(DateTime time) { return FormatExtensions::FormatTime(time - Presentation().ServerTime()); }
engine::Ref<engine::Sprite> ContractorOf(const JobData& job) {
  return Presentation().AssetManager->GetContractorSprite(job.JobLocation->ContractorId);
}

}  // namespace

// Three event types share one handler template, and each leads to a full Refresh. The events'
// contents are ignored, so a marker also redraws for trips to other places.
void TripTargetMarkerBehaviour::FollowTrips() {
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<ActiveTrainManager::OnTrainTripFinishedEvent>>();
  RegisterEvent<&TripTargetMarkerBehaviour::OnChanged<PlayerPrefsManager::OnPlayerPrefsChangedEvent>>();
}

void TripTargetMarkerBehaviour::SetOnTripState(std::int32_t locationId) {
  const bool isOnTrip = Context()->ActiveTrainManager->IsOnTripToLocation(locationId);
  PlayAnim(isOnTrip ? OnTripAnimationState : IdleAnimationState);
  for (const engine::Ref<engine::SceneObject>& indicator : OnTripIndicators) {
    // Empty slots in the indicator list are allowed and skipped.
    if (indicator) indicator->SetActive(isOnTrip);
  }
}

void JobMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _jobData = ArgumentAt<Shared<JobData>>(args, 0);
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  // A missing or invisible job leaves the marker inert: with the pointer cleared, Refresh, Update
  // and clicks all return at once, and no trip events are subscribed. The panels must be switched
  // off here because Refresh will not reach them.
  if (!_jobData || !_jobData->IsVisible(Context()->GameModel())) {
    _jobData = nullptr;
    for (const auto& panel : {AttentionPanel, ProgressPanel, LevelLockPanel}) panel->SetActive(false);
    return;
  }
  JobArticle->Sprite = GetArticleSprite(_jobData->AssociatedArticleId());
  for (const engine::Ref<engine::Image>& image : ContractorImg) image->Sprite = ContractorOf(*_jobData);
  Refresh();
  FollowTrips();
}

void JobMarkerBehaviour::Refresh() {
  if (!_jobData) return;
  const JobData& job = *_jobData;
  // The three flags are a snapshot from this pass. Update compares them with the present state, so
  // they must be set here and not computed afresh there.
  _isTimeLocked = job.IsLocked(Context()->ServerTime());
  _isLevelLocked = PlayerLevel() < job.JobLocation->LevelFrom;
  _isCollectable = job.IsCollectable(Context()->ServerTime());
  const bool isLocked = _isTimeLocked || _isLevelLocked;
  // A collectable job seeks attention even while a lock applies; a new job does so only when it is
  // not locked. The attention and progress panels exclude each other, while the level lock panel
  // is switched independently.
  const bool seeksAttention = _isCollectable || (!isLocked && Context()->PlayerPrefsManager->IsJobNew(job));

  AttentionPanel->SetActive(seeksAttention);
  ProgressPanel->SetActive(!seeksAttention);
  LevelLockPanel->SetActive(_isLevelLocked);
  // The text is for new jobs only. A collectable job clears it, so no text from an earlier state
  // stays behind.
  AttentionText->Value = seeksAttention && !_isCollectable ? LocalizationProvider::Translate("GUI012") : "";
  for (const engine::Ref<engine::Image>& image : StoryBubble) {
    image->SetEnabled(!isLocked && job.JobType->HasLine && !job.JobType->Repeatable);
  }
  // Grey marks a job that cannot be worked on yet. A finished job keeps its colours even if it
  // counts as locked, and a null material takes an earlier grey off again.
  const engine::Ref<engine::Material> material = isLocked && !job.IsFinished() ? GrayscaleMaterial : nullptr;
  JobArticle->Material = material;
  for (const engine::Ref<engine::Image>& image : ContractorImg) image->Material = material;

  const std::int32_t required = job.RequiredArticle().Amount;
  // The share of the required amount: 3 of 12 gives 0.25. The cast keeps the fraction that an
  // integer division would drop, and a requirement of 0 shows an empty bar instead of dividing by
  // zero.
  JobProgressSlider->Value =
      required == 0 ? 0 : static_cast<float>(job.CurrentProgress()) / static_cast<float>(required);
  // The order sets which state wins. A finished job shows the time to its completion even if it is
  // locked, and a level lock hides the countdown of a time lock, because waiting alone would not
  // open the job.
  if (job.IsFinished()) {
    JobProgress->Value = TimeUntil(job.CompleteTime());
  } else if (_isLevelLocked) {
    LevelText->Value = std::to_string(job.JobLocation->LevelFrom);
    JobProgress->Value = " ";
  } else if (_isTimeLocked) {
    JobProgress->Value = TimeUntil(job.UnlockTime());
  } else {
    JobProgress->Value = fmt::format("{} / {}", job.CurrentProgress(), required);
  }
  if (Context()->IsDebug()) {
    // The ids are appended to the text set just above, so this has to follow the branches. Each
    // Refresh writes the text anew, which keeps the ids from piling up.
    StringExtensions::AppendDebugId(*JobProgress, job.LocationId());
    StringExtensions::AppendDebugId(*JobProgress, job.JobLocationId());
  }

  // Attention and trip animations are alternatives: the trip state is applied only when nothing
  // calls for attention, otherwise the separate attention animator plays.
  if (!seeksAttention) return SetOnTripState(job.LocationId());
  PlayAnim(AttentionSeekerAnimator, _isCollectable ? FinishedAnimationState : NewJobAnimationState);
}

void JobMarkerBehaviour::Update() {
  if (!_jobData || !UpdateState::MediumPriorityPrimeUpdate()) return;
  // The flags date from the last Refresh. When a time lock runs out, _isTimeLocked is still true
  // here, which brings about the one further Refresh that clears it and draws the unlocked look.
  // In the same way a finished job is redrawn until it becomes collectable.
  const bool isCountingDown = _isTimeLocked || (_jobData->IsFinished() && !_isCollectable);
  // A level lock has no countdown, so it waits for the player's level. With LevelFrom 12, nothing
  // is redrawn at level 11, and the first pass at level 12 lifts the lock.
  if (isCountingDown || (_isLevelLocked && PlayerLevel() >= _jobData->JobLocation->LevelFrom)) Refresh();
}

void JobMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (!_jobData || !IsSelectable(pointer)) return;
  // The first level not reached is the one named in the notice. With levels 10 and 12, a player at
  // 8 is told 10 and a player at 11 is told 12. Returning inside the loop keeps it to one notice
  // and withholds the click action.
  for (const std::int32_t level : {_jobData->RequiredLevel(), _jobData->JobLocation->LevelFrom}) {
    if (PlayerLevel() >= level) continue;
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", level), 2);
  }
  // A time lock is checked afresh, not from the flag, so a tap works as soon as the lock ends,
  // even before the next Refresh. While it lasts, the tap has no effect.
  if (!_jobData->IsLocked(Context()->ServerTime())) MarkerBehaviour::OnPointerClick(pointer);
}

void JourneyMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _jobData = ArgumentAt<Shared<JobData>>(args, 0);
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  Refresh();
  FollowTrips();
}

void JourneyMarkerBehaviour::Refresh() {
  if (!_jobData) return;
  const JobData& job = *_jobData;
  const DateTime now = Context()->ServerTime();
  // Inactive means locked and of a type that shows a countdown. A locked job of another type is
  // drawn like an available one. Inactive also rules out collectable, so the badge, the tick and
  // the countdown are never shown together.
  const bool isInactive = job.IsLocked(now) && job.JobType->ShowCountdown();
  const bool isCollectable = !isInactive && job.IsCollectable(now);
  _needsUpdate = isInactive;

  SetOnTripState(job.LocationId());
  RegionBadge->Object().SetActive(!isInactive && !isCollectable);
  CollectableTick->SetActive(isCollectable);
  CountdownText->Object().SetActive(isInactive);
  CountdownText->Value = isInactive ? TimeUntil(job.UnlockTime()) : "";
  // A collectable job shows the first article of its reward. The emptiness check must come before
  // the access to element 0; without a reward the contractor stays in the picture.
  SetMainImage(isCollectable && !job.Reward().IsEmpty() ? GetArticleSprite(job.Reward()[0].Value) : ContractorOf(job));

  if (isInactive) {
    // The ring fills as the wait passes: with a wait of 3600 seconds and 900 left, the remaining
    // share is 0.25 and the fill 0.75.
    const double left = (job.UnlockTime() - now).TotalSeconds() / job.JobType->WaitTimeInSeconds;
    return ShowFill(InactiveColor, 1 - static_cast<float>(left));
  }
  if (isCollectable) return ShowFill(CollectableColor, 1);
  // A finished job that is not collectable yet keeps the available colour but has an empty fill.
  ShowFill(AvailableColor, job.IsFinished() ? 0 : 1);
  ShowRegion();
}

void JourneyMarkerBehaviour::ShowFill(engine::Color color, float amount) {
  RegionBackground->Color = color;
  BackgroundFill->Color = color;
  BackgroundFill->FillAmount = amount;
}

void JourneyMarkerBehaviour::ShowRegion() {
  // A job without a region requirement gets an empty badge, which also removes a number left from
  // before.
  const JobRequirementData* region = JobRequirements::Find(*_jobData, JobRequirementType::Region);
  RegionBadge->Value = region != nullptr ? std::to_string(JobRequirements::RegionNumber(*region)) : "";
}

void JourneyMarkerBehaviour::Update() {
  if (!_jobData || !UpdateState::MediumPriorityPrimeUpdate()) return;
  // _needsUpdate remains true from the last locked pass, so one more Refresh runs after the lock
  // ends and removes the countdown. The lock check catches a job that became locked since the last
  // Refresh.
  if (_needsUpdate || _jobData->IsLocked(Context()->ServerTime())) Refresh();
}

void JourneyMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // Below the required level the tap is dropped without a notice, unlike on the job marker.
  if (_jobData && PlayerLevel() >= _jobData->RequiredLevel()) MarkerBehaviour::OnPointerClick(pointer);
}

void DestinationMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _destinationData = ArgumentAt<Shared<DestinationData>>(args, 0);
  // A destination is mandatory: UpdateArticleSprite, called below, uses it without a check. The
  // exception stops before any drawing or subscription.
  if (!_destinationData) {
    throw std::invalid_argument("DestinationMarkerBehaviour was initialised without DestinationData argument");
  }
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  Refresh();
  UpdateArticleSprite();
  UpdateName();
  FollowTrips();
}

// Replaces the base version, so it has to call Refresh itself. The name is translated again
// because the language may have changed while the marker was disabled and not listening.
void DestinationMarkerBehaviour::OnEnable() {
  LocalizationProvider::RegisterLanguageChangedEvent(engine::Bind<&DestinationMarkerBehaviour::UpdateName>(this));
  UpdateName();
  Refresh();
}

void DestinationMarkerBehaviour::OnDisable() {
  LocalizationProvider::UnregisterLanguageChangedEvent(engine::Bind<&DestinationMarkerBehaviour::UpdateName>(this));
}

void DestinationMarkerBehaviour::Refresh() {
  if (_destinationData) SetOnTripState(_destinationData->LocationId());
}

void DestinationMarkerBehaviour::UpdateArticleSprite() {
  const bool isUsedUp = _destinationData->IsTrainLimitReached(Context()->ServerTime());
  const engine::Ref<engine::Sprite> sprite = GetArticleSprite(_destinationData->ArticleId());
  DestinationArticle->Sprite = sprite;
  // Null restores the normal look once trains can be sent again.
  DestinationArticle->Material = isUsedUp ? Context()->SharedMaterialManager->GrayScaleUiMaterial() : nullptr;
  RadialArticle->Sprite = sprite;
  RadialArticle->Object().SetActive(isUsedUp);
}

void DestinationMarkerBehaviour::UpdateName() {
  if (!_destinationData) return;
  DestinationName->UpperCase = true;
  DestinationName->Value = LocalizationProvider::Translate(_destinationData->LocaKey());
  if (Context()->IsDebug()) StringExtensions::AppendDebugId(*DestinationName, _destinationData->LocationId());
}

void DestinationMarkerBehaviour::Update() {
  // Destinations without a train limit need no polling; what Init and the events draw is enough
  // for them.
  if (!UpdateState::LowPriorityPrimeUpdate() || !_destinationData || !_destinationData->IsTrainLimitDestination())
    return;
  UpdateArticleSprite();
  const DateTime now = Context()->ServerTime();
  if (!_destinationData->IsTrainLimitReached(now)) {
    // The exchange restores the name only on the first pass after the countdown, not on each one.
    // UpdateName also turns upper case back on.
    if (std::exchange(_isShownTrainLimitCountdown, false)) UpdateName();
    return;
  }
  const Shared<TrainData> train = Context()->GetModel<ITrainModel>()->GetOperatingTrainByTripTarget(_destinationData);
  RadialArticle->FillAmount = _destinationData->GetTrainLimitNormalizedProgress(now);
  DestinationName->UpperCase = false;
  // A train still under way to this destination takes precedence, so the time runs to its arrival;
  // without one it runs to the refresh of the limit. The text replaces the name in the same field.
  DestinationName->Value = TimeUntil(train ? train->GetArrivalTime() : _destinationData->GetTrainLimitRefreshTime());
  _isShownTrainLimitCountdown = true;
}

// Runs only when the floating state changes, so each fade starts once. Going through the parent
// reaches the name and its neighbours together.
void DestinationMarkerBehaviour::OnFloatingStateChanged(bool value) {
  // With the plate that it stands on.
  for (const engine::Ref<engine::Graphic>& part :
       DestinationName->Object().Parent()->GetComponentsInChildren<engine::Graphic>()) {
    part->FadeAlpha(value ? 0 : 1, FloatingFadeDuration);
  }
}

void TrainFromJobMarkerBehaviour::Init(const MarkerArgs& args) {
  // Without a job the picture already on the marker stays.
  if (const auto job = ArgumentAt<Shared<JobData>>(args, 0)) SetMainImage(ContractorOf(*job));
}

void OutsourceFactoryOfferMarkerBehaviour::Init(Shared<SpecialOffer> offer,
                                                const Row<DestinationDefinition>& destination) {
  _offer = std::move(offer);
  DestinationArticle->Sprite = GetArticleSprite(destination->ArticleId);
  DestinationName->Value = LocalizationProvider::Translate(destination->LocaKey);
}

// Opens the stored offer directly; neither a click action nor the base class's selection check is
// involved.
void OutsourceFactoryOfferMarkerBehaviour::OnPointerClick(engine::PointerEventData&) {
  SpecialOfferOpenInEmulatorModuleBehaviour::OpenInEmulator(_offer);
}
