/*
 * Drives the train commands over TrainRows and the five trains of Fleet, and checks trips, jobs,
 * limits, unloading, upgrades, dismantling and the choice of trains. Expected numbers follow from
 * those rows: power 10, 20 and 30 by rarity, 100 units of room and 40 of article 100 at the start.
 * Each test has its own world and moves Now by hand, so arrivals and refreshes happen exactly at
 * the chosen instants. Handlers registered through Note share one list, which reveals the order of
 * events across types.
 */
#include <gmock/gmock.h>

#include "model/destinations/DestinationModel.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/jobs/JobModel.h"
#include "model/jobs/JobRequirementsEvaluator.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Trains 1 to 5, one of each kind, and a job for 50 of article 100.
constexpr const char* Fleet = R"({
  "warehouse": {"Level": 1, "Articles": [{"Id": 100, "Amount": 40}, {"Id": 2, "Amount": 10}]},
  "trains": [{"InstanceId": 1, "DefinitionId": 1}, {"InstanceId": 2, "DefinitionId": 2},
             {"InstanceId": 3, "DefinitionId": 3}, {"InstanceId": 4, "DefinitionId": 4},
             {"InstanceId": 5, "DefinitionId": 5}],
  "jobs": {"Jobs": [{"Id": "a", "JobLocationId": 10, "Slot": 1, "TravelTime": "00:10:00",
                     "RequiredArticle": {"Id": 100, "Amount": 50}}]}
})";

class TrainsTest : public testing::Test {
 protected:
  // Keeps the order of the list, so the tests can check sorting as well as membership.
  std::vector<std::int32_t> Ids(const TrainList& trains) {
    std::vector<std::int32_t> ids;
    for (const auto& train : trains) ids.push_back(train->Session->InstanceId);
    return ids;
  }
  template <class E>
  void Note(const std::string& name) {
    // The name is captured by value, since the argument may be a temporary that is gone when the
    // event comes. Notes add up until a test clears them.
    _world.Events.Register<E>([this, name](const E&) { _notes.push_back(name); });
  }

  // Comes first because the references below are taken from it while the fixture is being built.
  GameWorld _world{TrainRows, Fleet};
  engine::Ref<TrainModel> _trains = _world.Get<TrainModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();
  Shared<JobData> _job = _world.Get<JobModel>()->GetJobByJobLocationId(10);
  Shared<DestinationData> _gold = _world.Get<DestinationModel>()->GetDestinationById(30);
  Shared<DestinationData> _limited = _world.Get<DestinationModel>()->GetDestinationById(40);
  std::vector<std::string> _notes;
};

TEST_F(TrainsTest, TripsFollowTheClock) {
  const DateTime start = _world.Now;
  EXPECT_TRUE(_world.Process(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 30}));
  const Shared<TrainData> train = _trains->GetById(1);
  // The trip takes 2400 seconds, so progress is the elapsed minutes divided by 40. It is not
  // clamped: 10 minutes before departure give -0.25, and 60 minutes after it 1.5.
  const std::vector<std::pair<int, float>> progress{{-10, -0.25f}, {0, 0}, {20, 0.5f}, {40, 1}, {60, 1.5f}};
  for (const auto& [minutes, expected] : progress) {
    EXPECT_FLOAT_EQ(train->Route().GetCurrentTripProgress(start.AddMinutes(minutes)), expected) << minutes;
  }
  const DateTime arrival = start.AddMinutes(40);
  // Arrival belongs to the waiting state: one step before it the train still travels, at the
  // instant itself it can be unloaded.
  EXPECT_TRUE(train->IsOnTrip(arrival - TimeSpan(1)));
  EXPECT_TRUE(train->IsWaitingForUnload(arrival));
  EXPECT_EQ(train->GetLocationId(_world.Context), 3);
  EXPECT_EQ(train->Session->Purpose(), TrainPurposeEnum::People);

  // Departure equals arrival, and dividing by that length would be 0 / 0. Such a trip counts as
  // complete.
  RouteVO atOnce{.DepartureTime = start, .ArrivalTime = start};
  EXPECT_EQ(atOnce.GetCurrentTripProgress(start), 1) << "a trip without length";
}

