#include <fmt/format.h>

#include "app/managers/ScreenNavigatorManager.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/community/CommunityTabs.h"
#include "ui/popups/events/track/PrestigeRewardTabs.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

using namespace engine;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;
using enum EventPassRewardItemState;

namespace {

constexpr int Festival = 1, Regatta = 2;
constexpr int Gold = 3, Points = 33;
constexpr double Day = 24 * 3600;

/// Both rows of the festival's track.
std::string Track(int progress, int freeClaimed, std::string_view more = "") {
  return fmt::format(R"("milestones": {{"Milestones": [{{"MilestoneId": 2, "MilestoneProgress": {0}}},
      {{"MilestoneId": 1, "MilestoneProgress": {0}, "LastClaimedMilestone": {1} {2}}}]}})",
                     progress, freeClaimed, more);
}

constexpr const char* OwnsPass = R"("unlocked_contents": {"UnlockedContents": [{"DefinitionId": 4}]})";
constexpr const char* HasPoints =
    R"("warehouse": {"Articles": [{"Id": 33, "Amount": 200}, {"Id": 2, "Amount": 100}, {"Id": 100, "Amount": 25}]})";

class EventsTest : public GameTest {
 protected:
  /// A player who takes part in the festival. `sections` are further members of the player.
  Game& Begin(const std::string& sections = "") {
    _eventsFollowTheClock = true;
    _game = &Play(R"({"player": {"PlayerLevel": 5})" + (sections.empty() ? "" : ", " + sections) + "}");
    _game->Step(30);
    _known = SentCommands().size();
    Settle();
    _game->Presentation().PopupManager->CloseAll();
    Settle();
    _known = SentCommands().size();
    return *_game;
  }

  void Settle() { _game->Wait(0.6); }
  Shared<::EventData> Event(int id) { return _game->Get<IEventsModel>()->Get(id); }
  int Stock(int article) { return _game->Get<IWarehouseModel>()->GetAmount(article); }

  void Open(int eventId, const std::string& tab) {
    _game->Presentation().ScreenNavigatorManager->NavigateToEvent(Event(eventId), tab);
    Settle();
  }
  void Tap(std::string_view path, std::size_t index = 0) {
    _game->Tap(*_game->FindAll(path).at(index));
    Settle();
  }

  /// Since the last call.
  std::vector<std::string> NewCommands() {
    std::vector<std::string> sent = SentCommands();
    sent.erase(sent.begin(), sent.begin() + static_cast<std::ptrdiff_t>(std::exchange(_known, sent.size())));
    return sent;
  }
  std::vector<EventPassRewardItemState> States(std::string_view row) {
    std::vector<EventPassRewardItemState> states;
    for (const auto& cell : _game->FindAll(row))
      states.push_back(cell->GetComponent<EventPassRewardItemBehaviour>()->State());
    states.resize(4);
    return states;
  }
  std::string Toast() { return _game->Texts("Toast").at(0); }

  Game* _game = nullptr;
  std::size_t _known = 0;
};

TEST(EventTrack, PlacesProgressBetweenItsColumns) {
  const EventPassSegmentCalculator track({0, 100, 300}, 200);
  for (const auto& [progress, position] : {std::pair{0, 0}, {50, 100}, {200, 300}, {300, 400}, {500, 400}})
    EXPECT_FLOAT_EQ(track.GetProgressPosition(progress), position) << progress;
  EXPECT_EQ(EventPassSegmentCalculator({10, 20}, 200).GetProgressPosition(5), 0);
  EXPECT_EQ(EventPassSegmentCalculator({10}, 200).GetProgressPosition(50), 0);
}

TEST(EventBoards, ThePlayerTakesNoRankFromTheBrackets) {
  ProgressList board;
  for (const char* id : {"c-top-1", "c-top-2", "contribution-you", "c-top-3", "c-top-4"}) {
    board.push_back(MakeShared<ProgressData>());
    board.back()->LeaderboardGroupId = id;
    board.back()->Position = static_cast<int>(board.size());
  }
  EXPECT_EQ(EventPopupContributionsTabBehaviour::AdjustPositions(board), board[2]);
  std::vector<int> positions;
  for (const auto& entry : board) positions.push_back(entry->Position);
  EXPECT_THAT(positions, ElementsAre(1, 2, 3, 3, 4));
}

