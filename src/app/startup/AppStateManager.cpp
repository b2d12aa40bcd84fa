/*
 * Leads the game from launch to the open harbour as a chain of states. Two strands run side by
 * side: finding the server and logging in, kept as _initSequenceTask, and loading the start scene.
 * FinishStart joins them by awaiting that task and then has the main context finish its data. The
 * model's OnInitialized event starts the loading of the game scenes, and the last of these to
 * arrive opens the game. Failures on the way lead to StateFatalError.
 */
#include "app/startup/AppStateManager.h"

#include <array>

#include "app/cloud/LocalizationUpdateManager.h"
#include "app/main/MainContext.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/settings/SettingsManager.h"
#include "app/startup/AppConfig.h"
#include "app/startup/Preloader.h"
#include "app/startup/Terminal.h"
#include "engine/frame/Engine.h"
#include "engine/frame/Time.h"
#include "engine/resources/Resources.h"
#include "engine/services/PhoneServices.h"
#include "framework/logging/Log.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"
#include "utils/scene/CoroutineStarter.h"

namespace {

constexpr std::array<const char*, 3> GameSceneNames{"UIScene", "WorldScene", "TutorialScene"};

engine::Scenes& GetScenes() { return engine::Engine::Get().GetScenes(); }

}  // namespace

AppStateManager::AppStateManager(MainContext& mainContext, PresentationContext& presentationContext)
    : _mainContext(mainContext), _presentationContext(presentationContext) {
  // These are the weights that the steps below hand to IncreasePreloadWeight one by one. A new
  // step needs its weight in both places, or the progress no longer fits its maximum.
  constexpr std::array Weights{
      Preloader::PRELOAD_STATE_WEIGHT_1_START_SCENE_LOADED, Preloader::PRELOAD_STATE_WEIGHT_2_INITIAL_DATA_LOADED,
      Preloader::PRELOAD_STATE_WEIGHT_3_GAME_SCENE, Preloader::PRELOAD_STATE_WEIGHT_3_LOAD_IN_GAME};
  Preloader::SetMaxPreloadWeight(Weights);
  _appState.MapState(engine::Bind<&AppStateManager::StateWaitingForInit>(this));
  _appState.MapState(engine::Bind<&AppStateManager::StateLoadScenes>(this));
  _appState.MapState(engine::Bind<&AppStateManager::StateStartSceneLoaded>(this));
  _appState.MapState(engine::Bind<&AppStateManager::StateLoadInGame>(this));
  _appState.MapState(engine::Bind<&AppStateManager::StateGameSceneLoaded>(this));
  _appState.MapState(engine::Bind<&AppStateManager::StateFatalError>(this));
  SwitchTo<&AppStateManager::StateWaitingForInit>();
}

// Before the game is loaded any fault counts. Afterwards only the first seconds do: with the game
// loaded at second 100, a fault is still fatal at 104 and ignored at 106. Without a popup layer
// nothing is recorded, so a later call can still report the fault.
void AppStateManager::CheckContent() {
  constexpr double SecondsOfArrival = 5;  // of the station and the city, in the open game
  const std::string& fault = engine::Engine::Get().GetResources().Fault();
  if (fault.empty() || (_isGameLoaded && engine::Time::Now() > _loadedAt + SecondsOfArrival)) return;
  // Without a popup layer the player could not read it yet.
  if (_presentationContext.PopupManager->HasActiveBehaviour()) FailFor(fault);
}

// Once _hasFailed is set, further damage is dropped, so that several broken scenes do not each
// raise an error.
void AppStateManager::FailFor(const std::string& damage) {
  if (_hasFailed) return;
  _mainContext.GetErrors().ProcessDamage(damage);
  _appState.SwitchToState(engine::Bind<&AppStateManager::StateFatalError>(this));
}

// The name is taken by value, as the coroutine can outlive the caller's temporary string. Callers
// forget the task, so nobody would see an exception from it; a failure therefore goes to FailFor
// here. Cancellation is no failure and is passed on, and its handler has to stand before the
// general one.
engine::Task<> AppStateManager::LoadScene(std::string name) {
  try {
    const engine::Task<engine::Ref<engine::Scene>> loading = GetScenes().LoadInBackground(std::move(name));
    co_await loading;
  } catch (const engine::TaskCancelled&) {
    throw;
  } catch (const std::exception& failure) {
    FailFor(failure.what());
  }
}

