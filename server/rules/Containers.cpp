/*
 * Opens containers and delivers trains and buildings, whether bought or given by other rules. For
 * each container a train and some parts are drawn by weight, and the contents gather in one array
 * that a single event shows at the end. That array also goes into the draws, so that a train found
 * in one container counts as owned for the next. Lucky containers keep their remaining trains in
 * the model, which is updated after each draw.
 */
#include "server/rules/Containers.h"

#include <numeric>

#include "model/articles/ArticleUtils.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopUtils.h"
#include "model/trains/TrainModel.h"
#include "server/rules/City.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// An index, each as often as its weight says.
std::size_t Draw(World& game, const std::vector<std::int32_t>& weights) {
  // With weights 70, 0 and 30 the number 75 falls to 5, stays 5 and then drops to -25, which gives
  // index 2. A weight of 0 cannot be hit, as it never turns the number negative. The lower bound
  // of 1 keeps the range valid when there are no weights or all are zero; then index 0 comes back.
  std::int32_t number = game.Random(std::max(std::accumulate(weights.begin(), weights.end(), 0), 1));
  for (std::size_t i = 0; i < weights.size(); ++i) {
    number -= weights[i];
    if (number < 0) return i;
  }
  return 0;
}

json::object NewTrain(World& game, std::int32_t definitionId) {
  // A new train stands at home without a journey: both times are Never(), and its load is an empty
  // article.
  const json::object home{{"RouteType", 0}, {"DefinitionId", 0}, {"DepartureTime", Never()}, {"ArrivalTime", Never()}};
  return {{"InstanceId", NextInstanceId(game, "trains", ListOf(game.Section("trains")))},
          {"DefinitionId", definitionId},
          {"Level", 1},
          {"Route", home},
          {"TrainLoad", Json(ArticleVO())}};
}

/// Each train of a lucky container comes once; then it is filled again.
void TakeOut(World& game, const ContainerDefinition& container, std::vector<std::int32_t> remaining,
             std::int32_t train) {
  // Works on its own copy of the list. With SpecificTrains of 5 and 6 and only 6 left, taking 6
  // empties the list, and both go back in. The next draw reads the list from the model, so the
  // update has to be pushed even within one command.
  std::erase(remaining, train);
  if (remaining.empty()) remaining = container.SpecificTrains();
  game.Push("Container:Update", json::object{{"Container", Json(ContainerSessionData{container.Id, remaining})}});
}

/// Whether the player has one, or gets it in one of these containers.
bool HasTrain(const World& game, const json::array& opened, std::int32_t definitionId) {
  // Trains in the opened containers are not shown yet, so the TrainModel alone would miss them. A
  // container without a train has no "Train" key.
  const auto holdsIt = [&](const json::value& container) {
    const json::value* train = container.as_object().if_contains("Train");
    return train != nullptr && NumberOf(*train, "DefinitionId") == definitionId;
  };
  return game.Models().Get<TrainModel>()->Contains(definitionId) || std::ranges::any_of(opened, holdsIt);
}

/// One of the trains that the screens show with the container, by the chances that they publish; or none. Of those
/// equally rare, one that the player lacks comes first.
std::int32_t DrawTrain(World& game, const ContainerDefinition& container, const json::array& opened) {
  const bool isLucky = container.ContainerTypeId()->IsLucky();
  const std::vector<std::int32_t> trains = isLucky
                                               ? game.Models().Get<ContainerModel>()->GetRemainingTrains(container.Id)
                                               : ShopUtils::GetPossibleTrainIds(container, game.Models());
  // Zero stands for no train; Open then leaves the key out.
  if (trains.empty()) return 0;
  // One group for each entry of the chances. Rarity counts from 1, so rarity 1 lies at index 0,
  // and a rarity beyond the table makes at() throw.
  std::vector<std::vector<std::int32_t>> byRarity(container.TrainRarityChance().size());
  for (const std::int32_t id : trains)
    byRarity.at(static_cast<std::size_t>(game.Definitions().Get<TrainDefinition>(id)->Rarity) - 1).push_back(id);
  std::vector<std::int32_t> chances = container.TrainRarityChance();
  // Rarities without a train pass their chance on to the others: of 60, 30 and 10 without the
  // first, the second comes in 30 of 40 draws.
  for (std::size_t i = 0; i < chances.size(); ++i) {
    if (byRarity[i].empty()) chances[i] = 0;  // a lucky container has given them all
  }
  std::vector<std::int32_t>& kinds = byRarity[Draw(game, chances)];
  const auto isTwin = [&](std::int32_t id) { return HasTrain(game, opened, id); };
  // The rarity is already drawn, so preferring new trains leaves the chances as published. If the
  // player has all of this rarity, the twins stay, as there would be nothing left to pick from.
  if (!std::ranges::all_of(kinds, isTwin)) std::erase_if(kinds, isTwin);
  const std::int32_t train = AnyOf(game, kinds);
  // Gets the full list of remaining trains, not the thinned group, or the other trains would be
  // lost from the container.
  if (isLucky) TakeOut(game, container, trains, train);
  return train;
}

