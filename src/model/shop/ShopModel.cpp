/*
 * Keeps the player's shop state and answers what can be bought, from when, and how much of it is
 * new to the player. Init must run first: it fills gaps in the session data, loads the container
 * offers and builds a group object for each stored special offer. After that the session list and
 * the list of built groups change together, and lookups by id go through the built groups. A
 * container offer is judged by joining its definition with the purchase record of the same id. The
 * counters rest on these availability queries and on what is marked as seen.
 */
#include "model/shop/ShopModel.h"

#include <fmt/format.h>

#include <cmath>

#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "model/core/IPlayerMemory.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferGoldDefinition.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferSpecialDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

namespace {

// Only articles are scaled, and of those only gold, city currency and train parts; everything else
// passes through unchanged.
ItemVO Scale(const ItemVO& item, const RegionDefinition& region) {
  if (item.Id != ItemType::Article) return item;
  if (item.Value == SpecialArticles::Gold) return item * region.GoldCoefficient;
  if (SpecialArticlesHelper::IsCityCurrency(item.Value)) return item * region.CityCurrencyCoefficient;
  if (!SpecialArticlesHelper::IsTrainPart(item.Value)) return item;
  // Train parts use TimesRoundedUp, the call that CalculateContainerPartsCount makes for its sum,
  // so both scale parts by the same rule.
  return item.WithAmount(region.TrainUpgradePriceCoefficient.TimesRoundedUp(item.Amount));
}

// A pack without a definition row counts as unlocking nothing. FindOfferForLocation filters with
// this before it calls FindDestination, which dereferences the definition unchecked.
bool UnlocksContent(const SpecialOffer& pack) {
  return pack.Definition && pack.Definition->Reward().HasItems(ItemType::UnlockedContent);
}

/// The destination at the location that the pack unlocks, or none.
Row<DestinationDefinition> FindDestination(const Definitions& definitions, const SpecialOffer& pack,
                                           std::int32_t locationId) {
  for (const ItemVO& item : pack.Definition->Reward()) {
    const auto content = definitions.Find<UnlockedContentDefinition>(item.Value);
    if (!content || content->ContentType != UnlockedContentType::Destination) continue;
    const auto destination = definitions.Find<DestinationDefinition>(
        [&](const DestinationDefinition& row) { return row.UnlockedBy == content->Id; });
    // A destination content that no row refers to is an error in the game data: it is logged and
    // ends the search in this pack, so later rewards are not tried.
    if (!destination) {
      Log::Error(fmt::format("In special offer {}, no destination is unlocked by content {}", pack.DefinitionId(),
                             content->Id),
                 "ShopModel");
      return {};
    }
    // A destination at another location does not end the search, as the same pack may unlock a
    // further one.
    if (destination->LocationId == locationId) return destination;
  }
  return {};
}

/// The groups that the player has not seen, of the shop elements that count.
template <class Condition>
std::int32_t CountNew(const SpecialOfferGroupList& groups, Condition countsElement) {
  return static_cast<std::int32_t>(std::ranges::count_if(groups, [&](const auto& group) {
    return !group->HaveBeenPresented() && countsElement(group->Definition->ShopElement);
  }));
}

}  // namespace

void ShopModel::Init() {
  // Later code reads Data and Data->DailyOffer without a null check, so both must exist from here
  // on.
  if (!Data) Data = MakeShared<ShopSessionData>();
  if (!Data->DailyOffer) Data->DailyOffer = MakeShared<ShopDailyOfferSessionData>();
  _offerContainers = Context().Definitions().Get<OfferContainerDefinition>();
  // Groups are appended without clearing the list, so Init is meant to run once for a model.
  for (const auto& session : Data->SpecialOffers) _specialOfferGroups.push_back(MakeGroup(session));
}

