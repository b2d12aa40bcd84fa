#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/regions/RegionModel.h"

/// Scenery that belongs to one quest of a region. While the model does not know the quest it shows nothing new.
class RegionQuestScenery : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t RegionId = 0;
  RegionQuestType QuestType = RegionQuestType::None;
  std::int32_t JobLocationId = 0;

 protected:
  QuestId Key() const { return {RegionId, QuestType, JobLocationId}; }
  Shared<RegionQuestData> FindQuest() const;
  void DestroyOwnMarker();

  BOOST_DESCRIBE_CLASS(RegionQuestScenery, (), (RegionId, QuestType, JobLocationId), (), ())
};
