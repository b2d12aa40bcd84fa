/*
 * Covers the life of a job: arrival by push, trains bringing the goods, collection, replacement
 * and expiry. Most tests share a fixture with one train and a small stock, add jobs by message or
 * directly to the job model, and then act through commands. Those name a job only by its location,
 * so a leftover job at the same place would get in the way of the next. Time is moved by hand,
 * which lets the tests check the limits to a single tick.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include "model/jobs/JobCommands.h"
#include "model/jobs/JobModel.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "model/trains/TrainRows.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

// The value by which the model says that there is no upper bound, both for the amount still to
// deliver and for the experience a job may pay.
constexpr std::int32_t NoLimit = INT32_MAX;

// Each test gets a fresh instance and so a world of its own. The world must stay the first member,
// because the two model references are initialised from it in order of declaration.
class JobsTest : public testing::Test {
 protected:
  GameWorld _world{TrainRows, R"({
    "warehouse": {"Level": 1, "Articles": [{"Id": 100, "Amount": 40}, {"Id": 2, "Amount": 7}]},
    "trains": [{"InstanceId": 2, "DefinitionId": 2}]})"};
  engine::Ref<JobModel> _jobs = _world.Get<JobModel>();
  engine::Ref<WarehouseModel> _warehouse = _world.Get<WarehouseModel>();

  /// A finished job at the first location.
  Shared<JobData> AddFinished(RewardVO reward) {
    // Full delivery, 5 of 5, makes the job finished, and a CompleteTime of now lets it be
    // collected without moving the clock.
    return _jobs->AddJob(MakeShared<JobSessionData>(JobSessionData{.Id = "f",
                                                                   .JobLocationId = 10,
                                                                   .RequiredArticle = {100, 5},
                                                                   .Reward = std::move(reward),
                                                                   .Slot = 1,
                                                                   .CurrentArticleAmount = 5,
                                                                   .CompleteTime = _world.Now}));
  }
};

TEST_F(JobsTest, TheServerAddsAndChangesThem) {
  EventRecorder<JobModel::OnJobReceivedEvent> received(_world);
  EventRecorder<JobModel::OnJobUpdated> updated(_world);
  _world.Push("Map:NewJob", R"({"Job": {"Id": "a", "JobLocationId": 10, "Slot": 2,
                                        "RequiredArticle": {"Id": 100, "Amount": 50}}})");
  // The new job is announced at once, without a frame in between. The test stops here if it isn't,
  // as the first event is read next.
  ASSERT_THAT(received.Events, SizeIs(1));
  const Shared<JobData> job = received.Events[0].Job;
  // Run after the arrival and again after the update: the region requirement, which neither
  // message contains, has to be there both times, and a Multiplier of 0 has to read as 1 just like
  // an absent one.
  const auto expectComplete = [&] {
    EXPECT_EQ(job->PowerMultiplier(), 1);
    EXPECT_EQ(job->GetRemainingAmount(), NoLimit) << "a single expedition takes what it can carry";
    EXPECT_THAT(job->Requirements(), ElementsAre(JobRequirementData{"region", 1}));
  };
  expectComplete();

  _world.Push("Job:Update", R"({"Job": {"Id": "a", "JobLocationId": 10, "Slot": 2, "JobLevel": 4, "Multiplier": 0,
                                        "RequiredArticle": {"Id": 100, "Amount": 60}}})");
  expectComplete();
  EXPECT_EQ(job->Session()->JobLevel, 4);
  // Updates, unlike arrivals, are announced with the next frame, although the session already
  // holds the new level.
  EXPECT_THAT(updated.Events, IsEmpty());
  _world.NextFrame();
  // The same object is kept through the update, so whoever holds the job sees its new session.
  EXPECT_EQ(updated.Events.at(0).Job, job);

  // An update for an unknown id creates no job; it leaves a line in the log.
  _world.Push("Job:Update", R"({"Job": {"Id": "b"}})");
  EXPECT_THAT(_world.Log.Faults(), ElementsAre("Failed to update job id=b"));
  // This job brings a requirement of its own, so no region requirement is added to it.
  _world.Push("Map:NewJob", R"({"Job": {"Id": "c", "JobLocationId": 10, "Slot": 1, "RequiredArticle": {"Id": 100},
                                        "Requirements": [{"Type": "event", "Value": 7}]}})");
  EXPECT_THAT(received.Events.at(1).Job->Requirements(), SizeIs(1)) << "an event chooses its trains";
}

TEST(Jobs, AreForTheTrainsOfTheirRegionWhateverItsId) {
  // Id 6 and ordering 3 differ on purpose: the requirement has to carry the ordering, and the two
  // would be confused unnoticed if they were equal.
  const std::string rows = std::string(TrainRows) + R"(
    INSERT INTO region_v2 (id, ordering, type_id, level_req) VALUES (6, 3, 1, 1);
    INSERT INTO job_location_v2 (job_location_id, location_id, region_id, level_from) VALUES (60, 1, 6, 1);)";
  GameWorld world(rows);
  const auto push = [&](const std::string& name) {
    world.Push(name, R"({"Job": {"Id": "a", "JobLocationId": 60, "Slot": 1, "RequiredArticle": {"Id": 100}}})");
    return world.Get<JobModel>()->GetJobs().front()->Requirements();
  };
  EXPECT_THAT(push("Map:NewJob"), ElementsAre(JobRequirementData{"region", 3}));
  EXPECT_THAT(push("Job:Update"), ElementsAre(JobRequirementData{"region", 3}));
}

TEST_F(JobsTest, ASingleExpeditionPaysForWhatItBrought) {
  EventRecorder<JobModel::OnJobFinishedEvent> finished(_world);
  const Shared<JobData> job = _jobs->AddJob(MakeShared<JobSessionData>(
      JobSessionData{.JobLocationId = 10,
                     .TravelTime = TimeSpan::FromMinutes(10),
                     .RequiredArticle = {100, 50},
                     .Reward = RewardVO({{ItemType::Article, 3, 50}, {ItemType::Container, 12, 1}}),
                     .Slot = 2}));
  // Of the 40 in stock the train carries 20, and one trip is all this job gets, so the requirement
  // shrinks from 50 to 20. The article reward shrinks with it, 50 * 20 / 50 = 20, while the
  // container stays whole.
  EXPECT_TRUE(_world.Process(DispatchTrainsToJobInput{.TrainId = 2, .JobLocationId = 10}));
  EXPECT_TRUE(job->IsFinished());
  EXPECT_EQ(job->RequiredArticle().Amount, 20);
  EXPECT_THAT(finished.Events, SizeIs(1));
  EXPECT_EQ(job->Reward(), RewardVO({{ItemType::Article, 3, 20}, {ItemType::Container, 12, 1}}));

  // The job is finished from the departure on, but collecting waits for the ten minutes of travel.
  // One tick earlier is refused, the exact moment is accepted.
  _world.Now = _world.Now.AddMinutes(10) - TimeSpan(1);
  EXPECT_FALSE(_world.Process(CollectJobRewardInput{.JobLocationId = 10}));
  _world.Now = _world.Now + TimeSpan(1);
  EXPECT_TRUE(_world.Process(CollectJobRewardInput{.JobLocationId = 10}));
  EXPECT_EQ(_warehouse->GetAmount(3), 20);
  EXPECT_THAT(_jobs->GetJobs(), IsEmpty());
}

TEST_F(JobsTest, AnUpdateLeavesTheTrainsOnTheirWay) {
  const auto push = [&](int amount, const char* completeTime) {
    _world.Push("Job:Update", fmt::format(R"({{"Job": {{"Id": "a", "JobLocationId": 10, "Slot": 1, "JobLevel": 4,
      "RequiredArticle": {{"Id": 100, "Amount": 20}}, "CurrentArticleAmount": {}, "CompleteTime": "{}"}}}})",
                                          amount, completeTime));
  };
  const Shared<JobData> job = _jobs->AddJob(MakeShared<JobSessionData>(
      JobSessionData{.Id = "a", .JobLocationId = 10, .RequiredArticle = {100, 20}, .Slot = 1}));
  ASSERT_TRUE(_world.Process(DispatchTrainsToJobInput{.TrainId = 2, .JobLocationId = 10}));
  ASSERT_TRUE(job->IsFinished());
  // This message knows nothing of the departure yet. Its job level is taken over, but its zero
  // amount and empty time must not undo the delivery.
  push(0, "0001-01-01T00:00:00Z");
  EXPECT_EQ(job->Session()->JobLevel, 4);
  EXPECT_TRUE(job->IsCollectable(_world.Now));
  // A later completion time in the message doesn't put off a job that can already be collected
  // here.
  push(20, "2030-01-01T13:00:00Z");
  EXPECT_TRUE(job->IsCollectable(_world.Now)) << "the train was sped up since";
}

TEST_F(JobsTest, RewardsNeedRoomAndExperienceHasItsCap) {
  const auto collect = [&] { return _world.Process(CollectJobRewardInput{.JobLocationId = 10}); };
  // Article 3 would fit and comes first in the reward, but the 61 of article 101 exceed the room,
  // so the reward is checked as a whole before any of it is paid.
  const Shared<JobData> job = AddFinished(RewardVO({{ItemType::Article, 3, 5}, {ItemType::Article, 101, 61}}));
  EXPECT_FALSE(collect()) << "room for 60";
  EXPECT_EQ(_warehouse->GetAmount(3), 0) << "nothing is granted in part";
  // Removed because the next job is at the same location, which is all the command goes by.
  _jobs->RemoveJob(job);

  // 200 is far more than the room of 60, so experience takes up no space in the warehouse.
  AddFinished(RewardVO(ItemVO{ItemType::Article, 1, 200}));
  EXPECT_EQ(_jobs->GetMaxJobXp(), NoLimit);
  EXPECT_TRUE(collect());
  EXPECT_EQ(_warehouse->GetAmount(1), 200);

  // At level 2 with 450 experience only 50 of the 200 are paid and the rest is dropped, which
  // leaves room for 0 more. The gold is still paid in full. A required amount of 0 makes the job
  // finished without any delivery.
  GameWorld veteran(TrainRows, R"({"player": {"PlayerLevel": 2}, "warehouse": {"Level": 1,
                                     "Articles": [{"Id": 1, "Amount": 450}]},
    "jobs": {"Jobs": [{"JobLocationId": 10, "Slot": 1, "RequiredArticle": {"Id": 100, "Amount": 0},
       "Reward": {"Items": [{"Id": 8, "Value": 1, "Amount": 200}, {"Id": 8, "Value": 3, "Amount": 5}]}}]}})");
  EventRecorder<WarehouseModel::OnArticleChanged> changes(veteran);
  EXPECT_TRUE(veteran.Process(CollectJobRewardInput{.JobLocationId = 10}));
  ASSERT_THAT(changes.Events, SizeIs(2));
  // The event tells the change, not the new total, and experience comes first as in the reward.
  EXPECT_EQ(changes.Events[0].Amount, 50);
  EXPECT_EQ(veteran.Get<JobModel>()->GetMaxJobXp(), 0);
}

TEST_F(JobsTest, CanBeReplaced) {
  const auto add = [&](std::int32_t delivered) {
    return _jobs->AddJob(MakeShared<JobSessionData>(JobSessionData{
        .JobLocationId = 10, .RequiredArticle = {100, 5}, .Slot = 1, .CurrentArticleAmount = delivered}));
  };
  const auto replaceFor = [&](std::int32_t article) {
    return _world.Process(ReplaceJobInstantlyInput{.JobLocationId = 10, .ArticleId = article});
  };
  // A finished job has a reward waiting, so neither the plain nor the video replacement may
  // discard it.
  const Shared<JobData> finished = add(5);
  EXPECT_FALSE(_world.Process(ReplaceJobInput{.JobLocationId = 10}));
  EXPECT_FALSE(replaceFor(16));
  _jobs->RemoveJob(finished);

  // A job with 4 of 5 delivered can still be replaced. The plain way starts a wait of 300 seconds
  // and leaves the time for videos untouched.
  add(4);
  EXPECT_TRUE(_world.Process(ReplaceJobInput{.JobLocationId = 10}));
  EXPECT_EQ(_jobs->RemainingTimeToNextJobReplacement(_world.Now), TimeSpan::FromSeconds(300));
  EXPECT_TRUE(_jobs->CanReplaceJob(_world.Now.AddSeconds(300)));
  EXPECT_EQ(_jobs->NextVideoReplaceAt(), DateTime::MinValue());

  add(0);
  EXPECT_FALSE(replaceFor(3)) << "only gems and videos replace a job at once";
  // Gems work in spite of the running wait and cost 7 - 3 = 4, so the second attempt falls one
  // short.
  EXPECT_TRUE(replaceFor(2));
  EXPECT_EQ(_warehouse->GetAmount(2), 3);
  add(0);
  EXPECT_FALSE(replaceFor(2)) << "3 of 4 gems";
  EXPECT_TRUE(replaceFor(16));
  EXPECT_EQ(_jobs->NextVideoReplaceAt(), _world.Now.AddSeconds(900));
  EXPECT_THAT(_jobs->GetJobs(), IsEmpty());
}

TEST_F(JobsTest, AreFoundWhileTheyAreActive) {
  const auto add = [&](JobSessionData session) {
    session.RequiredArticle = {100, 5};
    return _jobs->AddJob(MakeShared<JobSessionData>(session));
  };
  // Each of these three fails for a different reason, yet all stay in the full list: being
  // inactive hides a job but doesn't remove it.
  add({.JobLocationId = 10, .ExpirationTime = _world.Now - TimeSpan(1), .Slot = 1});
  add({.JobLocationId = 10, .Slot = 3});
  add({.JobLocationId = 20, .Slot = 1});
  EXPECT_THAT(_jobs->GetActiveJobs(), IsEmpty()) << "expired; of a higher level; at a locked location";
  EXPECT_THAT(_jobs->GetJobs(), SizeIs(3));
  // A job is still active at the very tick of its expiration. The lookup by location skips the
  // expired job added earlier and returns this one, the first active at location 10.
  const Shared<JobData> job = add({.JobLocationId = 10, .ExpirationTime = _world.Now, .Slot = 1});
  // No expiration time is set here, and the job is visible all the same.
  add({.JobLocationId = 10, .Slot = 1});
  EXPECT_EQ(_jobs->GetJobByJobLocationId(10), job);
  EXPECT_THAT(_jobs->GetVisibleJobs(), SizeIs(2));
}

TEST_F(JobsTest, TheSectionsTellWhatHasBecomeOfThePlayer) {
  _world.Push("Map:NewJob", R"({"Job": {"Id": "a", "JobLocationId": 10, "Slot": 1, "TravelTime": 60,
                                        "RequiredArticle": {"Id": 100, "Amount": 50}}})");
  _world.Process(DispatchTrainsToJobInput{.TrainId = 2, .JobLocationId = 10});
  // Added and removed again to show that the saved section follows both changes; the later world
  // must have train 2 alone.
  _world.Get<TrainModel>()->AddTrain(MakeShared<TrainSessionData>(TrainSessionData{.InstanceId = 3, .DefinitionId = 3}),
                                     true);
  _world.Get<TrainModel>()->RemoveTrain(3);
  const std::string trains = reflect::WriteJson(*_world.Get<TrainModel>()->Data);
  const std::string jobs = reflect::WriteJson(*_jobs->Data);

  // Only these two sections are handed over, so the trip and the 20 delivered can come from
  // nowhere else.
  GameWorld later(TrainRows, "{\"trains\": " + trains + ", \"jobs\": " + jobs + "}");
  EXPECT_THAT(later.Get<TrainModel>()->GetTrains(), SizeIs(1));
  EXPECT_TRUE(later.Get<TrainModel>()->GetById(2)->IsOnTrip(later.Now));
  EXPECT_EQ(later.Get<JobModel>()->GetJobByJobLocationId(10)->CurrentProgress(), 20);
  // Writing the loaded jobs once more has to give the same text, so nothing is lost or altered by
  // loading.
  EXPECT_EQ(reflect::WriteJson(*later.Get<JobModel>()->Data), jobs);
}

}  // namespace
