/*
 * Plays a game, as a rule with a single job in it, and checks what the job card, its badges and
 * the send popup make of that job. Tests describe the job as a JSON fragment, which PlayWith
 * pastes into the starting state; ShowCard then goes through the HUD, while OpenJob navigates
 * straight to the location. Time is skipped or commands are processed without the interface, and
 * the visible texts and objects are compared afterwards. Requirement elements are also staged
 * alone from their templates.
 */
#include <fmt/format.h>

#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainCommands.h"
#include "support/game/GameTest.h"
#include "support/game/Stage.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/jobs/JobTrainRequirementItemBehaviour.h"

using testing::ElementsAre;
using testing::StartsWith;

namespace {

class JobPanelsTest : public GameTest {
 protected:
  /// With one job at the lighthouse; `job` says what it wants.
  Game& PlayWith(std::string_view job, std::string_view more = "") {
    // The text is a fmt format, so literal braces are doubled. `job` follows a comma inside the
    // job object and must not be empty; `more` stands after the closed jobs section and has to
    // bring its own leading comma.
    return Play(
        fmt::format(R"({{"jobs": {{"Jobs": [{{"Id": "a", "Slot": 1, "JobLocationId": 1, "JobLevel": 1, "Multiplier": 1,
      "TravelTime": "00:10:00", "Reward": {{"Items": [{{"Id": 8, "Value": 1, "Amount": 9}}, {{"Id": 4, "Value": 5, "Amount": 1}}]}},
      {}}}]}} {}}})",
                    job, more));
  }
  static Shared<JobData> TheJob(Game& game) { return game.Get<IJobModel>()->GetJobs().front(); }
  static void ShowCard(Game& game) {
    game.Tap("Hud/Jobs");
    game.Wait(0.7);
  }
  static void OpenJob(Game& game) {
    game.Presentation().ScreenNavigatorManager->NavigateToLocation(6, {.OpenLocation = true, .ZoomIn = true});
    // The way there takes a varying time, so this steps until the card is shown and the transition
    // is gone, with 100 as the limit. ASSERT_TRUE needs a function that returns void.
    ASSERT_TRUE(game.StepUntil([&] { return game.Shows("JobCard") && !game.Shows("ScreenTransitionPopup"); }, 100));
    game.Wait(1);
  }
  static constexpr const char* Timber = R"("RequiredArticle": {"Id": 100, "Amount": 40})";
};

TEST_F(JobPanelsTest, ACardShowsItsDemandsAndItsRewards) {
  // A region of 1000 is shown as 1, power 25 as it is, and train 2 by its name. The unknown fourth
  // kind adds no text to the card, unlike the single badge, which prints its bare value.
  Game& game = PlayWith(std::string(Timber) + R"(, "Requirements": [{"Type": "region", "Value": 1000},
    {"Type": "power", "Value": 25}, {"Type": "specific_train_id", "Value": 2}, {"Type": "unheard_of", "Value": 7}])");
  ShowCard(game);
  game.Shot("job-demands");
  EXPECT_THAT(game.Texts("JobCard/Demands"), ElementsAre("1", "25", "Plover"));
  EXPECT_THAT(game.Texts("JobCard/Suitable"), ElementsAre(testing::EndsWith(" 0")));
  EXPECT_THAT(game.Texts("JobCard/Reward"), ElementsAre("9", "Grey Heron"));

  const auto wanted = Stage(game, R"({"Template": "templates/jobs/WantedTrain"})", "Popups")
                          .GetComponent<JobTrainRequirementItemBehaviour>();
  wanted->Init(*TheJob(game));
  EXPECT_THAT(game.Texts("WantedTrain"), ElementsAre("Plover", "25"));
}

TEST_F(JobPanelsTest, AJobThatEndsTakesItsPopupAlong) {
  Game& game = PlayWith(std::string(Timber) + R"(, "ExpirationTime": "@00:10:00")");
  OpenJob(game);
  // The job expires after ten minutes, 600 seconds, so 601 is just past its end.
  game.Skip(601);
  game.Wait(1.2);
  EXPECT_FALSE(game.Shows("SendToJobPopup"));
}

