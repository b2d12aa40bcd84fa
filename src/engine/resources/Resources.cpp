/*
 * Finds, builds and keeps shared content by its path: assets, and templates made of scene objects.
 * A request looks first among what is loaded, then FileOf finds the file and Make runs MakeFrom,
 * which chooses between a loader, a template and a data asset. Filling in fields can lead back to
 * LoadAny, so _making holds the chain of paths under construction; it reveals circles and shows
 * whom a fault concerns. What is loaded stays until Unload or the end of the Resources.
 */
#include "engine/resources/Resources.h"

#include <algorithm>
#include <boost/json.hpp>

#include "engine/files/Files.h"
#include "engine/log/Logger.h"
#include "engine/resources/FileAsset.h"
#include "engine/scene/SceneBuilder.h"
#include "engine/scene/UnknownMembers.h"
#include "reflect/Catalogue.h"
#include "reflect/Json.h"

namespace engine {
namespace {

reflect::Catalogue<AssetClass>& AssetClasses() {
  // Made at first use, so that a class can register while static objects are still being
  // constructed.
  static reflect::Catalogue<AssetClass> classes;
  return classes;
}

/// The class that a data asset's file names.
const AssetClass& ClassOfData(const boost::json::value& document) {
  const boost::json::object* values = document.if_object();
  const boost::json::value* name = values == nullptr ? nullptr : values->if_contains("Type");
  if (name == nullptr || !name->is_string()) throw std::runtime_error("expected \"Objects\" or \"Type\"");
  if (const AssetClass* known = AssetClasses().Find(name->get_string())) return *known;
  throw std::runtime_error("no asset class " + std::string(name->get_string()) +
                           " is registered, or several have this name");
}

/// On any thread; none for a file that is no document.
boost::json::value ReadDocument(const std::filesystem::path& file) {
  // Other files give a null value here, as their loader reads the file itself.
  return file.extension() == ".json" ? reflect::ParseJson(ReadTextFile(file)) : boost::json::value();
}

}  // namespace

void RegisterAsset(const AssetClass& assetClass) {
  reflect::Register(assetClass.Type);
  AssetClasses().Add(assetClass.Type.Name, assetClass);
}

bool IsInside(std::string_view path) {
  const std::filesystem::path relative(path);
  // Only a whole part ".." is refused: "a/../b" fails although it would stay inside, while "a..b"
  // passes. Backslashes are refused because some systems take them as separators.
  return !path.empty() && relative.is_relative() && path.find('\\') == std::string_view::npos &&
         std::none_of(relative.begin(), relative.end(), [](const auto& part) { return part == ".."; });
}

Resources::Resources(std::filesystem::path folder) {
  // The folder without a name has to exist, since FolderOf falls back on it with at(), which would
  // throw.
  AddFolder({}, std::move(folder));
  AddLoader(".txt", &FileAsset::Load);
  AddLoader(".bytes", &FileAsset::Load);
}

Resources::~Resources() {
  // The map only refers to the templates, so they are destroyed by hand; the assets go with the
  // map that owns them.
  for (const auto& [path, object] : _templates) object->DestroyImmediate();
}

std::pair<const Resources::Folder&, std::string_view> Resources::FolderOf(std::string_view path) const {
  // If a folder "mods" was added, "mods/Tree" gives that folder and "Tree". Otherwise the whole
  // path belongs to the folder without a name. The returned text is a view into path and must not
  // outlive it.
  const std::size_t slash = path.find('/');
  const auto named = _folders.find(path.substr(0, slash));
  if (named == _folders.end() || named->first.empty()) return {_folders.at({}), path};
  return {named->second, slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1)};
}

std::filesystem::path Resources::FileOf(std::string_view path) const {
  if (!IsInside(path)) return {};
  std::vector<std::string> endings;
  for (const auto& [ending, loader] : _loaders) endings.push_back(ending);
  // Comes last, so in one place "Tree.txt" is taken before "Tree.json". An earlier place goes
  // before a later one, whatever the ending.
  endings.emplace_back(".json");
  const auto [folder, rest] = FolderOf(path);
  for (const std::filesystem::path& place : folder.Places) {
    for (const std::string& ending : endings) {
      // The ending is appended and replaces nothing: "Tree.old" becomes "Tree.old.json".
      std::filesystem::path file = (place / rest) += ending;
      if (std::filesystem::is_regular_file(file)) return file;
    }
  }
  return {};
}

