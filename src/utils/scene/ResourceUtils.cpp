/*
 * Loads or copies templates by path and turns to a second path when the first gives nothing. The
 * two loading functions differ only in waiting: both log each failed path and pass what they got
 * through Checked. The copying function reports through its callback and logs only when the
 * fallback gives none either. Paths are joined without a separator, so a folder has to end with
 * its own "/".
 */
#include "utils/scene/ResourceUtils.h"

#include "engine/assets/Assets.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"

namespace ResourceUtils {
namespace {

using engine::AssetRequest;
using engine::Ref;
using engine::SceneObject;

constexpr const char* NoResource = "Cannot load resource: ";
constexpr const char* NoFallback = "Cannot load fallback resource: ";

Ref<SceneObject> Checked(const Ref<engine::Lived>& loaded, const std::string& complaint) {
  // Pick comes before the test, so the complaint is written whenever it yields no SceneObject.
  const Ref<SceneObject> found = engine::Resources::Pick<SceneObject>(loaded);
  if (!found) engine::Logger::Write(engine::LogType::Error, complaint);
  return found;
}

engine::AssetHandle Copy(const std::string& name, SceneObject* parent) {
  return engine::Engine::Get().Service<engine::Assets>().Instantiate(name + ".prefab", parent);
}

}  // namespace

Ref<SceneObject> LoadResource(const std::string& folderPath, const std::string& resourceName,
                              const std::string& fallbackName) {
  const auto load = [](const std::string& path, const char* complaint) {
    return Checked(engine::Engine::Get().GetResources().LoadAny(path), complaint + path);
  };
  const Ref<SceneObject> wanted = load(folderPath + resourceName, NoResource);
  // The fallback is loaded only when needed. By then the error for the wanted path is already
  // logged, even if the fallback succeeds.
  return wanted ? wanted : load(folderPath + fallbackName, NoFallback);
}

// The strings come by value: they live in the coroutine's frame, so the caller's own may end while
// it waits.
engine::Task<Ref<SceneObject>> LoadResourceAsync(std::string folderPath, std::string resourceName,
                                                 std::string fallbackName) {
  const std::pair<std::string, const char*> choices[] = {{folderPath + resourceName, NoResource},
                                                         {folderPath + fallbackName, NoFallback}};
  for (const auto& [path, complaint] : choices) {
    const auto loading = engine::Engine::Get().GetResources().LoadInBackground(path);
    const Ref<engine::Lived> loaded = co_await loading;
    if (const Ref<SceneObject> found = Checked(loaded, complaint + path)) co_return found;
  }
  co_return Ref<SceneObject>();
}

void InstantiateResourceByKey(const std::string& folderPath, const std::string& resourceName,
                              const std::string& fallbackName, SceneObject* parent, OnCompleteDelegate onComplete) {
  // The capture copies the strings and the delegate, because the callback may run after this
  // function has returned and its reference parameters are gone.
  Copy(folderPath + resourceName, parent)->WhenDone([=](const AssetRequest& wanted) {
    if (!wanted.IsFailed()) return onComplete(wanted.Get<SceneObject>());
    Copy(GlobalConstants::FallbacksFolder + fallbackName, parent)->WhenDone([=](const AssetRequest& fallback) {
      onComplete(Checked(fallback.Get<SceneObject>(), "Cannot load prefab: " + resourceName));
    });
  });
}

}  // namespace ResourceUtils
