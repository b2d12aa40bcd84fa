#pragma once
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/RewardVO.h"

struct ShipDefinition;

/// A ship with an offer, as the server has sent it.
struct ShipSessionData {
  std::int32_t DefinitionId = 0;  ///< names the offer too: there is one for each ship
  DateTime ArrivalAt;
  DateTime ExpireAt;  ///< the smallest value until the player opens the offer
  std::vector<ArticleVO> Conditions;
  RewardVO Reward;

  std::int32_t InstanceId() const { return DefinitionId; }
};
BOOST_DESCRIBE_STRUCT(ShipSessionData, (), (DefinitionId, ArrivalAt, ExpireAt, Conditions, Reward))

/// A ship under way, waiting at the dock, or open for a while: its two instants tell.
struct ShipData {
  Shared<ShipSessionData> SessionData;
  Row<ShipDefinition> Definition;

  bool Arrived(DateTime serverTime) const { return serverTime >= SessionData->ArrivalAt; }
  bool WasActivated() const { return SessionData->ExpireAt != DateTime::MinValue(); }
  bool CanActivate(DateTime serverTime) const { return Arrived(serverTime) && !WasActivated(); }
  bool IsExpired(DateTime serverTime) const { return WasActivated() && serverTime > SessionData->ExpireAt; }
  /// Zero once it has passed, as the next one.
  TimeSpan ArrivalInTime(DateTime serverTime) const;
  TimeSpan RemainingTime(DateTime serverTime) const;
  /// How much of its stay is left: 1 when the player opens the offer, 0 at its end.
  float RemainingPercents(DateTime serverTime) const;
};

class IShipModel : public IReadOnlyModel {
 public:
  /// The player level from which ships come.
  virtual std::int32_t MinLevel() const = 0;
  virtual const std::vector<Shared<ShipData>>& GetShips() const = 0;
  /// Of the ships under way; none when all have arrived.
  virtual Shared<ShipData> GetShipWithEarliestArrival() const = 0;
};

/// The ships that the server has sent to the harbour. They stay, expired or not, until the player accepts or rejects
/// them.
class ShipModel : public ModelOf<std::vector<Shared<ShipSessionData>>>, public IShipModel {
 public:
  struct OnShipAddedEvent : IEvent {
    Shared<ShipData> Ship;
  };
  struct OnShipActivatedEvent : IEvent {
    Shared<ShipData> Ship;
  };
  struct OnShipAcceptedEvent : IEvent {
    Shared<ShipData> Ship;
  };
  /// A ship has left, accepted or not; it does not say which.
  struct OnShipRejectedEvent : IEvent {
    Shared<ShipData> Ship;
  };

  void Init() override;

  /// Throws when the game data has no such ship.
  void AddShip(const Shared<ShipSessionData>& session);
  void ActivateShip(const Shared<ShipData>& ship, DateTime serverTime);
  void AcceptShip(const Shared<ShipData>& ship, DateTime serverTime);
  void RemoveShip(Shared<ShipData> ship);
  void ShipSpeedUp(const Shared<ShipData>& ship, DateTime serverTime);
  Shared<ShipData> GetShipByInstanceId(std::int32_t instanceId) const;

  std::int32_t MinLevel() const override { return _minLevel; }
  const std::vector<Shared<ShipData>>& GetShips() const override { return _ships; }
  Shared<ShipData> GetShipWithEarliestArrival() const override;

 private:
  std::vector<Shared<ShipData>> _ships;
  std::int32_t _minLevel = 0;
};
