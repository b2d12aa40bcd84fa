/*
 * Plays a timed event through game commands and checks what it asks for, sells and pays, both
 * during its days and after its end. A test sets up a table, carries out commands with Do, passes
 * them on with Send and then reads the models again. The table gives access to its own models and
 * to the server's, and ExpectAgreement is called where the two have to match. Tests move time by
 * setting Now, and use Restart to see what holds after a new start.
 */
#include <gmock/gmock.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/definitions/OfferTemporaryDispatcherDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/factories/FactoryCommands.h"
#include "model/goals/ContractListModel.h"
#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/ships/ShipContractCommands.h"
#include "model/ships/ShipContractModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/rules/Cargo.h"
#include "server/rules/Containers.h"
#include "server/support/Table.h"
#include "support/LogCapture.h"

namespace {

// The ids must match entries of the game's definitions, so they change together with those.
constexpr std::int32_t LanternFestival = 1, LanternPier = 11, OilWell = 21, LanternWorkshop = 10, NightHeron = 30;
constexpr std::int32_t Pinewood = 1, Timber = 100, Lanterns = 200, LampOil = 201;

class Festival : public testing::Test {
 protected:
  // A fault in the log fails a test even if its own expectations were met.
  void TearDown() override { EXPECT_THAT(_log.Faults(), testing::IsEmpty()); }
  std::int32_t Stock(std::int32_t article) const { return _table.Get<WarehouseModel>()->GetAmount(article); }
  /// A trip of the first train, there and back.
  template <class Input>
  void Travel(const Input& trip) {
    // A failed ASSERT leaves this helper but not its caller, which is why the loops that call
    // Travel also look at HasFailure.
    ASSERT_TRUE(_table.Do(trip));
    _table.Now = _table.Now.AddHours(1);
    // The result is not checked here. Callers judge the trip by the stock or by the reward that
    // follows.
    _table.Do(UnloadTrainInput{1});
  }

  // Declared before the table, so it is there when the table is built and outlives it.
  const LogCapture _log;
  Table _table{R"({"player": {"PlayerId": "1001", "PlayerLevel": 6}, "jobs": {"Jobs": []}})"};
};

TEST_F(Festival, LanternsAreMadeAskedForAndBringLightEachTime) {
  // Three seasons in a row show that the event can be activated again and still pays after it has
  // been played once.
  for (int season = 1; season <= 3 && !HasFailure(); ++season) {
    ASSERT_TRUE(_table.Do(ActivateEventCommandInput{LanternFestival}));
    _table.Send();
    const auto job = _table.Get<JobModel>()->GetJobByJobLocationId(LanternPier);
    ASSERT_TRUE(job);
    EXPECT_EQ(job->AssociatedArticleId(), Lanterns);
    while (Stock(Lanterns) < job->GetRemainingAmount() && !HasFailure()) {
      // Fetches whichever of the two goods is scarcer. With 40 timber and 60 oil the train goes to
      // Pinewood; with equal stocks, as at 0 and 0, it goes to the oil well.
      const bool needsTimber = Stock(Timber) < Stock(LampOil);
      Travel(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = needsTimber ? Pinewood : OilWell});
      while (_table.Do(OrderProductInput{LanternWorkshop, Lanterns})) continue;
      // Orders need time before they can be collected. Both inner loops repeat their command until
      // it is refused, so a round places and collects as much as it can.
      _table.Now = _table.Now.AddHours(1);
      while (_table.Do(CollectProductInput{LanternWorkshop, 0})) continue;
    }
    // Read before the delivery, so that the comparison below sees just what the job brought.
    const std::int32_t light = Stock(SpecialArticles::EventPoint);
    Travel(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = LanternPier});
    EXPECT_TRUE(_table.Do(CollectJobRewardInput{LanternPier}));
    _table.Send();
    EXPECT_GT(Stock(SpecialArticles::EventPoint), light);
    _table.ExpectAgreement();
    // Ten days take the clock far enough for the next round to activate the event anew.
    _table.Now = _table.Now.AddDays(10);
    _table.Restart();
  }
}

