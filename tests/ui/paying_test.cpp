/*
 * Plays through payments in a running game, from the price check and its dialogs to the buttons
 * that start them. A test sets a stock, offers a price or places a button, taps and reads the
 * dialog. The callbacks write words into one shared list, which shows what ran, how often and in
 * which order. Much of it concerns time: countdowns, double clicks, and stock or offers that
 * change while a question is open.
 */
#include "app/ads/AdSdkManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/settings/SettingsManager.h"
#include "model/core/GameModelContext.h"
#include "model/values/SpecialArticles.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonStrategies.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoStrategy.h"
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"

namespace {

using namespace SpecialArticles;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;

constexpr std::int32_t Cargo = 101;

class PayingTest : public GameTest {
 protected:
  void SetUp() override {
    // The stock that the prices below are measured against: 120 gems and 500 gold, with no cargo
    // and no keys.
    _game = &Play(R"({"warehouse": {"Articles": [{"Id": 2, "Amount": 120}, {"Id": 3, "Amount": 500}]}})");
  }

  PresentationContext& Context() const { return _game->Presentation(); }
  PaymentConfirmationManager& Payments() const { return *Context().PaymentConfirmationManager; }
  DateTime In(double seconds) const { return Context().ServerTime() + TimeSpan::FromSeconds(seconds); }
  engine::Delegate<> Note(const std::string& what) {
    // The delegate writes into the fixture when it runs, not when it is made.
    return [this, what] { _done.push_back(what); };
  }

  template <class T>
  T& Place(const std::string& name) {
    return *Stage(*_game, R"({"Name": "It", "Template": "templates/)" + name + R"("})").GetComponent<T>();
  }
  void InitBuy(BuyButtonBehaviour& button, ArticleVO price, const std::string& offer = "bought") {
    button.Init(MakeShared<BuyWithArticlesStrategy>(Context(), price), Note(offer), Note("disabled"));
  }
  void Tap(std::string_view path) {
    _game->Wait(0.5);  // less would be a double click
    _game->Tap(path);
  }
  /// What the topmost dialog says; nothing without one.
  std::vector<std::string> Dialog() {
    _game->Wait(0.25);
    const engine::Ref<PopupBehaviour> popup = Context().PopupManager->GetActualInstance();
    return popup ? _game->Texts(popup->Object().Name) : std::vector<std::string>();
  }