Shared<ShopSpecialOfferGroupData> ShopModel::MakeGroup(const Shared<ShopSpecialOfferGroupSessionData>& session) const {
  const ::Definitions& definitions = Context().Definitions();
  const auto definition = definitions.Get<OfferSpecialDefinition>(session->DefinitionId);
  std::vector<Row<OfferSpecialPackDefinition>> packs;
  // The rows are collected in the order of the session's packs, so a pack and its definition share
  // the same index.
  for (const Shared<SpecialOfferVO>& pack : session->SpecialOfferPacks) {
    packs.push_back(definitions.Get<OfferSpecialPackDefinition>(pack->DefinitionId));
  }
  return MakeShared<ShopSpecialOfferGroupData>(session, definition, packs);
}

void ShopModel::SetDailyOffer(const Shared<ShopDailyOfferSessionData>& dailyOffer) {
  // A null offer is replaced by an empty one, which keeps the pointer usable everywhere. The empty
  // one has no item list, so its IsValid is false. The event goes out in both cases, after the
  // change.
  Data->DailyOffer = dailyOffer ? dailyOffer : MakeShared<ShopDailyOfferSessionData>();
  Context().Trigger(OnDailyOfferReceivedEvent{});
}

void ShopModel::AddSpecialOfferGroup(const Shared<ShopSpecialOfferGroupSessionData>& session) {
  // Built before anything is removed: Get throws for an unknown id, and then the earlier group and
  // the session data stay as they were.
  const Shared<ShopSpecialOfferGroupData> group = MakeGroup(session);
  if (const Shared<ShopSpecialOfferGroupData> earlier = GetSpecialOfferById(session->DefinitionId)) {
    // Removal compares pointers, so it takes out the very session record that the earlier group
    // was built on. Both lists must lose their entry, or the next start would build the old group
    // again.
    std::erase(Data->SpecialOffers, earlier->Session);
    std::erase(_specialOfferGroups, earlier);
    // Nothing takes groups out of this list, so a replaced group lives as long as the model.
    _replacedGroups.push_back(earlier);
  }
  Data->SpecialOffers.push_back(session);
  _specialOfferGroups.push_back(group);
  // Triggered last, so that a listener who asks GetSpecialOfferById already gets the new group.
  Context().Trigger(OnSpecialOfferReceivedEvent{.SpecialOffer = group});
}

void ShopModel::PurchaseSpecialOffer(std::int32_t groupId, std::int32_t packId) {
  const Shared<ShopSpecialOfferGroupData> group = GetSpecialOfferById(groupId);
  // An unknown group changes nothing and sends no event.
  if (!group) return;
  for (const Shared<SpecialOffer>& pack : group->SpecialOffers) {
    // The count goes up before the event, so listeners see the purchase already made.
    if (pack->DefinitionId() == packId) ++pack->OfferVo->PurchaseCount;
  }
  Context().Trigger(OnSpecialOfferPurchasedEvent{.GroupId = groupId, .OfferId = packId});
}

// Records a purchase without testing availability; that question belongs before this call.
void ShopModel::OfferContainerBought(std::int32_t definitionId, DateTime serverTime) {
  Shared<ShopOfferContainerSessionData> bought = GetOfferContainerDataById(definitionId);
  if (!bought) {
    // A new record starts with a count of 0 and then takes the same path as an old one, so the
    // first purchase ends at 1. The time set below starts the next cool-down.
    bought = MakeShared<ShopOfferContainerSessionData>(ShopOfferContainerSessionData{.DefinitionId = definitionId});
    Data->OfferContainers.push_back(bought);
  }
  bought->LastBoughtAt = serverTime;
  ++bought->Count;
}

Row<OfferContainerDefinition> ShopModel::GetOfferContainerDefinitionById(std::int32_t definitionId) const {
  return Context().Definitions().Get<OfferContainerDefinition>(definitionId);
}

Shared<ShopOfferContainerSessionData> ShopModel::GetOfferContainerDataById(std::int32_t definitionId) const {
  return FindFirst(Data->OfferContainers, [&](const auto& offer) { return offer.DefinitionId == definitionId; });
}

OfferContainerList ShopModel::GetAvailableOfferContainerDefinitions(DateTime serverTime) const {
  return FindAll(_offerContainers, [&](const auto& offer) { return IsAvailable(offer, serverTime); });
}

bool ShopModel::IsOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const {
  return IsAvailable(*GetOfferContainerDefinitionById(definitionId), serverTime);
}

