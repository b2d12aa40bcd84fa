/*
 * Checks the arithmetic that places milestones and progress on a reward track, then the templates
 * built from it in a running game. The geometry needs no scene. The other tests put a template
 * under the popups, call its init method again for each situation and read back texts, positions
 * and recorded claims.
 */
#include "support/game/GameTest.h"
#include "ui/framework/game/milestones/RewardProgressBarBehaviour.h"
#include "ui/framework/game/milestones/RewardProgressStatusBubbleBehaviour.h"

using testing::ElementsAre;
using testing::Pair;
using testing::SizeIs;

namespace {

template <class T>
T& ShowTemplate(Game& game, const std::string& path) {
  return engine::Instantiate(engine::Engine::Get().GetResources().Load<T>(path), &game.Object("Popups"));
}

TEST(MilestoneTrackGeometry, TheStripeEndsBetweenTheMilestonesAroundTheAmount) {
  const RewardProgressBarBehaviour bar;
  // Five milestones share a width of 1500, so each gets 300 and sits in the middle of its part:
  // 150, 450, 750, 1050, 1350. An amount of 30 lies halfway from 20 to 40, at 600. The doubled 40
  // counts as its later milestone, and 100 fills the whole width.
  const int milestones[] = {10, 20, 40, 40, 100};
  EXPECT_EQ(bar.GetWidth(5), 1500);
  EXPECT_EQ(bar.GetMilestonePosition(milestones, 2), 750);
  for (const auto& [amount, position] : {std::pair(0, 0), {5, 75}, {10, 150}, {30, 600}, {40, 1050}, {100, 1500}}) {
    EXPECT_EQ(bar.GetProgressPosition(milestones, amount), position) << amount;
  }
}

using MilestoneTrackTest = GameTest;

TEST_F(MilestoneTrackTest, TheBubbleOffersTheNextRewardOnceItIsReached) {
  Game& game = Play();
  auto& bar = ShowTemplate<RewardProgressBarBehaviour>(game, "templates/rewards/MilestoneTrack");
  const std::vector milestones{10, 20, 40, 80, 100, 200};
  const std::vector rewards(6, RewardVO(ItemVO{ItemType::Article, 3, 50}));
  std::vector<std::pair<int, bool>> claims;
  const auto show = [&](int amount, int lastClaimed) {
    bar.Init({33, amount}, lastClaimed, milestones, rewards,
             [&](int milestone, bool isDoubled) { claims.emplace_back(milestone, isDoubled); }, {0.3f, 0.6f, 0.76f});
    game.Wait(1.1);
  };

  // The second argument is the index of the last claimed milestone: 0 means 10 is done and 20
  // comes next. At 50 the bubble stands over 20, though 40 is reached too.
  show(15, 0);
  EXPECT_THAT(game.Texts("Track/Bubble"), ElementsAre("15"));
  show(50, 0);
  game.Shot("milestones");
  EXPECT_THAT(game.FindAll("Track/Milestone"), SizeIs(6));
  EXPECT_THAT(game.FindAll("Track/Claimed"), SizeIs(1));
  EXPECT_NEAR(game.Object("Track/Bubble").GetTransform().Position().x,
              game.FindAll("Track/Milestone")[1]->GetTransform().Position().x, 0.1);
  game.Tap("Bubble/Claim");
  show(50, 1);
  game.Tap("Bubble/Video");
  game.StepUntil([&] { return claims.size() == 2; }, 100);
  EXPECT_THAT(claims, ElementsAre(Pair(20, false), Pair(40, true)));

  EXPECT_THROW(bar.Init({33, 0}, -1, milestones, {}, {}, {}), std::logic_error);
  EXPECT_THAT(game.FindAll("Track/Milestone"), SizeIs(6));
}

TEST_F(MilestoneTrackTest, ABubbleInACornerStaysInsideAndPointsAtItsPlace) {
  Game& game = Play();
  auto& bubble = ShowTemplate<RewardProgressStatusBubbleBehaviour>(game, "templates/rewards/StatusBubble");
  const engine::RectTransform& rect = *bubble.GetTransform().AsRect();
  // The right edge must stop at 640, so half of the scaled width is taken off; the unscaled width
  // would let the larger bubble stick out.
  for (const float scale : {1.0f, 1.25f}) {
    bubble.GetTransform().SetLocalScale({scale, scale, 1});
    bubble.InitClaimableForCalendar({620, 330, 0}, {0, 80}, true, {}, {});
    EXPECT_EQ(rect.LocalPosition(), engine::Vector3(640 - rect.Width() * scale / 2, 250, 0));
    EXPECT_NEAR(game.Object("Bubble/Up").GetTransform().Position().x, 640 + 620, 0.01);
  }
}

}  // namespace
