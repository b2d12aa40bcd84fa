/*
 * Places a parcel at each point of the station and answers where a factory stands. Init rebuilds
 * both lists from scratch. Afterwards level-ups and acquisitions refresh the ordinary parcels,
 * while event parcels look after themselves through their own update and event handler.
 */
#include "world/station/FactoriesManagerBehaviour.h"

#include "utils/scene/GameObjectUtils.h"
#include "world/station/FactoryParcels.h"
#include "world/station/PointBehaviour.h"

void FactoriesManagerBehaviour::Init(const Points& factories, const Points& eventFactories) {
  // Earlier parcels go first, so a repeated Init does not stack new ones on top of them.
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
    // The point's Id serves as an index into the collected ids. If the events list {11, 12} and
    // {13}, the vector is {11, 12, 13} and Id 2 means factory 13, so the order of collection
    // matters. The parcel reads the list only during Init, so a local vector is enough.
    EventFactoryParcels.emplace_back(place(EventFactoryParcelPrefab, *point))->Init(eventFactoryIds, point->Id);
  }
  RegisterEvent<&FactoriesManagerBehaviour::OnPlayerLevelUp>();
  RegisterEvent<&FactoriesManagerBehaviour::OnFactoryAcquired>();
}

void FactoriesManagerBehaviour::Dispose() {
  // The list is emptied before its objects are destroyed, so it holds no reference to a parcel
  // that is going away.
  for (const auto& parcel : std::exchange(FactoryParcels, {})) parcel->Object().Destroy();
  for (const auto& parcel : std::exchange(EventFactoryParcels, {})) parcel->Object().Destroy();
}

engine::Ref<engine::Transform> FactoriesManagerBehaviour::GetTransform(std::int32_t factoryDefinitionId) const {
  for (const auto& parcel : FactoryParcels) {
    if (parcel->FactoryDefinitionId == factoryDefinitionId) return &parcel->GetTransform();
  }
  for (const auto& parcel : EventFactoryParcels) {
    // Event parcels are matched by the factory they hold now, which is null before their event
    // runs and after it expires.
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
