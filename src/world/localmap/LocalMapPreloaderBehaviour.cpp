/*
 * Prefetches region prefabs shortly before the player's level gives access to them. One pass looks
 * for the next regular region, the other for regions that belong to events, and both end in
 * Download.
 */
#include "world/localmap/LocalMapPreloaderBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventsModel.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/localmap/Prefetch.h"

namespace {
// With a requirement of 10, the download starts at level 7, since 7 >= 10 - 3; at level 6 it does
// not.
constexpr std::int32_t LevelsAhead = 3;

void Download(std::int32_t regionId) { Prefetch(AssetManager::ConstructRegionPrefabPath(regionId)); }
}  // namespace

void LocalMapPreloaderBehaviour::ExecutePreload() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  TryDownloadNextRegion(level);
  TryDownloadEventRegion(level);
}

void LocalMapPreloaderBehaviour::TryDownloadNextRegion(std::int32_t playerLevel) {
  for (const auto& region : Context()->Definitions().GetRegionDefinitions()) {
    if (region->RegionType != RegionType::Regular || region->LevelRequirement <= playerLevel) continue;
    const bool isNear = playerLevel >= region->LevelRequirement - LevelsAhead;
    if (isNear && region->Id != LocalMapWorldScreenBehaviour::DefaultRegionId && region->IsPlaceholder <= 0)
      Download(region->Id);
    // Only the first regular region above the player's level is considered, in the order of the
    // definitions, even when it was not downloaded.
    return;
  }
}

void LocalMapPreloaderBehaviour::TryDownloadEventRegion(std::int32_t playerLevel) {
  const auto bringsRegion = [&](const EventData& event) {
    // Event regions are fetched one level ahead: LevelFrom 5 qualifies from level 4. A
    // ContentRegionId of 0 means the event brings no region.
    return playerLevel >= event.Definition->LevelFrom - 1 && event.Definition->ContentRegionId != 0 &&
           !event.Availability().HasEnded(Context()->ServerTime());
  };
  for (const Shared<EventData>& event : Context()->GetModel<IEventsModel>()->FindEvents(bringsRegion)) {
    const auto region = Context()->Definitions().Find<RegionDefinition>(event->Definition->ContentRegionId);
    if (!region) return;
    Download(region->Id);
  }
}
