/*
 * Keeps the city's building objects in step with their session records, raises their population,
 * and works out what the shop can offer. Saved and newly added records go through the same
 * wrapping; the building object and the session share one record, so a change to either is seen by
 * both. Levels are not stored but looked up from the population. Shop offers come from bought
 * counts and price rows, then are ordered or counted by player level and warehouse population.
 * Init has to run first, since it creates the session data if there is none.
 */
#include "model/city/CityBuildingModel.h"

#include <limits>
#include <set>

#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/CityBuildingPrice.h"
#include "model/definitions/CityBuildingUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

namespace {

// Takes the first population article of the price; a price without one asks for 0 people.
std::int32_t PopulationIn(const std::vector<ArticleVO>& price) {
  const auto found = std::ranges::find(price, SpecialArticles::Population, &ArticleVO::Id);
  return found == price.end() ? 0 : found->Amount;
}

// Offers count from 1, and callers pass the bought count plus one: after two purchases the row
// with offer 3 holds the next price. The row is empty when there is none.
Row<CityBuildingPrice> PriceOf(const Definitions& definitions, std::int32_t buildingId, std::int32_t offer) {
  return definitions.Find<CityBuildingPrice>(
      [&](const CityBuildingPrice& price) { return price.BuildingId == buildingId && price.Offer == offer; });
}

/// Without limit for an unknown kind.
std::int32_t FullPopulationOf(const Definitions& definitions, const Row<CityBuildingDefinition>& kind) {
  constexpr std::int32_t NoLimit = std::numeric_limits<std::int32_t>::max();
  if (!kind) return NoLimit;
  // Asking for the level at the largest possible population yields the last level, and its total
  // is where growth ends.
  const std::int32_t lastLevel = definitions.GetCityBuildingLevelByPopulation(kind->Type, NoLimit);
  const auto last = definitions.GetCityBuildingLevelPopulationDefinition(kind->Type, lastLevel);
  return last ? last->TotalPopulation : NoLimit;
}

}  // namespace

void CityBuildingModel::Init() {
  if (!Data) Data = MakeShared<CityBuildingsSessionData>();
  for (const Shared<CityBuildingSessionData>& session : Data->Buildings) {
    // The check for full growth needs the wrapped building, as the record alone does not know its
    // limit. A leftover task is dropped without an event.
    _buildings.push_back(Wrap(session));
    // Older versions had tasks for these too.
    if (_buildings.back()->IsFullyGrown()) session->UpgradeTask = nullptr;
  }
}

Shared<CityBuildingData> CityBuildingModel::Wrap(const Shared<CityBuildingSessionData>& session) const {
  const Definitions& definitions = Context().Definitions();
  const auto kind = definitions.Find<CityBuildingDefinition>(session->DefinitionId);
  return MakeShared<CityBuildingData>(session, kind, FullPopulationOf(definitions, kind));
}

// The event fires last, so that listeners find the building in the list and its people in the
// warehouse. If parcel 7 was held, FindBuildingOnParcel(7) gives 0 before this call and the
// instance id after it.
void CityBuildingModel::AddBuilding(const Shared<CityBuildingSessionData>& session) {
  Shared<CityBuildingData> building = Wrap(session);
  building->IsNew = true;
  _awaitingParcels.erase(session->ParcelNumber);
  Data->Buildings.push_back(session);
  _buildings.push_back(std::move(building));
  Context().Get<WarehouseModel>()->Add(ArticleVO{SpecialArticles::Population, session->PopulationCount});
  Context().Trigger(CityModelEvents::OnCityBuildingAddedEvent{.BuildingInstanceId = session->InstanceId});
}

std::int32_t CityBuildingModel::LevelOf(const CityBuildingDefinition& definition, std::int32_t population) const {
  return Context().Definitions().GetCityBuildingLevelByPopulation(definition.Type, population);
}

