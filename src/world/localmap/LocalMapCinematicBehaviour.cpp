/*
 * Listens for unlocked content and rewarded jobs, and plays a cinematic point at the location of a
 * job whose type has a line. An unlock that brings a job location sets a flag, which a later
 * reward reads to decide whether the point also names the new job location. Points come from a
 * pool, so each use must set afresh the fields it relies on.
 */
#include "world/localmap/LocalMapCinematicBehaviour.h"

#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "world/camera/CinematicPoint.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapRegionBehaviour.h"

void LocalMapCinematicBehaviour::OnEnable() {
  _points.ReturnAll();
  // OnJobRewarded dereferences RegionBehaviour without a check, so no events are taken without a
  // region.
  if (!RegionBehaviour) return;
  RegisterEvent<&LocalMapCinematicBehaviour::OnContentUnlocked>();
  RegisterEvent<&LocalMapCinematicBehaviour::OnJobRewarded>();
}

void LocalMapCinematicBehaviour::OnDisable() {
  UnregisterEvent<&LocalMapCinematicBehaviour::OnContentUnlocked>();
  UnregisterEvent<&LocalMapCinematicBehaviour::OnJobRewarded>();
}

std::int32_t LocalMapCinematicBehaviour::JobLocationOf(std::int32_t unlockId) const {
  const auto content = Context()->Definitions().Find<UnlockedContentDefinition>(unlockId);
  const bool isJobLocation = content && content->ContentType == UnlockedContentType::JobLocation;
  // ContentId is a job location's id only for this content type; for other types the number would
  // name something else.
  return isJobLocation ? content->ContentId : CinematicPoint::NoJobLocation;
}

void LocalMapCinematicBehaviour::OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event) {
  if (JobLocationOf(event.UnlockId) != CinematicPoint::NoJobLocation) _shouldWelcome = true;
}

void LocalMapCinematicBehaviour::OnJobRewarded(const JobModel::OnJobRewardedEvent& event) {
  if (!Context()->Definitions().Get<JobTypeDefinition>(event.JobType)->HasLine) return;
  const auto jobLocation = Context()->Definitions().Get<JobLocationDefinition>(event.JobLocationId);
  const std::vector<std::int32_t>& unlockedBy = jobLocation->UnlockedBy();
  const auto location = RegionBehaviour->FindLocation(jobLocation->LocationId);
  // The location may belong to another region, in which case FindLocation gives null and nothing
  // plays.
  if (!location || !Context()->GetModel<IUnlockedContentModel>()->AreUnlocked(unlockedBy)) return;

  const auto ownPrefab = location->GetUnlockCinematicPoint();
  // The location's own template wins over the shared one.
  const auto prefab = ownPrefab ? ownPrefab : CinematicPointPrefab;
  CinematicPoint& point = _points.Take(&GetTransform(), prefab);
  point.CameraTarget = &location->GetCameraTargetTransform();
  point.SkipCamera = false;
  // A point from the pool may have welcomed the player somewhere else.
  point.NewJobLocationId =
      _shouldWelcome && !unlockedBy.empty() ? JobLocationOf(unlockedBy.front()) : CinematicPoint::NoJobLocation;
  point.Play(0, true);
}
