/*
 * Drives the popups in which a player answers, consents, deletes an account, enters a code or
 * claims a reward, and checks both what is on screen and what reaches the server. Tests start a
 * game from a JSON save, wait for a popup, tap through it by object path and then read the sent
 * commands or the raw request bodies. Server state and clock matter across steps: several tests
 * skip days ahead, restart, or play a second session to see what has lasted.
 */
#include "app/ads/OfferWallManager.h"
#include "app/badges/PlayerMemory.h"
#include "app/main/MainContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/RateBoxManager.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/login/AccountRecords.h"
#include "engine/device/Device.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/questionnaires/DeleteAccountPopupBehaviour.h"
#include "ui/questionnaires/DemographicQnBehaviour.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"
#include "ui/rewards/RedeemGiftCodePopupBehaviour.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

namespace {

class DecisionsTest : public GameTest {
 protected:
  // The extra 0.6 after the popup appears lets it settle before a test taps it. A failed assertion
  // here leaves only this helper, so the calling test runs on and may report follow-up failures.
  static void WaitFor(Game& game, std::string_view popup) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(popup); }, 300)) << popup;
    game.Wait(0.6);
  }
  // The step after each tap lets the page react before the next path is looked up, so one list may
  // lead across several pages.
  static void TapAll(Game& game, std::initializer_list<std::string_view> paths) {
    for (const std::string_view path : paths) {
      game.Tap(path);
      game.Step();
    }
  }
  // Covers every request the server has recorded so far, not just the latest, so a Contains check
  // on the result also matches earlier traffic.
  std::vector<std::string> Bodies() {
    std::vector<std::string> bodies;
    for (const server::Request& request : Server().Requests()) bodies.push_back(request.Body);
    return bodies;
  }
};

// Button is the last part of the path below RateBoxPopup, and Command is the complete text of the
// one command that the tap may send.
struct RatingCase {
  const char* Button;
  const char* Command;
  bool IsRewarded;
};

class RatingTest : public DecisionsTest, public testing::WithParamInterface<RatingCase> {};

TEST_P(RatingTest, EveryAnswerSendsOneCommand) {
  Game& game =
      Play(R"({"rate_box": {"OpenNextAt": "@00:00:00", "Reward": {"Items": [{"Id": 8, "Value": 2, "Amount": 10}]}}})");
  game.Presentation().RateBoxManager->CheckAndTryToOpenRateBox();
  WaitFor(game, "RateBoxPopup");
  game.Shot("rate");
  game.Tap(std::string("RateBoxPopup/") + GetParam().Button);
  EXPECT_THAT(SentCommands(), ElementsAre(GetParam().Command));
  // Asking a second time must not bring the box back, whichever button was tapped; the wait gives
  // it time to appear if it were going to.
  game.Presentation().RateBoxManager->CheckAndTryToOpenRateBox();
  game.Wait(2);
  EXPECT_FALSE(game.Shows("RateBoxPopup"));
  ASSERT_EQ(game.Shows("RateBoxRewardPopup"), GetParam().IsRewarded);
  if (GetParam().IsRewarded) {
    game.Shot("rate-thanks");
    EXPECT_THAT(game.Lines, Contains(HasSubstr("Opened market://details?id=")));
    // The 10 is the Amount of the reward in the save above.
    EXPECT_THAT(game.Texts("RateBoxRewardPopup"), Contains("10x"));
  }
}

INSTANTIATE_TEST_SUITE_P(Buttons, RatingTest,
                         testing::Values(RatingCase{"Yes", "RateBox:Accept {}", true},
                                         RatingCase{"No", "RateBox:Reject {}", false},
                                         RatingCase{"Close", "RateBox:Postpone {}", false}));

