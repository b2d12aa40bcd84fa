/*
 * Exercises the depot, the train details, the turntable and the opening of containers through a
 * running game. Saves given as JSON decide which trains and articles the player owns; the fixture
 * can also add trains and containers directly to the models, as a server answer would. Tests then
 * tap cards and buttons, wait for what appears and compare texts, card order and sent commands.
 * Much of it depends on timing, so the length of a wait is often part of what is tested.
 */
#include <fmt/format.h>

#include <set>

#include "app/presentation/TurntablePresenter.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopUtils.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"
#include "ui/popups/containers/ContainerChanceElementBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"
#include "world/turntable/TurntableRotorBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;
using testing::StartsWith;

namespace {

// Ids of container and train definitions, which must agree with the game data. The JSON saves
// write the same trains as plain numbers: 1 is Tern and 5 is Heron.
constexpr int Crate = 1, OakChest = 2, PartsBox = 4;
constexpr int Tern = 1, Heron = 5, Osprey = 8;
constexpr int KeyChestOffer = 2;

// Looks the text up by key, so expectations follow the localization instead of fixed wording.
std::string Says(const char* key) { return LocalizationProvider::Translate(key); }

class DepotTest : public GameTest {
 protected:
  // Waits 0.4 after the tap. Tests call the game's own Tap where they must act sooner.
  void Tap(Game& game, std::string_view path) {
    game.Tap(path);
    game.Wait(0.4);
  }
  // The index counts cards in the order in which the list shows them, not train ids, and at()
  // throws if there are too few.
  void TapCard(Game& game, std::string_view list, std::size_t index) {
    game.Tap(*game.FindAll(fmt::format("DepotPopup/{}/TrainCard", list)).at(index));
    game.Wait(0.4);
  }
  // One entry per owned card, in display order, so the result serves both to check the sorting and
  // to count the cards.
  std::vector<std::string> Powers(Game& game) {
    std::vector<std::string> powers;
    for (const auto& footer : game.FindAll("DepotPopup/Owned/Footer/Text"))
      powers.push_back(footer->GetComponent<engine::Text>()->Value);
    return powers;
  }
  // Returns false when the path never shows, leaving the caller to assert; the tests wrap it in
  // ASSERT_TRUE where later steps depend on it.
  bool Await(Game& game, std::string_view path) {
    return game.StepUntil([&] { return game.Shows(path); }, 300);
  }
  /// As the server sends it: the train is the player's already.
  ContainerVO WithTrain(Game& game, int container, int kind) {
    const auto train = MakeShared<TrainSessionData>();
    // Ids start at 101, clear of the small ones that the saves use.
    train->InstanceId = ++_lastTrainId;
    train->DefinitionId = kind;
    dynamic_cast<TrainModel&>(*game.Get<ITrainModel>()).AddTrain(train, true);
    return {container, train, {}};
  }
  // A parts box has no train, only articles; the null pointer tells the two kinds of content
  // apart.
  static ContainerVO WithParts(std::vector<ArticleVO> parts) { return {PartsBox, nullptr, parts}; }
  void Receive(Game& game, std::vector<ContainerVO> containers) {
    dynamic_cast<ContainerModel&>(*game.Get<IContainerModel>()).ReceiveContainers(std::move(containers));
  }

 private:
  int _lastTrainId = 100;
};

// Makes three cards, strongest first: the Heron at its last level (index 0), the Tern of level 2
// (index 1), and the two Terns of level 1 sharing a card (index 2). The tests below pick cards by
// these positions.
constexpr std::string_view ThreeTerns = R"({"trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1},
  {"InstanceId": 2, "DefinitionId": 1, "Level": 1}, {"InstanceId": 3, "DefinitionId": 1, "Level": 2},
  {"InstanceId": 4, "DefinitionId": 5, "Level": 15}]})";

TEST_F(DepotTest, ATrainIsNewUntilOneHasLookedAtIt) {
  Game& game = Play();
  // The train goes straight into the model and the returned container is dropped, so no opening
  // comes before the depot.
  WithTrain(game, Crate, Osprey);
  Tap(game, "Hud/Depot");
  ASSERT_EQ(game.FindAll("DepotPopup/New").size(), 1u);
  TapCard(game, "Owned", 0);
  EXPECT_TRUE(game.Shows("TrainInfoPopup/New"));
  game.Presentation().PopupManager->CloseActual();
  // Looking at the details is enough to remove the mark, without any action on the train.
  game.Wait(1.6);
  EXPECT_FALSE(game.Shows("DepotPopup/New"));
}

