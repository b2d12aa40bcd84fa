/*
 * Plays the sending of trains from beginning to end: fetching, delivering, job lists, the region
 * map and the articles involved. A test describes a saved game as JSON, mostly with Job and
 * Player, starts it with Play and opens a window through the navigator or the popup manager. Taps
 * on cards or direct commands then change the game, and the test reads texts, stock and the
 * commands sent to the server. Skip carries the game over travel times and Wait lets animations
 * finish, so the usual order is act, skip, wait, check.
 */
#include <fmt/format.h>

#include "app/effects/SharedMaterialManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/settings/SettingsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/frame/Screen.h"
#include "engine/graphics/Renderer.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/events/EventCommands.h"
#include "model/jobs/JobCommands.h"
#include "model/regions/RegionModel.h"
#include "model/trains/TrainCommands.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/common/ArticleBehaviour.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "ui/popups/common/TrainCardLimitBehaviour.h"
#include "ui/popups/dispatch/JobSequencePopupBehaviour.h"
#include "ui/popups/dispatch/SendToFactoryPopupBehaviour.h"
#include "ui/popups/dispatch/SendToJobPopup2019Behaviour.h"
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapPopupBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListInstance2019Behaviour.h"
#include "ui/popups/dispatch/joblist/JobListPopupBehaviour.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

// Job and Player write this id as a plain 100 in their JSON, so a change here has to be made there
// too.
constexpr int Timber = 100;
// Ids of locations, as Open takes them. Job locations are numbered separately: the lighthouse with
// location 6 has job location 1, the factory with 11 has 9 and the cape station with 51 has 10.
constexpr int Pinewood = 1, HarbourBank = 5, Lighthouse = 6, QuayFactory = 11, LampOilWell = 41, CapeStation = 51;

/// One that asks for timber and pays 70 gold. `more` is laid over it.
std::string Job(int slot, int jobLocation, int amount, std::string_view more = "") {
  // Doubled braces are the way fmt writes a single one. `more` is put behind the last pair and so
  // has to begin with a comma; a key that it repeats, such as "JobLevel": 3 after the 1 here, is
  // meant to win over the earlier one.
  return fmt::format(
      R"({{"Id": "job-{0}", "Slot": {0}, "JobLocationId": {1}, "JobLevel": 1, "Multiplier": 1, "TravelTime": "00:10:00",
      "RequiredArticle": {{"Id": 100, "Amount": {2}}}, "Reward": {{"Items": [{{"Id": 8, "Value": 3, "Amount": 70}}]}} {3}}})",
      slot, jobLocation, amount, more);
}

std::string Player(int level, int timber, std::string_view jobs, std::string_view more = "") {
  // The placeholders are filled in the order level, jobs, timber, more, which is not the order of
  // the parameters. `more` stands beside "warehouse" in the outermost object and begins with a
  // comma as well. Article 2 is what speeding up a trip costs.
  return fmt::format(R"({{"player": {{"PlayerLevel": {}}}, "jobs": {{"Jobs": [{}]}},
      "warehouse": {{"Articles": [{{"Id": 2, "Amount": 500}}, {{"Id": 100, "Amount": {}}}]}} {}}})",
                     level, jobs, timber, more);
}

class DispatchTest : public GameTest {
 protected:
  static void Open(Game& game, std::int32_t locationId, std::string_view popup) {
    game.Presentation().ScreenNavigatorManager->NavigateToLocation(locationId, {.OpenLocation = true, .ZoomIn = true});
    // The popup may be there while the cover between screens still hides it, so both are checked.
    // A failed ASSERT leaves only this helper; the test itself goes on.
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(popup) && !game.Shows("ScreenTransitionPopup"); }, 100));
    game.Wait(1);
  }
  /// The leftmost one that is shown.
  static void TapFirst(Game& game, std::string_view path, float wait = 0.8f) {
    // The check for an empty result has to come first, since min_element would otherwise return
    // the end, which must not be dereferenced.
    const auto all = game.FindAll(path);
    ASSERT_THAT(all, Not(IsEmpty())) << path;
    game.Tap(**std::ranges::min_element(all, {}, [](const auto& each) { return each->GetTransform().Position().x; }));
    game.Wait(wait);
  }
  /// The titles of headings and cards from the left.
  static std::string ListedJobs(Game& game) {
    // The map sorts by horizontal position, which merges headings and cards into the order the
    // player sees, although they are collected one kind after the other. Each text is followed by
    // a bar, so the result ends with one.
    std::map<float, std::string> byPlace;
    for (const char* path : {"JobListPopup/JobCard/Title", "JobListPopup/Divider/Text"}) {
      for (const auto& text : game.FindAll(path))
        byPlace[text->GetTransform().Position().x] = text->GetComponent<Text>()->Value;
    }
    std::string all;
    for (const auto& [place, text] : byPlace) all += text + "|";
    return all;
  }
  static void Send(Game& game) {
    // The first tap only makes the card ask; the second one sends the train. Both take the
    // leftmost button, so a test with several trains sends the first in the row.
    TapFirst(game, "TrainCard/Send");
    TapFirst(game, "TrainCard/Confirm");
  }
  static std::int32_t Stock(Game& game, std::int32_t article) {
    return game.Get<IWarehouseModel>()->GetAmount(article);
  }
};

