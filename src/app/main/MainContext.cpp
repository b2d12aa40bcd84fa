/*
 * Builds the link to the server and the services that depend on it, then keeps them running. Init
 * creates them in an order in which each finds what it needs: the backend first, then tracking,
 * the models' services, login and the log handler. Once the models report that they are built, the
 * command processor is plugged in, and from then on the player's commands reach the backend.
 * TickUpdate moves the link on in every frame, and Dispose takes the parts down again.
 */
#include "app/main/MainContext.h"

#include "app/main/DeveloperOverrides.h"
#include "app/main/RestoreAccountController.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/startup/GameApplication.h"
#include "app/startup/Terminal.h"
#include "backend/facade/LeaderBoardSource.h"
#include "backend/http/Url.h"
#include "backend/login/LoginHandler.h"
#include "backend/tracking/Pseudonym.h"
#include "engine/device/Device.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"
#include "model/competitions/CompetitionModel.h"
#include "ui/framework/game/dialogs/ConnectionLostWarningBehaviour.h"
#include "utils/files/FileUtils.h"

/// What the models ask for.
class MainContext::GameServices final : public IGameServices {
 public:
  GameServices(BackendFacade& backend, const GameApplication& application)
      : _backend(backend), _application(application) {}
  DateTime ServerTime() const override { return _backend.GetTime(); }
  std::string DeviceId() const override { return engine::Engine::Get().GetDevice().Id(); }
  engine::Ref<ILeaderBoardSource> LeaderBoards() const override { return _leaderBoards.get(); }
  void ShowTemporaryDispatcherNotification() override {
    // Looked up at the call, so this object can be built without touching the presentation.
    _application.GetContext<PresentationContext>().PlayerPrefsManager->SetTemporaryDispatcherNotificationVisibility(
        true);
  }

 private:
  BackendFacade& _backend;
  const GameApplication& _application;
  // Built from _backend, so it has to stay declared below it: members are initialised in the order
  // of their declaration.
  std::unique_ptr<ILeaderBoardSource> _leaderBoards = std::make_unique<LeaderBoardSource>(_backend);
};

// Defined here, where GameServices is complete; the header only declares it, and a unique_ptr
// can't destroy an incomplete type.
MainContext::MainContext() = default;
MainContext::~MainContext() = default;

GameApplication& MainContext::Application() const { return GameApplication::Of(*this); }

void MainContext::Init() {
  const EnvironmentDefinition& environment = Application().AppConfig.GetCurrentEnv();
  engine::Logger::SetVerbose(environment.Logging > LogLevel::Warning);
  CloudAuth = std::make_unique<VornethCloudAuth>(EventAggregator());
  _gameModelContext = &Application().GetContext<GameModelContext>();
  // Once, because the handler triggers the same event again for the others and must not answer its
  // own echo.
  EventAggregator()->RegisterOnce(engine::Bind<&MainContext::OnGameModelInitialized>(this));
  SetUpBackend();
  _dwhService = std::make_unique<DwhService>(CommonHeadersHandler{Backend->CommonHeaders()});
  EventTracking = std::make_unique<::EventTracking>(*_dwhService);
  _gameServices = std::make_unique<GameServices>(*Backend, Application());
  _gameModelContext->SetServices(_gameServices.get());
  Scheduler()->SetServerClock([models = _gameModelContext] { return models->ServerTime(); });
  _loginContext = std::make_unique<LoginContext>(*Backend);
  engine::Engine::Get().GetPhone().Crashes->SetValue("deviceId", PseudonymOf(Backend->DeviceId()));
  _kibanaLogHandler = std::make_unique<KibanaLogHandler>(environment.Logging, *Backend);
  NotificationsService = std::make_unique<::NotificationsService>(*_gameModelContext);
  // The configured address is set first, as ApplyOverrides may replace it. Both calls below may
  // use _loginContext, so it has to exist by now.
  _apiUrl = Application().AppConfig.GetApiUrl();
  ApplyOverrides();
  ProcessApplicationUrl(engine::Engine::Get().Options().LaunchUrl);
}

void MainContext::SetUpBackend() {
  const AppConfig& config = Application().AppConfig;
  const auto store = static_cast<std::int64_t>(config.GetClientStore());
  ClientInformation client;
  client.Store = reflect::TypeOf<StoreType>().NameOf(store);
  client.Version = config.GetClientVersion();
  // The handler is made before the backend, which gets a plain pointer to it. The context keeps
  // the ownership of the handler and of the executor that follows it in the chain.
  _responseDataHandler = std::make_unique<ErrorResponseDataHandler>(&Application());
  Log::Debug("Creating command executor");
  _commandsExecutor = CreateCommandsExecutor(*_gameModelContext);
  _responseDataHandler->SetSuccessor(_commandsExecutor.get());
  Backend = std::make_unique<BackendFacade>(
      config.GetCurrentEnv().DefaultLogEndpointUrl, client, _responseDataHandler.get(), [this](DateTime time) {
        Terminal::Say("The line to the server is slow; the game goes on and tries again.");
        EventAggregator()->Trigger(ConnectionLostWarningBehaviour::ConnectionLostWarningEvent{{}, time});
      });
}

