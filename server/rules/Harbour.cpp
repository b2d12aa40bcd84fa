/*
 * Keeps ships, ship contracts, tickets and whistles coming. Handlers read the fields of a command
 * from the turn, work out the next offer from models and definitions, and hand it to game.Push. An
 * offer begins with the goods that Wanted draws; Payment then prices that same list, so what is
 * asked and what is paid stay in step. FillHarbour and FillShipContracts do the same work without
 * a command, for a harbour or slots that have run dry. The number of video whistles lives in the
 * game's memory and starts over with each local day.
 */
#include "server/rules/Harbour.h"

#include "model/city/CityBuildingModel.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/definitions/ShipDefinition.h"
#include "model/definitions/TicketDefinition.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/events/EventData.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Cargo.h"
#include "server/rules/City.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

// Each call draws anew, so a caller has to keep the list and use it for both the conditions and
// the reward.
std::vector<ArticleVO> Wanted(World& game) { return {RandomCargo(game), RandomCargo(game, ArticleType::Product)}; }

/// The plans of the next buildings and of the next warehouse, as far as the player lacks them.
std::vector<ItemVO> MissingPlans(World& game) {
  const std::int32_t level = LevelOf(game);
  const auto warehouse = game.Models().Get<WarehouseModel>();
  // Amounts add up over all prices: two buildings that cost 3 and 4 of one plan make 7 wanted.
  std::map<std::int32_t, std::int32_t> wanted;
  const auto want = [&](std::span<const ArticleVO> price) {
    for (const ArticleVO& article : price) wanted[article.Id] += article.Amount;
  };
  for (const CityBuildingShopOffer& offer :
       game.Models().Get<CityBuildingModel>()->CalculateBuildingShopOffers(level)) {
    // Looks one level ahead: at level 9 a building that unlocks at 10 counts, one that unlocks at
    // 11 does not.
    if (offer.UnlockLevel <= level + 1) want(offer.Price);
  }
  // Without a next warehouse level there is no price to add.
  if (const auto next = warehouse->GetNextLevelDefinition()) want(next->UpgradePrice());
  std::vector<ItemVO> missing;
  // The amounts grow with the level, not with what is lacking: at level 25 it is 4 blue plans, or
  // 2 yellow or 2 red ones.
  for (const auto& [id, amount] : {std::pair(SpecialArticles::BlueCityPlans, 2 + level / 10),
                                   std::pair(SpecialArticles::YellowCityPlans, 1 + level / 20),
                                   std::pair(SpecialArticles::RedCityPlans, 1 + level / 20)}) {
    // A plan that no price names is wanted zero times and so is not missing. Having exactly enough
    // is not missing either.
    if (wanted[id] > warehouse->GetAmount(id)) missing.push_back(Articles(id, amount));
  }
  return missing;
}

/// Keys, or what builders need: tools for the growing city, else city plans; and later on parts of the best trains.
ItemVO Rarities(World& game) {
  const std::int32_t level = LevelOf(game);
  // Keys are in the list from the start, so the draw at the end has something to take even at a
  // low level and with no plans missing.
  std::vector<ItemVO> choice{Articles(SpecialArticles::Keys, 2 + level / 4)};
  if (HasGrowingCity(game)) {
    const std::vector<std::int32_t> tools = ToolsForGrowingCity(game);
    // Needed tools go before everything else and end the method here: at level 20 it is 10 of one
    // of them. If the growing city needs none, the draw goes on with keys and train parts, but
    // without city plans.
    if (!tools.empty()) return Articles(AnyOf(game, tools), 5 + level / 4);
  } else {
    std::ranges::copy(MissingPlans(game), std::back_inserter(choice));
  }
  // Dividing is without a remainder, and the thresholds keep the amounts above zero: level 20
  // gives 4 epic parts, level 30 gives 6 epic or 3 legendary ones.
  if (level >= 20) choice.push_back(Articles(SpecialArticles::EpicTrainPart, level / 5));
  if (level >= 30) choice.push_back(Articles(SpecialArticles::LegendaryTrainPart, level / 10));
  return AnyOf(game, choice);
}