TEST_F(Festival, OilThatComesHomeAfterItsEndNeedsNoRoom) {
  // Uses a table of its own, whose 200 timber leave a level 1 warehouse no room for the oil.
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 6},
                  "warehouse": {"Level": 1, "Articles": [{"Id": 100, "Amount": 200}]}})");
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  ASSERT_TRUE(table.Do(DispatchTrainToDestinationInput{1, OilWell}));
  table.Send();
  // The same train object is held through both attempts at unloading and must show the outcome of
  // the second.
  const Shared<TrainData> train = table.Get<TrainModel>()->GetById(1);
  table.Now = table.Now.AddHours(1);
  EXPECT_FALSE(table.Do(UnloadTrainInput{1})) << "the warehouse is full";
  // Goes by ExpiresAt rather than EndsAt, and one hour beyond it.
  table.Now = table.Get<EventsModel>()->Get(LanternFestival)->Availability().ExpiresAt.AddHours(1);
  EXPECT_TRUE(table.Do(UnloadTrainInput{1}));
  EXPECT_TRUE(train->IsDispatchable(table.Now));
  // The unloading that was refused before now succeeds because the oil is dropped, not because
  // room was found: none of it reaches the stock.
  EXPECT_EQ(table.Get<WarehouseModel>()->GetAmount(LampOil), 0);
  table.Send();
}

TEST_F(Festival, OrdersAndShipsPayForWhatTheyTake) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 15, "Articles": [
    {"Id": 2, "Amount": 900}, {"Id": 100, "Amount": 4000}, {"Id": 101, "Amount": 4000}, {"Id": 102, "Amount": 4000},
    {"Id": 103, "Amount": 4000}]}, "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]}})");
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  // Ordered by worth, so that walking through the map gives the rewards from the cheapest contract
  // to the dearest. Contracts of equal worth share an entry, and the last one seen counts.
  std::map<std::int32_t, std::int32_t> lightByWorth;
  for (int i = 0; i < 30; ++i) {
    // A copy, so that the loop has a list of its own while contracts are collected from the model.
    const ContractList contracts = *table.Get<ContractListModel>()->TryGetContractList(1);
    for (const auto& contract : contracts) {
      // Contracts with ids up to 3 are left out of the comparison but are still collected below.
      if (contract->ContractId > 3)
        lightByWorth[server::WorthOf(*table.Server, {contract->Conditions})] = contract->Reward[0].Amount;
      if (table.Get<ContractListModel>()->IsContractCompleted(*contract))
        table.Do(CollectContractInput{1, contract->ContractId});
    }
    table.Send();
  }
  // Sorted allows equal neighbours: rewards of 5, 5 and 7 pass, 5 and 4 do not. As a flat reward
  // would pass too, the next line demands that the dearest contract pays more than the cheapest.
  EXPECT_TRUE(std::ranges::is_sorted(lightByWorth, {}, [](const auto& pair) { return pair.second; }));
  EXPECT_GT(lightByWorth.rbegin()->second, lightByWorth.begin()->second);

  // Gives the gold paid per unit of worth, so that ships with different cargo can be compared. A
  // reward of 90 for goods worth 60 gives 1.5; without the cast the division would cut it to 1.
  const auto goldForWorth = [&](std::int32_t slot) {
    const ShipContractId id{2, slot};
    table.Do(ShipContractPurchaseInput{id});
    table.Send();
    const ShipContractSlotSessionData& contract = *table.Get<ShipContractModel>()->TryGet(id)->Session;
    return contract.Reward[0].Amount / static_cast<double>(server::WorthOf(*table.Server, contract.Conditions));
  };
  // If slot 2 pays 1.5 per unit of worth, slot 3 has to pay more than 3.
  EXPECT_GT(goldForWorth(3), 2 * goldForWorth(2)) << "the one that is chartered for each trip";
}

TEST_F(Festival, ItsOrdersMoveItsTrackForAsLongAsTheyTakeGoods) {
  constexpr std::int32_t LanternTrack = 1;
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 15, "Articles": [
    {"Id": 100, "Amount": 4000}, {"Id": 101, "Amount": 4000}, {"Id": 102, "Amount": 4000}]}})");
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  table.Send();
  // The days add up: the second pass takes place eight days after the activation, not seven.
  for (const double days : {1.0, 7.0}) {
    table.Now = table.Now.AddDays(days);
    table.Restart();
    // Both lambdas look the model up at each call, so they don't hold on to one from before a
    // restart.
    const auto light = [&] { return table.Get<WarehouseModel>()->GetAmount(SpecialArticles::EventPoint); };
    const auto progress = [&] { return table.Get<MilestoneModel>()->GetOrCreateMilestone(LanternTrack)->Progress(); };
    // This is the gap between stock and track progress, not an amount of light. It stays the same
    // if a reward raises both alike: 20 light and 5 progress give 15, and after a reward of 10 so
    // do 30 and 15.
    const std::int32_t before = light() - progress();
    const std::int32_t spent = light();
    const ContractList contracts = *table.Get<ContractListModel>()->TryGetContractList(1);
    for (const auto& contract : contracts) {
      if (table.Get<ContractListModel>()->IsContractCompleted(*contract))
        table.Do(CollectContractInput{1, contract->ContractId});
    }
    table.Send();
    // Without this the next check would also pass if no contract had been collected at all.
    EXPECT_GT(light(), spent) << days;
    EXPECT_EQ(light() - progress(), before) << days;
  }
}