// Goods leave the stock and count for the job at dispatch, not on arrival. The job needs 50: train
// 3 brings 30 of the 40 in stock, train 2 the last 10, and train 1 finishes it after more has been
// added.
TEST_F(TrainsTest, AJobTakesWhatThereIs) {
  Note<WarehouseModel::OnArticleChanged>("stock");
  Note<JobModel::OnJobFinishedEvent>("finished");
  Note<TrainModel::OnTrainDispatchedEvent>("dispatched");
  const auto send = [&](std::int32_t train) {
    return _world.Process(DispatchTrainsToJobInput{.TrainId = train, .JobLocationId = 10});
  };
  EXPECT_FALSE(send(4)) << "of another region";
  EXPECT_FALSE(send(9));
  EXPECT_TRUE(send(3));
  EXPECT_EQ(_warehouse->GetAmount(100), 10) << "the train carries 30";
  EXPECT_TRUE(send(2));
  EXPECT_EQ(_job->GetRemainingAmount(), 10) << "only 10 were left";
  EXPECT_FALSE(send(1)) << "nothing in stock";
  EXPECT_FALSE(_job->IsFinished());
  _warehouse->Add({100, 30});
  // Drops the notes of the earlier dispatches and of the added stock, so that only the last
  // dispatch is compared.
  _notes.clear();

  _world.Now = _world.Now.AddMinutes(5);
  EXPECT_FALSE(send(2)) << "still on its way";
  // Exactly one fault, so the refusals before it (another region, an unknown train, an empty
  // stock) were not logged as faults.
  EXPECT_THAT(_world.Log.Faults(), ElementsAre("SetOnTrip failed. Train already has a tripTarget. Train id: 2"));
  EXPECT_TRUE(send(1));
  // Stock changes first, then the job finishes, and only then is the dispatch announced. The
  // single "stock" also shows that the refused train 2 took nothing.
  EXPECT_THAT(_notes, ElementsAre("stock", "finished", "dispatched"));
  EXPECT_EQ(_warehouse->GetAmount(100), 20);
  // The last train left at minute 5 and travels for 10 minutes.
  EXPECT_EQ(_job->CompleteTime(), _world.Now.AddMinutes(10));
  EXPECT_TRUE(_trains->GetById(1)->IsEmpty());
  EXPECT_FALSE(_world.Process(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 20})) << "no job there";
}

// Destination 40 takes 3 trains per 600 seconds, counted from the first dispatch and not from the
// latest. The trips last only 60 seconds, so it is not the travelling trains that block the
// fourth.
TEST_F(TrainsTest, SomeDestinationsTakeSoManyTrainsInATime) {
  const auto send = [&](std::int32_t train) {
    return _world.Process(DispatchTrainToDestinationInput{.TrainId = train, .DestinationId = 40});
  };
  const DateTime start = _world.Now;
  EXPECT_TRUE(send(1));
  EXPECT_EQ(_trains->GetById(1)->TrainLoad(), (ArticleVO{101, 20})) << "power 10, multiplier 2";
  _world.Now = start.AddSeconds(10);
  EXPECT_TRUE(send(2));
  _world.Now = start.AddSeconds(20);
  EXPECT_TRUE(send(3));
  _trains->AddTrain(MakeShared<TrainSessionData>(TrainSessionData{.InstanceId = 6, .DefinitionId = 1}), false);
  _world.Now = start.AddSeconds(600);
  // The limit still holds at the refresh instant itself and is lifted only after it, as the step
  // of one second below shows.
  EXPECT_FALSE(send(6));
  EXPECT_EQ(_limited->GetTrainLimitRefreshTime(), _world.Now);
  EXPECT_FLOAT_EQ(_limited->GetTrainLimitNormalizedProgress(start.AddSeconds(300)), 0.5f);
  EXPECT_EQ(_trains->GetTripTargetDispatchErrorState(_world.Now, _limited),
            TrainModel::DispatchErrorState::LimitReachedInDestination);
  _world.Now = _world.Now.AddSeconds(1);
  // The count is of places still free, not of trains sent.
  EXPECT_EQ(_limited->GetTrainLimitCount(_world.Now), 3);
  EXPECT_TRUE(send(6));
}