/// As many parts of one rarity as the screens promise.
RewardVO DrawParts(World& game, const ContainerDefinition& container) {
  const std::vector<ItemVO> parts = ShopUtils::GetPossibleParts(container, game.Models());
  // The index drawn from the chances picks the part, so both lists have to run in the same order.
  return parts.empty() ? RewardVO() : RewardVO(parts.at(Draw(game, container.TrainPartRarityChance())));
}

// The content joins the array after its own draw, so that the containers opened later can see its
// train.
void Open(World& game, std::int32_t containerId, json::array& opened) {
  const auto container = game.Definitions().Get<ContainerDefinition>(containerId);
  json::object content{{"ContainerId", containerId}};
  if (const std::int32_t train = DrawTrain(game, *container, opened); train != 0)
    content["Train"] = NewTrain(game, train);
  content["Reward"] = Json(DrawParts(game, *container));
  opened.push_back(std::move(content));
}

// Nothing opened means no event, so no empty window appears.
void Show(World& game, json::array containers) {
  if (!containers.empty()) game.Push("Container:ShowContent", json::object{{"Containers", std::move(containers)}});
}

/// Those that cost nothing come one at a time.
bool IsFairCount(const Turn& turn) {
  // A price that is not valid counts as free, just like one that is paid by watching a video.
  const ArticleVO price = turn.Game.Definitions().Get<OfferContainerDefinition>(turn.Number("OfferId"))->Price();
  const bool isFree = !price.IsValid() || ArticleExtensions::IsFree(price) || ArticleExtensions::IsFreeWithVideo(price);
  return turn.Number("Amount") <= (isFree ? 1 : 100);
}

void OpenBoughtContainers(const Turn& turn) {
  json::array opened;
  const auto offer = turn.Game.Definitions().Get<OfferContainerDefinition>(turn.Number("OfferId"));
  // An offer with two containers bought three times gives six contents, all in the same array and
  // shown together.
  for (std::int32_t i = 0; i < turn.Number("Amount"); ++i) {
    for (const std::int32_t container : offer->Containers()) Open(turn.Game, container, opened);
  }
  Show(turn.Game, std::move(opened));
}

}  // namespace

void OpenContainers(World& game, std::int32_t containerId, std::int32_t count) {
  json::array opened;
  for (std::int32_t i = 0; i < count; ++i) Open(game, containerId, opened);
  Show(game, std::move(opened));
}

void DeliverTrain(World& game, std::int32_t definitionId) {
  // In the box that is made for this train, if there is one.
  const auto box = game.Definitions().Find<ContainerDefinition>([&](const ContainerDefinition& container) {
    // HasUniqueTrain is asked first, so front() is read just for boxes that have their one train.
    return container.HasUniqueTrain() && container.SpecificTrains().front() == definitionId;
  });
  // Without such a box the Crate serves as wrapping. Nothing is drawn here, and the content has no
  // "Reward".
  Show(game,
       {json::object{{"ContainerId", box ? box->Id : ContainerId::Crate}, {"Train", NewTrain(game, definitionId)}}});
}

void Deliver(World& game, const ItemVO& item) {
  // Containers go in one call with their whole amount, so that one event shows them all. The loop
  // below then does nothing for them; trains and buildings come one by one, and at least once even
  // if the amount is 0.
  if (item.Id == ItemType::Container) OpenContainers(game, item.Value, item.Amount);
  for (std::int32_t i = 0; i < std::max(item.Amount, 1); ++i) {
    if (item.Id == ItemType::Train) DeliverTrain(game, item.Value);
    if (item.Id == ItemType::CityBuilding) DeliverBuilding(game, item.Value);
  }
}

// The count is checked through Require, so OpenBoughtContainers can take the Amount as it is.
void RegisterContainerRules(Rules& rules) {
  rules.Add({
      {"Shop:BuyContainer", &OpenBoughtContainers, &Require<IsFairCount>},
  });
}

}  // namespace server