// Looks at the cool-down alone: a sold-out offer can give zero here and still not be available.
TimeSpan ShopModel::GetRemainingTimeToOfferContainerAvailable(std::int32_t definitionId, DateTime serverTime) const {
  return GetRemainingCoolDown(*GetOfferContainerDefinitionById(definitionId), serverTime);
}

bool ShopModel::IsAvailable(const OfferContainerDefinition& offer, DateTime serverTime) const {
  const Shared<ShopOfferContainerSessionData> bought = GetOfferContainerDataById(offer.Id);
  // A count of -1 means no limit. With a limit of 3, two purchases leave the offer open and the
  // third sells it out. Without a purchase record it is not sold out.
  const bool isSoldOut = offer.AvailabilityCount != -1 && bought && bought->Count >= offer.AvailabilityCount;
  return !isSoldOut && GetRemainingCoolDown(offer, serverTime) == TimeSpan();
}

TimeSpan ShopModel::GetRemainingCoolDown(const OfferContainerDefinition& offer, DateTime serverTime) const {
  // The clamp turns a moment already past into exactly zero, which IsAvailable tests by equality.
  // With a cool-down of 3600 seconds and a purchase at 12:00, asking at 12:40 gives 20 minutes and
  // at 13:30 gives zero.
  return std::max(TimeSpan(), GetOfferContainerAvailableFrom(offer) - serverTime);
}

DateTime ShopModel::GetOfferContainerAvailableFrom(const OfferContainerDefinition& definition) const {
  const Shared<ShopOfferContainerSessionData> bought = GetOfferContainerDataById(definition.Id);
  // The smallest instant lies before any server time, so GetRemainingCoolDown comes out as zero
  // for offers that never cool down or were not bought yet.
  if (definition.CoolDownDuration == 0 || !bought) return DateTime::MinValue();
  return bought->LastBoughtAt.AddSeconds(definition.CoolDownDuration);
}

Row<OfferContainerDefinition> ShopModel::GetMostSuitableOffer(const OfferContainerList& offers) const {
  const DateTime now = Context().ServerTime();
  const auto coolDown = [&](const Row<OfferContainerDefinition>& offer) {
    // An offer with id 0 ranks as ready at once, without a look at its purchase record.
    return offer->Id == 0 ? TimeSpan() : GetRemainingCoolDown(*offer, now);
  };
  // Of equal cool-downs min_element keeps the first, so the order of the list decides between
  // offers that are ready. Remaining times of 600, 0 and 0 seconds choose the second offer.
  const auto best = std::ranges::min_element(offers, {}, coolDown);
  // Only an empty list gives null.
  return best == offers.end() ? nullptr : *best;
}

OfferContainerList ShopModel::GetMostSuitableContainersPerOffer() const {
  reflect::OrderedMap<std::string, OfferContainerList> byContent;
  // Grouping goes by the raw text of the container list, so offers are versions of one another
  // only when that text is identical; the same containers written in another order form their own
  // group. Each group holds at least one offer, so none of the chosen rows is null.
  for (const auto& offer : _offerContainers) byContent[offer->Containers.Raw].push_back(offer);
  OfferContainerList chosen;
  for (const auto& [content, offers] : byContent) chosen.push_back(GetMostSuitableOffer(offers));
  return chosen;
}

Row<OfferContainerDefinition> ShopModel::GetMostSuitableContainerPerOffer(const std::string& contentOffer) const {
  return GetMostSuitableOffer(
      FindAll(_offerContainers, [&](const auto& offer) { return offer.Containers.Raw == contentOffer; }));
}

std::int32_t ShopModel::CalculateGoldFromOffer(const OfferGoldDefinition& offer) const {
  // Rounding up comes before the region's coefficient, and the order matters. With a coefficient
  // of 1.5, an amount of 5 and a region coefficient of 3, 7.5 becomes 8 and the result is 24;
  // rounding last would give 23.
  const float gold = std::ceil(offer.Coefficient * static_cast<float>(offer.PriceArticleAmount));
  return WrappingMultiply(Context().Get<PlayerModel>()->Region()->GoldCoefficient, static_cast<std::int32_t>(gold));
}

