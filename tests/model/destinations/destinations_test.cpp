/*
 * Merges SQL definition rows with a JSON session in a small game world and checks what the
 * destination and location models answer. The rows give what can exist, the session what the
 * server has said about this player, and the tests look at records found in one, the other or
 * both. Time-dependent answers follow world.Now, which the tests move by hand. Model pointers stay
 * usable across these moves, so one object can be questioned before and after.
 */
#include <gmock/gmock.h>

#include "model/definitions/DestinationDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/destinations/LocationModel.h"
#include "model/jobs/JobModel.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainModel.h"
#include "model/trains/TrainRows.h"

namespace {

using testing::ElementsAre;
using testing::SizeIs;

TEST(Destinations, EveryLocationWithARowHasOne) {
  // 51 and 52 share location 5, while 53 names location 99, which is reported as not found below.
  const std::string shared = std::string(TrainRows) +
                             "INSERT INTO destination (id, location_id, capacity, train_limit) VALUES (51, 5, -1, -1),"
                             "(52, 5, 5, -1), (53, 99, 5, -1);";
  GameWorld world(shared, R"({"destinations": [{"DefinitionId": 52, "LocationId": 5, "Multiplier": 3},
                                               {"DefinitionId": 9, "LocationId": 5}]})");
  const auto destinations = world.Get<DestinationModel>();
  // The order matters to ElementsAre: the session's records are matched first, then the rows
  // without a session record.
  EXPECT_THAT(world.Log.Faults(), ElementsAre("Destination Id=9 or Location Id=5 not found!",
                                              "Destination Id=53 or Location Id=99 not found!"));
  EXPECT_EQ(destinations->GetDestinationByLocationId(5)->Definition->Id, 52) << "the server's comes first";
  EXPECT_TRUE(destinations->GetDestinationById(51)) << "one that shares its location";
  EXPECT_FALSE(destinations->GetDestinationById(50));
  // The rejected 9 and 53 leave no entry behind.
  EXPECT_THAT(*destinations->Data, SizeIs(4));
  EXPECT_EQ(destinations->GetLimitTrainDestinationByRegion(1)->Definition->Id, 40);

  // Writing the merged list out and reading it back as the session must give the same four.
  // Otherwise the rows without a server record would be added again at each load.
  GameWorld later(shared, "{\"destinations\": " + reflect::WriteJson(*destinations->Data) + "}");
  EXPECT_THAT(*later.Get<DestinationModel>()->Data, SizeIs(4)) << "no more with each start";
}

TEST(Destinations, OpenAndCloseInTime) {
  GameWorld world(TrainRows, R"({"destinations": [{"DefinitionId": 50, "LocationId": 5,
                      "UnlockTime": "2030-01-01T12:00:00Z", "ExpirationTime": "2030-01-01T13:00:00Z"}],
                                 "trains": [{"InstanceId": 4, "DefinitionId": 4}]})");
  const auto model = world.Get<DestinationModel>();
  const Shared<DestinationData> timed = model->GetDestinationById(50);
  // The unlock instant itself does not count as open, but the expiration instant still does: one
  // hour on the destination is visible, one second later it is finished.
  EXPECT_FALSE(timed->IsVisible(world.Context));
  world.Now = world.Now.AddHours(1);
  EXPECT_TRUE(timed->IsVisible(world.Context));
  EXPECT_FALSE(timed->IsFinished(world.Now));
  world.Now = world.Now.AddSeconds(1);
  EXPECT_FALSE(timed->IsVisible(world.Context));
  EXPECT_TRUE(timed->IsFinished(world.Now));

  // The reference stays bound to the model's own train, so the world must outlive it.
  const TrainData& foreign = *world.Get<TrainModel>()->GetById(4);
  EXPECT_TRUE(timed->IsTrainSuitable(foreign, world.Context)) << "an event's region takes all trains";
  EXPECT_FALSE(model->GetDestinationById(30)->IsTrainSuitable(foreign, world.Context));
  EXPECT_TRUE(model->GetDestinationById(30)->IsVisible(world.Context));

  // The recorder has to exist before the changes, since it collects what is raised during its
  // lifetime.
  EventRecorder<DestinationModel::OnDestinationMultiplierChanged> changes(world);
  model->ChangeMultiplier(40, 4);
  model->ChangeMultiplier(40, 1);
  model->ChangeMultiplier(99, 1);
  // The result is 3 although 4 and then 1 were passed, so the argument is not simply what
  // PowerMultiplier returns.
  EXPECT_EQ(model->GetDestinationById(40)->PowerMultiplier(), 3);
  // Three calls leave two events; one of them passes unannounced.
  EXPECT_THAT(changes.Events, SizeIs(2));
}

