/*
 * Keeps the player's stock, the room it takes and the set of active events, and settles prices
 * against them. Init loads the stock and level; PostInit then needs the events model to fill the
 * active set and counts the room again. Additions, removals and payments all end in Change, which
 * keeps the running occupancy in step with the stock and raises the change event. Queries treat an
 * event that has expired but is still in the active set as closed, so they give the right answer
 * before DeactivateEvent is called.
 */
#include "model/warehouse/WarehouseModel.h"

#include <limits>

#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerModel.h"
#include "utils/maths/Wrapping.h"

namespace {

bool IsSpecial(const ArticleDefinition& definition) { return definition.Type == ArticleType::Special; }

/// Paid by watching a video, or not at all: always at hand, never stored.
bool IsNeverStored(std::int32_t articleId) {
  return articleId == SpecialArticles::VideoReward || articleId == SpecialArticles::Free;
}

/// Its event is not open to the player, who can neither get nor spend it. A screen may notice late that it has expired.
bool IsPutAside(const ArticleDefinition& article, const GameModelContext& context) {
  if (article.EventId == 0) return false;
  if (!context.Get<WarehouseModel>()->ActiveEvents().contains(article.EventId)) return true;
  const Shared<EventData> event = context.Get<EventsModel>()->Get(article.EventId);
  // An active id without event data is not put aside, since there is no time window to judge it
  // by.
  return event && event->Availability().HasExpired(context.ServerTime());
}

std::int32_t GetSpendableAmount(std::int32_t articleId, const GameModelContext& context) {
  const auto warehouse = context.Get<WarehouseModel>();
  const ArticleData* article = warehouse->GetArticle(articleId);
  // An article without a stock entry still goes to GetAmount, because Population may come from the
  // city loop instead of the stock.
  return article != nullptr && IsPutAside(*article->Definition, context) ? 0 : warehouse->GetAmount(articleId);
}

/// The room that an expired event still takes, as long as no screen has noticed.
std::int32_t RoomOfExpired(const GameModelContext& context) {
  const auto warehouse = context.Get<WarehouseModel>();
  std::int32_t room = 0;
  for (const std::int32_t id : warehouse->ActiveEvents()) {
    const Shared<EventData> event = context.Get<EventsModel>()->Get(id);
    if (!event || !event->Availability().HasExpired(context.ServerTime())) continue;
    // GetArticles leaves out special articles, so this sums only what the occupancy includes.
    for (const ArticleData& article : warehouse->GetArticles()) {
      if (article.Definition->EventId == id) room = WrappingAdd(room, article.Amount);
    }
  }
  return room;
}

/// The gems for what is missing of one article. A capped price is cut in proportion to the missing part.
std::int32_t GemPriceOf(const ArticleDefinition& article, std::int32_t missing, std::int32_t required) {
  // A maximum below 1 means no cap. The cap is compared with the price of the whole required
  // amount, not of the missing part.
  if (article.MaxGemPrice < 1 || article.GemPrice.TimesRoundedUp(required) <= article.MaxGemPrice) {
    return article.GemPrice.TimesRoundedUp(missing);
  }
  // With a cap of 25 gems for 10 required and 3 missing, the share is 75 and (75 + 9) / 10 gives
  // 8, which is 7.5 rounded up. The product is taken in 64 bits so that it cannot overflow.
  const std::int64_t share = std::int64_t{missing} * article.MaxGemPrice;
  return static_cast<std::int32_t>((share + required - 1) / required);
}

}  // namespace

void WarehouseModel::Init() {
  if (!Data) return;
  for (const ArticleVO& article : Data->Articles) {
    _articles[article.Id] = {article.Id, Context().Definitions().Get<ArticleDefinition>(article.Id), article.Amount};
  }
  // Articles of events start to count once PostInit or ActivateEvent has put their event into the
  // active set.
  RecalculateOccupancy();
  SetLevel(Data->Level);
}

// Capacity and occupancy are not saved, as both are derived again on loading. Articles of inactive
// events are written too, so they outlast the event's absence.
void WarehouseModel::StoreData() {
  if (!Data) return;
  Data->Level = _level;
  Data->Articles.clear();
  for (const auto& [id, article] : _articles) Data->Articles.push_back({id, article.Amount});
}

void WarehouseModel::PostInit() {
  const auto events = Context().Get<EventsModel>();
  for (const Shared<EventData>& event : events->GetEvents()) {
    // Expiry is not tested here; IsPutAside and RoomOfExpired deal with events that are over.
    if (event->Availability().HasStarted(Context().ServerTime()) && !events->JoinRequired(event->Id())) {
      _activeEvents.insert(event->Id());
    }
  }
  RecalculateOccupancy();
}

void WarehouseModel::Add(const ArticleVO& article) {
  if (!article.IsValid()) return Log::Warning("Invalid article id=" + std::to_string(article.Id));
  Change(Context().Definitions().Get<ArticleDefinition>(article.Id), article.Amount);
}