std::vector<std::int32_t> ShopModel::CalculateContainerPartsCount(const ContainerDefinition& container) const {
  const auto region = Context().Get<PlayerModel>()->Region();
  const std::int64_t sum = region->TrainUpgradePriceCoefficient.TimesRoundedUp(container.TrainPartMaxSumAmount);
  // Callers match counts to rarities by position, so a sum of zero still gives zeros and not an
  // empty list.
  if (sum == 0) return {0, 0, 0, 0};
  std::vector<std::int32_t> counts;
  for (const std::int32_t weight : container.TrainPartRarityAmount()) {
    // Division rounded up: a sum of 10 with a weight of 4 gives 13 / 4, which is 3. A weight below
    // 1 gives 0, which also keeps zero out of the divisor. The sum is 64 bits wide, so adding the
    // weight does not overflow.
    counts.push_back(weight < 1 ? 0 : static_cast<std::int32_t>((sum + weight - 1) / weight));
  }
  return counts;
}

RewardVO ShopModel::ScaleRewardArticlesByPlayerRegion(const RewardVO& reward) const {
  // An empty reward needs no region, so the player model is not asked for one.
  if (reward.IsEmpty()) return reward;
  const auto region = Context().Get<PlayerModel>()->Region();
  std::vector<ItemVO> items;
  for (const ItemVO& item : reward) items.push_back(Scale(item, *region));
  return RewardVO(std::move(items));
}

SpecialOfferGroupList ShopModel::GetAvailableSpecialOfferGroups(DateTime serverTime) const {
  return FindAll(_specialOfferGroups, [&](const auto& group) { return group.IsGroupAvailableForPurchase(serverTime); });
}

// Searches all current groups, available or not. AddSpecialOfferGroup relies on this to replace a
// group of the same id.
Shared<ShopSpecialOfferGroupData> ShopModel::GetSpecialOfferById(std::int32_t offerId) const {
  return FindFirst(_specialOfferGroups, [&](const auto& group) { return group.Session->DefinitionId == offerId; });
}

bool ShopModel::IsSpecialOfferPurchased(std::int32_t offerId, std::int32_t packId) const {
  const Shared<ShopSpecialOfferGroupData> group = GetSpecialOfferById(offerId);
  return group && std::ranges::any_of(group->SpecialOffers, [&](const auto& pack) {
           return pack->DefinitionId() == packId && pack->PurchaseCount() > 0;
         });
}

Shared<SpecialOffer> ShopModel::FindOfferForLocation(std::int32_t locationId, std::int32_t& destinationId) const {
  for (const auto& group : GetAvailableSpecialOfferGroups(Context().ServerTime())) {
    // Each group is represented by its first pack that unlocks content; when that one does not
    // lead to the location, the search moves on to the next group.
    const Shared<SpecialOffer> pack = FindFirst(group->SpecialOffers, UnlocksContent);
    const auto destination = pack ? FindDestination(Context().Definitions(), *pack, locationId) : nullptr;
    if (!destination) continue;
    destinationId = destination->Id;
    return pack;
  }
  // Written on failure too, so that an old value in the caller's variable is not taken for a
  // result.
  destinationId = 0;
  return nullptr;
}

bool ShopModel::HasOfferWallBeenClaimed(const std::string& id) const {
  return std::ranges::find(Data->OfferWall.Claimed, id) != Data->OfferWall.Claimed.end();
}

OfferContainerList ShopModel::GetOfferContainers() const {
  const auto warehouse = Context().Get<WarehouseModel>();
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  // Starts from offers that are neither sold out nor cooling down, then keeps those priced in keys
  // that the warehouse can pay and the player's level allows.
  return FindAll(GetAvailableOfferContainerDefinitions(Context().ServerTime()), [&](const auto& offer) {
    return offer.PriceArticleId == SpecialArticles::Keys && warehouse->HasEnough(offer.Price()) &&
           offer.MinPlayerLevel <= level;
  });
}