  Game* _game = nullptr;
  std::vector<std::string> _done;
};

TEST_F(PayingTest, APriceRunsItsActionAsksFirstOrLeadsToTheShop) {
  // Gems ask first when the setting or the caller wants it, even if they are too few: 121 asks,
  // and only with questions off does it say at once that 1 is missing. Gold does not ask. Running
  // the action takes nothing from the stock, so after the 500 gold of the first case, 530 still
  // lacks 30.
  const struct {
    ArticleVO Price;
    bool WantsQuestions;
    bool AlwaysAsks;
    std::vector<std::string> Says;  ///< nothing: the action runs
  } cases[] = {{{Gold, 500}, true, false, {}},
               {{Gold, 530}, true, false, {"Not enough gold", "You still need", "30", "Go to the shop"}},
               {{Gems, 120}, false, false, {}},
               {{Gems, 120}, false, true, {"Do you want to spend gems on this?", "120"}},
               {{Gems, 121}, true, false, {"Do you want to spend gems on this?", "121"}},
               {{Gems, 121}, false, false, {"Not enough gems", "1"}},
               {{Free, 9}, true, false, {}},
               {{Cargo, 7}, false, false, {"Buy the missing goods?", "7"}}};
  for (const auto& given : cases) {
    SCOPED_TRACE(given.Price.ToString());
    _done.clear();
    _game->Wait(2);  // the last dialog has closed over the resting pointer
    Context().SettingsManager->SetPaymentGemConfirmationOn(given.WantsQuestions);
    Payments().PayForAction(given.Price, Note("paid"), {}, given.AlwaysAsks);
    // An empty list is a subset of whatever is said, so for those cases it is CloseActual, finding
    // nothing to close, that proves there was no dialog.
    EXPECT_THAT(Dialog(), IsSupersetOf(given.Says));
    _game->Shot("paying-" + std::to_string(&given - cases));
    EXPECT_EQ(Context().PopupManager->CloseActual(), !given.Says.empty());
    EXPECT_EQ(_done.size(), given.Says.empty() ? 1u : 0u);
  }
}

TEST_F(PayingTest, WithoutQuestionsStillNothingIsPaidByAccident) {
  Context().SettingsManager->SetPaymentGemConfirmationOn(false);
  const auto place = [&](float x) -> engine::SceneObject& {
    engine::SceneObject& offer = Stage(*_game, R"({"Components": [{"Type": "Image"}, {"Type": "Button"}]})");
    offer.GetComponent<engine::Button>()->OnClick.Set([this] { Payments().PayWithGems(5, Note("paid")); });
    offer.GetTransform().AsRect()->SetAnchoredPosition({x, 0});
    return offer;
  };
  engine::SceneObject& first = place(0);
  engine::SceneObject& next = place(200);
  // Clicks the middle of the screen and tells whether a question came up. The question is closed
  // unanswered, so of the six clicks below only the three that were not asked about end in "paid".
  const auto click = [&](double after) {
    _game->Wait(after);
    _game->TapAt({640, 360});
    const bool isAsked = _game->Shows("ConfirmationPopup");
    Context().PopupManager->CloseAll();
    return isAsked;
  };
  EXPECT_FALSE(click(3));
  EXPECT_FALSE(click(0.8)) << "a second one on purpose";
  EXPECT_TRUE(click(0.1)) << "a double click";

  // The long wait rules out a double click as the cause. The next offer has then been under the
  // pointer for only 0.8 seconds, a pause that was enough on a button that had not moved.
  _game->Wait(3);
  first.SetActive(false);
  next.GetTransform().AsRect()->SetAnchoredPosition({0, 0});
  EXPECT_TRUE(click(0.8)) << "it came under the resting mouse";

  auto& label = next.AddComponent<engine::Text>();
  label.Value = "Free";
  EXPECT_FALSE(click(3));
  label.Value = "10";
  EXPECT_TRUE(click(0.8)) << "it was free when it was clicked";
  EXPECT_THAT(_done, ElementsAre("paid", "paid", "paid"));
}

TEST_F(PayingTest, ASpeedUpIsFreeAtTheEndAndItsPriceFollowsTheClock) {
  // A time already past runs nothing, and 30 seconds are free without a question. An hour costs 13
  // gems.
  Payments().PayForSpeedUp(In(-1), Note("past"));
  Payments().PayForSpeedUp(In(30), Note("free"));
  Payments().PayForTrainSpeedUp(In(3600), Note("hour"));
  EXPECT_THAT(Dialog(), IsSupersetOf({"Do you want to bring this train home now?", "13"}));
  Tap("ConfirmationPopup/Gems");

  // The same hour at ten times the price is 130 gems, 10 more than the stock of 120. The shortage
  // shows only after the question is answered.
  Payments().PayForSpeedUp(In(3600), 10, Note("too dear"));
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(Dialog(), IsSupersetOf({"Not enough gems", "10"}));
  Tap("ConfirmArticlesPopup/Close");

  Payments().PayForSpeedUp(In(100), Note("left open"));
  // With 20 seconds left the open question turns free. Once the time has run out it closes by
  // itself, and its action does not run.
  _game->Skip(80);
  EXPECT_THAT(Dialog(), Contains("Free"));
  _game->Skip(21);
  EXPECT_THAT(Dialog(), IsEmpty());
  EXPECT_THAT(_done, ElementsAre("free", "hour"));
}

TEST_F(PayingTest, ABuyButtonWaitsForTheAnswerAndBuysOnlyWhatWasTapped) {
  auto& button = Place<BuyButtonBehaviour>("buttons/Buy");
  InitBuy(button, {Gems, 100});
  Tap("It");
  EXPECT_THAT(Dialog(), Contains("100"));
  Tap("ConfirmationPopup/Close");
  EXPECT_THAT(_done, IsEmpty());

  Tap("It");
  // With questions off this click would buy at once, but the open question holds the button. Only
  // the answer buys, and only once.
  Context().SettingsManager->SetPaymentGemConfirmationOn(false);
  button.OnClick();
  EXPECT_THAT(_done, IsEmpty());
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(_done, ElementsAre("bought"));

  Context().SettingsManager->SetPaymentGemConfirmationOn(true);
  Tap("It");
  // The stock covers both prices, so it is the change of offer that stops the purchase: the answer
  // buys neither the old offer nor the new one.
  InitBuy(button, {Gems, 5}, "another offer");
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(_done, ElementsAre("bought"));
}

TEST_F(PayingTest, ABuyButtonOffersNothingThatItCannotSell) {
  auto& button = Place<BuyButtonBehaviour>("buttons/Buy");
  InitBuy(button, {Gold, 100000});
  EXPECT_FALSE(button.IsEnabled());
  // The second tap shows that the refusal repeats and that the toasts do not pile up. Neither
  // callback runs, not even the one for a disabled button.
  for (int tap = 0; tap < 2; ++tap) {
    Tap("It");
    EXPECT_THAT(_game->Texts("Toast"), ElementsAre("Not enough gold"));
    EXPECT_THAT(Dialog(), IsEmpty());
  }
  EXPECT_THAT(_done, IsEmpty());
}

TEST_F(PayingTest, ClaimsCountDownAndThenWork) {
  // Placing is wrapped in functions so that the 10.5 seconds start when each button appears. A tap
  // during the countdown must leave no trace, since the list holds a single "claimed" at the end.
  const std::pair<const char*, std::function<void()>> kinds[] = {
      {"buy",
       [&] {
         Place<BuyButtonBehaviour>("buttons/Buy")
             .Init(MakeShared<ClaimStrategy>(Context(), In(10.5), ClaimButtonType::Claim, true), Note("claimed"));
       }},
      {"price", [&] { Place<BuyButtonPrefabBehaviour>("buttons/Price").InitClaim(Note("claimed"), In(10.5)); }},
      {"claim", [&] {
         Place<ClaimRewardButtonBehaviour>("buttons/Claim").Init(ClaimButtonType::TimedClaim, In(10.5), [&](DateTime) {
           _done.push_back("claimed");
         });
       }}};
  for (const auto& [name, place] : kinds) {
    SCOPED_TRACE(name);
    _done.clear();
    place();
    EXPECT_THAT(_game->Texts("It"), ElementsAre("10s"));
    Tap("It");
    _game->Step(30, 0.4);
    _game->Step(29);
    EXPECT_THAT(_game->Texts("It"), ElementsAre(name == std::string("price") ? "Free" : "Claim"));
    Tap("It");
    EXPECT_THAT(_done, ElementsAre("claimed"));
    _game->Object("It").DestroyImmediate();
  }
}

TEST_F(PayingTest, AWatchedVideoPaysForWhatWasTappedThenTheButtonCoolsDown) {
  auto& button = Place<BuyButtonBehaviour>("buttons/Buy");
  const auto offer = [&](const std::string& name) {
    button.Init(
        MakeShared<VideoStrategy>(VideoStrategyParameters{VideoRewardType::DailyOffer, {}, true, {}, Context()}),
        Note(name));
  };
  offer("first");
  EXPECT_THAT(_game->Texts("It"), ElementsAre("2x"));
  Tap("It");
  // The video is running when the button gets its new offer. The reward still goes to the offer
  // that was tapped, and the new one has to wait until the button has cooled down.
  offer("second");
  EXPECT_FALSE(button.IsEnabled());
  _game->Skip(10);
  _game->Step(3);
  EXPECT_THAT(_done, ElementsAre("first"));
  _game->Step(4, 30);
  EXPECT_TRUE(button.IsEnabled());
}

TEST_F(PayingTest, ADisabledButtonStartsNoVideo) {
  auto& button = Place<BuyButtonBehaviour>("buttons/Buy");
  const auto offer = [&](DateTime from) {
    const VideoStrategyParameters video{VideoRewardType::DailyOffer, from, false, {}, Context()};
    button.Init(MakeShared<VideoStrategy>(video), Note("rewarded"), Note("disabled"));
  };
  // Tap waits half a second first, which leaves 40 of the 40.5 seconds on the label.
  offer(In(40.5));
  Tap("It");
  EXPECT_THAT(_game->Texts("It"), ElementsAre("40s"));
  EXPECT_THAT(_done, ElementsAre("disabled"));

  offer({});
  // The failure is switched on for one tap only. It records neither word and must not leave the
  // button disabled.
  Context().AdManager->AlwaysFailAd = true;
  Tap("It");
  Context().AdManager->AlwaysFailAd = false;
  _log.Clear();
  _game->Step(4, 1);
  EXPECT_TRUE(button.IsEnabled()) << "the next one may work";
  Tap("It");
  _game->Skip(10);
  _game->Step(3);
  EXPECT_THAT(_done, ElementsAre("disabled", "rewarded"));
}

TEST_F(PayingTest, AnswersAreForTheStockAndThePriceThatWereAskedAbout) {
  const std::vector<ArticleVO> price{{Cargo, 7}};
  Payments().PayInArticles(price, [&](bool forGems) { _done.push_back(forGems ? "gems" : "stock"); });
  EXPECT_THAT(Dialog(), Contains("7"));
  // Four pieces arrive while 7 are asked about. The first answer therefore pays nothing and brings
  // a new question for the missing 3; the second answer goes through.
  VornethBehavior<GameModelContext>::Context()->Get<WarehouseModel>()->Add(ArticleVO{Cargo, 4});
  Tap("ConfirmArticlesPopup/Gems");
  EXPECT_THAT(Dialog(), Contains("3"));
  EXPECT_THAT(_done, IsEmpty());
  Tap("ConfirmArticlesPopup/Gems");
  EXPECT_THAT(_done, ElementsAre("gems"));

  std::int32_t slots = 2;
  // The count is read when the action is wrapped and again when it runs: 2 against 3 drops it. The
  // later wrapping starts from 3 and goes through.
  const auto extend = IfUnchanged([&] { return slots; }, Note("extended"));
  Payments().PayForAction({Gems, 5}, extend, {}, true);
  ++slots;
  Tap("ConfirmationPopup/Gems");
  Payments().PayForAction({Gems, 5}, IfUnchanged([&] { return slots; }, Note("extended again")), {}, true);
  Tap("ConfirmationPopup/Gems");
  EXPECT_THAT(_done, ElementsAre("gems", "extended again"));
}

TEST_F(PayingTest, AVideoButtonWaitsForItsTimeAndTellsOfFailures) {
  auto& button = Place<VideoRewardButtonBehaviour>("buttons/Video");
  std::vector<DateTime> rewards;
  button.Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::Achievement, In(90.5),
              [&](DateTime tapped) { rewards.push_back(tapped); });
  button.SetOnRewardedVideoFailed([&](DateTime) { _done.push_back("failed"); });
  EXPECT_THAT(_game->Texts("It"), ElementsAre("1m 30s"));
  _game->Skip(91);
  _game->Step(29);
  _game->Shot("video");

