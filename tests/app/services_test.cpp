/*
 * Plays whole games against the test server and checks the services around them: cloud documents,
 * analytics, settings, sound, badges, videos, offer walls, chat and account links. Tests prepare
 * documents and player state, act through the game's managers or by taps, and read the outcome
 * from the game or from the requests that the server received. Some replace one of the phone's
 * services by a fake and call its callbacks themselves. Many effects arrive only after some steps
 * or seconds, so an expectation moved before its Step or Wait would look too early.
 */
#include <fmt/format.h>

#include <boost/json.hpp>

#include "app/ads/AdSdkManager.h"
#include "app/ads/OfferWallManager.h"
#include "app/ads/WebOfferWallManager.h"
#include "app/audio/MusicManagerBehaviour.h"
#include "app/audio/SoundManager.h"
#include "app/audio/SoundManagerBehaviour.h"
#include "app/badges/NotificationManager.h"
#include "app/cloud/CloudServicesManager.h"
#include "app/effects/VfxManager.h"
#include "app/main/MainContext.h"
#include "app/main/RestoreAccountController.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/ItemPresenter.h"
#include "app/screens/PopupManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/SettingsManager.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/Pseudonym.h"
#include "backend/tracking/TrackingEvents.h"
#include "engine/audio/Audio.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/preferences/Preferences.h"
#include "engine/services/PhoneServices.h"
#include "engine/services/local/SmallServices.h"
#include "engine/window/WindowNotices.h"
#include "model/city/CityModelEvents.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/goals/AchievementModel.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/regions/RegionModel.h"
#include "model/rewards/MessageBoardModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/trains/TrainCommands.h"
#include "model/trains/TrainModel.h"
#include "reflect/Json.h"
#include "server/GameServer.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/game/settings/SettingsLanguagePopupBehaviour.h"
#include "ui/framework/game/settings/SettingsPopupBehaviour.h"
#include "ui/social/GuildPopupBehaviour.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Looks the phone up on each call, so no test needs to keep a reference over a restart.
engine::PhoneServices& Phone() { return engine::Engine::Get().GetPhone(); }
// For use after Play: the context is dereferenced at once.
MainContext& Main() { return *VornethBehavior<MainContext>::Context(); }

// Adds two ends of the wire to GameTest: what the game has reported to the server, and what the
// cloud holds for it.
class GameServicesTest : public GameTest {
 protected:
  /// The bodies of the analytics events of this name.
  std::vector<std::string> Tracked(const std::string& name) {
    // Bodies stay in the order of arrival, so tests can compare whole sequences and take back() as
    // the latest event.
    std::vector<std::string> bodies;
    for (const server::Request& request : Server().Requests()) {
      if (request.Path == "/dwh_events/" + name) bodies.push_back(request.Body);
    }
    return bodies;
  }
  // The path becomes folders under the phone's documents: "localization/EN" ends up as
  // client/phone/documents/localization/EN.json. A document may be written before the game starts
  // or while it runs.
  void WriteDocument(const std::string& path, const std::string& json) {
    _folder.Write("client/phone/documents/" + path + ".json", json);
  }
};

TEST_F(GameServicesTest, TheStartIsReportedAndTheCloudBringsChangedTexts) {
  WriteDocument("localization/EN", R"({"ARTICLE_GEMS": "Jewels"})");
  Play().Wait(2);
  EXPECT_TRUE(Main().IsCloudReady());
  EXPECT_EQ(LocalizationProvider::Translate("ARTICLE_GEMS"), "Jewels");
  // Contains with Times counts the matches: 16 events from the preloader, and just one event that
  // is marked as final.
  EXPECT_THAT(Tracked("load_time"), Contains(HasSubstr(R"("Action":"Preloader")")).Times(16));
  EXPECT_THAT(Tracked("load_time"), Contains(HasSubstr(R"("IsFinal":true)")).Times(1));
  EXPECT_THAT(Tracked("player_settings"), ElementsAre(HasSubstr(R"({"Music":true,"Sound":true,"Language":"en")")));
  // ElementsAre demands a single event, and that one must not carry the device's id, because the
  // id serves as the login.
  EXPECT_THAT(Tracked("system_info"), ElementsAre(Not(HasSubstr(engine::Engine::Get().GetDevice().Id()))));
  for (const char* name : {"capabilities", "device_ad_id_obtained", "appsflyer", "appsflyer_id_obtained"}) {
    EXPECT_EQ(Tracked(name).size(), 1u) << name;
  }
}

TEST_F(GameServicesTest, WhoOnlyTellsDevicesApartNeverLearnsTheIdThatLogsIn) {
  Game& game = Play();
  const std::string id = engine::Engine::Get().GetDevice().Id();
  EXPECT_EQ(dynamic_cast<engine::LocalCrashReports&>(*Phone().Crashes).Values["deviceId"], PseudonymOf(id));
  // A deliberate error. Only the shipped record is of interest, so it is cleared from the faults
  // that the fixture has gathered.
  Log::Error("A record to ship");
  _log.Clear();
  // Joins the bodies anew on each call, since records are shipped some time after they were
  // logged.
  const auto shipped = [&] {
    std::string bodies;
    for (const server::Request& request : Server().Requests()) bodies += request.Path == "/applogs" ? request.Body : "";
    return bodies;
  };
  ASSERT_TRUE(game.StepUntil([&] { return shipped().find("A record to ship") != std::string::npos; }));
  EXPECT_THAT(shipped(), testing::AllOf(HasSubstr(PseudonymOf(id)), Not(HasSubstr(id))));
}