TEST_F(TrainsTest, LookingAtALimitLeavesItAsItIs) {
  const auto send = [&](std::int32_t train) {
    return _world.Process(DispatchTrainToDestinationInput{.TrainId = train, .DestinationId = 40});
  };
  EXPECT_TRUE(send(1));
  const std::string state = _world.Saved("destinations");
  // At 600.4 seconds the two clocks disagree: Now is past the refresh at 600, while the context's
  // time leaves out the fraction and is not. Hence 2 free places by one and 3 by the other.
  _world.Now = _world.Now.AddSeconds(600.4);
  EXPECT_EQ(_limited->GetTrainLimitCount(_world.Context.ServerTime()), 2) << "the second in which it refreshes";
  EXPECT_EQ(_limited->GetTrainLimitCount(_world.Now), 3);
  // Asking for the count with a time past the refresh must not store the refresh, or merely
  // displaying a destination would change the saved state.
  EXPECT_EQ(_world.Saved("destinations"), state);
  EXPECT_TRUE(send(2));
  // The second dispatch runs on the context's time, at which the first window is not over yet, so
  // the window keeps its end of 12:00 plus 600 seconds.
  EXPECT_EQ(_limited->GetTrainLimitRefreshTime(), DateTime(2030, 1, 1, 12, 10)) << "the first train's, still";
}

TEST_F(TrainsTest, UnloadsAsMuchAsFits) {
  Note<WarehouseModel::OnArticleChanged>("stock");
  Note<TrainModel::OnTrainUnloadEvent>("unloaded");
  Note<TrainModel::OnTrainSentToDepotEvent>("free");
  EXPECT_TRUE(_world.Process(DispatchTrainToDestinationInput{.TrainId = 2, .DestinationId = 40}));
  EXPECT_FALSE(_world.Process(UnloadTrainInput{.TrainId = 2})) << "on its way";
  _world.Now = _world.Now.AddSeconds(60);
  // Stock rises to 75 of 100. The train brings 40 (power 20, multiplier 2), so 25 fit and 15 stay
  // on board. The 10 of article 2 take up no room.
  _warehouse->Add({100, 35});
  _notes.clear();

  EXPECT_TRUE(_world.Process(UnloadTrainInput{.TrainId = 2}));
  EXPECT_EQ(_warehouse->GetAmount(101), 25);
  EXPECT_EQ(_trains->GetById(2)->TrainLoad(), (ArticleVO{101, 15}));
  EXPECT_FALSE(_world.Process(UnloadTrainInput{.TrainId = 2})) << "no room";
  // The partial unload does not free the train, and the refused one after it adds no note.
  EXPECT_THAT(_notes, ElementsAre("stock", "unloaded"));
  _warehouse->Remove({100, 50});
  EXPECT_TRUE(_world.Process(UnloadTrainInput{.TrainId = 2}));
  // Only the last note is compared, because removing stock has added notes of its own.
  EXPECT_EQ(_notes.back(), "free");
  EXPECT_TRUE(_trains->GetById(2)->IsDispatchable(_world.Now));
}

// Train 3 arrives at 12:10 and train 2, sent five minutes later, at 12:15. Speeding up the later
// one moves the job's completion back to 12:10, and speeding up the other makes it collectable
// right away.
TEST_F(TrainsTest, ArrivesAtOnceForGems) {
  _world.Process(DispatchTrainsToJobInput{.TrainId = 3, .JobLocationId = 10});
  _warehouse->Add({100, 30});
  _world.Now = _world.Now.AddMinutes(5);
  _world.Process(DispatchTrainsToJobInput{.TrainId = 2, .JobLocationId = 10});
  const DateTime firstArrival = _trains->GetById(3)->GetArrivalTime();

  EXPECT_TRUE(_world.Process(SpeedUpTrainInput{.TrainId = 2}));
  EXPECT_EQ(_warehouse->GetAmount(2), 5) << "10 minutes are 5 gems";
  EXPECT_TRUE(_trains->GetById(2)->IsDispatchable(_world.Now));
  EXPECT_EQ(_job->CompleteTime(), firstArrival) << "the other train is still on its way";
  // A train that has already arrived cannot be sped up again, so no gems are taken twice.
  EXPECT_FALSE(_world.Process(SpeedUpTrainInput{.TrainId = 2}));
  _warehouse->Remove({2, 5});
  EXPECT_FALSE(_world.Process(SpeedUpTrainInput{.TrainId = 3})) << "no gems";
  // Exactly 30 seconds remain, which equals speed_up_free_limit, so the limit itself is still
  // free. The gems were removed before to prove that none are needed.
  _world.Now = firstArrival.AddSeconds(-30);
  EXPECT_TRUE(_world.Process(SpeedUpTrainInput{.TrainId = 3})) << "the last seconds are free";
  EXPECT_TRUE(_job->IsCollectable(_world.Now));
}

