/*
 * Answers the commands of two kinds of city: houses that fill with people and city loop buildings
 * that rise by levels. Handlers read the Turn, look the building up in the models and push events
 * that spawn it or give it its next upgrade task. A spawn has to be pushed before the task,
 * because the task is worked out from the building that the model then holds. What a replaced task
 * asked for is noted before the new one is drawn. The functions outside the unnamed namespace
 * serve other rules: they deliver buildings, fill in absent tasks and tell what the city still
 * needs.
 */
#include "server/rules/City.h"

#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingOfferDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Cargo.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

// Takes the place of a parcel number when DeliverBuilding hands a building over, since no command
// has named a parcel then.
constexpr std::int32_t Stash = -1;

json::object NewTask(World& game, double restSeconds, const std::vector<ArticleVO>& required, const RewardVO& reward) {
  return {{"AvailableFrom", TimeIn(game, restSeconds)}, {"RequiredArticles", Json(required)}, {"Reward", Json(reward)}};
}

/// From level 15 on, builders want a product too. No more people come than the house holds.
void PushTask(World& game, std::int32_t buildingId, double restSeconds = 0) {
  // The id has to belong to a building that the model already knows: one just spawned or one named
  // by the command.
  const Shared<CityBuildingData> building = game.Models().Get<CityBuildingModel>()->FindBuilding(buildingId);
  // No event goes out for a full house, so it stays without a task.
  if (building->IsFullyGrown()) return;
  std::vector<ArticleVO> required{RandomCargo(game)};
  if (LevelOf(game) >= 15) required.push_back(RandomCargo(game, ArticleType::Product));
  const std::int32_t worth = WorthOf(game, required);
  // The divisions drop the remainder: a worth of 40 gives 6 + 5 = 11 people and 2 + 13 = 15 Xp. A
  // house with 95 of 100 people gets 5 instead, so the count cannot pass FullPopulation.
  const std::int32_t people = std::min(6 + worth / 8, building->FullPopulation - building->Session->PopulationCount);
  const RewardVO reward({Articles(SpecialArticles::Population, people), Articles(SpecialArticles::Xp, 2 + worth / 3)});
  game.Push("CityBuilding:UpgradeTask",
            json::object{{"BuildingId", buildingId}, {"UpgradeTask", NewTask(game, restSeconds, required, reward)}});
}

/// Some cargo; from the third level on half as much, and what builders use: each kind of building goes through it in an
/// order of its own. The next one in that order comes in the place of one that the player replaces.
void PushLoopTask(World& game, std::int32_t buildingId, double restSeconds = 0) {
  constexpr std::int32_t MostCargo = 50;
  constexpr std::int32_t Trowel = 56, SpiritLevel = 57, Paint = 58;
  // The order matters, because a tool's index decides which one a building asks for next. Moving
  // an entry changes the tasks of all buildings from level 3 on.
  constexpr std::int32_t Tools[]{SpecialArticles::Saw,
                                 SpecialArticles::MeasuringTape,
                                 Trowel,
                                 SpecialArticles::BlueCityPlans,
                                 SpecialArticles::Drill,
                                 SpiritLevel,
                                 SpecialArticles::YellowCityPlans,
                                 SpecialArticles::Axe,
                                 Paint,
                                 SpecialArticles::RedCityPlans};
  const Shared<CityLoopBuildingData> building = game.Models().Get<CityLoopModel>()->FindBuilding(buildingId);
  const std::int32_t level = building->Level();
  // At the highest level no event goes out. FillLoopTasks relies on this when it calls for every
  // building without a task.
  if (level >= building->Definition->MaxLevel) return;
  std::vector<ArticleVO> required{RandomCargo(game)};
  if (level >= 3) {
    // Dividing first keeps the amount a multiple of ten: 70 becomes 3 * 10 = 30. Less than 20
    // would become 0 and is lifted to 10; 130 would become 60 and is cut to MostCargo.
    required.front().Amount = std::clamp(required.front().Amount / 20 * 10, 10, MostCargo);
    // An id that is not among the tools gives std::end, and then the building's own order decides.
    const auto unwanted = std::ranges::find(Tools, TakeUnwanted(game, ArticleType::Special));
    const bool isReplaced = unwanted != std::end(Tools);
    // Definition 7 at level 3 has place 10, which wraps to index 0, the Saw; level 4 leads to
    // index 1. If the Drill at index 4 was replaced, place 5 gives the SpiritLevel, and after the
    // last tool the remainder leads back to the first.
    const std::ptrdiff_t place = isReplaced ? unwanted - Tools + 1 : building->Definition->Id + level;
    // One tool at levels 3 to 5, two at 6 to 8, and so on. The check for level 3 above keeps this
    // from being zero.
    required.push_back({Tools[place % std::ssize(Tools)], level / 3});
  }
  // The empty RewardVO is meant: unlike the tasks of houses, these bring neither people nor Xp of
  // their own.
  game.Push(
      "CityLoop:Building:UpgradeTask",
      json::object{{"BuildingId", buildingId}, {"UpgradeTask", NewTask(game, restSeconds, required, RewardVO())}});
}