  Context().AdManager->AlwaysFailAd = true;
  Tap("It");
  EXPECT_THAT(_done, ElementsAre("failed"));
  Context().AdManager->AlwaysFailAd = false;
  _game->Step(29);
  Tap("It");
  const DateTime afterTap = In(0);
  _game->Skip(10);
  _game->Step(3);
  // The callback gets the time of the tap; the time at the end of the video would be some ten
  // seconds later.
  EXPECT_THAT(rewards, ElementsAre(testing::Le(afterTap)));
}

TEST_F(PayingTest, APriceButtonShowsAndSaysWhatIsLacking) {
  auto& button = Place<BuyButtonPrefabBehaviour>("buttons/Price");
  button.InitBuyWithArticles({Keys, 3}, Note("keys"));
  EXPECT_EQ(*button.Price.Text->Color, button.NotEnoughPriceColor);
  EXPECT_TRUE(button.NotEnoughPaper->IsEnabled());
  Tap("It");
  EXPECT_THAT(_game->Texts("Toast"), ElementsAre("Not enough keys"));
  _game->Shot("price");
  // The first tap only showed the toast. With the redirect ignored, the action runs although there
  // are no keys, so "keys" is recorded once.
  button.SetIgnoreRedirectToShop(true);
  Tap("It");

  button.InitBuyWithArticles({Gold, 500}, Note("gold"));
  EXPECT_EQ(*button.Price.Text->Color, button.DefaultPriceColor);
  EXPECT_FALSE(button.NotEnoughPaper->IsEnabled()) << "white on white";
  Tap("It");

  button.InitBuyWithArticles({Gems, 0}, Note("free")).OverrideDisabledLabel("Sold");
  EXPECT_THAT(_game->Texts("It"), ElementsAre("Free"));
  button.SetEnabled(false);
  EXPECT_THAT(_game->Texts("It"), ElementsAre("Sold"));
  Tap("It");
  button.InitBuyWithArticles({Gold, 500}, Note("next"));
  Tap("It");
  EXPECT_THAT(_done, ElementsAre("keys", "gold", "next"));
}

