#include <fmt/format.h>

#include "app/audio/AudioBehaviours.h"
#include "app/main/MainContext.h"
#include "app/main/RestoreAccountController.h"
#include "app/managers/AdSdkManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/CloudServicesManager.h"
#include "app/managers/NotificationManager.h"
#include "app/managers/OfferWallManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/SettingsManager.h"
#include "app/managers/SoundManager.h"
#include "app/presentation/ItemPresenter.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/device/Device.h"
#include "engine/services/PhoneServices.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/player/PlayerModel.h"
#include "model/rewards/OfferWallRewards.h"
#include "model/shop/ShopModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

engine::PhoneServices& Phone() { return engine::Engine::Get().GetPhone(); }
MainContext& Main() { return *VornethBehavior<MainContext>::Context(); }

class GameServicesTest : public GameTest {
 protected:
  /// The bodies of the analytics events of this name.
  std::vector<std::string> Tracked(const std::string& name) {
    std::vector<std::string> bodies;
    for (const server::Request& request : Server().Requests()) {
      if (request.Path == "/dwh_events/" + name) bodies.push_back(request.Body);
    }
    return bodies;
  }
  void WriteDocument(const std::string& path, const std::string& json) {
    _folder.Write("client/phone/documents/" + path + ".json", json);
  }
};

TEST_F(GameServicesTest, TheStartIsReportedAndTheCloudBringsChangedTexts) {
  WriteDocument("localization/EN", R"({"ARTICLE_GEMS": "Jewels"})");
  Play().Wait(2);
  EXPECT_TRUE(Main().IsCloudReady());
  EXPECT_EQ(LocalizationProvider::Translate("ARTICLE_GEMS"), "Jewels");
  EXPECT_THAT(Tracked("load_time"), Contains(HasSubstr(R"("Action":"Preloader")")).Times(16));
  EXPECT_THAT(Tracked("load_time"), Contains(HasSubstr(R"("IsFinal":true)")).Times(1));
  EXPECT_THAT(Tracked("player_settings"), ElementsAre(HasSubstr(R"({"Music":true,"Sound":true,"Language":"en")")));
  EXPECT_THAT(Tracked("system_info"), ElementsAre(Not(HasSubstr(engine::Engine::Get().GetDevice().Id()))));
  for (const char* name : {"capabilities", "device_ad_id_obtained", "appsflyer", "appsflyer_id_obtained"}) {
    EXPECT_EQ(Tracked(name).size(), 1u) << name;
  }
}

TEST_F(GameServicesTest, SettingsAndSeenJobsLastOverARestart) {
  {
    Game& game = Play();
    SettingsManager& settings = *game.Presentation().SettingsManager;
    EXPECT_TRUE(settings.IsMusicOn() && settings.IsSoundOn() && settings.PaymentGemConfirmationEnabled());
    EXPECT_EQ(engine::Engine::Get().TargetFrameRate, 30);
    settings.SetMusic(false);
    settings.SetBatterySaver(false);
    settings.SetPaymentGemConfirmationOn(false);
    engine::Engine::Get().GetDevice().Facts.Language = "Swedish";
    settings.SetLanguage("");
    EXPECT_EQ(settings.GetRealLanguageCode(), "en");

    const Shared<JobData> job = game.Get<IJobModel>()->GetActiveJobs().at(0);
    EXPECT_TRUE(game.Presentation().PlayerPrefsManager->IsJobNew(*job));
    game.Presentation().PlayerPrefsManager->SetJobOpened(*job);
  }
  Game& game = Play();
  const SettingsManager& settings = *game.Presentation().SettingsManager;
  EXPECT_FALSE(settings.IsMusicOn() || settings.PaymentGemConfirmationEnabled());
  EXPECT_TRUE(settings.IsSoundOn());
  EXPECT_EQ(engine::Engine::Get().TargetFrameRate, 60);
  const Shared<JobData> job = game.Get<IJobModel>()->GetActiveJobs().at(0);
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->IsJobNew(*job));
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->HasJobStoryRead(*job));
}

TEST_F(GameServicesTest, EverySoundIsThereAndTheMusicGoesRound) {
  Game& game = Play();
  PresentationContext& context = game.Presentation();
  const auto sounds = game.Find<SoundManagerBehaviour>()->GetComponent<engine::AudioSource>();
  for (int key = 0; key <= static_cast<int>(GenericAudioClip::horn_speedboat); ++key) {
    sounds->Stop();
    context.SoundManager->PlayAudioClip(static_cast<GenericAudioClip>(key));
    EXPECT_TRUE(sounds->IsPlaying()) << key;
  }
  const auto music = game.Find<MusicManagerBehaviour>()->GetComponent<engine::AudioSource>();
  std::vector<std::string> played;
  for (int i = 0; i < 5; ++i) {
    played.push_back(music->Clip->Name);
    context.SettingsManager->SetMusic(false);
    EXPECT_FALSE(music->IsPlaying());
    context.SettingsManager->SetMusic(true);
    game.Step();
  }
  EXPECT_THAT(played, ElementsAre("morning_tide", "down_the_line_intro", "down_the_line", "lanterns", "morning_tide"));
}

TEST_F(GameServicesTest, BadgesAnnounceOnlyChanges) {
  Game& game = Play();
  NotificationManager& badges = *game.Presentation().NotificationManager;
  auto heard = std::make_shared<std::vector<std::string>>();
  game.Presentation().EventAggregator()->Register<OnNotificationChanged>([heard](const OnNotificationChanged& event) {
    if (event.Identifier.starts_with("mail")) heard->push_back(fmt::format("{}={}", event.Identifier, event.Value));
  });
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
  EXPECT_EQ(badges.Get(ids, 7, true), 5);
  EXPECT_EQ(badges.Get(ids, false), 1);
  EXPECT_TRUE(badges.HasSeenNotification("mail"));
  badges.MarkMultipleAsSeen("mailb");
  EXPECT_THAT(*heard, IsEmpty());
  game.Step();
  EXPECT_THAT(*heard, ElementsAre("mail;7=3", "mailbox=2", "mailbox;7=2", "mailbox=0", "mailbox;7=0"));
}

