#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "engine/assets/AssetRequest.h"
#include "engine/tasks/Task.h"

namespace engine {

/// Content that a phone downloads when it needs it, by key: "RegionPrefabs/Region_5.prefab". Here it lies in
/// content/assets or in the data folder's assets, in files like those of the resources, and counts as downloaded from
/// its first use in this run on.
class Assets : public Lived {
 public:
  Assets();

  AssetHandle Load(std::string key);
  /// A copy of the template under the parent. When the parent is gone by then, nobody is told.
  AssetHandle Instantiate(std::string key, SceneObject* parent = nullptr);
  /// The bytes that a load would download first.
  AssetHandle GetDownloadSize(std::string key);
  /// Fetches the files ahead of the load.
  AssetHandle Download(std::string key);

  /// Drops the templates whose requests nobody holds any more. Their copies live on: those end by being destroyed.
  void UnloadUnused();

 private:
  Task<> Load(AssetHandle request);
  Task<> Fetch(AssetHandle request);
  Task<> Copy(AssetHandle request, Ref<SceneObject> parent, bool hasParent);
  Task<> Measure(AssetHandle request, bool download);

  std::set<std::string> _downloaded;
  /// Loaded templates with the requests for them.
  std::map<std::string, std::vector<std::weak_ptr<AssetRequest>>> _templates;
};

}  // namespace engine