TEST_F(DispatchTest, FetchesCargoAndDeliversItByTapsAlone) {
  Game& game = Play(Player(1, 0, Job(1, 1, 3)));
  game.Presentation().ScreenNavigatorManager->NavigateToLocation(Pinewood, {});
  game.Wait(4);
  game.Shot("road_1_map");
  // Finds the marker whose text contains the given words and drags the map until it can be tapped.
  // The first match ends the search; without a match the test fails.
  const auto tapMarker = [&](std::string_view path, std::string_view text) {
    for (const auto& marker : game.FindAll(path)) {
      if (marker->Find("Text")->GetComponent<Text>()->Value->find(text) == std::string::npos) continue;
      const Vector2 middle(640, 360);
      // Worked out anew on each call, because the marker moves with the map.
      const auto way = [&] { return middle - Vector2(marker->GetTransform().Position()); };
      // Stops once the marker is within 220 of the middle. At a distance of 500, drags of 160
      // leave 340 and then 180, which is near enough if the map follows the finger exactly. The
      // limit of eight keeps a map that cannot move further from looping forever.
      for (int drags = 0; drags < 8 && glm::length(way()) > 220; ++drags) {
        game.Drag(middle, middle + glm::normalize(way()) * 160.f, 30);
        game.Wait(0.5);
      }
      game.Tap(*marker);
      return game.Wait(1.5);
    }
    FAIL() << "No marker " << text;
  };

  tapMarker("DestinationMarker", "Pinewood");
  game.Shot("road_2_destination");
  Send(game);
  game.Shot("road_3_trip");
  game.Skip(30);
  game.Wait(1.5);
  TapFirst(game, "TrainCard/Unload");
  // Read only after unloading, since that is when the cargo enters the warehouse. The amount is
  // kept because the delivery is checked against it.
  const std::int32_t fetched = Stock(game, Timber);
  ASSERT_GE(fetched, 3);
  TapFirst(game, "SendToDestinationPopup/Close");

  // Markers of jobs show the progress, so "0 / 3" finds the job for three timber.
  tapMarker("JobMarker", "0 / 3");
  game.Shot("road_4_job");
  Send(game);
  // The cargo leaves the stock when the train departs, not when it arrives, while the job can be
  // collected only after the arrival.
  EXPECT_EQ(Stock(game, Timber), fetched - 3);
  EXPECT_THAT(game.Texts("JobCard/Status"), ElementsAre("On the way"));
  EXPECT_FALSE(game.Shows("JobCard/Collect"));
  game.Shot("road_5_delivering");
  TapFirst(game, "TrainCard/SpeedUp");
  game.Shot("road_6_speed_up");
  // Speeding up costs gems and asks first. The fall of article 2 below 500 is checked further
  // down.
  TapFirst(game, "ConfirmationPopup/Gems");
  game.Shot("road_7_finished");
  TapFirst(game, "JobCard/Collect");

  EXPECT_FALSE(game.Shows("SendToJobPopup"));
  EXPECT_EQ(Stock(game, 3), 70);
  EXPECT_LT(Stock(game, 2), 500);
  // The exact list proves that each tap sent one command and that no tap sent another by accident.
  EXPECT_THAT(SentCommands("Train:"), ElementsAre(StartsWith("Train:DispatchToDestination"), StartsWith("Train:Unload"),
                                                  StartsWith("Train:DispatchToJob"), StartsWith("Train:SpeedUp")));
  EXPECT_THAT(SentCommands("Job:"), ElementsAre(R"(Job:Collect {"JobLocationId":1})"));
}

TEST_F(DispatchTest, InALongRowATrainThatLeavesShowsItsCountdownWhereItWasSent) {
  std::string trains;
  for (int id = 1; id <= 10; ++id) {
    // The comma goes before every entry but the first. The ten trains differ in level, which makes
    // the row long enough to need scrolling or sorting.
    trains += fmt::format(R"({}{{"InstanceId": {}, "DefinitionId": 1, "Level": {}}})", id > 1 ? "," : "", id, id);
  }
  Game& game = Play(R"({"trains": [)" + trains + "]}");
  Open(game, Pinewood, "SendToDestinationPopup");
  game.Shot("long-row");
  // Noted before the train leaves. Afterwards its countdown must stand within 100 of this place,
  // so the player does not lose sight of the train just sent.
  const float place = game.Object("TrainCard").GetTransform().Position().x;
  Send(game);
  game.Wait(2);
  game.Shot("long-row-sent");
  ASSERT_TRUE(game.Shows("TrainCard/SpeedUp"));
  EXPECT_NEAR(game.Object("TrainCard/SpeedUp").GetTransform().Position().x, place, 100);
}

TEST_F(DispatchTest, TrainsThatAreBackAreUnloadedByOneTapAfterAnother) {
  Game& game = Play(Player(1, 0, "", R"(, "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1},
      {"InstanceId": 2, "DefinitionId": 1, "Level": 3}, {"InstanceId": 3, "DefinitionId": 1, "Level": 2},
      {"InstanceId": 4, "DefinitionId": 1, "Level": 4}, {"InstanceId": 5, "DefinitionId": 1, "Level": 5}])"));
  // Sent by command, without a window, so that three of the five trains are back and loaded when
  // the window opens.
  for (const int train : {1, 2, 3})
    game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = train, .DestinationId = 1});
  game.Skip(60);
  Open(game, Pinewood, "SendToDestinationPopup");
  // The places are noted once and tapped in turn. The cards therefore must not shift while the
  // others are being unloaded, or a later tap would miss or hit the wrong button.
  std::vector<Vector2> places;
  for (const auto& button : game.FindAll("TrainCard/Unload")) places.emplace_back(button->GetTransform().Position());
  ASSERT_EQ(places.size(), 3u);
  std::ranges::sort(places, {}, &Vector2::x);
  for (const Vector2 place : places) {
    game.TapAt(place);
    game.Wait(1);
  }
  game.Shot("unloaded-in-a-row");
  EXPECT_EQ(SentCommands("Train:Unload").size(), 3u);
  game.Wait(2);
  // After a pause all five trains can be sent again, the unloaded ones included.
  EXPECT_EQ(game.FindAll("TrainCard/Send").size(), 5u);
}

TEST_F(DispatchTest, WhatOneTrainHasBroughtAnotherTakesAtOnce) {
  Game& game = Play(Player(1, 0, Job(1, 1, 40)));
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  game.Skip(60);
  Open(game, Lighthouse, "SendToJobPopup");
  // A short wait on purpose: half a second after the unloading, another train must already count
  // on the new timber.
  TapFirst(game, "TrainCard/Unload", 0.5f);
  // The last Send button found belongs to another card. With the stock still taken as 0 it would
  // give a message instead of the question, as another test here shows.
  game.Tap(*game.FindAll("TrainCard/Send").back());
  EXPECT_TRUE(game.Shows("TrainCard/Confirm"));
}

TEST_F(DispatchTest, InAWideWindowTooTheTrainsStandInTheMiddle) {
  Game& game = Play(Player(1, 5, Job(1, 1, 3)));
  // The height stays at 720, so the canvas is not scaled and is 1720 wide, with its middle at 860.
  // The average place of the three cards has to lie there.
  Screen::SetSize(1720, 720);
  Open(game, Lighthouse, "SendToJobPopup");
  const auto cards = game.FindAll("TrainCard");
  ASSERT_EQ(cards.size(), 3u);
  float sum = 0;
  for (const auto& card : cards) sum += card->GetTransform().Position().x;
  EXPECT_NEAR(sum / 3, 860, 2);
}

TEST_F(DispatchTest, ALookThatArrivesAfterItsJobWasOpenedKeepsItsColours) {
  Game& game = Play(Player(1, 2, Job(1, 1, 40)));
  Open(game, Lighthouse, "SendToJobPopup");
  const Ref<Material> shared = game.Presentation().SharedMaterialManager->FindGlobalMaterial("VertexColor");
  // The last child is the look that was loaded for the location, which arrives later than the
  // location itself.
  const Ref<Renderer> look = game.Object("Lighthouse").Children().back()->GetComponentsInChildren<Renderer>().front();
  // While the job is open the world is grey, which is done through the shared material. The look
  // must have a material of its own with full saturation, and return to the shared one after
  // closing; if it kept its own, later changes of the world would pass it by.
  EXPECT_EQ(shared->GetFloat("_Saturation"), 0);
  EXPECT_EQ(look->SharedMaterial()->GetFloat("_Saturation"), 1);
  TapFirst(game, "SendToJobPopup/Close");
  game.Wait(0.4);
  EXPECT_EQ(look->SharedMaterial(), shared);
}