TEST_F(GameServicesTest, SettingsAndSeenJobsLastOverARestart) {
  {
    // The first game ends with the block, after its choices are made. The second must find them in
    // the client's folder.
    Game& game = Play();
    SettingsManager& settings = *game.Presentation().SettingsManager;
    EXPECT_TRUE(settings.IsMusicOn() && settings.IsSoundOn() && settings.PaymentGemConfirmationEnabled());
    EXPECT_EQ(engine::Engine::Get().TargetFrameRate, 30);
    settings.SetMusic(false);
    settings.SetBatterySaver(false);
    settings.SetPaymentGemConfirmationOn(false);
    // Swedish is not among the game's languages, so the effective code stays "en".
    engine::Engine::Get().GetDevice().Facts.Language = "Swedish";
    settings.SetLanguage("");
    EXPECT_EQ(settings.GetRealLanguageCode(), "en");

    const Shared<JobData> job = game.Get<IJobModel>()->GetActiveJobs().at(0);
    EXPECT_TRUE(game.Presentation().PlayerPrefsManager->IsJobNew(*job));
    // Opened is less than read: after the restart the job is no longer new, but its story is still
    // unread.
    game.Presentation().PlayerPrefsManager->SetJobOpened(*job);
  }
  Game& game = Play();
  const SettingsManager& settings = *game.Presentation().SettingsManager;
  EXPECT_FALSE(settings.IsMusicOn() || settings.PaymentGemConfirmationEnabled());
  EXPECT_TRUE(settings.IsSoundOn());
  // 60 frames instead of 30, because the battery saver was switched off in the first game.
  EXPECT_EQ(engine::Engine::Get().TargetFrameRate, 60);
  const Shared<JobData> job = game.Get<IJobModel>()->GetActiveJobs().at(0);
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->IsJobNew(*job));
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->HasJobStoryRead(*job));
}

TEST_F(GameServicesTest, EverySoundIsThereAndTheMusicGoesRound) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  const auto sounds = game.Find<SoundManagerBehaviour>()->GetComponent<engine::AudioSource>();
  // Runs over the values from 0 to horn_speedboat, so a clip added after that one is not covered
  // until the bound moves.
  for (int key = 0; key <= static_cast<int>(GenericAudioClip::horn_speedboat); ++key) {
    // Without the stop, a clip that is still sounding would let a silent successor pass.
    sounds->Stop();
    context.SoundManager->PlayAudioClip(static_cast<GenericAudioClip>(key));
    EXPECT_TRUE(sounds->IsPlaying()) << key;
  }
  const auto music = game.Find<MusicManagerBehaviour>()->GetComponent<engine::AudioSource>();
  std::vector<std::string> played;
  for (int i = 0; i < 5; ++i) {
    played.push_back(music->Clip->Name);
    // Switching the music off and on moves it to the next piece. Four pieces make the round, so
    // the fifth entry is the first one again.
    context.SettingsManager->SetMusic(false);
    EXPECT_FALSE(music->IsPlaying());
    context.SettingsManager->SetMusic(true);
    game.Step();
  }
  EXPECT_THAT(played, ElementsAre("morning_tide", "down_the_line_intro", "down_the_line", "lanterns", "morning_tide"));
}

TEST_F(GameServicesTest, WhatHappensTogetherIsNoLouderThanOneOfIt) {
  Game& game = Play();
  // Music would add to the peak that is measured.
  game.Presentation().SettingsManager->SetMusic(false);
  const auto loudest = [&game](int times) {
    game.Find<SoundManagerBehaviour>()->GetComponent<engine::AudioSource>()->Stop();
    std::vector<float> heard(48000);
    // Mixes once before the clips start; the peak is read only after the second Mix.
    engine::Audio::Get().Mixer.Mix(heard);
    for (int i = 0; i < times; ++i) game.Presentation().SoundManager->PlayAudioClip(GenericAudioClip::collect_gold);
    engine::Audio::Get().Mixer.Mix(heard);
    return *std::ranges::max_element(heard);
  };
  const float once = loudest(1);
  // Guards the comparison below: if nothing could be heard, twelve times silence would equal one
  // time silence.
  EXPECT_GT(once, 0.1f);
  EXPECT_NEAR(loudest(12), once, 0.02f);
}

TEST_F(GameServicesTest, BadgesAnnounceOnlyChanges) {
  Game& game = Play();
  NotificationManager& badges = *game.Presentation().NotificationManager;
  // Shared, so that the list lives as long as the handler that captured it, whatever is destroyed
  // first at the end of the test.
  auto heard = std::make_shared<std::vector<std::string>>();
  game.Presentation().EventAggregator()->Register<OnNotificationChanged>([heard](const OnNotificationChanged& event) {
    if (event.Identifier.starts_with("mail")) heard->push_back(fmt::format("{}={}", event.Identifier, event.Value));
  });
  // Setting a badge to the value it already has announces nothing: 0 at the beginning, and 3 under
  // key 7 the second time. A blank key counts as none, so the first call for mailbox is announced
  // as "mailbox" and the second as "mailbox;7".
  badges.Set("mail", 0);
  badges.Set("mail_none", 4);
  badges.Set("mail", 7, 3);
  badges.Set("mail", 7, 3);
  badges.Set("mailbox", " ", 2);
  badges.Set("mailbox", 7, 2);
  struct Id {
    std::string Name;
    std::string GetNotificationId() const { return Name; }
  };
  const std::vector<Id> ids{{"mail"}, {"mailbox"}, {"unknown"}};
  // Summed under key 7 this is 3 for mail, 2 for mailbox and 0 for the unknown id.
  EXPECT_EQ(badges.Get(ids, 7, true), 5);
  // Here the badges are counted and not added up: of the three ids only mailbox stands above 0
  // without a key.
  EXPECT_EQ(badges.Get(ids, false), 1);
  EXPECT_TRUE(badges.HasSeenNotification("mail"));
  // The argument is a prefix: "mailb" clears mailbox with and without its key and leaves mail at 3
  // under key 7.
  badges.MarkMultipleAsSeen("mailb");
  // Changes are gathered and announced at the next step, in the order in which they were made.
  EXPECT_THAT(*heard, IsEmpty());
  game.Step();
  EXPECT_THAT(*heard, ElementsAre("mail;7=3", "mailbox=2", "mailbox;7=2", "mailbox=0", "mailbox;7=0"));
}

