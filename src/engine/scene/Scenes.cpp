/*
 * Loads scene files and keeps the list of loaded scenes, beside one persistent scene that loading
 * never replaces. Both ways of loading read and check the document first, then meet in Make, which
 * adds the scene, builds its objects and wakes them. A scene is taken out of _loaded before its
 * objects end, so hooks that search the scenes do not meet a list that is being torn down.
 */
#include "engine/scene/Scenes.h"

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneBuilder.h"
#include "reflect/Json.h"

namespace engine {
namespace {

std::filesystem::path FileOf(std::string_view name) {
  if (!IsInside(name)) throw std::invalid_argument("Scene \"" + std::string(name) + "\" leads out of its folder");
  return Engine::Get().Options().ContentFolder / "scenes" / (std::string(name) + ".json");
}

// Failures in reading, parsing or the check below all leave with the file's name in front, as in:
// Scene Main.json: expected a list "Objects".
boost::json::value ReadScene(const std::filesystem::path& file) {
  try {
    const boost::json::value document = reflect::ParseJson(ReadTextFile(file));
    const boost::json::object* scene = document.if_object();
    const boost::json::value* objects = scene == nullptr ? nullptr : scene->if_contains("Objects");
    if (objects == nullptr || !objects->is_array()) throw std::runtime_error("expected a list \"Objects\"");
    return document;
  } catch (const std::exception& failure) {
    throw std::runtime_error("Scene " + file.filename().string() + ": " + failure.what());
  }
}

// Finds which component field a reference is by comparing addresses across all scenes. It walks
// live objects, hence the main thread only; an empty text means the place is unknown.
std::string FindFieldPlace(const void* reference) {
  Engine* engine = Engine::Find();
  if (engine == nullptr || !engine->Queue().IsMainThread()) return {};
  for (const Ref<Component>& component : engine->GetScenes().FindComponents<Component>(true)) {
    const ComponentClass& known = component->Class();
    if (known.Type == nullptr) continue;
    for (const reflect::Field& field : known.Type->Fields) {
      if (field.Address(known.Self(component.get())) != reference) continue;
      return ": " + std::string(field.Name) + " of " + component->Describe();
    }
  }
  return {};
}

}  // namespace

// DestroyImmediate takes the object out of _roots, which is what brings this loop to its end.
Scene::~Scene() {
  while (!_roots.empty()) _roots.back()->DestroyImmediate();
}

Ref<SceneObject> Scene::Find(std::string_view path) const {
  const std::size_t slash = path.find('/');
  for (SceneObject* root : _roots) {
    if (root->Name != path.substr(0, slash)) continue;
    return slash == std::string_view::npos ? root : root->Find(path.substr(slash + 1));
  }
  if (slash != std::string_view::npos) return {};
  for (SceneObject* root : _roots) {
    if (const Ref<SceneObject> found = root->Find(path)) return found;
  }
  return {};
}

Scenes::Scenes() : _persistent(std::make_unique<Scene>("DontDestroyOnLoad")) { SetPlaceFinder(&FindFieldPlace); }
Scenes::~Scenes() = default;

void Scenes::Clear() {
  std::exchange(_loaded, {}).clear();  // what ends here may look for others
  _persistent = std::make_unique<Scene>("DontDestroyOnLoad");
}

Scene& Scenes::Active() {
  if (!_active) {
    if (_loaded.empty()) _loaded.push_back(std::make_unique<Scene>("Main"));
    _active = _loaded.back().get();
  }
  return *_active;
}

Ref<Scene> Scenes::Find(std::string_view name) const {
  for (const std::unique_ptr<Scene>& scene : _loaded) {
    if (scene->Name == name) return scene.get();
  }
  return {};
}

Scene& Scenes::Add(std::string name, LoadMode mode) {
  if (mode == LoadMode::Single) {
    ++_replacements;
    // The caller may be part of what ends here: its memory stays until the Free stage.
    std::vector<std::unique_ptr<Scene>> ending;
    // The old scenes end at the close of this block, before the new one is added.
    ending.swap(_loaded);
  }
  _loaded.push_back(std::make_unique<Scene>(std::move(name)));
  if (mode == LoadMode::Single || !_active) _active = _loaded.back().get();
  return *_loaded.back();
}

// Fields are filled after all objects exist, so they may refer to later ones, and before Place, so
// hooks find them set. The builder keeps pointers into the document, which must outlive
// FillFields.
Scene& Scenes::Make(std::string name, const boost::json::value& document, LoadMode mode) {
  Scene& scene = Add(std::move(name), mode);
  SceneBuilder builder("scenes/" + scene.Name + ".json");
  const std::vector<SceneObject*> roots = builder.Build(document);
  builder.FillFields();
  SceneBuilder::Place(roots, scene);
  OnLoaded.Call(scene, mode);
  return scene;
}

Scene& Scenes::Load(std::string_view name, LoadMode mode) {
  // The file is read before Make runs, so a missing or malformed one leaves the loaded scenes
  // untouched.
  return Make(std::string(name), ReadScene(FileOf(name)), mode);
}

Task<Ref<Scene>> Scenes::LoadInBackground(std::string name, LoadMode mode) {
  const std::filesystem::path file = FileOf(name);
  const Task<boost::json::value> reading = RunInBackground([file] { return ReadScene(file); });
  const std::uint64_t replacementsBefore = _replacements;
  const TaskSource<> arrival;
  // Each call takes the previous arrival and leaves its own before its first wait. If A is asked
  // for before B and B is read first, B still waits here for A.
  const std::optional<Task<>> ahead = std::exchange(_lastArrival, arrival.GetTask());
  const boost::json::value document = co_await reading;
  try {
    if (ahead) co_await *ahead;
  } catch (const TaskCancelled&) {  // the scene ahead has failed, which its own caller is told
  }
  // It was to join scenes that are gone, as after a restart.
  if (mode == LoadMode::Additive && _replacements != replacementsBefore) throw TaskCancelled();
  const Ref<Scene> scene = &Make(std::move(name), document, mode);
  // Only now may the next scene go on: this one is awake and its listeners have been called.
  arrival.SetResult();
  co_return scene;
}

bool Scenes::Unload(std::string_view name) {
  for (auto scene = _loaded.begin(); scene != _loaded.end(); ++scene) {
    if ((*scene)->Name != name) continue;
    // Moved out and erased first; the objects end when this goes out of scope.
    const std::unique_ptr<Scene> ending = std::move(*scene);
    _loaded.erase(scene);
    return true;
  }
  return false;
}

}  // namespace engine