TEST_F(TrainsTest, UpgradesUpToTheHighestLevel) {
  EventRecorder<TrainModel::ITrainChangedEvent> changes(_world);
  // One short of article 7. The row for level 2 asks for 4 of article 6, 2 of article 7 and 100
  // gold: rows name the level to be reached, not the current one.
  _warehouse->Add(std::vector<ArticleVO>{{3, 100}, {6, 4}, {7, 1}});
  EXPECT_FALSE(_world.Process(UpgradeTrainInput{.TrainId = 1}));
  _warehouse->Add({7, 1});
  EXPECT_EQ(_trains->CountUpgradableShips(), 1);
  EXPECT_TRUE(_world.Process(UpgradeTrainInput{.TrainId = 1}));
  EXPECT_EQ(_trains->StatCalculator().GetPower(*_trains->GetById(1)), 15);
  // Amounts are not negative here, so a sum of 0 means that each of the three was used up exactly.
  EXPECT_EQ(_warehouse->GetAmount(3) + _warehouse->GetAmount(6) + _warehouse->GetAmount(7), 0);
  EXPECT_FALSE(_world.Process(UpgradeTrainInput{.TrainId = 1})) << "level 2 is its highest";
  // The two refused upgrades raise no event.
  ASSERT_EQ(changes.Events.size(), 1u);
  EXPECT_EQ(changes.Events[0].TrainId, 1);
}

TEST_F(TrainsTest, DismantlesAllOrNone) {
  // Sets up the cases directly: train 1 has an upgrade to give back, train 2 carries goods and
  // train 3 is travelling.
  _trains->GetById(1)->Session->Level = 2;
  _trains->GetById(2)->Session->TrainLoad = {101, 5};
  _world.Process(DispatchTrainToDestinationInput{.TrainId = 3, .DestinationId = 30});
  EventRecorder<WarehouseModel::OnArticleChanged> changes(_world);

  EXPECT_FALSE(_world.Process(DismantleTrainInput{.TrainId = 5})) << "an event's train";
  EXPECT_FALSE(_world.Process(DismantleTrainInput{.TrainId = 2})) << "loaded";
  EXPECT_FALSE(_world.Process(DismantleTrainsInput{{1, 2, 3}})) << "the third is on its way";
  EXPECT_FALSE(_world.Process(DismantleTrainsInput{{1, 2, 1}})) << "named twice";
  // A list is checked as a whole before anything happens: one unfit or repeated train leaves the
  // stock and the other trains untouched.
  EXPECT_THAT(changes.Events, IsEmpty());
  EXPECT_EQ(_trains->GetTrains().size(), 5u);

  EXPECT_TRUE(_world.Process(DismantleTrainsInput{{1, 2}}));
  // Train 1 took 7 parts for level 1 and 4 for level 2, 11 in all, and half of that is 5.5. Of
  // article 7 it returns 1 of its 2, and train 2 returns 2 for its 3. The gold of the upgrade is
  // not returned.
  EXPECT_EQ(_warehouse->GetAmount(6), 6) << "half of 11, rounded up";
  EXPECT_EQ(_warehouse->GetAmount(7), 3) << "half of 2 and half of 3";
  EXPECT_EQ(_warehouse->GetAmount(3), 0) << "no gold";
  EXPECT_THAT(Ids(_trains->GetTrains()), ElementsAre(3, 4, 5));
}

