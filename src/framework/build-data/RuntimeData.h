#pragma once
#include <string>

#include "engine/frame/Engine.h"
#include "engine/resources/Asset.h"
#include "engine/resources/Resources.h"

/// Base of the game's own build data.
class RuntimeDataObject : public engine::Asset {};

/// The values that are fixed when the game is built: content/resources/RuntimeData.json.
class RuntimeDataAsset : public engine::Asset {
 public:
  std::string ConfigKey;
  std::string BuildNumber;
  bool IsDevelopment = false;
  std::string AppleAppId;
  engine::Ref<RuntimeDataObject> CustomDataObject;
  BOOST_DESCRIBE_CLASS(RuntimeDataAsset, (), (ConfigKey, BuildNumber, IsDevelopment, AppleAppId, CustomDataObject), (),
                       ())
};

class RuntimeData {
 public:
  static constexpr std::string_view ResourceName = "RuntimeData";

  /// Empty when there is no such resource.
  static std::string ConfigKey();
  static std::string BundleVersion();
  // These throw when there is no such resource.
  static std::string BuildNumber() { return Get()->BuildNumber; }
  static bool IsDevelopment() { return Get()->IsDevelopment; }
  static std::string AppleAppId() { return Get()->AppleAppId; }
  /// Empty when the custom data is of another class.
  template <class T>
  static engine::Ref<T> GetRuntimeDataObject() {
    return dynamic_cast<T*>(Get()->CustomDataObject.get());
  }
  /// The next read takes the file anew.
  static void InvalidateCachedData();

 private:
  static engine::Ref<RuntimeDataAsset> Find();
  static engine::Ref<RuntimeDataAsset> Get();
};
