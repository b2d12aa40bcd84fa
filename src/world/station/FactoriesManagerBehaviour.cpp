#include "world/station/FactoriesManagerBehaviour.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "utils/scene/GameObjectUtils.h"
#include "utils/scene/ObjectPool.h"
#include "world/camera/CinematicPoint.h"
#include "world/station/FactoryParcels.h"
#include "world/station/StationGeometrySwitcher.h"

void FactoriesManagerBehaviour::Init(const Points& factories, const Points& eventFactories) {
  Dispose();
  std::vector<std::int32_t> eventFactoryIds;
  for (const Shared<EventData>& event : Context()->GetModel<IEventsModel>()->FindEvents()) {
    std::ranges::copy(event->Definition->ContentFactoryIds(), std::back_inserter(eventFactoryIds));
  }
  const auto place = [this](const auto& prefab, const PointBehaviour& point) {
    auto& parcel = GameObjectUtils::InstantiatePrefab(*FactoriesContainer, prefab);
    parcel.GetTransform().SetPosition(point.GetTransform().Position());
    return &parcel;
  };
  for (const auto& point : factories) FactoryParcels.emplace_back(place(FactoryParcelPrefab, *point))->Init(point->Id);
  for (const auto& point : eventFactories) {
    EventFactoryParcels.emplace_back(place(EventFactoryParcelPrefab, *point))->Init(eventFactoryIds, point->Id);
  }
  RegisterEvent<&FactoriesManagerBehaviour::OnPlayerLevelUp>();
  RegisterEvent<&FactoriesManagerBehaviour::OnFactoryAcquired>();
}

void FactoriesManagerBehaviour::Dispose() {
  for (const auto& parcel : std::exchange(FactoryParcels, {})) parcel->Object().Destroy();
  for (const auto& parcel : std::exchange(EventFactoryParcels, {})) parcel->Object().Destroy();
}

engine::Ref<engine::Transform> FactoriesManagerBehaviour::GetTransform(std::int32_t factoryDefinitionId) const {
  for (const auto& parcel : FactoryParcels) {
    if (parcel->FactoryDefinitionId == factoryDefinitionId) return &parcel->GetTransform();
  }
  for (const auto& parcel : EventFactoryParcels) {
    if (parcel->FactoryData && parcel->FactoryData->Id() == factoryDefinitionId) return &parcel->GetTransform();
  }
  return {};
}

void FactoriesManagerBehaviour::ReInitParcels() {
  for (const auto& parcel : FactoryParcels) parcel->ReInit();
}

void FactoriesManagerBehaviour::OnFactoryAcquired(const FactoryModel::OnFactoryAcquiredEvent&) {
  Log::Debug("Factory was acquired!");
  ReInitParcels();
}

void FactoriesPreloaderBehaviour::ExecutePreload() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  for (const auto& factory : Context()->Definitions().Get<FactoryDefinition>()) {
    if (factory->LevelRequirement <= level || factory->LevelRequirement > level + LevelThreshold) continue;
    const std::string key = GetFactoryAssetKey(*factory);
    Log::Debug("Download of asset started! key=" + key);
    engine::Engine::Get().GetAssets().Download(key)->WhenDone([](const engine::AssetRequest& request) {
      Log::Debug(fmt::format("Download of asset completed! key={}, status={}", request.Key,
                             request.IsFailed() ? "Failed" : "Succeeded"));
    });
  }
}

void StationCinematicBehaviour::OnEnable() {
  ObjectPool::ReturnChildrenInstancesToPool(GetTransform(), CinematicPointPrefab);
  if (FactoriesManager) RegisterEvent<&StationCinematicBehaviour::OnFactoryAcquired>();
}

void StationCinematicBehaviour::OnDisable() { UnregisterEvent<&StationCinematicBehaviour::OnFactoryAcquired>(); }

void StationCinematicBehaviour::OnFactoryAcquired(const FactoryModel::OnFactoryAcquiredEvent& event) {
  for (const auto& parcel : FactoriesManager->FactoryParcels) {
    if (parcel->FactoryDefinitionId != event.FactoryId) continue;
    CinematicPoint& point = ObjectPool::RetrieveInstanceFromPool(GetTransform(), CinematicPointPrefab);
    point.GetTransform().SetPosition(parcel->GetTransform().Position());
    point.CameraTarget = &parcel->GetTransform();
    point.PlayFXIfNoMeshChanged = true;
    point.SkipCamera = false;
    return point.Play(0, true);
  }
}