TEST_F(EventsTest, AnEventBeginsEndsAndExpiresByTheClock) {
  Game& game = Begin();
  EXPECT_THAT(SentCommands(), Contains(StartsWith("Event:Activate")).Times(1));
  EXPECT_FALSE(Event(Regatta)->SessionData->ActivatedAt) << "it begins with the choice of a team";

  Tap("Hud/Event");
  EXPECT_THAT(game.Texts("InfoTab"), Contains("The bay is glowing"));
  game.Shot("info");
  Tap("EventPopup/Close");
  Tap("Hud/Event");
  EXPECT_TRUE(game.Shows("ContractsTab")) << "only the first opening explains the event";
  Tap("EventPopup/Close");

  game.Skip(7 * Day + 60);
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("EventEndPopup"); }, 60));
  Settle();
  game.Shot("end");
  Tap("EventEndPopup/Look");
  EXPECT_THAT(game.Texts("InfoTab"), Contains("The lamps are out"));
  EXPECT_THAT(game.Texts("InfoTab/Footer"), ElementsAre(HasSubstr("1d 23h")));

  game.Skip(2 * Day);
  EXPECT_TRUE(game.StepUntil([&] { return !game.Shows("EventPopup"); }, 60));
}

TEST_F(EventsTest, WithoutThePassAFreeRewardIsClaimedThroughTheBubble) {
  Game& game = Begin(Track(50, 1));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  EXPECT_THAT(States("Column/Lower"), ElementsAre(Claimed, Claimable, Unlocked, Unlocked));
  EXPECT_THAT(States("Column/Upper"), ElementsAre(Locked, Locked, Locked, Locked));
  game.Shot("pass");

  Tap("Column/Lower", 3);
  EXPECT_EQ(Toast(), "Collect 70 to reach this reward");
  Tap("Column/Lower", 1);
  game.Shot("bubble");
  Tap("Column/Lower", 3);
  EXPECT_FALSE(game.Shows("ClaimBubble"));
  EXPECT_THAT(NewCommands(), IsEmpty());

  Tap("Column/Lower", 1);
  Tap("ClaimBubble/Claim");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:Collect {"MilestoneId":1})"));
  EXPECT_THAT(States("Column/Lower"), ElementsAre(Claimed, Claimed, Claimable, Unlocked));
}

TEST_F(EventsTest, BuyingThePassOpensTheUpperRow) {
  Game& game = Begin(Track(12, 0));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Tap("Left/GetPass");
  EXPECT_TRUE(game.Shows("EventPassPopup"));
  game.Presentation().PopupManager->CloseActual();
  ASSERT_TRUE(SpecialOfferPurchase::Send(*EventUtils::GetSpecialOfferForEventPass(4, game.Presentation()),
                                         game.Presentation()));
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("PassTab/Unlocked"); }, 60));
  EXPECT_THAT(States("Column/Upper"), ElementsAre(Claimable, Unlocked, Unlocked, Unlocked));
  EXPECT_FALSE(game.Shows("Left/GetPass"));
}

TEST_F(EventsTest, AContainerOfTheTrackIsOpenedOnTheTurntable) {
  Game& game = Begin(Track(100, 4) + ", " + OwnsPass);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  game.Find<EventPassScrollAnimationBehaviour>()->ScrollToBeginning();
  Settle();
  Tap("Column/Lower", 4);
  EXPECT_THAT(NewCommands(), Contains(R"(Milestone:Collect {"MilestoneId":1})")) << "never doubled";
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ContainerPopup/Hint"); }, 100));
  for (int i = 0; i < 30 && !game.Shows("ContainerPopup/Collect"); ++i) {
    game.TapAt({640, 360});
    Settle();
  }
  Tap("ContainerPopup/Collect");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("PassTab"); }, 100));
  game.Wait(2);
  game.Shot("back");
  Tap("EventPopup/Close");
  game.Wait(2);
  EXPECT_TRUE(game.Presentation().ScreenNavigatorManager->IsStationScreenActive());
}