TEST_F(Festival, ACharteredShipThatIsReplacedMakesWayForAnother) {
  constexpr ShipContractId Charter{2, 3};
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 15, "Articles": [
    {"Id": 2, "Amount": 900}]}, "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]}})");
  const auto slot = [&] { return table.Get<ShipContractModel>()->TryGet(Charter); };
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  ASSERT_TRUE(table.Do(ShipContractPurchaseInput{Charter}));
  table.Send();
  // The ways are tried in this order, each on the ship that the one before has left in the slot.
  const std::function<bool()> ways[]{
      [&] { return table.Do(ShipContractReplaceInput{Charter}); },
      [&] {
        return table.Do(ShipContractReplaceInstantlyInput{Charter, SpecialArticles::Gems});
      },
      [&] {
        return table.Do(ShipContractReplaceInstantlyInput{Charter, SpecialArticles::VideoReward});
      }};
  for (const double hours : {0.0, 1.0}) {  // while it is under way, and when it is here
    for (const auto& replace : ways) {
      // Adds nothing in the first pass and an hour before each way in the second, which gives the
      // ship time to arrive before it is activated.
      table.Now = table.Now.AddHours(hours);
      if (hours > 0) table.Do(ShipContractActivateInput{Charter});
      // Kept to show that a replacement puts another session into the slot instead of altering
      // this one.
      const auto before = slot()->Session;
      if (!replace()) continue;  // no video yet
      EXPECT_FALSE(table.Do(ShipContractPurchaseInput{Charter})) << "it is paid for";
      table.Send();
      // An ASSERT, because the lines below look into the slot.
      ASSERT_TRUE(slot());
      EXPECT_NE(slot()->Session, before);
      EXPECT_FALSE(slot()->IsAway());
      EXPECT_FALSE(slot()->WasActivated());
    }
  }
  table.Now = table.Now.AddDays(7);
  // A refused replacement must not cost anything, so the gems are counted before the three
  // attempts.
  const std::int32_t gems = table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gems);
  for (const auto& replace : ways) EXPECT_FALSE(replace()) << "no other comes after the festival";
  EXPECT_EQ(table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gems), gems);
  // Rejecting still works when replacing no longer does, and leaves the slot empty.
  EXPECT_TRUE(table.Do(ShipContractRejectInput{Charter}));
  table.Send();
  EXPECT_FALSE(slot());
}

TEST_F(Festival, AShipCharteredAtTheLastMomentComesInTime) {
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20}, "warehouse": {"Level": 15, "Articles": [
    {"Id": 2, "Amount": 900}]}, "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]}})");
  ASSERT_TRUE(table.Do(ActivateEventCommandInput{LanternFestival}));
  table.Send();
  const DateTime end = table.Get<EventsModel>()->Get(LanternFestival)->Availability().EndsAt;
  // Five minutes remain, and the ship has to arrive with more than three of them left, so its
  // voyage must take less than two.
  table.Now = end.AddMinutes(-5);
  ASSERT_TRUE(table.Do(ShipContractPurchaseInput{{2, 3}}));
  table.Send();
  const auto ship = table.Get<ShipContractModel>()->TryGet({2, 3});
  EXPECT_LT(*ship->Session->ArrivalAt, end.AddMinutes(-3));
  table.ExpectAgreement();

  // Sets the same late arrival in the table's models and in the server's, so that the two don't
  // differ when the restart has to bring it forward to before the end.
  ship->Session->ArrivalAt = table.Server->Models().Get<ShipContractModel>()->TryGet({2, 3})->Session->ArrivalAt =
      end.AddMinutes(4);
  table.Restart();
  EXPECT_LT(*table.Get<ShipContractModel>()->TryGet({2, 3})->Session->ArrivalAt, end) << "kept by an earlier version";
}

