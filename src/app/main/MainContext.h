#pragma once
#include <memory>
#include <string>

#include "app/main/ErrorResponseDataHandler.h"
#include "app/main/KibanaLogHandler.h"
#include "app/main/NotificationsService.h"
#include "app/main/SessionInfo.h"
#include "backend/cloud/VornethCloudAuth.h"
#include "backend/cloud/VornethRealtimeDB.h"
#include "backend/commands/CommandsExecutor.h"
#include "backend/commands/CommandsProcessor.h"
#include "backend/facade/BackendFacade.h"
#include "backend/login/LoginContext.h"
#include "backend/tracking/AttributionService.h"
#include "backend/tracking/DwhService.h"
#include "backend/tracking/EventTracking.h"
#include "engine/tasks/Ongoing.h"
#include "framework/application/ModuleContext.h"
#include "model/core/GameModelContext.h"

/// The server link and the services around it. It drives the link in every frame and gives the models the server's
/// clock.
class MainContext : public ModuleContext, public IUpdateContext {
 public:
  struct OnLoginSucceded : IEvent {};

  MainContext();
  ~MainContext() override;
  void Init() override;
  void Dispose() override;
  void TickUpdate() override;

  // The steps of a start, in this order.
  engine::Task<ResponseData> GetEndpoints();
  engine::Task<LoginResponse> Login();
  /// Beside the others; the game goes on without it, and may try again.
  engine::Task<> CheckAndSignInCloud();
  /// Brings the game data up to date, starts the game on the server and builds the models from the player's state.
  /// False when that failed; the player has been told.
  engine::Task<bool> Finish();
  void PostStartInitialization();
  /// Without a word to the player, unless the account is linked already.
  void CheckAndTryRestoreAccount();

  DateTime ServerTime() const { return Backend->GetTime(); }
  /// Signed in, and the chat can be used.
  bool IsCloudReady() const { return CloudAuth->IsSignedIn() && CloudDB != nullptr; }
  /// Whether the player is linked to an account of the phone's games service.
  bool IsAccountConnected() const;
  /// From now on the game server learns of the player's commands. A second call changes nothing.
  void InjectNetworkProcessor();
  bool IsNetworkProcessorInjected() const { return _commandsProcessor != nullptr; }
  ErrorResponseDataHandler& GetErrors() const { return *_responseDataHandler; }

  ::SessionInfo SessionInfo;
  std::unique_ptr<BackendFacade> Backend;
  std::unique_ptr<::EventTracking> EventTracking;
  ::AttributionService AttributionService;
  std::unique_ptr<::NotificationsService> NotificationsService;
  std::unique_ptr<VornethCloudAuth> CloudAuth;
  /// None until this session's player is signed in to the cloud.
  std::unique_ptr<VornethRealtimeDB> CloudDB;

 private:
  class GameServices;
  /// Outlives the application: a refusal makes it restart.
  struct RefusedLink {
    std::string Url;
  };

  GameApplication& Application() const;
  void SetUpBackend();
  void ApplyOverrides();
  void ProcessApplicationUrl(const std::string& url);
  engine::Task<> LoadAndWriteDefinitions();
  engine::Task<> StartGame();
  void OnGameModelInitialized(const GameModelContext::OnInitialized& event);
  void OnPushTokenReceived(const std::string& token);

  engine::Ref<GameModelContext> _gameModelContext;
  std::unique_ptr<GameServices> _gameServices;
  std::unique_ptr<DwhService> _dwhService;
  std::unique_ptr<CommandsExecutor> _commandsExecutor;
  std::unique_ptr<ErrorResponseDataHandler> _responseDataHandler;
  std::unique_ptr<LoginContext> _loginContext;
  std::unique_ptr<KibanaLogHandler> _kibanaLogHandler;
  std::unique_ptr<CommandsProcessor> _commandsProcessor;
  std::string _apiUrl;
  engine::Ongoing _signingInCloud;
};