TEST_F(PayingTest, ANumberInputStaysWithinItsLimits) {
  auto& input = Place<NumberInputBehaviour>("ui/NumberInput");
  const auto field = input.Object().GetComponentInChildren<engine::TextInput>();
  std::vector<int> told;
  // The start value 12 is cut to 10 without telling anyone, and More does nothing at the maximum.
  // Then Less tells 9, "77" is cut to 10, the empty text is told as 0, and the new maximum brings
  // the value up to 1. A maximum of 4 needs a single digit.
  input.Init(12, 1, 10, [&](int value) { told.push_back(value); });
  EXPECT_EQ(*field->Text, "10");
  Tap("It/More");
  Tap("It/Less");
  _game->Shot("number");
  field->Text = "77";
  field->Text = "";
  input.SetMaxValue(4);
  EXPECT_THAT(told, ElementsAre(9, 10, 0, 1));
  EXPECT_EQ(*field->CharacterLimit, 1);
  // A minimum above the maximum is refused and the old one stays.
  EXPECT_THROW(input.SetMinValue(5), std::invalid_argument);
  EXPECT_EQ(input.MinValue(), 1);
}

TEST(StylesheetTest, FallsBackOnTheFirstDefaultOrTheFirst) {
  Stylesheet sheet;
  sheet._buttonStyles = {{"A", false, {}, {}}, {"B", false, {}, {}}};
  EXPECT_EQ(sheet.GetStyle("X").Name, "A");
  // An unknown name gets the first default, B, rather than A or C. Of two styles with one name the
  // later wins, so asking for B finds the one that is no default.
  sheet._buttonStyles = {{"A", false, {}, {}}, {"B", true, {}, {}}, {"B", false, {}, {}}, {"C", true, {}, {}}};
  EXPECT_EQ(sheet.GetStyle("X").Name, "B");
  EXPECT_FALSE(sheet.GetStyle("B").IsDefault);
}

}  // namespace
