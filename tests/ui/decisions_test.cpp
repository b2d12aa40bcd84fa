#include "app/main/MainContext.h"
#include "app/managers/PopupManager.h"
#include "app/managers/RateBoxManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "ui/questionnaires/DemographicSurveyPopupBehaviour.h"

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

class DecisionsTest : public GameTest {
 protected:
  static void WaitFor(Game& game, std::string_view popup) {
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows(popup); }, 300)) << popup;
    game.Wait(0.6);
  }
  static void TapAll(Game& game, std::initializer_list<std::string_view> paths) {
    for (const std::string_view path : paths) {
      game.Tap(path);
      game.Step();
    }
  }
  std::vector<std::string> Bodies() {
    std::vector<std::string> bodies;
    for (const server::Request& request : Server().Requests()) bodies.push_back(request.Body);
    return bodies;
  }
};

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
  game.Presentation().RateBoxManager->CheckAndTryToOpenRateBox();
  game.Wait(2);
  EXPECT_FALSE(game.Shows("RateBoxPopup"));
  ASSERT_EQ(game.Shows("RateBoxRewardPopup"), GetParam().IsRewarded);
  if (GetParam().IsRewarded) {
    EXPECT_THAT(game.Texts("RateBoxRewardPopup"), Contains("10x"));
  }
}

INSTANTIATE_TEST_SUITE_P(Buttons, RatingTest,
                         testing::Values(RatingCase{"Yes", "RateBox:Accept {}", true},
                                         RatingCase{"No", "RateBox:Reject {}", false},
                                         RatingCase{"Close", "RateBox:Postpone {}", false}));

TEST_F(DecisionsTest, TheSurveyNeedsConsentAndAnAge) {
  Game& game = Play();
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
  TapAll(game, {"Conditions/Continue", "ReadConditions"});
  EXPECT_FALSE(game.Shows("Conditions/Continue"));
  TapAll(game, {"Conditions/Back"});
  game.Shot("survey-2");
  TapAll(game, {"Female", "Age/Continue", "Key0", "Key5"});
  EXPECT_EQ(completions, 0);
  EXPECT_THAT(game.Texts("Years"), ElementsAre("_5"));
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
  VornethBehavior<MainContext>::Context()->Backend->HandleResponseData(refusal);
  WaitFor(game, "DeleteAccountPopup/Close");
  game.Shot("delete-1");
  TapAll(game, {"Info/Continue"});
  EXPECT_FALSE(game.Shows("Reasons/Continue"));
  TapAll(game, {"Reason1", "Reason3"});
  game.Shot("delete-2");
  TapAll(game, {"Reasons/Continue", "Confirmation/Continue"});

  WaitFor(game, "DeleteAccountPopup/Countdown");
  game.Shot("delete-3");
  EXPECT_THAT(Bodies(), Contains(HasSubstr(R"("Reason":3)")));
  EXPECT_FALSE(game.Shows("DeleteAccountPopup/Close"));
  EXPECT_THAT(game.Texts("Countdown/Days"), ElementsAre("14 days"));
  game.Skip(13.5 * 86400);
  game.Step();
  EXPECT_THAT(game.Texts("Countdown/Days"), ElementsAre("1 day"));
  game.Tap("Countdown/Continue");
  EXPECT_TRUE(game.StepUntil([&] { return GetStartStatus() == StartStatus::Loaded; }));
}

TEST_F(DecisionsTest, ConsentIsAskedForAtTheStartInTheServersWords) {
  Game& game = Play(R"({"tracking_authorization": {"OpenNextAt": "@00:00:00", "Variant": 2}})");
  WaitFor(game, "TrackingPopup");
  EXPECT_THAT(game.Texts("TrackingPopup/Body"), ElementsAre(LocalizationProvider::Translate("TRACKING_2")));
  game.Tap("TrackingPopup/Close");
  EXPECT_THAT(SentCommands(), ElementsAre("TrackingAuthorization:Postpone {}"));
}

}  // namespace