TEST_F(DispatchTest, ATapElsewhereTakesTheFirstOneBack) {
  Game& game = Play(Player(1, 2, Job(1, 1, 40)));
  Open(game, Lighthouse, "SendToJobPopup");
  // The stock of 2 does not cover the 40 asked for. The card still offers to take what is there,
  // and its state is Orange.
  EXPECT_THAT(game.Texts("TrainCard/Cargo"), ElementsAre("-2"));
  EXPECT_EQ(game.Object("TrainCard/Cargo").GetComponent<StateMachineComponent>()->GetState(), "Orange");
  TapFirst(game, "TrainCard/Send");
  ASSERT_TRUE(game.Shows("TrainCard/Confirm"));
  // A tap on the text beside the cards withdraws the question, and nothing has been sent by then.
  TapFirst(game, "SendToJobPopup/Strip/Status");
  EXPECT_FALSE(game.Shows("TrainCard/Confirm"));
  EXPECT_THAT(SentCommands("Train:"), IsEmpty());
}

TEST_F(DispatchTest, WithoutCargoNoTrainAsksForConfirmation) {
  Game& game = Play(Player(1, 0, Job(1, 1, 40)));
  Open(game, Lighthouse, "SendToJobPopup");
  // With nothing in stock the first tap explains itself by a message and does not go on to the
  // question.
  TapFirst(game, "TrainCard/Send");
  EXPECT_FALSE(game.Shows("TrainCard/Confirm"));
  EXPECT_THAT(game.Texts("Toast"), ElementsAre(StartsWith("Not enough.")));
  EXPECT_THAT(game.Texts("Strip/Status"), ElementsAre(StartsWith("Not enough.")));
}

TEST_F(DispatchTest, ADestinationThatIsUsedUpOpensAgainByItself) {
  Game& game = Play(
      R"({"destinations": [{"DefinitionId": 5, "LocationId": 5, "TrainLimitCount": 0, "TrainLimitRefreshTime": "@00:01:30", "Multiplier": 1}]})");
  Open(game, HarbourBank, "SendToDestinationPopup");
  EXPECT_FALSE(game.Shows("TrainCard"));
  EXPECT_THAT(game.Texts("Strip/Status"), ElementsAre(StartsWith("No more trains for now. Open again in 1m")));
  EXPECT_THAT(game.Texts("Multiplier/Text"), ElementsAre("4"));
  // Covers 85 of the 90 seconds until the refresh. The rest runs out while the window is open, so
  // the trains have to appear without opening it again.
  game.Skip(85);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("TrainCard/Send"); }, 100));
  game.Shot("destination_multiplier");
  // Taps at very short intervals from the moment the button appears, so the question has to come
  // up even while the cards are still arriving. The loop ends with the question, and exactly one
  // train may have been sent.
  for (int taps = 0; taps < 20 && !game.Shows("TrainCard/Confirm"); ++taps) TapFirst(game, "TrainCard/Send", 0.02f);
  TapFirst(game, "TrainCard/Confirm", 0.1f);
  EXPECT_THAT(SentCommands("Train:"), ElementsAre(StartsWith("Train:DispatchToDestination"))) << "what is open is open";
}

TEST_F(DispatchTest, TheStripIsAsHighAsWhatItHolds) {
  Game& game = Play(Player(1, 5, Job(1, 1, 3)));
  Open(game, Lighthouse, "SendToJobPopup");
  // A function and not a value, because the height is compared before and after the trains have
  // gone.
  const auto height = [&] { return game.Object("SendToJobPopup/Strip").GetTransform().AsRect()->Height(); };
  EXPECT_GT(height(), 200);
  Send(game);
  // The default trip of a job takes ten minutes, which is 600 seconds. The job is then complete
  // and the strip shrinks to its text.
  game.Skip(600);
  game.Wait(2);
  EXPECT_TRUE(game.Shows("JobCard/Collect"));
  EXPECT_LT(height(), 80) << "no train is left to show";
}

TEST_F(DispatchTest, TheJobsStayInTheirWindowUntilItHasFaded) {
  Game& game = Play(Player(1, 5, Job(1, 1, 3)));
  game.Tap("Hud/Jobs");
  game.Wait(1);
  game.Tap("JobListPopup/Close");
  // Three frames after the tap the window is still fading, and an emptied list would be visible to
  // the player.
  game.Step(3);
  EXPECT_TRUE(game.Shows("JobListPopup/JobCard"));
  game.Wait(1);
  ASSERT_FALSE(game.Shows("JobListPopup"));
  game.Tap("Hud/Jobs");
  game.Wait(1);
  // One card and not two: opening again must not add to the cards that stayed during the fade.
  EXPECT_EQ(game.FindAll("JobListPopup/JobCard").size(), 1u);
}

TEST_F(DispatchTest, AStoryEndsWhereItIsTold) {
  // The job is complete from the start, with 3 of 3 delivered. Slot 3 is that of a story, and the
  // level is raised to 3 by the repeated key.
  Game& game = Play(Player(2, 0, Job(3, 1, 3, R"(, "JobLevel": 3, "CurrentArticleAmount": 3)")));
  game.Tap("Hud/Jobs");
  game.Wait(1);
  EXPECT_THAT(game.Texts("JobCard/Collect"), ElementsAre("Go there"));
  // For a story this button in the list only leads to the place. The stock of article 3 stays at 0
  // until the reward is collected there.
  game.Tap("JobCard/Collect");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("SendToJobPopup/JobCard/Collect"); }, 100));
  game.Wait(1);
  EXPECT_EQ(Stock(game, 3), 0);
  game.Tap("SendToJobPopup/JobCard/Collect");
  EXPECT_EQ(Stock(game, 3), 70);
}

TEST_F(DispatchTest, AFullWarehouseKeepsTheReward) {
  Game& game = Play(Player(
      1, 5000,
      Job(1, 1, 3, R"(, "CurrentArticleAmount": 3, "Reward": {"Items": [{"Id": 8, "Value": 101, "Amount": 5}]})")));
  Open(game, Lighthouse, "SendToJobPopup");
  TapFirst(game, "JobCard/Collect");
  EXPECT_TRUE(game.Shows("SendToJobPopup"));
  EXPECT_THAT(SentCommands("Job:"), IsEmpty());
}

