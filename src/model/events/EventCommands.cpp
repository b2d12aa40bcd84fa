/*
 * Carries out what the player does with an event: taking part, alone or in a community's team,
 * closing it after it has expired, and buying from its shop. Each command first asks
 * EventsModel::Get for the event, which also gives none when the player's level is too low, and in
 * that case returns null with nothing changed. Both ways of taking part end in the same helper,
 * which tells the factory, event, warehouse and ship models in turn.
 */
#include "model/events/EventCommands.h"

#include "model/communities/CommunityModel.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ContainerModel.h"
#include "model/shop/ShopModel.h"
#include "model/warehouse/WarehouseModel.h"

EventShopPurchaseCommandInput::EventShopPurchaseCommandInput(const EventData& event, std::int32_t slot)
    : EventId(event.Id()), Slot(slot) {}

namespace {

/// What the event brings is the player's from now on.
const CommandOutput* Activate(GameModelContext& context, const EventDefinition& event) {
  context.Get<FactoryModel>()->ActivateEvent(event);
  // Stamps the event with the server's time. The notice it queues comes with the next frame, after
  // the warehouse and ship steps below are done.
  context.Get<EventsModel>()->ActivateEvent(event, context.ServerTime());
  context.Get<WarehouseModel>()->ActivateEvent(event.Id);
  context.Get<ShipContractModel>()->ActivateEvent(event);
  return CommandOutput::Server();
}

}  // namespace

class ActivateEventCommand : public CommandBase<GameModelContext, ActivateEventCommandInput> {
  const CommandOutput* Execute(const ActivateEventCommandInput& input) override {
    const Shared<EventData> event = Context().Get<EventsModel>()->Get(input.EventId);
    return event ? Activate(Context(), *event->Definition) : nullptr;
  }
};

class ActivateEventForTeamCommand : public CommandBase<GameModelContext, ActivateEventForTeamCommandInput> {
  const CommandOutput* Execute(const ActivateEventForTeamCommandInput& input) override {
    const Shared<EventData> event = Context().Get<EventsModel>()->Get(input.EventId);
    // Stops before the team is joined, so an event that is not found leaves the player's teams as
    // they were.
    if (!event) return nullptr;
    Context().Get<CommunityModel>()->RegisterPlayerToCommunityTeam(input.CommunityId, input.CommunityTeamId);
    return Activate(Context(), *event->Definition);
  }
};

class DeactivateEventCommand : public CommandBase<GameModelContext, DeactivateEventCommandInput> {
  const CommandOutput* Execute(const DeactivateEventCommandInput& input) override {
    const Shared<EventData> event = Context().Get<EventsModel>()->Get(input.EventId);
    if (!event) return nullptr;
    Context().Get<WarehouseModel>()->DeactivateEvent(input.EventId);
    // A list id of 0 means that the event has no ships to take away. The event itself stays in
    // EventsModel, with ActivatedAt untouched.
    if (const std::int32_t ships = event->Definition->ShipContractListId; ships != 0) {
      Context().Get<ShipContractModel>()->RemoveShipContracts(ships, Context().ServerTime());
    }
    return CommandOutput::Client();
  }
};

/// The shop stays open after the event. How often a slot can be bought is the server's to say.
class EventShopPurchaseCommand : public CommandBase<GameModelContext, EventShopPurchaseCommandInput> {
  const CommandOutput* Execute(const EventShopPurchaseCommandInput& input) override {
    const auto events = Context().Get<EventsModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<EventData> event = events->Get(input.EventId);
    // Only the start is checked, not the end, and that is what keeps late purchases possible.
    if (!event || !event->Availability().HasStarted(Context().ServerTime())) return nullptr;
    const auto item = Context().Definitions().GetGameEventShopItemDefinition(input.EventId, input.Slot);
    // Payment is the last check, because a refusal after it would cost the player the price for
    // nothing.
    if (!item || !warehouse->TryPay(item->PriceArticle())) return nullptr;

    const RewardVO reward = Context().Get<ShopModel>()->ScaleRewardArticlesByPlayerRegion(item->Reward());
    if (HasFlag(GameModelExtensions::AddReward(Context(), reward), RewardContent::Container)) {
      Context().Trigger(ContainerModel::OnContainerExpected{});
    }
    // Counted before the dispatch, so that a handler reading the slot already sees this purchase:
    // on the first one Count goes from 0 to 1.
    event->PurchaseShopItem(input.Slot);
    events->DispatchShopPurchaseEvent(event, input.Slot);
    return CommandOutput::Server();
  }
};

void RegisterEventCommands(Commands& commands) {
  commands.Add<ActivateEventCommand>({.CommandName = "Event:Activate"});
  commands.Add<ActivateEventForTeamCommand>({.CommandName = "Event:ActivateForTeam"});
  commands.Add<DeactivateEventCommand>();
  commands.Add<EventShopPurchaseCommand>({.CommandName = "Shop:Event:PurchaseItem", .SendImmediately = true});
}