TEST_F(GameServicesTest, ItemsHaveTheirNamesAndPictures) {
  PresentationContext& context = Play().Presentation();
  // One line for each item: name, description and picture, with nothing after the last bar when
  // there is no picture.
  const auto look = [&](ItemVO item) {
    const ItemVisualData data = context.ItemPresenter->GetVisuals(item);
    return data.Name + "|" + data.Description + "|" + (data.Sprite ? data.Sprite->Name : "");
  };
  const std::pair<ItemVO, const char*> cases[] = {
      {{ItemType::Article, 2, 40}, "ARTICLE_GEMS|40|article_gems"},
      {{ItemType::EventDispatcher, 1, 999}, "DISPATCHER_PIP|0h|dispatcher_pip"},
      {{ItemType::CityBuilding, 2, 1}, "BUILDING_BAKERY|+10|bakery"},
      {{ItemType::CityBuilding, 999, 1}, "Not defined id=999|Not defined id=999|"},
      {{ItemType::GenerateJob, 0, 1}, "LOCATION_LIGHTHOUSE||ada_fenn"},
      {{ItemType::GenerateJob, 1, 0}, "||"}};
  for (const auto& [item, expected] : cases) EXPECT_EQ(look(item), expected);
  EXPECT_THAT(look({ItemType::Train, 2, 1}), testing::StartsWith("TRAIN_PLOVER||"));
  for (const auto& content : context.Definitions().Get<UnlockedContentDefinition>()) {
    // A leading bar would mean an empty name.
    EXPECT_THAT(look({ItemType::UnlockedContent, content->Id, 1}),
                Not(testing::AnyOf(HasSubstr("not found"), testing::StartsWith("|"))));
  }

  AssetManager& assets = *context.AssetManager;
  EXPECT_EQ(assets.GetCityBuildingSprite(*context.Definitions().Get<CityBuildingDefinition>(1), 0)->Name, "cottage_01");
  EXPECT_EQ(assets.GetContractorSprite(-3)->Name, "ada_fenn");
  // An unknown name yields the "missing" sprite rather than none, so Name can be read here without
  // a check.
  EXPECT_EQ(assets.GetDispatcherSprite("nobody")->Name, "missing");
  // The path would lead to the picture of the gems, which exists; a name that climbs out of its
  // folder is not followed.
  EXPECT_EQ(assets.GetSprite("$Contractors/../Main/article_gems")->Name, "missing");
}

TEST_F(GameServicesTest, AVideoMutesTheGameAndIsRewardedOnce) {
  Game& game = Play();
  AdSdkManager& ads = *game.Presentation().AdManager;
  const SettingsManager& settings = *game.Presentation().SettingsManager;
  std::vector<std::string> results;
  const auto show = [&] {
    ads.ShowRewardedVideo(
        "spot", [&](bool wasShown) { results.push_back(wasShown ? "watched" : "given"); },
        [&](const std::string& reason) { results.push_back(reason); });
  };
  const auto music = game.Find<MusicManagerBehaviour>()->GetComponent<engine::AudioSource>();
  const engine::Ref<engine::AudioClip> piece = music->Clip;
  show();
  game.Step(2);
  EXPECT_TRUE(!settings.IsSoundOn() && music->Mute);
  game.Skip(10);
  game.Step(2);
  EXPECT_TRUE(settings.IsSoundOn() && !music->Mute);
  EXPECT_EQ(music->Clip, piece) << "it goes on";
  // A second close for the same video. It is tracked, hence the two Closed events, but must not
  // bring a second "watched".
  Phone().Ads->VideoClosed.Call();
  // Asked again right away, the manager refuses with a reason, and the refusal leaves no second
  // Requested event behind.
  show();
  game.Wait(2);
  EXPECT_THAT(results, ElementsAre("watched", "Too soon!"));
  EXPECT_THAT(Tracked("video_ads"), ElementsAre(HasSubstr("Requested"), HasSubstr("Opened"), HasSubstr("Rewarded"),
                                                HasSubstr("Closed"), HasSubstr("Closed")));
}

/// The test says what happens to its videos.
struct SilentAds : engine::RewardedAds {
  void Start(engine::AdSettings) override {}
  void StartQuality(engine::AdQualitySettings) override {}
  void SetPaused(bool) override {}
  bool IsVideoAvailable() const override { return HasVideo; }
  // Fires no callback, so a video stays open until the test calls VideoFailed or VideoClosed.
  void ShowVideo(std::string) override {}
  bool IsOfferWallAvailable() const override { return false; }
  void ShowOfferWall(std::string, float) override {}
  bool HasVideo = false;
};

