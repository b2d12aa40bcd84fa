/*
 * Plays the game against a test server that falls silent, sends faults or refuses one request, and
 * checks which dialogs the player meets and how the game gets out of them. A test starts a game,
 * bends the answers with HoldAnswers or Server().Spoil, lets time pass with Step, Wait and Skip,
 * and then looks for popups by their object path. Where a restart is expected, a Ref to the first
 * PresentationContext tells the old run from the new.
 */
#include "app/main/MainContext.h"
#include "app/screens/InputManager.h"
#include "app/startup/GameApplication.h"
#include "backend/login/TokenStorage.h"
#include "model/player/PlayerModel.h"
#include "model/trains/TrainCommands.h"
#include "server/GameServer.h"
#include "support/game/GameTest.h"
#include "ui/framework/game/dialogs/RestorePopupBehaviour.h"

namespace {

using testing::Contains;
using testing::HasSubstr;

using ServerDialogsTest = GameTest;

TEST_F(ServerDialogsTest, ALostConnectionCountsDownToARestartThatNoFilterBlocks) {
  Game& game = Play();
  const engine::Ref<PresentationContext> firstRun = &game.Presentation();
  HoldAnswers(600);
  game.Presentation().ProcessCommand(DispatchTrainToDestinationInput{.TrainId = 1, .DestinationId = 1});
  const BackendFacade& backend = *VornethBehavior<MainContext>::Context()->Backend;
  // Gives the warning half a minute of one-second steps to be set; the ASSERT then separates a
  // missing warning from a missing panel.
  for (int second = 0; second < 30 && !backend.IsLostConnectionWarningSet(); ++second) game.Step(1, 1);
  ASSERT_TRUE(backend.IsLostConnectionWarningSet());
  game.Step(29, 0);
  EXPECT_FALSE(game.Shows("ConnectionWarning/Panel"));
  game.Step(33, 0);
  EXPECT_THAT(game.Texts("ConnectionWarning/Panel"), Contains("60"));

  game.Presentation().InputManager->DisableUserInteractions();
  game.Skip(300);  // asleep
  game.Step(30, 0);
  // The 300 seconds asleep are not taken off the countdown: it still stands at 60.
  EXPECT_THAT(game.Texts("ConnectionWarning/Panel"), Contains("60"));
  game.Wait(61);
  game.Step(30, 0);
  EXPECT_FALSE(game.Shows("ConnectionWarning/Panel"));
  game.Presentation().PopupManager->CloseAll();
  game.Wait(0.3);
  EXPECT_THAT(game.Texts("ServerErrorPopup"), Contains(HasSubstr("does not answer")));
  // User interactions have been disabled since before the sleep, so the tap works only if that
  // does not hold back the error popup.
  game.Tap("ServerErrorPopup/Action");
  game.Skip(600);  // no frame waits for answers while the server holds one back
  // Loaded alone could already be true of the old run; the first context has to be gone as well.
  EXPECT_TRUE(game.StepUntil([&] { return !firstRun && GetStartStatus() == StartStatus::Loaded; }));
}

TEST_F(ServerDialogsTest, WhoeverOnlyLooksIsNotSentAwayByAServerThatComesBack) {
  Game& game = Play();
  Server().Spoil([](const server::Request&) { return server::AnswerFault{.Status = 503, .ErrorCode = 100}; });
  VornethBehavior<MainContext>::Context()->Backend->ForceHeartbeat();
  game.Wait(50);
  EXPECT_TRUE(game.Shows("ConnectionWarning/Panel"));
  // An empty function ends the faults.
  Server().Spoil({});
  game.Wait(15);
  EXPECT_FALSE(game.Shows("ConnectionWarning/Panel"));
  EXPECT_FALSE(game.Shows("ServerErrorPopup"));
  EXPECT_TRUE(VornethBehavior<MainContext>::Context()->Backend->IsCommandSenderActive());
}

TEST_F(ServerDialogsTest, ARefusedChoiceOfAccountKeepsTheTokenAndFreesTheScreen) {
  Game& game = Play();
  const std::optional<std::string> token = RememberMeTokenPlayerPrefsStorage().GetToken();
  RestoreResponseData<RestorePlayerDataContainer> accounts;
  accounts.CurrentPlayer = {{"1001", *token}, {1, 500, 5000}};
  accounts.RestoredPlayer = {{"77", "other"}, {12, 30, 81000}};
  game.Presentation().PopupManager->Open<RestorePopupBehaviour>()->Init(accounts);
  game.Wait(0.3);
  game.Shot("restore");
  EXPECT_THAT(game.Texts("RestorePopup/Restored"), testing::IsSupersetOf({"PID: 77", "12", "30", "81000"}));

  Server().Spoil([](const server::Request& request) {
    // Only requests with "restore" in their path are refused for maintenance.
    const bool isChoice = request.Path.find("restore") != std::string::npos;
    return server::AnswerFault{.ErrorCode = isChoice ? BackendErrorCodes::GameMaintenance : 0};
  });
  game.Tap("RestorePopup/Restored/Choose");
  EXPECT_TRUE(game.Presentation().InputManager->IsInteractionFilterActive());
  ASSERT_TRUE(game.StepUntil([&] { return game.Shows("ServerErrorPopup"); }));
  // The filter holds from the tap until the refusal is shown.
  EXPECT_FALSE(game.Presentation().InputManager->IsInteractionFilterActive());
  EXPECT_EQ(RememberMeTokenPlayerPrefsStorage().GetToken(), token);
  game.Wait(0.3);
  game.Shot("restore-refused");
  game.Tap("ServerErrorPopup/Action");
  game.Wait(1);
  EXPECT_TRUE(game.Shows("RestorePopup/Restored/Choose") && !game.Shows("ServerErrorPopup")) << "the game goes on";
}

TEST_F(ServerDialogsTest, KeepingTheCurrentAccountRestartsTheGameWithIt) {
  Game& game = Play();
  const engine::Ref<PresentationContext> firstRun = &game.Presentation();
  const std::string player = game.Get<IPlayerModel>()->Id();
  RestoreResponseData<RestorePlayerDataContainer> accounts;
  accounts.CurrentPlayer.RememberMeToken = *RememberMeTokenPlayerPrefsStorage().GetToken();
  accounts.RestoredPlayer = accounts.CurrentPlayer;
  // The stored token is spoilt on purpose: the same player comes back only if the choice writes
  // the account's token to storage before the restart.
  RememberMeTokenPlayerPrefsStorage().SaveToken("outdated");
  game.Presentation().PopupManager->Open<RestorePopupBehaviour>()->Init(accounts);
  game.Wait(0.3);
  game.Tap("RestorePopup/Current/Choose");
  ASSERT_TRUE(game.StepUntil([&] { return !firstRun && GetStartStatus() == StartStatus::Loaded; }));
  EXPECT_EQ(game.Get<IPlayerModel>()->Id(), player);
}

}  // namespace
