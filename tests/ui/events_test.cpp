/*
 * Plays the event screens of the game as a player would: a test starts a game from JSON, opens a
 * tab of the festival or the regatta, taps objects by path, and then checks texts, stock and sent
 * commands. Begin, JoinRegatta or an own Play has to come first, since the fixture's helpers work
 * on the game stored in _game. Sent commands are read as a delta, so asking for the new ones also
 * marks them as seen. Skip moves the clock over long spans, and Step or Wait then lets the screens
 * follow. Some plain calculations are checked without a game.
 */
#include <fmt/format.h>

#include "app/screens/ScreenNavigatorManager.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/ContractListModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/SpecialOffer.h"
#include "model/shop/VoucherModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameData.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/competition/CompetitionRemainingTimePanelBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/events/EventPopupRemainingTimePanelBehaviour.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/community/EventCommunityRoundsTabBehaviour.h"
#include "ui/popups/events/community/EventPopupCommunitiesTabBehaviour.h"
#include "ui/popups/events/community/EventPopupContributionsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupRewardsTabBehaviour.h"
#include "ui/popups/events/tabs/EventPopupShipContractsTabBehaviour.h"
#include "ui/popups/events/track/EventPassAnimatorBehaviour.h"
#include "ui/popups/events/track/EventPassRewardItemBehaviour.h"
#include "ui/popups/events/track/EventPassScrollAnimationBehaviour.h"
#include "ui/popups/events/track/EventPassSegmentCalculator.h"
#include "ui/popups/profile/prestige/PrestigePopupRewardsTabBehaviour.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

using namespace engine;
using testing::Contains;
using testing::Each;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;
using testing::UnorderedElementsAre;
using enum EventPassRewardItemState;

namespace {

// Ids of the two events. The same numbers appear literally in the expected commands, such as
// {"EventId":2} for the regatta.
constexpr int Festival = 1, Regatta = 2;
// Article ids that have to agree with the literal ids in the JSON fragments: HasPoints lists 33
// with 200 and 2 with 100, so Stock(Points) starts at 200 there.
constexpr int Gems = 2, Gold = 3, Points = 33, Herring = 101;
constexpr double Day = 24 * 3600;
// A third of the seven days: 201600 seconds, or 2 days and 8 hours. Tests add 60 to it to land
// just inside the following round.
constexpr double ContestRound = 7 * Day / 3;

/// Both rows of the festival's track.
std::string Track(int progress, int freeClaimed, int passClaimed = 0) {
  // Milestone 1 is the free row and 2 the row of the pass; they share the progress but count their
  // claims separately. Track(50, 1) gives both 50, with one claim in the free row and none in the
  // other. In the lower row column 0 holds the video, so with n claims the next reward is at index
  // n + 1; in the upper row it is at index n. Doubled braces are literal ones for fmt.
  return fmt::format(R"("milestones": {{"Milestones": [
      {{"MilestoneId": 1, "MilestoneProgress": {0}, "LastClaimedMilestone": {1}}},
      {{"MilestoneId": 2, "MilestoneProgress": {0}, "LastClaimedMilestone": {2}}}]}})",
                     progress, freeClaimed, passClaimed);
}

// Like the other fragments, a bare member without outer braces or a leading comma, so that several
// can be joined with ", ".
constexpr const char* OwnsPass = R"("unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]})";
// Enough for four vouchers at 50 points, and 25 of article 100 for loading a ship.
constexpr const char* HasPoints =
    R"("warehouse": {"Articles": [{"Id": 33, "Amount": 200}, {"Id": 2, "Amount": 100}, {"Id": 100, "Amount": 25}]})";

// Keeps one running game per test, together with the count of commands that the test has already
// seen.
class EventsTest : public GameTest {
 protected:
  /// A player who takes part in the festival. `sections` are further members of the player.
  Game& Begin(const std::string& sections = "") {
    // Has to be set before Play, so that the game already starts under this setting.
    _eventsFollowTheClock = true;
    // The comma is put in only when there are sections, since a trailing one would make the JSON
    // invalid.
    _game = &Play(R"({"player": {"PlayerLevel": 6})" + (sections.empty() ? "" : ", " + sections) + "}");
    _game->Step(30);
    _known = SentCommands().size();
    Settle();
    // Whatever popped up at the start would otherwise lie over the screens that the test wants to
    // tap.
    _game->Presentation().PopupManager->CloseAll();
    Settle();
    // What was sent while starting, the festival's activation included, now counts as seen. A test
    // that wants to check it has to read SentCommands instead of NewCommands.
    _known = SentCommands().size();
    return *_game;
  }

  // Open and Tap end with this pause. A test that must act or look before it is over calls Tap on
  // the game itself, for instance to catch a flying count or to close a popup ahead of an answer.
  void Settle() { _game->Wait(0.6); }
  Shared<::EventData> Event(int id) { return _game->Get<IEventsModel>()->Get(id); }
  int Stock(int article) { return _game->Get<IWarehouseModel>()->GetAmount(article); }

  void Open(int eventId, const std::string& tab) {
    _game->Presentation().ScreenNavigatorManager->NavigateToEvent(Event(eventId), tab);
    Settle();
  }
  // The index counts the matches in the order of FindAll, not slots or ids: with the fourth shop
  // slot hidden, "ShopCard/Buy" at index 3 buys slot 5. Too few matches make at() throw, so a
  // missing button fails the test rather than going unnoticed.
  void Tap(std::string_view path, std::size_t index = 0) {
    _game->Tap(*_game->FindAll(path).at(index));
    Settle();
  }