TEST_F(DecisionsTest, TheSurveyNeedsConsentAndAnAge) {
  Game& game = Play();
  // Counts calls of the completion callback, which must stay at 0 until an age has been confirmed
  // and then reach exactly 1.
  int completions = 0;
  const auto open = [&] {
    game.Presentation().PopupManager->Open<DemographicSurveyPopupBehaviour>()->Init(900, [&] { ++completions; });
    game.Wait(0.6);
  };
  open();
  game.Shot("survey-1");
  game.Tap("Conditions/Back");
  game.Wait(1);
  EXPECT_FALSE(game.Shows("SurveyPopup"));

  open();
  // Once consent is given, the conditions can be opened again for reading. They then lack the
  // Continue button, and Back returns to the questions instead of closing the survey as it did the
  // first time.
  TapAll(game, {"Conditions/Continue", "ReadConditions"});
  EXPECT_FALSE(game.Shows("Conditions/Continue"));
  TapAll(game, {"Conditions/Back"});
  game.Shot("survey-2");
  // Age/Continue is tapped before any digit is typed and must complete nothing. The leading zero
  // is dropped, so 0 and 5 show as "_5".
  TapAll(game, {"Female", "Age/Continue", "Key0", "Key5"});
  EXPECT_EQ(completions, 0);
  EXPECT_THAT(game.Texts("Years"), ElementsAre("_5"));
  // The age takes two digits: after Clear, the keys 2, 5 and 3 give "25", the answer expected in
  // the request below.
  TapAll(game, {"Clear", "Key2", "Key5", "Key3"});
  game.Wait(0.3);
  game.Shot("survey-3");
  game.Tap("Age/Continue");
  game.Wait(1);
  EXPECT_EQ(completions, 1);
  EXPECT_THAT(Bodies(),
              Contains(HasSubstr(R"([{"Question":"age","Answer":"25"},{"Question":"gender","Answer":"female"}])")));
}

TEST_F(DecisionsTest, AnAccountIsDeletedWithAReasonAndKeptAfterAll) {
  Game& game = Play();
  ResponseData refusal;
  refusal.Error.Code = BackendErrorCodes::PlayerAccountWasScheduledForDeletion;
  // Hands the refusal straight to the backend's response handling, as if a server answer had
  // carried this error code, which is what brings up the popup.
  VornethBehavior<MainContext>::Context()->Backend->HandleResponseData(refusal);
  WaitFor(game, "DeleteAccountPopup/Close");
  game.Shot("delete-1");
  TapAll(game, {"Info/Privacy", "Info/Continue"});
  EXPECT_EQ(game.Lines.back(), "Opened " + Server().Address() + "/privacy");
  EXPECT_FALSE(game.Shows("Reasons/Continue"));
  // The second choice replaces the first, so the request must later carry reason 3. Until a reason
  // is chosen there is no way to continue.
  TapAll(game, {"Reason1", "Reason3"});
  game.Shot("delete-2");
  TapAll(game, {"Reasons/Continue"});
  game.Shot("delete-confirm");
  // Only a request whose body names Game:DeleteAccount gets error 77; others get 0, so the failure
  // hits the confirmation and not some unrelated request sent meanwhile.
  Server().Spoil([](const server::Request& request) {
    return server::AnswerFault{.ErrorCode = request.Body.find("Game:DeleteAccount") == std::string::npos ? 0 : 77};
  });
  TapAll(game, {"Confirmation/Continue"});
  ASSERT_TRUE(game.StepUntil([&] { return game.Find<GenericInfoPopupBehaviour>() != nullptr; }, 100));
  game.Wait(0.6);
  game.Shot("delete-refused");
  // Escape closes the error message, and the confirmation beneath it is still there to be tapped
  // again.
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  _log.Clear();
  Server().Spoil([](const server::Request&) { return server::AnswerFault{}; });
  TapAll(game, {"Confirmation/Continue"});

  WaitFor(game, "DeleteAccountPopup/Countdown");
  game.Shot("delete-3");
  EXPECT_THAT(Bodies(), Contains(HasSubstr(R"("Reason":3)")));
  // The countdown cannot be dismissed: it has no Close button, and Escape leaves it standing.
  game.Press(engine::Key::Escape);
  game.Wait(0.6);
  EXPECT_FALSE(game.Shows("DeleteAccountPopup/Close"));
  EXPECT_THAT(game.Texts("Countdown/Days"), ElementsAre("14 days"));
  // Of 14 days, 13.5 pass. The remaining half day is rounded up and shown as "1 day", in the
  // singular.
  game.Skip(13.5 * 86400);
  game.Step();
  EXPECT_THAT(game.Texts("Countdown/Days"), ElementsAre("1 day"));
  game.Tap("Countdown/Continue");
  EXPECT_TRUE(game.StepUntil([&] { return GetStartStatus() == StartStatus::Loaded; }));
}