std::vector<std::string> Resources::PathsIn(std::string_view path) const {
  std::vector<std::string> paths;
  // An empty path is allowed here and lists the folder without a name.
  if (!path.empty() && !IsInside(path)) return paths;
  const auto [folder, rest] = FolderOf(path);
  for (const std::filesystem::path& place : folder.Places) {
    // With this a missing folder simply adds no paths, where it would otherwise throw.
    std::error_code missing;
    // The content, or parts of it, may be links to another place.
    constexpr auto Options = std::filesystem::directory_options::follow_directory_symlink;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(place / rest, Options, missing)) {
      if (!entry.is_regular_file()) continue;
      // For the path "mods/maps" and the file "a/One.json" below it, this is "a/One" and the
      // result "mods/maps/a/One", which LoadAny understands.
      const auto below = entry.path().lexically_relative(place / rest).replace_extension();
      paths.push_back((std::filesystem::path(path) / below).generic_string());
    }
  }
  std::sort(paths.begin(), paths.end());
  // Two places, or two endings, can give the same path. Unique drops only neighbours, hence the
  // sorting before it.
  paths.erase(std::unique(paths.begin(), paths.end()), paths.end());
  return paths;
}

std::optional<Ref<Lived>> Resources::FindLoaded(std::string_view path) const {
  if (const auto known = _assets.find(path); known != _assets.end()) return known->second.get();
  if (const auto known = _templates.find(path); known != _templates.end()) return known->second;
  return {};
}

Ref<Lived> Resources::LoadAny(std::string_view path) {
  if (const auto loaded = FindLoaded(path)) return *loaded;
  const std::filesystem::path file = FileOf(path);
  // A missing file gives an empty Ref and no log line; a file that fails is logged by Make.
  if (file.empty()) return {};
  const std::string name(path);
  return Make(name, [&] { return MakeFrom(name, file, ReadDocument(file)); });
}

Task<Ref<Lived>> Resources::LoadInBackground(std::string path) {
  if (const auto loaded = FindLoaded(path)) co_return *loaded;
  const std::filesystem::path file = FileOf(path);
  if (file.empty()) co_return Ref<Lived>();
  boost::json::value document;
  std::exception_ptr failure;
  try {
    // Only reading and parsing are handed to the background. The lambda holds its own copy of the
    // file's path.
    const Task<boost::json::value> reading = RunInBackground([file] { return ReadDocument(file); });
    document = co_await reading;
  } catch (const std::exception&) {
    // Kept for Make, so that a failed reading is logged and noted just as in LoadAny.
    failure = std::current_exception();
  }
  if (const auto loaded = FindLoaded(path)) co_return *loaded;  // by another request meanwhile
  co_return Make(path, [&] {
    if (failure) std::rethrow_exception(failure);
    return MakeFrom(path, file, document);
  });
}

void Resources::NoteFault(const std::string& what) {
  // Faults are not noted while a path below "assets/" is anywhere in the chain.
  const bool isOfAsset =
      std::ranges::any_of(_making, [](const std::string& path) { return path.starts_with("assets/"); });
  if (isOfAsset) return;
  // The first fault is kept, as later ones may follow from it.
  if (_fault.empty()) _fault = what;
  // Whoever asked for the failed part is incomplete too: if A loads B and B loads C, a fault in C
  // marks all three.
  _incomplete.insert(_making.begin(), _making.end());
}

void Resources::ForgetFault() {
  _fault.clear();
  // Unloaded, they are built anew at the next request. The set is emptied before the first of them
  // goes.
  for (const std::string& path : std::exchange(_incomplete, {})) Unload(path);
}

Ref<Lived> Resources::Make(const std::string& path, reflect::FunctionRef<Ref<Lived>()> make) {
  // Content already entered in _assets or _templates is found before this point, so references
  // back to it are fine. A path gets here twice only while it is not entered yet, as when a
  // template asks for itself during its build.
  if (std::find(_making.begin(), _making.end(), path) != _making.end()) {
    Logger::Write(LogType::Error,
                  "resources/" + _making.back() + ": it is a part of " + path + " and cannot contain it");
    return {};
  }
  _making.push_back(path);
  Ref<Lived> made;
  try {
    made = make();
  } catch (const std::exception& failure) {
    const std::string fault = "resources/" + path + ": " + failure.what();
    Logger::Write(LogType::Error, fault);
    // Must come before pop_back, so that this path is marked along with those that asked for it.
    NoteFault(fault);
    // MakeFrom enters content before it is complete, so a half-made one may have to go.
    Unload(path);
  }
  _making.pop_back();
  return made;
}