TEST_F(EventsTest, AContainerOfTheShopLeadsToTheRouletteAndBack) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Shop);
  Tap("ShopCard/Buy");
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("RoulettePopup/Close"); }, 100));
  EXPECT_EQ(Stock(Points), 200);
  EXPECT_FALSE(game.Shows("EventPopup"));
  Settle();
  Tap("RoulettePopup/Close");
  EXPECT_EQ(game.FindAll("ShopCard").size(), 3u);
}

TEST_F(EventsTest, ThePassDoublesTheFreeRow) {
  Game& game = Begin(Track(12, 0) + ", " + OwnsPass);
  Open(Festival, EventPopupTabs::RewardsWithPass);
  EXPECT_FALSE(game.Shows("PassTab/Unlocked")) << "a pass that the player had is not celebrated";
  const int gold = Stock(Gold);
  Tap("Column/Lower");
  Tap("Column/Upper");
  EXPECT_THAT(NewCommands(),
              ElementsAre(R"(Milestone:CollectDouble {"MilestoneId":1})", R"(Milestone:Collect {"MilestoneId":2})"));
  EXPECT_EQ(Stock(Gold), gold + 200);
}

TEST_F(EventsTest, TheFirstColumnStaysInViewWhileItHasAVideo) {
  Game& game = Begin(Track(400, 8, R"(, "isFreeVideoRewardAvailable": true)"));
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Settle();
  EXPECT_EQ(States("Column/Lower")[0], VideoReward);
  EXPECT_TRUE(game.Shows("UpperCopy") && game.Shows("LowerCopy/CopyVideo"));
  game.Shot("scrolled");

  game.Find<EventPassScrollAnimationBehaviour>()->ScrollToBeginning();
  game.Wait(1.2);
  EXPECT_FALSE(game.Shows("UpperCopy") || game.Shows("LowerCopy"));
  EXPECT_TRUE(game.FindAll("Column/Upper/Item").at(0)->Children().at(0)->IsActive());
}

TEST_F(EventsTest, OffersAreFoundByTheirRangeAndTheirContent) {
  PresentationContext& context = Begin(R"("shop": {"SpecialOffers": [{"DefinitionId": 25, "Presented": true,
      "AvailableFrom": "@-00:01:00", "ExpireAt": "@1.00:00:00", "SpecialOfferPacks": [{"DefinitionId": 25}]}]})")
                                     .Presentation();
  for (const auto& [remaining, isFound] : {std::pair{0, false}, {1, true}, {100, true}, {101, false}})
    EXPECT_EQ(static_cast<bool>(EventUtils::GetEPOfferForMilestone(1, remaining, context)), isFound) << remaining;
  EXPECT_FALSE(EventUtils::GetEPOfferForMilestone(2, 5, context));
  EXPECT_TRUE(EventUtils::GetSpecialOfferForEventPass(4, context));
  EXPECT_FALSE(EventUtils::GetSpecialOfferForEventPass(5, context));
}

TEST_F(EventsTest, TodaysDoorIsPeeledAndClaimed) {
  Game& game = Begin();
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
}

TEST_F(EventsTest, ContractsPayPointsAndTheShopSellsOut) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::Contracts);
  EXPECT_THAT(game.Texts("Contract/Bar"), ElementsAre("20/20"));
  game.Shot("contracts");
  Tap("Contract/Collect");
  EXPECT_THAT(game.Texts("Counters"), ElementsAre("210"));
  NewCommands();

  Open(Festival, EventPopupTabs::Shop);
  ASSERT_EQ(game.FindAll("ShopCard").size(), 3u) << "the fourth slot is for higher levels";
  for (int i = 0; i < 3; ++i) Tap("ShopCard/Buy", 2);
  EXPECT_THAT(NewCommands(), Contains(R"(Shop:Event:PurchaseItem {"EventId":1,"Slot":3})").Times(3));
  EXPECT_EQ(Stock(Points), 30);
  EXPECT_EQ(game.Texts("Cards").back(), "Sold out");
  game.Shot("shop");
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