// Gold and experience follow the worth of the goods, the rarity only the level and the needs of
// the city. Goods worth 30 pay 60 + 60 = 120 gold and 5 + 5 = 10 experience.
RewardVO Payment(World& game, const std::vector<ArticleVO>& goods) {
  const std::int32_t worth = WorthOf(game, goods);
  return RewardVO(
      {Articles(SpecialArticles::Gold, 60 + 2 * worth), Rarities(game), Articles(SpecialArticles::Xp, 5 + worth / 6)});
}

/// A ship that the harbour does not hold yet: a second one of its kind would be dropped.
void SendShip(World& game, double seconds) {
  const auto harbour = game.Models().Get<ShipModel>();
  // Ships in the harbour are looked up by the id of their definition, which is why one definition
  // can stand there only once.
  const auto ships = game.Definitions().Get<ShipDefinition>(
      [&](const ShipDefinition& ship) { return !harbour->GetShipByInstanceId(ship.Id); });
  // With every kind in the harbour there is nothing to draw from, and no ship is offered.
  if (ships.empty()) return;
  const std::vector<ArticleVO> wanted = Wanted(game);
  game.Push("Ship:Offer", json::object{{"Ship", json::object{{"DefinitionId", AnyOf(game, ships)->Id},
                                                             {"ArrivalAt", TimeIn(game, seconds)},
                                                             {"ExpireAt", Never()},
                                                             {"Conditions", Json(wanted)},
                                                             {"Reward", Json(Payment(game, wanted))}}}});
}

/// The ships of an event pay in its points too, and come until it ends: early enough to be loaded.
void SendContract(World& game, const ShipContractId& id) {
  // All times of the contract are reckoned from this one rounded moment.
  const DateTime now = WholeSeconds(game.ServerTime());
  const std::vector<ArticleVO> wanted = Wanted(game);
  // These are the terms outside events: the ship arrives after two minutes at the earliest, and
  // the contract stays open for 30 days. An event shortens both below.
  ShipContractSlotSessionData contract{.Slot = id.Slot,
                                       .ContractListId = id.ContractListId,
                                       .Conditions = wanted,
                                       .Reward = Payment(game, wanted),
                                       .ArrivalAt = now.AddSeconds(120 + game.Random(600)),
                                       .AvailableFrom = now,
                                       .AvailableTo = now.AddDays(30)};
  if (const Shared<EventData> event = ShipContractExtensions::GetEvent(id.ContractListId, game.Models())) {
    // Nothing is pushed for an event that is over, so its slot stays as it is.
    if (event->Availability().HasEnded(now)) return;
    contract.AvailableTo = event->Availability().EndsAt;
    const double secondsLeft = (contract.AvailableTo - now).TotalSeconds();
    // The ship is there after at most a fifth of the time left, which leaves four fifths for
    // loading. With 1000 seconds to go it arrives within 200, even if 500 were drawn.
    contract.ArrivalAt = std::min(*contract.ArrivalAt, WholeSeconds(now.AddSeconds(secondsLeft / 5)));
    // This comes before the tripling below, so a contract that is offered once pays three times
    // the event's points too.
    contract.Reward.Items->push_back(LightFor(WorthOf(game, wanted)));
  }
  const auto slot = ShipContractExtensions::GetDefinition(id, game.Models());
  if (slot && slot->IsOneTimeContract) contract.Reward = contract.Reward.Multiply(3);  // as its button promises
  game.Push("ShipContract:NewContract", json::object{{"Contract", Json(contract)}});
}