Ref<Lived> Resources::MakeFrom(const std::string& path, const std::filesystem::path& file,
                               const boost::json::value& document) {
  // A folder's own loader goes before the one for the file's ending. Only without either does the
  // document decide what is made.
  const Loader* load = &FolderOf(path).first.Load;
  if (const auto known = _loaders.find(file.extension().string()); !*load && known != _loaders.end()) {
    load = &known->second;
  }
  const boost::json::object* values = document.if_object();
  if (!*load && values != nullptr && values->contains("Objects")) return MakeTemplate(path, document);

  std::unique_ptr<Asset> made = *load ? (*load)(file) : ClassOfData(document).New();
  // A loader may decline by returning null: nothing is stored or logged.
  if (made == nullptr) return {};
  // Known before its fields are read: what they refer to may refer back.
  Asset& asset = *_assets.emplace(path, std::move(made)).first->second;
  if (!*load) FillData(asset, document);
  // The name comes from the file, whatever the document says.
  asset.Name = file.stem().string();
  asset.Path = path;
  // Last, so that it finds fields, name and path in place. In a circle, though, the other asset's
  // OnLoad runs while this one is still being read.
  asset.OnLoad();
  return &asset;
}

Ref<Lived> Resources::MakeTemplate(const std::string& path, const boost::json::value& document) {
  SceneBuilder builder("resources/" + path + ".json");
  const std::vector<SceneObject*> roots = builder.Build(document);
  if (roots.size() != 1) {
    // Nothing refers to these objects yet, so they would stay behind after the throw.
    for (SceneObject* root : roots) root->DestroyImmediate();
    throw std::runtime_error("a template has exactly one root object");
  }
  // Entered before its fields are filled, so that they can refer to the template itself.
  _templates.emplace(path, roots.front());
  builder.FillFields();
  return roots.front();
}

void Resources::FillData(Asset& asset, const boost::json::value& document) {
  const AssetClass& known = ClassOfData(document);
  // Self turns the Asset pointer into the address of the actual class, which can differ when that
  // class has several bases.
  reflect::ReadJson(document, known.Type, known.Self(&asset),
                    [&](const boost::json::value& json, const reflect::Type& wanted, void* reference) {
                      PointAt(json, wanted, reference, asset);
                    });
  for (const std::string& member : UnknownMembers(document, known.Type)) {
    // "Type" chose the class and "Name" is handled outside the field list. Other unknown members
    // are logged, but the asset is still used.
    if (member == "Type" || member == "Name") continue;
    Logger::Write(LogType::Error, "resources/" + _making.back() + ": " + member + ": there is no such field");
  }
}

void Resources::PointAt(const boost::json::value& json, const reflect::Type& type, void* reference, Asset& owner) {
  Ref<Lived> target;
  if (json.is_object()) {
    const std::shared_ptr<Asset> inner = ClassOfData(json).New();
    FillData(*inner, json);
    if (const boost::json::value* own = json.get_object().if_contains("Name")) inner->Name = own->as_string();
    inner->OnLoad();
    // The owner keeps the inner asset alive, as the reference does not own it. It is not entered
    // under a path, so LoadAny cannot find it.
    owner.Inner.push_back(inner);
    target = inner.get();
  } else if (json.is_string()) {
    target = LoadAny(json.get_string());
  }
  // A path that did not load and a target of the wrong class both end in the error below.
  if (target && SetReference(type, reference, target.get())) return;
  throw reflect::JsonError(reflect::ToText(json) + " is no " + reflect::NameOf(*type.Reference.Target));
}

void Resources::Unload(std::string_view path) {
  if (const auto known = _templates.find(path); known != _templates.end()) {
    // A template has to be destroyed before its entry goes, while erasing an asset's entry also
    // deletes the asset. An unknown path changes nothing.
    known->second->DestroyImmediate();
    _templates.erase(known);
  } else if (const auto asset = _assets.find(path); asset != _assets.end()) {
    _assets.erase(asset);  // the path may be its own, and end with it
  }
}

// The ending includes its dot. A second loader for the same ending replaces the first.
void Resources::AddLoader(std::string ending, Loader loader) { _loaders[std::move(ending)] = std::move(loader); }

void Resources::AddFolder(const std::string& name, std::filesystem::path folder, Loader loader) {
  // A name used again gains one more place, searched after the earlier ones, but the loader given
  // last holds for all of them.
  _folders[name].Places.push_back(std::move(folder));
  _folders[name].Load = std::move(loader);
}

}  // namespace engine