  /// Since the last call.
  std::vector<std::string> NewCommands() {
    std::vector<std::string> sent = SentCommands();
    // exchange stores the new total and hands back the old one, which is the number of entries to
    // drop. With 12 known and 15 sent, the first 12 go, 3 are returned and _known becomes 15. This
    // relies on the list of sent commands not shrinking between calls.
    sent.erase(sent.begin(), sent.begin() + static_cast<std::ptrdiff_t>(std::exchange(_known, sent.size())));
    return sent;
  }
  // Reads the cells of one row from left to right, as FindAll delivers them, so that a whole row
  // can be compared at once.
  std::vector<EventPassRewardItemState> States(std::string_view row) {
    std::vector<EventPassRewardItemState> states;
    for (const auto& cell : _game->FindAll(row))
      states.push_back(cell->GetComponent<EventPassRewardItemBehaviour>()->State());
    // Cuts the row to its first five columns to keep the expectations short. A shorter row would
    // be filled up with the enum's zero value, so its later entries must not be relied on.
    states.resize(5);
    return states;
  }
  // Takes one label per matching object, which must carry the Text itself rather than on a child.
  std::vector<std::string> Labels(std::string_view path) {
    std::vector<std::string> labels;
    for (const auto& label : _game->FindAll(path)) labels.push_back(*label->GetComponent<Text>()->Value);
    return labels;
  }
  // Without a toast at(0) throws, so each check of its words also checks that there is one.
  std::string Toast() { return _game->Texts("Toast").at(0); }
  // Waits for something to appear or, with false, to go away. A failed ASSERT leaves only this
  // helper and not the calling test, so the steps after it still run and may fail as well; the
  // path in the message tells which wait came first.
  void Await(std::string_view path, bool isShown = true) {
    ASSERT_TRUE(_game->StepUntil([&] { return _game->Shows(path) == isShown; }, 150)) << path;
    Settle();
  }
  // Callers read commands, stock or states straight afterwards, so the wait has to outlast the
  // video. It is shorter than the delays of 8 that some tests put on the answers, which lets them
  // act before the answer is in.
  void WatchVideo(std::string_view button) {
    _game->Tap(button);
    _game->Wait(4.5);
  }
  /// From its arrival on the turntable until its content is collected, which nobody gets around.
  void OpenContainer() {
    Await("ContainerPopup/Hint");
    // Escape must have no effect here. If it closed the popup, the Collect button would not come
    // up and the Tap at the end would throw.
    _game->Press(Key::Escape);
    // Taps on until the button for collecting is there. The limit of 30 keeps a container that
    // does not open from hanging the test.
    for (int i = 0; i < 30 && !_game->Shows("ContainerPopup/Collect"); ++i) {
      _game->TapAt({640, 360});
      Settle();
    }
    Tap("ContainerPopup/Collect");
  }
  /// As one of the Seals, with this much herring brought in; the others have been at it for a while.
  void JoinRegatta(int herring, double others = 0) {
    // The player gets a finished contract whose reward is the herring: in a reward item with Id 8,
    // Value is the article and Amount how much of it.
    Begin(fmt::format(R"("contract_lists": [{{"ContractListId": 1, "Contracts": [{{"ContractId": 1, "ContractListId": 1,
        "Conditions": {{"Id": 100, "Amount": 1}}, "Reward": {{"Items": [{{"Id": 8, "Value": {}, "Amount": {}}}]}}}}]}}])",
                      Herring, herring));
    // Moves the clock before the player joins, which gives the other teams time to score. With the
    // default of 0 they have had next to none.
    _game->Skip(others);
    _game->Presentation().ProcessCommand(ActivateEventForTeamCommandInput{Regatta, 1, 2});
    // The catch comes in after the team has been chosen, so it counts in the contest: after
    // JoinRegatta(60) the round's board shows 60.00.
    _game->Presentation().ProcessCommand(CollectContractInput{1, 1});
    // Marks joining and collecting as seen, so that a test's first NewCommands holds its own
    // actions alone.
    NewCommands();
    Settle();
  }
  /// Through the gift popup; answers with the gems that it brought. The event's popup closes with the last prize.
  int ClaimRank(std::string_view button, bool isLast = false) {
    // Takes the stock before and after, so gems from any other source must not arrive in between.
    // It returns a value and therefore uses EXPECT, as gtest's fatal assertions need a void
    // function.
    const int gems = Stock(Gems);
    Await(button);
    _game->Wait(1);
    Tap(button);
    _game->Wait(1.5);
    Tap("ClaimGiftPopup/Claim");
    Await("RewardReceivedPopup");
    // As long as the event has another prize its popup stays open behind the reward; with the last
    // one it is gone.
    EXPECT_EQ(_game->Shows("EventPopup"), !isLast);
    EXPECT_FALSE(_game->Shows("EventPopup/Collect"));
    // The reward popup goes away without a tap. Waiting for that keeps it from covering what the
    // caller taps next.
    Await("RewardReceivedPopup", false);
    return Stock(Gems) - gems;
  }

  // Null until Begin or the test itself has called Play; the helpers use it without a check.
  Game* _game = nullptr;
  // How many of the sent commands the test has already seen, counted from the start of the game.
  std::size_t _known = 0;
};

TEST(EventTrack, PlacesProgressBetweenItsColumns) {
  const EventPassSegmentCalculator track({0, 100, 300}, 200);
  // Columns lie 200 apart, and progress is interpolated between the thresholds on either side. 200
  // is halfway from 100 to 300, so it lies halfway from position 200 to 400, at 300. Past the last
  // threshold the position stays at the last column, so 500 gives 400 just like 300.
  for (const auto& [progress, position] : {std::pair{0, 0}, {50, 100}, {200, 300}, {300, 400}, {500, 400}})
    EXPECT_FLOAT_EQ(track.GetProgressPosition(progress), position) << progress;
  // Below the first threshold the result is 0, not a negative position. With a single column there
  // is no stretch to interpolate over, so it is 0 there too, even for progress beyond it.
  EXPECT_EQ(EventPassSegmentCalculator({10, 20}, 200).GetProgressPosition(5), 0);
  EXPECT_EQ(EventPassSegmentCalculator({10}, 200).GetProgressPosition(50), 0);
}

TEST(EventBoards, ThePlayerTakesNoRankFromTheBrackets) {
  ProgressList board;
  for (const char* id : {"c-top-1", "c-top-2", "contribution-you", "c-top-3", "c-top-4"}) {
    board.push_back(MakeShared<ProgressData>());
    board.back()->LeaderboardGroupId = id;
    // The size after the push gives positions from 1 on, so the player's own entry starts out
    // third.
    board.back()->Position = static_cast<int>(board.size());
  }
  // Returns the player's entry and renumbers the rest in place: the player keeps 3, while the
  // brackets behind move up by one, from 4 and 5 to 3 and 4.
  EXPECT_EQ(EventPopupContributionsTabBehaviour::AdjustPositions(board), board[2]);
  std::vector<int> positions;
  for (const auto& entry : board) positions.push_back(entry->Position);
  EXPECT_THAT(positions, ElementsAre(1, 2, 3, 3, 4));
}

TEST_F(EventsTest, AnEventBeginsEndsAndExpiresByTheClock) {
  Game& game = Begin();
  // Read from the full list, because Begin has already marked the activation as seen.
  EXPECT_THAT(SentCommands(), Contains(StartsWith("Event:Activate")).Times(1));
  EXPECT_FALSE(Event(Regatta)->SessionData->ActivatedAt) << "it begins with the choice of a team";

  Tap("Hud/Event");
  EXPECT_THAT(game.Texts("InfoTab"), Contains("The bay is glowing"));
  game.Shot("festival_info");
  Tap("EventPopup/Close");
  Tap("Hud/Event");
  EXPECT_TRUE(game.Shows("ContractsTab")) << "only the first opening explains the event";
  Tap("EventPopup/Close");

  // One minute past the end of the seven days.
  game.Skip(7 * Day + 60);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("EventEndPopup"); }, 60));
  Settle();
  game.Shot("end");
  Tap("EventEndPopup/Look");
  EXPECT_THAT(game.Texts("InfoTab"), Contains("The lamps are out"));
  // The ended event can still be looked at for two days. A minute or so of them is gone, hence 1d
  // 23h.
  EXPECT_THAT(game.Texts("InfoTab/Footer"), ElementsAre(HasSubstr("1d 23h")));

  // Carries the clock past the expiry as well, upon which the open popup has to close by itself.
  game.Skip(2 * Day);
  EXPECT_TRUE(game.StepUntil([&] { return !game.Shows("EventPopup"); }, 60));
}

TEST_F(EventsTest, OfTwoEventsThatEndTogetherTheOneWithAPrizeIsTold) {
  JoinRegatta(60);
  // Stops shortly before the end, where the share must not be collectable yet; the 60 further down
  // then cross it.
  _game->Skip(7 * Day - 30);
  Open(Regatta, EventPopupTabs::GlobalContributions);
  EXPECT_FALSE(_game->Shows("ContributionRow/Collect"));
  _game->Skip(60);
  Await("ContributionRow/Collect");
  _game->Shot("share_at_the_end");
  Tap("EventPopup/Close");
  Await("EventEndPopup");
  _game->Shot("end_of_regatta");
  Tap("EventEndPopup/Look");
  // This text belongs to the regatta. The festival ended at the same moment, but its own closing
  // text would be "The lamps are out".
  EXPECT_THAT(_game->Texts("InfoTab"), Contains("The cup is won"));
}

