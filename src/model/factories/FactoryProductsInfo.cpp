/*
 * Splits a factory's orders into finished and queued at a given time and answers questions from
 * that snapshot. The answers follow later changes of the queue only after Update has run again.
 */
#include "model/factories/FactoryProductsInfo.h"

void FactoryProductsInfo::Update(const FactoryData& factory, DateTime currentTime) {
  Clear();
  _slotCount = factory.Session->SlotCount;
  for (const Shared<ProductOrder>& order : factory.Orders()) {
    // An order without a finish time stays queued, and so does one that finishes exactly at
    // currentTime.
    const bool isDone = order->FinishTime && *order->FinishTime < currentTime;
    (isDone ? FinishedProducts : QueuedProducts).push_back(order);
  }
}

void FactoryProductsInfo::Clear() {
  FinishedProducts.clear();
  QueuedProducts.clear();
}

bool FactoryProductsInfo::IsStuck() const {
  return std::ssize(FinishedProducts) >= _slotCount && !QueuedProducts.empty();
}

TimeSpan FactoryProductsInfo::GetProductRemainingTime(DateTime currentTime) const {
  if (!IsInProduction()) return TimeSpan::Zero();
  return std::max(*QueuedProducts.front()->FinishTime - currentTime, TimeSpan::Zero());
}

bool FactoryProductsInfo::ShouldUpdate(DateTime currentTime) const {
  return IsInProduction() && *QueuedProducts.front()->FinishTime < currentTime;
}
