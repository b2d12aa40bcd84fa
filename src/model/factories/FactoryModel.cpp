/*
 * Keeps the player's factories and times their queues. The session data is what gets stored;
 * _factoriesData holds one entry for each session, joined with its definitions, and both share the
 * same session object, so a change to the queue shows in both. A change edits the list of orders,
 * has RecalculateFinishTimes set the times from the first affected place on, and then triggers
 * events, so that listeners find the new times. Most methods that take a factory id expect an
 * owned factory; callers ask GetFactory first.
 */
#include "model/factories/FactoryModel.h"

#include <cmath>

#include "model/definitions/Definitions.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

namespace {

/// Orders in the slots follow one another; those behind them wait, and are not timed.
void RecalculateFinishTimes(FactorySessionData& factory, std::int32_t startIndex, DateTime time) {
  const std::vector<Shared<ProductOrder>>& orders = factory.ProductOrders;
  // A negative slot count is raised to 0 before the cast, which would otherwise turn it into a
  // huge number.
  const std::size_t end = std::min(orders.size(), static_cast<std::size_t>(std::max(factory.SlotCount, 0)));
  for (auto i = static_cast<std::size_t>(std::max(startIndex, 0)); i < end; ++i) {
    // Place 0 has nothing before it and starts at the given time. Behind an order without a finish
    // time there is nothing to count from, so this one stays untimed too.
    const std::optional<DateTime> previous = i == 0 ? std::optional(time) : orders[i - 1]->FinishTime;
    orders[i]->FinishTime.reset();
    // An order never starts in the past: if the one before ended at 9:00 and it is now 10:00, a
    // craft time of 30 minutes gives 10:30, not 9:30.
    if (previous) orders[i]->FinishTime = std::max(*previous, time) + orders[i]->CraftTime;
  }
}

void Remove(FactorySessionData& factory, std::int32_t index) {
  factory.ProductOrders.erase(factory.ProductOrders.begin() + index);
}

}  // namespace

void FactoryModel::Init() {
  if (!Data) Data = MakeShared<FactoriesSessionData>();
  // The list is moved out first because AddFactory appends to Data->Factories, which must not grow
  // while it is being walked. Empty entries are dropped on the way.
  for (const Shared<FactorySessionData>& session : std::exchange(Data->Factories, {})) {
    if (session) AddFactory(session);
  }
}

// The only place that extends the two lists, which keeps them in the same order.
void FactoryModel::AddFactory(const Shared<FactorySessionData>& session) {
  const Definitions& definitions = Context().Definitions();
  Data->Factories.push_back(session);
  _factoriesData.push_back(
      MakeShared<FactoryData>(FactoryData{session, definitions.Find<FactoryDefinition>(session->DefinitionId),
                                          definitions.GetProductDefinitions(session->DefinitionId)}));
}

void FactoryModel::AddProductOrder(std::int32_t factoryId, std::int32_t articleId, DateTime orderTime) {
  const Shared<FactoryData> factory = GetFactory(factoryId);
  const auto product = Context().Definitions().GetProductDefinition(articleId, factoryId);
  if (!factory->HasFreeSlot(orderTime)) return;
  // The size before the append is the place of the new order. If it lies beyond the slots, the
  // recalculation does nothing and the order waits untimed.
  const auto index = static_cast<std::int32_t>(factory->Orders().size());
  factory->Session->ProductOrders.push_back(MakeShared<ProductOrder>(*product));
  RecalculateFinishTimes(*factory->Session, index, orderTime);
  Context().Trigger(OnProductOrderChangedEvent{.FactoryId = factoryId});
}

void FactoryModel::CollectProduct(std::int32_t factoryId, std::int32_t productIndex, DateTime collectTime) {
  if (!GetFinishedProductOrder(factoryId, productIndex, collectTime)) return;
  FactorySessionData& factory = *GetFactory(factoryId)->Session;
  Remove(factory, productIndex);
  // With 2 slots and 3 orders, taking out place 0 moves the waiting third order to place 1, which
  // is SlotCount - 1. Starting any earlier would restart an order that is already running.
  RecalculateFinishTimes(factory, factory.SlotCount - 1, collectTime);  // the one that has just got a slot
  Context().Trigger(OnProductCollectedEvent{.FactoryId = factoryId});
}

void FactoryModel::CancelProductOrder(std::int32_t factoryId, std::int32_t productIndex, DateTime cancelTime) {
  FactorySessionData& factory = *GetFactory(factoryId)->Session;
  Remove(factory, productIndex);
  // Orders in front of the gap keep their times. If the cancelled one was running, the next starts
  // at cancelTime; if it was still to come, its successor follows the order before it.
  RecalculateFinishTimes(factory, productIndex, cancelTime);
  Context().Trigger(OnProductCancelledEvent{.FactoryId = factoryId});
  Context().Trigger(OnProductOrderChangedEvent{.FactoryId = factoryId});
}

