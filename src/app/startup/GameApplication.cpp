/*
 * Builds the application's contexts and services, runs them each frame, and ends them through a
 * restart or the player's leaving. Both ends hurry the unsaved commands to the server, wait a
 * limited time and report a loss once. They are kept apart by the marks _restarting and _leaving
 * and the flag _isOver. The free functions at the end let the code that drives the engine ask how
 * the start is going and wait for saving or loading.
 */
#include "app/startup/GameApplication.h"

#include <thread>

#include "app/cloud/CloudServicesManager.h"
#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "app/startup/AppStateManager.h"
#include "app/startup/Terminal.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/device/Device.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "model/core/GameModelContext.h"
#include "ui/framework/game/screens/ScreenTransitionPopupBehaviour.h"

namespace {

void TellOfLoss() { Terminal::Say("Not all that you did was saved: the game server did not take it."); }

/// Over the whole screen, for as long as the scene lasts.
void Cover(const engine::Ref<ScreenTransitionPopupBehaviour>& cover) {
  // The action adds itself again when it runs, so the transition does not run out of actions.
  cover->AddTransitionAction([cover] { Cover(cover); });
}

/// Whether the server may still get something that the player did.
bool IsSaving(const BackendFacade& backend) { return backend.IsCommandSenderActive() && backend.HasUnsavedCommands(); }

}  // namespace

GameApplication::GameApplication() {
  AddContext<GameModelContext>();
  AddContext<MainContext>();
  AddContext<PresentationContext>();
  // The contexts must exist by now: the cloud services and the app state receive references to
  // them.
  _cloudServices = std::make_unique<CloudServicesManager>(GetContext<PresentationContext>());
  _cloudServices->Init();
  _appState = std::make_unique<AppStateManager>(GetContext<MainContext>(), GetContext<PresentationContext>());
}

// Defined here because the header only declares the classes behind the two unique_ptr members, and
// deleting them needs the full types.
GameApplication::~GameApplication() = default;

GameApplication& GameApplication::Of(const ModuleContext& context) {
  // The cast is to a reference, so an application of another type throws std::bad_cast.
  return dynamic_cast<GameApplication&>(*context.Application());
}

void GameApplication::TickUpdate() {
  CommonApplication::TickUpdate();
  _appState->CheckContent();
}

void GameApplication::Dispose() {
  // The next start finds what is still damaged, and what has been mended meanwhile.
  engine::Engine::Get().GetResources().ForgetFault();
  // The app state holds references to the main and presentation contexts, so it goes before the
  // base class disposes of the application.
  _appState.reset();
  CommonApplication::Dispose();
}

// Runs as a coroutine across frames: it hurries the commands, waits frame by frame until they are
// saved or time is up, then loads the scene that replaces this application. A second call, or one
// while the player leaves, does nothing.
engine::Task<> GameApplication::SaveAndRestart() {
  constexpr double MostSeconds = 5;
  constexpr double SecondsToCover = 0.5;
  if (_restarting || _leaving) co_return;
  // Lives in the coroutine, so IsRestarting() turns false again by itself on every way out.
  const auto mark = _restarting.Begin();
  const double asked = engine::Time::Now();  // what passes in sleep is no wait
  // The Ref keeps the backend alive across the waits below.
  const engine::Ref<BackendFacade> backend = Backend();
  if (backend) {
    backend->StopListening();
    backend->HurryCommands();
  }
  bool isCovered = false;
  // Asked at 100.0 s, the cover comes after 100.5 and the wait ends at 105.0 at the latest. An
  // inactive sender ends it at once, since waiting would save nothing more.
  while (backend && IsSaving(*backend) && engine::Time::Now() < asked + MostSeconds) {
    backend->HurryCommands();
    // The exchange is reached only after the half second and gives false just once, so one cover
    // is opened.
    if (engine::Time::Now() > asked + SecondsToCover && !std::exchange(isCovered, true))
      engine::Guard("Cover of a restart", [this] { CoverScreen(); });
    const engine::Task<> waiting = engine::Delay(0);
    co_await waiting;
    if (_leaving) co_return;  // whoever leaves waits for longer, and hears of a loss after that
  }
  if (backend && backend->HasUnsavedCommands()) TellOfLoss();
  engine::Engine::Get().GetScenes().Load("GameRestarter", engine::LoadMode::Single);
  // Tells SendLastCommands that the waiting and the report of a loss are done, so that it repeats
  // neither.
  _isOver = true;
}

