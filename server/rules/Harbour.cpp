#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/ShipDefinition.h"
#include "model/definitions/TicketDefinition.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketModel.h"
#include "model/values/SpecialArticles.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

json::value Wanted(World& game) {
  return Json(std::vector<ArticleVO>{RandomCargo(game), RandomCargo(game, ArticleType::Product)});
}

json::value Payment(World& game) {
  const std::int32_t level = LevelOf(game);
  return Json(RewardVO({Articles(SpecialArticles::Gold, 60 + 20 * level),
                        Articles(SpecialArticles::Keys, 2 + level / 4), Articles(SpecialArticles::Xp, 5 + level)}));
}

/// A ship that the harbour does not hold yet: a second one of its kind would be dropped.
void SendShip(World& game, double seconds) {
  const auto harbour = game.Models().Get<ShipModel>();
  const auto ships = game.Definitions().Get<ShipDefinition>(
      [&](const ShipDefinition& ship) { return !harbour->GetShipByInstanceId(ship.Id); });
  if (ships.empty()) return;
  game.Push("Ship:Offer", json::object{{"Ship", json::object{{"DefinitionId", AnyOf(game, ships)->Id},
                                                             {"ArrivalAt", TimeIn(game, seconds)},
                                                             {"ExpireAt", Never()},
                                                             {"Conditions", Wanted(game)},
                                                             {"Reward", Payment(game)}}}});
}

void ChangeTickets(World& game, const std::string& category, std::int32_t bought) {
  const auto definition = game.Definitions().Get<TicketDefinition>(category);
  const auto tickets = game.Models().Get<TicketModel>();
  const std::int32_t count = tickets->GetCount(definition->ArticleId, game.ServerTime()) + bought;
  const TimeSpan next = tickets->NextIn(definition->ArticleId, game.ServerTime()).value_or(definition->GeneratesIn());
  const bool isFull = count >= definition->MaxCount;
  const TicketSessionData ticket{category, count, isFull ? DateTime::MaxValue() : game.ServerTime() + next};
  game.Push("Ticket:Change", json::object{{"Ticket", Json(ticket)}});
}

}  // namespace

/// Where players call ships with tickets, none comes by itself.
void FillHarbour(World& game) {
  if (game.Models().Get<TicketModel>()->IsActive() || !game.Models().Get<ShipModel>()->GetShips().empty()) return;
  SendShip(game, 60 + game.Random(300));
}

void OfferShip(const Turn& turn) { FillHarbour(turn.Game); }

/// The ship is there at once.
void UseTicket(const Turn& turn) {
  SendShip(turn.Game, 0);
  ChangeTickets(turn.Game, turn.Text("Category"), 0);
}

void SellTicket(const Turn& turn) { ChangeTickets(turn.Game, turn.Text("Category"), 1); }

/// A small reward beside the rails, while there are few.
void PlaceWhistle(const Turn& turn) {
  constexpr std::int32_t Places = 3;
  World& game = turn.Game;
  const json::array whistles = ListOf(game.Section("whistle"), "Whistles");
  for (std::int32_t place = 1; place <= Places; ++place) {
    const bool isTaken = std::ranges::any_of(
        whistles, [&](const json::value& whistle) { return NumberOf(whistle, "Position") == place; });
    if (isTaken) continue;
    const json::object whistle{{"Position", place},
                               {"SpawnTime", TimeIn(game, 0)},
                               {"Reward", Json(RewardVO(Articles(SpecialArticles::Gold, 25)))},
                               {"IsForVideoReward", false},
                               {"ExpiresAt", TimeIn(game, 86400)},
                               {"Category", "1"},
                               {"CollectableFrom", TimeIn(game, 0)}};
    return game.Push("Whistle:Spawn", json::object{{"Whistle", whistle}});
  }
}

/// The next contract of the slot that a command named.
void OfferShipContract(const Turn& turn) {
  World& game = turn.Game;
  const std::int32_t list = turn.Number("ContractListId");
  const std::int32_t slot = turn.Number("Slot");
  const auto definition = game.Definitions().Find<ShipContractSlotDefinition>(
      [&](const ShipContractSlotDefinition& row) { return row.ContractListId == list && row.Slot == slot; });
  if (!definition || (definition->IsOneTimeContract && turn.Command != "ShipContract:Purchase")) return;
  game.Push("ShipContract:NewContract",
            json::object{{"Contract", json::object{{"Slot", slot},
                                                   {"ContractListId", list},
                                                   {"Conditions", Wanted(game)},
                                                   {"Reward", Payment(game)},
                                                   {"ArrivalAt", TimeIn(game, 120 + game.Random(600))},
                                                   {"AvailableFrom", TimeIn(game, 0)},
                                                   {"AvailableTo", TimeIn(game, 30 * 86400)}}}});
}

}  // namespace server
