#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferRegionProbabilityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/shop/ContainerModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// An index, each as often as its percentage says.
std::size_t Draw(World& game, const std::vector<std::int32_t>& chances) {
  std::int32_t number = game.Random(100);
  for (std::size_t i = 0; i < chances.size(); ++i) {
    number -= chances[i];
    if (number < 0) return i;
  }
  return 0;
}

bool Holds(const std::vector<std::int32_t>& list, std::int32_t value) {
  return std::ranges::find(list, value) != list.end();
}

json::object NewTrain(World& game, std::int32_t definitionId) {
  const json::object home{{"RouteType", 0}, {"DefinitionId", 0}, {"DepartureTime", Never()}, {"ArrivalTime", Never()}};
  return {{"InstanceId", NextInstanceId(game, "trains", ListOf(game.Section("trains")))},
          {"DefinitionId", definitionId},
          {"Level", 1},
          {"Route", home},
          {"TrainLoad", Json(ArticleVO())}};
}

/// Each train of a lucky container comes once; then it is filled again.
std::int32_t DrawLuckyTrain(World& game, const ContainerDefinition& container) {
  ContainerSessionData left{container.Id, game.Models().Get<ContainerModel>()->GetRemainingTrains(container.Id)};
  const std::int32_t train = AnyOf(game, left.RemainingTrains);
  std::erase(left.RemainingTrains, train);
  if (left.RemainingTrains.empty()) left.RemainingTrains = container.SpecificTrains();
  game.Push("Container:Update", json::object{{"Container", Json(left)}});
  return train;
}

/// A train that the container can give, or none.
std::int32_t DrawTrain(World& game, const ContainerDefinition& container) {
  if (container.SpecificTrains().size() > 1) return DrawLuckyTrain(game, container);
  if (container.HasSpecificTrains()) return container.SpecificTrains().front();
  if (container.TrainRarityChance().empty()) return 0;
  std::vector<std::int32_t> regions = container.TrainRegions();
  if (regions.empty()) {
    const std::int32_t home = game.Models().GetReadOnly<IPlayerModel>()->Region()->Id;
    const auto chances = game.Definitions().Find<OfferRegionProbabilityDefinition>(home);
    regions = chances ? chances->ProbabilityRegionIds() : std::vector{home};
  }
  const auto rarity = static_cast<Rarity>(Draw(game, container.TrainRarityChance()) + 1);
  const auto fitting = [&](bool anyRarity) {
    return game.Definitions().Get<TrainDefinition>([&](const TrainDefinition& train) {
      return (anyRarity || train.Rarity == rarity) && Holds(regions, train.Region) && !train.IsReward() &&
             !train.HasCustomUnlock() && train.EventId == 0 &&
             (!container.HasEraTrains() || Holds(container.TrainEras(), train.Era));
    });
  };
  auto trains = fitting(false);
  if (trains.empty()) trains = fitting(true);
  return trains.empty() ? 0 : AnyOf(game, trains)->Id;
}

RewardVO DrawParts(World& game, const ContainerDefinition& container) {
  if (!container.HasAnyTrainParts()) return {};
  const std::vector<std::int32_t>& weights = container.TrainPartRarityAmount();
  std::vector<std::int32_t> amounts(weights.size());
  std::int32_t left = container.TrainPartMaxSumAmount;
  while (left >= weights.front()) {
    std::size_t rarity = Draw(game, container.TrainPartRarityChance());
    if (weights[rarity] > left) rarity = 0;
    left -= weights[rarity];
    ++amounts[rarity];
  }
  std::vector<ItemVO> items;
  for (std::size_t i = 0; i < amounts.size(); ++i) {
    if (amounts[i] > 0)
      items.push_back(Articles(SpecialArticles::CommonTrainPart + static_cast<std::int32_t>(i), amounts[i]));
  }
  return RewardVO(std::move(items));
}

json::object Open(World& game, std::int32_t containerId) {
  const auto container = game.Definitions().Get<ContainerDefinition>(containerId);
  json::object opened{{"ContainerId", containerId}};
  if (const std::int32_t train = DrawTrain(game, *container); train != 0) opened["Train"] = NewTrain(game, train);
  opened["Reward"] = Json(DrawParts(game, *container));
  return opened;
}

void Show(World& game, json::array containers) {
  if (!containers.empty()) game.Push("Container:ShowContent", json::object{{"Containers", std::move(containers)}});
}

}  // namespace

void OpenBoughtContainers(const Turn& turn) {
  json::array opened;
  const auto offer = turn.Game.Definitions().Get<OfferContainerDefinition>(turn.Number("OfferId"));
  for (std::int32_t i = 0; i < turn.Number("Amount"); ++i) {
    for (const std::int32_t container : offer->Containers()) opened.push_back(Open(turn.Game, container));
  }
  Show(turn.Game, std::move(opened));
}

void OpenContainers(World& game, std::int32_t containerId, std::int32_t count) {
  json::array opened;
  for (std::int32_t i = 0; i < count; ++i) opened.push_back(Open(game, containerId));
  Show(game, std::move(opened));
}

void DeliverTrain(World& game, std::int32_t definitionId) {
  // In the box that is made for this train, if there is one.
  const auto box = game.Definitions().Find<ContainerDefinition>([&](const ContainerDefinition& container) {
    return container.HasUniqueTrain() && container.SpecificTrains().front() == definitionId;
  });
  Show(game, {json::object{{"ContainerId", box ? box->Id : 1}, {"Train", NewTrain(game, definitionId)}}});
}

}  // namespace server