TEST_F(GameServicesTest, AVideoThatFailsIsRewardedOnlyForListedErrors) {
  Game& game = Play();
  // The phone owns the fake and the reference only borrows it. The adapter is made after the
  // exchange, so the callbacks it hears are those of the fake.
  auto& ads = static_cast<SilentAds&>(*(Phone().Ads = std::make_unique<SilentAds>()));
  // The second argument runs callbacks at once instead of later, so the result is complete when
  // Call returns.
  AdSdkRewardedVideoAdapter adapter(game.Presentation(), [](const engine::Delegate<>& callback) { callback(); });
  // Error 509 with 509 listed is rewarded, error 510 with the same list gives the reason back, and
  // a video closed early gives nothing. Without a video the list decides as well: the first row
  // leads to a reward, the second to a refusal.
  const struct {
    bool HasVideo;
    std::int32_t Error;  ///< 0: closed early
    std::vector<std::int32_t> Listed;
    const char* Result;
  } cases[] = {{false, 0, {5000}, "given"},
               {false, 0, {509}, "Not available yet!"},
               {true, 509, {509}, "given"},
               {true, 510, {509}, "No fill"},
               {true, 0, {5000}, ""}};
  for (const auto& test : cases) {
    // Appended to and not overwritten: after an error VideoClosed comes as well, and a second
    // answer would show as "givengiven".
    std::string result;
    ads.HasVideo = test.HasVideo;
    ads.VideoAvailabilityChanged.Call(true);  // ends the pause between videos
    adapter.ShowRewardedVideo({"spot", [&](bool wasShown) { result += wasShown ? "watched" : "given"; },
                               [&](const std::string& reason) { result += reason; }, test.Listed});
    if (test.Error != 0) ads.VideoFailed.Call(test.Error, "No fill");
    if (test.HasVideo) ads.VideoClosed.Call();
    EXPECT_EQ(result, test.Result);
  }
}

TEST_F(GameServicesTest, AnOfferWallRewardArrivesOnceAndTheServerRemembersItsClaim) {
  // Outlives the first game, so the offer ids can be asked for after the restart.
  std::vector<OfferWallRewardVO> rewards;
  {
    Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
    OfferWallManager& offers = *game.Presentation().OfferWallManager;
    offers.Init("city");
    EXPECT_TRUE(offers.CheckIfEnabled("city") && offers.CheckRequirements("city"));
    EXPECT_FALSE(offers.CheckRequirements("nowhere"));
    game.Presentation().CloudServicesManager().SetOfferWallListener(
        [&](const OfferWallRewardVO& reward) { rewards.push_back(reward); });
    // Two rounds bring two rewards, but only the first is claimed below. After the restart the two
    // must still be told apart.
    for (int i = 0; i < 2; ++i) {
      offers.ShowOffers();
      game.Step(2);
      game.Skip(5);
      game.Wait(1);
    }
    ASSERT_EQ(rewards.size(), 2u);
    EXPECT_THAT(Tracked("offer_wall"), Contains(HasSubstr("Rewarded")).Times(2));
    EXPECT_THAT(Tracked("offer_wall"), Not(Contains(HasSubstr("Closed"))));
    game.Presentation().ProcessCommand(ClaimOfferWallRewardInput::Of(rewards[0]));
    EXPECT_THAT(SentCommands(), Contains(HasSubstr("OfferWall:Claim")));
  }
  Game& game = Play();
  EXPECT_TRUE(game.Get<IShopModel>()->HasOfferWallBeenClaimed(rewards[0].OfferId));
  EXPECT_FALSE(game.Get<IShopModel>()->HasOfferWallBeenClaimed(rewards[1].OfferId));
}

TEST_F(GameServicesTest, RewardsOfAnEarlierPlayerWaitForThatOneAlone) {
  int rewards = 0;
  // Starts a game as the given device, puts one reward for player 1001 into the cloud and counts
  // what reaches the listener. The document's number grows with each call, so no call overwrites
  // an earlier reward.
  const auto countRewards = [&](std::string_view device) {
    _folder.Write("client/config.xml", fmt::format("<config><deviceId>{}</deviceId><forceDeviceIdLogin>true"
                                                   "</forceDeviceIdLogin></config>",
                                                   device));
    Game game(Server(), _folder.Path() / "client");
    EXPECT_TRUE(game.Start());
    game.Wait(1);
    int count = 0;
    game.Presentation().CloudServicesManager().SetOfferWallListener([&](const OfferWallRewardVO&) { ++count; });
    WriteDocument(fmt::format("player/player-1001/offer_wall/for-{}", ++rewards), R"({"article_id": 2, "amount": 5})");
    game.Wait(1);
    game.Skip(600);
    return count;
  };
  EXPECT_EQ(countRewards("of-the-first-player"), 1);
  // From here on the cloud's token takes 600 seconds. countRewards skips as long, which gives the
  // late answer time to arrive.
  Server().Spoil([](const server::Request& request) {
    return server::AnswerFault{.DelaySeconds = request.Path == "/firebase_auth_token" ? 600.0 : 0};
  });
  // 1 and not 2: the reward of the first call is not delivered again.
  EXPECT_EQ(countRewards("of-the-first-player"), 1);
  // Another device means another player, who must not get a reward written for player 1001.
  EXPECT_EQ(countRewards("of-the-second-player"), 0);
}

TEST_F(GameServicesTest, TheGuildConnectsThoughTheStartDidNot) {
  // The token is refused at the start, so the game begins without its cloud connection.
  Server().Spoil([](const server::Request& request) {
    const bool isRefused = request.Path == "/firebase_auth_token";
    return server::AnswerFault{.ErrorCode = isRefused ? BackendErrorCodes::GameMaintenance : 0};
  });
  Game& game = Play();
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }, 100));
  game.Wait(0.5);
  game.Tap("ServerErrorPopup/Action");
  // The line is mended only after the failed start, so the connection that ends the overlay must
  // have been made since then.
  Server().Spoil({});
  const auto guild = game.Presentation().PopupManager->Open<GuildPopupBehaviour>();
  EXPECT_TRUE(guild->ConnectingOverlay->IsActive());
  EXPECT_TRUE(game.StepUntil([&] { return !guild->ConnectingOverlay->IsActive(); }, 100));
}

