#include "app/managers/PopupManager.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/GiftModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/rewards/ClaimGiftPopupBehaviour.h"
#include "ui/rewards/PackReceivedPopupBehaviour.h"
#include "ui/rewards/RewardArticleElementBehaviour.h"
#include "ui/rewards/RewardReceivedPopup.h"

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

ItemVO Articles(std::int32_t id, std::int32_t amount) { return {ItemType::Article, id, amount}; }

class RewardsTest : public GameTest {
 protected:
  template <class T>
  static engine::Ref<T> Open(Game& game) {
    return game.Presentation().PopupManager->Open<T>();
  }
  static void WaitFor(Game& game, std::string_view popup) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(popup); }, 200)) << popup;
    game.Wait(0.6);
  }
  static std::int32_t Stock(Game& game, std::int32_t article) {
    return game.Get<IWarehouseModel>()->GetAmount(article);
  }
};

TEST_F(RewardsTest, AReceivedRewardShowsOnlyTheExperienceThatFitsAndClosesByItself) {
  Game& game = Play(R"({"player": {"PlayerLevel": 40}, "warehouse": {"Articles": [{"Id": 1, "Amount": 99960}]}})");
  const RewardVO reward({Articles(SpecialArticles::Xp, 100), Articles(SpecialArticles::Gold, 70)});
  Open<RewardReceivedPopup>(game)->Init("First", reward);
  game.Wait(2);
  Open<RewardReceivedPopup>(game)->Init("Second", reward);
  game.Wait(2);
  game.Shot("reward-received");
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), ElementsAre("Second", "40", "70"));
  game.Wait(1.5);
  EXPECT_FALSE(game.Shows("RewardReceivedPopup"));

  Open<RewardReceivedPopup>(game)->Init("Nothing", {});
  game.Wait(4);
  EXPECT_THAT(game.Texts("RewardReceivedPopup"), ElementsAre("Nothing"));
}

TEST_F(RewardsTest, APackCountsEqualItemsAndMergesTheStepsOfAnEvent) {
  Game& game = Play(R"({"milestones": {"Milestones": [{"MilestoneId": 1, "MilestoneProgress": 100}]}})");
  const ItemVO crate{ItemType::Container, 2, 1};
  const ItemVO step{ItemType::FulfillMilestone, 1, 1};
  Open<PackReceivedPopupBehaviour>(game)->Init(
      RewardVO({step, crate, Articles(SpecialArticles::Gems, 25), crate, step, crate}));
  game.Wait(0.6);
  game.Shot("pack");
  EXPECT_THAT(game.Texts("PackReceivedPopup/Items"), ElementsAre("3", "25", "300"));
  game.Tap("PackReceivedPopup/Claim");
  EXPECT_FALSE(game.Shows("PackReceivedPopup"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("FlyingArticle"); }, 10));
}

TEST_F(RewardsTest, AWaitingGiftOpensAtTheStartAndOnlyItsButtonClosesIt) {
  Game& game =
      Play(R"({"gifts": [{"Id": "g", "Type": 2, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 7}]}}]})");
  WaitFor(game, "ClaimGiftPopup");
  game.Press(engine::Key::Escape);
  game.TapAt({5, 5});
  game.Wait(1);
  game.Shot("gift");
  EXPECT_THAT(game.Texts("ClaimGiftPopup"),
              ElementsAre("For you", "Your prestige has earned you this reward.", "7", "Claim"));
  game.Tap("ClaimGiftPopup/Claim");
  EXPECT_EQ(Stock(game, SpecialArticles::Gems), 507);
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Gift:Claim {"Id":"g"})"));

  Open<ClaimGiftPopupBehaviour>(game)->Init(RewardVO(std::vector(25, Articles(100, 1))), "Plenty", {});
  game.Wait(0.6);
  game.Shot("gift-large");
  EXPECT_EQ(game.Texts("ClaimGiftPopup/Items").size(), 21u);
}

TEST_F(RewardsTest, SeveralLevelsAreShownOneAfterAnother) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 1, "Amount": 70}]}})");
  WaitFor(game, "LevelUpPopup");
  game.Shot("level-up");
  EXPECT_THAT(game.Texts("LevelUpPopup/Badge"), ElementsAre("2"));
  EXPECT_THAT(game.Texts("LevelUpPopup/Items"), testing::IsSupersetOf({"Factory", "Smoked Herring", "100", "Gold"}));
  EXPECT_THAT(SentCommands(), IsEmpty());

  game.Tap("LevelUpPopup/Claim");
  WaitFor(game, "LevelUpPopup");
  EXPECT_THAT(game.Texts("LevelUpPopup/Badge"), ElementsAre("3"));
  game.Tap("LevelUpPopup/Claim");
  game.Wait(3);
  EXPECT_FALSE(game.Shows("LevelUpPopup"));
  EXPECT_EQ(game.Get<IPlayerModel>()->GetPlayer().SessionData->PlayerLevel, 3);
}

TEST_F(RewardsTest, ALevelThatOpensARegionNamesItFirst) {
  Game& game = Play(R"({"player": {"PlayerLevel": 7}, "warehouse": {"Articles": [{"Id": 1, "Amount": 336}]}})");
  WaitFor(game, "LevelUpPopup");
  game.Shot("level-up-region");
  EXPECT_THAT(game.Texts("LevelUpPopup/Items/Item"), ElementsAre("Region", "2", "New lands"));
}

TEST_F(RewardsTest, ADoubledArticleCountsUpUntilItIsSetAnew) {
  Game& game = Play();
  const auto element = Stage(game, R"({"Name": "It", "Template": "templates/rewards/RewardArticle"})")
                           .GetComponent<RewardArticleElementBehaviour>();
  element->Set({100, 5}, true);
  game.Wait(2.1);
  EXPECT_THAT(game.Texts("It"), ElementsAre("10"));
  element->Set({100, 5}, true);
  game.Wait(0.5);
  element->Set({101, 3}, false);
  game.Wait(2);
  EXPECT_THAT(game.Texts("It"), ElementsAre("3"));
}

}  // namespace