std::vector<std::string> ShopModel::GetPurchasableOffersId() const {
  std::vector<std::string> ids;
  for (const auto& offer : GetOfferContainers()) ids.push_back(std::to_string(offer->Id));
  return ids;
}

std::int32_t ShopModel::CountPurchasableOffers(const IPlayerMemory& memory) const {
  return static_cast<std::int32_t>(std::ranges::count_if(GetPurchasableOffersId(), [&](const std::string& id) {
    // The id is text because it completes the key under which the memory keeps the notification.
    return !memory.HasSeenNotification(IPlayerMemory::PurchasableOfferElement + id);
  }));
}

std::int32_t ShopModel::CountDailyOfferItems(const IPlayerMemory& memory) const {
  const ShopDailyOfferSessionData& offer = *Data->DailyOffer;
  // Counts the offer as a whole, so the result is 1 or 0 however many items it has. It can be
  // marked as seen in the session or in the memory, and the memory goes by expiry time, so an
  // offer with another expiry counts afresh.
  return offer.IsValid() && !offer.SeenByPlayer && !memory.HasSeenDailyOfferExpireTime(offer.ExpireAt) ? 1 : 0;
}

std::int32_t ShopModel::CountSpecialOfferGroups() const {
  return CountNew(GetAvailableSpecialOfferGroups(Context().ServerTime()), [](const std::string& element) {
    const auto& elsewhere = SpecialOfferShopElement::OutOfShopElements;
    return std::ranges::find(elsewhere, element) == std::end(elsewhere);
  });
}

std::int32_t ShopModel::CountTemporaryDispatchers() const {
  return CountNew(GetAvailableSpecialOfferGroups(Context().ServerTime()),
                  [](const std::string& element) { return element == SpecialOfferShopElement::TEMPORARY_DISPATCHER; });
}

std::int32_t ShopModel::CountOfferWallPromotions(const IPlayerMemory& memory) const {
  const std::string presented = IPlayerMemory::HAS_OFFER_WALL_BEEN_PRESENTED;
  const ::Definitions& definitions = Context().Definitions();
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  const auto feature = definitions.Find<GameFeatureDefinition>(GameFeatureId::OfferWall);
  // Without the feature row, or below its level, there is nothing to announce. The notification
  // level that follows is a second, separate threshold and is 0 when not configured.
  if (!feature || level < feature->PlayerLevel) return 0;
  if (level < definitions.GetGameSettingIntOrDefault(MODULE_OFFER_WALL, OFFER_WALL_MIN_NOTIFICATION_LEVEL, 0)) {
    return 0;
  }
  // Until the offer wall has been presented once it counts as 1, whether or not a promotion is
  // running.
  if (!memory.GetBool(presented)) return 1;
  const DateTime now = Context().ServerTime();
  const auto promotion = definitions.Find<OfferWallPromotionDefinition>(
      [&](const auto& row) { return row.PromotionStart <= now && now < row.PromotionEnd; });
  // The promotion's own text is added to the general key, so its mark is kept apart from that of
  // the wall.
  return promotion && !memory.GetBool(presented + promotion->GetRepresentationString()) ? 1 : 0;
}

std::int32_t ShopModel::CountPermanentDispatchers() const {
  const auto dispatchers = Context().Get<DispatcherModel>();
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  const auto next = dispatchers->GetNextDispatcherPermanent();
  // There may be no next dispatcher, and then the count is 0. Reaching one of the unlock levels is
  // enough: with levels 10 and 20, a player at 12 has it unlocked.
  const bool isUnlocked =
      next && std::ranges::any_of(next->UnlockLevels(), [&](auto unlock) { return unlock <= level; });
  return isUnlocked && !dispatchers->IsDispatcherPermanentVisitedInShop(level) ? 1 : 0;
}

std::int32_t ShopModel::CountAllShopItems(const IPlayerMemory& memory) const {
  // What was seen comes from two places: the special offer groups carry their own mark, while the
  // other counters ask the memory.
  return CountPurchasableOffers(memory) + CountSpecialOfferGroups() + CountTemporaryDispatchers() +
         CountOfferWallPromotions(memory) + CountDailyOfferItems(memory);
}
