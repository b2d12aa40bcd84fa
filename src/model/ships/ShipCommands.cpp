/*
 * Carries out what the player does with ships and takes in ships offered by the server. Each
 * player command finds its ship, checks what it needs and only then changes the warehouse or the
 * ship model; a null result means that it was refused with nothing changed. Both accept commands
 * share AcceptFirst and differ just in the video flag. Accepting works on the first ship in the
 * list, while the other commands look the ship up by id.
 */
#include "model/ships/ShipCommands.h"

#include <fmt/format.h>

#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/rewards/RewardUtils.h"
#include "model/ships/ShipModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

bool CanAccept(GameModelContext& context, const Shared<ShipData>& ship) {
  // One item of another kind is enough to refuse the whole ship, even if the conditions could be
  // paid.
  if (ship->SessionData->Reward.HasItemsExcept(ItemType::Article)) {
    Log::Error("Ship reward contains items. Items are not handled by ShipAcceptCommand!");
    return false;
  }
  // Asked before AcceptFirst removes the conditions, so a ship that cannot be paid for leaves the
  // stock untouched.
  return context.Get<WarehouseModel>()->HasEnough(ship->SessionData->Conditions);
}

/// The ship need not have arrived, and its reward may exceed the warehouse.
const CommandOutput* AcceptFirst(GameModelContext& context, DateTime acceptedAt, VideoReward isVideoReward) {
  const auto ships = context.Get<ShipModel>();
  if (ships->GetShips().empty()) return nullptr;
  // Held by a pointer of its own, because the ship is still used while RemoveShip takes it out of
  // the list.
  const Shared<ShipData> ship = ships->GetShips().front();
  // Expiry is judged at acceptedAt, not at the time of execution. If the ship expires at 12:01, a
  // video begun at 12:00 still counts when the command runs at 12:02.
  if (ship->IsExpired(acceptedAt) || !CanAccept(context, ship)) return nullptr;
  // The payment leaves the warehouse before the reward enters, so the reward is added to the
  // reduced stock.
  context.Get<WarehouseModel>()->Remove(ship->SessionData->Conditions);
  GameModelExtensions::AddReward(context, ship->SessionData->Reward, isVideoReward);
  // Acceptance is recorded at server time; acceptedAt served just for the expiry check. The ship
  // is removed after this step, so AcceptShip still works on a listed ship.
  ships->AcceptShip(ship, context.ServerTime());
  ships->RemoveShip(ship);
  return CommandOutput::Server();
}

}  // namespace

class ShipAcceptCommand : public CommandBase<GameModelContext, ShipAcceptInput> {
  const CommandOutput* Execute(const ShipAcceptInput& input) override {
    return AcceptFirst(Context(), input.AcceptedAt, NoVideo);
  }
};

class ShipAcceptWithVideoRewardCommand : public CommandBase<GameModelContext, ShipAcceptWithVideoRewardInput> {
  const CommandOutput* Execute(const ShipAcceptWithVideoRewardInput& input) override {
    // The video doubles the articles of the reward, while the conditions are paid once: a ship
    // that takes 20 and gives 50 then gives 100.
    return AcceptFirst(Context(), input.AcceptedAt, WithVideo);
  }
};

class ShipActivateCommand : public CommandBase<GameModelContext, ShipActivateInput> {
  const CommandOutput* Execute(const ShipActivateInput& input) override {
    const auto ships = Context().Get<ShipModel>();
    const Shared<ShipData> ship = ships->GetShipByInstanceId(input.ShipId);
    // An unknown ship and one that cannot be activated yet are refused alike, without a log line.
    if (!ship || !ship->CanActivate(Context().ServerTime())) return nullptr;
    ships->ActivateShip(ship, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class ShipRejectCommand : public CommandBase<GameModelContext, ShipRejectInput> {
  const CommandOutput* Execute(const ShipRejectInput& input) override {
    const auto ships = Context().Get<ShipModel>();
    const Shared<ShipData> ship = ships->GetShipByInstanceId(input.ShipId);
    // Being in the list is the one requirement: neither expiry nor stock is checked, and nothing
    // is paid or granted.
    if (!ship) return nullptr;
    ships->RemoveShip(ship);
    return CommandOutput::Server();
  }
};

class ShipSpeedUpCommand : public CommandBase<GameModelContext, ShipSpeedUpInput> {
  const CommandOutput* Execute(const ShipSpeedUpInput& input) override {
    const auto ships = Context().Get<ShipModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    // Read once, so that the price and the speed-up rest on the same moment.
    const DateTime now = Context().ServerTime();
    const Shared<ShipData> ship = ships->GetShipByInstanceId(input.ShipId);
    if (!ship) return nullptr;
    // The price follows from the seconds left until arrival, so it has to be worked out before
    // ShipSpeedUp changes the ship.
    const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context(), ship->ArrivalInTime(now).TotalSeconds());
    // The last check, as it already takes the price when it succeeds: nothing after it can refuse,
    // and a failed payment leaves the ship as it was.
    if (!warehouse->TryPay(price)) return nullptr;
    ships->ShipSpeedUp(ship, now);
    return CommandOutput::Server();
  }
};

void RegisterShipCommands(Commands& commands) {
  commands.Add<ShipAcceptCommand>({.CommandName = "Ship:Accept"});
  commands.Add<ShipAcceptWithVideoRewardCommand>({.CommandName = "Ship:AcceptWithVideoReward"});
  commands.Add<ShipActivateCommand>({.CommandName = "Ship:Activate"});
  commands.Add<ShipRejectCommand>({.CommandName = "Ship:Reject"});
  commands.Add<ShipSpeedUpCommand>({.CommandName = "Ship:SpeedUp"});
}

struct ShipOfferReceivedData {
  Shared<ShipSessionData> Ship;
};
BOOST_DESCRIBE_STRUCT(ShipOfferReceivedData, (), (Ship))

class ShipOfferReceivedCommand : public BackendCommandBase<GameModelContext, ShipOfferReceivedData> {
  void Execute(const ShipOfferReceivedData& data) override {
    const auto ships = Context().Get<ShipModel>();
    // An offer whose id is already taken is logged and dropped, so the ship in place keeps its
    // state.
    if (data.Ship && ships->GetShipByInstanceId(data.Ship->DefinitionId)) {
      return Log::Error(
          fmt::format("Ship with id {} already exists! New ship was NOT added to model!", data.Ship->DefinitionId));
    }
    ships->AddShip(data.Ship);
  }
};

void RegisterShipBackendCommands(BackendCommands& commands) {
  commands.Add<ShipOfferReceivedCommand>({.CommandName = "Ship:Offer"});
}