// Returns the new instance id, which the callers need at once to give the building its first task.
std::int32_t PushLoopBuilding(World& game, std::int32_t definitionId, std::int32_t parcel, std::int32_t level) {
  const std::int32_t id = NextInstanceId(game, "buildings", ListOf(game.Section("city_loop"), "Buildings"));
  game.Push("CityLoop:Building:Spawn", json::object{{"CityBuilding", json::object{{"InstanceId", id},
                                                                                  {"DefinitionId", definitionId},
                                                                                  {"ParcelNumber", parcel},
                                                                                  {"Rotation", 0},
                                                                                  {"Level", level}}}});
  return id;
}

std::int32_t PushBuilding(World& game, std::int32_t definitionId, std::int32_t parcel) {
  const std::int32_t id = NextInstanceId(game, "buildings", ListOf(game.Section("city_building_shop"), "Buildings"));
  // A new house may start with people in it. PushTask later takes them off the room that is left.
  const std::int32_t population =
      game.Definitions().Get<CityBuildingDefinition>(definitionId)->StartingPopulationAmount;
  game.Push("CityBuilding:Spawn", json::object{{"CityBuilding", json::object{{"InstanceId", id},
                                                                             {"DefinitionId", definitionId},
                                                                             {"ParcelNumber", parcel},
                                                                             {"Rotation", 0},
                                                                             {"PopulationCount", population}}}});
  return id;
}

// Both cities share AvoidBuildingTask, and the prefix of the command tells which model its
// BuildingId belongs to.
bool IsOfCityLoop(const Turn& turn) { return turn.Command.starts_with("CityLoop:"); }

void SpawnBuilding(const Turn& turn) {
  PushTask(turn.Game, PushBuilding(turn.Game, turn.Number("BuildingDefinitionId"), turn.Number("Parcel")));
}

// Has to run while the model still holds the old task, since it notes the articles which that task
// required. Without a building or a task nothing is noted.
void AvoidBuildingTask(const Turn& turn) {
  const std::int32_t id = turn.Number("BuildingId");
  const GameModelContext& models = turn.Game.Models();
  Shared<IBuildingData> building = models.Get<CityBuildingModel>()->GetBuildingByInstanceId(id);
  if (IsOfCityLoop(turn)) building = models.Get<CityLoopModel>()->FindBuilding(id);
  if (building && building->UpgradeTask()) AvoidNextTime(turn.Game, building->UpgradeTask()->RequiredArticles);
}

/// Between two upgrades: from one minute to four, so who plays for an evening loses nothing.
double RestAfter(std::int32_t level) { return 60 * (1 + level / 3); }

// A replacement comes without rest, whereas an upgrade makes the next task wait for RestAfter.
void ReplaceTask(const Turn& turn) { PushTask(turn.Game, turn.Number("BuildingId")); }
void GiveNextTask(const Turn& turn) {
  const auto building = turn.Game.Models().Get<CityBuildingModel>()->FindBuilding(turn.Number("BuildingId"));
  // Houses count people instead of levels, so the level is looked up from the population for the
  // type of building.
  const std::int32_t level = turn.Game.Definitions().GetCityBuildingLevelByPopulation(
      building->Definition->Type, building->Session->PopulationCount);
  // The division steps every three levels: levels 0 to 2 rest 60 seconds, level 5 rests 60 * 2 =
  // 120.
  PushTask(turn.Game, building->InstanceId(), RestAfter(level));
}

void ReplaceLoopTask(const Turn& turn) { PushLoopTask(turn.Game, turn.Number("BuildingId")); }
void GiveNextLoopTask(const Turn& turn) {
  const std::int32_t id = turn.Number("BuildingId");
  // These buildings know their level themselves, so no lookup by population is needed.
  PushLoopTask(turn.Game, id, RestAfter(turn.Game.Models().Get<CityLoopModel>()->FindBuilding(id)->Level()));
}

void SpawnLoopBuilding(const Turn& turn) {
  World& game = turn.Game;
  const auto offer = game.Definitions().Get<CityLoopBuildingOfferDefinition>(turn.Number("OfferId"));
  // BuildingId of the offer is a definition, not an instance. The inner call spawns the building
  // and returns the instance id that the task needs. An offer whose InitialLevel is already the
  // highest gets no task.
  PushLoopTask(game, PushLoopBuilding(game, offer->BuildingId, turn.Number("Parcel"), offer->InitialLevel));
}

/// What large orders bring at the player's level.
std::int32_t MostPeopleOfTask(const World& game) { return 8 + 2 * LevelOf(game); }

/// Until all houses are fully grown.
std::int64_t PeopleToCome(const World& game) {
  std::int64_t people = 0;
  // A house with more people than its full population counts as zero, so that it does not lessen
  // the room in the others.
  for (const auto& building : game.Models().GetReadOnly<ICityBuildingModel>()->GetCityBuildings())
    people += std::max(0, building->FullPopulation - building->Session->PopulationCount);
  return people;
}

}  // namespace

// Decides for DeliverBuilding and HasBuildingUpgrades which of the two cities they deal with.
bool HasGrowingCity(const World& game) { return game.Models().GetReadOnly<ICityLoopModel>()->IsActive(); }