TEST_F(GameServicesTest, ReadsProfilesAndCarriesTheChat) {
  WriteDocument("player/ada/player_data/profile", R"({"name": "Ada", "company_rank": 4})");
  Game& game = Play();
  CloudServicesManager& cloud = game.Presentation().CloudServicesManager();
  std::vector<std::string> seen;
  for (const char* user : {"ada", "nobody", "", "ada/../ada"}) {
    // Four lookups leave two entries, one profile and one "none". In "9 Ada 4 1" the 9 is the id
    // handed in as the first argument, 4 is the rank from the document, and 1 is the level, which
    // the document lacks.
    const auto show = [&](const std::optional<PlayerData>& player) {
      if (!player) return seen.push_back("none");
      const PlayerSessionData& data = *player->SessionData;
      seen.push_back(fmt::format("{} {} {} {}", data.PlayerId, data.PlayerName, data.Company->Rank, data.PlayerLevel));
    };
    cloud.GetPlayerDataAsync("9", user, show).Forget();
  }
  ChatRoom& room = cloud.AddOrGetGuildChatRoom("g1");
  // The same id yields the same room and not a second one.
  EXPECT_EQ(&cloud.AddOrGetGuildChatRoom("g1"), &room);
  room.Join([&](const ChatMessageData& message) { seen.push_back(message.Pid + ": " + message.Txt); }, {});
  room.SendMessage("Ahoy");
  // Time for the lookups and for the message to come back: the sender hears their own words, under
  // their own id.
  game.Step(40);
  EXPECT_THAT(seen, ElementsAre("9 Ada 4 1", "none", game.Get<IPlayerModel>()->Id() + ": Ahoy"));
}

TEST_F(GameServicesTest, AnAccountIsLinkedOnRequestButNeverToAnotherPlayer) {
  Game& game = Play();
  EXPECT_FALSE(Main().IsAccountConnected());
  bool isFinished = false;
  const RestoreAccountController restore(dynamic_cast<GameApplication&>(*game.Presentation().Application()));
  // In a foreign session the request neither finishes nor links. The same call goes through once
  // the flag is gone, which shows that nothing else held it up.
  Main().Backend->IsForeignSession = true;
  restore.Init(false, [&] { isFinished = true; });
  game.Step(5);
  EXPECT_FALSE(isFinished || Main().IsAccountConnected());

  Main().Backend->IsForeignSession = false;
  restore.Init(false, [&] { isFinished = true; });
  game.Step(5);
  EXPECT_TRUE(isFinished && Main().IsAccountConnected());
  // No code is left over after the link.
  EXPECT_EQ(Phone().Games->ServerAuthCode(), "");
}

TEST_F(GameServicesTest, TheStartLinksAnAccountThatThePhoneKnows) {
  Play();
  // Signs in on the phone, past the game. The running game takes no notice of it; the link comes
  // with the next start.
  Phone().Games->SignIn(false).Forget();
  engine::Engine::Get().Step();
  EXPECT_FALSE(Main().IsAccountConnected());
  Play();
  EXPECT_TRUE(Main().IsAccountConnected());
}

/// The game's content, with German as a second language.
std::filesystem::path ContentWithGerman(TempFolder& folder) {
  // Only two keys are in German. Other captions, such as that of the Jobs button, must fall back
  // to the default language.
  folder.Write("content/resources/Localization/DE/game.json", R"({"Type": "AssetLanguageFileDefinition", "Dictionary": [
      {"Key": "HUD_DEPOT", "Value": "Lokschuppen"}, {"Key": "HUD_SHOP", "Value": "Laden"}]})");
  // German stands second among the paths, and the test below taps entry 1 of the language popup to
  // choose it.
  folder.Write("content/resources/Configs/Localization.json", R"({"Type": "LocalizationConfigDefinition",
      "DefaultLanguagePath": "Localization/EN/game",
      "LanguageFilePaths": [{"RelativePath": "Localization/EN/game"}, {"RelativePath": "Localization/DE/game"}]})");
  return ChangedContent(folder);
}

TEST_F(GameServicesTest, AnotherLanguageIsChosenKeptAndCorrectedFromTheCloud) {
  const std::filesystem::path content = ContentWithGerman(_folder);
  WriteDocument("localization/DE", R"({"HUD_SHOP": "Markt"})");
  const auto caption = [](Game& game, const std::string& button) {
    return game.Texts("Hud/" + button + "/Caption").at(0);
  };
  {
    Game game(Server(), _folder.Path() / "client", content);
    ASSERT_TRUE(game.Start());
    game.Wait(1);
    game.Presentation().PopupManager->Open<SettingsLanguagePopupBehaviour>();
    game.Wait(0.5);
    game.Tap(*game.FindAll("LanguagePopup/Language").at(1));
    EXPECT_EQ(caption(game, "Depot"), "Lokschuppen");
    EXPECT_EQ(caption(game, "Jobs"), "Jobs");

    // The German corrections are still on their way.
    game.Presentation().SettingsManager->SetLanguage("Localization/DE/game");
    // Switched back before they arrive: corrections that come late for a language no longer chosen
    // must not be used, so the shop is "Shop" and not "Markt".
    game.Presentation().SettingsManager->SetLanguage("Localization/EN/game");
    game.Wait(0.5);
    EXPECT_EQ(LocalizationProvider::Translate("HUD_SHOP"), "Shop");
    // The last choice is the one that the next game must start with.
    game.Presentation().SettingsManager->SetLanguage("Localization/DE/game");
  }
  Game game(Server(), _folder.Path() / "client", content);
  ASSERT_TRUE(game.Start());
  game.Wait(2);
  EXPECT_EQ(caption(game, "Depot"), "Lokschuppen");
  EXPECT_EQ(caption(game, "Shop"), "Markt");
  // The latest report counts, since the first game sent its own.
  EXPECT_THAT(Tracked("player_settings").back(), HasSubstr(R"("Language":"de")"));
}

