/*
 * Checks what happens when the server's answers arrive late, while windows are open or a reward
 * has already been collected. Both tests play with one achievement near its goal, hold the answers
 * back and send a train that counts towards it. One then watches the open popups, the other
 * compares the model's level and progress after the answer.
 */
#include "app/screens/PopupManager.h"
#include "model/goals/AchievementModel.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"
#include "ui/popups/profile/ProfilePopupBehaviour.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"

using namespace testing;

namespace {

class LateAnswersTest : public GameTest {
 protected:
  static constexpr const char* Trips = "train_dispatch";
  // Answers are held for 2 seconds; waiting 6 leaves room for the sending as well.
  static constexpr double Delay = 2, UntilAnswered = 6;

  static bool SendTrain(Game& game) {
    return game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  }
};

TEST_F(LateAnswersTest, OpenWindowsHearWhatTheServerCounts) {
  // One trip short: the train brings 9 to 10, which makes the medal collectable.
  Game& game = Play(R"({"achievements": [{"AchievementId": "train_dispatch", "Progress": 9}]})");
  PopupManager& popups = *game.Presentation().PopupManager;
  HoldAnswers(Delay);
  ASSERT_TRUE(SendTrain(game));
  popups.Open<AchievementPopupBehaviour>()->Init();
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("Medals/Achievement/Collect"));
  popups.Open<ProfilePopupBehaviour>()->Init(game.Get<IPlayerModel>()->GetPlayer());
  game.Wait(0.5);
  const std::vector<std::string> value = game.Texts("ProfilePopup/Company/Value");
  game.Wait(UntilAnswered);
  EXPECT_NE(game.Texts("ProfilePopup/Company/Value"), value);
  game.Press(engine::Key::Escape);
  game.Wait(1);
  game.Shot("late-award");
  EXPECT_EQ(game.FindAll("Medals/Achievement/Collect").size(), 1u);
}

TEST_F(LateAnswersTest, WhatWasCollectedBeforeThemStaysCollected) {
  Game& game = Play(R"({"achievements": [{"AchievementId": "train_dispatch", "Progress": 10}]})");
  HoldAnswers(Delay);
  ASSERT_TRUE(SendTrain(game));
  game.Wait(Delay + 1.5);  // the batch is on its way
  ASSERT_TRUE(game.Presentation().ProcessCommand(CollectAchievementRewardInput{Trips}));
  game.Wait(UntilAnswered);
  // The late answer has to add the trip, 10 to 11, without resetting the level that was reached
  // meanwhile.
  const AchievementData& trips = *game.Get<IAchievementModel>()->GetSortedAchievements(1).at(0);
  EXPECT_EQ(trips.Level(), 1);
  EXPECT_EQ(trips.Progress(), 11);
  EXPECT_FALSE(game.Presentation().ProcessCommand(CollectAchievementRewardInput{Trips}));
  // The refused second collection accounts for the one fault.
  EXPECT_THAT(_log.Faults(), SizeIs(1));
  _log.Clear();
}

}  // namespace