TEST_F(DispatchTest, AStoryThatStartsOverWelcomesBackWithinThirtyDays) {
  Game& game = Play(Player(2, 10, Job(3, 1, 40, R"(, "Sequence": 2)")));
  game.Presentation().PlayerPrefsManager->SetJobOpenedAndRead(*game.Get<IJobModel>()->GetJobByJobLocationId(1));
  Open(game, Lighthouse, "SendToJobPopup");
  game.Shot("story_job");
  // The limit lies between 29 and 30 days since the last reward: up to 29 days there are two
  // texts, the welcome back among them, and from 30 on just one.
  for (const auto& [days, texts] : {std::pair{29, 2u}, {30, 1u}}) {
    game.Presentation().PlayerPrefsManager->SetJobRewardCollectedTimeOnLocation(
        1, game.Presentation().ServerTime() - TimeSpan::FromDays(days));
    EXPECT_EQ(game.Find<SendToJobPopup2019Behaviour>()->GetStoryKeys().size(), texts) << days;
  }
  TapFirst(game, "JobCard/Turn");
  EXPECT_THAT(game.Texts("JobCard/Teller"), ElementsAre("Ada Fenn"));

  TapFirst(game, "SendToJobPopup/Story");
  EXPECT_TRUE(game.Shows("StoryPopup"));
  EXPECT_FALSE(game.Shows("SendToJobPopup/Side/Story"));
  // Taps through the story until it closes, at most nine times so that a stuck story cannot hang
  // the test.
  for (int taps = 0; taps < 9 && game.Shows("StoryPopup"); ++taps) {
    game.TapAt({640, 420});
    game.Wait(0.5);
  }
  game.TapAt({645, 410});  // once too often
  game.Wait(0.5);
  EXPECT_TRUE(game.Shows("SendToJobPopup/Side/Story"));

  // The round comes from "Sequence": 2 in the saved job.
  game.Presentation().PopupManager->Open<JobSequencePopupBehaviour>()->Init(
      game.Get<IJobModel>()->GetJobByJobLocationId(1));
  EXPECT_THAT(game.Texts("JobSequencePopup/Round"), ElementsAre("Round 2 of jobs begins!"));
}

TEST_F(DispatchTest, AJourneyShowsItsRateAndIsCollectedInItsPopup) {
  // The city needs its parcel and the job its region for the journey to be on offer, so both are
  // part of the saved game.
  Game& game =
      Play(Player(10, 100, Job(7, 10, 100, R"(, "Multiplier": 3, "Requirements": [{"Type": "region", "Value": 1}])"),
                  R"(, "city_loop": {"Parcels": [1]})"));
  Open(game, CapeStation, "SendToJourneyPopup");
  game.Shot("journey");
  EXPECT_THAT(game.Texts("SendToJourneyPopup/Conversion"), ElementsAre("-3", "+3"));
  Send(game);
  EXPECT_FALSE(game.Shows("SendToJourneyPopup/Finish"));
  game.Skip(600);
  game.Wait(1);
  game.Shot("journey_finished");
  TapFirst(game, "SendToJourneyPopup/Finish");
  EXPECT_FALSE(game.Shows("SendToJourneyPopup"));
  // Each timber carried pays one piece of article 3, not the fixed 70 of the reward. With 100
  // timber at the start, 100 minus what is left is the amount carried.
  EXPECT_EQ(Stock(game, 3), 100 - Stock(game, Timber));
}

TEST_F(DispatchTest, WhenAllPeopleTravelTheNextWaitUntilMoreMoveIn) {
  // The journey takes people, article 15, instead of timber. The population is calculated from the
  // start of the game and one building stands, so nobody is there at first and people move in with
  // time.
  Game& game = Play(Player(10, 0, Job(7, 10, 100, R"(, "RequiredArticle": {"Id": 15, "Amount": 100},
                               "Requirements": [{"Type": "region", "Value": 1}])"),
                           R"(, "city_loop": {"Parcels": [1], "Population": {"LastCalculatedAt": "@00:00:00"},
                               "Buildings": [{"InstanceId": 1, "DefinitionId": 1, "ParcelNumber": 1, "Level": 2}]})"));
  Open(game, CapeStation, "SendToJourneyPopup");
  TapFirst(game, "TrainCard/Send");
  EXPECT_THAT(game.Texts("Toast"), ElementsAre(StartsWith("Nobody is waiting to travel.")));
  EXPECT_THAT(game.Texts("Strip/Status"), ElementsAre(StartsWith("Nobody is waiting to travel.")));
  // After an hour people have moved in. The window is still open and must change its text and let
  // a train go.
  game.Skip(3600);
  game.Wait(1);
  EXPECT_THAT(game.Texts("Strip/Status"), ElementsAre(StartsWith("Take your people to Cape Station.")));
  TapFirst(game, "TrainCard/Send");
  EXPECT_TRUE(game.Shows("TrainCard/Confirm"));
}

TEST_F(DispatchTest, AFactoryJobIsCollectedOnlyOnceItsTrainHasArrived) {
  Game& game = Play(Player(5, 10, Job(5, 9, 3)));
  Open(game, QuayFactory, "SendToFactoryPopup");
  game.Shot("factory_job");
  Send(game);
  // The train is still on its way, so this tap must have no effect. The single command at the end
  // confirms that only the second tap collected.
  TapFirst(game, "SendToFactoryPopup/Finish");
  EXPECT_TRUE(game.Shows("SendToFactoryPopup"));
  game.Skip(600);
  game.Wait(1.5);
  EXPECT_FALSE(game.Shows("SendToFactoryPopup/Requirements/Trip")) << "nobody has to go any more";
  game.Shot("factory_job_finished");
  EXPECT_LT(game.Object("SendToFactoryPopup/Figure").GetTransform().Position().y, 200) << "it stands on the strip";
  TapFirst(game, "SendToFactoryPopup/Finish");
  EXPECT_THAT(SentCommands("Job:"), ElementsAre(R"(Job:Collect {"JobLocationId":9})"));
}

