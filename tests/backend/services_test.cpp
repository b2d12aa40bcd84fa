/*
 * Runs services of the client against a local game server, with an engine whose clock the tests
 * move by hand. Step is what they share: it lets open requests finish, advances the clock and runs
 * a frame, so results depend on the number of frames and not on the speed of the network. The
 * first group covers sprites and their cache on disk, the second the tracking events and their
 * queue. The rest covers chat, the sign-in of two platforms and the realtime store.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <thread>

#include "backend/cloud/VornethChatRoom.h"
#include "backend/login/GameCenterBehaviour.h"
#include "backend/login/LoginHandler.h"
#include "backend/sprites/SpriteDownloadManager.h"
#include "backend/tracking/DwhService.h"
#include "backend/tracking/EventTracking.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "engine/ui/Image.h"
#include "server/GameServer.h"
#include "support/LogCapture.h"
#include "support/TempFolder.h"
#include "utils/text/Base64.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

class ServicesTest : public testing::Test {
 protected:
  /// Each frame gets the answers to what the one before has sent.
  void Step(int frames, double secondsEach = 0.125) {
    // A frame that ran while an answer was under way would make the frame counts in the tests a
    // matter of luck. The default of 0.125 is exact in binary, so summed times can be compared for
    // equality.
    for (int i = 0; i < frames; ++i) {
      while (HttpClient::CountOpenRequests() > 0) std::this_thread::sleep_for(std::chrono::microseconds(200));
      _clock += secondsEach;
      _engine.Step(secondsEach);
    }
  }

  // The order of the members matters: server and engine take their folders from this one, and the
  // engine's clock function reads _clock.
  TempFolder _folder;
  LogCapture _log;
  server::GameServer _server{{.DownloadsFolder = _folder.Path() / "cdn"}};
  double _clock = 0;
  engine::Engine _engine{
      {.ContentFolder = _folder.Path(), .DataFolder = _folder.Path(), .RealClock = [this] { return _clock; }}};
};

class SpriteDownloadTest : public ServicesTest {
 protected:
  // The two pictures differ in shape, so a size is enough to tell which one has arrived.
  SpriteDownloadTest() {
    _folder.Write("cdn/wide.png", engine::Texture(8, 2).EncodePng());
    _folder.Write("cdn/tall.png", engine::Texture(2, 8).EncodePng());
    _folder.Write("cdn/broken.png", "no picture");
  }
  // A function that reads the server's address when called; it holds the fixture, which must
  // outlive the manager.
  SpriteDownloadManager::BaseUrl Url() {
    return [this] { return _server.Address() + "/cdn_enpoint"; };
  }
  // Puts the sprite into the scene, where the manager can exchange a placeholder for the finished
  // picture.
  static engine::Image& Show(const engine::Ref<engine::Sprite>& sprite) {
    auto& image = engine::SceneObject::New("Image").AddComponent<engine::Image>();
    image.Sprite = sprite;
    return image;
  }
};

TEST_F(SpriteDownloadTest, FadesInAndComesFromTheDiskAfterARestart) {
  SpriteDownloadManager sprites(Url());
  engine::Image& image = Show(sprites.FetchSprite("wide"));
  // The fetch returns at once with a placeholder; the picture needs frames to arrive.
  EXPECT_TRUE(sprites.IsPlaceholder(*image.Sprite));
  Step(2);
  EXPECT_EQ(image.Sprite->Size().x, 8);
  // The picture is in place but its colour is not yet full white. Nine more frames, 1.125 seconds,
  // complete the fade.
  EXPECT_NE(*image.Color, (engine::Color{1, 1, 1, 1}));
  Step(9);
  EXPECT_EQ(*image.Color, (engine::Color{1, 1, 1, 1}));
  // A second fetch returns the sprite already loaded, not a new placeholder.
  EXPECT_EQ(sprites.FetchSprite("wide"), *image.Sprite);
  // A new manager has nothing in memory and no frame runs, so a finished picture must come from
  // the disk.
  EXPECT_EQ(SpriteDownloadManager(Url()).FetchSprite("wide")->Size().x, 8);
}

TEST_F(SpriteDownloadTest, AHiddenImageNeverGetsAnotherPicture) {
  SpriteDownloadManager sprites(Url());
  engine::Image& hidden = Show(sprites.FetchSprite("wide"));
  // The image is inactive while its picture arrives, so it is passed over and keeps its
  // placeholder.
  hidden.Object().SetActive(false);
  Step(2);
  hidden.Object().SetActive(true);
  // The second download must reach its own image and not the one still left with a placeholder.
  engine::Image& other = Show(sprites.FetchSprite("tall"));
  Step(2);
  EXPECT_EQ(other.Sprite->Size().y, 8);
  EXPECT_TRUE(sprites.IsPlaceholder(*hidden.Sprite));
}

TEST_F(SpriteDownloadTest, AnUnreadableFileIsFetchedAgain) {
  // This is where the manager keeps its copies. The damaged one has to be replaced from the server
  // instead of being shown.
  _folder.Write("DownloadedTextures/wide.png", "half a picture");
  SpriteDownloadManager sprites(Url());
  engine::Image& image = Show(sprites.FetchSprite("wide"));
  Step(2);
  EXPECT_EQ(image.Sprite->Size().x, 8);
}

TEST_F(SpriteDownloadTest, TellsOfFailuresOnce) {
  // With this folder in place "../cdn/wide" leads to a real picture on the disk, yet that id must
  // fail like the others.
  std::filesystem::create_directory(_folder.Path() / "DownloadedTextures");
  SpriteDownloadManager sprites(Url());
  for (const char* id : {"absent", "broken", "../cdn/wide"}) {
    SCOPED_TRACE(id);
    _log.Clear();
    std::string told;
    const engine::Ref<engine::Sprite> placeholder = sprites.FetchSprite(id);
    // The placeholder identifies the download. Both callbacks are called once, in the order of
    // registration, and the name is captured by value because they run after the loop has ended.
    for (const char* name : {"a", "b"})
      sprites.RegisterSpriteDownloadErrorCallback(placeholder, [&, name] { told += name; });
    Step(3);
    EXPECT_EQ(told, "ab");
    EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Can not download sprite")));
  }
}

class TrackingTest : public ServicesTest {
 protected:
  std::vector<std::string> Sent() {
    // Events are held back until the address is set, so this call releases what a test has queued.
    _service.SetEndpointUrl(_server.Address() + "/dwh_events/:event_name:");
    Step(10);
    std::vector<std::string> events;
    // The prefix "/dwh_events/" is 12 characters long; what remains is the event's name.
    for (const server::Request& request : _server.Requests())
      events.push_back(request.Path.substr(12) + " " + request.Body);
    return events;
  }

  // Declared before _tracking, which is built on it.
  DwhService _service{BasicAuthHandler("ada", "secret")};
  EventTracking _tracking{_service};
};

TEST_F(TrackingTest, EventsWaitForTheAddressAndOutliveAFailure) {
  _tracking.SendDailyOfferPresentedEvent();
  _tracking.SendQuestionnaire({7, {{"age", "30"}}});
  _tracking.SendAttributionIdEvent({"x", {}});
  Step(2);
  EXPECT_THAT(_server.Requests(), IsEmpty());
  // The refused event appears once in the list, so it is not sent again, and the two behind it
  // still go out.
  _server.SpoilNext({.Status = 500});
  EXPECT_THAT(Sent(), ElementsAre("present_daily_offer {}",
                                  R"(questionnaire {"QuestionnaireId":7,"Answers":[{"Question":"age","Answer":"30"}]})",
                                  R"(appsflyer_id_obtained {"AppsFlyerId":"x"})"));
  EXPECT_THAT(_log.Messages(), Contains(HasSubstr("DWH SendEvent failed!")).Times(1));
  // Basic authentication joins name and password with a colon and encodes them in Base64.
  EXPECT_EQ(_server.Requests().back().GetHeader("Authorization"), "Basic YWRhOnNlY3JldA==");
}

TEST_F(TrackingTest, AnEventThatCannotBeMadeHoldsUpNoOther) {
  // The name replaces :event_name: in the address, so the handler can pick out one event by the
  // end of the URL.
  DwhService service([](const HttpRequest& request) {
    if (request.Url.ends_with("broken")) throw std::runtime_error("no such header");
  });
  service.SetEndpointUrl(_server.Address() + "/dwh_events/:event_name:");
  for (const char* name : {"first", "broken", "second"}) service.SendEvent(name, "{}");
  Step(5);
  service.SendEvent("third", "{}");
  // The event whose preparation threw does not reach the server. The queue goes on with the next
  // one and also takes events added later.
  EXPECT_THAT(Sent(), ElementsAre("first {}", "second {}", "third {}"));
  EXPECT_THAT(_log.Messages(), Contains(HasSubstr("eventName=broken ex=no such header")));
}

TEST_F(TrackingTest, EachOpenShopIsClosedOnce) {
  _tracking.SendShopOpen(ShopOpenEvent::CreateEventContainerDetail(4, 2));
  // 1.9 milliseconds are reported as a duration of 1, so fractions are cut off and not rounded.
  _clock += 0.0019;
  // Opening a second shop first closes the one still open. Of the two closes below, the second
  // finds nothing open and sends nothing.
  _tracking.SendShopOpen(ShopOpenEvent::CreateContainers({}));
  _tracking.SendShopClose();
  _tracking.SendShopClose();
  EXPECT_THAT(Sent(), ElementsAre(R"(shop_open {"Type":"event_container_detail","EventId":4,"Slot":2})",
                                  R"(shop_close {"Type":"event_container_detail","Duration":1})",
                                  R"(shop_open {"Type":"containers","Ids":[]})",
                                  R"(shop_close {"Type":"containers","Duration":0})"));
}

TEST_F(ServicesTest, ChatComesPageByPageAndIsReplayed) {
  const VornethRealtimeDB database("test");
  // The last argument is the page size. The 25 messages written here fill two and a half pages.
  VornethChatRoom other("guild_chat", "7", "2", database, 10);
  for (int i = 0; i < 25; ++i) other.SendMessage({.Time = i, .Pid = "2", .Txt = std::to_string(i)});
  Step(2);

  VornethChatRoom room("guild_chat", "7", "1", database, 10);
  std::vector<ChatMessageData> added;
  std::vector<std::string> updated;
  const auto join = [&] {
    room.Join([&](const ChatMessageData& message) { added.push_back(message); },
              [&](const ChatMessageData& message) { updated.push_back(message.Txt); });
  };
  // Empties both lists first, so a count covers one round of delivery.
  const auto deliver = [&] {
    added.clear();
    updated.clear();
    Step(3);
    room.Tick();
    return added.size();
  };
  join();
  // Joining brings the newest page, the messages 15 to 24.
  EXPECT_EQ(deliver(), 10u);
  room.FetchOlderMessages();
  // The older page overlaps the known ones by one message: 6 to 14 are added, and 15 comes again
  // as an update.
  EXPECT_EQ(deliver(), 9u);
  EXPECT_THAT(updated, ElementsAre("15"));
  room.FetchOlderMessages();
  // The messages 0 to 5 complete the 25; the next call finds nothing older and reports no update.
  EXPECT_EQ(deliver(), 6u);
  room.FetchOlderMessages();
  EXPECT_EQ(deliver(), 0u);
  EXPECT_THAT(updated, IsEmpty());

  room.SendMessage({.Txt = "Hello"});
  // The room's own message comes back through the store and is added like any other.
  ASSERT_EQ(deliver(), 1u);
  EXPECT_EQ(room.LastAddedMessageKey(), added.front().Key);

  int notices = 0;
  room.StartListeningToNewMessage([&] { ++notices; });
  // Leaving ends the delivery of messages, while the listener for new ones stays active.
  room.Leave();
  deliver();
  // Discards what was counted during the round after leaving, so the 1 below belongs to the next
  // message.
  notices = 0;
  other.SendMessage({.Txt = "Anybody?"});
  EXPECT_EQ(deliver(), 0u);
  EXPECT_EQ(notices, 1);
  for (int i = 0; i < 21; ++i) other.SendMessage({.Txt = "Hello?"});
  Step(2);
  join();
  // The 26 known messages are replayed during Join itself, before a frame runs.
  EXPECT_EQ(added.size(), 26u);
  // "Anybody?" and the 21 that followed, with no gap although they exceed two pages of ten.
  EXPECT_EQ(deliver(), 22u) << "more than two pages were written meanwhile";
  room.Leave();
  join();
  // The list was not cleared: it still holds the last 22, and the replay adds all 48.
  EXPECT_EQ(added.size(), 22u + 48u);
  EXPECT_EQ(deliver(), 0u);
  // An id that would lead out of the room's path is refused by the constructor.
  EXPECT_THROW(VornethChatRoom("guild_chat", "../7", "1", database, 10), std::invalid_argument);
}

/// Signs in at once and has its code some time later.
struct SlowGames : engine::GamesSignIn {
  explicit SlowGames(double codeAt) : CodeAt(codeAt) {}
  engine::Task<> SignIn(bool) override { co_return; }
  void SignOut() override {}
  // Empty until the real clock reaches CodeAt, which is a point in time and not a delay.
  std::string ServerAuthCode() const override { return engine::Engine::Get().RealTime() >= CodeAt ? "code" : ""; }
  double CodeAt;
};

TEST_F(ServicesTest, WaitsFiveSecondsForTheCodeOfTheGamesService) {
  // A code that is ready after 1.2 seconds is seen at 1.5 and not at 1.25, the end of the frame,
  // so the handler looks at intervals longer than a frame. At 4.9 it is caught by the look at 5.0;
  // at 5.1 it comes too late.
  for (const auto& [delay, waited] : {std::pair{0.0, 0.0}, {1.2, 1.5}, {4.9, 5.0}, {5.1, 5.0}}) {
    SCOPED_TRACE(delay);
    const double start = _clock;
    _engine.GetPhone().Games = std::make_unique<SlowGames>(start + delay);
    LoginHandler handler;
    const engine::Task<LoginRequestData> login = handler.LoginAsync(true);
    // While a login is pending a second one is refused. Without a delay the first is already
    // finished, so there is nothing to refuse.
    if (delay > 0) {
      EXPECT_THROW(handler.LoginAsync(true).Forget(), std::logic_error);
    }
    while (!login.IsDone()) Step(1);
    EXPECT_EQ(_clock - start, waited);
    if (delay > 5) {
      EXPECT_THROW(login.Get(), std::runtime_error);
    } else {
      EXPECT_EQ(login.Get().Identity, "code");
    }
  }
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

TEST_F(TrackingTest, TheIdThatLogsADeviceInIsReportedAsItsDigest) {
  const std::string digest = "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad";
  // The id "abc" must show up in both events as its digest, with the action passed on as given.
  // The shorter call sends no Variant.
  _tracking.SendTrackingAuthorizationEvent({"preseneted", 2, "abc"});
  _tracking.SendDwhTrackingEvent("denied", "abc");
  EXPECT_THAT(Sent(),
              ElementsAre(R"(tracking_authorization {"Action":"preseneted","Variant":2,"DeviceId":")" + digest + "\"}",
                          R"(tracking_authorization {"Action":"denied","DeviceId":")" + digest + "\"}"));
}

TEST_F(TrackingTest, TheDeviceIsDescribedInGroups) {
  // A reference into the engine's device, so the events sent below report these values.
  engine::DeviceFacts& facts = _engine.GetDevice().Facts;
  facts.ScreenWidth = 800;
  facts.ScreenHeight = 600;
  facts.ScreenDpi = 96;
  facts.ScreenRefreshRate = 50;
  _tracking.SendDeviceInfo("sv", "7");
  _tracking.SendCapabilities();
  EXPECT_THAT(Sent(),
              ElementsAre(HasSubstr(R"("Language":"sv"},"Screen":{"Size":"800x600","Dpi":96,"RefreshRate":50})"),
                          HasSubstr(R"("ResolutionX":800,"ResolutionY":600,"Dpi":96)")));
}

TEST_F(ServicesTest, TheRealtimeStoreHandsOverTheChangedTextsOfOneLanguage) {
  for (const auto& [path, json] :
       {std::pair{"DE/HELLO", R"("Moin")"}, {"DE/LIMIT", "12"}, {"FR/HELLO", R"("Salut")"}}) {
    // The path is the database's name, a fixed part, the language and the key.
    _engine.GetPhone().Realtime->Write(std::string("test/dynamic/localization/") + path, json).Forget();
  }
  // The writes are not awaited, so frames have to pass before the store is read.
  Step(2);
  const VornethRealtimeDB database("test");
  std::vector<std::string> texts;
  const auto note = [&](const std::string& key, const std::string& text) { texts.push_back(key + "=" + text); };
  for (const char* language : {"DE", "SE"}) database.DownloadLocalisationOverrides(language, note).Forget();
  Step(2);
  // A JSON string arrives without its quotes and a number as its digits. The French text is left
  // out, and the language without entries causes no call.
  EXPECT_THAT(texts, ElementsAre("HELLO=Moin", "LIMIT=12"));
}

/// A platform that has the service; the test answers in its place.
struct WaitingGameCenter : GameCenterBehaviour {
  // Both requests do nothing, so a login stays open until the test calls one of the answering
  // methods.
  void AskToAuthenticate(bool) override {}
  void AskForIdentity() override {}
};

// Turns success and failure into one string, so a single table can hold both; an exception of
// another kind passes through.
std::string OutcomeOf(const engine::Task<LoginRequestData>& login) {
  try {
    return login.Get().LoginType + " " + login.Get().Identity;
  } catch (const std::runtime_error& failure) {
    return failure.what();
  }
}

TEST_F(ServicesTest, TheOtherPlatformsSignInPacksItsIdentityAndFailsHere) {
  LoginHandler handler(true);
  GameCenterBehaviour here;
  here.Awake();
  EXPECT_EQ(OutcomeOf(handler.LoginIOSGameCenter()),
            "GameCenter Login failed! error=Not supported on this platform! code=-1000");

  WaitingGameCenter there;
  // The handler is not handed either object; after this call its logins are answered by the
  // second.
  there.Awake();
  // The fields of a message are separated by semicolons and read by position. Six begin with the
  // team id and end with the player id, the older form has five and begins with the player id, and
  // an error puts its code before its text.
  const struct {
    void (GameCenterBehaviour::*Answer)(const std::string&);
    const char* Message;
    std::string Outcome;
  } cases[] = {
      {&GameCenterBehaviour::OnGenerateIdentitySuccess, "a;b;secret;d;e;f",
       "ios_signature " +
           ToBase64(
               R"({"team_player_id":"a","url":"b","signature":"secret","salt":"d","timestamp":"e","player_id":"f"})")},
      {&GameCenterBehaviour::OnGenerateOldIdentitySuccess, "a;b;secret;d;e",
       "ios_signature " + ToBase64(R"({"player_id":"a","url":"b","signature":"secret","salt":"d","timestamp":"e"})")},
      {&GameCenterBehaviour::OnGenerateIdentityError, "6;Offline", "GameCenter identity failed: Offline code=6"}};
  for (const auto& test : cases) {
    const engine::Task<LoginRequestData> login = handler.LoginIOSGameCenter();
    there.OnAuthenticateSuccess("Ada");
    // Authentication alone does not finish the login, so a second one is still refused. The answer
    // that follows ends it and frees the handler for the next case.
    EXPECT_THROW(handler.LoginIOSGameCenter().Forget(), std::logic_error);
    (there.*test.Answer)(test.Message);
    EXPECT_EQ(OutcomeOf(login), test.Outcome);
  }
  // A code that is no number and a message with too few fields are both rejected with an
  // exception.
  EXPECT_THROW(there.OnAuthenticateError("Offline;6"), std::invalid_argument);
  EXPECT_THROW(there.OnGenerateIdentitySuccess("a;b"), std::invalid_argument);
  // The signature in the messages is the word "secret", so searching the log for it shows whether
  // one was written there.
  EXPECT_THAT(_log.Messages(), testing::Not(Contains(HasSubstr("secret"))));
  EXPECT_THAT(_log.Faults(), IsEmpty());
}

}  // namespace
