/*
 * Turns the player's requests to a factory into checked changes of the models. Each command first
 * asks whether the factory, the order and the product allow the request, and returns nullptr if
 * they do not; only then do the models change and CommandOutput::Server() goes back. FactoryModel
 * changes the queue but neither pays nor stores goods, so both sides are joined here. The checks
 * have to come before the payment, because several methods of FactoryModel simply return when a
 * request does not fit. The helpers hold the shared rules for expired events, free slots and the
 * order in production.
 */
#include "model/factories/FactoryCommands.h"

#include "model/articles/ArticleUtils.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryModel.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"

// The level is asked here because FactoryModel::AcquireFactory adds whatever definition it gets.
class AcquireFactoryCommand : public CommandBase<GameModelContext, AcquireFactoryInput> {
  const CommandOutput* Execute(const AcquireFactoryInput& input) override {
    const auto factories = Context().Get<FactoryModel>();
    // A second entry with the same id could not be reached, since GetFactory returns the first
    // match.
    if (factories->GetFactory(input.FactoryId)) return nullptr;
    const auto definition = Context().Definitions().Find<FactoryDefinition>(input.FactoryId);
    if (!definition || Context().Get<PlayerModel>()->Level() < definition->LevelRequirement) return nullptr;
    factories->AcquireFactory(definition);
    return CommandOutput::Server();
  }
};

namespace {

/// None for the factory of an event that has expired: what it makes is gone.
Shared<FactoryData> FindOpenFactory(GameModelContext& context, std::int32_t factoryId) {
  // A factory without an event goes straight on to the lookup, which gives none if the player does
  // not own it. Collecting and cancelling do not come through here, so orders left in the factory
  // of an expired event can still be taken out.
  const Shared<EventData> event = context.Get<EventsModel>()->GetByFactoryId(factoryId);
  if (event && event->Availability().HasExpired(context.ServerTime())) return {};
  return context.Get<FactoryModel>()->GetFactory(factoryId);
}

/// The product that a factory with a free slot can be asked for, or none.
Row<ProductDefinition> FindProduct(GameModelContext& context, std::int32_t factoryId, std::int32_t articleId) {
  const Shared<FactoryData> factory = FindOpenFactory(context, factoryId);
  if (!factory || !factory->HasFreeSlot(context.ServerTime())) return {};
  return context.Definitions().GetProductDefinition(articleId, factoryId);
}

/// The order in production with the time that it still needs. None in the very instant in which the order before it
/// finishes: the queue would lose that one instead.
struct Running {
  Shared<ProductOrder> Order;
  TimeSpan Remaining;
};
std::optional<Running> FindRunning(GameModelContext& context, std::int32_t factoryId) {
  const DateTime now = context.ServerTime();
  const Shared<FactoryData> factory = FindOpenFactory(context, factoryId);
  if (!factory) return {};
  const Shared<ProductOrder> order = factory->GetCurrentProduct(now);
  // With orders that end at 10:00 and 10:30, at exactly 10:00 the current index is 1 but the
  // finished count is 0, so there is no answer. SpeedUpProduct removes the order at the finished
  // count, which would be the one ending at 10:00.
  if (!order || factory->GetCurrentProductIndex(now) != factory->GetFinishedProductsCount(now)) return {};
  // GetCurrentProduct picks only orders with a finish time later than now, so the time is there
  // and the rest is above zero.
  return Running{order, *order->FinishTime - now};
}

// The product goes straight to the warehouse and its order leaves the queue, so nothing remains to
// be collected. Call it only after FindRunning has given an order: SpeedUpProduct looks for its
// order by itself, and that check makes sure that both mean the same one.
void Finish(GameModelContext& context, std::int32_t factoryId, const ArticleVO& product) {
  context.Get<WarehouseModel>()->Add(product);
  context.Get<FactoryModel>()->SpeedUpProduct(factoryId, context.ServerTime());
}

}  // namespace

class OrderProductCommand : public CommandBase<GameModelContext, OrderProductInput> {
  const CommandOutput* Execute(const OrderProductInput& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto product = FindProduct(Context(), input.FactoryId, input.ArticleId);
    // Payment comes last, after factory, slot and product are settled. AddProductOrder drops an
    // order without a free slot, and the articles would then be gone for nothing.
    if (!product || !warehouse->TryPay(product->Articles())) return nullptr;
    Context().Get<FactoryModel>()->AddProductOrder(input.FactoryId, input.ArticleId, Context().ServerTime());
    return CommandOutput::Server();
  }
};