TEST_F(GameServicesTest, SoundsStayOffAfterAnAbsence) {
  Game& game = Play();
  engine::AudioMixerGroup& mixer = *game.Find<SoundManagerBehaviour>()->MixerGroup;
  game.Presentation().SettingsManager->SetSound(false);
  engine::WindowNotices::Get().FocusChanged.Call(false);
  // Moves the level by hand while the window is away, so a return that did nothing would leave 0.
  // Coming back must set it to -80, the level for sound that is switched off.
  mixer.Level = 0;
  engine::WindowNotices::Get().FocusChanged.Call(true);
  EXPECT_EQ(mixer.Level, -80);
}

TEST_F(GameServicesTest, AnEffectEndsWithItsOwnLifetimeOnly) {
  Game& game = Play();
  VfxManager& effects = *game.Presentation().VfxManager;
  const std::string glow = "Factory_Glow_Particle";
  const auto shown = [&] { return game.FindAll("Effects/" + glow).size(); };
  EXPECT_THROW(effects.CreateVfxOverlay({0, 0}, "Nothing"), std::runtime_error);

  // A lifetime of 1.9 lasts one whole second: the effect is still there after 0.9 seconds and gone
  // after 1.1.
  const VfxManager::Effect first = effects.CreateVfxOverlay({300, 200}, glow, 1.9f);
  EXPECT_EQ(first->GetTransform().Position(), engine::Vector3(300, 200, 0));
  game.Wait(0.9);
  EXPECT_EQ(shown(), 1u);
  game.Wait(0.2);
  EXPECT_EQ(shown(), 0u);

  // Ended before its second is over. The pool then hands the same object to an effect without a
  // lifetime, and the time left over from the earlier one must not end it.
  effects.DestroyVfx(effects.CreateVfxOverlay({0, 0}, glow, 1));
  const VfxManager::Effect lasting = effects.CreateVfxOverlay({0, 0}, glow);
  EXPECT_EQ(lasting, first) << "it comes from the pool";
  game.Wait(2);
  EXPECT_EQ(shown(), 1u);
  EXPECT_GT(lasting->Particles().size(), 0u);

  // Destroyed from outside and not through the manager. DestroyAll must cope with an object that
  // is gone, and so must the lifetime that runs out during the last wait.
  effects.CreateVfxOverlay({0, 0}, glow, 1)->Object().Destroy();
  game.Step();
  effects.DestroyAll();
  game.Wait(1.1);
  EXPECT_EQ(shown(), 0u);
}

TEST_F(GameServicesTest, PacksThatNothingElseShowsComeOneAfterAnother) {
  _isRich = true;
  // Two offers that behave differently: the articles of pack 5 are shown flying, while pack 24
  // needs the popup.
  Game& game = Play(R"({"shop": {"SpecialOffers": [
      {"DefinitionId": 3, "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "Presented": true,
       "SpecialOfferPacks": [{"DefinitionId": 5}]},
      {"DefinitionId": 24, "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "Presented": true,
       "SpecialOfferPacks": [{"DefinitionId": 24}]}]}})");
  game.Presentation().ProcessCommand(BuySpecialOfferCommandInput{3, 5});
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("PackReceivedPopup")) << "its articles fly";

  // Both purchases are made before a popup is closed, so the second popup has to wait for its
  // turn. Each shows two plates.
  for (int i = 0; i < 2; ++i) game.Presentation().ProcessCommand(BuySpecialOfferCommandInput{24, 24});
  for (int i = 0; i < 2; ++i) {
    game.Wait(0.6);
    game.Shot("pack-crew");
    ASSERT_EQ(game.FindAll("PackReceivedPopup/Items/Plate").size(), 2u) << i;
    game.Tap("PackReceivedPopup/Claim");
  }
  game.Wait(0.6);
  EXPECT_FALSE(game.Shows("PackReceivedPopup"));
  // One purchase of the first offer and two of the second.
  EXPECT_THAT(SentCommands(), Contains(HasSubstr("Shop:SpecialOffer:Purchase")).Times(3));
}

TEST_F(GameServicesTest, BadgesFollowWhatThePlayerDoes) {
  Game& game = Play(R"({"player": {"PlayerLevel": 12},
                        "achievements": [{"AchievementId": "train_dispatch", "Level": 1, "Progress": 150}]})");
  PresentationContext& context = game.Presentation();
  // Stops at level 12, the level that this player has been given.
  const auto visitAll = [&] {
    for (const auto& region : context.Definitions().GetRegionDefinitions()) {
      if (region->LevelRequirement <= 12) context.ProcessCommand(VisitRegionInput{region->Id});
    }
  };
  const auto visitCityShop = [&] {
    // Noted before the event is triggered, so whoever recounts on the event finds the visit.
    context.PlayerPrefsManager->SetBool(PlayerPrefsManager::HAS_VISITED_CITY_BUILDIINGS_SHOP, true);
    context.EventAggregator()->Trigger(CityModelEvents::OnCityBuildingPopup{});
  };
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"city_buildings_shop_offers", visitCityShop},
      {"new_jobs", [&] { context.PlayerPrefsManager->SetJobOpened(*game.Get<IJobModel>()->GetVisibleJobs().at(0)); }},
      {"new_messages", [&] { context.ProcessCommand(MarkMessageAsReadInput{"welcome"}); }},
      {"new_region", visitAll},
      {"collectable_achievements", [&] { context.ProcessCommand(CollectAchievementRewardInput{"train_dispatch"}); }}};
  // Each badge must stand above 0 before its act; otherwise a drop would prove nothing. It has to
  // sink, but need not reach 0.
  for (const auto& [badge, act] : cases) {
    const std::int32_t before = context.NotificationManager->Get(badge);
    ASSERT_GT(before, 0) << badge;
    act();
    game.Step();
    EXPECT_LT(context.NotificationManager->Get(badge), before) << badge;
  }
}

