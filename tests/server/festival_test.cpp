#include <gmock/gmock.h>

#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/goals/ContractListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Turn.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"

namespace {

constexpr std::int32_t LanternFestival = 1, LanternPier = 11, OilWell = 21, LanternWorkshop = 10, NightHeron = 30;
constexpr std::int32_t Pinewood = 1, Timber = 100, Lanterns = 200, LampOil = 201;

class Festival : public testing::Test {
 protected:
  void TearDown() override { EXPECT_THAT(_log.Faults(), testing::IsEmpty()); }
  std::int32_t Stock(std::int32_t article) const { return _table.Get<WarehouseModel>()->GetAmount(article); }
  /// A trip of the first train, there and back.
  template <class Input>
  void Travel(const Input& trip) {
    ASSERT_TRUE(_table.Do(trip));
    _table.Now = _table.Now.AddHours(1);
    _table.Do(UnloadTrainInput{1});
  }

  const LogCapture _log;
  Table _table{R"({"player": {"PlayerId": "1001", "PlayerLevel": 3}, "jobs": {"Jobs": []}})"};
};

TEST_F(Festival, LanternsAreMadeAskedForAndBringLightEachTime) {
  for (int season = 1; season <= 3 && !HasFailure(); ++season) {
    ASSERT_TRUE(_table.Do(ActivateEventCommandInput{LanternFestival}));
    _table.Send();
    const auto job = _table.Get<JobModel>()->GetJobByJobLocationId(LanternPier);
    ASSERT_TRUE(job);
    EXPECT_EQ(job->AssociatedArticleId(), Lanterns);
    while (Stock(Lanterns) < job->GetRemainingAmount() && !HasFailure()) {
      const bool needsTimber = Stock(Timber) < Stock(LampOil);
      Travel(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = needsTimber ? Pinewood : OilWell});
      while (_table.Do(OrderProductInput{LanternWorkshop, Lanterns})) continue;
      _table.Now = _table.Now.AddHours(1);
      while (_table.Do(CollectProductInput{LanternWorkshop, 0})) continue;
    }
    const std::int32_t light = Stock(SpecialArticles::EventPoint);
    Travel(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = LanternPier});
    EXPECT_TRUE(_table.Do(CollectJobRewardInput{LanternPier}));
    _table.Send();
    EXPECT_GT(Stock(SpecialArticles::EventPoint), light);
    _table.ExpectAgreement();
    _table.Now = _table.Now.AddDays(10);
    _table.Restart();
  }
}

TEST_F(Festival, OrdersAndShipsPayForWhatTheyTake) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 15, "Articles": [
    {"Id": 2, "Amount": 900}, {"Id": 100, "Amount": 4000}, {"Id": 101, "Amount": 4000}, {"Id": 102, "Amount": 4000},
    {"Id": 103, "Amount": 4000}]}, "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]}})");
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  std::map<std::int32_t, std::int32_t> lightByWorth;
  for (int i = 0; i < 30; ++i) {
    const ContractList contracts = *table.Get<ContractListModel>()->TryGetContractList(1);
    for (const auto& contract : contracts) {
      if (contract->ContractId > 3)
        lightByWorth[server::WorthOf(*table.Server, {contract->Conditions})] = contract->Reward[0].Amount;
      if (table.Get<ContractListModel>()->IsContractCompleted(*contract))
        table.Do(CollectContractInput{1, contract->ContractId});
    }
    table.Send();
  }
  EXPECT_TRUE(std::ranges::is_sorted(lightByWorth, {}, [](const auto& pair) { return pair.second; }));
  EXPECT_GT(lightByWorth.rbegin()->second, lightByWorth.begin()->second);

  const auto goldForWorth = [&](std::int32_t slot) {
    const ShipContractId id{2, slot};
    table.Do(ShipContractPurchaseInput{id});
    table.Send();
    const ShipContractSlotSessionData& contract = *table.Get<ShipContractModel>()->TryGet(id)->Session;
    return contract.Reward[0].Amount / static_cast<double>(server::WorthOf(*table.Server, contract.Conditions));
  };
  EXPECT_GT(goldForWorth(3), 2 * goldForWorth(2)) << "the one that is chartered for each trip";
}

TEST_F(Festival, ItsTrainLivesInTheDepotAndASecondOneIsWorthItsParts) {
  for (int season = 1; season <= 2; ++season) server::DeliverTrain(*_table.Server, NightHeron);
  _table.Ask("Game:Heartbeat", "{}");
  _table.Send();
  const auto trains = _table.Get<TrainModel>();
  const TrainList herons = trains->GetByDefinitionId(NightHeron);
  ASSERT_EQ(herons.size(), 2u);
  EXPECT_THAT(trains->GetTrainsByRegion(1), testing::IsSupersetOf(herons));
  EXPECT_TRUE(trains->StatCalculator().GetNextLevelUpgradePrice(*herons[0]));
  EXPECT_TRUE(_table.Do(DispatchTrainToDestinationInput{herons[0]->Session->InstanceId, 1}));
  const std::int32_t parts = Stock(SpecialArticles::EpicTrainPart);
  EXPECT_TRUE(_table.Do(DismantleTrainInput{herons[1]->Session->InstanceId}));
  EXPECT_GT(Stock(SpecialArticles::EpicTrainPart), parts);
}

}  // namespace
