/*
 * Moves the clock by days and weeks and checks what the game makes of it: calendar days, contest
 * rounds, the request to restart and the popups that open unasked. Each test starts a game with
 * Play, shifts time with ShiftClock on the server or Skip on the game, and looks at models, popups
 * or sent commands.
 */
#include "app/screens/PopupManager.h"
#include "engine/ui/Button.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/CommunityContestRoundDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventsModel.h"
#include "model/rewards/CalendarModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"

namespace {

using SeasonsTest = GameTest;

TEST_F(SeasonsTest, CalendarAndContestRoundsFollowThePlayersEvents) {
  // The second pass runs ten days later, when the seven days of the first pass's rounds are over.
  // The same expectations can hold again only if the dates move along with the clock.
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
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  const engine::Ref<PresentationContext> firstRun = &game.Presentation();
  // Asks the current context at each call, so after the restart it reads the new run's event.
  const auto festival = [] {
    return VornethBehavior<GameModelContext>::Context()->Get<EventsModel>()->Get(1)->Availability().StartsAt;
  };
  const DateTime first = festival();
  game.Wait(120);
  EXPECT_FALSE(game.Shows("ServerErrorPopup"));
  game.Skip(10 * 86400);
  const auto sendTrain = [&](std::int32_t id) {
    game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = id, .DestinationId = 1});
  };
  sendTrain(1);
  game.Wait(120);
  EXPECT_FALSE(game.Shows("ServerErrorPopup")) << "somebody plays";
  game.Skip(600);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
  EXPECT_THAT(game.Texts("ServerErrorPopup"), testing::Contains("The game has new data. Please restart to load it."));
  sendTrain(2);
  game.Tap("ServerErrorPopup/Action");
  // The old presentation must be gone as well, since the status alone could still speak of the
  // first run.
  ASSERT_TRUE(game.StepUntil([&] { return !firstRun && GetStartStatus() == StartStatus::Loaded; }));
  EXPECT_GT(festival(), first);
  // Train 2 left just before the restart and must still be on its trip; train 1 left at least 720
  // seconds earlier.
  EXPECT_EQ(game.Get<ITrainModel>()->GetTrainsOnTrip().size(), 1u) << "the first is back";
  EXPECT_TRUE(SendLastCommands());
}

/// What a player taps in a popup that has come unasked.
engine::Ref<engine::Button> Answer(const PopupBehaviour& popup) {
  const auto buttons = popup.Object().GetComponentsInChildren<engine::Button>();
  // The names are the outer loop, so a Claim button wins over Close wherever it stands in the
  // popup.
  for (const char* name : {"Claim", "Collect", "Close"}) {
    for (const auto& button : buttons) {
      if (button->Object().Name == name && button->IsInteractable()) return button;
    }
  }
  return {};
}

TEST_F(SeasonsTest, WhatOpensByItselfOnSomeDaysOfAYearGoesWithATap) {
  _eventsFollowTheClock = true;
  std::set<std::string> met;
  int day = 0;
  for (const int next : {1, 8, 9, 40, 365, 366}) {
    SCOPED_TRACE(fmt::format("day {}", day));
    Game& game = Play(R"({"player": {"PlayerLevel": 12}, "player_feature": {"Features": []},
      "gifts": [{"Id": "welcome", "Type": 1, "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 5}]}}]})");
    const PopupManager& popups = *game.Presentation().PopupManager;
    // Watches for six seconds at least, since a popup may come late, and up to thirty while one is
    // open.
    for (int second = 0; second < 30 && (second < 6 || popups.IsAnyVisibleInstance()); ++second) {
      game.Wait(1);
      const auto popup = popups.GetActualInstance();
      if (!popup || popup->IsClosing()) continue;
      met.insert(popup->Object().Name);
      const engine::Ref<engine::Button> answer = Answer(*popup);
      ASSERT_TRUE(answer) << popup->Object().Name;
      game.Tap(answer->Object());
    }
    EXPECT_FALSE(popups.IsAnyVisibleInstance());
    // The list holds the day to go to next: games run on days 0, 1, 8, 9, 40 and 365, with steps
    // of 1, 7, 1, 31 and 325 days between them. exchange yields the old day while it stores the
    // new one.
    Server().ShiftClock((next - std::exchange(day, next)) * 86400.0);
  }
  // A set is sorted, so the order says nothing about when each popup came.
  EXPECT_THAT(met, testing::ElementsAre("ClaimGiftPopup", "EventEndPopup", "ShopPopup"));
}

}  // namespace
