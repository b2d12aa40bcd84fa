#include "framework/application/VornethBehavior.h"
#include "model/definitions/CommunityContestRoundDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventsModel.h"
#include "model/rewards/CalendarModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"

namespace {

using SeasonsTest = GameTest;

TEST_F(SeasonsTest, CalendarAndContestRoundsFollowThePlayersEvents) {
  for (const char* season : {"first", "second"}) {
    SCOPED_TRACE(season);
    Play(R"({"player": {"PlayerLevel": 5}})");
    GameModelContext& models = *VornethBehavior<GameModelContext>::Context();
    const DateTime now = models.ServerTime();
    EXPECT_EQ(models.Get<CalendarModel>()->GetDayState(1, 1, now), CalendarDayState::Unclaimed);
    EXPECT_EQ(models.Get<CalendarModel>()->GetDayState(1, 2, now), CalendarDayState::Locked);
    EXPECT_TRUE(models.CommandProcessor().Process(CollectCalendarDayCommandInput{.CalendarId = 1, .Day = 1}));
    EXPECT_THAT(SentCommands(), testing::Contains(testing::StartsWith("Calendar:Collect")));

    const auto rounds = models.Definitions().Get<CommunityContestRoundDefinition>();
    ASSERT_EQ(rounds.size(), 3u);
    EXPECT_TRUE(rounds[0]->HasStarted(now) && !rounds[1]->HasStarted(now));
    EXPECT_EQ(rounds[0]->EndsAt, rounds[1]->StartsAt);
    EXPECT_EQ(rounds[2]->EndsAt - rounds[0]->StartsAt, TimeSpan::FromDays(7));
    Server().ShiftClock(10 * 86400);
  }
}

TEST_F(SeasonsTest, AGameThatStaysOpenAsksForARestartWhenSomethingHasBegun) {
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  const engine::Ref<PresentationContext> firstRun = &game.Presentation();
  const auto festival = [] {
    return VornethBehavior<GameModelContext>::Context()->Get<EventsModel>()->Get(1)->Availability().StartsAt;
  };
  const DateTime first = festival();
  game.Wait(120);
  EXPECT_FALSE(game.Shows("ServerErrorPopup"));
  game.Skip(10 * 86400);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
  EXPECT_THAT(game.Texts("ServerErrorPopup"), testing::Contains("The game has new data. Please restart to load it."));
  game.Tap("ServerErrorPopup/Action");
  ASSERT_TRUE(game.StepUntil([&] { return !firstRun && GetStartStatus() == StartStatus::Loaded; }));
  EXPECT_GT(festival(), first);
  _log.Clear();
}

}  // namespace
