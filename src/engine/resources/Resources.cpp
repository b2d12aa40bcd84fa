#include "engine/resources/Resources.h"

#include <algorithm>
#include <boost/json.hpp>
#include <unordered_map>

#include "engine/files/Files.h"
#include "engine/log/Logger.h"
#include "engine/resources/FileAsset.h"
#include "engine/scene/SceneBuilder.h"
#include "reflect/Json.h"

namespace engine {
namespace {

std::unordered_map<const reflect::Type*, AssetClass>& AssetClasses() {
  static std::unordered_map<const reflect::Type*, AssetClass> classes;
  return classes;
}

}  // namespace

void RegisterAsset(const reflect::Type& type, AssetClass assetClass) {
  reflect::Register(type);
  AssetClasses().try_emplace(&type, assetClass);
}

bool IsInside(std::string_view path) {
  const std::filesystem::path relative(path);
  return !path.empty() && relative.is_relative() &&
         std::none_of(relative.begin(), relative.end(), [](const auto& part) { return part == ".."; });
}

Resources::Resources(std::filesystem::path folder) : _folder(std::move(folder)) {
  AddLoader(".txt", &FileAsset::Load);
  AddLoader(".bytes", &FileAsset::Load);
}

Resources::~Resources() {
  for (const auto& [path, object] : _templates) object->DestroyImmediate();
}

const Resources::Folder* Resources::FolderOf(std::string_view path) const {
  const auto found = _folders.find(path.substr(0, path.find('/')));
  return found == _folders.end() ? nullptr : &found->second;
}

std::filesystem::path Resources::PlaceOf(std::string_view path) const {
  const Folder* folder = FolderOf(path);
  if (folder == nullptr) return _folder / path;
  const std::size_t slash = path.find('/');
  return slash == std::string_view::npos ? folder->Place : folder->Place / path.substr(slash + 1);
}

std::filesystem::path Resources::FileOf(std::string_view path) const {
  if (!IsInside(path)) return {};
  std::vector<std::string> endings;
  for (const auto& [ending, loader] : _loaders) endings.push_back(ending);
  endings.emplace_back(".json");
  for (const std::string& ending : endings) {
    std::filesystem::path file = PlaceOf(path) += ending;
    if (std::filesystem::is_regular_file(file)) return file;
  }
  return {};
}

std::vector<std::string> Resources::PathsIn(std::string_view folder) const {
  std::vector<std::string> paths;
  if (!folder.empty() && !IsInside(folder)) return paths;
  std::error_code error;
  const std::filesystem::path place = folder.empty() ? _folder : PlaceOf(folder);
  for (const auto& entry : std::filesystem::recursive_directory_iterator(place, error)) {
    if (entry.is_regular_file()) {
      const auto below = std::filesystem::relative(entry.path(), place).replace_extension();
      paths.push_back((std::filesystem::path(folder) / below).generic_string());
    }
  }
  std::sort(paths.begin(), paths.end());
  paths.erase(std::unique(paths.begin(), paths.end()), paths.end());
  return paths;
}

Ref<Lived> Resources::LoadAny(std::string_view path) {
  if (const auto known = _assets.find(path); known != _assets.end()) return known->second.get();
  if (const auto known = _templates.find(path); known != _templates.end()) return known->second;
  const std::filesystem::path file = FileOf(path);
  if (file.empty()) return {};
  if (std::find(_loading.begin(), _loading.end(), path) != _loading.end()) {
    Logger::Write(LogType::Error,
                  "resources/" + _loading.back() + ": it is a part of " + std::string(path) + " and cannot contain it");
    return {};
  }
  _loading.emplace_back(path);
  Ref<Lived> loaded;
  try {
    loaded = LoadFile(path, file);
  } catch (const std::exception& failure) {
    Logger::Write(LogType::Error, "resources/" + std::string(path) + ": " + failure.what());
  }
  _loading.pop_back();
  return loaded;
}

Ref<Lived> Resources::LoadFile(std::string_view path, const std::filesystem::path& file) {
  std::unique_ptr<Asset> asset;
  if (const Folder* folder = FolderOf(path)) {
    asset = folder->Load(file);
  } else if (const auto loader = _loaders.find(file.extension().string()); loader != _loaders.end()) {
    asset = loader->second(file);
  } else {
    const boost::json::value document = reflect::ParseJson(ReadTextFile(file));
    const boost::json::object* values = document.if_object();
    if (values != nullptr && values->contains("Objects")) {
      const std::vector<SceneObject*> roots = SceneBuilder("resources/" + std::string(path) + ".json").Build(document);
      if (roots.size() != 1) throw std::runtime_error("a template has exactly one root object");
      _templates.emplace(path, roots.front());
      return roots.front();
    }
    asset = LoadData(document);
  }
  if (asset == nullptr) return {};
  asset->Name = file.stem().string();
  asset->Path = path;
  asset->OnLoad();
  return _assets.emplace(path, std::move(asset)).first->second.get();
}

void Resources::PointAt(const boost::json::value& json, const reflect::Type& type, void* reference, Asset& owner) {
  Ref<Lived> target;
  if (json.is_object()) {
    const std::shared_ptr<Asset> inner = LoadData(json);
    if (const boost::json::value* own = json.get_object().if_contains("Name")) inner->Name = own->as_string();
    inner->OnLoad();
    owner.Inner.push_back(inner);
    target = inner.get();
  } else if (json.is_string()) {
    target = LoadAny(json.get_string());
  }
  if (target && SetReference(type, reference, target.get())) return;
  throw reflect::JsonError(reflect::ToText(json) + " is no " + reflect::NameOf(*type.Reference.Target));
}

std::unique_ptr<Asset> Resources::LoadData(const boost::json::value& document) {
  const boost::json::object* values = document.if_object();
  const boost::json::value* name = values == nullptr ? nullptr : values->if_contains("Type");
  if (name == nullptr || !name->is_string()) throw std::runtime_error("expected \"Objects\" or \"Type\"");
  const reflect::Type* type = nullptr;
  for (const auto& [known, assetClass] : AssetClasses()) {
    if (known->Name == std::string_view(name->get_string()) || known->ShortName() == name->get_string()) type = known;
  }
  if (type == nullptr) throw std::runtime_error("no asset class " + std::string(name->get_string()) + " is registered");
  const AssetClass& assetClass = AssetClasses().at(type);
  std::unique_ptr<Asset> asset = assetClass.New();
  reflect::ReadJson(document, *type, assetClass.Self(asset.get()),
                    [&](const boost::json::value& json, const reflect::Type& wanted, void* reference) {
                      PointAt(json, wanted, reference, *asset);
                    });
  return asset;
}

void Resources::Unload(std::string_view path) {
  if (const auto known = _assets.find(path); known != _assets.end()) _assets.erase(known);
  if (const auto known = _templates.find(path); known != _templates.end()) {
    known->second->DestroyImmediate();
    _templates.erase(known);
  }
}

void Resources::AddLoader(std::string ending, Loader loader) { _loaders[std::move(ending)] = std::move(loader); }

void Resources::AddFolder(std::string name, std::filesystem::path folder, Loader loader) {
  _folders[std::move(name)] = {std::move(folder), std::move(loader)};
}

}  // namespace engine
