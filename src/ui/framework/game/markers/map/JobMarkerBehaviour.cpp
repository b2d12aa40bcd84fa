/*
 * Shows a job on the map and decides whether it can be tapped. Refresh works out three flags, time
 * lock, level lock and collectable, and derives panels, materials and texts from them. Trip events
 * and OnEnable call it, and Update calls it while a countdown runs or when the player reaches the
 * level. Since the flags keep their values between refreshes, Update can notice a change by
 * comparing them with the current state.
 */
#include "ui/framework/game/markers/map/JobMarkerBehaviour.h"

#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/jobs/JobData.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "utils/text/DebugId.h"
#include "utils/time/UpdateState.h"

void JobMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  _jobData = ArgumentAt<Shared<JobData>>(args, 0);
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  if (!_jobData || !_jobData->IsVisible(Context()->GameModel())) {
    // Dropping the job turns Refresh, Update and OnPointerClick into no-ops, so the marker stays
    // blank and deaf to taps until the next Init.
    _jobData = nullptr;
    for (const auto& panel : {AttentionPanel, ProgressPanel, LevelLockPanel}) panel->SetActive(false);
    return;
  }
  JobArticle->Sprite = GetArticleSprite(_jobData->AssociatedArticleId());
  for (const engine::Ref<engine::Image>& image : ContractorImg)
    image->Sprite = GetContractorSprite(*_jobData->JobLocation);
  Refresh();
  FollowTrips();
}

void JobMarkerBehaviour::Refresh() {
  if (!_jobData) return;
  const JobData& job = *_jobData;
  _isTimeLocked = job.IsLocked(Context()->ServerTime());
  _isLevelLocked = PlayerLevel() < job.JobLocation->LevelFrom;
  _isCollectable = job.IsCollectable(Context()->ServerTime());
  const bool isLocked = _isTimeLocked || _isLevelLocked;
  // A collectable job seeks attention even when locked; a new one does so only when it is
  // unlocked.
  const bool seeksAttention = _isCollectable || (!isLocked && Context()->PlayerPrefsManager->IsJobNew(job));

  // Exactly one of these two panels is active, while the level lock panel is independent of both.
  AttentionPanel->SetActive(seeksAttention);
  ProgressPanel->SetActive(!seeksAttention);
  LevelLockPanel->SetActive(_isLevelLocked);
  // Only a new job gets the caption; it is emptied for a collectable one so that no old text
  // remains.
  AttentionText->Value = seeksAttention && !_isCollectable ? LocalizationProvider::Translate("GUI012") : "";
  for (const engine::Ref<engine::Image>& image : StoryBubble) {
    image->SetEnabled(!isLocked && job.JobType->HasLine && !job.JobType->Repeatable);
  }
  // A finished job keeps its colours even when a lock applies, for example while it waits to
  // become collectable.
  const engine::Ref<engine::Material> material = isLocked && !job.IsFinished() ? GrayscaleMaterial : nullptr;
  JobArticle->Material = material;
  for (const engine::Ref<engine::Image>& image : ContractorImg) image->Material = material;

  ShowProgress(job);

  SetOnTripState(job.LocationId());
  if (!seeksAttention) return;
  PlayAnim(AttentionSeekerAnimator, _isCollectable ? FinishedAnimationState : NewJobAnimationState);
}

void JobMarkerBehaviour::ShowProgress(const JobData& job) {
  const std::int32_t required = job.RequiredArticle().Amount;
  // For example, 30 of 120 gives 0.25. A requirement of zero gives 0 and avoids a division by
  // zero.
  JobProgressSlider->Value =
      required == 0 ? 0 : static_cast<float>(job.CurrentProgress()) / static_cast<float>(required);
  // The order matters, since several cases can hold at once: the completion time wins over the
  // level, and the level over the unlock time.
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
    // The text was written afresh just above, so the ids don't pile up from one refresh to the
    // next.
    StringExtensions::AppendDebugId(*JobProgress, job.LocationId());
    StringExtensions::AppendDebugId(*JobProgress, job.JobLocationId());
  }
}

void JobMarkerBehaviour::Update() {
  if (!_jobData || !UpdateState::MediumPriorityPrimeUpdate()) return;
  // Uses the flags of the last refresh on purpose. On the first tick after a lock ends,
  // _isTimeLocked is still true, so one more Refresh runs, shows the unlocked state and clears it.
  const bool isCountingDown = _isTimeLocked || (_jobData->IsFinished() && !_isCollectable);
  // The level is compared with its current value, so a level lock costs no refresh until the
  // player has reached LevelFrom.
  if (isCountingDown || (_isLevelLocked && PlayerLevel() >= _jobData->JobLocation->LevelFrom)) Refresh();
}

void JobMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (!_jobData || !IsSelectable(pointer)) return;
  // The first unmet level is the one reported. At player level 5 with levels 7 and 6, the message
  // names 7; at level 6 it still names 7, and at 7 the loop lets the tap through.
  for (const std::int32_t level : {_jobData->RequiredLevel(), _jobData->JobLocation->LevelFrom}) {
    if (PlayerLevel() >= level) continue;
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", level), 2);
  }
  // A time-locked job swallows the tap without a message, as its countdown is already on show.
  if (!_jobData->IsLocked(Context()->ServerTime())) MarkerBehaviour::OnPointerClick(pointer);
}
