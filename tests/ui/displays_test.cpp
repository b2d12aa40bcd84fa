/*
 * Drives single pieces of the game's interface, such as timers, badges, rewards and tabs, inside a
 * running game and checks what the player would see. Each test starts a game with Play(), then
 * copies a template through Show, describes objects as JSON for Stage, or builds them in code. It
 * then changes the model, clicks, or moves the game on with Skip, Wait or Step, and compares the
 * texts and objects found. Lookups go by object name, so the names given to objects here are part
 * of the checks.
 */
#include "app/badges/NotificationManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/trains/TrainCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/framework/layout/TextFitterBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/framework/tabs/NavigationElementBehaviour.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::SizeIs;
using testing::StartsWith;

namespace {

// An activity whose times a test can change after handing it over. The type is written
// ::Availability because inside this struct the plain name means the method.
struct Fair : IScheduled {
  ::Availability Times;
  ::Availability Availability() const override { return Times; }
};

class DisplaysTest : public GameTest {
 protected:
  /// A copy of a template on top of everything, named "Shown".
  template <class T>
  static T& Show(Game& game, const std::string& path) {
    // The copy hangs under "Popups" and the returned reference is the component on it, not the
    // template. Two copies in one test would share the name "Shown", so one of them has to be
    // renamed before texts are looked up.
    T& shown =
        engine::Instantiate(engine::Engine::Get().GetResources().Load<T>("templates/" + path), &game.Object("Popups"));
    shown.Object().Name = "Shown";
    return shown;
  }