TEST_F(DepotTest, LikeTrainsShareACardAndAnUpgradeMovesOneToAnother) {
  Game& game = Play(ThreeTerns);
  Tap(game, "Hud/Depot");
  game.Shot("depot");
  EXPECT_THAT(Powers(game), ElementsAre(testing::_, StartsWith("24/"), StartsWith("20/")));
  EXPECT_THAT(game.Texts("DepotPopup/Duplicates"), ElementsAre("2x"));
  EXPECT_EQ(game.FindAll("DepotPopup/Missing/TrainCard").size(), 7u);
  EXPECT_EQ(game.FindAll("DepotPopup/Maxed").size(), 1u);

  // Opens the shared card at its first train; Next goes to the second, "2/2", which is train 2, as
  // the command below confirms.
  TapCard(game, "Owned", 2);
  Tap(game, "TrainInfoPopup/Next");
  EXPECT_THAT(game.Texts("TrainInfoPopup/Page"), ElementsAre("2/2"));
  Tap(game, "TrainInfoPopup/Upgrade");
  game.Shot("train");
  EXPECT_THAT(game.Texts("TrainInfoPopup/Capacity/Level"), ElementsAre(StartsWith("2 ")));
  // Train 2 is now level 2 and joins train 3, so the "2x" mark has moved from the last card to the
  // one at index 1, while the details stay with the upgraded train.
  EXPECT_EQ(game.Object("DepotPopup/Duplicates").Parent()->SiblingIndex(), 1);
  EXPECT_THAT(SentCommands(), ElementsAre(R"(Train:Upgrade {"TrainId":2})"));

  // The turntable shows it as it is now, and leads back to both popups.
  Tap(game, "TrainInfoPopup/View");
  ASSERT_TRUE(Await(game, "TrainPlace/Engine"));
  game.Shot("view");
  EXPECT_FALSE(game.Shows("TrainPlace/FirstTruck"));
  EXPECT_FALSE(game.Shows("DepotPopup"));
  EXPECT_THAT(game.Texts("TrainViewPopup/Power"), ElementsAre(HasSubstr(">24/")));
  EXPECT_TRUE(game.Shows("TrainViewPopup/Count"));
  Tap(game, "TrainViewPopup/Close");
  // Closing the view leads back to the station with the train popup still open, and the depot
  // behind that.
  EXPECT_EQ(game.Presentation().ScreenManager->ActiveScreen(), ScreenEnum::Station);
  Tap(game, "TrainInfoPopup/Close");
  EXPECT_FALSE(game.Shows("TrainInfoPopup"));
  EXPECT_EQ(Powers(game).size(), 3u);
}

TEST_F(DepotTest, GroupsWrapAndWhatCannotBeDoneSaysWhy) {
  Game& game = Play(R"({"warehouse": {"Articles": []}, "trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1}]})");
  Tap(game, "Hud/Depot");
  TapCard(game, "Owned", 0);
  EXPECT_THAT(game.Texts("TrainInfoPopup/Objection"), ElementsAre(Says("GUI188")));
  // Neither tap may do anything beyond explaining itself: the empty command list at the end of the
  // test covers both.
  Tap(game, "TrainInfoPopup/Dismantle");
  Tap(game, "TrainInfoPopup/Upgrade");
  EXPECT_THAT(game.Texts("Toast"), Contains(Says("GUI405")));

  // Going back from the only owned group wraps round to the last missing one, and NextGroup wraps
  // forward to the owned train again.
  Tap(game, "TrainInfoPopup/PreviousGroup");
  game.Shot("missing");
  EXPECT_THAT(game.Texts("TrainInfoPopup/Title"), ElementsAre(Says("TRAIN_PLOVER")));
  EXPECT_THAT(game.Texts("TrainInfoPopup/BasePower"), ElementsAre("20"));
  Tap(game, "TrainInfoPopup/NextGroup");
  EXPECT_TRUE(game.Shows("TrainInfoPopup/Upgrade"));

  // Heron arrives while the popup is open. Stepping back from Tern must now reach it instead of
  // the missing trains, so the groups have to follow the model.
  WithTrain(game, Crate, Heron);
  Tap(game, "TrainInfoPopup/PreviousGroup");
  EXPECT_THAT(game.Texts("TrainInfoPopup/Title"), ElementsAre(Says("TRAIN_HERON"))) << "it has come meanwhile";
  EXPECT_THAT(SentCommands(), IsEmpty());
}