// Sends the whole state of a category: its tickets by now, plus those bought, and the time of the
// next one. With 0 bought it only reports the present count and takes nothing away.
void ChangeTickets(World& game, const std::string& category, std::int32_t bought) {
  const auto definition = game.Definitions().Get<TicketDefinition>(category);
  const auto tickets = game.Models().Get<TicketModel>();
  // The count is not cut at the maximum, so a purchase can go beyond it.
  const std::int32_t count = tickets->GetCount(definition->ArticleId, game.ServerTime()) + bought;
  // A countdown that is running goes on. Only where none runs does a full interval begin.
  const TimeSpan next = tickets->NextIn(definition->ArticleId, game.ServerTime()).value_or(definition->GeneratesIn());
  const bool isFull = count >= definition->MaxCount;
  // A full store makes no more tickets, which the latest possible date stands for. With a maximum
  // of 5, the purchase that turns 4 into 5 stops the clock.
  const TicketSessionData ticket{category, count, isFull ? DateTime::MaxValue() : game.ServerTime() + next};
  game.Push("Ticket:Change", json::object{{"Ticket", Json(ticket)}});
}

/// The last place is for a video, which pays better but does not wait as long.
constexpr std::int32_t WhistlePlaces = 3;

/// Whistles of today that were collected for a video.
std::int32_t& VideoWhistles(World& game) {
  // Named by the hour of its midnight: the time between two is not always a whole day.
  const auto today = static_cast<std::int32_t>((game.ServerTime().LocalDate() - DateTime::MinValue()).TotalHours());
  // The exchange stores today and returns the day noted before, so only the first call on a new
  // day clears the count, whether it comes from placing or from collecting.
  const bool isNewDay = std::exchange(game.Memory("day of video whistles"), today) != today;
  // Handed out by reference, so that CountWhistle can raise the stored number itself.
  std::int32_t& count = game.Memory("video whistles");
  if (isNewDay) count = 0;
  return count;
}

// Puts one whistle on the first free place of the category, or none if all are taken. Three free
// places therefore need three heartbeats to fill.
void PlaceWhistleOf(World& game, const char* category) {
  constexpr std::int32_t VideosADay = 6;
  const json::array whistles = ListOf(game.Section("whistle"), "Whistles");
  // After six video whistles in a day the loop ends at place 2, and the video place stays empty
  // until the next day.
  const std::int32_t places = VideoWhistles(game) < VideosADay ? WhistlePlaces : WhistlePlaces - 1;
  for (std::int32_t place = 1; place <= places; ++place) {
    // Position and category must both match: place 1 of category "1" does not block place 1 of
    // category "2".
    const bool isTaken = std::ranges::any_of(whistles, [&](const json::value& whistle) {
      return NumberOf(whistle, "Position") == place && whistle.at("Category") == category;
    });
    if (isTaken) continue;
    const bool isVideo = place == WhistlePlaces;
    const ItemVO reward = isVideo ? Articles(SpecialArticles::Gems, 2) : Articles(SpecialArticles::Gold, 5);
    // A video whistle stays for 900 seconds, a quarter of an hour, the others for 86400, a whole
    // day.
    const json::object whistle{{"Position", place},
                               {"SpawnTime", TimeIn(game, 0)},
                               {"Reward", Json(RewardVO(reward))},
                               {"IsForVideoReward", isVideo},
                               {"ExpiresAt", TimeIn(game, isVideo ? 900 : 86400)},
                               {"Category", category},
                               {"CollectableFrom", TimeIn(game, 0)}};
    return game.Push("Whistle:Spawn", json::object{{"Whistle", whistle}});
  }
}

void OfferShip(const Turn& turn) { FillHarbour(turn.Game); }

bool HasTickets(const Turn& turn) {
  const auto definition = turn.Game.Definitions().Get<TicketDefinition>(turn.Text("Category"));
  const std::int32_t used = turn.Number("Count");
  // The lower bound matters as well: zero or a negative number would pass the comparison with the
  // tickets held.
  return used >= 1 &&
         used <= turn.Game.Models().Get<TicketModel>()->GetCount(definition->ArticleId, turn.Game.ServerTime());
}

