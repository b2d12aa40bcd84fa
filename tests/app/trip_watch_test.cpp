#include "app/managers/ActiveJobManager.h"
#include "app/managers/ActiveTrainManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using TripWatchTest = GameTest;

TEST_F(TripWatchTest, ReportsEachArrivalOnceOnEveryFourthFrame) {
  Game& game = Play(R"({"dispatcher": {"PermanentLevel": 2}})");
  PresentationContext& context = game.Presentation();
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
  EXPECT_FALSE(context.ActiveTrainManager->IsOnTripToLocation(2));

  game.Skip(31);
  game.Step(12);
  EXPECT_THAT(*arrived, ElementsAre(2, 1));
  EXPECT_FALSE(context.ActiveTrainManager->IsOnTripToLocation(1));
}

TEST_F(TripWatchTest, OnlyTheFirstJobOfALaterRoundIsAnnounced) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  ASSERT_TRUE(game.StepUntil([&] { return !context.ActiveJobManager->ActiveJobs().empty(); }));
  const Shared<JobData> job = context.ActiveJobManager->ActiveJobs().front();
  const auto repeats = [](const JobTypeDefinition& type) { return type.Repeatable && type.HasLine; };
  job->JobType = context.Definitions().Get<JobTypeDefinition>(repeats).at(0);
  for (const auto& [round, level, isAnnounced] : {std::tuple(0, 1, false), {3, 2, false}, {3, 1, true}}) {
    job->Session()->Sequence = round;
    job->Session()->JobLevel = level;
    JobModel::OnJobReceivedEvent received;
    received.Job = job;
    context.EventAggregator()->Trigger(received);
    game.Wait(2);
    EXPECT_EQ(game.Shows("JobSequencePopup"), isAnnounced) << round << ", " << level;
  }
}

TEST_F(TripWatchTest, ReportsAJobThatExpires) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  ASSERT_TRUE(game.StepUntil([&] { return !context.ActiveJobManager->ActiveJobs().empty(); }));
  const Shared<JobData> job = context.ActiveJobManager->ActiveJobs().front();
  const auto expired = std::make_shared<std::vector<Shared<JobData>>>();
  context.EventAggregator()->Register<ActiveJobManager::OnJobExpiredEvent>(
      [expired](const auto& event) { expired->push_back(event.Job); });
  job->Session()->ExpirationTime = context.ServerTime() + TimeSpan::FromSeconds(5);
  game.Step(14);
  EXPECT_TRUE(context.ActiveJobManager->IsJobActive(job->UniqueId()));

  game.Skip(6);
  game.Step(14);
  EXPECT_THAT(*expired, ElementsAre(job));
  EXPECT_FALSE(context.ActiveJobManager->IsJobActive(job->UniqueId()));
}

}  // namespace