TEST_F(JobPanelsTest, ABadgeShowsAnyDemandButAParticularTrain) {
  Game& game = PlayWith(Timber);
  const auto badge = Stage(game, R"({"Name": "It", "Template": "templates/jobs/AnyDemand"})")
                         .GetComponent<JobRequirementItemBehaviour>();
  // Relative regions count from region 1 here: 1 gives 2, and -4 would give -3 but is held at 1.
  // An unknown kind falls back to its number.
  const std::pair<JobRequirementData, const char*> cases[] = {{{"region", 3}, "3"},
                                                              {{"relative_region", 1}, "2"},
                                                              {{"relative_region", -4}, "1"},
                                                              {{"power", 45}, "45"},
                                                              {{"unheard_of", 7}, "7"}};
  for (const auto& [requirement, text] : cases) {
    badge->Init(requirement);
    EXPECT_THAT(game.Texts("It"), ElementsAre(text)) << requirement.Type;
  }
  EXPECT_THROW(badge->Init({"specific_train_id", 2}), std::logic_error);
  const auto wanted =
      Stage(game, R"({"Template": "templates/jobs/WantedTrain"})").GetComponent<JobTrainRequirementItemBehaviour>();
  // This job asks for an article only, so there is no wanted train to show and Init throws.
  EXPECT_THROW(wanted->Init(*TheJob(game)), std::logic_error);
}

TEST_F(JobPanelsTest, AnArticleOfALaterLevelLocksTheCard) {
  Game& game = PlayWith(R"("RequiredArticle": {"Id": 103, "Amount": 40})");
  ShowCard(game);
  game.Shot("job-locked");
  EXPECT_THAT(game.Texts("JobCard/Locked/Level"), ElementsAre(std::to_string(TheJob(game)->Article->LevelRequirement)));
  EXPECT_FALSE(game.Shows("JobCard/Requirements") || game.Shows("JobCard/Reward"));
  game.Tap("JobCard/Article");
  EXPECT_FALSE(game.Shows("ArticleInfoPopup"));
}

TEST_F(JobPanelsTest, AStoryEndsAtTheLastLevelOfItsPlace) {
  struct Panel : JobPanelBase {
    using JobPanelBase::IsLastJobFromLine;
  };
  Game& game = Play();
  const auto isLast = [&](int slot, int levelsLeft) {
    const auto session =
        MakeShared<JobSessionData>(JobSessionData{.JobLocationId = 1, .RequiredArticle = {100, 40}, .Slot = slot});
    const JobData job(session, game.Presentation().Definitions());
    // JobData shares this session, so the level can be set once the place, and with it MaxLevel,
    // is known. With levelsLeft 0 the job stands at the last level, with 1 just below it.
    session->JobLevel = job.JobLocation->MaxLevel - levelsLeft;
    return Panel::IsLastJobFromLine(job);
  };
  EXPECT_TRUE(isLast(3, 0));
  EXPECT_FALSE(isLast(3, 1));
  EXPECT_FALSE(isLast(1, 0)) << "an errand belongs to no story";
}

TEST_F(JobPanelsTest, AShortStockIsShownAndTheLastDispatcherBringsTheOfferOfAnother) {
  Game& game = PlayWith(Timber, R"(, "warehouse": {"Articles": [{"Id": 100, "Amount": 12}]})");
  OpenJob(game);
  // The job wants 40 but the warehouse holds 12, so the card offers to take 12.
  EXPECT_THAT(game.Texts("TrainCard/Cargo"), ElementsAre("-12"));
  EXPECT_FALSE(game.Shows("Info/Hire"));

  game.Tap("TrainCard/Send");
  for (const int train : {1, 2, 3}) game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{train, 1});
  game.Wait(1.5);
  EXPECT_THAT(game.Texts("Strip/Status"), ElementsAre(LocalizationProvider::Translate("GUI403")));
  game.Tap("Info/Hire");
  EXPECT_TRUE(game.Shows("ShopPopup"));
}

TEST_F(JobPanelsTest, ADispatchThatIsRefusedIsNotCelebrated) {
  Game& game = PlayWith(Timber, R"(, "warehouse": {"Articles": [{"Id": 100, "Amount": 12}]})");
  OpenJob(game);
  const auto cards = game.FindAll("TrainCard/Send");
  // The first tap brings up the confirmation. Train 1 then empties the stock before Confirm is
  // tapped, so the second dispatch is refused and the one command sent is that of train 1.
  game.Tap(*cards.back());
  game.Step(2);
  game.Presentation().ProcessCommand(DispatchTrainsToJobInput{.TrainId = 1, .JobLocationId = 1});  // takes all
  game.Tap("TrainCard/Confirm");
  EXPECT_FALSE(game.Shows("DispatcherSpent") || game.Shows("TrainCard/Confirm"));
  EXPECT_THAT(SentCommands(), ElementsAre(StartsWith("Train:DispatchToJob")));
  _log.Clear();
}

}  // namespace
