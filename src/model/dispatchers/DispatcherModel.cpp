/*
 * Keeps the permanent dispatcher's level and the expiry instants of temporary ones, and derives
 * the number of train slots from both. Changes to a level or a hire trigger
 * OnDispatcherChangedEvent after the data is written, so listeners read the new state. Expired
 * hires stay in the list and are ruled out by comparing instants. The CanBuy methods combine this
 * state with offers, shop packs and the player's level.
 */
#include "model/dispatchers/DispatcherModel.h"

#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferPermanentDispatcherDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "utils/maths/Wrapping.h"

void DispatcherModel::Init() {
  if (Data) return;
  Log::Debug("No dispatcher data received from server", "DispatcherModel");
  Data = MakeShared<DispatcherSessionData>();
}

std::string DispatcherModel::GetFormattedTime(std::int32_t seconds) {
  // The switch to days comes at 25 hours: 89999 seconds gives "24h" and 90000 gives "1d". Both
  // divisions round down, so 3599 seconds gives "0h".
  return seconds > 89999 ? std::to_string(seconds / 86400) + "d" : std::to_string(seconds / 3600) + "h";
}

void DispatcherModel::UpdatePermanentDispatcher() {
  // The new level is not checked here. Callers should first make sure that
  // GetNextDispatcherPermanent finds a row, as the upgrade command does, because
  // GetTrainSlotsPermanent looks up the row of this level.
  ++Data->PermanentLevel;
  Context().Trigger(OnDispatcherChangedEvent{.DispatcherType = Dispatcher::Permanent});
}

void DispatcherModel::SetVideoRewardTimeFromNow(DateTime serverTime) {
  const auto video = Context().Definitions().Get<VideoRewardDefinition>(VideoRewardType::TemporaryDispatcher);
  Data->VideoRewardAvailableAt = serverTime.AddSeconds(video->CoolDownDuration);
}

void DispatcherModel::ExtendTemporaryDispatcher(std::int32_t id, DateTime serverTime, TimeSpan extendBy) {
  // Counts from the later of the old expiry and now. At 10:00, two more hours turn an expiry of
  // 12:00 into 14:00, while one of 08:00, or no hire at all, gives 12:00.
  SetTemporaryDispatcherExpirationDate(id, std::max(GetTemporaryDispatcherExpireAt(id), serverTime) + extendBy);
}

void DispatcherModel::SetTemporaryDispatcherExpirationDate(std::int32_t id, DateTime expireAt) {
  auto& dispatchers = Data->TemporaryDispatchers;
  const auto known = std::ranges::find(dispatchers, id, &TemporaryDispatcherData::DefinitionId);
  // One entry per id is kept, because GetTrainSlotsTemporary counts entries and a duplicate would
  // add a slot.
  if (known == dispatchers.end()) {
    dispatchers.push_back({id, expireAt});
  } else {
    known->ExpiredAt = expireAt;
  }
  Context().Trigger(OnDispatcherChangedEvent{.DispatcherType = Dispatcher::Temporary});
}

std::int32_t DispatcherModel::GetTrainSlots(DateTime serverTime) const {
  return GetTrainSlotsPermanent() + GetTrainSlotsTemporary(serverTime);
}

std::int32_t DispatcherModel::GetTrainSlotsPermanent() const {
  return Context().Definitions().Get<OfferPermanentDispatcherDefinition>(Data->PermanentLevel)->SlotsCount;
}

std::int32_t DispatcherModel::GetTrainSlotsTemporary(DateTime serverTime) const {
  return static_cast<std::int32_t>(std::ranges::count_if(
      Data->TemporaryDispatchers, [&](const TemporaryDispatcherData& hired) { return hired.ExpiredAt > serverTime; }));
}

Row<OfferPermanentDispatcherDefinition> DispatcherModel::GetNextDispatcherPermanent() const {
  return Context().Definitions().Find<OfferPermanentDispatcherDefinition>(WrappingAdd(Data->PermanentLevel, 1));
}

DateTime DispatcherModel::GetTemporaryDispatcherExpireAt(std::int32_t dispatcherId) const {
  const auto& dispatchers = Data->TemporaryDispatchers;
  const auto known = std::ranges::find(dispatchers, dispatcherId, &TemporaryDispatcherData::DefinitionId);
  return known == dispatchers.end() ? DateTime::MinValue() : known->ExpiredAt;
}

bool DispatcherModel::IsTemporaryDispatcherActive(std::int32_t id) const {
  return GetTemporaryDispatcherExpireAt(id) > Context().ServerTime();
}

bool DispatcherModel::CanBuyTemporaryDispatcher(DateTime serverTime) const {
  // The exact opposite of the test for a running hire: at the expiry instant the dispatcher is
  // free and no longer gives a slot.
  const auto isFree = [&](std::int32_t id) { return GetTemporaryDispatcherExpireAt(id) <= serverTime; };
  const auto isForHire = [&](const OfferTemporaryDispatcherDefinition& offer) {
    const bool isVideoDue =
        offer.ArticleId != SpecialArticles::VideoReward || Data->VideoRewardAvailableAt <= serverTime;
    return isVideoDue && isFree(offer.DispatcherId);
  };
  if (Context().Definitions().Find<OfferTemporaryDispatcherDefinition>(isForHire)) return true;

  for (const auto& group : Context().Get<ShopModel>()->GetAvailableSpecialOfferGroups(serverTime)) {
    for (const Shared<SpecialOffer>& pack : group->SpecialOffers) {
      // Packs can also bring a dispatcher; for these two item types the item's value is the
      // dispatcher id.
      for (const ItemVO& item : pack->Definition->Reward()) {
        const bool isDispatcher = item.Id == ItemType::TemporaryDispatcher || item.Id == ItemType::EventDispatcher;
        if (isDispatcher && isFree(item.Value)) return true;
      }
    }
  }
  return false;
}

bool DispatcherModel::CanBuyDispatcher(DateTime serverTime) const {
  if (CanBuyTemporaryDispatcher(serverTime)) return true;
  const auto next = GetNextDispatcherPermanent();
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  // One unlocked way to pay is enough: with unlock levels 10 and 15, a player at level 12 passes.
  // Whether the player can afford the price is not asked.
  return next && std::ranges::any_of(next->UnlockLevels(), [&](std::int32_t unlock) { return unlock <= level; });
}
