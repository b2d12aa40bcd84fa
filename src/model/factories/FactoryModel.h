#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/factories/FactoryData.h"

struct EventDefinition;

struct FactoriesSessionData {
  DateTime NextVideoSpeedUpAt;  ///< from here a product can be finished for watching a video
  std::vector<Shared<FactorySessionData>> Factories;
};
BOOST_DESCRIBE_STRUCT(FactoriesSessionData, (), (NextVideoSpeedUpAt, Factories))

class IFactoryModel : public IReadOnlyModel {
 public:
  virtual DateTime NextVideoSpeedUpAt() const = 0;
  /// What went into the order at this place of the queue.
  virtual std::vector<ArticleVO> GetArticlesFromProduct(std::int32_t factoryId, std::int32_t productIndex) const = 0;
  /// None when the player does not own it.
  virtual Shared<FactoryData> GetFactory(std::int32_t factoryId) const = 0;
  virtual Shared<FactoryData> GetFactoryByDefId(std::int32_t factoryId) const = 0;
  virtual const std::vector<Shared<FactoryData>>& GetFactories() const = 0;
  /// The gems for one more slot.
  virtual ArticleVO GetSlotPrice(std::int32_t factoryId) const = 0;
  /// The next one that the player can get, or none; events bring their own.
  virtual Row<FactoryDefinition> GetNextFactory() const = 0;
  /// None unless the order there is done.
  virtual Shared<ProductOrder> GetFinishedProductOrder(std::int32_t factoryId, std::int32_t productIndex,
                                                       DateTime time) const = 0;
  /// When all factories will have finished; the smallest instant without orders.
  virtual DateTime GetLastProductFinishedTime() const = 0;
};

/// The player's factories. Each change times the orders behind it anew, so that the queue goes on without a timer.
class FactoryModel : public ModelOf<FactoriesSessionData>, public IFactoryModel {
 public:
  struct OnProductOrderChangedEvent : IEvent {
    std::int32_t FactoryId = 0;
  };
  struct OnProductCancelledEvent : IEvent {
    std::int32_t FactoryId = 0;
  };
  struct OnProductSpeedUpEvent : IEvent {
    std::int32_t FactoryId = 0;
  };
  struct OnProductCollectedEvent : IEvent {
    std::int32_t FactoryId = 0;
  };
  struct OnSlotsCountChangedEvent : IEvent {
    std::int32_t FactoryId = 0;
  };
  struct OnFactoryAcquiredEvent : IEvent {
    std::int32_t FactoryId = 0;
  };

  void Init() override;

  /// Only the queue changes here and below: the commands pay and store.
  void AddProductOrder(std::int32_t factoryId, std::int32_t articleId, DateTime orderTime);
  void CollectProduct(std::int32_t factoryId, std::int32_t productIndex, DateTime collectTime);
  void CancelProductOrder(std::int32_t factoryId, std::int32_t productIndex, DateTime cancelTime);
  /// Takes the first order that is not done out of the queue.
  void SpeedUpProduct(std::int32_t factoryId, DateTime speedUpTime);
  void ExtendSlots(std::int32_t factoryId, DateTime addTime);
  /// The player may own it already: the command asks.
  void AcquireFactory(const Row<FactoryDefinition>& definition);
  /// Adds the factories that an event brings.
  void ActivateEvent(const EventDefinition& event);
  void SetNextVideoSpeedUpFromTime(DateTime serverTime);

  DateTime NextVideoSpeedUpAt() const override { return Data->NextVideoSpeedUpAt; }
  std::vector<ArticleVO> GetArticlesFromProduct(std::int32_t factoryId, std::int32_t productIndex) const override;
  Shared<FactoryData> GetFactory(std::int32_t factoryId) const override;
  Shared<FactoryData> GetFactoryByDefId(std::int32_t factoryId) const override { return GetFactory(factoryId); }
  const std::vector<Shared<FactoryData>>& GetFactories() const override { return _factoriesData; }
  ArticleVO GetSlotPrice(std::int32_t factoryId) const override;
  Row<FactoryDefinition> GetNextFactory() const override;
  Shared<ProductOrder> GetFinishedProductOrder(std::int32_t factoryId, std::int32_t productIndex,
                                               DateTime time) const override;
  DateTime GetLastProductFinishedTime() const override;

 private:
  void AddFactory(const Shared<FactorySessionData>& session);

  std::vector<Shared<FactoryData>> _factoriesData;
};
