/*
 * Plays a game whose save holds 20 of article 1, stages four conditional objects and compares
 * their state before and after a level-up is claimed. One lambda reads the flags both times, so
 * both expectations list them in the same order.
 */
#include "engine/ui/Button.h"
#include "model/player/PlayerModel.h"
#include "model/player/TutorialModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"

using testing::ElementsAre;

namespace {

class ConditionsTest : public GameTest {};

TEST_F(ConditionsTest, ObjectsAndControlsWaitForALevelAndForLessons) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 20}]}})");
  engine::SceneObject& stage = Stage(game, R"({"Name": "Stage", "Children": [
      {"Name": "At1", "Components": [{"Type": "ConditionalObjectActiveBehaviour", "FinishedTutorials": ["first_job"]}]},
      {"Name": "At2", "Components": [{"Type": "ConditionalObjectActiveBehaviour", "MinPlayerLevel": 2}]},
      {"Name": "Never", "Components": [{"Type": "ConditionalObjectActiveBehaviour", "FinishedTutorials": ["first_job", "other"]}]},
      {"Name": "Button", "Components": [{"Type": "Button"}, {"Type": "ConditionalInteractableBehaviour", "MinPlayerLevel": 2}]}]})");
  const auto state = [&] {
    std::vector<bool> found;
    for (const char* name : {"At1", "At2", "Never"}) found.push_back(stage.Find(name)->IsActiveSelf());
    found.push_back(stage.Find("Button")->GetComponent<engine::Button>()->Interactable);
    return found;
  };
  // At1 is on from the start, so "first_job" already counts as finished. Never lists that lesson
  // too but stays off in both checks, because its second lesson, "other", is still open: one
  // finished entry is not enough.
  EXPECT_THAT(state(), ElementsAre(true, false, false, false));
  game.StepUntil([&] { return game.Shows("LevelUpPopup/Claim"); });
  game.Wait(1);
  game.Tap("LevelUpPopup/Claim");
  EXPECT_EQ(game.Get<IPlayerModel>()->Level(), 2);
  EXPECT_THAT(state(), ElementsAre(true, true, false, true));
}

}  // namespace
