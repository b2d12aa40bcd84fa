#pragma once
#include <memory>
#include <string>
#include <vector>

#include "app/presentation/Manager.h"
#include "engine/assets/AssetRequest.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/Sprite.h"
#include "engine/resources/Resources.h"
#include "framework/logging/Log.h"
#include "model/values/ArticleVO.h"
#include "model/values/ItemType.h"

namespace engine {
class AudioClip;
}
struct CityBuildingDefinition;
struct CityLoopBuildingDefinition;
struct CityLoopBuildingVisualUpgradeDefinition;
struct TrainDefinition;

/// The one place to get pictures, sounds and templates. A picture that is not there gives a stand-in, and no error.
class AssetManager : public Manager {
 public:
  using SpriteRef = engine::Ref<engine::Sprite>;
  static constexpr const char* MissingSprite = "missing";
  static constexpr const char* UnknownArticleSprite = "Game-Materials_unknown";

  explicit AssetManager(PresentationContext& context);
  ~AssetManager() override;

  SpriteRef GetSprite(const std::string& spriteId, const std::string& missingSpriteId = MissingSprite);
  SpriteRef GetSpriteOrDefault(const std::string& spriteId, const SpriteRef& otherwise);
  /// For a view that shows a sprite of the server: called when its download fails.
  void RegisterSpriteDownloadErrorCallback(const SpriteRef& placeholder, engine::Delegate<> callback);
  /// It stands in for a download: do not keep it.
  bool IsPlaceholder(const SpriteRef& sprite) const;

  SpriteRef GetArticleSprite(std::int32_t articleId);
  SpriteRef GetArticleSprite(ArticleVO article) { return GetArticleSprite(article.Id); }
  SpriteRef GetArticleSprite(const std::string& spriteId) { return GetSprite(spriteId); }
  SpriteRef GetItemSprite(ItemType type);
  SpriteRef GetContractorSprite(std::int32_t contractorId);
  SpriteRef GetContractorSprite(const std::string& name) { return GetSprite("$Contractors/" + name); }
  SpriteRef GetTrainSprite(const TrainDefinition& train);
  SpriteRef GetCityBuildingSprite(const CityBuildingDefinition& building, std::int32_t population);
  SpriteRef GetCityBuildingSprite(const CityLoopBuildingDefinition& building,
                                  const Shared<const CityLoopBuildingVisualUpgradeDefinition>& upgrade = {});
  SpriteRef GetDispatcherSprite(const std::string& assetName);
  SpriteRef GetRegionThumbnailSprite(const std::string& assetName);
  SpriteRef GetLocationSkinSprite(const std::string& variantName);

  /// None when there is no such clip.
  engine::Ref<engine::AudioClip> GetAudioClip(const std::string& name) const;
  /// Any index has a template: they repeat.
  engine::Ref<engine::SceneObject> GetConstructionGround(std::int32_t index);
  engine::Ref<engine::SceneObject> GetForSaleGround(std::int32_t index);

  /// A built-in template, or its component of this class; none when it is not there.
  template <class T = engine::SceneObject>
  static engine::Ref<T> LoadPrefab(const std::string& path) {
    const engine::Ref<T> prefab = engine::Engine::Get().GetResources().Load<T>(PrefabRoot + path);
    if (!prefab) Log::Debug("Couldn't load object: " + path);
    return prefab;
  }
  template <class T = engine::SceneObject>
  static std::vector<engine::Ref<T>> LoadPrefabGroup(const std::string& path) {
    return engine::Engine::Get().GetResources().LoadAll<T>(PrefabRoot + path);
  }
  /// Any resource, by its whole path.
  template <class T>
  static engine::Task<engine::Ref<T>> LoadAssetAsync(std::string path) {
    const engine::Task<engine::Ref<engine::Lived>> loading =
        engine::Engine::Get().GetResources().LoadInBackground(path);
    const engine::Ref<engine::Lived> loaded = co_await loading;
    const engine::Ref<T> asset = engine::Resources::Pick<T>(loaded);
    if (!asset) Log::Debug("Couldn't load object: " + path);
    co_return asset;
  }

  // Downloadable content.

  /// Calls back once: with the animated figure, or with none.
  void LoadContractorSkeleton(const std::string& name, engine::Delegate<engine::Ref<engine::Lived>> callback);
  static std::string ConstructRegionPrefabPath(std::int32_t regionId);
  engine::AssetHandle LoadRegionPrefab(std::int32_t regionId, engine::SceneObject* parent);
  /// Answers with the bytes still to download.
  engine::AssetHandle LoadRegionSize(std::int32_t regionId);
  engine::AssetHandle LoadStationPrefab(const std::string& name, engine::SceneObject* parent);
  /// The template stays loaded until the copy is released.
  engine::AssetHandle InstantiateAddressableAsset(const std::string& address, engine::SceneObject* parent);
  /// Nothing is made and nobody is told when the parent is gone by then.
  static void InstantiateAddressableAsset(const std::string& address, const engine::Ref<engine::SceneObject>& parent,
                                          engine::Delegate<engine::SceneObject&> completed,
                                          engine::Delegate<> failed = {});
  static engine::AssetHandle LoadAddressableAsset(const std::string& address);
  /// Destroys the object and lets go of its template.
  static void ReleaseAddressableInstance(const engine::Ref<engine::SceneObject>& instance);
  static void UnloadUnusedAssets();

 private:
  struct Stores;
  static constexpr const char* PrefabRoot = "DynamicPrefabs/";

  std::unique_ptr<Stores> _stores;
};
