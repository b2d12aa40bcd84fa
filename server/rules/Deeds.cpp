/*
 * Turns events of the models into progress, in two steps. While a command runs, the handlers only
 * note deeds and gained articles; Count later passes both on to CountAction and CountArticle and
 * starts afresh.
 */
#include "server/rules/Deeds.h"

#include <utility>

#include "model/city/CityModelEvents.h"
#include "model/factories/FactoryModel.h"
#include "model/jobs/JobModel.h"
#include "model/ships/ShipContractModel.h"
#include "model/ships/ShipModel.h"
#include "model/trains/TrainModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Progress.h"

namespace server {

// The handlers hold this object's address, so it must neither move nor go away while events can
// still reach them.
Deeds::Deeds(EventAggregator& events) {
  Listen<TrainModel::OnTrainDispatchedEvent>(events, "train_dispatch");
  Listen<TrainModel::OnTrainSentToDepotEvent>(events, "train_collect");  // once the last of its load is off
  Listen<TrainModel::OnTrainUpgraded>(events, "train_upgrade");
  Listen<JobModel::OnJobRewardCollectedEvent>(events, "job_collect");
  Listen<FactoryModel::OnProductCollectedEvent, FactoryModel::OnProductSpeedUpEvent>(events, "factory_collect");
  Listen<ShipModel::OnShipAcceptedEvent, ShipContractModel::OnShipContractAcceptedEvent>(events, "ship_accept");
  Listen<CityModelEvents::OnCityBuildingUpgradedEvent, CityModelEvents::OnCityBuildingLeveledUpEvent>(events,
                                                                                                      "city_upgrade");
  events.Register<WarehouseModel::OnArticleChanged>([this](const WarehouseModel::OnArticleChanged& event) {
    // Spending does not lower the sum: +5, -3 and +2 count as 7 gained.
    if (event.Amount > 0) _gained[event.ArticleId] += event.Amount;
  });
  // What comes back was the player's before.
  events.Register<FactoryModel::OnProductCancelledEvent>(
      [this](const FactoryModel::OnProductCancelledEvent&) { _gained.clear(); });
}

// Keeps a view of the name, not a copy, so the text has to outlive the object, as the literals
// above do.
template <class... TEvents>
void Deeds::Listen(EventAggregator& events, std::string_view deed) {
  (events.Register<TEvents>([this, deed](const TEvents&) { _done.push_back(deed); }), ...);
}

void Deeds::Count(World& game) {
  // Both lists are emptied before they are walked, so whatever the counting itself sets off goes
  // into the new ones and waits for the next Count.
  for (const std::string_view deed : std::exchange(_done, {})) CountAction(game, deed, 1);
  for (const auto& [id, amount] : std::exchange(_gained, {})) {
    CountArticle(game, id, amount);
    // Gold counts twice, as an article and as a deed of its own.
    if (id == SpecialArticles::Gold) CountAction(game, "gold_collect", amount);
  }
}

}  // namespace server
