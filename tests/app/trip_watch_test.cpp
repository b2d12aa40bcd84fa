/*
 * Drives a running game frame by frame and checks what the presentation managers announce about
 * trips and jobs. Two tests register handlers that collect events in a list, then compare that
 * list before and after time is moved past the awaited moment. The job-line test reads popup text
 * instead, after playing the same location through three levels.
 */
#include "app/presentation/ActiveJobManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/screens/PopupManager.h"
#include "model/jobs/JobCommands.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using TripWatchTest = GameTest;

TEST_F(TripWatchTest, ReportsEachArrivalOnceOnEveryFourthFrame) {
  Game& game = Play(R"({"dispatcher": {"PermanentLevel": 2}})");
  PresentationContext& context = game.Presentation();
  // Shared ownership lets the handler, which is not unregistered here, keep the list alive beyond
  // this scope.
  const auto arrived = std::make_shared<std::vector<int>>();
  context.EventAggregator()->Register<ActiveTrainManager::OnTrainTripFinishedEvent>([arrived](const auto& event) {
    EXPECT_EQ(engine::Time::FrameCount() % 4, 0);
    arrived->push_back(event.TrainId);
  });
  context.ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  context.ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 2, .DestinationId = 1});
  game.Step(8);
  EXPECT_THAT(*arrived, IsEmpty());
  EXPECT_TRUE(context.ActiveTrainManager->IsOnTripToLocation(1));
  // The argument is a destination, not a train: both trains head for 1, so 2 is false even with
  // train 2 under way.
  EXPECT_FALSE(context.ActiveTrainManager->IsOnTripToLocation(2));

  game.Skip(31);
  game.Step(12);
  // Twelve frames include three multiples of four, so an arrival reported again on a later check
  // would add a third entry and fail this exact match.
  EXPECT_THAT(*arrived, ElementsAre(2, 1));
  EXPECT_FALSE(context.ActiveTrainManager->IsOnTripToLocation(1));
}

TEST_F(TripWatchTest, ALineOfJobsThatStartsOverIsAnnounced) {
  constexpr int LanternPier = 11;
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "trains": [{"InstanceId": 1, "DefinitionId": 8, "Level": 25}],
    "warehouse": {"Level": 15, "Articles": [{"Id": 200, "Amount": 300}]}})");
  PresentationContext& context = game.Presentation();
  // Looks the job up afresh on each call, so every pass sees the current job and not the one
  // already collected.
  const auto job = [&] { return game.Get<IJobModel>()->GetJobByJobLocationId(LanternPier); };
  ASSERT_TRUE(game.StepUntil([&] { return static_cast<bool>(job()); }, 200));
  for (int level = 1; level <= 3; ++level) {
    ASSERT_EQ(job()->Session()->JobLevel, level);
    EXPECT_FALSE(game.Shows("JobSequencePopup"));
    context.ProcessCommand(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = LanternPier});
    ASSERT_TRUE(job()->IsFinished());
    game.Skip(900);
    game.Step();
    context.ProcessCommand(CollectJobRewardInput{LanternPier});
    context.PopupManager->CloseAll();
    SentCommands();
    game.Wait(2);
  }
  // The popup was absent at the start of levels 1, 2 and 3, so it must come from collecting the
  // third reward.
  EXPECT_THAT(game.Texts("JobSequencePopup/Round"), ElementsAre("Round 2 of jobs begins!"));
}

TEST_F(TripWatchTest, ReportsAJobThatExpires) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  ASSERT_TRUE(game.StepUntil([&] { return !context.ActiveJobManager->ActiveJobs().empty(); }));
  // Copies the handle because the job leaves the active list before the last checks use it.
  const Shared<JobData> job = context.ActiveJobManager->ActiveJobs().front();
  const auto expired = std::make_shared<std::vector<Shared<JobData>>>();
  context.EventAggregator()->Register<ActiveJobManager::OnJobExpiredEvent>(
      [expired](const auto& event) { expired->push_back(event.Job); });
  job->Session()->ExpirationTime = context.ServerTime() + TimeSpan::FromSeconds(5);
  game.Step(14);
  EXPECT_TRUE(context.ActiveJobManager->IsJobActive(job->UniqueId()));

  // Six passes the five-second deadline set above.
  game.Skip(6);
  game.Step(14);
  EXPECT_THAT(*expired, ElementsAre(job));
  EXPECT_FALSE(context.ActiveJobManager->IsJobActive(job->UniqueId()));
}

}  // namespace