TEST_F(DispatchTest, OfTwoJobsAtOnePlaceOnlyAnErrandClosesWithTheOther) {
  // Puts job locations 1 and 2 at the place of job location 9, the factory. The change goes into
  // the game data and so has to come before Play.
  ChangeGameData(_folder, R"(UPDATE job_location_v2 SET location_id =
      (SELECT location_id FROM job_location_v2 WHERE job_location_id = 9) WHERE job_location_id IN (1, 2))");
  constexpr const char* Done = R"(, "CurrentArticleAmount": 3)";
  Game& game = Play(Player(5, 10, Job(1, 1, 3, Done) + "," + Job(2, 2, 3, Done) + "," + Job(5, 9, 3)));
  PresentationContext& context = game.Presentation();
  const Shared<JobData> shown = game.Get<IJobModel>()->GetJobByJobLocationId(9);
  // Opened directly, without travelling there, so only the job decides whether the popup closes.
  context.PopupManager->Open<SendToFactoryPopupBehaviour>()->Init(shown);
  // Collects another job at the same place. The factory popup has to ignore it, whereas the
  // ordinary job popup below closes when its neighbour is collected.
  context.ProcessCommand(CollectJobRewardInput{.JobLocationId = 1});
  game.Wait(1);
  EXPECT_TRUE(game.Shows("SendToFactoryPopup"));
  context.PopupManager->Open<SendToJobPopup2019Behaviour>()->Init(shown);
  context.ProcessCommand(CollectJobRewardInput{.JobLocationId = 2});
  game.Wait(1);
  EXPECT_FALSE(game.Shows("SendToJobPopup"));
  _log.Clear();  // there is no map behind them
}

/// The last milestone of its quest pays a chest, in ten minutes.
std::string FinishedFactoryJob() {
  // The job itself is complete with 3 of 3. The ten minutes belong to the milestone of the quest,
  // so a test can collect the job before or after the milestone is ready.
  return Player(5, 10, Job(5, 9, 3, R"(, "CurrentArticleAmount": 3)"), R"(, "regions": {"RegionProgressions": [
      {"RegionId": 1, "Quests": [{"RegionQuestType": 3, "JobLocationId": 9, "Milestone": 2, "Progress": 15,
      "CompleteTime": "@00:10:00"}]}]})");
}

TEST_F(DispatchTest, AFactoryJobLeadsOnToItsQuestOnceTheRewardIsSeen) {
  Game& game = Play(FinishedFactoryJob());
  Open(game, QuayFactory, "SendToFactoryPopup");
  game.Shot("factory_job_done");
  TapFirst(game, "SendToFactoryPopup/Finish");
  // The reward is shown alone first, and the quest log follows by itself. If both came at once,
  // the log would cover the reward.
  EXPECT_TRUE(game.Shows("RewardReceivedPopup"));
  EXPECT_FALSE(game.Shows("QuestLogPopup"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("QuestLogPopup"); }, 100));
  // The ten minutes of the milestone are not over, so it must not be collected along with the job.
  EXPECT_THAT(SentCommands("Region:Quest"), IsEmpty());
}

TEST_F(DispatchTest, ARegionWithoutAQuestLogPaysTheMilestoneWithTheJob) {
  // Hides the quest log in the game data, before the game is started. The milestone then has no
  // window of its own in which it could be collected.
  ChangeGameData(_folder, "UPDATE region_progression SET visible = 0");
  Game& game = Play(FinishedFactoryJob());
  Open(game, QuayFactory, "SendToFactoryPopup");
  // Lets the ten minutes of the milestone pass, so collecting the job pays both. The job's reward
  // comes first and the chest afterwards.
  game.Skip(600);
  TapFirst(game, "SendToFactoryPopup/Finish");
  game.Shot("factory_job_chest");
  EXPECT_TRUE(game.Shows("RewardReceivedPopup")) << "the chest does not push the job's reward away";
  EXPECT_THAT(SentCommands("Region:Quest"), ElementsAre(StartsWith("Region:Quest:CollectMilestone")));
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("ContainerPopup/Hint"); }, 300));
}

TEST_F(DispatchTest, AStoryWithoutALineForItsLevelHasNothingToTell) {
  Game& game = Play(Player(2, 10, Job(3, 1, 40)));
  const Shared<JobData> job = game.Get<IJobModel>()->GetJobByJobLocationId(1);
  // Raised in the running game to a level for which there is no line. The button for the story
  // must then be absent, rather than open an empty one.
  job->Session()->JobLevel = 9;
  game.Presentation().PlayerPrefsManager->SetJobOpenedAndRead(*job);
  Open(game, Lighthouse, "SendToJobPopup");
  EXPECT_FALSE(game.Shows("SendToJobPopup/Side/Story"));
}

TEST_F(DispatchTest, FromTheFirstDayOnAnyTrainFetchesWhatAFestivalNeeds) {
  _eventsFollowTheClock = true;
  Game& game = Play(Player(3, 10, ""));
  game.Presentation().ProcessCommand(ActivateEventCommandInput{.EventId = 1});
  Open(game, LampOilWell, "SendToDestinationPopup");
  game.Shot("oil_well");
  Send(game);
  // The location has id 41 but the command names destination 21: trains are sent to destinations,
  // and the two are numbered separately.
  EXPECT_THAT(SentCommands("Train:Dispatch"), ElementsAre(HasSubstr(R"("DestinationId":21)")));
}

TEST_F(DispatchTest, AJourneyOffersTrainsAsSoonAsItUnlocks) {
  // The repeated braces of the earlier tests are not needed here; `more` is inserted as it is. The
  // journey unlocks ten minutes after the start.
  Game& game = Play(Player(
      10, 100, Job(7, 10, 100, R"(, "UnlockTime": "@00:10:00", "Requirements": [{"Type": "region", "Value": 1}])"),
      R"(, "city_loop": {"Parcels": [1]})"));
  Open(game, CapeStation, "SendToJourneyPopup");
  game.Shot("journey_locked");
  EXPECT_FALSE(game.Shows("TrainCard/Send"));
  // The window stays open over the moment of unlocking, so the cards have to appear on their own.
  game.Skip(600);
  game.Wait(0.5);
  EXPECT_TRUE(game.Shows("TrainCard/Send"));
}