/// A kind that the growing city does not know becomes its finest one.
void DeliverBuilding(World& game, std::int32_t definitionId) {
  if (HasGrowingCity(game)) {
    const auto kinds = game.Definitions().Get<CityLoopBuildingDefinition>();
    const auto same = std::ranges::find(kinds, definitionId, [](const auto& kind) { return kind->Id; });
    // The finest kind is the last row of the definitions, so their order matters here, and there
    // has to be at least one.
    const std::int32_t kind = (same == kinds.end() ? kinds.back() : *same)->Id;
    return PushLoopTask(game, PushLoopBuilding(game, kind, Stash, 1));
  }
  PushTask(game, PushBuilding(game, definitionId, Stash));
}

void FillLoopTasks(World& game) {
  // Walks over a copy, because the tasks pushed inside the loop change the model that owns the
  // list.
  for (const auto& building : std::vector(game.Models().Get<CityLoopModel>()->GetCityBuildings())) {
    if (!building->UpgradeTask()) PushLoopTask(game, building->InstanceId());
  }
}

bool HasBuildingUpgrades(const World& game, std::int32_t count) {
  // Reckons with large tasks, to promise too little rather than too much: at level 10 a task
  // counts as 8 + 20 = 28 people, so five upgrades need 140 people still to come.
  if (!HasGrowingCity(game)) return PeopleToCome(game) >= count * MostPeopleOfTask(game);
  // Here one upgrade is one level. With 5 asked for and buildings that have 2 and 3 levels left,
  // count falls to 0 and the answer is yes.
  for (const auto& building : game.Models().GetReadOnly<ICityLoopModel>()->GetCityBuildings())
    count -= building->Definition->MaxLevel - building->Level();
  return count <= 0;
}

// Adds up the prices of all next steps before looking at the stock. Two steps that take 3 of a
// tool each want 6, so a player with 4 lacks it although either step alone could be paid. The ids
// come out in ascending order, because the map is sorted.
std::vector<std::int32_t> ToolsForGrowingCity(World& game) {
  const auto city = game.Models().Get<CityLoopModel>();
  std::map<std::int32_t, std::int32_t> wanted;
  const auto want = [&](const std::vector<ArticleVO>& price) {
    for (const ArticleVO& article : price) wanted[article.Id] += article.Amount;
  };
  for (const auto& building : city->GetCityBuildings()) {
    if (building->UpgradeTask()) want(building->UpgradeTask()->RequiredArticles);
  }
  // Of the parcels, the first one for sale is the next step; later ones do not count yet.
  if (!city->ParcelsForSale().empty()) want(city->ParcelsForSale().front()->Price());
  for (const auto& row : game.Definitions().Get<CityLoopBuildingOfferDefinition>()) {
    const auto offer = city->GetOfferById(row->Id);
    // Offers that are used up or above the player's level are no next step, so their price is left
    // out.
    if (offer->AvailableCount() > 0 && offer->UnlockLevel() <= LevelOf(game)) want(offer->Price());
  }
  if (const auto warehouse = game.Models().Get<WarehouseModel>()->GetNextLevelDefinition())
    want(warehouse->UpgradePrice());
  std::vector<std::int32_t> tools;
  for (const auto& [id, amount] : wanted) {
    // Both currencies are ruled out by id before the type is asked; what remains has to be a
    // Special article.
    const bool isTool = id != SpecialArticles::Gold && id != SpecialArticles::TrainBucks &&
                        game.Definitions().Get<ArticleDefinition>(id)->Type == ArticleType::Special;
    // Having exactly the wanted amount is enough.
    if (isTool && game.Models().Get<WarehouseModel>()->GetAmount(id) < amount) tools.push_back(id);
  }
  return tools;
}

// The forms for gems share the handlers of the plain ones. The third entry, where there is one,
// needs the old task and so has to come before the handler that pushes the new one.
void RegisterCityRules(Rules& rules) {
  rules.Add({
      {"CityBuilding:Purchase", &SpawnBuilding},
      {"CityBuilding:PurchaseForGems", &SpawnBuilding},
      {"CityBuilding:Upgrade", &GiveNextTask},
      {"CityBuilding:UpgradeForGems", &GiveNextTask},
      {"CityBuilding:UpgradeTask:Replace", &ReplaceTask, &AvoidBuildingTask},
      {"CityBuilding:UpgradeTask:ReplaceInstantly", &ReplaceTask, &AvoidBuildingTask},
      {"CityLoop:BuildingOffer:Purchase", &SpawnLoopBuilding},
      {"CityLoop:BuildingOffer:PurchaseForGems", &SpawnLoopBuilding},
      {"CityLoop:Building:Upgrade", &GiveNextLoopTask},
      {"CityLoop:Building:UpgradeForGems", &GiveNextLoopTask},
      {"CityLoop:Building:UpgradeTask:Replace", &ReplaceLoopTask, &AvoidBuildingTask},
      {"CityLoop:Building:UpgradeTask:ReplaceInstantly", &ReplaceLoopTask, &AvoidBuildingTask},
  });
}

}  // namespace server
