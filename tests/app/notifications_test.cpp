/*
 * Checks which reminders the phone is given and when, and how the game reacts to losing and
 * regaining focus. NotificationsTest builds a small world from SQL rows and player data, lets
 * NotificationsService schedule into a fake Phone and compares the readable lines that Phone has
 * written down. FocusTest plays a real game instead: it raises window notices by hand and looks at
 * the commands sent, the phone's file and whether the main context was replaced.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>
#include <sqlite3.h>

#include "app/main/MainContext.h"
#include "app/main/NotificationsService.h"
#include "app/startup/RegisterApp.h"
#include "backend/localization/LocalizationConfig.h"
#include "engine/services/PhoneServices.h"
#include "engine/window/WindowNotices.h"
#include "model/support/GameWorld.h"
#include "model/trains/TrainRows.h"
#include "server/GameServer.h"
#include "support/TimeZone.h"
#include "support/game/GameTest.h"

namespace {

using testing::AllOf;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::IsSupersetOf;

/// A phone that writes down what it is asked to show: "4 in 90 min", "2 from 08:00 every 1440 min".
class Phone : public engine::LocalNotifications {
 public:
  bool IsInitialized() const override { return _isInitialized; }
  void Initialize() override { _isInitialized = true; }
  // Turns a notification into one short line. Anything set for exactly 08:00 keeps its full date,
  // other times become minutes from now, rounded to whole ones. A repeat of 1800 seconds adds "
  // every 30 min", a repeat of zero adds nothing.
  void Schedule(engine::LocalNotification notification) override {
    const std::string every =
        notification.RepeatSeconds == 0 ? "" : fmt::format(" every {} min", notification.RepeatSeconds / 60);
    const bool isMorning = notification.Time.TimeOfDay() == TimeSpan::FromHours(8);
    const double minutes = (notification.Time - DateTime::UtcNow()).TotalMinutes();
    Scheduled.push_back(fmt::format("{} {}{}", notification.Id,
                                    isMorning ? notification.Time.ToText() : fmt::format("in {:.0f} min", minutes),
                                    every));
    // Holds the last notification only; a test that reads it should schedule a single one.
    LastText = notification.Title + " " + notification.Text;
  }
  void CancelAll() override { Scheduled.clear(); }

  std::vector<std::string> Scheduled;
  std::string LastText;

 private:
  bool _isInitialized = false;
};

class NotificationsTest : public testing::Test {
 protected:
  NotificationsTest() {
    engine::Logger::SetVerbose(true);
    RegisterApp();
  }

  /// What is scheduled for a player; the server's clock shows 12:00 on the first day of 2030.
  std::vector<std::string> ScheduleFor(const std::string& rows, const std::string& playerData) {
    // The rows of the test come last, so they can change or add to what stands before them.
    // Container 1 always cools down for 7200 seconds, which the expected times count on.
    GameWorld world(std::string(TrainRows) + "INSERT INTO offer_container (id, cool_down_duration) VALUES (1, 7200);" +
                        "UPDATE job_type SET has_line = 1 WHERE id = 1;" + rows,
                    playerData);
    const LocalizationConfig texts;
    NotificationsService service(world.Context);
    service.Initialize();
    service.Schedule();
    // Copied out, because the world and its log end with this method.
    Warnings = world.Log.Messages();
    return _phone->Scheduled;
  }

  std::vector<std::string> Warnings;
  // Fixes the local time to UTC, so that eight in the morning is the same moment on any machine.
  const TimeZone _zone{"UTC"};
  TempFolder _folder;
  engine::Engine _engine{{.DataFolder = _folder.Path()}};
  // Members are built in the order of their declaration: the folder, the engine that stores its
  // data there, then the phone that is put into the engine. The engine owns the phone, and this
  // pointer only borrows it.
  Phone* _phone = [this] {
    auto phone = std::make_unique<Phone>();
    Phone* made = phone.get();
    _engine.GetPhone().Notifications = std::move(phone);
    return made;
  }();
};

// One row for each kind, with time_from_pla and repeat_interval in minutes. Row 7 is the only
// disabled one, so no line with a 7 may appear in the tests that use these rows.
constexpr const char* NotificationRows = R"(
  INSERT INTO notification (id, title, text, time_from_pla, repeat_interval, enabled) VALUES
    (1, 'NOTIFICATION_FREE_CONTAINER_TITLE', 'NOTIFICATION_FREE_CONTAINER', 5, 0, 1), (2, '', '', 10, 1440, 1),
    (3, '', '', 0, 0, 1), (4, '', '', 5, 30, 1), (5, '', '', 5, 0, 1), (6, '', '', 1440, 0, 1), (7, '', '', 4320, 0, 0),
    (8, '', '', 0, 0, 1);
  INSERT INTO factory (id, starting_slot_count) VALUES (7, 1);
  INSERT INTO ship_pool (id) VALUES (1), (2), (3);
  UPDATE game_settings SET value = '2' WHERE module = 'ship_loop' AND name = 'min_level';)";

TEST_F(NotificationsTest, ComeWhenThereIsSomethingToDo) {
  // With the clock at 12:00, the container bought at 11:00 is free again at 13:00, hence "1 in 60
  // min". Of the four jobs, b is one article short (4 of 5), and only a and d give a line, at 20
  // and 50 minutes. Of the two trains the later arrival counts, 13:30, hence 90. Ship 1 is already
  // there and ship 3 comes before ship 2, hence 35. The reward that is waiting adds 1002 after 10
  // minutes to the daily one at eight.
  EXPECT_THAT(ScheduleFor(NotificationRows, R"({
                "shop": {"OfferContainers": [{"DefinitionId": 1, "LastBoughtAt": "2030-01-01T11:00:00Z"}]},
                "daily_reward": {"AvailableFrom": "2030-01-01T09:00:00Z", "ExpireAt": "2030-01-02T09:00:00Z"},
                "jobs": {"Jobs": [
                  {"Id": "a", "JobLocationId": 10, "Slot": 1, "RequiredArticle": {"Id": 100, "Amount": 5},
                   "CurrentArticleAmount": 5, "CompleteTime": "2030-01-01T12:20:00Z"},
                  {"Id": "b", "JobLocationId": 10, "Slot": 1, "RequiredArticle": {"Id": 100, "Amount": 5},
                   "CurrentArticleAmount": 4, "CompleteTime": "2030-01-01T12:30:00Z"},
                  {"Id": "c", "JobLocationId": 10, "Slot": 2, "RequiredArticle": {"Id": 100, "Amount": 5},
                   "CurrentArticleAmount": 5, "CompleteTime": "2030-01-01T12:40:00Z"},
                  {"Id": "d", "JobLocationId": 20, "Slot": 1, "RequiredArticle": {"Id": 100, "Amount": 5},
                   "CurrentArticleAmount": 5, "CompleteTime": "2030-01-01T12:50:00Z"}]},
                "trains": [{"InstanceId": 1, "DefinitionId": 1, "Route": {"ArrivalTime": "2030-01-01T13:30:00Z"}},
                           {"InstanceId": 2, "DefinitionId": 2, "Route": {"ArrivalTime": "2030-01-01T12:10:00Z"}}],
                "factories": {"Factories": [{"DefinitionId": 7, "SlotCount": 1,
                                             "ProductOrders": [{"FinishTime": "2030-01-01T12:45:00Z"}]}]},
                "ship_offers": [{"DefinitionId": 1, "ArrivalAt": "2030-01-01T11:00:00Z"},
                                {"DefinitionId": 2, "ArrivalAt": "2030-01-01T14:00:00Z"},
                                {"DefinitionId": 3, "ArrivalAt": "2030-01-01T12:35:00Z"}]})"),
              ElementsAre("1 in 60 min", "1002 in 10 min", "2 2030-01-02T08:00:00Z every 1440 min", "3 in 20 min",
                          "3 in 50 min", "4 in 90 min every 30 min", "5 in 45 min", "6 in 1440 min", "8 in 35 min"));
}

TEST_F(NotificationsTest, WaitUntilThePlayerHasBeenAwayForAWhile) {
  // Nothing is pending: the container was never bought and the train arrived a year ago. Kinds 1
  // and 4 then fall back to their time_from_pla of 5 minutes instead of coming at once. The daily
  // reward has expired, so 1002 is missing; without jobs, factories and ships 3, 5 and 8 are
  // missing too.
  EXPECT_THAT(
      ScheduleFor(NotificationRows, R"({
                "daily_reward": {"AvailableFrom": "2030-01-01T09:00:00Z", "ExpireAt": "2030-01-01T09:00:00Z"},
                "trains": [{"InstanceId": 1, "DefinitionId": 1, "Route": {"ArrivalTime": "2029-01-01T13:30:00Z"}}]})"),
      ElementsAre("1 in 5 min", "2 2030-01-02T08:00:00Z every 1440 min", "4 in 5 min every 30 min", "6 in 1440 min"))
      << "also without a harbour";
}

TEST_F(NotificationsTest, TheRewardOfTheDayIsTheMonthsOnceThePlayerHasThat) {
  const std::string rows = R"(
    INSERT INTO notification (id, title, text, time_from_pla, repeat_interval, enabled) VALUES (2, '', '', 10, 1440, 1);
    INSERT INTO game_features (id, enabled, level_google_play_platform) VALUES (24, 1, 1);)";
  // The daily reward is open on both calls, and only the start of the monthly one changes. If the
  // daily one still decided, 1002 would appear each time.
  const auto scheduled = [&](const std::string& from) {
    return ScheduleFor(rows, R"({"player": {"PlayerLevel": 1},
        "daily_reward": {"AvailableFrom": "2030-01-01T00:00:00Z", "ExpireAt": "2030-01-02T00:00:00Z"},
        "monthly_reward": {"AvailableFrom": ")" +
                                 from + R"(", "WillRestartAt": "2030-01-20T00:00:00Z", "Day": 1,
          "Rewards": [{"Items": []}, {"Items": []}]}})");
  };
  EXPECT_THAT(scheduled("2030-01-02T00:00:00Z"), ElementsAre("2 2030-01-02T08:00:00Z every 1440 min"))
      << "today's was taken";
  // Open since two days before, so the extra reminder comes. Other lines and another order are
  // allowed here.
  EXPECT_THAT(scheduled("2029-12-30T00:00:00Z"),
              IsSupersetOf({"1002 in 10 min", "2 2030-01-02T08:00:00Z every 1440 min"}));
}

TEST_F(NotificationsTest, AMissingRowConcernsOnlyItsOwnKind) {
  // Only row 7 exists, this time enabled and without a repeat. The others are missing, and that
  // must not keep it from being scheduled.
  EXPECT_THAT(ScheduleFor("INSERT INTO notification (id, title, text, time_from_pla, enabled) VALUES (7, "
                          "'NOTIFICATION_SHIP_TITLE', 'a text that is missing', 4320, 1);",
                          "{}"),
              ElementsAre("7 in 4320 min"));
  EXPECT_THAT(Warnings, testing::Contains("Missing notification definition! id=6"));
  // The title is replaced by its translation, while a text without one is shown as it stands. The
  // leading space comes from the way Phone joins the two.
  EXPECT_THAT(_phone->LastText, AllOf(HasSubstr(" a text that is missing"), testing::Not(HasSubstr("NOTIFICATION"))));
}

// Plays with the engine's own phone, which keeps its schedule as JSON in the client's folder.
class FocusTest : public GameTest {
 protected:
  static void SetFocus(bool hasFocus) { engine::WindowNotices::Get().FocusChanged.Call(hasFocus); }
  std::string Notifications() const {
    return engine::ReadTextFile(_folder.Path() / "client" / "phone" / "notifications.json");
  }
};

TEST_F(FocusTest, TheServerAndThePhoneKnowWhenThePlayerIsAway) {
  Game game(Server(), _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  SetFocus(true);  // the first time, without an absence
  SetFocus(false);
  EXPECT_THAT(Notifications(), HasSubstr("The bay misses you"));
  // The commands leave some time after the notice, so the test steps until both have been sent.
  ASSERT_TRUE(game.StepUntil([&] { return SentCommands().size() == 2; }));
  SetFocus(true);
  // Read without waiting: coming back has to clear the schedule at once, before the server hears
  // of it.
  EXPECT_EQ(Notifications(), "[]");
  ASSERT_TRUE(game.StepUntil([&] { return SentCommands().size() == 3; }));
  EXPECT_THAT(SentCommands(), ElementsAre("Game:WakeUp {}", "Game:Sleep {}", "Game:WakeUp {}"));
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

TEST_F(FocusTest, OnlyAGameThatWasPutAwayForLongOrLeftOvernightStartsAnew) {
  // The server's game data, with no patience.
  const std::filesystem::path data = _folder.Path() / "impatient.sqlite";
  // Works on a copy, so the game data that other tests use keeps its value.
  std::filesystem::copy_file(GAME_DATA_FILE, data);
  sqlite3* database = nullptr;
  ASSERT_EQ(sqlite3_open(data.c_str(), &database), SQLITE_OK);
  sqlite3_exec(database, "UPDATE game_settings SET value = 0 WHERE name = 'restart_after_app_in_background_time'",
               nullptr, nullptr, nullptr);
  // The update would also succeed without touching a row; one changed row proves that the setting
  // exists under this name.
  EXPECT_EQ(sqlite3_changes(database), 1);
  sqlite3_close(database);
  Server();
  server::GameServer server{{.StateFile = _folder.Path() / "others.json",
                             .NewPlayerFile = _folder.Path() / "new-player.json",
                             .DefinitionsFile = data}};
  Game game(server, _folder.Path() / "client");
  ASSERT_TRUE(game.Start());
  // Turns false as soon as the context is gone, which is how the test recognises a new start.
  engine::Ref<MainContext> old = VornethBehavior<MainContext>::Context();
  // Even with a patience of zero, losing the focus for a moment must not start the game anew.
  SetFocus(false);
  SetFocus(true);
  game.Wait(1);
  ASSERT_TRUE(old) << "it was in view";

  SetFocus(false);
  game.Wait(5);  // the server hears of it
  // Ten days go by while the game is in the background, enough for the server to ask for a new
  // start.
  game.Skip(10 * 86400);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); })) << "the server has something new";
  SetFocus(true);
  ASSERT_TRUE(game.StepUntil([&] { return !old; }, 10));
  ASSERT_TRUE(game.Start());
  game.Wait(1);
  EXPECT_FALSE(game.Shows("ServerErrorPopup"));

  // The old reference is empty by now, so it is taken again from the new context. This time a
  // pause and its end are enough.
  old = VornethBehavior<MainContext>::Context();
  for (const bool isPaused : {true, false}) engine::WindowNotices::Get().PauseChanged.Call(isPaused);
  ASSERT_TRUE(game.StepUntil([&] { return !old; }));
  EXPECT_TRUE(game.Start());
}

}  // namespace