void AppStateManager::StateWaitingForInit() {
  Log::Debug("StateWaitingForInit");
  // Started before the scene is loaded, so that the server can answer meanwhile. The task is kept
  // for FinishStart, which takes its result.
  _initSequenceTask = InitSequence();
  CoroutineStarter::Instance().StartCoroutine(WaitForInitializationFinish());
}

// Waits for the end of the frame only, not for InitSequence. The manager can be destroyed during
// that wait, which is why the reference is tested before any member is used.
engine::Routine AppStateManager::WaitForInitializationFinish() {
  const engine::Ref<AppStateManager> self = this;
  co_await engine::EndOfFrame();
  if (!self) co_return;  // the game has been started anew
  _mainContext.EventTracking->SendLoadTimeEvent(LoadStep::ApplicationInitFinished);
  SwitchTo<&AppStateManager::StateLoadScenes>();
}

// Login needs the addresses that GetEndpoints finds, so the order is fixed. A response without
// success is returned as it is, and FinishStart hands it to the error handling.
engine::Task<ResponseData> AppStateManager::InitSequence() {
  const engine::Task<ResponseData> findingServer = _mainContext.GetEndpoints();
  ResponseData response = co_await findingServer;
  if (!response.Success) co_return response;
  const engine::Task<LoginResponse> loggingIn = _mainContext.Login();
  const LoginResponse login = co_await loggingIn;
  if (!login.Success) co_return login;
  // Not awaited: the cloud may take its time without holding up the start.
  SignInCloud().Forget();
  engine::Engine::Get().GetPhone().Crashes->SetUserId(login.Data.PlayerId);
  ResponseData done;
  done.Success = true;
  co_return done;
}

engine::Task<> AppStateManager::SignInCloud() {
  const engine::Task<> signingIn = _mainContext.CheckAndSignInCloud();
  co_await signingIn;
  CheckAndDownloadLocalizations();
}

// Called from two sides, after the cloud sign-in and on entering StateLoadScenes, because either
// can come first. Whichever call finds the cloud signed in does the work, and IsFallbackDownloaded
// turns later ones away. The settings are loaded afterwards, so that the language is applied
// again.
void AppStateManager::CheckAndDownloadLocalizations() {
  LocalizationUpdateManager& updates = *_presentationContext.LocalizationUpdateManager;
  if (!_mainContext.CloudAuth->IsSignedIn() || updates.IsFallbackDownloaded) return;
  updates.DownloadUpdateForFallbackLanguage();
  _presentationContext.SettingsManager->LoadSavedValues();
}

void AppStateManager::StateLoadScenes() {
  CheckAndDownloadLocalizations();
  Log::Debug("StateLoadScenes");
  _mainContext.EventTracking->SendLoadTimeEvent(LoadStep::LoadStartSceneStarted);
  // Added before the loading begins, so that the event cannot be missed.
  GetScenes().OnLoaded.Add(engine::Bind<&AppStateManager::OnStartSceneLoaded>(this));
  LoadScene("StartScene").Forget();
}

void AppStateManager::OnStartSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  // The event comes for other scenes too; only the start scene moves the state on.
  if (scene.Name != "StartScene") return;
  Log::Debug("StartScene ready");
  GetScenes().OnLoaded.Remove(engine::Bind<&AppStateManager::OnStartSceneLoaded>(this));
  GetScenes().SetActive(scene);
  SwitchTo<&AppStateManager::StateStartSceneLoaded>();
  _mainContext.EventTracking->SendLoadTimeEvent(LoadStep::LoadStartSceneFinished);
  Preloader::IncreasePreloadWeight(Preloader::PRELOAD_STATE_WEIGHT_1_START_SCENE_LOADED);
}

void AppStateManager::StateStartSceneLoaded() {
  Log::Debug("StateStartSceneLoaded");
  FinishStart().Forget();
}