void WarehouseModel::Add(std::span<const ArticleVO> articles) {
  for (const ArticleVO& article : articles) Add(article);
}

void WarehouseModel::Add(std::span<const ItemVO> items) {
  for (const ItemVO& item : items) {
    if (item.Id == ItemType::Article) Add(item.ToArticle());
  }
}

void WarehouseModel::Remove(const ArticleVO& article) {
  // The stock is not checked here, so callers ask HasEnough or GetMissing first; otherwise the
  // amount would fall below zero.
  Change(Context().Definitions().Get<ArticleDefinition>(article.Id), WrappingSubtract(0, article.Amount));
}

void WarehouseModel::Remove(std::span<const ArticleVO> articles) {
  for (const ArticleVO& article : articles) Remove(article);
}

bool WarehouseModel::TryPay(const ArticleVO& price) { return TryPay(std::span(&price, 1)); }

bool WarehouseModel::TryPay(std::span<const ArticleVO> price) {
  // The whole price is checked before the first removal, so a refusal leaves no part of it paid.
  if (!HasEnough(price)) return false;
  for (const ArticleVO& article : price) {
    if (!article.IsEmpty()) Remove(article);  // what is free may name no article
  }
  return true;
}

bool WarehouseModel::TryPayWithGems(std::span<const ArticleVO> price) {
  const std::optional<MissingArticlesVO> missing = GetMissing(price);
  // GetMissing returns no value when nothing is missing and an invalid one when gems cannot help;
  // both end here, before any change.
  if (!missing || !missing->IsValid() || !HasEnough(missing->GemPrice)) return false;
  Remove(missing->GemPrice);
  Remove(ArticleExtensions::CalculateRemainingArticles(missing->Articles, price));
  return true;
}

// The single place where the stock changes; a negative amount removes. Some changes are dropped
// silently, without an event: zero amounts, articles that are never stored, those of closed events
// and certain changes of Population.
void WarehouseModel::Change(const Row<ArticleDefinition>& definition, std::int32_t amount) {
  const std::int32_t id = definition->Id;
  if (amount == 0 || IsNeverStored(id)) return;
  // While the city loop is active, a removal is passed on to PopulationModel and a gain is
  // ignored. While it is not, a gain is stocked like any article but a removal does nothing, so
  // Population is a threshold there and is not used up.
  if (id == SpecialArticles::Population) {
    const bool isLoopActive = Context().Get<CityLoopModel>()->IsActive();
    if (isLoopActive && amount < 0) {
      Context().Get<PopulationModel>()->UsePopulation(WrappingSubtract(0, amount), Context().ServerTime());
    }
    if (isLoopActive || amount < 0) return;
  }
  if (IsPutAside(*definition, Context())) return;

  // Closed events were sorted out above, so this test agrees with Counts and the running sum
  // matches what RecalculateOccupancy would find.
  if (!IsSpecial(*definition)) _occupancy = WrappingAdd(_occupancy, amount);
  // A first delivery creates the entry with amount 0; an existing entry is kept as it is.
  ArticleData& stock = _articles.try_emplace(id, ArticleData{id, definition}).first->second;
  stock.Amount = WrappingAdd(stock.Amount, amount);
  Log::Debug("Added article id=" + std::to_string(id) + "; amount=" + std::to_string(amount));
  // Raised after stock and occupancy are updated, so that listeners read the new values. The level
  // check for Xp follows for the same reason.
  Context().Trigger(OnArticleChanged{.ArticleId = id, .Amount = amount});
  if (id == SpecialArticles::Xp && amount > 0) Context().Get<PlayerModel>()->CheckAndTriggerPlayerLevelUp();
}

void WarehouseModel::ActivateEvent(std::int32_t eventId) {
  _activeEvents.insert(eventId);
  // Stock kept from an earlier activation takes room again from now on.
  RecalculateOccupancy();
}

void WarehouseModel::DeactivateEvent(std::int32_t eventId) {
  // The event's articles stay in the stock but no longer count towards the occupancy.
  _activeEvents.erase(eventId);
  RecalculateOccupancy();
}

void WarehouseModel::SetLevel(std::int32_t level) {
  _capacity = Context().Definitions().Get<WarehouseLevelDefinition>(level)->Capacity;
  _level = level;
}

// Neither checks nor charges anything: the caller must have made sure through
// GetNextLevelDefinition that a next level exists, and must have taken the price.
void WarehouseModel::UpgradeWarehouse() {
  SetLevel(_level + 1);
  Context().Trigger(OnWarehouseChanged{});
}

bool WarehouseModel::Counts(const ArticleDefinition& definition) const {
  return !IsSpecial(definition) && (definition.EventId == 0 || _activeEvents.contains(definition.EventId));
}

void WarehouseModel::RecalculateOccupancy() {
  _occupancy = 0;
  for (const auto& [id, article] : _articles) {
    if (Counts(*article.Definition)) _occupancy = WrappingAdd(_occupancy, article.Amount);
  }
}