void FactoryModel::SpeedUpProduct(std::int32_t factoryId, DateTime speedUpTime) {
  const Shared<FactoryData> factory = GetFactory(factoryId);
  // As done orders stand at the front, their count is also the place of the first one that is not
  // done.
  const std::int32_t index = factory->GetFinishedProductsCount(speedUpTime);
  if (index >= std::ssize(factory->Orders())) return;
  Remove(*factory->Session, index);
  // If the removed order would have ended at 10:00, a 30-minute order behind it moves from 10:30
  // to 10:20 when this happens at 9:50.
  RecalculateFinishTimes(*factory->Session, index, speedUpTime);
  Context().Trigger(OnProductOrderChangedEvent{.FactoryId = factoryId});
  Context().Trigger(OnProductSpeedUpEvent{.FactoryId = factoryId});
}

void FactoryModel::ExtendSlots(std::int32_t factoryId, DateTime addTime) {
  const Shared<FactoryData> factory = GetFactory(factoryId);
  if (factory->HasMaxSlots()) return;
  // The old count is the place of the new slot: going from 2 to 3 gives 2, where a waiting order
  // may now be timed.
  const std::int32_t newSlot = factory->Session->SlotCount++;
  RecalculateFinishTimes(*factory->Session, newSlot, addTime);
  Context().Trigger(OnSlotsCountChangedEvent{.FactoryId = factoryId});
}

void FactoryModel::AcquireFactory(const Row<FactoryDefinition>& definition) {
  AddFactory(MakeShared<FactorySessionData>(
      FactorySessionData{.DefinitionId = definition->Id, .SlotCount = definition->StartingSlotCount}));
  Context().Trigger(OnFactoryAcquiredEvent{.FactoryId = definition->Id});
}

void FactoryModel::ActivateEvent(const EventDefinition& event) {
  for (const std::int32_t id : event.ContentFactoryIds()) {
    const auto definition = Context().Definitions().Find<FactoryDefinition>(id);
    if (definition && !GetFactory(id)) AcquireFactory(definition);  // the player keeps it from an earlier season
  }
}

void FactoryModel::SetNextVideoSpeedUpFromTime(DateTime serverTime) {
  const auto video = Context().Definitions().Get<VideoRewardDefinition>(VideoRewardType::SpeedUpProduct);
  // Counted from the time passed in, so a new call replaces the earlier instant instead of adding
  // to it.
  Data->NextVideoSpeedUpAt = serverTime.AddSeconds(video->CoolDownDuration);
}

std::vector<ArticleVO> FactoryModel::GetArticlesFromProduct(std::int32_t factoryId, std::int32_t productIndex) const {
  // An index outside the queue throws here, because at() checks it.
  const std::int32_t articleId = GetFactory(factoryId)->Orders().at(static_cast<std::size_t>(productIndex))->Product.Id;
  return Context().Definitions().GetProductDefinition(articleId, factoryId)->Articles();
}

Shared<FactoryData> FactoryModel::GetFactory(std::int32_t factoryId) const {
  const auto found = std::ranges::find(_factoriesData, factoryId, [](const auto& factory) { return factory->Id(); });
  return found == _factoriesData.end() ? nullptr : *found;
}

ArticleVO FactoryModel::GetSlotPrice(std::int32_t factoryId) const {
  const Shared<FactoryData> factory = GetFactory(factoryId);
  const Definitions& definitions = Context().Definitions();
  const float exponent = definitions.GetGameSettingDefinition(MODULE_FACTORY, SLOT_PRICE_EXPONENT)->TryGetFloat();
  const float factor = definitions.GetGameSettingDefinition(MODULE_FACTORY, SLOT_PRICE_OFFSET)->TryGetFloat();
  // Counts the extension to be bought from 1: a factory that started with 2 slots and has 3 gets 3
  // - 1 = 2. The definition is needed, which a false HasMaxSlots guarantees.
  const std::int32_t extension =
      WrappingSubtract(factory->Session->SlotCount, factory->Definition->StartingSlotCount - 1);
  // SLOT_PRICE_OFFSET is multiplied, not added. For extension 2, an exponent of 2 and a factor of
  // 10 would give 4 * 10 * 0.5 = 20 gems; fractions are rounded up.
  const float price = std::pow(static_cast<float>(extension), exponent) * factor * 0.5f;
  return {SpecialArticles::Gems, static_cast<std::int32_t>(std::ceil(price))};
}

Row<FactoryDefinition> FactoryModel::GetNextFactory() const {
  Row<FactoryDefinition> next;
  for (const auto& factory : Context().Definitions().Get<FactoryDefinition>()) {
    if (factory->FactoryType == FactoryType::Event || GetFactory(factory->Id)) continue;
    // Of two with the same requirement the first one stays. The player's level is not asked, so
    // the result may still be out of reach.
    if (!next || factory->LevelRequirement < next->LevelRequirement) next = factory;
  }
  return next;
}

Shared<ProductOrder> FactoryModel::GetFinishedProductOrder(std::int32_t factoryId, std::int32_t productIndex,
                                                           DateTime time) const {
  const Shared<FactoryData> factory = GetFactory(factoryId);
  // With 2 orders done, only places 0 and 1 pass. This test also keeps the index below within the
  // queue.
  if (productIndex < 0 || productIndex >= factory->GetFinishedProductsCount(time)) return {};
  return factory->Orders()[static_cast<std::size_t>(productIndex)];
}

DateTime FactoryModel::GetLastProductFinishedTime() const {
  DateTime last;
  // Orders that wait behind the slots have no finish time yet and are not included.
  for (const Shared<FactoryData>& factory : _factoriesData) last = std::max(last, factory->GetLastProductFinishTime());
  return last;
}