// Starts from the device's own id, which a file of overrides replaces. If the resulting id is
// empty, the backend keeps the one it has; an empty ApiUrl in the file leaves the configured
// address in place.
void MainContext::ApplyOverrides() {
  std::string deviceId = engine::Engine::Get().GetDevice().Id();
  const std::filesystem::path file = FileUtils::GetPersistentPath(DeveloperOverrides::FileName);
  if (const auto overrides = DeveloperOverrides::Read(file)) {
    deviceId = overrides->DeviceId;
    if (!overrides->ApiUrl.empty()) {
      _apiUrl = overrides->ApiUrl;
      // The game that could remove the file may never start with that server.
      Terminal::Say("The server is chosen by " + file.string() + "; delete that file to go back to the usual one.");
    }
    if (overrides->ForceDeviceIdLogin) _loginContext->ForceDeviceId();
  }
  if (!deviceId.empty()) Backend->SetDeviceId(deviceId);
}

void MainContext::ProcessApplicationUrl(const std::string& url) {
  // Login remembers a link whose token the server turned down. Without this check a restart would
  // take the same launch link and fail again.
  if (url.empty() || url == engine::Engine::Get().Service<RefusedLink>().Url) return;
  // A link may hold a login token: only where it leads is logged.
  const std::optional<Url> link = Url::Parse(url);
  Log::Debug("Application.absoluteURL=" + (link ? link->Scheme + "://" + link->Host : std::string("?")));
  if (!link) return;
  const std::vector<std::string>& hosts = Application().AppConfig.GetLinkHosts();
  // A link in one of the game's own schemes is taken whatever its host, an https link only if its
  // host is in the list. An http link to a listed host is ignored.
  const bool isOwnScheme = link->Scheme == "kelmoor" || link->Scheme == engine::Engine::Get().Options().Identifier;
  const bool isOwnHost = link->Scheme == "https" && std::find(hosts.begin(), hosts.end(), link->Host) != hosts.end();
  if (isOwnScheme || isOwnHost) _loginContext->TryProcessImpersonateLink(url);
}

void MainContext::TickUpdate() {
  Backend->Update(engine::Time::FrameTime());
  _responseDataHandler->KeepErrorShown();
}

void MainContext::Dispose() {
  // The log handler goes first, because it sends through the backend. The check below covers a
  // context that is disposed before Init has made one.
  _kibanaLogHandler.reset();
  if (Backend) Backend->Dispose();
  _commandsProcessor.reset();
}

bool MainContext::IsAccountConnected() const {
  const auto session = Backend->GetSessionData();
  // Without a session the player counts as not connected.
  return session != nullptr && LoginHandler::IsAccountConnected(session->LoginTypes);
}

void MainContext::CheckAndTryRestoreAccount() {
  if (!IsAccountConnected()) RestoreAccountController(Application()).Init(true);
}

void MainContext::InjectNetworkProcessor() {
  if (IsNetworkProcessorInjected()) return;
  _commandsProcessor = std::make_unique<CommandsProcessor>(*Backend);
  // The models only borrow the processor. That _commandsProcessor is set is also the mark that the
  // injection has been done.
  _gameModelContext->CommandProcessor().InjectNetworkProcessor(_commandsProcessor.get());
}

void MainContext::OnGameModelInitialized(const GameModelContext::OnInitialized&) {
  Log::Debug("GameModel Initialized!");
  // The senders are set up before the processor can pass any command to the backend.
  Backend->InitSenders();
  InjectNetworkProcessor();
  for (const auto& competition : _gameModelContext->Get<CompetitionModel>()->Competitions()) {
    EventTracking->SendInitializeMinieventEvent({competition->Id()});
  }
  // Once more in the next frame, for those who came while the models were built.
  EventAggregator()->TriggerAsync(GameModelContext::OnInitialized{});
}

void MainContext::PostStartInitialization() {
  NotificationsService->Initialize();
  // Login has to be done by now: it is what fills SessionInfo.LoginData.
  AttributionService.Init(SessionInfo.LoginData.PlayerId);
  EventTracking->SendSystemInfo();
  EventTracking->SendAdvertisingIdentifier();
  EventTracking->SendCapabilities();
  engine::PhoneServices& phone = engine::Engine::Get().GetPhone();
  // Added before Start, so that a token that comes at once is not missed.
  phone.Push->TokenReceived.Add(engine::Bind<&MainContext::OnPushTokenReceived>(this));
  phone.Push->Start();
}

void MainContext::OnPushTokenReceived(const std::string& token) {
  Log::Debug("Push token received");
  // In a foreign session the token is dropped, so this device is not entered for another player's
  // notifications. Otherwise it is sent without waiting for the result.
  if (!Backend->IsForeignSession) Backend->StoreNotificationToken(token).Forget();
}