TEST_F(DecisionsTest, ConsentIsAskedForAtTheStartInTheServersWords) {
  Game& game = Play(R"({"tracking_authorization": {"OpenNextAt": "@00:00:00", "Variant": 2}})");
  WaitFor(game, "TrackingPopup");
  EXPECT_THAT(game.Texts("TrackingPopup/Question"), ElementsAre(LocalizationProvider::Translate("TRACKING_2")));
  game.Shot("consent");
  game.Tap("TrackingPopup/Close");
  EXPECT_THAT(SentCommands(), ElementsAre("TrackingAuthorization:Postpone {}"));
  // The body is matched letter for letter, spelling of the action included. It must carry a
  // DeviceId field without containing the device's own id in plain form.
  EXPECT_THAT(Bodies(), Contains(testing::AllOf(HasSubstr(R"({"Action":"preseneted","Variant":2,"DeviceId":)"),
                                                Not(HasSubstr(engine::Engine::Get().GetDevice().Id())))));
}

TEST_F(DecisionsTest, WhenTheDeletionIsDueARestartBeginsANewGame) {
  Game& game = Play();
  // A copy, so that it can still be compared after the restart has brought up another game.
  const std::string before = game.Get<IPlayerModel>()->Id();
  auto& application = dynamic_cast<GameApplication&>(*game.Presentation().Application());
  // The result is not awaited, so the wait below gives the request time to be answered before the
  // restart.
  application.Backend()->SendApiCommandAsync(DeleteAccountInput{1}).Forget();
  game.Wait(1);
  application.Restart();
  WaitFor(game, "DeleteAccountPopup/Countdown");
  EXPECT_TRUE(game.Shows("Countdown/Continue") && !game.Shows("Countdown/Back"));
  // Before the term ends only Continue is offered, after it only Back. With the full 14 days gone,
  // Back leads into a new game with another player id.
  game.Skip(14 * 86400);
  game.Step();
  EXPECT_THAT(game.Texts("Countdown/Days"), ElementsAre("0 days"));
  EXPECT_FALSE(game.Shows("Countdown/Continue"));
  game.Tap("Countdown/Back");
  ASSERT_TRUE(game.StepUntil([&] { return GetStartStatus() == StartStatus::Loaded; }));
  game.Wait(1);
  game.Shot("deleted");
  EXPECT_NE(game.Get<IPlayerModel>()->Id(), before);
}