TEST_F(GameServicesTest, TheDepotsBadgeGoesWithTheLastAffordableUpgrade) {
  Game& game = Play();
  const NotificationManager& badges = *game.Presentation().NotificationManager;
  ASSERT_GT(badges.Get("upgradable_ships"), 0);
  // No price or level limit is asked for: the command is simply repeated 100 times for each train,
  // and the badge at 0 tells that no affordable upgrade is left.
  for (const auto& train : game.Get<ITrainModel>()->GetTrains()) {
    for (int i = 0; i < 100; ++i) game.Presentation().ProcessCommand(UpgradeTrainInput{train->Session->InstanceId});
  }
  EXPECT_EQ(badges.Get("upgradable_ships"), 0);
}

TEST_F(GameServicesTest, EachTabOfTheShopIsReportedAsOpenedAndClosed) {
  Game& game = Play(R"({"player": {"PlayerLevel": 12}})");
  game.Tap("Hud/Shop");
  game.Wait(0.6);
  for (const std::string tab : {"Gem", "Gold", "Daily", "Dispatcher", "Train"}) {
    game.Tap("ShopPopup/" + tab + "Tab");
    game.Wait(0.3);
  }
  // Closes the shop and with it the last tab, whose close event would otherwise be missing from
  // the comparison.
  game.Press(engine::Key::Escape);
  game.Wait(2);
  const auto types = [&](const std::string& name) {
    std::vector<std::string> found;
    // Bodies of both events are read as ShopOpenEvent, since only their Type is compared.
    for (const std::string& body : Tracked(name)) found.push_back(reflect::FromJson<ShopOpenEvent>(body).Type);
    return found;
  };
  // A superset leaves room for repeats and for a tab that was open before the first tap.
  EXPECT_THAT(types("shop_open"),
              testing::IsSupersetOf({"gem_offer", "gold_offer", "daily_offer", "dispatchers", "containers"}));
  EXPECT_EQ(types("shop_close"), types("shop_open"));
  EXPECT_THAT(Tracked("present_daily_offer"), Contains("{}"));
}

TEST_F(GameServicesTest, PullingTheChatDownBringsEachOlderMessageOnce) {
  Game& game = Play(R"({"guild": {"Id": "guild-1", "Name": "Gulls"}})");
  // The player's state names the same guild, so the popup gets this very room with its 25
  // messages.
  ChatRoom& room = game.Presentation().CloudServicesManager().AddOrGetGuildChatRoom("guild-1");
  // Two digits keep the order of the texts the same as that of the numbers, with "note 09" before
  // "note 10"; the sort check at the end needs this.
  for (int i = 0; i < 25; ++i) room.SendDebugMessage(fmt::format("note {:02}", i), "7", i - 100);
  game.Step(2);
  game.Tap("Hud/Guild");
  std::vector<std::size_t> counts;
  // The log grows by 9 and then by 6 messages: 10, 19, 25. The pulls after that are made at the
  // end of the history and must add nothing.
  for (int page = 0; page < 4; ++page) {
    game.Wait(4);
    counts.push_back(game.FindAll("Log/Words").size());
    game.Shot(fmt::format("chat-{}", page));
    // Often enough to reach the top from anywhere.
    for (int pull = 0; pull < 6 && game.FindAll("Log/Words").size() == counts.back(); ++pull) {
      // Pulling stops as soon as the log has grown, so one round loads one page.
      game.Drag({640, 470}, {640, 170}, 4);
      game.Wait(0.25);
    }
  }
  EXPECT_THAT(counts, ElementsAre(10, 19, 25, 25));
  const std::vector<std::string> lines = game.Texts("Log/Words");
  EXPECT_TRUE(std::ranges::is_sorted(lines));
}

// Links an account in one game and looks for its player in another. LinkAndChangeThePhone comes
// first, then a new Play, and RestartsOnLevel tells by the level which of the two players is
// loaded.
class AccountTest : public GameServicesTest {
 protected:
  // Waits after the tap, since signing in and linking take some time.
  static void PressLink(Game& game) {
    game.Presentation().PopupManager->Open<SettingsPopupBehaviour>();
    game.Wait(0.5);
    game.Shot("settings-unlinked");
    game.Tap("SettingsPopup/Account");
    game.Wait(1);
  }
  /// A player of level 7 links the account. Then all is lost but the phone's own services, and the next new player
  /// begins on this level.
  void LinkAndChangeThePhone(int level) {
    Game& game = Play(R"({"player": {"PlayerLevel": 7}})");
    PressLink(game);
    game.Shot("settings-linked");
    ASSERT_TRUE(game.Shows("Account/Linked"));
    // Without preferences and device id the next game logs in as somebody new. The phone's own
    // folder stays, and with it the account that is signed in.
    engine::Engine::Get().GetPreferences().DeleteAll();
    std::filesystem::remove(_folder.Path() / "client/device-id");
    // The server takes new players from this file, so the level must be written before the next
    // Play.
    boost::json::value player = reflect::ParseJson(engine::ReadTextFile(Server().Options().NewPlayerFile));
    player.at_pointer("/player/PlayerLevel") = level;
    engine::WriteFile(Server().Options().NewPlayerFile, reflect::ToText(player));
  }
  static bool RestartsOnLevel(Game& game, int level) {
    // The status is asked first, so the model is read only from a loaded game. Loaded alone would
    // not do, because it can also hold before the restart.
    return game.StepUntil(
        [&] { return GetStartStatus() == StartStatus::Loaded && game.Get<IPlayerModel>()->Level() == level; }, 200);
  }
};

