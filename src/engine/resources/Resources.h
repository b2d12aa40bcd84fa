#pragma once
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "engine/resources/Asset.h"
#include "engine/scene/SceneObject.h"
#include "engine/tasks/Task.h"

namespace engine {

/// Content that comes with the game, by path below content/resources, without the file's ending: "templates/Button".
/// Templates are scene objects that never wake; Instantiate copies them. Fields of resources may refer to each other in
/// a circle.
class Resources {
 public:
  explicit Resources(std::filesystem::path folder);
  ~Resources();

  /// None when nothing of this kind is there; a file that cannot be read is logged and counts as missing.
  template <class T>
  Ref<T> Load(std::string_view path) {
    return Pick<T>(LoadAny(path));
  }
  /// All of a folder and its subfolders, in the order of their paths.
  template <class T>
  std::vector<Ref<T>> LoadAll(std::string_view folder) {
    std::vector<Ref<T>> found;
    for (const std::string& path : PathsIn(folder)) {
      if (const Ref<T> item = Load<T>(path)) found.push_back(item);
    }
    return found;
  }
  /// An asset, or a template's object.
  Ref<Lived> LoadAny(std::string_view path);
  /// The file is read on a worker, the rest made in one later frame.
  Task<Ref<Lived>> LoadInBackground(std::string path);
  /// What was loaded, or its part or component of this kind.
  template <class T>
  static Ref<T> Pick(const Ref<Lived>& loaded) {
    if (T* wanted = dynamic_cast<T*>(loaded.get())) return wanted;
    if (auto* asset = dynamic_cast<Asset*>(loaded.get())) return Pick<T>(asset->Part());
    if constexpr (!std::derived_from<T, Asset>) {
      if (const auto* object = dynamic_cast<const SceneObject*>(loaded.get())) return object->GetComponent<T>();
    }
    return {};
  }
  /// Drops it; references to it read as none.
  void Unload(std::string_view path);

  using Loader = std::function<std::unique_ptr<Asset>(const std::filesystem::path& file)>;
  /// For files that are not JSON: ".png", ".ogg". They come before a JSON file of the same name, which may say more
  /// about them.
  void AddLoader(std::string ending, Loader loader);
  /// A folder elsewhere: "graphs/FadeIn" is FadeIn.json in there. Its files may be of a kind of their own. Of several
  /// folders with one name the first that has the file counts.
  void AddFolder(const std::string& name, std::filesystem::path folder, Loader loader = {});

  /// Points a reference in an asset's file at what stands there, a path or an asset written out; throws when that is
  /// of another kind.
  void PointAt(const boost::json::value& json, const reflect::Type& type, void* reference, Asset& owner);

  /// The first file that could not be read, or that another one names and is not there, with the reason. Empty while
  /// all is well. Assets do not count: the game has something to show in their place.
  const std::string& Fault() const { return _fault; }
  void NoteFault(const std::string& what);
  /// Whatever is incomplete for it is read anew when it is needed.
  void ForgetFault();

  /// The file of a path, empty when there is none or when the path leads out of the folder.
  std::filesystem::path FileOf(std::string_view path) const;

 private:
  struct Folder {
    std::vector<std::filesystem::path> Places;
    Loader Load;
  };
  /// The folder of a path, and the path within it.
  std::pair<const Folder&, std::string_view> FolderOf(std::string_view path) const;
  std::vector<std::string> PathsIn(std::string_view folder) const;

  std::optional<Ref<Lived>> FindLoaded(std::string_view path) const;
  /// Makes what a file holds. Whatever goes wrong is logged, and nothing is kept of it.
  Ref<Lived> Make(const std::string& path, reflect::FunctionRef<Ref<Lived>()> make);
  Ref<Lived> MakeFrom(const std::string& path, const std::filesystem::path& file, const boost::json::value& document);
  Ref<Lived> MakeTemplate(const std::string& path, const boost::json::value& document);
  void FillData(Asset& asset, const boost::json::value& document);

  std::map<std::string, std::unique_ptr<Asset>, std::less<>> _assets;
  std::map<std::string, SceneObject*, std::less<>> _templates;
  std::map<std::string, Loader, std::less<>> _loaders;
  std::map<std::string, Folder, std::less<>> _folders;  ///< the game's own without a name
  std::string _fault;
  std::set<std::string> _incomplete;
  std::vector<std::string> _making;  ///< each for the one before it
};

/// A path from data never leaves its folder: relative, without "..".
bool IsInside(std::string_view path);

/// Copies a template, or any object, with its subtree: inner references point into the copy, and all objects are in
/// place before the first Awake. Keeps the local pose.
SceneObject& Instantiate(const SceneObject& source, SceneObject* parent = nullptr);
template <std::derived_from<Component> T>
T& Instantiate(const Ref<T>& source, SceneObject* parent = nullptr) {
  return *Instantiate(source->Object(), parent).template GetComponent<T>();
}

}  // namespace engine