TEST_F(DispatchTest, TheListFollowsJobsThatComeAndGoAndMarksThoseItShowed) {
  Game& game = Play(Player(2, 10, Job(1, 1, 3) + "," + Job(3, 2, 40)));
  // The interface is cast to the model itself to add and remove jobs directly. A cast to a
  // reference throws if the type does not match, so a wrong model cannot go unnoticed.
  auto& jobs = dynamic_cast<JobModel&>(*game.Get<IJobModel>());
  const Shared<JobData> errand = jobs.GetJobByJobLocationId(1);
  const auto addErrand = [&](std::int32_t jobLocation) {
    // A copy of the errand's session, so the new job stays an errand in slot 1 and the original is
    // left as it was. Only the place and the id change.
    const auto session = MakeShared<JobSessionData>(*errand->Session());
    session->JobLocationId = jobLocation;
    session->Id = std::to_string(jobLocation);
    const Shared<JobData> job = jobs.AddJob(session);
    game.Wait(0.8);
    return job;
  };
  game.Presentation().PopupManager->Open<JobListPopupBehaviour>()->Init();
  // The last errand goes, and its heading has to go with it. `errand` still holds the job, so it
  // can be copied afterwards.
  jobs.RemoveJob(errand);
  game.Wait(0.8);
  EXPECT_THAT(game.Texts("JobListPopup/Divider"), ElementsAre("Stories"));

  // Job location 6 is too high for a player of level 2. The job exists in the model but gets no
  // card, so the count stays at one.
  const Shared<JobData> beyondTheLevel = addErrand(6);
  EXPECT_EQ(game.FindAll("JobListPopup/JobCard").size(), 1u);
  const Shared<JobData> listed = addErrand(3);
  EXPECT_EQ(game.FindAll("JobListPopup/JobCard").size(), 2u);
  EXPECT_EQ(game.FindAll("JobListPopup/Divider").size(), 2u);

  TapFirst(game, "JobListPopup/Close");
  // Closing the list marks the jobs it showed as no longer new. The one that was never listed must
  // remain new, or the player would not be told of it later.
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->IsJobNew(*listed));
  EXPECT_TRUE(game.Presentation().PlayerPrefsManager->IsJobNew(*beyondTheLevel));
}

TEST_F(DispatchTest, TheJobThatReplacesAnotherIsInView) {
  std::string jobs;
  // Eight jobs asking for 11 to 18 timber, enough to make the list longer than the window.
  for (int place = 1; place <= 8; ++place) jobs += (place > 1 ? "," : "") + Job(place, place, 10 + place);
  Game& game = Play(Player(30, 10, jobs));
  auto& model = dynamic_cast<JobModel&>(*game.Get<IJobModel>());
  game.Presentation().PopupManager->Open<JobListPopupBehaviour>()->Init();
  game.Wait(1);
  game.Shot("long-list");
  const Shared<JobData> replaced = model.GetJobByJobLocationId(1);
  const auto next = MakeShared<JobSessionData>(*replaced->Session());
  // A trip of 6000 seconds instead of 600 can give the new job another place in the list. The
  // amount of 77 occurs in no other job, so its card is easy to recognise.
  next->TravelTime = TimeSpan::FromSeconds(6000);
  next->RequiredArticle.Amount = 77;
  model.RemoveJob(replaced);
  game.Wait(0.5);
  model.AddJob(next);
  game.Wait(0.5);
  game.Shot("long-list-replaced");
  EXPECT_THAT(game.Texts("JobListPopup"), Contains("0 / 77"));
}

TEST_F(DispatchTest, ACardOfPanelsMarksItsJobAndLeadsToIt) {
  Game& game = Play(Player(1, 10, Job(1, 1, 3)));
  const Shared<JobData> job = game.Get<IJobModel>()->GetJobByJobLocationId(1);
  // Builds a card out of its parts: "#It" names the object itself, which serves as the background
  // button and as the parent of the reward items, and the reward panel is listed as a child of the
  // card.
  Stage(game, R"({"Name": "It", "Template": "templates/ui/Button", "Components": [
      {"Type": "JobRewardPanelBehaviour", "_rewardItemParent": "#It", "_rewardItemPrefab": "templates/jobs/RewardItem",
       "_rewardTrainItemPrefab": "templates/jobs/RewardTrain"},
      {"Type": "JobListInstance2019Behaviour", "ChildPanels": ["#It:JobRewardPanelBehaviour"], "BackgroundButton": "#It"}]})")
      .GetComponent<JobListInstance2019Behaviour>()
      ->Init(job);
  EXPECT_THAT(game.Texts("It/RewardItem"), ElementsAre("70"));
  // For a single card, being filled with the job is enough to mark it as seen; nothing has been
  // tapped yet.
  EXPECT_FALSE(game.Presentation().PlayerPrefsManager->IsJobNew(*job));
  game.Tap("It");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("SendToJobPopup"); }, 100));
}

