#include "app/startup/AppInitializer.h"

#include "app/startup/AppConfig.h"
#include "engine/tasks/Task.h"

namespace {

engine::Task<> DestroyAfter(engine::Ref<engine::SceneObject> object, double seconds) {
  const engine::Task<> waiting = engine::Delay(seconds);
  co_await waiting;
  if (object) object->Destroy();
}

}  // namespace

void AppInitializer::Awake() {
  // First, as it tells the player of settings that cannot be read.
  engine::Instantiate(*ApplicationContextPrefab);
  if (GraphicsRoot) DestroyAfter(GraphicsRoot, 1).Forget();
  if (InGameConsolePrefab && AppConfig().GetCurrentEnv().DevelopmentMode) engine::Instantiate(*InGameConsolePrefab);
}
