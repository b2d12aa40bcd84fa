/*
 * Lets the player discard articles and raise the warehouse level, with stock or with gems. Each
 * command first runs its checks against the models and returns null without a change when one
 * fails. Only then does it alter the warehouse and return the server output.
 */
#include "model/warehouse/WarehouseCommands.h"

#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/warehouse/WarehouseModel.h"

class SellArticleCommand : public CommandBase<GameModelContext, SellArticleInput> {
  const CommandOutput* Execute(const SellArticleInput& input) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const ArticleVO sold{input.ArticleId, input.Amount};
    // An amount below 1 must be refused, as removing a negative amount would add stock. GetMissing
    // counts articles of a closed event as absent, so those cannot be sold either.
    if (input.Amount < 1 || warehouse->GetMissing(sold).Amount > 0) return nullptr;
    warehouse->Remove(sold);  // nobody pays for it
    return CommandOutput::Server();
  }
};

class UpgradeWarehouseCommand : public CommandBase<GameModelContext, UpgradeWarehouseInput> {
  const CommandOutput* Execute(const UpgradeWarehouseInput&) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto next = warehouse->GetNextLevelDefinition();
    if (!next || !HasPopulation(next->RequiredPopulationLimit())) return nullptr;
    // Paying is the last check because it already takes the articles; after it nothing may refuse
    // the upgrade.
    if (!warehouse->TryPay(next->UpgradePrice())) return nullptr;
    warehouse->UpgradeWarehouse();
    return CommandOutput::Server();
  }

  // An active city loop compares its maximum population, not the currently free one. Otherwise the
  // stocked Population article counts, and a requirement of 0 passes without a lookup.
  bool HasPopulation(std::int32_t required) const {
    if (Context().Get<CityLoopModel>()->IsActive()) return Context().Get<PopulationModel>()->MaxCount() >= required;
    return required == 0 || Context().Get<WarehouseModel>()->GetAmount(SpecialArticles::Population) >= required;
  }
};

class UpgradeWarehouseForGemsCommand : public CommandBase<GameModelContext, UpgradeWarehouseForGemsInput> {
  const CommandOutput* Execute(const UpgradeWarehouseForGemsInput&) override {
    const auto warehouse = Context().Get<WarehouseModel>();
    const auto next = warehouse->GetNextLevelDefinition();
    // The server compares with the city loop's population here, whether or not it is active.
    if (!next || Context().Get<PopulationModel>()->MaxCount() < next->RequiredPopulationLimit()) return nullptr;
    // This also refuses when nothing is missing, so a price fully in stock has to go through the
    // ordinary upgrade.
    if (!warehouse->TryPayWithGems(next->UpgradePrice())) return nullptr;
    warehouse->UpgradeWarehouse();
    return CommandOutput::Server();
  }
};

void RegisterWarehouseCommands(Commands& commands) {
  commands.Add<SellArticleCommand>({.CommandName = "Warehouse:RemoveArticle"});
  commands.Add<UpgradeWarehouseCommand>({.CommandName = "Warehouse:Upgrade"});
  commands.Add<UpgradeWarehouseForGemsCommand>({.CommandName = "Warehouse:UpgradeForGems"});
}