TEST_F(DepotTest, ATrainThatComesHomeBeforeThePlayersEyesCanBeDismantled) {
  Game& game =
      Play(R"({"trains": [{"InstanceId": 1, "DefinitionId": 1, "Level": 1}, {"InstanceId": 2, "DefinitionId": 1,
      "Level": 2, "Route": {"RouteType": 1, "DefinitionId": 1, "DepartureTime": "@00:00:00", "ArrivalTime": "@01:00:00"}}]})");
  Tap(game, "Hud/Depot");
  // The card at index 0 is the stronger train of level 2, the one under way until 01:00.
  TapCard(game, "Owned", 0);
  EXPECT_THAT(game.Texts("TrainInfoPopup/Objection"), ElementsAre(Says("GUI187")));
  // Skipping the hour brings the train home, and the objection must vanish from the open popup
  // without its being opened anew.
  game.Skip(3600);
  game.Step(2);
  EXPECT_FALSE(game.Shows("TrainInfoPopup/Objection"));
}

TEST_F(DepotTest, ATrainAtItsLastLevelHasNothingToBuy) {
  Game& game = Play(ThreeTerns);
  Tap(game, "Hud/Depot");
  TapCard(game, "Owned", 0);
  game.Shot("maxed");
  EXPECT_TRUE(game.Shows("TrainInfoPopup/Maxed") && !game.Shows("TrainInfoPopup/Upgrade"));
  EXPECT_THAT(game.Texts("TrainInfoPopup/Capacity/Power"), ElementsAre(testing::EndsWith(">114/114")));
  EXPECT_THAT(game.Texts("TrainInfoPopup/Price"), IsEmpty());
}

TEST_F(DepotTest, EachRegionHasItsTabAndARewardTrainIsToldOfByItsContractor) {
  Game& game = Play(R"({"player": {"PlayerLevel": 8}, "regions": {"VisitedRegions": [1, 2]}})");
  // Clears away whatever the start has opened, so that the tap reaches the depot button.
  game.Presentation().PopupManager->CloseAll();
  game.Wait(1);
  Tap(game, "Hud/Depot");
  game.Shot("depot-second-region");
  // The depot opens on a region without trains of its own; the three owned ones are behind the
  // other tab.
  EXPECT_THAT(Powers(game), IsEmpty());
  Tap(game, "DepotPopup/RegionTab");
  EXPECT_EQ(Powers(game).size(), 3u);

  const int nightHeron = 30;
  game.Presentation().PopupManager->Open<DepotTrainInfoPopup2019Behaviour>()->InitWithDefinition(
      *game.Presentation().Definitions().Get<TrainDefinition>(nightHeron), {});
  game.Wait(1);
  game.Shot("reward-train");
  EXPECT_TRUE(game.Shows("StoryPopup") && game.Shows("TrainInfoPopup/Unlock"));
}

TEST_F(DepotTest, ATrainIsWhereItsHintSaysThatItIs) {
  Game& game = Play(R"({"player": {"PlayerLevel": 8}, "regions": {"VisitedRegions": [1, 2]}, "trains": []})");
  const Definitions& definitions = game.Presentation().Definitions();
  std::set<int> inShop;
  // Collects each train that some offer can yield, to hold against the hints below.
  for (const auto& offer : definitions.Get<OfferContainerDefinition>()) {
    for (const int kind : ShopUtils::GetPossibleTrainIds(*offer, game.Presentation().GameModel())) inShop.insert(kind);
  }
  const auto popup = game.Presentation().PopupManager->Open<DepotTrainInfoPopup2019Behaviour>();
  for (const auto& train : definitions.Get<TrainDefinition>()) {
    popup->InitWithDefinition(*train, {});
    const bool isSaidToBeInShop =
        game.Shows("TrainInfoPopup/Find") && game.Texts("TrainInfoPopup/Find").at(0) == Says("DEPOT_FIND");
    // The check goes one way only: a train said to be in the shop must be there, but one that is
    // there may carry another hint. The Shows call above guards at(0) against an empty list.
    EXPECT_TRUE(!isSaidToBeInShop || inShop.contains(train->Id)) << train->AssetName;
    if (train->AssetName == "jay") {
      EXPECT_THAT(game.Texts("TrainInfoPopup/Find"), ElementsAre(HasSubstr("level 14")));
    }
  }
}

