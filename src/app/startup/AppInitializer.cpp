/*
 * Starts the application from the first scene: creates its context, removes the opening graphics a
 * second later and adds the console in development.
 */
#include "app/startup/AppInitializer.h"

#include "app/startup/AppConfig.h"
#include "app/startup/Terminal.h"
#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "engine/tasks/Task.h"

namespace {

engine::Task<> DestroyAfter(engine::Ref<engine::SceneObject> object, double seconds) {
  const engine::Task<> waiting = engine::Delay(seconds);
  co_await waiting;
  // The object may have gone during the wait.
  if (object) object->Destroy();
}

}  // namespace

void AppInitializer::Awake() {
  // First, as it tells the player of settings that cannot be read.
  if (!ApplicationContextPrefab)
    return Terminal::Say("The game cannot start. " + engine::Engine::Get().GetResources().Fault());
  engine::Instantiate(*ApplicationContextPrefab);
  if (GraphicsRoot) DestroyAfter(GraphicsRoot, 1).Forget();
  // The prefab is tested first, so without one no AppConfig is built, whose constructor can throw.
  if (InGameConsolePrefab && AppConfig().GetCurrentEnv().DevelopmentMode) engine::Instantiate(*InGameConsolePrefab);
}