  // Expected labels are looked up by key, so the tests hold no wording of their own.
  static std::string Text(const std::string& key) { return LocalizationProvider::Translate(key); }
};

TEST_F(DisplaysTest, TimersFollowTheServersClock) {
  Game& game = Play();
  const DateTime now = game.Presentation().ServerTime();
  const auto in = [&](double hours) { return now + TimeSpan::FromHours(hours); };
  Show<CountdownBehaviour>(game, "ui/Countdown").Init(in(25.5), "over");
  const Shared<Fair> fair = MakeShared<Fair>();
  // All four times lie on the server's clock: the first phase runs to 2.5 h, the next to EndsAt at
  // 20 h, the last to ExpiresAt at 48 h.
  fair->Times = {now, in(2.5), in(20), in(48)};
  auto& timer = Show<ScheduledActivityBehaviour>(game, "ui/ActivityTimer");
  timer.Init(fair);
  // Changed after Init on purpose: the timer must read the shared object again. With the old end
  // the second step would show about 16h instead of 20h.
  fair->Times.EndsAt = in(24);  // it is prolonged
  timer.Object().Name = "Activity";

  // Hours are skipped on top of each other, so the checks fall at 0, 3 and 26 h. The countdown to
  // 25.5 h has 25.5, 22.5 and no hours left. The activity counts to 2.5, 24 and 48 h; the seconds
  // spent waiting bring 21 h down to "20h" and 22 h down to "21h".
  const std::tuple<double, std::string, std::string> steps[] = {{0, "1d 1h", Text("GUI439") + "\n2h "},
                                                                {3, "22h ", Text("GUI937") + "\n20h "},
                                                                {23, "over", Text("GUI022") + "\n21h "}};
  for (const auto& [hours, countdown, activity] : steps) {
    game.Skip(hours * 3600);
    game.Wait(1.6);
    EXPECT_THAT(game.Texts("Shown"), ElementsAre(StartsWith(countdown)));
    EXPECT_THAT(game.Texts("Activity"), ElementsAre(StartsWith(activity)));
  }
  // This makes 49 h, past ExpiresAt at 48 h, so the text must be empty.
  game.Skip(23 * 3600);
  game.Wait(1.6);
  EXPECT_EQ(game.Object("Activity").GetComponent<engine::Text>()->Value, "");

  // With an end that never comes only the label is compared, without a remaining time.
  fair->Times.ExpiresAt = DateTime::MaxValue();
  timer.Init(fair);
  EXPECT_THAT(game.Texts("Activity"), ElementsAre(StartsWith(Text("GUI022"))));
  timer.Init(nullptr);
  EXPECT_EQ(game.Object("Activity").GetComponent<engine::Text>()->Value, "");
}

TEST_F(DisplaysTest, TheSpinnerComesOnlyForALongWait) {
  Game& game = Play();
  auto& loading = Show<LoadingPanelBehaviour>(game, "ui/Loading");
  loading.ShowAfterDelay();
  game.Wait(1.5);
  // Hide has to cancel the pending show. The spinner is up within 2.2 s in the second half, so
  // after 1.5 + 1 = 2.5 s it would be visible here if the request had survived.
  loading.Hide();
  game.Wait(1);
  EXPECT_FALSE(game.Shows("Shown/Spinner"));
  loading.ShowAfterDelay();
  game.Wait(2.2);
  EXPECT_TRUE(game.Shows("Shown/Spinner"));
}

TEST_F(DisplaysTest, ARewardShowsEachItemOnceAndFliesItsArticles) {
  Game& game = Play();
  auto& reward = Show<RewardBehaviour>(game, "rewards/Reward");
  const RewardVO items({{ItemType::Container, 1000, 2}, {ItemType::Article, 2, 3}, {ItemType::Article, 3, 1000}});
  reward.Init(items);
  // A second Init must replace the rows, not add to them: three texts are expected below, not six.
  reward.Init(items);
  game.Step();
  game.Shot("reward");
  EXPECT_THAT(game.Texts("Shown"), ElementsAre(HasSubstr(">2x</color> "), "3", "1000"));

  reward.AnimateArticles();
  // The container sends nothing flying, the 3 articles fly one by one, and the pile of 1000 is cut
  // to 25.
  EXPECT_THAT(game.FindAll("FlyingArticle"), SizeIs(3 + 25));
  // Index 1 is the first article row, since the container takes index 0.
  EXPECT_EQ(game.Object("FlyingCount").GetTransform().Position(),
            game.FindAll("Shown/Item")[1]->GetTransform().Position());
  game.Wait(1.5);
  EXPECT_THAT(game.FindAll("FlyingArticle"), IsEmpty());
}

TEST_F(DisplaysTest, CargoCountsTheWarehouseUpUnlessItHasATargetOfItsOwn) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 100, "Amount": 50}]}})");
  ArticleAnimatorManager& flights = *game.Presentation().ArticleAnimatorManager;
  const std::string capacity = "/" + std::to_string(game.Get<IWarehouseModel>()->Capacity());

  // The warehouse already holds the 40 that are collected, so the counter starts at 50 - 40 = 10
  // and climbs to the real stock of 50.
  flights.AnimateCollect({100, 40});
  EXPECT_THAT(game.Texts("ArticleFlights/Counter"), ElementsAre("10" + capacity));
  game.Wait(0.2);
  game.Shot("flight");
  game.Wait(1);
  EXPECT_THAT(game.Texts("ArticleFlights/Counter"), ElementsAre("50" + capacity));
  game.Wait(0.5);
  EXPECT_FALSE(game.Shows("ArticleFlights/Counter"));

  const auto add = [&](int priority) -> ArticleAnimatorTargetBehaviour& {
    auto& target =
        engine::SceneObject::New("Own", &game.Object("Popups")).AddComponent<ArticleAnimatorTargetBehaviour>();
    // Cleared so that the target answers for article 100 alone, through the next call.
    target.ResourceTargetTypes.clear();
    target.SetArticleTarget(100);
    target.Priority = priority;
    return target;
  };
  auto& low = add(1);
  auto& first = add(5);
  auto& second = add(5);
  // Highest priority wins, and between equals the one added first. Inactive and destroyed targets
  // are passed over, which leaves the low one at the end.
  EXPECT_EQ(flights.GetTarget(100), &first);
  first.Object().SetActive(false);
  EXPECT_EQ(flights.GetTarget(100), &second);
  // Removed at once, so the next lookup already goes without it. The reference must not be used
  // after this.
  second.Object().DestroyImmediate();
  EXPECT_EQ(flights.GetTarget(100), &low);
  // A target of its own takes the cargo, so the warehouse counter stays hidden.
  flights.AnimateCollect({100, 5});
  EXPECT_FALSE(game.Shows("ArticleFlights/Counter"));

  flights.ShowWarehouseFullWarning();
  game.Step();
  EXPECT_THAT(game.Texts("ArticleFlights/Counter"), ElementsAre(Text("GUI090")));
}

