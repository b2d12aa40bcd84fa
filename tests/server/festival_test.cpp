#include <gmock/gmock.h>

#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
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