TEST_F(TrainsTest, AMassDismantleSparesTheBestOfEachKind) {
  const auto add = [&](std::int32_t id, std::int32_t definition, std::int32_t level) {
    _trains->AddTrain(
        MakeShared<TrainSessionData>(TrainSessionData{.InstanceId = id, .DefinitionId = definition, .Level = level}),
        true);
  };
  add(11, 1, 3);  // spares the others of kind 1
  add(12, 1, 1);
  add(21, 2, 1);  // equal to train 2: the first one stays
  add(31, 3, 1);  // too rare
  add(51, 5, 1);  // an event's
  // Train 11 has the highest level of kind 1, so 1 and 12 go. Train 4 is the only one of its kind
  // and stays.
  EXPECT_THAT(Ids(_trains->GetAllTrainsToDismantle()), ElementsAre(1, 12, 21));
  // Each train is rounded up on its own: 7 parts give 4, and trains 1 and 12 together 8, where
  // half of the combined 14 would be 7. Train 21 gives 2 of article 7 for its 3.
  EXPECT_THAT(_trains->PredictArticlesFromMassDismantle(), ElementsAre(ArticleVO{6, 8}, ArticleVO{7, 2}));
  // Once 21 is travelling it is the one that remains of kind 2, so train 2 may go although it was
  // the one kept before.
  _world.Process(DispatchTrainToDestinationInput{.TrainId = 21, .DestinationId = 30});
  EXPECT_THAT(Ids(_trains->GetAllTrainsToDismantle()), ElementsAre(1, 2, 12)) << "a busy train spares the free ones";

  using Error = TrainModel::DismantleErrorState;
  // Train 5 has a second of its kind, 51, and is still refused, so belonging to an event is a
  // reason of its own.
  const std::vector<std::pair<std::int32_t, Error>> errors{
      {1, Error::None}, {4, Error::LastOfKind}, {5, Error::EventTrain}, {21, Error::TrainEnRoute}};
  for (const auto& [id, error] : errors) EXPECT_EQ(_trains->CanBeDismantled(*_trains->GetById(id)), error) << id;
  EXPECT_TRUE(_trains->IsDepotLimitReached());
}

TEST_F(TrainsTest, OffersTheTrainsThatSuitAPlace) {
  const auto offered = [&](const Shared<ITripTarget>& target) {
    return Ids(_trains->GetTrainsOnTripOrUnloadForTripTarget(_world.Now, target, true));
  };
  // Trains 4 and 5 are missing, since they are not of the region of this place.
  EXPECT_THAT(offered(_gold), ElementsAre(3, 2, 1)) << "the strongest first";
  EXPECT_THAT(offered(nullptr), IsEmpty());
  EXPECT_THAT(_trains->GetSuitableTrainsForTripTarget(nullptr, {.Ordered = true}), IsEmpty());

  _world.Process(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 30});
  _world.Process(DispatchTrainToDestinationInput{.TrainId = 2, .DestinationId = 40});
  // Free trains come first, then those already travelling to the place asked for. Train 2 is on
  // its way to destination 40 and is left out.
  EXPECT_THAT(offered(_gold), ElementsAre(3, 1)) << "one travels elsewhere";
  EXPECT_THAT(Ids(_trains->GetOperatingTrainsByTripTarget(_gold)), ElementsAre(1));
  EXPECT_EQ(_trains->GetTrainWithEarliestArrival(), _trains->GetById(2));
  _world.Now = _world.Now.AddSeconds(60);
  // A train waiting to be unloaded heads the list for every place tried here, even one it was not
  // sent to, because emptying it makes it available.
  EXPECT_THAT(offered(_gold), ElementsAre(2, 3, 1)) << "one waits for being unloaded";
  TrainList doubled = _trains->GetTrains();
  std::ranges::copy(_trains->GetTrains(), std::back_inserter(doubled));
  // Without a place the idle trains are dropped, the waiting one comes before the travelling one,
  // and the duplicates of the doubled list disappear.
  EXPECT_THAT(Ids(_trains->OrderTrainList(doubled, nullptr)), ElementsAre(2, 1)) << "the busy ones, each once";
  EXPECT_EQ(_trains->GetDispatchableTrainsCount(), 3);
  _world.Process(DispatchTrainToDestinationInput{.TrainId = 3, .DestinationId = 30});
  // Train 2 has arrived but is not unloaded and still holds its slot, so with 1 and 3 the three
  // slots of the first dispatcher level are taken.
  EXPECT_TRUE(_trains->AreSlotsFull(_world.Now));
  EXPECT_THAT(offered(_job), ElementsAre(2)) << "only busy ones when nobody can go";
}