// Reports the plain stock, even of a closed event's articles; GetSpendableAmount is the one that
// hides those.
std::int32_t WarehouseModel::GetAmount(std::int32_t articleId) const {
  if (articleId == SpecialArticles::Population && Context().Get<CityLoopModel>()->IsActive()) {
    return Context().Get<PopulationModel>()->GetCurrent(Context().ServerTime());
  }
  const ArticleData* article = GetArticle(articleId);
  return article == nullptr ? 0 : article->Amount;
}

std::int32_t WarehouseModel::GetRemainingCapacity(std::int32_t articleId) const {
  const auto definition = Context().Definitions().Get<ArticleDefinition>(articleId);
  // A closed event's articles count as unlimited because Change drops them, so they never take
  // room.
  if (IsSpecial(*definition) || IsPutAside(*definition, Context())) return std::numeric_limits<std::int32_t>::max();
  // With capacity 100 and occupancy 110, of which 20 belong to an expired event, 10 are left.
  // Without such an event the result is cut from -10 to 0, as rewards may overfill the warehouse.
  return std::max(0, WrappingAdd(WrappingSubtract(_capacity, _occupancy), RoomOfExpired(Context())));
}

bool WarehouseModel::CanAdd(const ArticleVO& article) const {
  return GetRemainingCapacity(article.Id) >= article.Amount;
}

bool WarehouseModel::HasEnoughStorageForUnload(std::int32_t articleId) const {
  return GetRemainingCapacity(articleId) > 0;
}

bool WarehouseModel::HasEnough(const ArticleVO& article) const {
  return article.Amount == 0 || IsNeverStored(article.Id) ||
         GetSpendableAmount(article.Id, Context()) >= article.Amount;
}

bool WarehouseModel::HasEnough(std::span<const ArticleVO> articles) const {
  return std::all_of(articles.begin(), articles.end(), [&](const ArticleVO& article) { return HasEnough(article); });
}

ArticleVO WarehouseModel::GetMissing(const ArticleVO& article) const {
  return {article.Id, std::max(0, WrappingSubtract(article.Amount, GetSpendableAmount(article.Id, Context())))};
}

std::optional<MissingArticlesVO> WarehouseModel::GetMissing(std::span<const ArticleVO> articles) const {
  std::vector<ArticleVO> lacking;
  std::int32_t gems = 0;
  for (const ArticleVO& article : articles) {
    const ArticleVO missing = GetMissing(article);
    if (missing.Amount < 1) continue;
    const auto definition = Context().Definitions().Get<ArticleDefinition>(article.Id);
    // One article that gems cannot replace spoils the whole price. The result is an empty object
    // whose IsValid is false, which callers can tell from the missing value that means nothing is
    // lacking.
    if (definition->GemPrice.IsZero()) return MissingArticlesVO{};
    lacking.push_back(missing);
    gems = WrappingAdd(gems, GemPriceOf(*definition, missing.Amount, article.Amount));
  }
  if (gems == 0) return std::nullopt;
  return MissingArticlesVO{std::move(lacking), {SpecialArticles::Gems, gems}};
}

Row<WarehouseLevelDefinition> WarehouseModel::GetNextLevelDefinition() const {
  return Context().Definitions().Find<WarehouseLevelDefinition>(WrappingAdd(_level, 1));
}

// A found entry does not prove that there is stock, since entries stay in the map when their
// amount reaches 0.
const ArticleData* WarehouseModel::GetArticle(std::int32_t articleId) const {
  const auto found = _articles.find(articleId);
  return found == _articles.end() ? nullptr : &found->second;
}

std::vector<ArticleData> WarehouseModel::GetArticles() const {
  std::vector<ArticleData> articles;
  for (const auto& [id, article] : _articles) {
    if (Counts(*article.Definition)) articles.push_back(article);
  }
  return articles;
}

// Removals make room for additions whatever the order: with capacity 100 and occupancy 95, adding
// 10 and removing 6 is a change of 4, which fits into the 5 left.
bool WarehouseModel::SimulateChanges(std::span<const ArticleVO> toAdd, std::span<const ArticleVO> toRemove) const {
  std::int32_t change = 0;
  // An exchange that brings in no ordinary article always fits. Without this flag an overfull
  // warehouse would refuse it, as even a change of 0 exceeds a negative remainder.
  bool takesRoom = false;
  for (const ArticleVO& article : toAdd) {
    if (IsSpecial(*Context().Definitions().Get<ArticleDefinition>(article.Id))) continue;
    takesRoom = true;
    change = WrappingAdd(change, article.Amount);
  }
  for (const ArticleVO& article : toRemove) {
    if (IsSpecial(*Context().Definitions().Get<ArticleDefinition>(article.Id))) continue;
    change = WrappingSubtract(change, article.Amount);
  }
  return !takesRoom || change <= WrappingAdd(WrappingSubtract(_capacity, _occupancy), RoomOfExpired(Context()));
}