TEST_F(GameServicesTest, ItemsHaveTheirNamesAndPictures) {
  PresentationContext& context = Play().Presentation();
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
    EXPECT_THAT(look({ItemType::UnlockedContent, content->Id, 1}), Not(HasSubstr("not found")));
  }

  AssetManager& assets = *context.AssetManager;
  EXPECT_EQ(assets.GetCityBuildingSprite(*context.Definitions().Get<CityBuildingDefinition>(1), 0)->Name, "cottage_01");
  EXPECT_EQ(assets.GetContractorSprite(-3)->Name, "ada_fenn");
  EXPECT_EQ(assets.GetDispatcherSprite("nobody")->Name, "missing");
  EXPECT_EQ(assets.GetSprite("$Contractors/../Main/article_gems")->Name, "missing");
}

TEST_F(GameServicesTest, AVideoMutesTheGameAndIsRewardedOnce) {
  Game& game = Play();
  AdSdkManager& ads = *game.Presentation().AdSdkManager;
  const SettingsManager& settings = *game.Presentation().SettingsManager;
  std::vector<std::string> results;
  const auto show = [&] {
    ads.ShowRewardedVideo(
        "spot", [&](bool wasShown) { results.push_back(wasShown ? "watched" : "given"); },
        [&](const std::string& reason) { results.push_back(reason); });
  };
  show();
  game.Step(2);
  EXPECT_FALSE(settings.IsSoundOn() || settings.IsMusicOn());
  game.Skip(10);
  game.Step(2);
  EXPECT_TRUE(settings.IsSoundOn() && settings.IsMusicOn());
  Phone().Ads->VideoClosed.Call();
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
  void ShowVideo(std::string) override {}
  bool IsOfferWallAvailable() const override { return false; }
  void ShowOfferWall(std::string) override {}
  bool HasVideo = false;
};

TEST_F(GameServicesTest, AVideoThatFailsIsRewardedOnlyForListedErrors) {
  Game& game = Play();
  auto& ads = static_cast<SilentAds&>(*(Phone().Ads = std::make_unique<SilentAds>()));
  AdSdkRewardedVideoAdapter adapter(game.Presentation(), [](const engine::Delegate<>& callback) { callback(); });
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
  std::vector<OfferWallRewardVO> rewards;
  {
    Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
    OfferWallManager& offers = *game.Presentation().OfferWallManager;
    offers.Init("city");
    EXPECT_TRUE(offers.CheckIfEnabled("city") && offers.CheckRequirements("city"));
    EXPECT_FALSE(offers.CheckRequirements("nowhere"));
    CloudServicesManager::Of(game.Presentation()).SetOfferWallListener([&](const OfferWallRewardVO& reward) {
      rewards.push_back(reward);
    });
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

TEST_F(GameServicesTest, ReadsProfilesAndCarriesTheChat) {
  WriteDocument("player/ada/player_data/profile", R"({"name": "Ada", "company_rank": 4})");
  Game& game = Play();
  CloudServicesManager& cloud = CloudServicesManager::Of(game.Presentation());
  std::vector<std::string> seen;
  for (const char* user : {"ada", "nobody", "", "ada/../ada"}) {
    const auto show = [&](const std::optional<PlayerData>& player) {
      if (!player) return seen.push_back("none");
      const PlayerSessionData& data = *player->SessionData;
      seen.push_back(fmt::format("{} {} {} {}", data.PlayerId, data.PlayerName, data.Company.Rank, data.PlayerLevel));
    };
    cloud.GetPlayerDataAsync("9", user, show).Forget();
  }
  ChatRoom& room = cloud.AddOrGetGuildChatRoom("g1");
  EXPECT_EQ(&cloud.AddOrGetGuildChatRoom("g1"), &room);
  room.Join([&](const ChatMessageData& message) { seen.push_back(message.Pid + ": " + message.Txt); }, {});
  room.SendMessage("Ahoy");
  game.Step(40);
  EXPECT_THAT(seen, ElementsAre("9 Ada 4 1", "none", game.Get<IPlayerModel>()->Id() + ": Ahoy"));
}

TEST_F(GameServicesTest, AnAccountIsLinkedOnRequestButNeverToAnotherPlayer) {
  Game& game = Play();
  EXPECT_FALSE(Main().IsAccountConnected());
  bool isFinished = false;
  const RestoreAccountController restore(dynamic_cast<GameApplication&>(*game.Presentation().Application()));
  Main().Backend->IsForeignSession = true;
  restore.Init(false, [&] { isFinished = true; });
  game.Step(5);
  EXPECT_FALSE(isFinished || Main().IsAccountConnected());

  Main().Backend->IsForeignSession = false;
  restore.Init(false, [&] { isFinished = true; });
  game.Step(5);
  EXPECT_TRUE(isFinished && Main().IsAccountConnected());
  EXPECT_EQ(Phone().Games->ServerAuthCode(), "");
}

TEST_F(GameServicesTest, TheStartLinksAnAccountThatThePhoneKnows) {
  Play();
  Phone().Games->SignIn(false).Forget();
  engine::Engine::Get().Step();
  EXPECT_FALSE(Main().IsAccountConnected());
  Play();
  EXPECT_TRUE(Main().IsAccountConnected());
}

}  // namespace