TEST_F(EventsTest, BeforeItsStartAnEventCountsDownAndSellsNothing) {
  // Times with "@" count from the start of the game. The start lies two hours ahead and Begin
  // itself takes a little time, which makes the countdown read 1h 59m.
  Game& game = Begin(std::string(HasPoints) + R"(, "events": {"Events": [{"UniqueId": "soon", "EventId": 1, "Shop": [],
      "ActivatesAt": "@00:00:00", "StartsAt": "@02:00:00", "EndsAt": "@3.00:00:00", "ExpiresAt": "@4.00:00:00"}]})");
  Open(Festival, EventPopupTabs::Shop);
  game.Shot("before_start");
  EXPECT_THAT(game.Texts("EventPopup/StartsIn"), ElementsAre("Starts in 1h 59m"));
  EXPECT_THAT(game.Texts("TabBar"), Not(Contains("Orders")));
  for (const auto& [button, index] : {std::pair{"ShopCard/Buy", 1u}, {"ShopCard/Look", 0u}}) {
    // Neither button may leave the shop or send anything before the start; the player gets a toast
    // instead.
    Tap(button, index);
    EXPECT_TRUE(game.Shows("ShopTab") && !Toast().empty()) << button;
    // Lets the toast pass, so that the next turn reads its own and not the one before.
    game.Wait(3);
  }
  EXPECT_THAT(NewCommands(), IsEmpty());

  game.Skip(2 * 3600);
  game.Step(30);
  game.Shot("after_start");
  EXPECT_FALSE(game.Shows("EventPopup/StartsIn"));
  EXPECT_TRUE(game.Shows("EventPopup/Window/Timer"));
  EXPECT_THAT(game.Texts("TabBar"), Contains("Orders"));
}

TEST_F(EventsTest, ProgressMovesTheOpenTrack) {
  Game& game = Begin(Track(0, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  // This contract pays 10 points, which the track measures as progress: from 0 to 10.
  game.Presentation().ProcessCommand(CollectContractInput{1, 1});
  NewCommands();
  // The track takes no taps while its bar grows, so the tap on the column has to wait for that.
  game.Wait(2);
  EXPECT_THAT(game.Texts("Measure"), ElementsAre("10"));
  Tap("Column/Lower", 1);
  EXPECT_TRUE(game.Shows("ClaimBubble")) << "it takes taps again";
}

TEST_F(EventsTest, ATrackThatWasLeftWhileItsBarGrewTakesTapsAgain) {
  // Seven rewards are claimed, so the eighth is next. It sits at index 8, because index 0 of the
  // lower row is the video.
  Game& game = Begin(Track(400, 7));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Await("UpperCopy/CopyPreview");
  game.Presentation().ProcessCommand(CollectContractInput{1, 1});
  NewCommands();
  // Uses the game's Tap without a pause before it, so that the track is left while the bar is
  // still growing.
  game.Tap("UpperCopy/CopyPreview");  // beside the track, which takes no taps now
  Await("TrainViewPopup/Close");
  Tap("TrainViewPopup/Close");
  Await("PassTab");
  Tap("Column/Lower", 8);
  EXPECT_TRUE(game.Shows("ClaimBubble"));
}

TEST_F(EventsTest, WithoutThePassAFreeRewardIsClaimedThroughTheBubble) {
  Game& game = Begin(Track(50, 1));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  // Rewards are claimed in order, and just the next one is Claimable. 50 points also reach the
  // third, yet it stays Unlocked until the second is taken, as the states after the claim show.
  // The fourth needs 70.
  EXPECT_THAT(States("Column/Lower"), ElementsAre(VideoReward, Claimed, Claimable, Unlocked, Unlocked));
  EXPECT_THAT(States("Column/Upper"), ElementsAre(PremiumShip, Locked, Locked, Locked, Locked));
  game.Shot("pass");

  Tap("Column/Lower", 4);
  EXPECT_EQ(Toast(), "Collect 70 to reach this reward");
  Tap("Column/Lower", 2);
  game.Shot("bubble");
  // A tap elsewhere closes the bubble without claiming, which the empty list of commands confirms.
  Tap("Column/Lower", 4);
  EXPECT_FALSE(game.Shows("ClaimBubble"));
  EXPECT_THAT(NewCommands(), IsEmpty());

  Tap("Column/Lower", 2);
  Tap("ClaimBubble/Claim");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:Collect {"MilestoneId":1})"));
  EXPECT_THAT(States("Column/Lower"), ElementsAre(VideoReward, Claimed, Claimed, Claimable, Unlocked));

  Tap("Column/Lower", 3);
  // Read right before the video, so that the earlier claim does not count towards the 40.
  const int parts = Stock(SpecialArticles::CommonTrainPart);
  WatchVideo("ClaimBubble/Video");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:CollectWithVideoReward {"MilestoneId":1})"));
  EXPECT_EQ(Stock(SpecialArticles::CommonTrainPart), parts + 40);
  EXPECT_EQ(States("Column/Lower")[3], Claimed);
}

TEST_F(EventsTest, BuyingThePassOpensTheUpperRow) {
  // Has to be set before Begin, which starts the game.
  _isRich = true;
  Game& game = Begin(Track(12, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Tap("Left/GetPass");
  EXPECT_TRUE(game.Shows("EventPassPopup"));
  // The purchase is sent directly instead of through the popup, which would otherwise stay in
  // front of the track.
  game.Presentation().PopupManager->CloseActual();
  ASSERT_TRUE(SpecialOfferPurchase::Send(*EventUtils::GetSpecialOfferForEventPass(4, game.Presentation()),
                                         game.Presentation()));
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("PassTab/Unlocked"); }, 60));
  // What was PremiumShip and Locked without the pass is now part of the row. Nothing has been
  // claimed in it, so its first column comes next, and the others wait for their turn even where
  // the progress reaches them.
  EXPECT_THAT(States("Column/Upper"), ElementsAre(Claimable, Unlocked, Unlocked, Unlocked, Unlocked));
  EXPECT_FALSE(game.Shows("Left/GetPass"));
}

TEST_F(EventsTest, TheUnlockWaveRunsOverTheColumnsInViewFromTheLeft) {
  Game& game = Begin(Track(0, 0) + ", " + OwnsPass);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  const auto cells = game.FindAll("Column/Upper");
  // Started by hand: the player already owns the pass, so opening the track does not celebrate it.
  game.Find<EventPassAnimatorBehaviour>()->PlayUnlockAnimation();
  std::vector<int> begunInTenth(cells.size());
  for (int frame = 1; frame <= 120; ++frame) {
    game.Step();
    for (std::size_t i = 0; i < cells.size(); ++i) {
      // Notes just the first frame in which a cell plays its unlock. 0 means not begun, so a cell
      // keeps being looked at until it has a value.
      if (begunInTenth[i] == 0 && cells[i]->GetComponent<Animator>()->IsInState("Unlock"))
        begunInTenth[i] = (frame + 1) / 6;
    }
  }
  // Six columns are in view and begin a tenth apart. The seventh and eighth lie outside and must
  // not play at all, so they keep 0.
  EXPECT_THAT(std::span(begunInTenth).first(8), ElementsAre(1, 2, 3, 4, 5, 6, 0, 0));
}

TEST_F(EventsTest, AContainerOfTheTrackIsOpenedOnTheTurntable) {
  Game& game = Begin(Track(100, 4) + ", " + OwnsPass);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  // Puts the track in a known place first, since it need not open at its beginning.
  game.Find<EventPassScrollAnimationBehaviour>()->ScrollToBeginning();
  Settle();
  Tap("Column/Lower", 5);
  // With the pass, other free rewards are claimed with CollectDouble. A container goes out as a
  // plain Collect.
  EXPECT_THAT(NewCommands(), Contains(R"(Milestone:Collect {"MilestoneId":1})")) << "never doubled";
  OpenContainer();
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("PassTab"); }, 100));
  game.Wait(2);
  game.Shot("event_back");
  Tap("EventPopup/Close");
  game.Wait(2);
  // After the detour through the turntable, closing the event has to lead back to the station and
  // not to a screen left over from the container.
  EXPECT_TRUE(game.Presentation().ScreenNavigatorManager->IsStationScreenActive());
}