TEST_F(DisplaysTest, ABadgeFollowsItsOwnIdentifiers) {
  Game& game = Play();
  NotificationManager& values = *game.Presentation().NotificationManager;
  auto& badge = Show<NotificationBehaviour>(game, "ui/Badge");
  // Sets one value, lets two frames pass and returns what the badge then shows.
  const auto after = [&](const char* identifier, int special, int value) {
    values.Set(identifier, special, value);
    game.Step(2);
    return game.Texts("Shown");
  };

  // The badge is given "NewJobs" while values are set under "new_jobs"; both spellings have to
  // meet. The number 42 narrows it further, so the value for 43 is ignored.
  badge.Init(NotificationStyle::WithCumulativeNumber, NotificationId("NewJobs"), 42);
  EXPECT_THAT(after("new_jobs", 43, 9), IsEmpty());
  EXPECT_THAT(after("new_jobs", 42, 5), ElementsAre("5"));
  badge.Identifiers.emplace_back("FinishedJobs");
  // The cumulative style adds up its identifiers: 5 + 2 = 7.
  EXPECT_THAT(after("finished_jobs", 42, 2), ElementsAre("7"));
  badge.Style = NotificationStyle::WithoutNumber;
  // The 2 finished jobs still count, so the mark stays until they drop to 0 as well.
  EXPECT_THAT(after("new_jobs", 42, 0), ElementsAre("!"));
  EXPECT_THAT(after("finished_jobs", 42, 0), IsEmpty());
}

TEST_F(DisplaysTest, BusyTrainsAreCountedAgainstTheirSlots) {
  Game& game = Play();
  Stage(
      game,
      R"({"Name": "Busy", "Components": [{"Type": "Text"}, {"Type": "DispatcherCountBehaviour", "AmountText": "#Busy"}]})");
  // Taken from the model, so the test holds whatever number of slots the definitions grant.
  const std::int32_t slots = game.Get<IDispatcherModel>()->GetTrainSlots(game.Presentation().ServerTime());
  EXPECT_THAT(game.Texts("Busy"), ElementsAre(fmt::format("0/{}", slots)));
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  EXPECT_THAT(game.Texts("Busy"), ElementsAre(fmt::format("1/{}", slots)));
}

TEST_F(DisplaysTest, ABoxGrowsWithItsText) {
  Game& game = Play();
  // In the raw string \n stays an escape for the JSON reader, which turns it into the line breaks.
  // Both rectangles start only 10 high, too low for three lines of size 20.
  Stage(game, R"({"Name": "Box", "Rect": {"SizeDelta": [200, 10]}, "Children": [{
      "Name": "Words", "Rect": {"SizeDelta": [200, 10]}, "Components": [
        {"Type": "Text", "Size": 20, "Value": "One\nTwo\nThree"}, {"Type": "WidthByTextBehaviour"},
        {"Type": "TextFitterBehaviour", "_text": "#Words", "_container": "#Box", "_padding": {"Top": 5, "Bottom": 7}}]}]})");
  game.Find<TextFitterBehaviour>()->Recalculate();
  const auto words = game.Object("Box/Words").GetComponent<engine::Text>();
  EXPECT_FLOAT_EQ(words->GetRect().Width(), words->PreferredWidth() + 1);
  const float height = words->GetRect().Height();
  EXPECT_GT(height, 3 * 20);
  // The box takes the text's height plus the padding, 5 + 7 = 12.
  EXPECT_FLOAT_EQ(game.Object("Box").GetTransform().AsRect()->Height(), height + 12);
}

