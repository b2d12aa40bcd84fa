/*
 * Carries out the player's actions on ship contracts and takes in the contracts that the server
 * sends. A player command finds its slot through ShipContractModel, settles prices and goods
 * through WarehouseModel, and answers nullptr for a refusal or CommandOutput::Server() once it is
 * done. Where something is paid, the payment is either the last check or follows the change, so an
 * earlier refusal comes before it. A slot that is left empty waits until
 * NewShipContractReceivedCommand puts a filled record in its place.
 */
#include "model/ships/ShipContractCommands.h"

#include "model/articles/ArticleUtils.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/ShipContractListDefinition.h"
#include "model/events/EventsModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/ships/ShipContractExtensions.h"
#include "model/ships/ShipContractModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

const CommandOutput* Answer(bool isAccepted) { return isAccepted ? CommandOutput::Server() : nullptr; }

// Keeps the article entries alone, because the warehouse simulation in the accept command compares
// articles with articles. Other items of the reward take no part in that check, but AddReward
// still receives the whole reward.
std::vector<ArticleVO> ArticlesOf(const RewardVO& reward) {
  std::vector<ArticleVO> articles;
  for (const ItemVO& item : reward) {
    if (item.Id == ItemType::Article) articles.push_back(item.ToArticle());
  }
  return articles;
}

// A list without an event counts as not ended, so its slots stay open to these actions. Purchase
// and both replacements ask this; speed-up, accept and reject ask HasEventExpired instead.
bool HasEventEnded(const ShipContractId& id, const GameModelContext& context) {
  const Shared<EventData> event = ShipContractExtensions::GetEvent(id.ContractListId, context);
  return event && event->Availability().HasEnded(context.ServerTime());
}

/// Both sides put its ships aside then, each by itself and not in the same instant.
bool HasEventExpired(const ShipContractId& id, const GameModelContext& context) {
  const Shared<EventData> event = ShipContractExtensions::GetEvent(id.ContractListId, context);
  return event && event->Availability().HasExpired(context.ServerTime());
}

/// The player keeps a slot for one contract until they have had it: another ship comes.
void AwaitNext(const ShipContractId& id, const GameModelContext& context) {
  const auto contracts = context.Get<ShipContractModel>();
  // RemoveShipContract erases the slot of a one-time contract, so an empty record goes back under
  // the same id. A lasting slot is still in the model and is left alone; adding it again would
  // trigger another added event.
  if (!contracts->TryGet(id)) contracts->AddShipContract(ShipContractSlotSessionData::CreateEmpty(id));
}

}  // namespace

/// The slot is open from now on; the server sends its ship.
class ShipContractPurchaseCommand : public CommandBase<GameModelContext, ShipContractPurchaseInput> {
  const CommandOutput* Execute(const ShipContractPurchaseInput& input) override {
    const auto contracts = Context().Get<ShipContractModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto slot = ShipContractExtensions::GetDefinition(input, Context());
    // A slot that the player already has is refused, since AddShipContract would overwrite the
    // contract in it.
    if (!slot || contracts->TryGet(input)) return nullptr;
    // TryPay has to stand last: the || stops at an ended event before the price is asked for.
    if (HasEventEnded(input, Context()) || !warehouse->TryPay(slot->Price())) return nullptr;
    contracts->AddShipContract(ShipContractSlotSessionData::CreateEmpty(input));
    return CommandOutput::Server();
  }
};

class ShipContractActivateCommand : public CommandBase<GameModelContext, ShipContractActivateInput> {
  const CommandOutput* Execute(const ShipContractActivateInput& input) override {
    // The model decides: it refuses a missing slot, a slot without a definition, and one whose
    // AvailableTo has passed.
    return Answer(Context().Get<ShipContractModel>()->ActivateShipContract(input, Context().ServerTime()));
  }
};

/// A ship that is here already costs nothing, and stays longer.
class ShipContractSpeedUpCommand : public CommandBase<GameModelContext, ShipContractSpeedUpInput> {
  const CommandOutput* Execute(const ShipContractSpeedUpInput& input) override {
    const auto contracts = Context().Get<ShipContractModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const DateTime now = Context().ServerTime();
    const Shared<ShipContractSlotData> slot = contracts->TryGet(input);
    // ArrivalInTime gives zero for a slot without ArrivalAt, so without this check an empty slot
    // would be priced like a ship that is already here.
    if (!slot || !slot->Session->ArrivalAt || HasEventExpired(input, Context())) return nullptr;
    const auto list = Context().Definitions().Get<ShipContractListDefinition>(input.ContractListId);
    // The price follows the seconds still to wait, times the coefficient of the list. A ship due
    // in 90 seconds is priced for 90; one that came an hour ago is priced for 0, not for a
    // negative time.
    const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context(), slot->ArrivalInTime(now).TotalSeconds()) *
                            list->SpeedUpPriceCoefficient;
    if (!warehouse->TryPay(price)) return nullptr;
    // This activates the contract again, so one that is already open gets its full time counted
    // from now, up to AvailableTo.
    contracts->ShipContractSpeedUp(input, now);
    return CommandOutput::Server();
  }
};