TEST_F(DispatchTest, AStorageIsToldAsUseOverRoom) {
  Game& game = Play();
  Stage(
      game,
      R"({"Name": "It", "Template": "templates/ui/Label", "Components": [{"Type": "TrainCardLimitBehaviour", "Text": "#It"}]})")
      .GetComponent<TrainCardLimitBehaviour>()
      ->Init(12, 40);
  EXPECT_THAT(game.Texts("It"), ElementsAre("In use: 12 / 40"));
}

TEST_F(DispatchTest, TheListKeepsHeadingsWithJobsAndLiftsWhatCanBeCollected) {
  // Job 1 has all its cargo, but the last train arrives only after six seconds. Until then it is
  // an errand like any other.
  Game& game = Play(
      Player(2, 10, Job(1, 1, 3, R"(, "CurrentArticleAmount": 3, "CompleteTime": "@00:00:06")") + "," + Job(3, 2, 40)));
  game.Presentation().PopupManager->Open<JobListPopupBehaviour>()->Init();
  game.Wait(0.5);
  game.Shot("job_list");
  EXPECT_EQ(ListedJobs(game), "Stories|The Fish Market|Errands|Gull Point Lighthouse|");
  // Seven seconds cover the six of the trip. The finished job moves to the front without a
  // heading, and as it was the only errand, that heading disappears.
  game.Wait(7);
  EXPECT_EQ(ListedJobs(game), "Gull Point Lighthouse|Stories|The Fish Market|");
  TapFirst(game, "JobListPopup/JobCard/Title");
  EXPECT_TRUE(game.StepUntil([&] { return game.Shows("SendToJobPopup"); }, 100));
}

TEST_F(DispatchTest, WhenTheLastTrainArrivesItsCardInTheOpenListSaysSoAndComesFirst) {
  // Both jobs have their cargo under way, one for five hours and the other for ten minutes. The
  // second overtakes the first when it arrives.
  Game& game = Play(Player(2, 10,
                           Job(1, 1, 3, R"(, "CurrentArticleAmount": 3, "CompleteTime": "@05:00:00")") + "," +
                               Job(2, 2, 40, R"(, "CurrentArticleAmount": 40, "CompleteTime": "@00:10:00")")));
  game.Presentation().PopupManager->Open<JobListPopupBehaviour>()->Init();
  game.Wait(0.5);
  // Keeps the text of this very card. The later check therefore requires the existing card to
  // change its words, not a new one to take its place.
  const auto status = game.FindAll("JobCard/Status").at(1)->GetComponent<Text>();
  EXPECT_EQ(*status->Value, "On the way");
  EXPECT_EQ(ListedJobs(game), "Errands|Gull Point Lighthouse|The Fish Market|");
  game.Skip(600);
  game.Wait(0.5);
  EXPECT_EQ(*status->Value, "Finished");
  // The words change first and the order follows a little later, so the two are checked at
  // different times.
  game.Wait(1.5);
  EXPECT_EQ(ListedJobs(game), "The Fish Market|Errands|Gull Point Lighthouse|");
}

TEST_F(DispatchTest, AListBeginsAnewWithEachOpeningAndKeepsItsPlaceMeanwhile) {
  std::string jobs;
  for (int place = 1; place <= 8; ++place) jobs += (place > 1 ? "," : "") + Job(place, place, 10 + place);
  Game& game = Play(Player(30, 10, jobs));
  const auto popup = game.Presentation().PopupManager->Get<JobListPopupBehaviour>();
  // The argument makes the search include inactive objects, which is needed because the popup has
  // not been opened yet.
  const auto list = popup->Object().GetComponentInChildren<ScrollView>(true);
  // The number of frames between closing and opening: from at once, through the middle of the
  // fade, to a window that is long closed.
  for (const int framesBetween : {0, 5, 10, 60}) {
    game.Presentation().PopupManager->Open<JobListPopupBehaviour>()->Init();
    game.Wait(1);
    EXPECT_NEAR(list->Content->AnchoredPosition().x, 0, 1) << framesBetween;
    // Goes to the far right end, where the content has moved by more than 500 to the left. The
    // update triggered below must not throw the player back to the beginning.
    list->SetNormalizedPosition(Horizontal, 1);
    game.Step();
    const float place = list->Content->AnchoredPosition().x;
    EXPECT_LT(place, -500);
    game.Presentation().EventAggregator()->Trigger(JobModel::OnJobUpdated{});
    game.Wait(0.5);
    EXPECT_FLOAT_EQ(list->Content->AnchoredPosition().x, place) << "the list was sorted anew";
    // Closes the list while it is still gliding. The next round expects the beginning again after
    // a whole second, so neither the place nor the speed may survive.
    list->Velocity.x = -300;
    game.Tap("JobListPopup/Close");
    game.Step(framesBetween);
  }
}

TEST_F(DispatchTest, AmongEqualJobsOpenArticlesComeBeforeShortTrips) {
  Game& game = Play();
  // Makes entries that differ only in article and travel time, so nothing else can decide the
  // comparison.
  const auto job = [&](std::int32_t article, double seconds) {
    const JobSessionData session{
        .JobLocationId = 1, .TravelTime = TimeSpan::FromSeconds(seconds), .RequiredArticle = {article, 5}, .Slot = 1};
    return JobListEntryData{
        .Job = MakeShared<JobData>(MakeShared<JobSessionData>(session), game.Presentation().Definitions())};
  };
  JobListComparer comparer;
  // The comparison is made for a player of level 10, for whom clay from level 12 is still closed
  // and timber is open.
  comparer.Init(10, game.Presentation().ServerTime());
  const std::int32_t clayFromLevel12 = 107;
  // More than 0 puts the first entry behind the second. The closed article loses in spite of its
  // trip of 60 seconds against 3600; only between two open articles does the shorter trip win.
  EXPECT_TRUE(comparer.Compare(job(clayFromLevel12, 60), job(Timber, 3600)) > 0);
  EXPECT_TRUE(comparer.Compare(job(Timber, 60), job(Timber, 3600)) < 0);
}

TEST_F(DispatchTest, TheFleetClosesWhenItsLastTrainIsFree) {
  Game& game = Play(Player(1, 0, ""));
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  game.Presentation().PopupManager->Open<TrainFleetPopupBehaviour>();
  // The train is back after this but still loaded, so it counts as busy and the fleet is not
  // empty. Unloading it frees the last train and closes the window.
  game.Skip(30);
  game.Wait(1);
  game.Shot("fleet");
  EXPECT_FALSE(game.Shows("TrainFleetPopup/Empty"));
  game.Presentation().ProcessCommand(UnloadTrainInput{.TrainId = 1});
  game.Wait(1.5);
  EXPECT_FALSE(game.Shows("TrainFleetPopup"));
}

TEST_F(DispatchTest, RegionsOpenByLevel) {
  Game& game = Play();
  // Switches off the visiting of locked regions, which would let the tap below enter one
  // regardless of the level.
  game.Presentation().SettingsManager->SetLockedRegionVisitMode(false);
  game.Presentation().PopupManager->Open<GlobalMapPopupBehaviour>();
  game.Wait(0.5);
  game.Shot("regions");
  const auto cards = game.FindAll("GlobalMapPopup/RegionCard");
  // Guards the access to the second card below; the first region is open and the second still
  // needs a higher level.
  ASSERT_GE(cards.size(), 2u);
  game.Tap(*cards[1]->Find("Title"));
  EXPECT_THAT(game.Texts("Toast"), ElementsAre("From level 8"));
  game.Tap(*cards[0]->Find("Title"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Presentation().ScreenNavigatorManager->IsRegionActive(1); }, 100));
}

// Adds the opening of the region map to the helpers for trains and jobs. The tests work mostly on
// the second card.
class GlobalMapTest : public DispatchTest {
 protected:
  static void OpenMap(Game& game) {
    game.Presentation().SettingsManager->SetLockedRegionVisitMode(false);
    // Closes whatever the start of the game has opened, so that the map is the only popup and
    // takes the taps.
    game.Presentation().PopupManager->CloseAll();
    game.Wait(0.5);
    game.Presentation().PopupManager->Open<GlobalMapPopupBehaviour>();
    game.Wait(0.5);
  }
  /// The card below that of the first region.
  static SceneObject& FestivalCard(Game& game) { return *game.FindAll("GlobalMapPopup/RegionCard").at(1); }
};

TEST_F(GlobalMapTest, AnEventsRegionOpensWithTheEventAndTellsItsEnd) {
  // The event is known at once, runs from minute 10 to minute 20 and expires after an hour. The
  // two skips of 600 seconds land just after its start and its end.
  Game& game = Play(R"({"player": {"PlayerLevel": 6}, "events": {"Events": [{"UniqueId": "a", "EventId": 1, "Shop": [],
      "ActivatesAt": "@00:00:00", "StartsAt": "@00:10:00", "EndsAt": "@00:20:00", "ExpiresAt": "@01:00:00"}]}})");
  OpenMap(game);
  game.Shot("regions_event");
  // Kept over the first change, so the card in the open map has to unlock itself without being
  // built anew.
  const auto card = FestivalCard(game).GetComponent<GlobalMapCardBehaviour>();
  EXPECT_TRUE(card->IsLocked());
  EXPECT_THAT(game.Texts("RegionCard/Subtitle"), ElementsAre(LocalizationProvider::Translate("GUI773")));
  game.Skip(600);
  game.Wait(2);
  EXPECT_FALSE(card->IsLocked());
  EXPECT_THAT(game.Texts("RegionCard/Subtitle"), ElementsAre("0% complete"));
  game.Shot("regions_event_open");
  game.Skip(600);
  game.Wait(2);
  EXPECT_THAT(game.Texts("RegionCard/Subtitle"), ElementsAre(LocalizationProvider::Translate("GUI1017")));
  EXPECT_FALSE(FestivalCard(game).Find("Progress")->IsActive()) << "two texts in one place";
}