TEST_F(EventsTest, AContainerOfTheShopLeadsToTheRouletteAndBack) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Shop);
  Tap("ShopCard/Buy");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("RoulettePopup/Close"); }, 100));
  // The way to the roulette costs nothing yet: all 200 points are still there.
  EXPECT_EQ(Stock(Points), 200);
  EXPECT_FALSE(game.Shows("EventPopup"));
  Settle();
  Tap("RoulettePopup/Close");
  EXPECT_EQ(game.FindAll("ShopCard").size(), 4u);
}

TEST_F(EventsTest, WhatTheShopSellsForGemsIsAskedAbout) {
  // Has to come before Begin, so that the game loads the changed price: slot 2 now costs 3 gems
  // instead of points.
  ChangeGameData(_folder, "UPDATE event_shop SET price_article_id = 2, price_article_amount = 3 WHERE slot = 2");
  Begin(HasPoints);
  Open(Festival, EventPopupTabs::Shop);
  Tap("ShopCard/Buy", 1);
  // The first tap may do no more than ask. This also marks everything so far as seen, so the count
  // of one below covers the confirmation alone.
  EXPECT_THAT(NewCommands(), Not(Contains(StartsWith("Shop:Event"))));
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(NewCommands(), Contains(R"(Shop:Event:PurchaseItem {"EventId":1,"Slot":2})").Times(1));
}

TEST_F(EventsTest, ATrainOfTheShopIsLookedAtBoughtAndSoldOut) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Shop);
  game.Shot("shop");
  Tap("ShopCard/Look", 1);
  Await("TrainViewPopup/Close");
  EXPECT_FALSE(game.Shows("EventPopup"));
  Tap("TrainViewPopup/Close");
  Await("ShopTab");

  // The fourth card is slot 5, since slot 4 is kept for higher levels. It costs 180, which leaves
  // 20 of the 200 points.
  Tap("ShopCard/Buy", 3);
  EXPECT_THAT(NewCommands(), Contains(R"(Shop:Event:PurchaseItem {"EventId":1,"Slot":5})").Times(1));
  EXPECT_EQ(Stock(Points), 20);
  OpenContainer();
  Await("ShopTab");
  game.Shot("shop_train_sold");
  EXPECT_EQ(game.FindAll("ShopCard/SoldOut").size(), 1u);
  EXPECT_TRUE(game.Shows("ShopCard/Engine")) << "the card still shows what was bought";
}