/// Only for an order that lacks something: gems replace that part.
class OrderProductForGemsCommand : public CommandBase<GameModelContext, OrderProductForGemsInput> {
  // The same path as OrderProductCommand apart from the payment. The queued order does not record
  // how it was paid for.
  const CommandOutput* Execute(const OrderProductForGemsInput& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto product = FindProduct(Context(), input.FactoryId, input.ArticleId);
    if (!product || !warehouse->TryPayWithGems(product->Articles())) return nullptr;
    Context().Get<FactoryModel>()->AddProductOrder(input.FactoryId, input.ArticleId, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class CollectProductCommand : public CommandBase<GameModelContext, CollectProductInput> {
  const CommandOutput* Execute(const CollectProductInput& input) override {
    const auto factories = Context().Get<FactoryModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    // One reading of the clock serves both the check and the removal. CollectProduct asks again
    // whether the order is done, and by then the product is already stored.
    const DateTime now = Context().ServerTime();
    // GetFinishedProductOrder uses the factory without asking whether it exists.
    if (!factories->GetFactory(input.FactoryId)) return nullptr;
    const Shared<ProductOrder> order = factories->GetFinishedProductOrder(input.FactoryId, input.Index, now);
    // Without room the order stays in the queue and can be collected later.
    if (!order || !warehouse->CanAdd(order->Product)) return nullptr;
    warehouse->Add(order->Product);
    factories->CollectProduct(input.FactoryId, input.Index, now);
    return CommandOutput::Server();
  }
};

/// Gives everything back that the product takes, room or not. What was done is lost.
class CancelProductOrderCommand : public CommandBase<GameModelContext, CancelProductOrderInput> {
  const CommandOutput* Execute(const CancelProductOrderInput& input) override {
    const auto factories = Context().Get<FactoryModel>();
    const Shared<FactoryData> factory = factories->GetFactory(input.FactoryId);
    // The model erases at the index as given, so both bounds are tested here.
    if (!factory || input.Index < 0 || input.Index >= std::ssize(factory->Orders())) return nullptr;
    // This has to precede the removal: the articles are found through the order at this index,
    // where another one may stand afterwards.
    Context().Get<WarehouseModel>()->Add(factories->GetArticlesFromProduct(input.FactoryId, input.Index));
    factories->CancelProductOrder(input.FactoryId, input.Index, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class ExtendSlotsCommand : public CommandBase<GameModelContext, ExtendSlotsInput> {
  const CommandOutput* Execute(const ExtendSlotsInput& input) override {
    const auto factories = Context().Get<FactoryModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<FactoryData> factory = FindOpenFactory(Context(), input.FactoryId);
    // HasMaxSlots is also true for a factory without a definition, so GetSlotPrice can rely on
    // having one.
    if (!factory || factory->HasMaxSlots()) return nullptr;
    // The price depends on the present slot count and has to be read before ExtendSlots raises it.
    const ArticleVO price = factories->GetSlotPrice(input.FactoryId);
    if (!warehouse->TryPay(price)) return nullptr;
    factories->ExtendSlots(input.FactoryId, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class SpeedUpFactoryProductCommand : public CommandBase<GameModelContext, SpeedUpFactoryProductInput> {
  const CommandOutput* Execute(const SpeedUpFactoryProductInput& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const std::optional<Running> running = FindRunning(Context(), input.FactoryId);
    if (!running) return nullptr;
    // Only the rest counts: an order of 30 minutes that has run for 20 is priced by 600 seconds.
    const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context(), running->Remaining.TotalSeconds());
    if (!warehouse->TryPay(price)) return nullptr;
    Finish(Context(), input.FactoryId, running->Order->Product);
    return CommandOutput::Server();
  }
};

class SpeedUpFactoryProductWithVideoCommand
    : public CommandBase<GameModelContext, SpeedUpFactoryProductWithVideoInput> {
  const CommandOutput* Execute(const SpeedUpFactoryProductWithVideoInput& input) override {
    const auto factories = Context().Get<FactoryModel>();
    const DateTime now = Context().ServerTime();
    // The stored instant itself already allows a video. It is kept once for the player, so one
    // video makes all factories wait.
    if (factories->NextVideoSpeedUpAt() > now) return nullptr;
    const std::optional<Running> running = FindRunning(Context(), input.FactoryId);
    if (!running) return nullptr;
    // Set only when an order is certain to be finished, so that a request with nothing in
    // production does not start the wait.
    factories->SetNextVideoSpeedUpFromTime(now);
    Finish(Context(), input.FactoryId, running->Order->Product);
    return CommandOutput::Server();
  }
};

// The two commands that speed up are registered under names that differ from their class names, so
// search for the text here when following a request.
void RegisterFactoryCommands(Commands& commands) {
  commands.Add<AcquireFactoryCommand>({.CommandName = "Factory:AcquireFactory"});
  commands.Add<OrderProductCommand>({.CommandName = "Factory:OrderProduct"});
  commands.Add<OrderProductForGemsCommand>({.CommandName = "Factory:OrderProductForGems"});
  commands.Add<CollectProductCommand>({.CommandName = "Factory:CollectProduct"});
  commands.Add<CancelProductOrderCommand>({.CommandName = "Factory:CancelProductOrder"});
  commands.Add<ExtendSlotsCommand>({.CommandName = "Factory:ExtendSlots"});
  commands.Add<SpeedUpFactoryProductCommand>({.CommandName = "Factory:SpeedUpProduct"});
  commands.Add<SpeedUpFactoryProductWithVideoCommand>({.CommandName = "Factory:SpeedUpProductWithVideoReward"});
}
