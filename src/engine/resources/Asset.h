#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"

namespace engine {

/// Loaded content that many share: a sprite, a sound, a record of settings. The resources own it; others hold a Ref.
/// A data asset is a class with a field list, registered with RegisterAssets, whose file names it: {"Type":
/// "RuntimeDataAsset", …}. Where it refers to another asset, a path may stand or the asset itself, written out.
class Asset : public Lived {
 public:
  std::string Name;  ///< the file's name without folder and ending; "Name" of one that is written out in another's file
  std::string Path;  ///< what it was loaded by
  /// Those that are written out in its file.
  std::vector<std::shared_ptr<Asset>> Inner;
  /// After its fields have been read.
  virtual void OnLoad() {}
  /// What it gives to those who want another kind, such as a sprite its texture.
  virtual Asset* Part() { return nullptr; }
};

struct AssetClass {
  const reflect::Type& Type;
  std::unique_ptr<Asset> (*New)();
  void* (*Self)(Asset* asset);  ///< the address that the field list is for
};
void RegisterAsset(const AssetClass& assetClass);
template <std::derived_from<Asset> T>
void RegisterAsset() {
  static const AssetClass made{.Type = reflect::TypeOf<T>(),
                               .New = []() -> std::unique_ptr<Asset> { return std::make_unique<T>(); },
                               .Self = [](Asset* asset) -> void* { return static_cast<T*>(asset); }};
  RegisterAsset(made);
}
template <std::derived_from<Asset>... T>
void RegisterAssets() {
  (RegisterAsset<T>(), ...);
}

}  // namespace engine