TEST_F(DepotTest, DismantlingEmptiesAGroupAndThenTheSpares) {
  Game& game = Play(ThreeTerns);
  Tap(game, "Hud/Depot");
  TapCard(game, "Owned", 1);
  Tap(game, "TrainInfoPopup/Dismantle");
  Tap(game, "ConfirmationPopup/Confirm");
  // The popup outlasts the confirmation for a moment and closes by itself, as the train of level 2
  // was the only one in its group.
  EXPECT_TRUE(game.Shows("TrainInfoPopup"));
  game.Wait(0.8);
  EXPECT_FALSE(game.Shows("TrainInfoPopup"));

  // Of the two Terns of level 1 one is spare, so "1x". Train 1 is kept and only train 2 is named
  // in the mass command.
  EXPECT_THAT(game.Texts("DismantleAll/Count"), ElementsAre("1x"));
  Tap(game, "DismantleAll");
  Tap(game, "ConfirmArticlesPopup/Confirm");
  EXPECT_THAT(game.Texts("DismantleAll/Count"), ElementsAre("0x"));
  EXPECT_FALSE(game.Shows("DepotPopup/Duplicates"));
  EXPECT_THAT(SentCommands(),
              ElementsAre(R"(Train:Dismantle {"TrainId":3})", R"(TrainFleet:MassDismantle {"TrainIds":[2]})"));
}

TEST_F(DepotTest, ContainersThatComeOnTheMapOpenOneByOneAndLeadBackThere) {
  Game& game = Play();
  ScreenNavigatorManager& navigator = *game.Presentation().ScreenNavigatorManager;
  navigator.NavigateToRegion(*game.Presentation().Definitions().Get<RegionDefinition>(1));
  ASSERT_TRUE(game.StepUntil([&] { return navigator.IsRegionActive(1); }));
  // The order of the list is the order of opening: chest, parts, crate.
  Receive(game, {WithTrain(game, OakChest, Osprey), WithParts({{6, 12}, {7, 3}}), WithTrain(game, Crate, Tern)});

  ASSERT_TRUE(Await(game, "ContainerPopup/Hint"));
  game.Wait(2);
  game.Shot("landed");
  // The content must not be visible before the container is opened.
  EXPECT_FALSE(game.Shows("TrainContainer/Engine"));
  // A tap well away from any button opens the container too.
  game.TapAt({100, 300});
  game.Wait(0.45);
  game.Shot("opening");
  ASSERT_TRUE(Await(game, "OpenNext"));
  game.Shot("opened");
  EXPECT_THAT(game.Texts("ContainerPopup/State"), ElementsAre(Says("GUI012")));
  // One of three is open, so two are left. They are of different kinds, which gives two entries of
  // "1x" in the list.
  EXPECT_THAT(game.Texts("OpenNext"), ElementsAre("Open next (2)"));
  EXPECT_THAT(game.Texts("ContainerList"), ElementsAre("1x", "1x"));

  Tap(game, "OpenNext");
  ASSERT_TRUE(Await(game, "OpenNext"));
  game.Wait(0.3);
  game.Shot("parts");
  EXPECT_THAT(game.Texts("ContainerPopup/Articles"), ElementsAre("12", "3"));

  // A tap while it falls counts, but does not cut the fall short.
  game.Tap("OpenNext");
  ASSERT_TRUE(Await(game, "TapToOpen"));
  game.Tap("TapToOpen");
  game.Wait(0.3);
  EXPECT_FALSE(game.Shows("ContainerPopup/TrainInfo"));
  // The last container offers Collect instead of another opening, and collecting returns to the
  // region where the containers arrived.
  ASSERT_TRUE(Await(game, "ContainerPopup/Collect"));
  EXPECT_FALSE(game.Shows("ContainerPopup/State"));
  Tap(game, "ContainerPopup/Collect");
  EXPECT_TRUE(navigator.IsRegionActive(1));
  EXPECT_THAT(game.Presentation().TurntablePresenter->PendingContainers(), IsEmpty());
}