TEST_F(EventsTest, ThePassShowsOffItsTrain) {
  Game& game = Begin(Track(0, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  game.Shot("pass_start");
  Tap("Upper/Preview");
  Await("TrainViewPopup/Close");
  Tap("TrainViewPopup/Close");
  Await("PassTab");
  // A locked cell explains itself with a toast, whereas the one at index 5 below opens a preview
  // of what it holds.
  Tap("Column/Upper", 1);
  EXPECT_EQ(Toast(), "This reward comes with the pass");
  Tap("Column/Upper", 5);
  EXPECT_TRUE(game.Shows("RewardPreviewPopup"));
}

TEST_F(EventsTest, AfterALookAtThePassTrainTheTrackLiesWhereItWas) {
  Game& game = Begin(Track(0, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  // Looks the track up anew at each call, because the event popup goes away for the preview in
  // between.
  const auto place = [&] { return game.Find<EventPassScrollAnimationBehaviour>()->Content->AnchoredPosition().x; };
  game.Drag({1000, 250}, {500, 250});
  // The copies of the first column appear once the column itself has been scrolled out of view.
  Await("UpperCopy/CopyPreview");
  game.Shot("pass_before_preview");
  const float before = place();
  // Makes sure that the drag did move the track. If it had stayed at its beginning, the comparison
  // at the end would prove nothing.
  EXPECT_LT(before, -300);
  Tap("UpperCopy/CopyPreview");
  Await("TrainViewPopup/Close");
  Tap("TrainViewPopup/Close");
  Await("PassTab");
  game.Shot("pass_after_preview");
  EXPECT_NEAR(place(), before, 1);
  EXPECT_TRUE(game.Shows("UpperCopy/CopyPreview"));
}

TEST_F(EventsTest, TheFreeVideoOfTheTrackPaysAndThenRests) {
  Game& game = Begin(Track(0, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  const int gems = Stock(Gems);
  WatchVideo("Lower/Video");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:CollectFreeVideoReward {"MilestoneId":1})"));
  EXPECT_EQ(Stock(Gems), gems + 5);
  game.Wait(2);
  game.Shot("pass_video_rests");
  // The pause is four hours long, and the waits since the video have used up the first moments of
  // it.
  EXPECT_THAT(game.Texts("Lower/Video"), ElementsAre(StartsWith("3h 59m")));
}

TEST_F(EventsTest, TheFreeVideoRestsAlsoWhenItsAnswerFindsTheTrackClosed) {
  Game& game = Begin(Track(0, 0));
  // Set after Begin, so that the start is not slowed down. The delay of 8 outlasts the 4.5 of
  // WatchVideo, so the popups are closed while the answer is still on its way.
  HoldAnswers(8);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  WatchVideo("Lower/Video");
  game.Presentation().PopupManager->CloseAll();
  // Long enough for the held answer to arrive while no track is there to receive it. The reopened
  // track therefore has to get the pause from the player's state.
  game.Wait(15);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  EXPECT_THAT(game.Texts("Lower/Video"), ElementsAre(StartsWith("3h 59m")));
}

TEST_F(EventsTest, TheFreeVideoRestsAlsoWhenItsAnswerCameDuringAPreview) {
  Game& game = Begin(Track(0, 0));
  HoldAnswers(8);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  WatchVideo("Lower/Video");
  Tap("Upper/Preview");
  Await("TrainViewPopup/Close");
  // The answer arrives during the preview, so the track that comes back has to show the pause
  // without having seen the answer itself.
  game.Wait(15);
  Tap("TrainViewPopup/Close");
  Await("PassTab");
  EXPECT_THAT(game.Texts("Lower/Video"), ElementsAre(StartsWith("3h 59m")));
}

TEST_F(EventsTest, ThePassDoublesTheFreeRow) {
  // Nothing is claimed in the free row and one reward in the pass row, which makes index 1 the
  // next one in both.
  Game& game = Begin(Track(12, 0, 1) + ", " + OwnsPass);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  EXPECT_FALSE(game.Shows("PassTab/Unlocked")) << "a pass that the player had is not celebrated";
  const int gold = Stock(Gold);
  Tap("Column/Lower", 1);
  Tap("Column/Upper", 1);
  // The free reward goes out as CollectDouble because of the pass, while the pass's own reward is
  // collected plainly. The 200 gold is what both bring together.
  EXPECT_THAT(NewCommands(),
              ElementsAre(R"(Milestone:CollectDouble {"MilestoneId":1})", R"(Milestone:Collect {"MilestoneId":2})"));
  EXPECT_EQ(Stock(Gold), gold + 200);
}

TEST_F(EventsTest, TheFirstColumnStaysInViewWhileItHasAVideo) {
  Game& game = Begin(Track(400, 8));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Settle();
  // The first cell keeps its state although it is out of view; its copy at the edge is what can be
  // tapped.
  EXPECT_EQ(States("Column/Lower")[0], VideoReward);
  EXPECT_TRUE(game.Shows("UpperCopy") && game.Shows("LowerCopy/CopyVideo"));
  game.Shot("scrolled");
  // Selecting the open tab again builds the track anew. It then stands still from the outset, so
  // the copies must not depend on a scroll movement to appear.
  game.Find<EventPopupBehaviour>()->SelectTab(EventPopupTabs::RewardsWithPass);
  game.Wait(1.2);
  ASSERT_TRUE(game.Shows("LowerCopy/CopyVideo")) << "also on a track that is built anew and does not move";
  WatchVideo("LowerCopy/CopyVideo");
  EXPECT_THAT(NewCommands(), ElementsAre(StartsWith("Milestone:CollectFreeVideoReward")));

  game.Find<EventPassScrollAnimationBehaviour>()->ScrollToBeginning();
  game.Wait(1.2);
  EXPECT_FALSE(game.Shows("UpperCopy") || game.Shows("LowerCopy"));
  // With the copies gone, the column's own item has to be visible again, or its reward would not
  // be shown anywhere.
  EXPECT_TRUE(game.FindAll("Column/Upper/Item").at(0)->Children().at(0)->IsActive());
}

TEST_F(EventsTest, OffersAreFoundByTheirRangeAndTheirContent) {
  // The offer has been available for a minute and runs for a day, so time does not decide any of
  // the lookups below.
  PresentationContext& context = Begin(R"("shop": {"SpecialOffers": [{"DefinitionId": 25, "Presented": true,
      "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "SpecialOfferPacks": [{"DefinitionId": 25}]}]})")
                                     .Presentation();
  // Both ends of the range belong to it: with 1 to 100 points remaining the offer is found, with 0
  // or 101 it is not.
  for (const auto& [remaining, isFound] : {std::pair{0, false}, {1, true}, {100, true}, {101, false}})
    EXPECT_EQ(static_cast<bool>(EventUtils::GetEPOfferForMilestone(1, remaining, context)), isFound) << remaining;
  // 5 lies within the range, so it is the other milestone that rules the offer out.
  EXPECT_FALSE(EventUtils::GetEPOfferForMilestone(2, 5, context));
  EXPECT_TRUE(EventUtils::GetSpecialOfferForEventPass(4, context));
  EXPECT_FALSE(EventUtils::GetSpecialOfferForEventPass(5, context));
}

TEST_F(EventsTest, TodaysDoorIsPeeledAndClaimed) {
  Game& game = Begin();
  // One day and a minute after the start it is the second day, so the sticker to peel is number 2
  // and the first door has passed.
  game.Skip(Day + 60);
  Open(Festival, EventPopupTabs::Calendar);
  EXPECT_THAT(game.Texts("Sticker"), ElementsAre("2"));
  game.Shot("calendar");
  Tap("Days/Day", 0);
  EXPECT_EQ(Toast(), "This day has passed");
  NewCommands();

  Tap("Sticker");
  game.Shot("peeled");
  Tap("Bubble/Claim");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Calendar:Collect {"CalendarId":1,"Day":2})"));
  EXPECT_FALSE(game.Shows("Sticker") || game.Shows("Days/Bubble"));
  EXPECT_TRUE(game.Shows("Day/Tick"));
  game.Shot("calendar_claimed");

  // Leads to the third day. The earlier minute keeps each of these skips just past the change of
  // day.
  game.Skip(Day);
  game.Step(30);
  Tap("Sticker");
  const int parts = Stock(SpecialArticles::CommonTrainPart);
  WatchVideo("Bubble/Video");
  EXPECT_THAT(NewCommands(), Contains(R"(Calendar:CollectWithVideoReward {"CalendarId":1,"Day":3})"));
  EXPECT_EQ(Stock(SpecialArticles::CommonTrainPart), parts + 20);

  // Leads to the seventh day, whose door holds a chest and is therefore not offered with a video.
  game.Skip(4 * Day);
  game.Step(30);
  Tap("Sticker");
  EXPECT_TRUE(game.Shows("Bubble/Claim"));
  EXPECT_FALSE(game.Shows("Bubble/Video")) << "one chest comes, whatever was watched";
}

TEST_F(EventsTest, WhatFliesFromADoorIsWhatItPays) {
  Game& game = Begin(R"("player": {"PlayerLevel": 8})");
  Open(Festival, EventPopupTabs::Calendar);
  const int gold = Stock(Gold);
  Tap("Sticker");
  // The game's own Tap returns without the usual pause, so that the flying count is caught while
  // it is on its way.
  game.Tap("Bubble/Claim");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("FlyingCount"); }, 10));
  // The stock has already grown while the gold is still flying, so the difference can be compared
  // with the number shown.
  EXPECT_THAT(game.Texts("FlyingCount"), ElementsAre(HasSubstr(std::to_string(Stock(Gold) - gold))));
}

TEST_F(EventsTest, ADoorThatHasPassedBehindItsBubbleGivesNothing) {
  Game& game = Begin();
  Open(Festival, EventPopupTabs::Calendar);
  Tap("Sticker");
  const int gold = Stock(Gold);
  // The day changes while the bubble of the first door is open. Claiming then must pay nothing,
  // and the calendar moves on to sticker 2.
  game.Skip(Day + 60);
  Tap("Bubble/Claim");
  EXPECT_EQ(Stock(Gold), gold);
  EXPECT_THAT(game.Texts("Sticker"), ElementsAre("2"));
  _log.Clear();
}

TEST_F(EventsTest, ContractsPayPointsAndTheShopSellsOut) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Contracts);
  EXPECT_THAT(Labels("Contract/Count"), UnorderedElementsAre("20/20", "0/40", "0/30"));
  game.Shot("contracts");
  Tap("Contract/Collect");
  // 200 points from the start and 10 from the contract.
  EXPECT_THAT(game.Texts("Counters"), ElementsAre("210"));
  NewCommands();

  Open(Festival, EventPopupTabs::Shop);
  ASSERT_EQ(game.FindAll("ShopCard").size(), 4u) << "the fourth slot is for higher levels";
  // Buys slot 3 until it is sold out: three times 60 takes the 210 points down to 30.
  for (int i = 0; i < 3; ++i) Tap("ShopCard/Buy", 2);
  EXPECT_THAT(NewCommands(), Contains(R"(Shop:Event:PurchaseItem {"EventId":1,"Slot":3})").Times(3));
  EXPECT_EQ(Stock(Points), 30);
  EXPECT_THAT(game.Texts("Cards"), Contains("Sold out").Times(1));
}

TEST_F(EventsTest, AVoucherOpensTheMarket) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Treasure);
  game.Shot("treasure");
  Tap("TreasureTab/Buy");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Voucher:Purchase {"DefinitionId":1})"));
  Settle();
  EXPECT_THAT(game.Texts("TreasureTab/Buy"), ElementsAre("To the market"));
  EXPECT_TRUE(game.Shows("MarketPopup"));
}

TEST_F(EventsTest, AVoucherIsPaidForOnceHoweverLateItComes) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Treasure);
  HoldAnswers(4);
  // Quick taps without a pause, all before the first answer. Reopening the tab and tapping once
  // more must not lead to a second purchase either.
  for (int tap = 0; tap < 3; ++tap) game.Tap("TreasureTab/Buy");
  Open(Festival, EventPopupTabs::Treasure);
  Tap("TreasureTab/Buy");
  EXPECT_FALSE(game.Shows("MarketPopup"));
  Await("MarketPopup");
  // One voucher at 50 has been paid out of the 200 points.
  EXPECT_EQ(Stock(Points), 150);
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Voucher:Purchase {"DefinitionId":1})"));
}