void GameApplication::CoverScreen() const {
  PopupManager& popups = *GetContext<PresentationContext>().PopupManager;
  // Without an active behaviour no popup is opened, and the restart goes on uncovered.
  if (!popups.HasActiveBehaviour()) return;
  const auto cover = popups.Open<ScreenTransitionPopupBehaviour>();
  cover->SetLabelText(LocalizationProvider::Translate("TRANSITION_SAVING"));
  Cover(cover);
}

engine::Ref<BackendFacade> GameApplication::Backend() const { return GetContext<MainContext>().Backend.get(); }

// Asks the server for the support page's address and opens the one in the answer, not the one
// asked. Without a backend or URL nothing happens. `from` is taken by value because the coroutine
// may outlive the caller's string.
engine::Task<> GameApplication::OpenSupport(std::string from) {
  const engine::Ref<BackendFacade> backend = Backend();
  std::string url = backend ? backend->GetUrl(VornethEndpoints::SupportUrl) : std::string();
  if (url.empty()) co_return;
  // For `from` = "menu" this adds "?from=menu", or "&from=menu" if the URL already has a query.
  if (!from.empty()) url += (url.find('?') == std::string::npos ? "?from=" : "&from=") + from;
  const engine::Task<SupportUrlResponse> asking = backend->RequestSender().SendGetAsync<SupportUrlResponse>(url, 1);
  const SupportUrlResponse response = co_await asking;
  if (response.Success) engine::Engine::Get().GetDevice().OpenUrl(response.Data.Url);
}

void ApplicationContextComponent::Awake() {
  try {
    ApplicationComponent::Awake();
  } catch (const std::exception& failure) {
    const std::string& fault = engine::Engine::Get().GetResources().Fault();
    Terminal::Say("The game cannot start. " + std::string(failure.what()) + (fault.empty() ? "" : " (" + fault + ")"));
    // Thrown on, so the caller still sees the failure; GetStartStatus reads a component without an
    // application as Failed.
    throw;
  }
}

bool SendLastCommands() {
  const engine::Ref<MainContext> context = VornethBehavior<MainContext>::Context();
  // Without a context or backend there is nothing to save, which counts as success.
  if (!context || !context->Backend) return true;
  GameApplication& application = GameApplication::Of(*context);
  BackendFacade& backend = *context->Backend;
  if (!application.IsOver()) {
    // The mark must live through the frames stepped below: a restart that is still saving sees it
    // after its next wait and gives up before it loads a scene.
    const auto leaving = application.Leave();
    backend.HurryCommands();
    constexpr int MostFrames = 3000;  // of a millisecond and more
    // Frames must go on here, as the sending needs them. At a millisecond or more each, 3000
    // frames give the server at least three seconds.
    engine::Engine::Get().StepUntil([&] { return !backend.HasPendingCommands(); }, MostFrames);
    if (backend.HasUnsavedCommands()) TellOfLoss();
  }
  return !backend.HasUnsavedCommands();
}

void WaitForOtherThreads(double mostSeconds, const std::function<int()>& countHeldAnswers) {
  // The steady clock keeps the limit right even if the system time is changed meanwhile.
  const auto giveUp = std::chrono::steady_clock::now() + std::chrono::duration<double>(mostSeconds);
  const auto areIdle = [&] {
    // Held answers count as open requests: with two held, two open requests are idle and a third
    // is waited for. With no function given, none may be open.
    return engine::Engine::Get().Workers().IsIdle() &&
           HttpClient::CountOpenRequests() <= (countHeldAnswers ? countHeldAnswers() : 0);
  };
  while (!areIdle() && std::chrono::steady_clock::now() < giveUp)
    std::this_thread::sleep_for(std::chrono::microseconds(200));
}

StartStatus GetStartStatus() {
  // The first persistent root with the component decides, and a failure outranks a loaded game.
  for (const engine::SceneObject* root : engine::Engine::Get().GetScenes().Persistent().Roots()) {
    const auto component = root->GetComponent<ApplicationContextComponent>();
    if (!component) continue;
    // Without an application its making has failed; the log says why.
    if (!component->Application() || component->Application()->GetAppState().HasFailed()) return StartStatus::Failed;
    return component->Application()->GetAppState().IsGameLoaded() ? StartStatus::Loaded : StartStatus::Starting;
  }
  // The first scene makes the application at once, if it can.
  return engine::Engine::Get().GetScenes().Find("AppScene") ? StartStatus::Failed : StartStatus::Starting;
}
