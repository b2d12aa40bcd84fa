/*
 * Finds sprites, sounds and templates by name and keeps what is worth keeping. Sprites come from
 * one general provider or from a loader for each kind of render, all sharing the same picture for
 * what is missing. Built-in resources are answered at once, while downloadable ones give a request
 * that finishes later and reports through a callback. Requests behind live copies are held in a
 * list in the engine's services, and releasing a copy takes its request out again.
 */
#include "app/presentation/AssetManager.h"

#include <fmt/format.h>

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/AppConfig.h"
#include "backend/sprites/SpriteProvider.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioClip.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/CityBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingDefinition.h"
#include "model/definitions/CityLoopBuildingVisualUpgradeDefinition.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ItemTypeDefinition.h"
#include "model/definitions/TrainDefinition.h"

namespace {

constexpr const char* Tag = "Addressable";
using SpriteRef = AssetManager::SpriteRef;
using Templates = std::vector<engine::Ref<engine::SceneObject>>;

/// The requests whose copies are in use: they keep their templates loaded.
struct AddressableInstances {
  std::vector<engine::AssetHandle> Handles;
};

// The list lives in an engine service and not in the manager, so the static release method can
// reach it.
std::vector<engine::AssetHandle>& Instances() { return engine::Engine::Get().Service<AddressableInstances>().Handles; }
engine::Assets& Downloadable() { return engine::Engine::Get().GetAssets(); }

engine::Ref<engine::SceneObject> PickGround(Templates& grounds, const std::string& folder, std::int32_t index) {
  // The folder is read on first use and the caller's list keeps the result. An empty folder
  // throws, since the remainder below needs at least one template.
  if (grounds.empty()) grounds = engine::Engine::Get().GetResources().LoadAll<engine::SceneObject>(folder);
  if (grounds.empty()) throw std::runtime_error("There is no template in " + folder);
  // With 5 templates, index 7 gives number 2. A negative index turns into a huge unsigned one and
  // still lands within the list, though not in the same sequence.
  return grounds[static_cast<std::size_t>(index) % grounds.size()];
}

std::string VisualName(const std::string& assetName, std::int32_t visual) {
  // Two digits at least: "Mill" with 3 becomes "Mill_03", with 12 "Mill_12".
  return fmt::format("{}_{:02}", assetName, visual);
}

}  // namespace

struct AssetManager::Stores {
  SpriteProvider Provider{"SpriteAtlases/MainSpriteAtlas",
                          [] { return AppConfig::CdnUrl() + "/Sprites"; },
                          {"Sprites/Contractors", "Sprites/Dispatchers", "Sprites/VehicleRenders", "Sprites/Letters"}};
  SpriteRef Missing = Provider.GetSprite(MissingSprite);
  DynamicSpriteLoader Trains{"Sprites/VehicleRenders", Missing};
  DynamicSpriteLoader CityBuildings{"Sprites/CityBuildingRenders", Missing};
  DynamicSpriteLoader Dispatchers{"Sprites/Dispatchers", Missing};
  DynamicSpriteLoader RegionThumbnails{"Sprites/RegionThumbnails", Missing};
  DynamicSpriteLoader LocationVariants{"Sprites/LocationVariantsRenders", Missing};
  // Sprites by article id, filled by GetArticleSprite.
  std::unordered_map<std::int32_t, SpriteRef> Articles;
  Templates ConstructionGrounds;
  Templates ForSaleGrounds;
};

AssetManager::AssetManager(PresentationContext& context) : Manager(context), _stores(std::make_unique<Stores>()) {}
// Defined here because the unique pointer can delete Stores only where that type is complete.
AssetManager::~AssetManager() = default;

SpriteRef AssetManager::GetSprite(const std::string& spriteId, const std::string& missingSpriteId) {
  const SpriteRef sprite = _stores->Provider.GetSprite(spriteId);
  // The second id is looked up only when the first finds nothing, and the result is none if that
  // fails too.
  return sprite ? sprite : _stores->Provider.GetSprite(missingSpriteId);
}

SpriteRef AssetManager::GetSpriteOrDefault(const std::string& spriteId, const SpriteRef& otherwise) {
  const SpriteRef sprite = _stores->Provider.GetSprite(spriteId);
  return sprite ? sprite : otherwise;
}