// Waits for the server strand, which may have ended long before or still be running. An exception
// and a response without success both end in StateFatalError but are reported by different calls;
// cancellation is passed on without a report.
engine::Task<> AppStateManager::FinishStart() {
  ResponseData response;
  std::exception_ptr failure;
  try {
    response = co_await _initSequenceTask;
  } catch (const engine::TaskCancelled&) {
    throw;
  } catch (...) {
    failure = std::current_exception();
  }
  if (failure) {
    _mainContext.GetErrors().ProcessException(failure);
    SwitchTo<&AppStateManager::StateFatalError>();
    co_return;
  }
  if (!response.Success) {
    _mainContext.GetErrors().HandleResponseData(response);
    SwitchTo<&AppStateManager::StateFatalError>();
    co_return;
  }
  const std::string cdnUrl = _mainContext.Backend->GetUrl(VornethEndpoints::CdnEndpoint);
  // An empty address must not overwrite one announced earlier, which stays valid over a restart.
  if (!cdnUrl.empty()) AppConfig::SetCdnUrl(cdnUrl);
  Log::Debug("CdnUrl = " + AppConfig::CdnUrl());
  _mainContext.EventAggregator()->Trigger(MainContext::OnLoginSucceded{});
  // Registered before Finish is called, so that an OnInitialized raised while it runs still
  // reaches OnAllLoaded.
  _mainContext.EventAggregator()->RegisterOnce(engine::Bind<&AppStateManager::OnAllLoaded>(this));
  const engine::Task<bool> finishing = _mainContext.Finish();
  const bool isFinished = co_await finishing;
  if (!isFinished) SwitchTo<&AppStateManager::StateFatalError>();
  Preloader::IncreasePreloadWeight(Preloader::PRELOAD_STATE_WEIGHT_2_INITIAL_DATA_LOADED);
}

void AppStateManager::OnAllLoaded(const GameModelContext::OnInitialized&) {
  Terminal::Say("Opening the harbour…");
  SwitchTo<&AppStateManager::StateLoadInGame>();
}

void AppStateManager::StateLoadInGame() {
  Log::Debug("StateLoadInGame");
  _mainContext.EventTracking->SendLoadTimeEvent(LoadStep::LoadGameSceneStarted);
  // Its screens register before those of the other scenes.
  try {
    GetScenes().Load("GameScene");
  } catch (const std::exception& failure) {
    // Without this scene none of the others is requested.
    return FailFor(failure.what());
  }
  Preloader::IncreasePreloadWeight(Preloader::PRELOAD_STATE_WEIGHT_3_GAME_SCENE);
  // Added after GameScene has been loaded but before the other scenes are requested, so the
  // handler hears of each scene it has to count.
  GetScenes().OnLoaded.Add(engine::Bind<&AppStateManager::OnGameSceneLoaded>(this));
  for (const char* name : GameSceneNames) LoadScene(name).Forget();
  Preloader::IncreasePreloadWeight(Preloader::PRELOAD_STATE_WEIGHT_3_LOAD_IN_GAME);
}

void AppStateManager::OnGameSceneLoaded(engine::Scene& scene, engine::LoadMode) {
  if (std::find(GameSceneNames.begin(), GameSceneNames.end(), scene.Name) == GameSceneNames.end()) return;
  if (scene.Name == "UIScene") _presentationContext.PopupManager->Get<ScreenTransitionPopupBehaviour>()->ForceFadeOut();
  // The scenes may arrive in any order, so they are counted: with three names the first and second
  // return here and the third goes on.
  if (++_loadedGameScenes < static_cast<int>(GameSceneNames.size())) return;
  Log::Debug("GameScene group ready");
  // CheckAndDownloadLocalizations loads the settings only together with a download. Without one
  // they are applied here, before the game opens.
  if (!_presentationContext.LocalizationUpdateManager->IsFallbackDownloaded) {
    _presentationContext.SettingsManager->LoadSavedValues();
  }
  GetScenes().OnLoaded.Remove(engine::Bind<&AppStateManager::OnGameSceneLoaded>(this));
  GetScenes().SetActive(scene);
  SwitchTo<&AppStateManager::StateGameSceneLoaded>();
  // The start scene goes only after another scene has become active, and the assets are cleared
  // after it, when its own are no longer in use.
  GetScenes().Unload("StartScene");
  AssetManager::UnloadUnusedAssets();
}

void AppStateManager::StateGameSceneLoaded() {
  Log::Debug("StateGameSceneLoaded");
  _isGameLoaded = true;
  // From here CheckContent counts its seconds of arrival.
  _loadedAt = engine::Time::Now();
  _mainContext.EventTracking->SendLoadTimeEvent(LoadStep::LoadGameSceneFinished);
  _mainContext.PostStartInitialization();
  _mainContext.CheckAndTryRestoreAccount();
  const auto player = _presentationContext.GetModel<IPlayerModel>();
  Terminal::Say("The harbour is open. You are on level " + std::to_string(player->Level()) + ".");
}
