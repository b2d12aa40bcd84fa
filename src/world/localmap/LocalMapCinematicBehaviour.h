#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"
#include "utils/scene/PooledElements.h"

class CinematicPoint;
class LocalMapRegionBehaviour;

/// Flies the camera to the place of a story job that a reward has brought.
class LocalMapCinematicBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<LocalMapRegionBehaviour> RegionBehaviour;
  engine::Ref<CinematicPoint> CinematicPointPrefab;

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  void OnJobRewarded(const JobModel::OnJobRewardedEvent& event);
  /// CinematicPoint::NoJobLocation when that content is something else.
  std::int32_t JobLocationOf(std::int32_t unlockId) const;

  PooledElements _points;
  bool _shouldWelcome = false;

  BOOST_DESCRIBE_CLASS(LocalMapCinematicBehaviour, (), (RegionBehaviour, CinematicPointPrefab), (), ())
};
