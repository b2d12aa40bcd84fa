#pragma once
#include "engine/ui/PointerEvents.h"
#include "model/regions/RegionModel.h"
#include "world/localmap/scenery/RegionQuestScenery.h"

namespace engine {
class CinematicPoint;
}
class CinematicPoint;

/// Shows the last milestone collected; the camera comes to watch a new one. A tap opens the quest in the log.
class RegionQuestMilestoneBehaviour : public RegionQuestScenery, public engine::IPointerClickHandler {
 public:
  /// Played with the milestone's number.
  engine::Ref<::CinematicPoint> CinematicPoint;

  void OnEnable() override;
  void OnDisable() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;
  void OnClaimClicked();
  void OnProgressionClicked();

 private:
  void OnQuestEvent(const RegionModel::IRegionQuestEvent& event);

  std::int32_t _lastMilestone = 0;

  BOOST_DESCRIBE_CLASS(RegionQuestMilestoneBehaviour, (RegionQuestScenery),
                       (CinematicPoint, OnClaimClicked, OnProgressionClicked), (), ())
};
