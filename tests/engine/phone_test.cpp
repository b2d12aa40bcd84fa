#include <gmock/gmock.h>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"

namespace {

using engine::RealtimeStore;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class PhoneTest : public testing::Test {
 protected:
  PhoneTest() { Restart(); }
  void Restart() {
    // The old engine has to be gone before a new one opens the same folder. Listeners added to its
    // services go with it, and tests add them again.
    _engine.reset();
    _engine = std::make_unique<engine::Engine>(
        engine::EngineOptions{.DataFolder = _folder.Path(), .RealClock = [this] { return _now; }});
  }
  engine::PhoneServices& Phone() { return _engine->GetPhone(); }
  void Pass(double seconds) {
    _now += seconds;
    _engine->Step();
  }
  /// Listens and writes down what comes: "key json".
  RealtimeStore::Listening Note(RealtimeStore::Change change, RealtimeStore::Query query) {
    return Phone().Realtime->Listen(change, std::move(query), [this](const RealtimeStore::Notice& notice) {
      _heard.push_back(notice.Changed.Key + " " + notice.Changed.Json);
    });
  }
  std::vector<std::string> Heard() {
    // Notices are delivered in this Step. Taking the list leaves it empty, so each call returns
    // what came since the last one.
    _engine->Step();
    return std::exchange(_heard, {});
  }

  TempFolder _folder;
  LogCapture _log;
  double _now = 0;
  std::vector<std::string> _heard;
  // Declared last and so destroyed first, while the clock and the list that its callbacks use
  // still exist.
  std::unique_ptr<engine::Engine> _engine;
};

TEST_F(PhoneTest, ChatRoomsHearOfEachNewMessageOnce) {
  RealtimeStore& store = *Phone().Realtime;
  store.Write("rooms/7/-a", "\"first\"").Forget();
  store.Write("rooms/7/-b", "\"second\"").Forget();
  auto added = Note(RealtimeStore::Change::ChildAdded, {.Path = "rooms/7", .Last = 1});
  const auto changed = Note(RealtimeStore::Change::ChildChanged, {.Path = "rooms/7"});
  const auto last = Note(RealtimeStore::Change::Value, {.Path = "last/7"});
  EXPECT_THAT(_heard, IsEmpty());
  // Last = 1 limits what exists at the start to -b, while both later messages are reported. A
  // value listener hears the present value first, null if there is none, and a listener for
  // changes hears nothing at the start.
  EXPECT_THAT(Heard(), ElementsAre("-b \"second\"", "7 null"));

  const std::string key = store.NewKey();
  const std::string next = store.NewKey();
  EXPECT_LT(key, next);
  store.Write("rooms/7/" + key, "1").Forget();
  store.Write("rooms/7/" + next, "2").Forget();
  store.Write("last/7", "\"" + next + "\"").Forget();
  EXPECT_THAT(Heard(), ElementsAre(key + " 1", next + " 2", "7 \"" + next + "\""));

  added.reset();
  store.Write("rooms/7/-a", "\"first, mended\"").Forget();
  store.Write("rooms/7/z", "3").Forget();
  // With the first listener gone, the new child z reaches nobody, and the mended message is heard
  // through ChildChanged.
  EXPECT_THAT(Heard(), ElementsAre("-a \"first, mended\""));
}

TEST_F(PhoneTest, AfterTheClockWasSetBackNewKeysStillComeLast) {
  const std::string keyOfTomorrow = "7000000000000000";
  const std::string roomNamedLikeAKey = "7fffffffffffffff";
  Phone().Realtime->Write("rooms/" + roomNamedLikeAKey + "/" + keyOfTomorrow, R"({"Txt": "Ahoy"})").Forget();
  Phone().Realtime->Write("last/" + roomNamedLikeAKey, "\"" + keyOfTomorrow + "\"").Forget();
  Restart();
  // The clock stands at 0, far behind the stored message, so the new key has to continue from the
  // keys in the file. The room's name looks like a still later key but is not one of a message,
  // and following it would push new keys too high.
  const std::string key = Phone().Realtime->NewKey();
  EXPECT_GT(key, keyOfTomorrow);
  EXPECT_LT(key, roomNamedLikeAKey);
}

TEST_F(PhoneTest, PagesOfTheStoreAreReadFromItsFile) {
  for (const char* key : {"d", "b", "a", "c"}) Phone().Realtime->Write("rooms/7/" + std::string(key), "0").Forget();
  Restart();
  // Keys are sorted whatever the order of writing. EndAt includes its key and applies before Last:
  // up to c are a, b and c, of which the last two are b and c. A Last beyond the number of entries
  // gives all, and an unknown path gives none.
  const std::vector<std::pair<RealtimeStore::Query, std::string>> cases{
      {{.Path = "rooms/7"}, "abcd"},
      {{.Path = "rooms/7", .First = 1}, "a"},
      {{.Path = "rooms/7", .Last = 2}, "cd"},
      {{.Path = "rooms/7", .EndAt = "c", .Last = 2}, "bc"},
      {{.Path = "rooms/7", .EndAt = "b", .Last = 9}, "ab"},
      {{.Path = "rooms/8"}, ""},
  };
  for (const auto& [query, keys] : cases) {
    const auto reading = Phone().Realtime->Read(query);
    EXPECT_FALSE(reading.IsDone());
    _engine->Step();
    std::string found;
    for (const RealtimeStore::Entry& entry : reading.Get()) found += entry.Key;
    EXPECT_EQ(found, keys) << query.EndAt << query.First << query.Last;
  }
}

TEST_F(PhoneTest, TheCloudUserStaysAndGetsTheOfferWallsRewards) {
  int changes = 0;
  Phone().Cloud->UserChanged.Add([&] { ++changes; });
  const auto refused = Phone().Cloud->SignIn("");
  Phone().Cloud->SignIn("player-17.b0c5").Forget();
  // Neither call has an effect before Step. The refusal of the empty token then shows up in its
  // result alone, and the listener counts one change.
  EXPECT_EQ(changes, 0);
  _engine->Step();
  EXPECT_THROW(refused.Get(), std::invalid_argument);
  EXPECT_EQ(changes, 1);
  Restart();
  // The user's id is the part of the token before the dot.
  EXPECT_EQ(Phone().Cloud->UserId(), "player-17");

  std::vector<std::size_t> counts;
  const auto listening = Phone().Documents->Listen(
      "player/player-17/offer_wall",
      [&](const std::vector<engine::DocumentStore::Document>& documents) { counts.push_back(documents.size()); });
  Phone().Ads->ShowOfferWall("city", 1);
  for (int i = 0; i < 4; ++i) Pass(2);
  EXPECT_THAT(counts, ElementsAre(0u, 1u));
  Phone().Cloud->SignOut();
  _engine->Step();
  EXPECT_EQ(Phone().Cloud->UserId(), "");
}

TEST_F(PhoneTest, TheOfferWallHasAFewRewardsADayWhateverIsRestarted) {
  Phone().Cloud->SignIn("player-17").Forget();
  _engine->Step();
  int credits = 0;
  int refusals = 0;
  for (int run = 0; run < 3; ++run) {
    Restart();
    Phone().Ads->Start({});
    Phone().Ads->OfferWallCredited.Add([&](std::int32_t amount) { credits += amount; });
    Phone().Ads->OfferWallFailed.Add([&](std::int32_t, const std::string&) { ++refusals; });
    for (int i = 0; i < 2; ++i) {
      Phone().Ads->ShowOfferWall("city", 1);
      for (int step = 0; step < 4; ++step) Pass(2);
    }
  }
  // Two shows in each of three runs make six, but the day allows three rewards of 5. The first run
  // takes two, the second one and a refusal, the third two refusals. The count is kept across the
  // restarts, and the clock moves by 48 seconds in all.
  EXPECT_EQ(credits, 3 * 5);
  EXPECT_EQ(refusals, 3);
  EXPECT_FALSE(Phone().Ads->IsOfferWallAvailable());
}

TEST_F(PhoneTest, DocumentsStayInTheirFolder) {
  _folder.Write("phone/documents/player/17/profile.json", R"({"name":"Ada"})");
  _folder.Write("phone/secret.json", "{}");
  const auto profile = Phone().Documents->Read("player/17/profile");
  const auto missing = Phone().Documents->Read("player/18/profile");
  // From phone/documents this path leads to phone/secret.json, which exists, so the exception is
  // about leaving the folder and not about a missing file. A missing document gives an empty
  // result instead.
  const auto outside = Phone().Documents->Read("player/../../secret");
  _engine->Step();
  EXPECT_EQ(profile.Get()->Json, R"({"name":"Ada"})");
  EXPECT_FALSE(missing.Get());
  EXPECT_THROW(outside.Get(), std::invalid_argument);
}

TEST_F(PhoneTest, VideosAreRewardedAfterTheirTime) {
  std::vector<std::string> notices;
  engine::RewardedAds& ads = *Phone().Ads;
  ads.VideoOpened.Add([&] { notices.push_back("opened"); });
  ads.VideoRewarded.Add([&](const std::string& placement) { notices.push_back(placement); });
  ads.VideoClosed.Add([&] { notices.push_back("closed"); });
  EXPECT_FALSE(ads.IsVideoAvailable());
  ads.Start({.UserId = "17"});
  ads.ShowVideo("DailyOffer");
  EXPECT_THAT(notices, IsEmpty());
  Pass(1);
  EXPECT_THAT(notices, ElementsAre("opened"));
  Pass(9);
  // The reward comes before the closing, and neither had come after the first second.
  EXPECT_THAT(notices, ElementsAre("opened", "DailyOffer", "closed"));
}

TEST_F(PhoneTest, TheGamesAccountAsksTheFirstTime) {
  const auto silent = Phone().Games->SignIn(true);
  _engine->Step();
  EXPECT_THROW(silent.Get(), std::runtime_error);
  Phone().Games->SignIn(false).Forget();
  _engine->Step();
  const std::string code = Phone().Games->ServerAuthCode();
  EXPECT_FALSE(code.empty());
  Restart();
  // The code is not there by itself after a restart, but the silent sign-in, which failed at
  // first, now works and gives the same one.
  EXPECT_EQ(Phone().Games->ServerAuthCode(), "");
  Phone().Games->SignIn(true).Forget();
  _engine->Step();
  EXPECT_EQ(Phone().Games->ServerAuthCode(), code);
}

TEST_F(PhoneTest, NotificationsAreWrittenDown) {
  engine::LocalNotifications& notifications = *Phone().Notifications;
  const DateTime time = DateTime::FromUnixSeconds(0);
  notifications.Schedule({.Id = 3, .Title = "Old", .Time = time});
  // The same Id replaces the earlier notification. The file is written within the call, so no Step
  // is needed before reading it.
  notifications.Schedule({.Id = 3, .Title = "Ship arrived", .Time = time, .RepeatSeconds = 60});
  const std::filesystem::path file = _folder.Path() / "phone/notifications.json";
  const std::string text = engine::ReadTextFile(file);
  EXPECT_THAT(text, HasSubstr("Ship arrived"));
  EXPECT_THAT(text, testing::Not(HasSubstr("Old")));
  notifications.CancelAll();
  EXPECT_EQ(engine::ReadTextFile(file), "[]");
}

}  // namespace