TEST_F(EventsTest, AShipThatComesInIsActivatedOnce) {
  Game& game = Begin(HasPoints);
  Open(Festival, EventPopupTabs::ShipContract);
  const auto cards = [&] { return game.FindAll("ShipsTab/ShipContract"); };
  ASSERT_EQ(cards().size(), 3u);
  EXPECT_TRUE(game.Shows("AtSea") && game.Shows("ForHire/Unlock") && game.Shows("ForHire/Pass"));
  EXPECT_LT(game.Object("AtSea").GetTransform().Position().x,
            game.Object("ForHire/Unlock").GetTransform().Position().x);
  EXPECT_LT(game.Object("ForHire/Unlock").GetTransform().Position().x,
            game.Object("ForHire/Pass").GetTransform().Position().x);
  game.Shot("ships");

  game.Skip(15 * 60);
  game.Step(60);
  EXPECT_THAT(NewCommands(), Contains(StartsWith("ShipContract:Activate")).Times(1));
  EXPECT_THAT(game.Texts("Here/Leaves"), ElementsAre(StartsWith("Leaves in")));
  game.Shot("ship");
}

TEST_F(EventsTest, AShipIsLoadedFromTheWarehouse) {
  Begin(std::string(HasPoints) + R"(, "ship_contracts": {"Contracts": [{"ContractListId": 2, "Slot": 2,
      "Conditions": [{"Id": 100, "Amount": 20}], "Reward": {"Items": [{"Id": 8, "Value": 33, "Amount": 7}]},
      "ArrivalAt": "@00:00:00", "AvailableFrom": "@00:00:00", "AvailableTo": "@2.00:00:00"}]})");
  Open(Festival, EventPopupTabs::ShipContract);
  Tap("Here/Accept");
  EXPECT_THAT(NewCommands(), Contains(R"(ShipContract:Accept {"ContractListId":2,"Slot":2})"));
  EXPECT_EQ(Stock(Points), 207);
  EXPECT_EQ(Stock(100), 5);
}

TEST_F(EventsTest, ATeamIsChosenAndItsContestFollowed) {
  Game& game = Begin();
  Open(Festival, EventPopupTabs::RewardsWithPass);
  Tap("EventPopup/Close");
  Open(Regatta, "");
  EXPECT_THAT(game.Texts("TabBar"), Not(Contains("Pass"))) << "nothing is left of the festival";
  Tap("InfoTab/ChooseTeam");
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
  game.Skip(2 * Day + 60);
  game.Step(30);
  EXPECT_EQ(rounds->SelectedRound(), 2);
  Tap("Rounds/Round", 0);
  EXPECT_EQ(rounds->SelectedRound(), 1);
  game.Shot("rounds");
  EXPECT_THAT(game.Texts("RoundRow/Why"), ElementsAre("Bring in 20 to share in the reward"));
}

TEST_F(EventsTest, APrestigeRewardIsClaimedAtOnce) {
  _game = &Play(
      R"({"player": {"PlayerLevel": 40}, "milestones": {"Milestones": [{"MilestoneId": 4, "MilestoneProgress": 25}]}})");
  _game->Presentation().PopupManager->CloseAll();
  Stage(*_game, R"({"Name": "Season", "Template": "templates/events/PrestigeRewardsTab"})");
  const Ref<PrestigePopupRewardsTabBehaviour> tab = _game->Find<PrestigePopupRewardsTabBehaviour>();
  tab->Init(_game->Get<IMilestoneModel>()->GetMilestoneById(4),
            _game->Get<IPrestigeModel>()->Get(PrestigeTypes::LAST_LEVEL));
  tab->Show();
  Settle();
  NewCommands();
  Tap("Column/Upper");
  EXPECT_THAT(NewCommands(), ElementsAre(R"(Milestone:Collect {"MilestoneId":4})"));
  EXPECT_EQ(States("Column/Upper")[0], Claimed);
}

}  // namespace