TEST_F(GlobalMapTest, ANewRegionIsUncoveredFirstAndEnteredThen) {
  Game& game = Play(R"({"player": {"PlayerLevel": 6}})");
  OpenMap(game);
  game.Shot("regions_new");
  // The first tap only takes the cover away and leaves the map open. It takes a second tap on the
  // card to enter the region.
  TapFirst(game, "RegionCard/Cover");
  EXPECT_TRUE(game.Shows("GlobalMapPopup") && !game.Shows("RegionCard/Cover"));
  game.Tap(*FestivalCard(game).Find("Title"));
  EXPECT_TRUE(game.StepUntil([&] { return game.Presentation().ScreenNavigatorManager->IsRegionActive(3); }, 100));
}

TEST_F(GlobalMapTest, TheRegionOfATeamEventAsksForATeamFirst) {
  // Gives region 3 to event 2, the team event, and takes the regions away from the other events.
  // It has to happen before the game reads its data.
  ChangeGameData(_folder, "UPDATE event SET content_region_id = CASE id WHEN 2 THEN 3 ELSE 0 END");
  Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
  OpenMap(game);
  FestivalCard(game).GetComponent<GlobalMapCardBehaviour>()->RevealAndEnter();
  game.Wait(1);
  EXPECT_TRUE(game.Shows("EventPopup"));
  // The player is asked for a team instead of being let in. The region still counts as visited, as
  // its cover has been taken away.
  EXPECT_FALSE(game.Presentation().ScreenNavigatorManager->IsRegionActive(3));
  EXPECT_TRUE(game.Get<IRegionModel>()->IsVisited(3));
}

TEST_F(GlobalMapTest, AUsedUpDestinationShowsItsRechargeAndLeadsThere) {
  Game& game = Play(R"({"destinations": [
      {"DefinitionId": 5, "LocationId": 5, "TrainLimitCount": 0, "TrainLimitRefreshTime": "@00:15:00", "Multiplier": 0}]})");
  OpenMap(game);
  // With 15 minutes left the ring is three quarters full, as for an hour's recharge of which 45
  // minutes are over. The tolerance allows for the time that has passed since the start.
  EXPECT_NEAR(*game.Object("RegionCard/Recharge").GetComponent<Image>()->FillAmount, 0.75f, 0.02f);
  game.Tap("RegionCard/Limited");
  ASSERT_TRUE(game.StepUntil([&] { return game.Presentation().ScreenNavigatorManager->IsRegionActive(1); }, 100));
  game.Wait(3);
  // The button leads to the region but does not open the window of the destination.
  EXPECT_FALSE(game.Shows("SendToDestinationPopup"));
}

TEST_F(DispatchTest, AnArticleIsThrownAwayUntilNoneIsLeft) {
  Game& game = Play(Player(1, 17, ""));
  const auto tile = Engine::Get().GetResources().Load<ArticleBehaviour>("templates/articles/ArticleTile");
  Instantiate(tile, &game.Object("Canvas")).Init(game.Get<IWarehouseModel>()->GetArticle(Timber), false);
  game.Step();
  EXPECT_THAT(game.Texts("ArticleTile"), ElementsAre("Timber", "17"));
  TapFirst(game, "ArticleTile");
  game.Shot("article");
  // Takes 17 down to 7. The button for ten then offers only the 7 that are left, one more tap on
  // the other button leaves 6, and the last tap on this one removes those and closes the popup.
  TapFirst(game, "ArticlePopup/Ten");
  EXPECT_THAT(game.Texts("ArticlePopup/Ten"), ElementsAre("- 7"));
  TapFirst(game, "ArticlePopup/One");
  EXPECT_EQ(Stock(game, Timber), 6);
  TapFirst(game, "ArticlePopup/Ten");
  EXPECT_FALSE(game.Shows("ArticlePopup"));
}

TEST_F(DispatchTest, AnArticleLeadsToWhereItComesFrom) {
  Game& game = Play();
  // Pairs an article with the text of its first shortcut and whether that can be used now. The
  // popup is opened again for each case without being closed in between.
  const struct {
    std::int32_t Article;
    const char* Shortcut;
    bool IsOpen;
  } cases[] = {{Timber, "Pinewood", true},
               {104, "Sheepfold", false},
               {3, "Harbour Bank", true},
               {50, "From level", false},
               {150, "Sawmill", true}};
  for (const auto& [article, shortcut, isOpen] : cases) {
    ArticleInfoPopupBehaviour::Open(article);
    EXPECT_THAT(game.Texts("ArticleInfoPopup/First"), ElementsAre(HasSubstr(shortcut)));
    EXPECT_EQ(*game.Object("ArticleInfoPopup/First").GetComponent<Button>()->Interactable, isOpen) << shortcut;
  }
  game.Wait(0.5);
  game.Shot("article_info");
}

TEST_F(DispatchTest, ARequiredArticleFollowsTheStock) {
  Game& game = Play(Player(1, 5, Job(1, 1, 2)));
  const auto prefab =
      Engine::Get().GetResources().Load<RequiredArticleElementBehaviour>("templates/articles/RequiredArticle");
  RequiredArticleElementBehaviour& element = Instantiate(prefab, &game.Object("Canvas"));
  // The element needs 5 and the stock holds exactly 5, so it is ticked: reaching the amount is
  // enough.
  element.Init({Timber, 5}, true);
  EXPECT_TRUE(game.Shows("RequiredArticle/Tick"));
  // The job takes 2 timber as the train leaves, so 3 remain. The element has to notice this by
  // itself, drop its tick and show the 3 in colour.
  game.Presentation().ProcessCommand(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 1});
  game.Step();
  EXPECT_FALSE(game.Shows("RequiredArticle/Tick"));
  EXPECT_THAT(game.Texts("RequiredArticle"), ElementsAre("<color=#B53F28>3</color> / 5"));
  game.Tap("RequiredArticle");
  EXPECT_TRUE(game.Shows("ArticleInfoPopup"));
  // The same element is filled again with another kind of article. The tap must follow the new one
  // and show a tooltip, not the window for ordinary articles.
  element.Init({SpecialArticles::BlueCityPlans, 1}, true);
  game.Tap("RequiredArticle");
  EXPECT_THAT(game.Texts("CityPlansTooltip/Message"), ElementsAre(HasSubstr("<b>city plans</b>")));
}

}  // namespace
