/*
 * Draws a journey job in one of three looks: inactive with a countdown, collectable with a tick
 * and the reward, or available with its region. Refresh picks the look anew from the job and the
 * server time, and leaves through the branch that fits. Update repeats it while time alone can
 * change the outcome, and trip events do so through the base class.
 */
#include "ui/framework/game/markers/map/JourneyMarkerBehaviour.h"

#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobRequirements.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "utils/time/UpdateState.h"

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
  // A lock without a countdown isn't shown as inactive; such a job gets the available look.
  const bool isInactive = job.IsLocked(now) && job.JobType->ShowCountdown();
  const bool isCollectable = !isInactive && job.IsCollectable(now);
  // True while the marker waits for a moment in time: the unlocking, or a finished job becoming
  // collectable.
  _needsUpdate = isInactive || (job.IsFinished() && !isCollectable);

  SetOnTripState(job.LocationId());
  // Hides the badge for the two looks that return early below; for the third, ShowRegion decides
  // again.
  RegionBadge->Object().SetActive(!isInactive && !isCollectable);
  CollectableTick->SetActive(isCollectable);
  CountdownText->Object().SetActive(isInactive);
  CountdownText->Value = isInactive ? TimeUntil(job.UnlockTime()) : "";
  // An empty reward has no first item to show, so the contractor stands in for it.
  SetMainImage(isCollectable && !job.Reward().IsEmpty() ? GetArticleSprite(job.Reward()[0].Value)
                                                        : GetContractorSprite(*job.JobLocation));

  if (isInactive) {
    // The share of the wait still to come. With a wait of 3600 s and 900 s left it is 0.25, so the
    // ring is filled to 0.75 and grows towards 1.
    const double left = (job.UnlockTime() - now).TotalSeconds() / job.JobType->WaitTimeInSeconds;
    return ShowFill(InactiveColor, 1 - static_cast<float>(left));
  }
  if (isCollectable) return ShowFill(CollectableColor, 1);
  // A finished job that can't be collected yet shows an empty fill, any other available job a full
  // one.
  ShowFill(AvailableColor, job.IsFinished() ? 0 : 1);
  ShowRegion();
}

void JourneyMarkerBehaviour::ShowFill(engine::Color color, float amount) {
  RegionBackground->Color = color;
  BackgroundFill->Color = color;
  BackgroundFill->FillAmount = amount;
}

void JourneyMarkerBehaviour::ShowRegion() {
  const JobRequirementData* region = JobRequirements::Find(*_jobData, JobRequirementType::Region);
  RegionBadge->Object().SetActive(region != nullptr);
  if (region != nullptr) RegionBadge->Init(region->Value);
}

void JourneyMarkerBehaviour::Update() {
  if (!_jobData || !UpdateState::MediumPriorityPrimeUpdate()) return;
  // The flag from the last refresh is still set on the first tick after unlocking, which gives the
  // refresh that removes the countdown. The second test covers locks without a countdown, for
  // which the flag may be false.
  if (_needsUpdate || _jobData->IsLocked(Context()->ServerTime())) Refresh();
}

void JourneyMarkerBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  // A player below the required level gets no reaction and no message. Time locks aren't tested
  // here, so such taps go on to the base class.
  if (_jobData && PlayerLevel() >= _jobData->RequiredLevel()) MarkerBehaviour::OnPointerClick(pointer);
}
