/*
 * Lets the player buy a ticket for gems and use tickets, and takes in the server's changes to
 * them. Both player commands look up their category through FindCategory, refuse with nullptr
 * before anything has changed, and end with CommandOutput::Server(). Server messages go straight
 * to TicketModel::Update, which replaces what is known of the category.
 */
#include "model/ships/TicketCommands.h"

#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TicketDefinition.h"
#include "model/ships/TicketModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

/// None while ships are not called with tickets, or for an unknown category.
Row<TicketDefinition> FindCategory(GameModelContext& context, const std::string& category) {
  // Asking here shuts both commands at once while the model is inactive.
  if (!context.Get<TicketModel>()->IsActive()) return {};
  return context.Definitions().Find<TicketDefinition>(category);
}

}  // namespace

/// The ticket counts when the server says so.
class PurchaseTicket : public CommandBase<GameModelContext, PurchaseTicketData> {
  const CommandOutput* Execute(const PurchaseTicketData& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto definition = FindCategory(Context(), input.Category);
    if (!definition) return nullptr;
    // Rounding the negated price up and negating the result rounds the price down: 2.5 becomes
    // -2.5, then -2, then 2.
    const std::int32_t roundedDown = -definition->Article()->GemPrice.TimesRoundedUp(-1);
    const ArticleVO price{SpecialArticles::Gems, roundedDown};
    // TryPay comes last of the checks, since it takes the gems; the ticket is added only once they
    // are paid.
    if (!warehouse->TryPay(price)) return nullptr;
    warehouse->Add({definition->ArticleId, 1});
    return CommandOutput::Server();
  }
};

class UseTicketCommand : public CommandBase<GameModelContext, UseTicketData> {
  const CommandOutput* Execute(const UseTicketData& input) override {
    const auto tickets = Context().Get<TicketModel>();
    // One instant serves both check and removal, so the new lock is counted from the moment that
    // was checked.
    const DateTime now = Context().ServerTime();
    const auto definition = FindCategory(Context(), input.Category);
    if (!definition || !tickets->CanUse(definition->ArticleId, now)) return nullptr;
    tickets->Remove({definition->ArticleId, input.Count}, now);
    return CommandOutput::Server();
  }
};

void RegisterTicketCommands(Commands& commands) {
  commands.Add<PurchaseTicket>({.CommandName = "Ticket:Purchase"});
  commands.Add<UseTicketCommand>({.CommandName = "Ticket:Use"});
}

struct TicketChangedData {
  TicketSessionData Ticket;
};
BOOST_DESCRIBE_STRUCT(TicketChangedData, (), (Ticket))

class TicketChangedCommand : public BackendCommandBase<GameModelContext, TicketChangedData> {
  void Execute(const TicketChangedData& data) override { Context().Get<TicketModel>()->Update(data.Ticket); }
};

void RegisterTicketBackendCommands(BackendCommands& commands) {
  commands.Add<TicketChangedCommand>({.CommandName = "Ticket:Change"});
}