TEST_F(DepotTest, OneMoreIsOfferedWhileItCanBePaidAndImpatientTapsBuyNone) {
  Game& game = Play(R"({"warehouse": {"Articles": [{"Id": 4, "Amount": 170}]}})");
  game.Presentation().ProcessCommand(BuyContainerInput{KeyChestOffer, 1});
  game.Presentation().ScreenNavigatorManager->NavigateToTurntableContainer();
  game.Find<TurntableContainerPopupBehaviour>()->WaitForTrainContainer(KeyChestOffer);
  // Where "Open it!" stands, and where the purchase will.
  for (const auto& [x, pause, canPay] : {std::tuple{640, 0.6, true}, {800, 0.1, true}, {800, 0.6, false}}) {
    ASSERT_TRUE(Await(game, "ContainerPopup/Hint"));
    for (double time = 0; time < 6; time += pause) {
      game.TapAt({x, 66});
      game.Wait(pause);
    }
    // Collect still showing proves that none of the taps has bought another container, not even
    // those at 800, where the purchase button appears.
    ASSERT_TRUE(game.Shows("ContainerPopup/Collect"));
    ASSERT_EQ(game.Shows("BuyNext"), canPay);
    if (!canPay) break;
    // A pause sets the deliberate tap on BuyNext apart from the burst before it.
    game.Wait(0.5);
    game.Shot("buy");
    Tap(game, "BuyNext");
  }
  const auto bought = StartsWith(R"(Shop:BuyContainer {"OfferId":2,"Amount":1})");
  EXPECT_THAT(SentCommands(), ElementsAre(bought, bought, bought));
  // Three trains from the default save and one from each of the three purchases.
  EXPECT_EQ(game.Get<ITrainModel>()->GetTrains().size(), 6u);
}

TEST_F(DepotTest, AContainerThatTheGameDataLacksStillLetsThePlayerGo) {
  Game& game = Play();
  const auto lost = MakeShared<TrainSessionData>();
  lost->InstanceId = 77;
  Receive(game, {ContainerVO(4711, lost, {})});
  EXPECT_TRUE(Await(game, "ContainerPopup/Collect"));
  // Exactly one fault may be logged, the one about the container; the train without a known
  // definition must add none.
  EXPECT_THAT(_log.Faults(), ElementsAre(HasSubstr("Container 4711"))) << "a missing train may have been scrapped";
  _log.Clear();
}

TEST_F(DepotTest, TheStageShowsTheLastTrainAskedForAndTurnsWithTheFinger) {
  Game& game = Play();
  const Definitions& definitions = game.Presentation().Definitions();
  game.Presentation().ScreenNavigatorManager->NavigateToTrainView(definitions.Get<TrainDefinition>(Osprey), 0);
  // Asks for another train right after the first, without waiting for it to load. Only Heron may
  // end up on the stage, hence the single child.
  TurntableWorldScreenBehaviour::Stage().SwitchToTrain(*definitions.Get<TrainDefinition>(Heron));
  ASSERT_TRUE(Await(game, "TrainPlace/heron"));
  game.Wait(0.3);
  game.Shot("unowned");
  EXPECT_EQ(game.Object("TrainPlace").Children().size(), 1u);

  // The near edge goes to the right: anticlockwise from above.
  const auto rotor = game.Find<TurntableRotorBehaviour>();
  game.Drag({540, 200}, {740, 200});
  EXPECT_LT(rotor->RotationSpeed(), -10);
  // The rotor runs out by itself and must come to a full stop, exactly 0, not just slow down.
  game.Wait(2.1);
  EXPECT_EQ(rotor->RotationSpeed(), 0);
}

TEST_F(DepotTest, ChancesAreRoundedOneByOne) {
  Game& game = Play();
  Stage(game, R"({"Name": "It", "Template": "templates/containers/ChanceElement"})");
  game.Find<ContainerChanceElementBehaviour>()->Init(
      *game.Presentation().Definitions().Get<ContainerDefinition>(PartsBox));
  game.Shot("chances");
  EXPECT_THAT(game.Texts("It/Chances"), ElementsAre("40%", "38%", "20%", "2%"));
  EXPECT_THAT(game.Texts("It/Parts/Common"), Not(ElementsAre("0x")));

  // Each share is rounded alone, so a row need not add up to 100%: 1 of 3 gives 33% three times,
  // and 1 of 8 is 12.5%, shown as 12%. Missing weights show "0%", and weights that sum to zero
  // must give zeros throughout.
  const std::pair<std::vector<int>, std::vector<std::string>> cases[] = {{{1, 1, 1}, {"33%", "33%", "33%", "0%"}},
                                                                         {{1, 1, 6}, {"12%", "12%", "75%", "0%"}},
                                                                         {{0, 0}, {"0%", "0%", "0%", "0%"}}};
  for (const auto& [weights, shown] : cases) {
    game.Find<RarityDropChancePanelBehaviour>()->InitNormalized(weights);
    EXPECT_EQ(game.Texts("It/Chances"), shown);
  }
}

}  // namespace
