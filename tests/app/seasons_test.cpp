#include "framework/application/VornethBehavior.h"
#include "model/definitions/CommunityContestRoundDefinition.h"
#include "model/definitions/Definitions.h"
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
    EXPECT_EQ(rounds[2]->EndsAt - rounds[0]->StartsAt, TimeSpan::FromDays(6));
    Server().ShiftClock(10 * 86400);
  }
}

}  // namespace