// Needs a building with a task and a known kind. The increment is read before the task is removed,
// because removal clears it. Removal also fires the task-changed event, with the new population
// already in place; then exactly one of the two events below follows. The warehouse is not touched
// here.
void CityBuildingModel::CompleteUpgradeTask(CityBuildingData& building) {
  std::int32_t& population = building.Session->PopulationCount;
  const std::int32_t levelBefore = LevelOf(*building.Definition, population);
  population = WrappingAdd(population, building.UpgradeTask()->GetPopulationIncrement());
  RemoveUpgradeTask(building);
  if (levelBefore < LevelOf(*building.Definition, population)) {
    Context().Trigger(CityModelEvents::OnCityBuildingLeveledUpEvent{.BuildingInstanceId = building.InstanceId()});
  } else {
    Context().Trigger(CityModelEvents::OnCityBuildingUpgradedEvent{.BuildingInstanceId = building.InstanceId()});
  }
}

// Does the sum of CompleteUpgradeTask without changing anything. An unknown building or one
// without a task gives false.
bool CityBuildingModel::IsLevelUpAfterNextUpgrade(std::int32_t buildingInstanceId) const {
  const Shared<CityBuildingData> building = FindBuilding(buildingInstanceId);
  if (!building || !building->UpgradeTask()) return false;
  const CityBuildingDefinition& definition = *building->Definition;
  const std::int32_t population = building->Session->PopulationCount;
  const std::int32_t next = WrappingAdd(population, building->UpgradeTask()->GetPopulationIncrement());
  return LevelOf(definition, population) < LevelOf(definition, next);
}

std::string CityBuildingModel::GetPrefabAddressablesPath(const CityBuildingDefinition& definition,
                                                         std::int32_t populationCount) const {
  return GetBuildingAssetPath(definition.AssetName, definition.HasVisualUpgrades, LevelOf(definition, populationCount));
}

std::int32_t CityBuildingModel::GetBoughtCount(std::int32_t buildingDefinitionId) const {
  const auto found = std::ranges::find(Data->Shops, buildingDefinitionId, &CityBuildingShopSessionData::DefinitionId);
  return found == Data->Shops.end() ? 0 : found->BoughtCount;
}

void CityBuildingModel::IncrementBoughtCount(std::int32_t buildingDefinitionId) {
  auto found = std::ranges::find(Data->Shops, buildingDefinitionId, &CityBuildingShopSessionData::DefinitionId);
  // The insert returns the new element's position, which stays valid even if the vector had to
  // grow. The new count starts at 0 and becomes 1 below.
  if (found == Data->Shops.end()) found = Data->Shops.insert(found, {.DefinitionId = buildingDefinitionId});
  ++found->BoughtCount;
}

// Counts buildings on parcels and in the inventory alike, but not those still awaited.
std::int32_t CityBuildingModel::GetOwnedCityBuildingCount(std::int32_t definitionId) const {
  return static_cast<std::int32_t>(std::ranges::count_if(
      _buildings, [&](const auto& building) { return building->Session->DefinitionId == definitionId; }));
}

std::vector<CityBuildingShopOffer> CityBuildingModel::CalculateBuildingShopOffers(std::int32_t playerLevel) const {
  std::vector<CityBuildingShopOffer> offers = CalculateSpecialBuildingShopOffers();
  std::ranges::move(CalculateUnlockedBuildingShopOffers(playerLevel), std::back_inserter(offers));
  return offers;
}

std::vector<CityBuildingShopOffer> CityBuildingModel::CalculateSpecialBuildingShopOffers() const {
  // Special is what no player level ever unlocks: the highest level's row lists all others.
  const Definitions& definitions = Context().Definitions();
  Row<CityBuildingUnlockDefinition> highest;
  for (const auto& unlock : definitions.Get<CityBuildingUnlockDefinition>()) {
    // On equal levels the later row wins. Without any rows the set below stays empty, and no
    // building is held back as unlockable.
    if (!highest || unlock->PlayerLevel >= highest->PlayerLevel) highest = unlock;
  }
  std::set<std::int32_t> unlocked;
  if (highest) {
    for (const BuildingsVO& buildings : highest->BuildingsIdsUnlocked()) unlocked.insert(buildings.BuildingId);
  }
  std::vector<CityBuildingShopOffer> offers;
  for (const auto& building : definitions.Get<CityBuildingDefinition>()) {
    if (unlocked.contains(building->Id)) continue;
    const std::int32_t bought = GetBoughtCount(building->Id);
    const std::int32_t priceCount = definitions.GetCityBuildingPriceCount(building->Id);
    // With three prices and one purchase made, this looks up offer 2, and two remain available.
    const auto price = PriceOf(definitions, building->Id, WrappingAdd(bought, 1));
    if (bought >= priceCount || !price) continue;
    // Unlock level and population requirement stay 0, even if the price holds a population
    // article.
    offers.push_back({.BuildingDefinitionId = building->Id,
                      .Price = price->PriceArticles(),
                      .AvailableCount = WrappingSubtract(priceCount, bought)});
  }
  std::ranges::stable_sort(offers, {}, &CityBuildingShopOffer::BuildingDefinitionId);
  return offers;
}

