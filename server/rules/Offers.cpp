/*
 * Decides what the shop offers and tells the game about it through World::Push. Goods come from
 * the fixed tables below; they are scaled to the player's region by GoodsOf and go out as daily
 * offers or as markets that vouchers open. Special offers, whether tied to a level, an event or a
 * track, go through SendSpecialOffer, which drops those that are over, already in the shop or
 * fully owned. The monthly reward track is copied as JSON, changed and pushed back whole.
 * RegisterOfferRules binds the handlers to commands, while the functions outside the unnamed
 * namespace are for other rules to call. RestateBargains and EndOffersWithEvents differ from the
 * rest: they edit the loaded models in place and push nothing.
 */
#include "server/rules/Offers.h"

#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/MarketDefinition.h"
#include "model/definitions/MarketOfferPresentationDefinition.h"
#include "model/definitions/MilestoneDefinition.h"
#include "model/definitions/OfferDailySlots.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/events/EventsModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/rewards/MonthlyRewardsModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "server/Periods.h"
#include "server/rules/City.h"
#include "server/rules/Containers.h"
#include "server/rules/Turn.h"

namespace server {
namespace {

/// Goods of the shop with their prices.
struct Bargain {
  // The whole price, as the daily offer asks it; markets take half of it through MarketPriceOf.
  ArticleVO Price;
  ItemVO Item;
};
// Read as a ring from a random start, so neighbouring slots get different entries. FindBargain
// recognises stored offers by the prices and goods written here: after a change to an entry,
// offers made from the old one no longer match and RestateBargains leaves them as they are.
const Bargain Bargains[]{
    {{SpecialArticles::Gems, 10}, {ItemType::Container, ContainerId::Crate, 1}},
    {{SpecialArticles::Gold, 300}, Articles(SpecialArticles::CommonTrainPart, 20)},
    {{SpecialArticles::Keys, 20}, Articles(SpecialArticles::RareTrainPart, 20)},
    {{SpecialArticles::Gems, 15}, Articles(SpecialArticles::Gold, 500)},
    {{SpecialArticles::Gold, 200}, Articles(SpecialArticles::BlueCityPlans, 3)},
};

/// In the measure of the player's region, as all of the shop.
RewardVO GoodsOf(World& game, const Bargain& bargain) {
  // The scaling starts from the table's own amount, so stating the same bargain again does not
  // scale it twice.
  return game.Models().Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(RewardVO(bargain.Item));
}

/// What a voucher opens sells for half.
ArticleVO MarketPriceOf(const Bargain& bargain) { return {bargain.Price.Id, bargain.Price.Amount / 2}; }

// Finds the table entry that a stored offer was made from, or null. The price may be the whole one
// or the market's half: 15 gems match as 15 or, by integer division, as 7. The amount of the goods
// is not compared, because it may have been scaled for another region. An empty reward matches
// nothing, and that test has to come before reward[0].
const Bargain* FindBargain(const ArticleVO& price, const RewardVO& reward) {
  const auto isIt = [&](const Bargain& bargain) {
    return (price == bargain.Price || price == MarketPriceOf(bargain)) && !reward.IsEmpty() &&
           reward[0].Id == bargain.Item.Id && reward[0].Value == bargain.Item.Value;
  };
  const auto found = std::ranges::find_if(Bargains, isIt);
  return found == std::end(Bargains) ? nullptr : found;
}

/// What only the daily offer has: a container on its wide card, and goods for a video or for a few hours.
const Bargain DailyContainers[]{
    {{SpecialArticles::Gems, 10}, {ItemType::Container, ContainerId::Crate, 1}},
    {{SpecialArticles::Gems, 40}, {ItemType::Container, ContainerId::OakChest, 1}},
    {{SpecialArticles::Gold, 600}, {ItemType::Container, ContainerId::PartsBox, 1}},
};
/// What the fares of the growing city's people buy, as long as they travel. Its kind of offer never sells out.
const Bargain FernholtChest{{SpecialArticles::TrainBucks, 1500}, {ItemType::Container, ContainerId::FernholtChest, 1}};
constexpr std::int32_t LevelOfFernholtChest = 10;
// Sent as the DefinitionId when the chest fills a wide card, in place of the id of the card's own
// definition.
constexpr std::int32_t FernholtChestOffer = 5;
// One of these is drawn for the third slot. The dispatcher's last number is a time in seconds, 4 *
// 3600 for four hours.
const Bargain DailyExtras[]{
    {{SpecialArticles::VideoReward, 1}, Articles(SpecialArticles::Keys, 10)},
    {{SpecialArticles::VideoReward, 1}, Articles(SpecialArticles::Gems, 5)},
    {{SpecialArticles::Gold, 400}, {ItemType::TemporaryDispatcher, 1, 4 * 3600}},
};

/// Special offers by the level that brings them.
struct LevelOffer {
  // MakeLevelOffer sends the entry at exactly this level, and RepeatLevelOffer takes it up again
  // from the next level on.
  std::int32_t Level;
  std::int32_t OfferId;
  bool ComesOnce = false;  ///< it says so itself
};
// Some levels, such as 14, have no entry and bring nothing new. Of the nine entries, eight may be
// repeated later.
constexpr LevelOffer LevelOffers[]{{6, 2},   {7, 20},  {8, 3},   {9, 5, true}, {10, 42},
                                   {11, 24}, {12, 41}, {13, 22}, {15, 23}};
constexpr double DaysOfLevelOffer = 3;

// For an item of this type, Amount is compared with the event's id; it is not a number of pieces.
bool SellsDispatcherOfEvent(World& game, const OfferSpecialDefinition& offer, std::int32_t eventId) {
  return std::ranges::any_of(offer.OfferSpecialPackIds(), [&](std::int32_t id) {
    const auto item = game.Definitions().Get<OfferSpecialPackDefinition>(id)->Reward().First(ItemType::EventDispatcher);
    return item && item->Amount == eventId;
  });
}

/// The event's own dispatcher leaves with it. For fewer days, others cost less.
DateTime EndOfSale(World& game, const OfferSpecialDefinition& offer, const EventData& event) {
  // An event that ends on the 20th has its dispatcher on sale until the 17th, while its other
  // offers stay until the 20th.
  constexpr double FewestDays = 3;
  const DateTime end = event.Availability().EndsAt;
  return SellsDispatcherOfEvent(game, offer, event.Id()) ? end.AddDays(-FewestDays) : end;
}

/// A pass for a track of the event, the rest of such a track, or the event's own dispatcher.
bool IsForEvent(World& game, const OfferSpecialDefinition& offer, const EventData& event) {
  // An offer can name a track in two places: in its own metadata, or in the milestone filter of
  // one of its packs. Both are gathered here, so that a match with either ties the offer to the
  // event.
  std::vector<std::int32_t> tracks{offer.Metadata().UnlockedMilestoneId};
  for (const std::int32_t id : offer.OfferSpecialPackIds()) {
    const auto pack = game.Definitions().Get<OfferSpecialPackDefinition>(id);
    if (const auto* filter = pack->GetFilterValue<OfferSpecialPackDefinition::MilestoneFilter>())
      tracks.push_back(filter->Id);
  }
  return SellsDispatcherOfEvent(game, offer, event.Id()) ||
         std::ranges::any_of(event.Milestones(), [&](std::int32_t id) { return std::ranges::count(tracks, id) > 0; });
}

/// Such as a place of the map, which is bought once.
bool IsOwned(World& game, std::int32_t packId) {
  // A pack counts as owned if its reward consists of unlocked content alone and the player has all
  // of it. One other item, such as an article, keeps it on sale. The test for an empty reward is
  // needed because all_of is true for an empty range.
  const auto contents = game.Models().Get<UnlockedContentModel>();
  const RewardVO& reward = game.Definitions().Get<OfferSpecialPackDefinition>(packId)->Reward();
  return !reward.IsEmpty() && std::ranges::all_of(reward, [&](const ItemVO& item) {
    return item.Id == ItemType::UnlockedContent && contents->IsUnlocked(item.Value);
  });
}

// The one way by which special offers reach the shop. It does nothing if the time is already over
// or the shop has this offer, so callers need not check that themselves.
void SendSpecialOffer(World& game, const OfferSpecialDefinition& offer, DateTime until) {
  if (until <= game.ServerTime() || game.Models().Get<ShopModel>()->GetSpecialOfferById(offer.Id)) return;
  // One pack that is not owned is enough to send the whole group. An offer without packs is not
  // sent either, since all_of is true for an empty list.
  if (std::ranges::all_of(offer.OfferSpecialPackIds(), [&](std::int32_t id) { return IsOwned(game, id); })) return;
  // An offer is open only after its first instant.
  ShopSpecialOfferGroupSessionData group{.DefinitionId = offer.Id,
                                         .AvailableFrom = WholeSeconds(game.ServerTime().AddMinutes(-1)),
                                         .ExpireAt = WholeSeconds(until)};
  for (const std::int32_t pack : offer.OfferSpecialPackIds())
    group.SpecialOfferPacks.push_back(MakeShared<SpecialOfferVO>(SpecialOfferVO{.DefinitionId = pack}));
  game.Push("Shop:OfferSpecial", json::object{{"SpecialOffer", Json(group)}});
}

// Builds a market without pushing it, with one offer for each presentation definition. The goods
// follow the ring from a random start: with a draw of 3 and five bargains, the slots 1, 2 and 3
// get the entries 3, 4 and 0.
json::object NewMarket(World& game, const std::string& id, std::int32_t definitionId, DateTime until) {
  json::array offers;
  std::int32_t slot = 0;
  const std::int32_t draw = game.Random(std::ssize(Bargains));
  for (const auto& presentation : game.Definitions().Get<MarketOfferPresentationDefinition>()) {
    const Bargain& bargain = Bargains[(draw + slot) % std::ssize(Bargains)];
    // Slot numbers start at 1 while the ring counts from 0, so the increment has to come after the
    // bargain was chosen.
    offers.push_back(json::object{{"Slot", ++slot},
                                  {"PresentationId", presentation->Id},
                                  {"Price", Json(MarketPriceOf(bargain))},
                                  {"Reward", Json(GoodsOf(game, bargain))},
                                  {"AvailableFrom", TimeIn(game, 0)},
                                  {"AvailabilityCount", 2},
                                  {"PurchasedCount", 0}});
  }
  return {{"Id", id},
          {"DefinitionId", definitionId},
          {"AvailableFrom", TimeIn(game, 0)},
          {"AvailableTo", until.ToText()},
          {"ExpiresAt", until.ToText()},
          {"Offers", std::move(offers)}};
}

/// All of them, as soon as the first is open: the shop says from which level on the others are.
std::size_t DailySlots(const World& game) {
  const Definitions& definitions = game.Definitions();
  return LevelOf(game) < definitions.GetOfferDailyUnlockLevels() ? 0 : definitions.Get<OfferDailySlots>().size();
}

/// The slots of one day, which share a `draw`, hold different goods.
const Bargain& DailyBargain(World& game, const DailyOfferDefinition& offer, std::size_t place, std::size_t draw) {
  // Places count from 0, so this is the third slot.
  constexpr std::size_t SurprisePlace = 2;
  if (offer.IsWide()) {
    // The chest takes the place of the random container for good once both conditions hold,
    // whatever the draw.
    if (HasGrowingCity(game) && LevelOf(game) >= LevelOfFernholtChest) return FernholtChest;
    return AnyOf(game, DailyContainers);
  }
  if (place == SurprisePlace) return AnyOf(game, DailyExtras);
  // With a draw of 4, place 0 gets entry 4, place 1 entry 0 and place 3 entry 2.
  return Bargains[(draw + place) % std::size(Bargains)];
}

// Makes a new daily offer, whatever the present one holds. Below the first unlock level there are
// no slots, and an empty offer goes out that is already marked as seen.
void SendDailyOffer(World& game) {
  const std::size_t slots = DailySlots(game);
  const auto draw = static_cast<std::size_t>(game.Random(std::ssize(Bargains)));
  json::array items;
  for (const auto& offer : game.Definitions().Get<DailyOfferDefinition>()) {
    if (items.size() == slots) break;
    // This has to stay a reference into the tables. The chest is recognised further down by its
    // address, which a copy would not share.
    const Bargain& bargain = DailyBargain(game, *offer, items.size(), draw);
    items.push_back(json::object{{"Slot", items.size() + 1},
                                 {"Price", Json(bargain.Price)},
                                 {"Reward", Json(GoodsOf(game, bargain))},
                                 {"PurchaseCount", 0},
                                 {"DefinitionId", &bargain == &FernholtChest ? FernholtChestOffer : offer->Id}});
  }
  // SeenByPlayer has to stay ahead of OfferItems: a braced list is evaluated from left to right,
  // and after the move the array could no longer be asked whether it is empty.
  game.Push("Shop:DailyOffer:Refresh",
            json::object{{"DailyOffer", json::object{{"ExpireAt", game.ServerTime().LocalDate(1).ToText()},
                                                     {"SeenByPlayer", items.empty()},
                                                     {"OfferItems", std::move(items)}}}});
}

// Makes a new offer without looking at the present one; FillDailyOffer is the one that checks
// first.
void RefreshDailyOffer(const Turn& turn) { SendDailyOffer(turn.Game); }

// SendDailyOffer numbers the slots from 1, but the unlock levels are looked up from 0. Slots
// beyond the player's level are sent all the same, so this check is what keeps them from being
// bought.
bool IsDailySlotOpen(const Turn& turn) {
  return LevelOf(turn.Game) >= turn.Game.Definitions().GetOfferDailyUnlockLevel(turn.Number("Slot") - 1);
}

// Uses Find, so an id from LevelOffers that the definitions do not have is passed over.
void SendLevelOffer(World& game, const LevelOffer& offer) {
  if (const auto definition = game.Definitions().Find<OfferSpecialDefinition>(offer.OfferId))
    SendSpecialOffer(game, *definition, game.ServerTime().AddDays(DaysOfLevelOffer));
}

// For items that fulfil a milestone, Value is the milestone's id, and its progress is set straight
// to the maximum. Other items of the pack are not handled here.
void CompleteBoughtTracks(const Turn& turn) {
  const Definitions& definitions = turn.Game.Definitions();
  for (const ItemVO& item : definitions.Get<OfferSpecialPackDefinition>(turn.Number("PackId"))->Reward()) {
    if (item.Id != ItemType::FulfillMilestone) continue;
    turn.Game.Push("Milestone:Change",
                   json::object{{"MilestoneId", item.Value},
                                {"MilestoneProgress", definitions.Get<MilestoneDefinition>(item.Value)->MaxProgress},
                                {"NextFreeVideoRewardAt", Never()}});
  }
}

// Puts new goods into a market under its old id and definition, open for one more day. An id that
// is not among the player's markets changes nothing.
void RefreshMarket(const Turn& turn) {
  const std::string id = turn.Text("MarketId");
  for (const json::value& market : ListOf(turn.Game.Section("markets"), "Markets")) {
    if (TextOf(market, "Id") != id) continue;
    return turn.Game.Push("Market:New",
                          json::object{{"Market", NewMarket(turn.Game, id, NumberOf(market, "DefinitionId"),
                                                            turn.Game.ServerTime().AddDays(1))}});
  }
}

/// A voucher opens a market of its own, for as long as its event can be seen.
void SellVoucher(const Turn& turn) {
  World& game = turn.Game;
  const std::int32_t voucher = turn.Number("DefinitionId");
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByVoucherId(voucher);
  // A voucher that belongs to no event still opens its market, for one day.
  const DateTime until = event ? event->Availability().ExpiresAt : game.ServerTime().AddDays(1);
  // The running number gives a second voucher of the same definition a market of its own, instead
  // of replacing the first one's.
  const std::string id = "voucher-" + std::to_string(++game.Memory("vouchers"));
  game.Push(
      "Market:New",
      json::object{{"Market", NewMarket(game, id, game.Definitions().Get<MarketDefinition>().front()->Id, until)}});
  // Pushed after the market, so that the MarketId it refers to is already there.
  game.Push("Voucher:New", json::object{{"Voucher", json::object{{"DefinitionId", voucher}, {"MarketId", id}}}});
}

// Both claim commands require this. Without session data there is no track to claim from.
bool HasMonthlyDayBegun(const Turn& turn) {
  const MonthlyRewardsData track = turn.Game.Models().Get<MonthlyRewardsModel>()->GetMonthlyRewardData();
  return track.SessionData && track.NextAvailableReward() <= turn.Game.ServerTime();
}

// Serves four commands, told apart by turn.Command: two that claim, one that continues and one
// that resets. It works on its own copy of the section, which takes effect with the push at the
// end.
void ChangeMonthlyReward(const Turn& turn) {
  World& game = turn.Game;
  json::value reward = game.Section("monthly_reward");
  if (!reward.is_object()) return;
  json::object& track = reward.get_object();
  const auto days = static_cast<std::int32_t>(ListOf(reward, "Rewards").size());
  const std::int32_t day = NumberOf(reward, "Day");
  // The prefix also covers MonthlyReward:ClaimWithVideoReward, so a new command that begins like
  // this would be treated as a claim.
  if (turn.Command.starts_with("MonthlyReward:Claim")) {
    // The first claim fixes when the track begins again: with 28 rewards, 28 days from today. This
    // has to happen before the branch below, which reads the date and in a track of one reward
    // runs in the same call.
    if (day == 0) track["WillRestartAt"] = game.ServerTime().LocalDate(days).ToText();
    DateTime next = game.ServerTime().LocalDate(1);
    // With 28 rewards this is so from Day 27 on, at the last claim. If the restart date lies 3
    // days ahead, the next day opens then; if it has already passed, it opens tomorrow and the
    // restart date moves along.
    if (day + 1 >= days) {
      // There is nothing to claim, and nothing to miss, until the track begins again.
      DateTime end;
      DateTime::FromText(track.at("WillRestartAt").as_string(), end);
      next = std::max(next, end.LocalDate());
      track["WillRestartAt"] = next.ToText();
    }
    // Day counts the claimed rewards and stops at their number.
    track["Day"] = std::min(day + 1, days);
    track["LastClaimedAt"] = TimeIn(game, 0);
    OpenDay(track, next);
  } else {
    // Reset starts the track over, while Continue keeps the day reached. Both then open the
    // current day until tomorrow's date.
    if (turn.Command == "MonthlyReward:Reset") BeginMonth(track, game.ServerTime());
    track["AvailableFrom"] = TimeIn(game, -60);  // open only after this, by a client's clock that may lag
    track["ExpireAt"] = game.ServerTime().LocalDate(1).ToText();
  }
  track["Claimable"] = true;
  // From here on `track` must not be used, since it refers into the value that is moved away.
  game.Push("MonthlyReward:Change", json::object{{"Reward", std::move(reward)}});
}

/// For a player who is there when the month ends.
void BeginNextMonth(const Turn& turn) {
  World& game = turn.Game;
  const auto track = game.Models().Get<MonthlyRewardsModel>()->Data;
  // Runs with each heartbeat, so it has to leave quietly while there is no track, no reward or no
  // restart due.
  if (!track || track->Rewards.empty() || game.ServerTime() < track->WillRestartAt) return;
  json::value reward = game.Section("monthly_reward");
  BeginMonth(reward.as_object(), game.ServerTime());
  game.Push("MonthlyReward:Change", json::object{{"Reward", std::move(reward)}});
}

}  // namespace

void FillDailyOffer(World& game) {
  const Shared<ShopDailyOfferSessionData> offer = game.Models().Get<ShopModel>()->GetDailyOffer();
  // IsValid has to come first, because OfferItems can be null. An empty offer counts as not open,
  // so it is made anew as soon as the player's level allows slots.
  const bool isOpen = offer->IsValid() && !offer->OfferItems->empty() && !offer->IsExpired(game.ServerTime());
  if (!isOpen) SendDailyOffer(game);
}

void OpenDailyOffer(World& game) {
  const Shared<ShopDailyOfferSessionData> offer = game.Models().Get<ShopModel>()->GetDailyOffer();
  // An offer that has run out is left alone here, with or without goods; that is where this
  // differs from FillDailyOffer.
  if (!offer->IsValid() || (offer->OfferItems->empty() && !offer->IsExpired(game.ServerTime()))) FillDailyOffer(game);
}

// Goods that match no entry of Bargains, such as the daily extras, stay as they are.
void RestateBargains(World& game) {
  if (const auto& items = game.Models().Get<ShopModel>()->GetDailyOffer()->OfferItems) {
    for (const auto& item : *items) {
      if (const Bargain* bargain = FindBargain(item->Price, item->Reward)) item->Reward = GoodsOf(game, *bargain);
    }
  }
  for (const auto& market : game.Models().Get<MarketModel>()->Data->Markets) {
    for (const auto& offer : market->Offers) {
      const Bargain* bargain = FindBargain(offer->Price, offer->Reward);
      if (bargain == nullptr) continue;
      // Both values come from the table and not from the offer, so running this again gives the
      // same result: a price of 10 becomes 5, and 5 stays 5.
      offer->Reward = GoodsOf(game, *bargain);
      offer->Price = MarketPriceOf(*bargain);  // earlier versions asked for all of it
    }
  }
}

void MakeLevelOffer(World& game) {
  for (const LevelOffer& offer : LevelOffers) {
    // Only the exact level matches. An offer whose level was passed without this call can still
    // come through RepeatLevelOffer, unless it comes once.
    if (offer.Level == LevelOf(game)) SendLevelOffer(game, offer);
  }
}

void RepeatLevelOffer(World& game) {
  // The first five entries that may be repeated belong to the levels 6, 7, 8, 10 and 11, so
  // repeats begin at level 12.
  constexpr std::ptrdiff_t Fewest = 5;  // with less it would always be the same
  std::vector<LevelOffer> passed;
  for (const LevelOffer& offer : LevelOffers) {
    // While one offer of the table is still in the shop, no other is repeated.
    if (game.Models().Get<ShopModel>()->GetSpecialOfferById(offer.OfferId)) return;
    if (offer.Level < LevelOf(game) && !offer.ComesOnce) passed.push_back(offer);
  }
  // The counter walks through the passed offers in turn: at 7, with five of them, index 2 is next.
  // It moves on even if SendSpecialOffer then drops the offer, so an owned one does not block
  // those after it.
  if (std::ssize(passed) >= Fewest)
    SendLevelOffer(game, passed[static_cast<std::size_t>(game.Memory("repeated offers")++ % std::ssize(passed))]);
}

void EndOffersWithEvents(World& game) {
  for (const auto& group : game.Models().Get<ShopModel>()->GetAvailableSpecialOfferGroups(game.ServerTime())) {
    for (const Shared<EventData>& event : game.Models().Get<EventsModel>()->GetEvents()) {
      if (!IsForEvent(game, *group->Definition, *event)) continue;
      // The minimum can shorten a sale but not prolong it. If several events match, the earliest
      // end counts.
      group->Session->ExpireAt = std::min(group->Session->ExpireAt, EndOfSale(game, *group->Definition, *event));
    }
  }
}

// Sends the offers with the event's own dispatcher first, which end earlier, and then the passes
// for its tracks, which last until the event ends. An unknown event brings nothing.
void OfferEventPass(World& game, std::int32_t eventId) {
  const Shared<EventData> event = game.Models().Get<EventsModel>()->Get(eventId);
  if (!event) return;
  for (const auto& offer : game.Definitions().Get<OfferSpecialDefinition>()) {
    if (SellsDispatcherOfEvent(game, *offer, eventId)) SendSpecialOffer(game, *offer, EndOfSale(game, *offer, *event));
  }
  OfferPasses(game, event->Milestones(), event->Availability().EndsAt);
}

void OfferPasses(World& game, const std::vector<std::int32_t>& tracks, DateTime until) {
  for (const auto& offer : game.Definitions().Get<OfferSpecialDefinition>()) {
    // Looks at the track in the offer's metadata alone; offers tied to a track by a pack's filter
    // are left to OfferRestOfTrack.
    if (std::ranges::count(tracks, offer->Metadata().UnlockedMilestoneId) > 0) SendSpecialOffer(game, *offer, until);
  }
}

// CountForMilestones calls this after each gain, with the new total. The filter of an offer's
// first pack names the track and the range of missing progress it is meant for.
void OfferRestOfTrack(World& game, std::int32_t milestoneId, std::int32_t progress) {
  const std::int32_t missing = game.Definitions().Get<MilestoneDefinition>(milestoneId)->MaxProgress - progress;
  const Shared<EventData> event = game.Models().Get<EventsModel>()->GetByMilestoneId(milestoneId);
  // Without an event the latest possible date stands in, so that the minimum below yields one day.
  const DateTime end = event ? event->Availability().EndsAt : DateTime::MaxValue();
  for (const auto& offer : game.Definitions().Get<OfferSpecialDefinition>()) {
    if (offer->ShopElement != SpecialOfferShopElement::EP_OFFER) continue;
    const auto pack = game.Definitions().Get<OfferSpecialPackDefinition>(offer->OfferSpecialPackIds().at(0));
    const auto filter = reflect::FromJson<OfferSpecialPackDefinition::MilestoneFilter>(pack->FilterRaw);
    // Both bounds belong to the range: with a maximum of 1000 and a progress of 930, 70 are
    // missing, which fits a filter from 50 to 70 but not one from 71 to 100.
    if (filter.Id != milestoneId || missing < filter.From || missing > filter.To) continue;
    SendSpecialOffer(game, *offer, std::min(game.ServerTime().AddDays(1), end));
  }
}

// The four MonthlyReward commands share a handler that compares their names, so a name changed
// here has to change in ChangeMonthlyReward too.
void RegisterOfferRules(Rules& rules) {
  rules.Add({
      {"Shop:DailyOffer:PurchaseItem", &Require<IsDailySlotOpen>},
      {"Shop:DailyOffer:Refresh", &RefreshDailyOffer},
      {"Shop:SpecialOffer:Purchase", &CompleteBoughtTracks},
      {"Market:Refresh", &RefreshMarket},
      {"Voucher:Purchase", &SellVoucher},
      {"MonthlyReward:Claim", &ChangeMonthlyReward, &Require<HasMonthlyDayBegun>},
      {"MonthlyReward:ClaimWithVideoReward", &ChangeMonthlyReward, &Require<HasMonthlyDayBegun>},
      {"MonthlyReward:Continue", &ChangeMonthlyReward},
      {"MonthlyReward:Reset", &ChangeMonthlyReward},
      {CommandData::Heartbeat, &BeginNextMonth},
  });
}

}  // namespace server