TEST_F(AccountTest, ABeginnerGetsTheLinkedPlayerBackUnasked) {
  // A new player on level 1 is replaced without a question. The next test differs in having level
  // 3.
  LinkAndChangeThePhone(1);
  EXPECT_TRUE(RestartsOnLevel(Play(), 7));
}

TEST_F(AccountTest, WhoHasPlayedSinceChoosesButOnlyAfterAsking) {
  LinkAndChangeThePhone(3);
  Game& game = Play();
  game.Wait(1);
  // At level 3 the start leaves the new player alone; the choice comes up once the account button
  // is pressed.
  EXPECT_FALSE(game.Shows("RestorePopup"));
  EXPECT_EQ(game.Get<IPlayerModel>()->Level(), 3);
  PressLink(game);
  game.Shot("restore-conflict");
  game.Tap("RestorePopup/Restored/Choose");
  EXPECT_TRUE(RestartsOnLevel(game, 7));
}

struct RefusingGames : engine::GamesSignIn {
  engine::Task<> SignIn(bool) override {
    throw std::runtime_error("Cancelled");
    // Makes the function a coroutine. Without it the exception would leave the call itself instead
    // of travelling in the task.
    co_return;
  }
  void SignOut() override { ++SignOuts; }
  std::string ServerAuthCode() const override { return {}; }
  int SignOuts = 0;
};

TEST_F(AccountTest, AFailedSignInIsToldAndTheGameGoesOn) {
  Game& game = Play();
  // Exchanged after Play, so the start itself still used the regular service.
  const auto& games = static_cast<RefusingGames&>(*(Phone().Games = std::make_unique<RefusingGames>()));
  PressLink(game);
  game.Shot("link-failed");
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr("error=Cancelled")));
  // The failed attempt is followed by one sign-out.
  EXPECT_EQ(games.SignOuts, 1);
  _log.Clear();
  // The popup's last button closes it, and the settings underneath must still be open.
  game.Tap(game.Find<ServerErrorPopupBehaviour>()->Object().GetComponentsInChildren<engine::Button>().back()->Object());
  game.Wait(1);
  EXPECT_FALSE(game.Shows("ServerErrorPopup") || game.Shows("Account/Linked"));
  EXPECT_TRUE(game.Shows("SettingsPopup"));
}

/// Its first start fails.
struct FlakyNetwork : engine::SocialNetwork {
  // Counts as started from the second attempt on.
  bool IsInitialized() const override { return Attempts > 1; }
  engine::Task<> Initialize() override {
    ++Attempts;
    return engine::Delay(0);
  }
  void ReportActivation() override { ++Activations; }
  int Attempts = 0;
  int Activations = 0;
};

TEST_F(GameServicesTest, TheSocialNetworkHearsOfEachReturnOnceItHasStarted) {
  Game& game = Play();
  const auto& network = static_cast<FlakyNetwork&>(*(Phone().Social = std::make_unique<FlakyNetwork>()));
  std::vector<int> activations;
  for (int i = 0; i < 3; ++i) {
    // A round is one pause and one return. In the first the start fails: 0 activations. In the
    // second it succeeds and the return is reported: 1. In the third no new start is needed, so
    // attempts stay at 2 and activations reach 2.
    for (const bool isPaused : {true, false}) engine::WindowNotices::Get().PauseChanged.Call(isPaused);
    game.Step(2);
    activations.push_back(network.Activations);
  }
  EXPECT_THAT(activations, ElementsAre(0, 1, 2));
  EXPECT_EQ(network.Attempts, 2);
}

TEST_F(GameServicesTest, AWallThatCannotOpenSaysSoAndTheWebWallGetsANewIdEachTime) {
  Game& game = Play();
  Phone().Ads = std::make_unique<SilentAds>();
  OfferWallManager& offers = *game.Presentation().OfferWallManager;
  offers.Init("city");
  // With no wall available on the phone the city's entrance is disabled, while the shop's stays.
  EXPECT_FALSE(offers.CheckIfEnabled("city"));
  EXPECT_TRUE(offers.CheckIfEnabled("shop"));
  offers.ShowOffers();
  // The fake opens nothing by itself, so the failure is reported by hand. It must reach the player
  // as a toast, the analytics as an event and the log as a fault.
  Phone().Ads->OfferWallFailed.Call(520, "No connection");
  game.Wait(0.5);
  EXPECT_THAT(game.Texts("Toast"), Contains(LocalizationProvider::Translate("GUI733")));
  EXPECT_THAT(Tracked("offer_wall").back(), HasSubstr(R"("Action":"Failed","ErrorCode":520)"));
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("No connection")));
  _log.Clear();

  WebOfferWallManager& web = *game.Presentation().WebOfferWallManager;
  // Leaves only the lines of the two calls below to compare.
  game.Lines.clear();
  for (int i = 0; i < 2; ++i) web.ShowOfferWallPlacement(web.GetDefaultPlacement(), {});
  // Everything up to sid3 is the same in both lines, so the difference demanded below has to lie
  // in what follows it.
  const auto address = testing::StartsWith("Opened https://offers.example/mobile/690/offers?uid=1001&sid3=");
  ASSERT_THAT(game.Lines, ElementsAre(address, address));
  EXPECT_NE(game.Lines[0], game.Lines[1]);
}

}  // namespace