void AssetManager::RegisterSpriteDownloadErrorCallback(const SpriteRef& placeholder, engine::Delegate<> callback) {
  _stores->Provider.Downloads.RegisterSpriteDownloadErrorCallback(placeholder, std::move(callback));
}

bool AssetManager::IsPlaceholder(const SpriteRef& sprite) const {
  return _stores->Provider.Downloads.IsPlaceholder(sprite);
}

SpriteRef AssetManager::GetArticleSprite(std::int32_t articleId) {
  if (const auto known = _stores->Articles.find(articleId); known != _stores->Articles.end()) return known->second;
  const Row<ArticleDefinition> article = Context().Definitions().Find<ArticleDefinition>(articleId);
  // An unknown id is not remembered, so each request for it is logged again.
  if (!article) {
    Log::Error("There is no definition for article id=" + std::to_string(articleId));
    return _stores->Provider.GetSprite(UnknownArticleSprite);
  }
  const SpriteRef sprite = GetSprite(article->SpriteId, UnknownArticleSprite);
  // A placeholder must not be kept, or the article would go on showing it after the real picture
  // has been downloaded.
  if (!IsPlaceholder(sprite)) _stores->Articles[articleId] = sprite;
  return sprite;
}

SpriteRef AssetManager::GetItemSprite(ItemType type) {
  const Row<ItemTypeDefinition> definition = Context().Definitions().Find<ItemTypeDefinition>(type);
  return GetSprite(definition ? definition->SpriteId : "", UnknownArticleSprite);
}

SpriteRef AssetManager::GetContractorSprite(std::int32_t contractorId) {
  // Ids below 1 are raised to 1, so 0 and -3 both show contractor 1. The sprite id then goes to
  // the overload for names, which puts the contractor prefix before it.
  return GetContractorSprite(Context().Definitions().Get<ContractorDefinition>(std::max(contractorId, 1))->SpriteId);
}

SpriteRef AssetManager::GetTrainSprite(const TrainDefinition& train) {
  return _stores->Trains.GetSprite(train.AssetName);
}

SpriteRef AssetManager::GetCityBuildingSprite(const CityBuildingDefinition& building, std::int32_t population) {
  if (!building.HasVisualUpgrades) return _stores->CityBuildings.GetSprite(building.AssetName);
  // The population picks the level, and the level picks the render: level 4 of "Mill" asks for
  // "Mill_04".
  const std::int32_t level = Context().Definitions().GetCityBuildingLevelByPopulation(building.Type, population);
  return _stores->CityBuildings.GetSprite(VisualName(building.AssetName, level));
}

SpriteRef AssetManager::GetCityBuildingSprite(const CityLoopBuildingDefinition& building,
                                              const Row<CityLoopBuildingVisualUpgradeDefinition>& upgrade) {
  if (!building.HasVisualUpgrades) return _stores->CityBuildings.GetSprite(building.AssetName);
  // Without an upgrade the building shows its first visual, with the ending "_01".
  return _stores->CityBuildings.GetSprite(VisualName(building.AssetName, upgrade ? upgrade->Visual : 1));
}

SpriteRef AssetManager::GetDispatcherSprite(const std::string& assetName) {
  return _stores->Dispatchers.GetSprite(assetName);
}

SpriteRef AssetManager::GetRegionThumbnailSprite(const std::string& assetName) {
  return _stores->RegionThumbnails.GetSprite(assetName);
}

SpriteRef AssetManager::GetLocationSkinSprite(const std::string& variantName) {
  return _stores->LocationVariants.GetSprite(variantName);
}

engine::Ref<engine::AudioClip> AssetManager::GetAudioClip(const std::string& name) const {
  return engine::Engine::Get().GetResources().Load<engine::AudioClip>("AudioClips/" + name);
}

engine::Ref<engine::SceneObject> AssetManager::GetConstructionGround(std::int32_t index) {
  return PickGround(_stores->ConstructionGrounds, "Grounds/Construction", index);
}

engine::Ref<engine::SceneObject> AssetManager::GetForSaleGround(std::int32_t index) {
  return PickGround(_stores->ForSaleGrounds, "Grounds/ForSale", index);
}

void AssetManager::LoadContractorSkeleton(const std::string& name,
                                          engine::Delegate<engine::Ref<engine::Lived>> callback) {
  // The name "baker" leads to "Contractors/baker_SkeletonData.asset". Failure is not checked here,
  // so the callback has to be ready for an empty result.
  Downloadable()
      .Load("Contractors/" + name + "_SkeletonData.asset")
      ->WhenDone([callback](const engine::AssetRequest& request) { callback(request.Get<engine::Lived>()); });
}

