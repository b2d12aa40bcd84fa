/*
 * Keeps one host for routines as an engine service, made on demand.
 */
#include "utils/scene/CoroutineStarter.h"

#include "engine/frame/Engine.h"

namespace {
struct Runner {
  engine::Ref<CoroutineStarter> Instance;
};
}  // namespace

CoroutineStarter& CoroutineStarter::Instance() {
  engine::Ref<CoroutineStarter>& instance = engine::Engine::Get().Service<Runner>().Instance;
  if (!instance) instance = &engine::SceneObject::New("CoroutineStarter").AddComponent<CoroutineStarter>();
  return *instance;
}

// Otherwise a scene change would take the object and its running routines with it.
void CoroutineStarter::Awake() { Object().DontDestroyOnLoad(); }