TEST_F(Festival, OfAnEarlierVersionSellsNothingAfterItsEndAndStillPaysForWhatWasDelivered) {
  constexpr std::int32_t Lamplighter = 21;
  // The saved event ends on 31 December and expires two days later, and the offer is saved with
  // that later date. The job has its 5 of 5 lanterns and was completed a day before it ran out.
  Table table(R"({"player": {"PlayerId": "1001", "PlayerLevel": 20},
    "events": {"Events": [{"UniqueId": "1", "EventId": 1, "ActivatesAt": "2029-12-24T00:00:00Z",
      "StartsAt": "2029-12-24T00:00:00Z", "EndsAt": "2029-12-31T00:00:00Z", "ExpiresAt": "2030-01-02T00:00:00Z",
      "ActivatedAt": "2029-12-24T00:00:00Z"}]},
    "shop": {"SpecialOffers": [{"DefinitionId": 21, "AvailableFrom": "2029-12-24T00:00:00Z",
      "ExpireAt": "2030-01-02T00:00:00Z", "SpecialOfferPacks": [{"DefinitionId": 21}]}]},
    "jobs": {"Jobs": [{"Id": "job-9", "JobLocationId": 11, "Slot": 9, "JobLevel": 1, "Multiplier": 1,
      "RequiredArticle": {"Id": 200, "Amount": 5}, "CurrentArticleAmount": 5, "TravelTime": "00:10:00",
      "ExpirationTime": "2029-12-31T00:00:00Z", "CompleteTime": "2029-12-30T00:00:00Z", "Requirements": [],
      "Reward": {"Items": [{"Id": 8, "Value": 3, "Amount": 70}]}}]}})");
  // The offer's own saved date must not be enough to sell it once the event has ended.
  EXPECT_FALSE(table.Do(BuySpecialOfferCommandInput{.OfferId = Lamplighter, .PackId = Lamplighter}));
  const std::int32_t gold = table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gold);
  EXPECT_TRUE(table.Do(CollectJobRewardInput{LanternPier}));
  // The 70 is the amount of the one reward item in the saved job.
  EXPECT_EQ(table.Get<WarehouseModel>()->GetAmount(SpecialArticles::Gold), gold + 70);
  table.Send();
}

TEST_F(Festival, ItsDispatcherNeverCostsMoreThanAnotherForTheDaysThatAreLeft) {
  constexpr std::int32_t Lamplighter = 21, PipForThreeDays = 11;
  ASSERT_TRUE(_table.Do(ActivateEventCommandInput{LanternFestival}));
  _table.Send();
  const Definitions& definitions = _table.Models->Definitions();
  const DateTime end = _table.Get<EventsModel>()->Get(LanternFestival)->Availability().EndsAt;
  const DateTime last = _table.Get<ShopModel>()->GetSpecialOfferById(Lamplighter)->Availability().ExpiresAt;
  const auto pip = definitions.Get<OfferTemporaryDispatcherDefinition>(PipForThreeDays);
  // Whoever buys at the last moment must still get at least as many days as the other dispatcher
  // offers. If that one lasts three days, or 259200 seconds, the offer has to close three days or
  // more before the end.
  EXPECT_GE((end - last).TotalSeconds(), pip->Duration);
  EXPECT_LE(definitions.Get<OfferSpecialPackDefinition>(Lamplighter)->Price().Amount, pip->PriceArticle().Amount);
}

TEST_F(Festival, ItsTrainLivesInTheDepotAndASecondOneIsWorthItsParts) {
  // Delivered twice by the server's rules, without a command from the table.
  for (int season = 1; season <= 2; ++season) server::DeliverTrain(*_table.Server, NightHeron);
  // The trains were added on the server's side; this request and the Send come before the table's
  // models are asked for them.
  _table.Ask("Game:Heartbeat", "{}");
  _table.Send();
  const auto trains = _table.Get<TrainModel>();
  const TrainList herons = trains->GetByDefinitionId(NightHeron);
  ASSERT_EQ(herons.size(), 2u);
  EXPECT_THAT(trains->GetTrainsByRegion(1), testing::IsSupersetOf(herons));
  EXPECT_TRUE(trains->StatCalculator().GetNextLevelUpgradePrice(*herons[0]));
  // One train is sent off and the other taken apart, so neither command gets in the way of the
  // other.
  EXPECT_TRUE(_table.Do(DispatchTrainToDestinationInput{herons[0]->Session->InstanceId, 1}));
  const std::int32_t parts = Stock(SpecialArticles::EpicTrainPart);
  EXPECT_TRUE(_table.Do(DismantleTrainInput{herons[1]->Session->InstanceId}));
  EXPECT_GT(Stock(SpecialArticles::EpicTrainPart), parts);
}

}  // namespace