// Loading a region and asking for its size both build the path here, so they speak of the same
// asset: region 12 is "RegionPrefabs/Region_12.prefab".
std::string AssetManager::ConstructRegionPrefabPath(std::int32_t regionId) {
  return fmt::format("RegionPrefabs/Region_{}.prefab", regionId);
}

engine::AssetHandle AssetManager::LoadRegionPrefab(std::int32_t regionId, engine::SceneObject* parent) {
  return InstantiateAddressableAsset(ConstructRegionPrefabPath(regionId), parent);
}

engine::AssetHandle AssetManager::LoadRegionSize(std::int32_t regionId) {
  return Downloadable().GetDownloadSize(ConstructRegionPrefabPath(regionId));
}

engine::AssetHandle AssetManager::LoadStationPrefab(const std::string& name, engine::SceneObject* parent) {
  return InstantiateAddressableAsset("Stations/Station_" + name + ".prefab", parent);
}

engine::AssetHandle AssetManager::InstantiateAddressableAsset(const std::string& address, engine::SceneObject* parent) {
  const engine::AssetHandle handle = Downloadable().Instantiate(address, parent);
  // The request holds this callback, so the callback holds the request only weakly; a strong
  // handle would make the two keep each other alive.
  engine::Delegate<const engine::AssetRequest&> done =
      [this, weak = std::weak_ptr(handle.GetPointer())](const engine::AssetRequest& request) {
        // A failed request is logged and stays out of the list, since there is no copy to release
        // later.
        if (request.IsFailed()) return Log::Error("Failed to instantiate asset: " + request.Key, Tag);
        // From here on the list shares the request and keeps the template loaded, even if the
        // caller drops the returned handle.
        Instances().emplace_back(weak.lock());
        Context().SharedMaterialManager->RecoverGlobalMaterials(*request.Get<engine::SceneObject>());
      };
  // The callback uses the manager's context, so it is bound to the manager as its owner.
  handle->WhenDone(std::move(done).OwnedBy(this));
  return handle;
}

void AssetManager::InstantiateAddressableAsset(const std::string& address,
                                               const engine::Ref<engine::SceneObject>& parent,
                                               engine::Delegate<engine::SceneObject&> completed,
                                               engine::Delegate<> failed) {
  // Unlike the overload above, this one loads the template and makes the copy itself. The copy is
  // not entered in the list of instances, and no global materials are recovered for it.
  Downloadable().Load(address)->WhenDone([=](const engine::AssetRequest& request) {
    const engine::Ref<engine::SceneObject> source = request.Get<engine::SceneObject>();
    // The load is judged before the parent, so a failure is reported even when the parent is gone.
    // A null parent counts as gone: neither callback runs then.
    if (!source) {
      Log::Error(fmt::format("Failed to load asset: {} exception: {}", request.Key, request.Error()), Tag);
      failed();
    } else if (parent && !parent->IsDestroyed()) {
      completed(engine::Instantiate(*source, parent.get()));
    }
  });
}

engine::AssetHandle AssetManager::LoadAddressableAsset(const std::string& address) {
  const engine::AssetHandle handle = Downloadable().Load(address);
  // This handler does no more than log; the caller gets the same handle and has to look at the
  // outcome itself.
  handle->WhenDone([](const engine::AssetRequest& request) {
    if (request.IsFailed()) Log::Error("Failed to load asset: " + request.Key, Tag);
  });
  return handle;
}

void AssetManager::ReleaseAddressableInstance(const engine::Ref<engine::SceneObject>& instance) {
  // Those that have ended with their scene go too.
  std::erase_if(Instances(), [&](const engine::AssetHandle& handle) {
    // A request whose copy no longer exists is dropped along with the one asked for. So a call
    // with no instance still tidies the list, and an object that was never listed is simply
    // destroyed below.
    const engine::Ref<engine::SceneObject> copy = handle->Get<engine::SceneObject>();
    return !copy || copy == instance;
  });
  if (instance) instance->Destroy();
}

// Templates whose requests are still in the list count as used, so copies should be released
// before this call if their templates are to go.
void AssetManager::UnloadUnusedAssets() { Downloadable().UnloadUnused(); }
