#pragma once
#include <optional>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/definitions/ShipContractId.h"
#include "model/values/RewardVO.h"

struct EventDefinition;
struct ShipContractListDefinition;
struct ShipContractSlotDefinition;

/// A slot of the harbour for the ships of one contract list, with the contract that it holds.
struct ShipContractSlotSessionData {
  std::int32_t Slot = 0;
  std::int32_t ContractListId = 0;
  std::vector<ArticleVO> Conditions;
  RewardVO Reward;
  std::optional<DateTime> ArrivalAt;  ///< none while no ship is coming
  std::optional<DateTime> ExpireAt;   ///< none until the player opens the contract
  DateTime AvailableFrom;
  DateTime AvailableTo;  ///< no contract stays longer

  ::ShipContractId ShipContractId() const { return {ContractListId, Slot}; }
  static Shared<ShipContractSlotSessionData> CreateEmpty(const ::ShipContractId& id);
};
BOOST_DESCRIBE_STRUCT(ShipContractSlotSessionData, (),
                      (Slot, ContractListId, Conditions, Reward, ArrivalAt, ExpireAt, AvailableFrom, AvailableTo))

struct ShipContractListSessionData {
  std::vector<Shared<ShipContractSlotSessionData>> Contracts;  ///< the slots of all lists
  /// From these the player can replace a contract for a video, replace one for free, and open a slot for a video.
  std::optional<DateTime> NextVideoReplaceAt;
  std::optional<DateTime> NextReplaceAt;
  std::optional<DateTime> NextVideoRentAt;
};
BOOST_DESCRIBE_STRUCT(ShipContractListSessionData, (), (Contracts, NextVideoReplaceAt, NextReplaceAt, NextVideoRentAt))

/// A slot is empty, waits for its ship, waits for the player, or is open for a while: its two instants tell.
struct ShipContractSlotData {
  Shared<ShipContractSlotSessionData> Session;
  Row<ShipContractSlotDefinition> Definition;  ///< none when the game data has dropped the slot

  /// Within the window of the slot.
  bool IsValid(DateTime serverTime) const;
  bool IsAway() const { return !Session->ArrivalAt && !Session->ExpireAt; }
  bool Arrived(DateTime serverTime) const { return Session->ArrivalAt && serverTime >= *Session->ArrivalAt; }
  bool WasActivated() const { return Session->ExpireAt.has_value(); }
  bool CanActivate(DateTime serverTime) const { return Arrived(serverTime) && !WasActivated(); }
  bool IsExpired(DateTime serverTime) const { return WasActivated() && serverTime > *Session->ExpireAt; }
  /// Zero once it has passed, as the next one.
  TimeSpan ArrivalInTime(DateTime serverTime) const;
  TimeSpan RemainingTime(DateTime serverTime) const;
};

class IShipContractModel : public IReadOnlyModel {
 public:
  /// The smallest instant when nothing has to wait, as the next one.
  virtual DateTime NextVideoReplaceAt() const = 0;
  virtual DateTime NextVideoRentAt() const = 0;
  /// None when the player does not have the slot.
  virtual Shared<ShipContractSlotData> TryGet(const ShipContractId& id) const = 0;
  virtual std::vector<Shared<ShipContractSlotData>> GetContracts() const = 0;
  virtual bool CanReplaceContract(DateTime serverTime) const = 0;
  virtual TimeSpan GetTimeUntilNextContractReplacement(DateTime serverTime) const = 0;
  /// The list whose season it is, or none.
  virtual Row<ShipContractListDefinition> GetActiveList(DateTime serverTime) const = 0;
  virtual bool IsAnyContractCompletedOrCanBeActivated(std::int32_t contractListId) const = 0;
  virtual bool IsAnyContractCompleted(std::int32_t contractListId) const = 0;
};

/// The slots of ship contracts. The server fills an empty one; a slot for one contract leaves with it.
class ShipContractModel : public ModelOf<ShipContractListSessionData>, public IShipContractModel {
 public:
  struct IShipContractEvent : IEvent {
    using Groups = EventGroup<IShipContractEvent, IEvent>;
    ::ShipContractId ShipContractId;
  };
  struct OnShipContractAddedEvent : IShipContractEvent {};
  struct OnShipContractRemovedEvent : IShipContractEvent {};
  struct OnShipContractActivatedEvent : IShipContractEvent {};
  struct OnShipContractAcceptedEvent : IShipContractEvent {};

  void Init() override;

  /// Takes the place of an earlier record of the slot.
  void AddShipContract(const Shared<ShipContractSlotSessionData>& session);
  /// These are false when the player does not have the slot, or when the rule refuses; nothing has changed then.
  bool ActivateShipContract(const ShipContractId& id, DateTime serverTime);
  bool AcceptShipContract(const ShipContractId& id, DateTime serverTime);
  bool RemoveShipContract(const ShipContractId& id, DateTime serverTime);
  bool ReplaceShipContract(const ShipContractId& id, DateTime serverTime);
  /// Only a video has to wait for the next one.
  bool ReplaceShipContractInstantly(const ShipContractId& id, DateTime serverTime, std::int32_t articleId);
  /// The ship arrives now, and its contract is opened at once.
  bool ShipContractSpeedUp(const ShipContractId& id, DateTime serverTime);
  void RemoveShipContracts(std::int32_t contractListId, DateTime serverTime);
  /// Opens the first slots of the list that an event brings.
  void ActivateEvent(const EventDefinition& event);
  /// The ship is here, and what it wants is in stock.
  bool IsContractCompleted(const Shared<ShipContractSlotData>& slot) const;

  DateTime NextVideoReplaceAt() const override { return Data->NextVideoReplaceAt.value_or(DateTime::MinValue()); }
  DateTime NextVideoRentAt() const override { return Data->NextVideoRentAt.value_or(DateTime::MinValue()); }
  Shared<ShipContractSlotData> TryGet(const ShipContractId& id) const override;
  std::vector<Shared<ShipContractSlotData>> GetContracts() const override;
  bool CanReplaceContract(DateTime serverTime) const override;
  TimeSpan GetTimeUntilNextContractReplacement(DateTime serverTime) const override;
  Row<ShipContractListDefinition> GetActiveList(DateTime serverTime) const override;
  bool IsAnyContractCompletedOrCanBeActivated(std::int32_t contractListId) const override;
  bool IsAnyContractCompleted(std::int32_t contractListId) const override;

 private:
  void StoreData() override;
  void StartRentCoolDown(const ShipContractSlotData& slot, DateTime serverTime);
  std::vector<Shared<ShipContractSlotData>> ContractsOf(std::int32_t contractListId) const;

  reflect::OrderedMap<ShipContractId, Shared<ShipContractSlotData>> _shipContracts;
};
