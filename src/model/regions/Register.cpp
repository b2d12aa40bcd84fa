/*
 * Registers the region model's events with the event catalogue, including IRegionQuestEvent, the
 * group base that two of them derive from.
 */
#include "framework/events/IEvent.h"
#include "model/regions/RegionModel.h"

void RegisterModelRegions() {
  EventCatalogue::Register<RegionModel::IRegionQuestEvent, RegionModel::OnRegionClaimed, RegionModel::OnRegionLoad,
                           RegionModel::OnRegionProgressionCreated, RegionModel::OnRegionProgressionUpdated,
                           RegionModel::OnRegionQuestUpdated, RegionModel::OnRegionVisited>();
}