TEST_F(EventsTest, AMarketThatIsSoldOutAsksForTheNextVoucher) {
  // The offer allows four purchases and two are made, so the loop of two sells the market out. The
  // 5000 gold easily covers both at 200 each.
  Game& game = Begin(R"("warehouse": {"Articles": [{"Id": 33, "Amount": 150}, {"Id": 3, "Amount": 5000}]},
      "vouchers": {"Vouchers": [{"DefinitionId": 1, "MarketId": "night"}]},
      "markets": {"Markets": [{"Id": "night", "DefinitionId": 1, "Offers": [
        {"Slot": 1, "PresentationId": 1, "Price": {"Id": 3, "Amount": 200}, "AvailabilityCount": 4,
         "PurchasedCount": 2, "Reward": {"Items": [{"Id": 8, "Value": 10, "Amount": 3}]}}]}]})");
  Open(Festival, EventPopupTabs::Treasure);
  for (int purchase = 0; purchase < 2; ++purchase) {
    EXPECT_THAT(game.Texts("TreasureTab/Buy"), ElementsAre("To the market"));
    game.Presentation().ProcessCommand(PurchaseMarketOfferData{"night", 1});
    game.Step(2);
  }
  // With nothing left to buy, the button goes back to the price of a voucher. Buying it takes the
  // points from 150 to 100.
  EXPECT_THAT(game.Texts("TreasureTab/Buy"), ElementsAre("50"));
  Tap("TreasureTab/Buy");
  Await("MarketPopup");
  EXPECT_EQ(Stock(Points), 100);
}

TEST_F(EventsTest, AFleetThatIsStillToComeCountsDown) {
  // Puts the arrival half an hour after the game's clock begins, so the first countdown reads 29m.
  // It has to be changed before Begin loads the data.
  ChangeGameData(_folder, "UPDATE ship_contract_list SET start_date = '2026-06-08T10:30:00Z' WHERE id = 2");
  Game& game = Begin();
  Open(Festival, EventPopupTabs::ShipContract);
  game.Shot("ships_later");
  EXPECT_THAT(game.Texts("ShipsTab"), ElementsAre("The Lantern Fleet arrives in", StartsWith("29m")));
  game.Skip(20 * 60);
  game.Step(30);
  EXPECT_THAT(game.Texts("ShipsTab/When"), ElementsAre(StartsWith("9m")));
  // Completes the thirty minutes. The countdown then has to give way to the three contracts
  // without the tab being opened again.
  game.Skip(10 * 60);
  game.Step(30);
  Settle();
  EXPECT_FALSE(game.Shows("ShipsTab/Later"));
  EXPECT_EQ(game.FindAll("ShipsTab/ShipContract").size(), 3u);
}

TEST_F(EventsTest, AtTheEndOneCountdownGoesAndTheOtherSaysSo) {
  Game& game = Begin();
  Stage(game, R"({"Name": "Goes", "Template": "templates/dispatch/Chip", "Components": [
      {"Type": "EventPopupRemainingTimePanelBehaviour", "CountDownText": "#Text"}]})");
  Stage(game, R"({"Name": "Stays", "Template": "templates/dispatch/Chip", "Components": [
      {"Type": "CompetitionRemainingTimePanelBehaviour", "CountDownText": "#Text"}]})");
  game.Find<EventPopupRemainingTimePanelBehaviour>()->Init(Event(Festival));
  game.Find<CompetitionRemainingTimePanelBehaviour>()->Init(Event(Festival));
  const auto goes = game.Find<EventPopupRemainingTimePanelBehaviour>()->CountDownText;
  // The text is fetched before the end and kept, so the last check sees whether this same label
  // has changed to its closing word.
  const auto stays = game.Find<CompetitionRemainingTimePanelBehaviour>()->CountDownText;
  game.Step(30);
  EXPECT_EQ(*goes->Value, "6d 23h");
  EXPECT_EQ(*stays->Value, "6d 23h");
  game.Skip(7 * Day);
  game.Step(30);
  EXPECT_FALSE(game.Shows("Screens/Goes"));
  EXPECT_EQ(*stays->Value, "Finished");
}

TEST_F(EventsTest, AVoucherThatComesAfterThePopupWasClosedOpensNothing) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Treasure);
  // Tapped without a pause, so the popup is closed before the answer is dealt with. The voucher
  // still arrives, but the market must not open over whatever the player does next.
  game.Tap("TreasureTab/Buy");
  game.Presentation().PopupManager->CloseAll();
  EXPECT_THAT(NewCommands(), ElementsAre(StartsWith("Voucher:Purchase")));
  Settle();
  EXPECT_TRUE(game.Get<IVoucherModel>()->Get(1));
  EXPECT_FALSE(game.Shows("MarketPopup"));
}

TEST_F(EventsTest, OneEventDoesNotOfferTheRewardsOfTheOneShownBefore) {
  JoinRegatta(60);
  Open(Regatta, EventPopupTabs::Info);
  // The same tab object is held across both events, so the last check sees whether the festival
  // has cleared what the regatta put there.
  const auto rewards = _game->Object("EventPopup").GetComponentInChildren<EventPopupRewardsTabBehaviour>(true);
  ASSERT_TRUE(rewards->HasContent());
  Tap("EventPopup/Close");
  Open(Festival, EventPopupTabs::Info);
  EXPECT_FALSE(rewards->HasContent());
}

TEST_F(EventsTest, AShipThatComesInIsActivatedOnce) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::ShipContract);
  const auto cards = [&] { return game.FindAll("ShipsTab/ShipContract"); };
  ASSERT_EQ(cards().size(), 3u);
  EXPECT_TRUE(game.Shows("AtSea") && game.Shows("ForHire/Unlock") && game.Shows("ForHire/Pass"));
  // Compares places on the screen, since the order of the cards is meant: first the ship at sea,
  // then the slot for gems, then the one that needs the pass.
  EXPECT_LT(game.Object("AtSea").GetTransform().Position().x,
            game.Object("ForHire/Unlock").GetTransform().Position().x);
  EXPECT_LT(game.Object("ForHire/Unlock").GetTransform().Position().x,
            game.Object("ForHire/Pass").GetTransform().Position().x);
  game.Shot("event_ships");

  // Brings in the ship that was at sea while the tab is open. The steps after it would reveal a
  // second activation.
  game.Skip(15 * 60);
  game.Step(60);
  EXPECT_THAT(NewCommands(), Contains(StartsWith("ShipContract:Activate")).Times(1));
  EXPECT_THAT(game.Texts("Here/Leaves"), ElementsAre(StartsWith("Leaves in")));
  game.Shot("event_ship");
}

TEST_F(EventsTest, AShipIsCharteredAndCalledInForGems) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::ShipContract);
  // Confirms the price if the game asks for it, and then checks that it does not ask again.
  const auto pay = [&](std::string_view button) {
    Tap(button);
    if (game.Shows("ConfirmationPopup")) Tap("ConfirmationPopup/Gems");
    EXPECT_FALSE(game.Shows("ConfirmationPopup")) << "asked twice for " << button;
  };
  pay("AtSea/SpeedUp");
  EXPECT_THAT(NewCommands(), Contains(R"(ShipContract:SpeedUp {"ContractListId":2,"Slot":1})"));
  Await("Here/Replace");
  // Read after the ship was called in, so that the 20 gems are the price of the slot alone.
  const int gems = Stock(Gems);
  pay("ForHire/Unlock");
  EXPECT_THAT(NewCommands(), Contains(R"(ShipContract:Purchase {"ContractListId":2,"Slot":2})"));
  EXPECT_EQ(Stock(Gems), gems - 20);
  game.Wait(1);
  Tap("ForHire/Pass");
  EXPECT_TRUE(game.Shows("SpecialOfferPopup"));
}

