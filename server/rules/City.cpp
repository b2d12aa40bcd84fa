#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingOfferDefinition.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

constexpr std::int32_t Stash = -1;

json::object NewTask(World& game, const std::vector<ArticleVO>& required, const RewardVO& reward) {
  return {{"AvailableFrom", TimeIn(game, 0)}, {"RequiredArticles", Json(required)}, {"Reward", Json(reward)}};
}

/// From level 15 on, builders want a product too.
void PushTask(World& game, std::int32_t buildingId) {
  std::vector<ArticleVO> required{RandomCargo(game)};
  if (LevelOf(game) >= 15) required.push_back(RandomCargo(game, ArticleType::Product));
  const std::int32_t worth = WorthOf(game, required);
  const RewardVO reward(
      {Articles(SpecialArticles::Population, 6 + worth / 8), Articles(SpecialArticles::Xp, 2 + worth / 5)});
  game.Push("CityBuilding:UpgradeTask",
            json::object{{"BuildingId", buildingId}, {"UpgradeTask", NewTask(game, required, reward)}});
}

void PushLoopTask(World& game, std::int32_t buildingId) {
  for (const json::value& building : ListOf(game.Section("city_loop"), "Buildings")) {
    if (NumberOf(building, "InstanceId") != buildingId) continue;
    const auto definition = game.Definitions().Get<CityLoopBuildingDefinition>(NumberOf(building, "DefinitionId"));
    if (NumberOf(building, "Level") >= definition->MaxLevel) return;
  }
  game.Push("CityLoop:Building:UpgradeTask",
            json::object{{"BuildingId", buildingId}, {"UpgradeTask", NewTask(game, {RandomCargo(game)}, RewardVO())}});
}

std::int32_t PushBuilding(World& game, std::int32_t definitionId, std::int32_t parcel) {
  const std::int32_t id = NextInstanceId(game, "buildings", ListOf(game.Section("city_building_shop"), "Buildings"));
  const std::int32_t population =
      game.Definitions().Get<CityBuildingDefinition>(definitionId)->StartingPopulationAmount;
  game.Push("CityBuilding:Spawn", json::object{{"CityBuilding", json::object{{"InstanceId", id},
                                                                             {"DefinitionId", definitionId},
                                                                             {"ParcelNumber", parcel},
                                                                             {"Rotation", 0},
                                                                             {"PopulationCount", population}}}});
  return id;
}

constexpr const char* HeldTaskMemory = "held building task";

bool IsOfCityLoop(const Turn& turn) { return turn.Command.starts_with("CityLoop:"); }

bool HasTask(const Turn& turn, std::int32_t buildingId) {
  const json::value city = turn.Game.Section(IsOfCityLoop(turn) ? "city_loop" : "city_building_shop");
  return std::ranges::any_of(ListOf(city, "Buildings"), [&](const json::value& building) {
    const json::value* task = building.as_object().if_contains("UpgradeTask");
    return NumberOf(building, "InstanceId") == buildingId && task != nullptr && task->is_object();
  });
}

}  // namespace

void HoldUnsentTask(const Turn& turn) {
  World& game = turn.Game;
  const char* push = IsOfCityLoop(turn) ? "CityLoop:Building:UpgradeTask" : "CityBuilding:UpgradeTask";
  const std::int32_t id = turn.Number("BuildingId");
  if (!HasTask(turn, id)) return;
  // Only the models here have to forget it.
  game.Push(push, json::object{{"BuildingId", id}, {"UpgradeTask", nullptr}});
  game.Withdraw(push, "/BuildingId", id);
  game.Memory(HeldTaskMemory) = 1;
}

void GiveHeldTask(const Turn& turn) {
  if (std::exchange(turn.Game.Memory(HeldTaskMemory), 0) == 0) return;
  if (IsOfCityLoop(turn)) return GiveLoopBuildingTask(turn);
  GiveBuildingTask(turn);
}

void SpawnBuilding(const Turn& turn) {
  PushTask(turn.Game, PushBuilding(turn.Game, turn.Number("BuildingDefinitionId"), turn.Number("Parcel")));
}

void GiveBuildingTask(const Turn& turn) { PushTask(turn.Game, turn.Number("BuildingId")); }

void DeliverBuilding(World& game, std::int32_t definitionId) {
  PushTask(game, PushBuilding(game, definitionId, Stash));
}

void SpawnLoopBuilding(const Turn& turn) {
  World& game = turn.Game;
  const auto offer = game.Definitions().Get<CityLoopBuildingOfferDefinition>(turn.Number("OfferId"));
  const std::int32_t id = NextInstanceId(game, "buildings", ListOf(game.Section("city_loop"), "Buildings"));
  game.Push("CityLoop:Building:Spawn",
            json::object{{"CityBuilding", json::object{{"InstanceId", id},
                                                       {"DefinitionId", offer->BuildingId},
                                                       {"ParcelNumber", turn.Number("Parcel")},
                                                       {"Rotation", 0},
                                                       {"Level", offer->InitialLevel}}}});
  PushLoopTask(game, id);
}

void GiveLoopBuildingTask(const Turn& turn) { PushLoopTask(turn.Game, turn.Number("BuildingId")); }

}  // namespace server
