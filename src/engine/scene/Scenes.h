#pragma once
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Listeners.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Task.h"

namespace engine {

enum class LoadMode { Single, Additive };

/// A loaded scene and its root objects.
class Scene : public Lived {
 public:
  explicit Scene(std::string name) : Name(std::move(name)) {}
  ~Scene();

  const std::string Name;
  const std::vector<SceneObject*>& Roots() const { return _roots; }
  /// Also inactive objects; none when missing.
  Ref<SceneObject> Find(std::string_view path) const;

 private:
  friend class SceneObject;
  friend class SceneBuilder;
  std::vector<SceneObject*> _roots;
};

/// Scenes are files under content/scenes. Loading makes all objects, fills their fields, then wakes them.
class Scenes {
 public:
  Scenes();
  ~Scenes();

  /// At once. Single replaces all loaded scenes; objects that survive scene loads stay. Throws when there is no such
  /// file.
  Scene& Load(std::string_view name, LoadMode mode = LoadMode::Additive);
  /// Reads the file on a worker; the scene's objects are made and woken in one later frame. Scenes arrive in the
  /// order in which they were asked for, whichever is read first.
  Task<Ref<Scene>> LoadInBackground(std::string name, LoadMode mode = LoadMode::Additive);
  /// Ends the scene's objects; false when no such scene is loaded.
  bool Unload(std::string_view name);

  Ref<Scene> Find(std::string_view name) const;
  const std::vector<std::unique_ptr<Scene>>& Loaded() const { return _loaded; }
  /// Of all scenes, the surviving objects last.
  template <class T>
  std::vector<Ref<T>> FindComponents(bool withInactive = false) const {
    std::vector<Ref<T>> found;
    const auto search = [&](const Scene& scene) {
      for (const SceneObject* root : scene.Roots()) {
        const std::vector<Ref<T>> below = root->GetComponentsInChildren<T>(withInactive);
        found.insert(found.end(), below.begin(), below.end());
      }
    };
    for (const std::unique_ptr<Scene>& scene : _loaded) search(*scene);
    search(*_persistent);
    return found;
  }
  /// Where new objects without a parent go.
  Scene& Active();
  void SetActive(Scene& scene) { _active = &scene; }
  /// Holds what survives scene loads.
  Scene& Persistent() { return *_persistent; }

  /// After the scene's objects woke up.
  Listeners<Scene&, LoadMode> OnLoaded;
  void Clear();

 private:
  Scene& Add(std::string name, LoadMode mode);
  Scene& Make(std::string name, const boost::json::value& document, LoadMode mode);

  std::vector<std::unique_ptr<Scene>> _loaded;
  std::unique_ptr<Scene> _persistent;
  Ref<Scene> _active;
  std::uint64_t _replacements = 0;  ///< how often one scene has replaced all others
  std::optional<Task<>> _lastArrival;
};

}  // namespace engine
