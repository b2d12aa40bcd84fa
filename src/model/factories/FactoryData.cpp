/*
 * Answers questions about a factory's queue by comparing stored finish times with the time that
 * the caller passes in. Done orders stand at the front, then the one in production, then those
 * still to come; orders without a finish time are neither done nor current. The queries change
 * nothing, so answers that must agree need the same time.
 */
#include "model/factories/FactoryData.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/ProductDefinition.h"

namespace {

std::string FinishText(const ProductOrder& order) { return order.FinishTime ? order.FinishTime->ToText() : ""; }

}  // namespace

ProductOrder::ProductOrder(const ProductDefinition& product)
    : Product(product.Product()), CraftTime(TimeSpan::FromSeconds(product.CraftTime)) {}

std::string ProductOrder::ToString() const {
  return fmt::format("Product Id={} FinishTime={}", Product.Id, FinishText(*this));
}

std::string FactorySessionData::ToString() const { return fmt::format("factory={} slots={}", DefinitionId, SlotCount); }

std::int32_t FactoryData::GetFinishedProductsCount(DateTime time) const {
  // The count stops at the first order that is not done. With finish times 10:00, 10:30 and none,
  // it is 1 at 10:10.
  const auto isDone = [&](const Shared<ProductOrder>& order) { return order->FinishTime && *order->FinishTime < time; };
  return static_cast<std::int32_t>(std::ranges::find_if_not(Orders(), isDone) - Orders().begin());
}

std::int32_t FactoryData::GetCurrentProductIndex(DateTime time) const {
  const auto current = std::ranges::find_if(
      Orders(), [&](const Shared<ProductOrder>& order) { return order->FinishTime && *order->FinishTime > time; });
  return current == Orders().end() ? -1 : static_cast<std::int32_t>(current - Orders().begin());
}

Shared<ProductOrder> FactoryData::GetCurrentProduct(DateTime time) const {
  const std::int32_t index = GetCurrentProductIndex(time);
  return index < 0 ? nullptr : Orders()[static_cast<std::size_t>(index)];
}

bool FactoryData::HasFreeSlot(DateTime time) const {
  // Done orders are left out: with 2 slots, one order done and one running, 2 - 1 = 1 is below 2
  // and a third is taken.
  return std::ssize(Orders()) - GetFinishedProductsCount(time) < Session->SlotCount;
}

bool FactoryData::HasFreeProductionSlot() const { return std::ssize(Orders()) < Session->SlotCount; }

// Without a definition there is no limit to compare with, so the factory counts as full.
bool FactoryData::HasMaxSlots() const { return !Definition || Session->SlotCount >= Definition->MaxSlotCount; }

DateTime FactoryData::GetLastProductFinishTime() const {
  DateTime last;
  // A waiting order counts as the default instant and so does not move the maximum.
  for (const Shared<ProductOrder>& order : Orders()) last = std::max(last, order->FinishTime.value_or(DateTime()));
  return last;
}

std::int32_t FactoryData::GetProductIndex(const Shared<ProductOrder>& order) const {
  const auto found = std::ranges::find(Orders(), order);
  if (found != Orders().end()) return static_cast<std::int32_t>(found - Orders().begin());
  Log::Error(fmt::format("Factory: {} does not contain product: {}", Id(), order->Product.Id));
  return -1;
}

void FactoryData::DEBUG_PrintOrders() const {
  std::string text = "Orders:\n";
  for (const Shared<ProductOrder>& order : Orders()) {
    text += fmt::format("{} {} {}\n", order->Product.Id, order->CraftTime.ToText(), FinishText(*order));
  }
  Log::Debug(text);
}