TEST_F(DisplaysTest, AButtonOpensThePopupOrThePageThatItsTemplateNames) {
  Game& game = Play();
  Stage(game, R"({"Name": "Doors", "Children": [
      {"Name": "Settings", "Components": [{"Type": "Button"}, {"Type": "OpenPopupButtonBehaviour", "Popup": {"PopupType": "SettingsPopupBehaviour"}}]},
      {"Name": "Page", "Components": [{"Type": "Button"}, {"Type": "OpenURLButtonBehaviour", "BackendURLKey": "privacy"}]}]})");
  // The page comes last because the check below reads only the last recorded line.
  for (const char* door : {"Doors/Settings", "Doors/Page"}) game.Object(door).GetComponent<engine::Button>()->Click();
  game.Step();
  EXPECT_TRUE(game.Shows("SettingsPopup"));
  EXPECT_EQ(game.Lines.back(), "Opened " + Server().Address() + "/privacy");
}

TEST_F(DisplaysTest, RegionTabsOfferTheRegionsThatThePlayerHasReached) {
  Game& game = Play();
  const auto regions = game.Presentation().Definitions().GetRegionDefinitions();
  auto& tabs = Show<RegionTabsPanelBehaviour>(game, "tabs/RegionTabs");
  std::vector<int> chosen;
  tabs.Init([&](int ordering) { chosen.push_back(ordering); }, 0);
  game.Step();
  // Relies on the definitions holding a region whose Ordering is 1; the search result is
  // dereferenced directly.
  const auto first = *std::ranges::find(regions, 1, [](const auto& region) { return region->Ordering; });
  // A single text means a single tab: regions not yet reached are left out.
  EXPECT_THAT(game.Texts("Shown"), ElementsAre(Text(first->LocaKey)));
  game.Tap("Shown/RegionTab");
  EXPECT_THAT(chosen, ElementsAre(1));
  EXPECT_EQ(tabs.SelectedRegion(), 1);
}

TEST_F(DisplaysTest, NavigationStepsRoundItsList) {
  Game& game = Play();
  engine::SceneObject& object = engine::SceneObject::New("Navigation", &game.Object("Popups"));
  // Kept inactive while it is put together, so both buttons are assigned before the element
  // becomes active.
  object.SetActive(false);
  auto& navigation = object.AddComponent<NavigationElementBehaviour<char>>();
  navigation.PreviousButton = &engine::SceneObject::New("Previous", &object).AddComponent<engine::Button>();
  navigation.NextButton = &engine::SceneObject::New("Next", &object).AddComponent<engine::Button>();
  object.SetActive(true);
  std::string told;
  navigation.SelectionChanged.Add([&](char item) { told += item; });

  navigation.Init({'a', 'b', 'c'}, 'a');
  navigation.PreviousButton->Click();
  navigation.NextButton->Click();
  game.Press(engine::Key::Right);
  navigation.Init({'a', 'b', 'c'}, 'x');
  navigation.PreviousButton->Click();
  // Previous from 'a' wraps to 'c', Next wraps back to 'a', and the Right key moves to 'b'. The
  // unknown 'x' behaves like the first item, so Previous gives 'c'. Four letters for four moves
  // also show that Init itself reports nothing.
  EXPECT_EQ(told, "cabc");
  // With one item there is nowhere to step, so the button disappears.
  navigation.Init({'a'}, 'a');
  EXPECT_FALSE(game.Shows("Navigation/Next"));
}

}  // namespace
