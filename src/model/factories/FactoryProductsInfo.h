#pragma once
#include "model/factories/FactoryData.h"

/// A factory's queue as screens show it: what can be collected, and what is still to come.
class FactoryProductsInfo {
 public:
  std::vector<Shared<ProductOrder>> FinishedProducts;
  std::vector<Shared<ProductOrder>> QueuedProducts;

  void Update(const FactoryData& factory, DateTime currentTime);
  void Clear();

  Shared<ProductOrder> CurrentProduct() const { return QueuedProducts.empty() ? nullptr : QueuedProducts.front(); }
  bool IsInProduction() const { return !QueuedProducts.empty() && QueuedProducts.front()->FinishTime; }
  /// Nothing goes on until a product is collected.
  bool IsStuck() const;
  /// Zero when nothing is in production.
  TimeSpan GetProductRemainingTime(DateTime currentTime) const;
  /// The current product has finished since the last update.
  bool ShouldUpdate(DateTime currentTime) const;

 private:
  std::int32_t _slotCount = 0;
};
