/*
 * Finds the quest by the key of the three fields, and removes the marker tied to this transform.
 */
#include "world/localmap/scenery/RegionQuestScenery.h"

#include "app/effects/MarkerManager.h"

Shared<RegionQuestData> RegionQuestScenery::FindQuest() const {
  return Context()->GetModel<IRegionModel>()->GetQuestById(Key());
}

void RegionQuestScenery::DestroyOwnMarker() { Context()->MarkerManager->DestroyMarker(GetTransform()); }
