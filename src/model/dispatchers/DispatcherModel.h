#pragma once
#include <string>
#include <vector>

#include "engine/core/Maths.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"

struct OfferPermanentDispatcherDefinition;

enum class Dispatcher : std::int32_t { Permanent, Temporary };
BOOST_DESCRIBE_ENUM(Dispatcher, Permanent, Temporary)

struct TemporaryDispatcherData {
  std::int32_t DefinitionId = 0;
  DateTime ExpiredAt;  ///< the hire runs before this instant
};
BOOST_DESCRIBE_STRUCT(TemporaryDispatcherData, (), (DefinitionId, ExpiredAt))

struct DispatcherSessionData {
  std::int32_t PermanentLevel = 1;
  DateTime VideoRewardAvailableAt;  ///< from here the player can hire one for watching a video
  std::vector<TemporaryDispatcherData> TemporaryDispatchers;
};
BOOST_DESCRIBE_STRUCT(DispatcherSessionData, (), (PermanentLevel, VideoRewardAvailableAt, TemporaryDispatchers))

class IDispatcherModel : public IReadOnlyModel {
 public:
  virtual std::int32_t GetDispatcherPermanentLevel() const = 0;
  /// How many trains can be busy at once.
  virtual std::int32_t GetTrainSlots(DateTime serverTime) const = 0;
  virtual std::int32_t GetTrainSlotsPermanent() const = 0;
  /// Empty at the highest level.
  virtual Row<OfferPermanentDispatcherDefinition> GetNextDispatcherPermanent() const = 0;
  virtual std::int32_t GetTrainSlotsTemporary(DateTime serverTime) const = 0;
  /// The smallest instant for one who was never hired.
  virtual DateTime GetTemporaryDispatcherExpireAt(std::int32_t dispatcherId) const = 0;
  virtual DateTime GetTemporaryDispatcherVideoRewardAvailableTime() const = 0;
  virtual bool IsDispatcherPermanentVisitedInShop(std::int32_t playerLevel) const = 0;
  virtual bool IsDispatcherTemporaryVisitedInShop() const = 0;
  /// Whether the shop has more train slots for the player.
  virtual bool CanBuyDispatcher(DateTime serverTime) const = 0;
  virtual bool CanBuyTemporaryDispatcher(DateTime serverTime) const = 0;
  virtual bool IsTemporaryDispatcherActive(std::int32_t id) const = 0;
};

/// Every busy train needs a dispatcher: the permanent one handles more with each level, temporary ones a train each.
class DispatcherModel : public ModelOf<DispatcherSessionData>, public IDispatcherModel {
 public:
  struct OnDispatcherChangedEvent : IEvent {
    Dispatcher DispatcherType = Dispatcher::Permanent;
  };

  /// Whole days above 24 hours, else whole hours: "2d", "7h".
  static std::string GetFormattedTime(std::int32_t seconds);

  void Init() override;
  void UpdatePermanentDispatcher();
  void SetVideoRewardTimeFromNow(DateTime serverTime);
  /// Adds to a hire that still runs.
  void ExtendTemporaryDispatcher(std::int32_t id, DateTime serverTime, TimeSpan extendBy);
  /// May also shorten a hire.
  void SetTemporaryDispatcherExpirationDate(std::int32_t id, DateTime expireAt);
  /// The shop has shown them; forgotten with the next start.
  void VisitDispatcherPermanentInShop(std::int32_t playerLevel) { _permanentVisitedAtPlayerLevel = playerLevel; }
  void VisitDispatcherTemporaryInShop() { _isTemporaryVisited = true; }

  std::int32_t GetDispatcherPermanentLevel() const override { return Data->PermanentLevel; }
  std::int32_t GetTrainSlots(DateTime serverTime) const override;
  std::int32_t GetTrainSlotsPermanent() const override;
  Row<OfferPermanentDispatcherDefinition> GetNextDispatcherPermanent() const override;
  std::int32_t GetTrainSlotsTemporary(DateTime serverTime) const override;
  DateTime GetTemporaryDispatcherExpireAt(std::int32_t dispatcherId) const override;
  DateTime GetTemporaryDispatcherVideoRewardAvailableTime() const override { return Data->VideoRewardAvailableAt; }
  bool IsDispatcherPermanentVisitedInShop(std::int32_t playerLevel) const override {
    return _permanentVisitedAtPlayerLevel >= playerLevel;
  }
  bool IsDispatcherTemporaryVisitedInShop() const override { return _isTemporaryVisited; }
  bool CanBuyDispatcher(DateTime serverTime) const override;
  bool CanBuyTemporaryDispatcher(DateTime serverTime) const override;
  bool IsTemporaryDispatcherActive(std::int32_t id) const override;

 private:
  std::int32_t _permanentVisitedAtPlayerLevel = 0;
  bool _isTemporaryVisited = false;
};

struct DispatcherPresentationEvents {
  /// The shop plays how a new dispatcher comes.
  struct OnDispatcherPurchased : IEvent {
    engine::Vector3 FromPosition{};  ///< of the button
    std::int32_t GainedCount = 0;
    Dispatcher Category = Dispatcher::Permanent;
  };
};