TEST(EventShips, SlotsForHireComeFromTheCheapestOn) {
  using Comparer = EventPopupShipContractsTabBehaviour::ShipContractComparer;
  const ArticleVO video{SpecialArticles::VideoReward, 1}, free{SpecialArticles::Free, 9};
  // Sorted from cheap to dear: a video, free, gold, gems. Each pair is compared in both directions
  // and with itself, and the result must match the order of the indices.
  const ArticleVO ascending[] = {video, free, {Gold, 10}, {Gems, 20}};
  for (std::size_t i = 0; i < std::size(ascending); ++i) {
    for (std::size_t k = 0; k < std::size(ascending); ++k)
      EXPECT_TRUE(Comparer::ComparePrices(ascending[i], ascending[k]) == (i <=> k)) << i << " against " << k;
  }
  // A price of 0 gems ranks the same as a free slot, and the 9 given as the amount of the free one
  // does not matter.
  EXPECT_TRUE(Comparer::ComparePrices(free, {Gems, 0}) == 0);

  // The two differ in nothing but the slot number, which then decides: the lower one comes first.
  ShipContractSlotDefinition first, second;
  first.Slot = 1;
  second.Slot = 2;
  EXPECT_TRUE(Comparer::CompareDefinitions(first, second) < 0 && Comparer::CompareDefinitions(second, first) > 0);
}

TEST_F(EventsTest, AShipIsLoadedFromTheWarehouse) {
  // The ship is already in and wants 20 of the 25 that HasPoints gives of article 100, which
  // leaves 5. Its reward of 7 points makes 207.
  Begin(std::string(HasPoints) + R"(, "ship_contracts": {"Contracts": [{"ContractListId": 2, "Slot": 2,
      "Conditions": [{"Id": 100, "Amount": 20}], "Reward": {"Items": [{"Id": 8, "Value": 33, "Amount": 7}]},
      "ArrivalAt": "@00:00:00", "AvailableFrom": "@00:00:00", "AvailableTo": "@2.00:00:00"}]})");
  Open(Festival, EventPopupTabs::ShipContract);
  Tap("Here/Accept");
  EXPECT_THAT(NewCommands(), Contains(R"(ShipContract:Accept {"ContractListId":2,"Slot":2})"));
  EXPECT_EQ(Stock(Points), 207);
  EXPECT_EQ(Stock(100), 5);
}

TEST_F(EventsTest, AnotherShipComesForACharteredOneThatIsSentAway) {
  // Slot 3 belongs to the pass, hence the unlocked content. The ship wants 90 of an article of
  // which there are 25, so it cannot be loaded and is sent away.
  Game& game = Begin(std::string(HasPoints) + R"(, "unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]},
      "ship_contracts": {"Contracts": [{"ContractListId": 2, "Slot": 3, "Conditions": [{"Id": 100, "Amount": 90}],
      "Reward": {"Items": [{"Id": 8, "Value": 33, "Amount": 7}]},
      "ArrivalAt": "@00:00:00", "AvailableFrom": "@00:00:00", "AvailableTo": "@2.00:00:00"}]})");
  Open(Festival, EventPopupTabs::ShipContract);
  const std::size_t forHire = game.FindAll("ShipContract/ForHire").size();
  Tap("Here/Replace");
  Tap("ReplacePopup/Free");
  // The count of slots for hire must not rise. A slot that was chartered once waits for its next
  // ship and is not put up for hire again.
  EXPECT_EQ(game.FindAll("ShipContract/ForHire").size(), forHire) << "it is paid for";
  game.Shot("ship_sent_away");
  // The ship that was sent away first has to be gone; after that the slot in list 2 holds the next
  // one, which is at sea.
  ASSERT_TRUE(game.StepUntil([&] { return !game.Get<IShipContractModel>()->TryGet({2, 3})->IsAway(); }));
  Settle();
  game.Shot("ship_replaced");
  EXPECT_EQ(game.FindAll("ShipContract/AtSea").size(), 2u) << "it, and the festival's first";
}

TEST_F(EventsTest, ATeamIsChosenAndItsContestFollowed) {
  Game& game = Begin();
  // Opens the festival first, so that there is something that could wrongly remain when the
  // regatta is shown.
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Tap("EventPopup/Close");
  Open(Regatta, "");
  EXPECT_THAT(game.Texts("TabBar"), Not(Contains("Pass"))) << "nothing is left of the festival";
  game.Shot("regatta_info");
  Tap("InfoTab/ChooseTeam");
  game.Shot("teams_none");
  // Joining is not offered until a banner has been picked. The second banner is team 2 in the
  // command below.
  EXPECT_FALSE(game.Shows("TeamChoice/Join"));
  Tap("TeamChoice/Banner", 1);
  game.Shot("teams");
  Tap("TeamChoice/Join");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Event:ActivateForTeam {"EventId":2,"CommunityId":1,"CommunityTeamId":2})"));
  EXPECT_FALSE(game.Shows("ChooseTeam"));

  for (const char* tab :
       {EventPopupTabs::Rewards, EventPopupTabs::GlobalRewards, EventPopupTabs::GlobalContributions}) {
    Open(Regatta, tab);
    game.Shot(tab);
  }
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ContributionRow"); }, 50));
  EXPECT_THAT(game.Texts("ContributionsTab"), Contains("Top 10%"));

  Open(Regatta, EventPopupTabs::GlobalCommunityRounds);
  ASSERT_TRUE(game.StepUntil([&] { return game.FindAll("RoundRow").size() == 3; }, 50));
  const Ref<EventCommunityRoundsTabBehaviour> rounds = game.Find<EventCommunityRoundsTabBehaviour>();
  EXPECT_EQ(rounds->SelectedRound(), 1);
  Tap("Rounds/Round", 1);
  EXPECT_EQ(rounds->SelectedRound(), 1) << "the second one is not open yet";
  game.Skip(ContestRound + 60);
  game.Step(30);
  // The selection follows the running round by itself. Going back to the first one is possible, as
  // it has been played.
  EXPECT_EQ(rounds->SelectedRound(), 2);
  Tap("Rounds/Round", 0);
  EXPECT_EQ(rounds->SelectedRound(), 1);
  game.Shot("rounds");
  game.Wait(2);
  EXPECT_THAT(game.Texts("RoundRow/Why"), ElementsAre("A share took 20 herring"));
  // One of the three rounds is over, so exactly one has a logo. The player brought in nothing,
  // which bars the reward but not the winner.
  EXPECT_EQ(game.FindAll("Rounds/Round/Logo").size(), 1u) << "it has a winner all the same";
}

TEST_F(EventsTest, AfterTheEndNoTeamIsChosen) {
  Game& game = Begin();
  Open(Regatta, "");
  Tap("InfoTab/ChooseTeam");
  Tap("TeamChoice/Banner", 1);
  // Moves the clock exactly to the end while the choice of teams is open. The tap follows at once,
  // before the screen has had time to close, and still must not send anything.
  game.Skip((Event(Regatta)->Availability().EndsAt - game.Presentation().ServerTime()).TotalSeconds());
  game.Tap("TeamChoice/Join");
  Settle();
  EXPECT_FALSE(game.Shows("ChooseTeam") || game.Shows("InfoTab/ChooseTeam"));
  EXPECT_THAT(NewCommands(), IsEmpty());
}

TEST_F(EventsTest, AMarketThatIsOverMakesRoomForTheNextVoucher) {
  // The one offer has not been bought, so it is the expiry after an hour, not a sold-out market,
  // that makes room for a new voucher.
  Game& game = Begin(std::string(HasPoints) + R"(, "vouchers": {"Vouchers": [{"DefinitionId": 1, "MarketId": "old"}]},
      "markets": {"Markets": [{"Id": "old", "DefinitionId": 1, "ExpiresAt": "@01:00:00", "Offers": [
        {"Slot": 1, "PresentationId": 1, "Price": {"Id": 3, "Amount": 1}, "AvailabilityCount": 1}]}]})");
  Open(Festival, EventPopupTabs::Treasure);
  Tap("TreasureTab/Buy");
  EXPECT_TRUE(game.Shows("MarketPopup"));
  game.Skip(3600);
  Settle();
  EXPECT_FALSE(game.Shows("MarketPopup"));
  Open(Festival, EventPopupTabs::Treasure);
  EXPECT_THAT(game.Texts("TreasureTab/Buy"), ElementsAre("50"));
}

