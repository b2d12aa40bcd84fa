/*
 * Turns the asset names of a train's vehicles into prefab keys and keeps them in train order.
 */
#pragma once
#include <string>
#include <vector>

#include "model/articles/ArticleUtils.h"

/// The asset keys of a train's vehicles. The train loads them itself.
class TrainAsyncLoader {
 public:
  static std::string LocomotiveKey(std::string_view asset) { return Key(GlobalConstants::TrainAssetFolder, asset); }
  static std::string WagonKey(std::string_view asset) { return Key(GlobalConstants::WagonAssetFolder, asset); }

  void InitVehicleResources(std::string_view locomotiveAsset, const std::vector<std::string>& wagonAssets) {
    // The assignment drops the keys of an earlier call, so a second call replaces the list.
    _trainVehicleResources = {LocomotiveKey(locomotiveAsset)};
    for (const std::string& wagon : wagonAssets) _trainVehicleResources.push_back(WagonKey(wagon));
  }
  /// The locomotive first.
  const std::vector<std::string>& GetTrainVehicles() const { return _trainVehicleResources; }

 private:
  // Adds no separator, so the folder must end with its own: "A/" and "b" give "A/b.prefab".
  static std::string Key(std::string_view folder, std::string_view asset) {
    return std::string(folder).append(asset).append(".prefab");
  }

  std::vector<std::string> _trainVehicleResources;
};
