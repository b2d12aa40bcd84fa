#include "app/startup/GameApplication.h"

#include <thread>

#include "app/main/MainContext.h"
#include "app/managers/CloudServicesManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/AppStateManager.h"
#include "app/startup/Terminal.h"
#include "engine/device/Device.h"
#include "engine/scene/Scenes.h"
#include "model/core/GameModelContext.h"

namespace {

/// Outlives the application, which may restart.
struct Losses {
  static Losses& Get() { return engine::Engine::Get().Service<Losses>(); }
  bool Any = false;
};

/// Whether a batch of commands was refused: then none goes out any more.
bool HasRefusal(const MainContext& context) {
  return context.IsNetworkProcessorInjected() && !context.Backend->IsCommandSenderActive();
}

}  // namespace

GameApplication::GameApplication() {
  AddContext<GameModelContext>();
  AddContext<MainContext>();
  AddContext<PresentationContext>();
  _cloudServices = std::make_unique<CloudServicesManager>(GetContext<PresentationContext>());
  _cloudServices->Init();
  _appState = std::make_unique<AppStateManager>(GetContext<MainContext>(), GetContext<PresentationContext>());
}

GameApplication::~GameApplication() = default;

void GameApplication::Dispose() {
  const auto& main = GetContext<MainContext>();
  if (HasRefusal(main) || (main.Backend && main.Backend->HasPendingCommands())) Losses::Get().Any = true;
  _appState.reset();
  CommonApplication::Dispose();
}

void GameApplication::Restart() { engine::Engine::Get().GetScenes().Load("GameRestarter", engine::LoadMode::Single); }

engine::Ref<BackendFacade> GameApplication::Backend() const { return GetContext<MainContext>().Backend.get(); }

engine::Task<> GameApplication::OpenSupport(std::string from) {
  const engine::Ref<BackendFacade> backend = Backend();
  std::string url = backend ? backend->GetUrl(VornethEndpoints::SupportUrl) : std::string();
  if (url.empty()) co_return;
  if (!from.empty()) url += (url.find('?') == std::string::npos ? "?from=" : "&from=") + from;
  const engine::Task<SupportUrlResponse> asking = backend->RequestSender().SendGetAsync<SupportUrlResponse>(url, 1);
  const SupportUrlResponse response = co_await asking;
  if (response.Success) engine::Engine::Get().GetDevice().OpenUrl(response.Data.Url);
}

void ApplicationContextComponent::Awake() {
  try {
    ApplicationComponent::Awake();
  } catch (const std::exception& failure) {
    Terminal::Say("The game cannot start. " + std::string(failure.what()));
    throw;
  }
}

bool SendLastCommands() {
  const engine::Ref<MainContext> context = VornethBehavior<MainContext>::Context();
  bool isSaved = !Losses::Get().Any;
  if (context && context->Backend) {
    context->Backend->SendCommandsSoon();
    constexpr int MostFrames = 3000;  // of a millisecond and more
    engine::Engine::Get().StepUntil([&] { return !context || !context->Backend->HasPendingCommands(); }, MostFrames);
    isSaved = isSaved && context && !context->Backend->HasPendingCommands() && !HasRefusal(*context);
  }
  if (!isSaved) Terminal::Say("Not all that you did was saved: the game server did not take it.");
  return isSaved;
}

void WaitForOtherThreads(double mostSeconds) {
  const auto giveUp = std::chrono::steady_clock::now() + std::chrono::duration<double>(mostSeconds);
  const auto areIdle = [] { return engine::Engine::Get().Workers().IsIdle() && HttpClient::AreAllIdle(); };
  while (!areIdle() && std::chrono::steady_clock::now() < giveUp)
    std::this_thread::sleep_for(std::chrono::microseconds(200));
}

StartStatus GetStartStatus() {
  for (const engine::SceneObject* root : engine::Engine::Get().GetScenes().Persistent().Roots()) {
    const auto component = root->GetComponent<ApplicationContextComponent>();
    if (!component) continue;
    // Without an application its making has failed; the log says why.
    if (!component->Application() || component->Application()->GetAppState().HasFailed()) return StartStatus::Failed;
    if (component->Application()->GetAppState().IsGameLoaded()) return StartStatus::Loaded;
  }
  return StartStatus::Starting;
}