TEST_F(EventsTest, TheTracksOfTheRegattaPayThoseWhoDidTheirShare) {
  // 45 herring is less than the 50 that a share of the common track demands, while the day and
  // more before joining lets the teams fill that track.
  JoinRegatta(45, 1.15 * Day);
  const int gold = Stock(Gold);
  Open(Regatta, EventPopupTabs::GlobalRewards);
  _game->Shot("together");
  Tap("Column/Upper", 0);
  // The second reward is reached by the team and so shows as Claimable, but tapping it gives a
  // toast because the player's own share is too small.
  EXPECT_THAT(States("Column/Upper"), ElementsAre(Claimed, Claimable, Unlocked, Unlocked, Unlocked));
  Tap("Column/Upper", 1);
  EXPECT_EQ(Toast(), "Bring in 50 herring for a share of this");

  Open(Regatta, EventPopupTabs::Rewards);
  _game->Wait(1);
  _game->Shot("catch");
  WatchVideo("RewardsTab/Bubble/Video");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:Collect {"MilestoneId":3})",
                                         R"(Milestone:CollectWithVideoReward {"MilestoneId":20})"));
  // The common reward brings 200, and the player's own 100 is doubled by the video.
  EXPECT_EQ(Stock(Gold), gold + 200 + 2 * 100);
  EXPECT_FALSE(_game->Shows("RewardsTab/Bubble/Claim"));
}

TEST_F(EventsTest, ARoundTheContestAndTheOwnShareEachPayOnce) {
  JoinRegatta(60);
  Game& game = *_game;
  Open(Regatta, EventPopupTabs::GlobalCommunityRounds);
  Await("RoundRow");
  // The others have had no time before the player joined, so their scores are still zero.
  EXPECT_THAT(Labels("RoundRow/Score"), ElementsAre("60.00", "0.00", "0.00"));
  game.Skip(ContestRound + 60);
  game.Wait(3);
  EXPECT_THAT(Labels("RoundRow/Score"), Each("0.00")) << "the next round begins without the last one's catch";
  Tap("Rounds/Round", 0);
  game.Wait(3);
  game.Shot("round_claim");
  EXPECT_EQ(ClaimRank("RoundRow/Collect"), 30);
  Tap("EventPopup/Close");

  // Together with the round skipped before, this makes three rounds and a minute, which is just
  // past the end of the event.
  game.Skip(2 * ContestRound);
  Await("EventEndPopup");
  Open(Regatta, EventPopupTabs::GlobalCommunityRounds);
  Await("Winners");
  Tap("Winners");
  Await("RoundRow/Collect");
  game.Shot("winners");
  EXPECT_EQ(ClaimRank("RoundRow/Collect"), 30);

  Open(Regatta, EventPopupTabs::GlobalContributions);
  Await("ContributionRow/Collect");
  game.Shot("share_claim");
  EXPECT_THAT(game.Texts("ContributionsTab/Headline"), ElementsAre("Your rank: Top 50%"));
  for (const int track : Event(Regatta)->Milestones()) {
    // Clears the tracks so that the share is the last prize left, as ClaimRank is told below. The
    // count is taken once before the loop, so it ends even if a claim should fail.
    for (int rewards = game.Get<IMilestoneModel>()->GetUnclaimedMilestonesCount(track); rewards > 0; --rewards)
      EXPECT_TRUE(game.Presentation().ProcessCommand(CollectMilestoneCommandInput{track}));
  }
  Settle();
  EXPECT_EQ(ClaimRank("ContributionRow/Collect", true), 20);
  // One claim each for the round, the contest and the share. Nothing has asked for the new
  // commands since joining, so all three are in the list.
  EXPECT_THAT(NewCommands(), Contains(StartsWith("Community")).Times(3));

  for (const char* tab : {EventPopupTabs::GlobalContributions, EventPopupTabs::GlobalCommunityRounds}) {
    Open(Regatta, tab);
    game.Wait(2);
    EXPECT_FALSE(game.Shows("EventPopup/Collect")) << tab;
  }
  EXPECT_THAT(game.Texts("RoundRow/Why"), ElementsAre("Claimed"));
}

TEST_F(EventsTest, ARefusedClaimOfARoundShowsNoReward) {
  JoinRegatta(60);
  Game& game = *_game;
  game.Skip(ContestRound + 60);
  Open(Regatta, EventPopupTabs::GlobalCommunityRounds);
  Tap("Rounds/Round", 0);
  Await("RoundRow/Collect");
  game.Wait(1);
  Tap("RoundRow/Collect");
  const auto contest = game.Presentation().GetModel<ICommunityModel>()->FindCommunity(1);
  // Changed between opening the gift and claiming it, so the button was rightly shown and it is
  // the claim itself that is refused.
  contest->GetTeamContestLeaderBoardHandler(1)->GetPlayerTeam()->LeaderboardGroupId = "9";  // the team left the board
  const int gems = Stock(Gems);
  game.Wait(1.5);
  Tap("ClaimGiftPopup/Claim");
  EXPECT_FALSE(game.Shows("RewardReceivedPopup"));
  EXPECT_EQ(Stock(Gems), gems);
  _log.Clear();
}

TEST_F(EventsTest, TheBoardWithoutRoundsShowsTheRaceInPercent) {
  JoinRegatta(1);
  Stage(*_game, R"({"Name": "Race", "Template": "templates/events/TeamsTab"})");
  const auto tab = _game->Find<EventPopupCommunitiesTabBehaviour>();
  // The tab is staged without the popup around it, so the test has to give it its event and show
  // it by hand.
  tab->Init(Event(Regatta));
  tab->Show();
  Await("RaceRow");
  _game->Shot("race");
  EXPECT_THAT(Labels("RaceRow/Score"), UnorderedElementsAre("71%", "54%", "37%"));
  EXPECT_FALSE(_game->Shows("RaceRow/Collect"));
}

TEST_F(EventsTest, APrestigeRewardIsClaimedAtOnce) {
  // Sets up its own player instead of calling Begin, as it needs level 40 and progress on
  // milestone 4. _known is therefore still 0, and NewCommands has to be called once before the
  // claim to drop what the start has sent.
  _game = &Play(
      R"({"player": {"PlayerLevel": 40}, "milestones": {"Milestones": [{"MilestoneId": 4, "MilestoneProgress": 25}]}})");
  _game->Presentation().PopupManager->CloseAll();
  Stage(*_game, R"({"Name": "Season", "Template": "templates/events/PrestigeRewardsTab"})");
  const Ref<PrestigePopupRewardsTabBehaviour> tab = _game->Find<PrestigePopupRewardsTabBehaviour>();
  tab->Init(_game->Get<IMilestoneModel>()->GetMilestoneById(4),
            _game->Get<IPrestigeModel>()->Get(PrestigeTypes::LAST_LEVEL));
  tab->Show();
  Settle();
  // Staged before the claim, to see the badge count one waiting reward and then lose its number.
  Stage(*_game, R"({"Name": "Waiting", "Template": "templates/ui/BadgeDot", "Components": [
      {"Type": "PrestigeRewardNotificationBadgeBehaviour", "Counter": "#Number", "BackgroundImage": "#Waiting"}]})");
  EXPECT_THAT(_game->Texts("Screens/Waiting"), ElementsAre("1"));
  NewCommands();
  Tap("Column/Upper");
  EXPECT_FALSE(_game->Shows("Waiting/Number"));
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:Collect {"MilestoneId":4})"));
  EXPECT_EQ(States("Column/Upper")[0], Claimed);
}

}  // namespace