std::vector<CityBuildingShopOffer> CityBuildingModel::CalculateUnlockedBuildingShopOffers(
    std::int32_t playerLevel) const {
  const Definitions& definitions = Context().Definitions();
  std::vector<CityBuildingShopOffer> offers;
  for (const auto& building : definitions.Get<CityBuildingDefinition>()) {
    const std::int32_t bought = GetBoughtCount(building->Id);
    const std::int32_t priceCount = definitions.GetCityBuildingPriceCount(building->Id);
    const std::vector<std::int32_t>& levels = building->UnlockLevels();
    // The last purchases use the last levels.
    const std::int32_t index =
        WrappingAdd(static_cast<std::int32_t>(levels.size()), WrappingSubtract(bought, priceCount));
    // The index counts back from the last level. With five prices and three levels, the third
    // purchase (bought is 2) gives 3 + 2 - 5 = 0, the first level, and the fifth gives 2, the
    // last. The first two purchases give a negative index and are not offered here; nor is a
    // building without levels.
    if (bought >= priceCount || index < 0 || index >= static_cast<std::int32_t>(levels.size())) continue;
    const auto price = PriceOf(definitions, building->Id, WrappingAdd(bought, 1));
    if (!price || price->PriceArticles().empty()) continue;
    offers.push_back({.BuildingDefinitionId = building->Id,
                      .UnlockLevel = levels[static_cast<std::size_t>(index)],
                      .PopulationRequirement = PopulationIn(price->PriceArticles()),
                      .Price = price->PriceArticles(),
                      .AvailableCount = WrappingSubtract(priceCount, bought)});
  }
  const std::int32_t population = Context().Get<WarehouseModel>()->GetAmount(SpecialArticles::Population);
  // What can be bought, by kind; then what wants more people, then what wants a higher level.
  std::ranges::stable_sort(offers, {}, [&](const CityBuildingShopOffer& offer) {
    // The first number is the group, the second the order within it. At level 5 with 100 people,
    // an offer for level 6 gets (2, 6) even if it also lacks people, and one that wants 120 people
    // gets (1, 120).
    if (offer.UnlockLevel > playerLevel) return std::pair(2, offer.UnlockLevel);
    if (offer.PopulationRequirement > population) return std::pair(1, offer.PopulationRequirement);
    return std::pair(0, offer.BuildingDefinitionId);
  });
  return offers;
}

// Moving a building to the inventory clears IsNew, so this counts only those that arrived there
// straight from the server.
std::int32_t CityBuildingModel::CountNewCityBuildingsInInventory() const {
  return static_cast<std::int32_t>(std::ranges::count_if(
      _buildings, [](const auto& building) { return building->IsInInventory() && building->IsNew; }));
}

std::int32_t CityBuildingModel::CountCityBuildingsShopOffers() const {
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  const std::int32_t population = Context().Get<WarehouseModel>()->GetAmount(SpecialArticles::Population);
  const std::vector<CityBuildingShopOffer> offers = CalculateBuildingShopOffers(level);
  return static_cast<std::int32_t>(std::ranges::count_if(offers, [&](const CityBuildingShopOffer& offer) {
    // Only level and population are compared; the other articles in the price are not, so a
    // counted offer may still cost more than the player has.
    if (offer.UnlockLevel > level || offer.PopulationRequirement > population) return false;
    const auto building = Context().Definitions().Get<CityBuildingDefinition>(offer.BuildingDefinitionId);
    // The offer lists do not look at custom unlocks, so they may hold more offers than are counted
    // here.
    return !building->HasCustomUnlock() || Context().Get<UnlockedContentModel>()->IsUnlocked(building->UnlockedBy);
  }));
}