/// The ship is there at once.
void UseTicket(const Turn& turn) {
  SendShip(turn.Game, 0);
  ChangeTickets(turn.Game, turn.Text("Category"), 0);
}

void SellTicket(const Turn& turn) { ChangeTickets(turn.Game, turn.Text("Category"), 1); }

/// Small rewards on the platforms and on the waters of the regions, while there are few.
void PlaceWhistle(const Turn& turn) {
  for (const char* category : {"1", "2", "3"}) PlaceWhistleOf(turn.Game, category);
}

void CountWhistle(const Turn& turn) {
  // The three categories share one count, so the six videos are for all of them together.
  if (turn.Number("Position") == WhistlePlaces) ++VideoWhistles(turn.Game);
}

void AvoidShipContract(const Turn& turn) {
  const auto slot =
      turn.Game.Models().Get<ShipContractModel>()->TryGet({turn.Number("ContractListId"), turn.Number("Slot")});
  // Needs the contract that is being given up, so it has to look before the next one takes the
  // slot.
  if (slot) AvoidNextTime(turn.Game, slot->Session->Conditions);
}

/// The next contract of the slot that a command named. A slot for a single one leaves when that has been had.
void OfferShipContract(const Turn& turn) {
  const ShipContractId id{turn.Number("ContractListId"), turn.Number("Slot")};
  const auto definition = ShipContractExtensions::GetDefinition(id, turn.Game.Models());
  // Accepting or rejecting uses up a contract that is offered once. Buying the slot or replacing
  // its contract does not, so those still bring a new one.
  const bool isDone = turn.Command == "ShipContract:Accept" || turn.Command == "ShipContract:Reject";
  if (definition && !(definition->IsOneTimeContract && isDone)) SendContract(turn.Game, id);
}

}  // namespace

void FillHarbour(World& game) {
  // A new ship comes by itself only into an empty harbour: while a second ship still lies there,
  // accepting the first brings none.
  if (game.Models().Get<TicketModel>()->IsActive() || !game.Models().Get<ShipModel>()->GetShips().empty()) return;
  SendShip(game, 60 + game.Random(300));
}

void FillShipContracts(World& game) {
  const DateTime now = game.ServerTime();
  for (const Shared<ShipContractSlotData>& slot : game.Models().Get<ShipContractModel>()->GetContracts()) {
    const ShipContractSlotSessionData& contract = *slot->Session;
    // A contract is also too late if it closes before its ship is in: open until 12:00 with an
    // arrival at 12:05, it is renewed at 11:50 already. Without an arrival time only the closing
    // time counts.
    const bool isTooLate = contract.AvailableTo <= std::max(now, contract.ArrivalAt.value_or(now));
    if (slot->IsAway() || isTooLate) SendContract(game, contract.ShipContractId());
  }
}

// The second entry of a rule makes the new offer. The third looks at the state that the command is
// about to change: the tickets still held, or the contract still in its slot.
void RegisterHarbourRules(Rules& rules) {
  rules.Add({
      {"Ship:Accept", &OfferShip},
      {"Ship:AcceptWithVideoReward", &OfferShip},
      {"Ship:Reject", &OfferShip},
      {"Ticket:Use", &UseTicket, &Require<HasTickets>},
      {"Ticket:Purchase", &SellTicket},
      {"ShipContract:Purchase", &OfferShipContract},
      {"ShipContract:Accept", &OfferShipContract},
      {"ShipContract:Reject", &OfferShipContract},
      {"ShipContract:Replace", &OfferShipContract, &AvoidShipContract},
      {"ShipContract:ReplaceInstantly", &OfferShipContract, &AvoidShipContract},
      {CommandData::Heartbeat, &PlaceWhistle},
      {"Whistle:Collect", &CountWhistle},
  });
}

}  // namespace server