TEST_F(DecisionsTest, AnUnknownOrUsedGiftCodeIsRefusedAndCanBeCorrected) {
  Game& game = Play();
  // TERN is unknown, " gull " is good despite its case and spaces, and GULL then fails because it
  // is the same code, now used. The order of the entries therefore matters.
  for (const auto& [code, isGood] : {std::pair{"TERN", false}, {" gull ", true}, {"GULL", false}}) {
    SCOPED_TRACE(code);
    const auto popup = game.Presentation().PopupManager->Show<RedeemGiftCodePopupBehaviour>();
    game.Wait(0.6);
    popup->RedeemCode->Text = code;
    popup->RedeemCode->OnSubmitted.Invoke(code);
    WaitFor(game, isGood ? "ClaimGiftPopup" : "GiftCodePopup/Error");
    game.Shot(isGood ? "gift-code-good" : "gift-code-bad");
    // The code travels exactly as typed, spaces included, and each attempt sends it once.
    EXPECT_THAT(Bodies(), Contains(HasSubstr(std::string(R"("Code":")") + code + '"')).Times(1));
    if (isGood) game.Tap("ClaimGiftPopup/Claim");
    game.Wait(0.6);
    // After a refusal the popup stays open for another try; only a good code closes it.
    EXPECT_EQ(game.Shows("GiftCodePopup"), !isGood);
  }
  EXPECT_THAT(SentCommands(), ElementsAre(HasSubstr("Gift:")));
  _log.Clear();
}

TEST_F(DecisionsTest, AnOfferOfTheWallEndsInAClaimAndItsPromotionComesWithTime) {
  const auto open = [](Game& game) {
    game.Presentation().OfferWallManager->Init("city");
    game.Presentation().PopupManager->Open<OfferWallPopupBehaviour>()->Init();
    game.Wait(0.6);
  };
  {
    Game& game = Play(R"({"player": {"PlayerLevel": 5}})");
    const auto gems = [&] { return game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Gems); };
    const std::int32_t before = gems();
    open(game);
    game.Shot("offer-wall-city");
    EXPECT_FALSE(game.Shows("OfferWallPopup/Promotion"));
    game.Tap("OfferWallPopup/Show");
    game.Wait(1.5);
    game.Shot("advertisement");
    // The path names the popup's own button, but the advertisement lies on top and must take the
    // tap. That is why the popup is still expected after the claim appears.
    game.Tap("OfferWallPopup/Close");
    WaitFor(game, "ClaimGiftPopup");
    EXPECT_TRUE(game.Shows("OfferWallPopup")) << "the advertisement has taken the tap";
    game.Shot("offer-wall-claim");
    game.Tap("ClaimGiftPopup/Claim");
    EXPECT_THAT(SentCommands(), ElementsAre(HasSubstr("OfferWall:Claim")));
    EXPECT_EQ(gems(), before + 5);
    const DateTime start = game.Presentation().Definitions().Get<OfferWallPromotionDefinition>().at(0)->PromotionStart;
    // Moves the clock to one hour after the promotion starts, so the second session below begins
    // while it runs and its timer reads "22h".
    game.Skip((start - game.Presentation().ServerTime()).TotalSeconds() + 3600);
  }
  Game& game = Play();
  game.Wait(3);
  EXPECT_FALSE(game.Shows("ClaimGiftPopup")) << "the reward was claimed";
  game.Presentation().PopupManager->CloseAll();
  open(game);
  game.Shot("offer-wall-promotion");
  EXPECT_THAT(game.Texts("OfferWallPopup/Timer"), ElementsAre(HasSubstr("22h")));
  // Once the wall has been opened the count must be 0, even though the promotion is still running.
  EXPECT_EQ(game.Get<IShopModel>()->CountOfferWallPromotions(PlayerMemory(game.Presentation())), 0);
  const std::int32_t before = game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Gems);
  game.Tap("OfferWallPopup/Show");
  WaitFor(game, "ClaimGiftPopup");
  game.Tap("ClaimGiftPopup/Claim");
  // The same offer gave 5 gems in the first session; the promotion doubles that to 10.
  EXPECT_EQ(game.Get<IWarehouseModel>()->GetAmount(SpecialArticles::Gems), before + 2 * 5);
}

TEST_F(DecisionsTest, TheQuestionWhereThePlayerHeardOfUsNeedsAnAnswer) {
  Game& game = Play();
  engine::SceneObject& form = Stage(game, R"({"Name": "Form", "Rect": {"SizeDelta": [700, 500]},
    "Components": [{"Type": "DemographicQnBehaviour", "_processingConditionsButton": "#Link"}], "Children": [
      {"Name": "Link", "Template": "templates/questionnaires/Link", "Active": false},
      {"Name": "Source", "Template": "templates/questionnaires/Step",
       "Components": [{"Type": "GameSourceSelectionBehaviour", "_isInitial": true, "_mainHolder": "#Source",
         "_backButton": "#Back", "_continueButton": "#Continue", "_goToNext": "AgeSelection",
         "_toggleGroupUIManager": {"_toggleButtons": ["#Friend", "#Store"]}}],
       "Children": [{"Name": "Friend", "Template": "templates/questionnaires/Reason", "Rect": {"AnchoredPosition": [0, 70]}},
                    {"Name": "Store", "Template": "templates/questionnaires/Reason"}]}]})");
  DemographicQnBehaviour& questionnaire = *form.GetComponent<DemographicQnBehaviour>();
  questionnaire.Init({});
  game.Step();
  EXPECT_FALSE(game.Shows("Source/Continue"));
  TapAll(game, {"Source/Friend", "Source/Store"});
  // Store, the second entry of _toggleButtons, replaces Friend and gives 2, so the answers count
  // from 1.
  EXPECT_EQ(questionnaire.Parameters().OutputFrom, 2);
  TapAll(game, {"Source/Continue"});
  EXPECT_FALSE(game.Shows("Form/Source"));
}

}  // namespace
