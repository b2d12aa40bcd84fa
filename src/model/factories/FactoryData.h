#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Shared.h"
#include "engine/time/DateTime.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/ArticleVO.h"

struct FactoryDefinition;
struct ProductDefinition;

/// One order in a factory's queue.
struct ProductOrder {
  ArticleVO Product;  ///< what it yields
  TimeSpan CraftTime;
  std::optional<DateTime> FinishTime;  ///< none while it waits for a slot

  ProductOrder() = default;
  explicit ProductOrder(const ProductDefinition& product);
  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(ProductOrder, (), (Product, CraftTime, FinishTime))

struct FactorySessionData {
  std::int32_t DefinitionId = 0;  ///< names the factory everywhere
  std::int32_t SlotCount = 0;
  std::vector<Shared<ProductOrder>> ProductOrders;  ///< the oldest first

  std::string ToString() const;
};
BOOST_DESCRIBE_STRUCT(FactorySessionData, (), (DefinitionId, SlotCount, ProductOrders))

/// A factory that the player owns. It works on one order at a time; what is done keeps its slot until it is collected.
/// Nothing ticks: whoever asks compares the finish times with the server's time. In the very instant in which an order
/// finishes it counts neither as done nor as current.
struct FactoryData {
  Shared<FactorySessionData> Session;
  Row<FactoryDefinition> Definition;                        ///< none when the game data has dropped the factory
  std::vector<Row<ProductDefinition>> ProductsDefinitions;  ///< what it makes, by level requirement

  std::int32_t Id() const { return Session->DefinitionId; }
  const std::vector<Shared<ProductOrder>>& Orders() const { return Session->ProductOrders; }

  /// How many orders at the front are done.
  std::int32_t GetFinishedProductsCount(DateTime time) const;
  /// -1 when nothing is in production.
  std::int32_t GetCurrentProductIndex(DateTime time) const;
  Shared<ProductOrder> GetCurrentProduct(DateTime time) const;
  /// Whether it takes another order; one beyond the slots waits until a product is collected.
  bool HasFreeSlot(DateTime time) const;
  /// Whether another order would not have to wait.
  bool HasFreeProductionSlot() const;
  bool HasMaxSlots() const;
  /// The smallest instant without a timed order.
  DateTime GetLastProductFinishTime() const;
  /// -1, with an error line, for an order of another factory.
  std::int32_t GetProductIndex(const Shared<ProductOrder>& order) const;

  void DEBUG_PrintOrders() const;
};