TEST_F(TrainsTest, SaysWhyNoTrainCanGo) {
  using Error = TrainModel::DispatchErrorState;
  const auto error = [&](const Shared<ITripTarget>& target) {
    return _trains->GetTripTargetDispatchErrorState(_world.Now, target);
  };
  EXPECT_EQ(error(nullptr), Error::TripTargetIsNull);
  EXPECT_EQ(error(_job), Error::None);
  // A target is locked only while its unlock time lies ahead. At the instant itself it is no
  // longer locked, but no train can be sent yet, hence the different answer.
  _job->Session()->UnlockTime = _world.Now;
  EXPECT_EQ(error(_job), Error::NoTrainsToDispatch) << "not at the very instant";
  _job->Session()->UnlockTime = _world.Now.AddSeconds(1);
  EXPECT_EQ(error(_job), Error::TripTargetIsLocked);
  // Passes the unlock time, so that the next answer is about the stock alone.
  _world.Now = _world.Now.AddSeconds(2);
  _warehouse->Remove({100, 40});
  EXPECT_EQ(error(_job), Error::NotEnoughArticles);
  for (const std::int32_t train : {1, 2, 3}) {
    _world.Process(DispatchTrainToDestinationInput{.TrainId = train, .DestinationId = 30});
  }
  // The stock is still empty, so full slots are reported ahead of missing articles. Changing the
  // order of these checks changes what the player is told.
  EXPECT_EQ(error(_job), Error::TrainSlotsFull);
}

TEST_F(TrainsTest, MeetsRequirements) {
  struct Case {
    std::vector<JobRequirementData> Requirements;
    std::int32_t PlayerRegion;
    std::vector<std::int32_t> Suitable;
  };
  // Gives the event's train a region in its own session data, apart from the region 1000 of its
  // definition.
  _trains->GetById(5)->Session->Region = 3;
  // Values of the same kind are alternatives, as rarity 2 or 3, while different kinds must all
  // hold: no train has both rarity 1 and era 2. A relative region is added to the player's and
  // does not fall below 1, so 2 - 5 still means region 1. Power is a minimum that includes its
  // value: 20 admits train 2, 21 does not. Names that are not known, such as "Region" with a
  // capital letter, exclude nothing.
  const std::vector<Case> cases{
      {{}, 1, {1, 2, 3, 4, 5}},
      {{{"region", 1000}}, 3, {5}},
      {{{"region", 2}}, 1, {4}},
      {{{"relative_region", -5}}, 2, {1, 2, 3}},
      {{{"relative_region", 1}}, 1, {4}},
      {{{"rarity", 2}, {"rarity", 3}}, 1, {2, 3}},
      {{{"rarity", 1}, {"era", 2}}, 1, {}},
      {{{"specific_train_id", 3}}, 1, {3}},
      {{{"event", 7}}, 1, {5}},
      {{{"power", 20}}, 1, {2, 3}},
      {{{"power", 21}}, 1, {3}},
      {{{"Region", 2}, {"capacity", 9}}, 1, {1, 2, 3, 4, 5}},
  };
  for (const Case& test : cases) {
    std::vector<std::int32_t> suitable;
    for (const auto& train : _trains->GetTrains()) {
      if (JobRequirementsEvaluator::CheckRequirements(test.Requirements, *train, test.PlayerRegion, _world.Context)) {
        suitable.push_back(train->Session->InstanceId);
      }
    }
    // Compares the whole list in the order of the trains, so a wrongly admitted train fails as
    // surely as a missing one. The message names the first requirement to tell the cases apart.
    EXPECT_EQ(suitable, test.Suitable) << (test.Requirements.empty() ? "none" : test.Requirements[0].ToString());
  }
}

}  // namespace