TEST(Locations, TellWhatStandsThere) {
  // Location 3 is given two skins on purpose, to settle which entry counts.
  GameWorld world(TrainRows,
                  R"({"locations": {"Skins": [{"LocationId": 3, "SkinId": 5}, {"LocationId": 3, "SkinId": 8}]},
    "jobs": {"Jobs": [{"JobLocationId": 10, "Slot": 3, "RequiredArticle": {"Id": 100, "Amount": 5}}]}})");
  const auto locations = world.Get<LocationModel>();
  const Shared<JobData> job = world.Get<JobModel>()->GetJobs().at(0);
  // Comparing raw pointers proves that the location hands out the job model's own object and not a
  // copy.
  EXPECT_EQ(locations->GetInterfaceByLocationId(1), job.get());
  EXPECT_FALSE(locations->GetTripTargetByLocationId(1)) << "the player's level is too low";
  // The way by route must refuse just as the way by location does, or a trip could be started
  // through one and not the other.
  EXPECT_FALSE(locations->GetTripTargetByRoute({.RouteType = RouteType::Job, .DefinitionId = 10}));
  const auto gold = world.Get<DestinationModel>()->GetDestinationById(30);
  EXPECT_EQ(locations->GetInterfaceByLocationId(3), gold.get());
  EXPECT_EQ(locations->GetTripTargetByRoute({.RouteType = RouteType::Destination, .DefinitionId = 30}), gold.get());

  EventRecorder<LocationEvents::OnLocationSkinUpdated> changes(world);
  // With 5 and 8 listed for the same location, the later entry wins.
  EXPECT_EQ(locations->GetLocationSkinId(3), 8);
  EXPECT_TRUE(world.Process(UpdateLocationSkinInput{.LocationId = 3, .SkinId = 6}));
  // The skin event is read after a frame has passed, as events can be queued until then.
  world.NextFrame();
  EXPECT_EQ(locations->GetLocationSkinId(3), 6);
  EXPECT_EQ(changes.Events.at(0).SkinId, 6);
  // A location without a skin entry answers 0 instead of failing.
  EXPECT_EQ(locations->GetLocationSkinId(4), 0);
}

TEST(Destinations, ALimitWithoutATimeToRefreshShowsAFullBar) {
  // The UPDATE has no WHERE clause, so it takes the refresh time from the whole destination table.
  GameWorld world(
      std::string(TrainRows) + "UPDATE destination SET refresh_time = 0;",
      R"({"destinations": [{"DefinitionId": 40, "LocationId": 4, "TrainLimitRefreshTime": "2030-01-01T12:00:00Z"}]})");
  const Shared<DestinationData> limited = world.Get<DestinationModel>()->GetDestinationById(40);
  // The progress below says something about a reached limit, so the test stops here if it is not
  // reached.
  ASSERT_TRUE(limited->IsTrainLimitReached(world.Now));
  // With a refresh time of 0 there is no span to measure progress against; the expected answer is
  // a full 1.
  EXPECT_EQ(limited->GetTrainLimitNormalizedProgress(world.Now), 1);
}

}  // namespace