/// Also after its time has run out, once it has been opened.
class ShipContractAcceptCommand : public CommandBase<GameModelContext, ShipContractAcceptInput> {
  const CommandOutput* Execute(const ShipContractAcceptInput& input) override {
    const auto contracts = Context().Get<ShipContractModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<ShipContractSlotData> slot = contracts->TryGet(input);
    // Only the opening is asked for, not IsExpired, so ExpireAt may lie in the past. An expired
    // event does refuse.
    if (!slot || !slot->WasActivated() || HasEventExpired(input, Context())) return nullptr;
    // Both references point into the session, which the local slot pointer keeps alive even after
    // the model has erased the slot below.
    const std::vector<ArticleVO>& conditions = slot->Session->Conditions;
    const RewardVO& reward = slot->Session->Reward;
    // The simulation weighs the reward against the conditions before the payment is tried; if it
    // fails, TryPay is not reached.
    if (!warehouse->SimulateChanges(ArticlesOf(reward), conditions) || !warehouse->TryPay(conditions)) return nullptr;
    GameModelExtensions::AddReward(Context(), reward);
    // Accepting has to come before removing: a one-time slot is gone after the removal, and
    // AcceptShipContract would then find nothing and trigger no event.
    contracts->AcceptShipContract(input, Context().ServerTime());
    contracts->RemoveShipContract(input, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class ShipContractRejectCommand : public CommandBase<GameModelContext, ShipContractRejectInput> {
  const CommandOutput* Execute(const ShipContractRejectInput& input) override {
    // The removal is tried first in either case. If the slot is already gone, an expired event
    // still makes the answer a success, since this side may have cleared it before the command
    // ran. A rejected one-time slot does not come back, as AwaitNext is not called.
    return Answer(Context().Get<ShipContractModel>()->RemoveShipContract(input, Context().ServerTime()) ||
                  HasEventExpired(input, Context()));
  }
};

/// The screen shows how long the next free replacement has to wait; here it is not asked.
class ShipContractReplaceCommand : public CommandBase<GameModelContext, ShipContractReplaceInput> {
  const CommandOutput* Execute(const ShipContractReplaceInput& input) override {
    const auto contracts = Context().Get<ShipContractModel>();
    // The event is checked first because ReplaceShipContract already changes the model: it sets
    // the next free instant and empties the slot.
    if (HasEventEnded(input, Context()) || !contracts->ReplaceShipContract(input, Context().ServerTime()))
      return nullptr;
    AwaitNext(input, Context());
    return CommandOutput::Server();
  }
};

class ShipContractReplaceInstantlyCommand : public CommandBase<GameModelContext, ShipContractReplaceInstantlyInput> {
  const CommandOutput* Execute(const ShipContractReplaceInstantlyInput& input) override {
    const auto contracts = Context().Get<ShipContractModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    // A video counts as one article. For gems the amount is overwritten from the replacement
    // definition, and other articles are refused.
    ArticleVO price{input.ArticleId, 1};
    if (input.ArticleId == SpecialArticles::Gems) {
      price.Amount = Context().Definitions().GetReplacementDefinition(ReplacementType::ShipContract)->ReplaceGemAmount;
    } else if (input.ArticleId != SpecialArticles::VideoReward) {
      return nullptr;
    }
    if (HasEventEnded(input, Context()) || !warehouse->HasEnough(price)) return nullptr;
    // The model can still refuse a video whose waiting time is running, so the price is checked
    // above but removed only after the replacement has succeeded.
    if (!contracts->ReplaceShipContractInstantly(input, Context().ServerTime(), input.ArticleId)) return nullptr;
    warehouse->Remove(price);
    AwaitNext(input, Context());
    return CommandOutput::Server();
  }
};

// Each input struct of the header has its command here; the message that comes from the server is
// registered separately below.
void RegisterShipContractCommands(Commands& commands) {
  commands.Add<ShipContractPurchaseCommand>({.CommandName = "ShipContract:Purchase"});
  commands.Add<ShipContractActivateCommand>({.CommandName = "ShipContract:Activate"});
  commands.Add<ShipContractSpeedUpCommand>({.CommandName = "ShipContract:SpeedUp"});
  commands.Add<ShipContractAcceptCommand>({.CommandName = "ShipContract:Accept"});
  commands.Add<ShipContractRejectCommand>({.CommandName = "ShipContract:Reject"});
  commands.Add<ShipContractReplaceCommand>({.CommandName = "ShipContract:Replace"});
  commands.Add<ShipContractReplaceInstantlyCommand>({.CommandName = "ShipContract:ReplaceInstantly"});
}

struct NewShipContractReceivedData {
  Shared<ShipContractSlotSessionData> Contract;
};
BOOST_DESCRIBE_STRUCT(NewShipContractReceivedData, (), (Contract))

class NewShipContractReceivedCommand : public BackendCommandBase<GameModelContext, NewShipContractReceivedData> {
  void Execute(const NewShipContractReceivedData& data) override {
    // The slot need not exist: AddShipContract creates or overwrites the record under the id in
    // the contract, and ignores a null one.
    Context().Get<ShipContractModel>()->AddShipContract(data.Contract);
  }
};

void RegisterShipContractBackendCommands(BackendCommands& commands) {
  commands.Add<NewShipContractReceivedCommand>({.CommandName = "ShipContract:NewContract"});
}
