/*
 * Supplies the two kinds of city with what the shared manager asks for. One reads the city
 * building model, picks models by population and opens parcels by player level; the other reads
 * the city loop model, picks models by level and opens parcels by wave, with some for sale. In
 * both, the key of a placed building is made by the preview's method, so the two agree whenever
 * the same model is meant.
 */
#include "world/city/CityBuildingsManagers.h"

#include "engine/frame/Engine.h"
#include "engine/graphics/FramePainter.h"
#include "model/city/CityBuildingModel.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "world/city/BoughtLand.h"
#include "world/city/CityParcels.h"
#include "world/station/PointBehaviour.h"
#include "world/station/StationGeometrySwitcher.h"

engine::Ref<ICityParcel> CityBuildingsManagerBehaviour::ChooseParcelPrefab() const {
  // Any station event selects the winter parcels.
  return StationGeometrySwitcher::FindStationEvent() ? CityParcelWinterPrefab : CityParcelPrefab;
}

std::vector<Shared<IBuildingData>> CityBuildingsManagerBehaviour::GetBuildings() const {
  const auto& buildings = Context()->GetModel<ICityBuildingModel>()->GetCityBuildings();
  // Copies the model's range into a vector of the common interface, which the shared manager works
  // with.
  return {buildings.begin(), buildings.end()};
}

std::string CityBuildingsManagerBehaviour::GetAssetKey(std::int32_t instanceId) const {
  // The id must belong to a building in the model, since the result is used without a test.
  const auto session = Context()->GetModel<ICityBuildingModel>()->GetBuildingByInstanceId(instanceId)->Session;
  return GetGhostAssetKey(session->DefinitionId, session->PopulationCount);
}

std::string CityBuildingsManagerBehaviour::GetGhostAssetKey(std::int32_t definitionId, std::int32_t population) const {
  const auto definition = Context()->Definitions().Find<CityBuildingDefinition>(definitionId);
  return definition ? Context()->GetModel<ICityBuildingModel>()->GetPrefabAddressablesPath(*definition, population)
                    : "";
}

void CityBuildingsManagerBehaviour::UpdateCityBuildingParcelsState() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  const std::int32_t open = Context()->Definitions().GetCityBuildingsSlotsByPlayerLevel(level)->ParcelsCount;
  // Parcels open in the order of their points: with a ParcelsCount of 4, indices 0 to 3 are active
  // and the rest are not.
  for (int i = 0; i < std::ssize(CityBuildingParcels); ++i) CityBuildingParcels[i]->SetActive(i < open);
}

void CityBuildingsManagerBehaviour::OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent& event) {
  // A new level may open more parcels, so their state is worked out again before the base resets
  // the shop's flag.
  UpdateCityBuildingParcelsState();
  BuildingsManagerBase::OnPlayerLeveledUp(event);
}

void CityLoopBuildingsManagerBehaviour::Init(const std::vector<engine::Ref<PointBehaviour>>& points) {
  BuildingsManagerBase::Init(points);
  // Comes after the base Init, so the parcels exist before a purchase can ask for their state.
  RegisterEvent<&CityLoopBuildingsManagerBehaviour::OnParcelPurchased>();
}

void CityLoopBuildingsManagerBehaviour::OnParcelPurchased(const CityLoopModel::OnParcelPurchasedEvent&) {
  ScheduleOnce<&CityLoopBuildingsManagerBehaviour::ShowBoughtLand>(SecondsBeforeLandChanges);
}

void CityLoopBuildingsManagerBehaviour::ShowBoughtLand() {
  constexpr float SecondsToDissolve = 0.35f;
  // Asked for before the parcels change, so that the new land appears within the dissolve.
  engine::Engine::Get().Service<engine::FramePainter>().Dissolve(SecondsToDissolve);
  UpdateCityBuildingParcelsState();
}

std::vector<Shared<IBuildingData>> CityLoopBuildingsManagerBehaviour::GetBuildings() const {
  const auto& buildings = Context()->GetModel<ICityLoopModel>()->GetCityBuildings();
  return {buildings.begin(), buildings.end()};
}

std::string CityLoopBuildingsManagerBehaviour::GetAssetKey(std::int32_t instanceId) const {
  // As in the other city, the id must be known to the model.
  const auto session = Context()->GetModel<ICityLoopModel>()->GetBuildingByInstanceId(instanceId)->Session;
  return GetGhostAssetKey(session->DefinitionId, session->Level);
}

std::string CityLoopBuildingsManagerBehaviour::GetGhostAssetKey(std::int32_t definitionId, std::int32_t level) const {
  const auto definition = Context()->Definitions().Find<CityLoopBuildingDefinition>(definitionId);
  return definition ? Context()->GetModel<ICityLoopModel>()->GetPrefabAddressablesPath(*definition, level) : "";
}

void CityLoopBuildingsManagerBehaviour::UpdateCityBuildingParcelsState() {
  for (const auto& parcel : CityBuildingParcels) UpdateParcelState(*parcel);
}

void CityLoopBuildingsManagerBehaviour::UpdateParcelState(ICityParcel& parcel) const {
  const auto city = Context()->GetModel<ICityLoopModel>();
  // An event's station serves both cities, and may have more points than this one has parcels.
  const auto definition = Context()->Definitions().Find<CityLoopParcelDefinition>(parcel.ParcelId());
  // A parcel of wave 3 stays closed while the current wave is 2 and opens at 3. One without a
  // definition counts as not reached.
  const bool isReached = definition && definition->Wave <= city->CurrentParcelWave();
  parcel.SetActive(isReached);
  // Sale and building state are left as they were on a closed parcel.
  if (!isReached) return;
  parcel.SetForSale(!city->HasParcel(parcel.ParcelId()));
  // The model answers -1 for a parcel with no building. A parcel that is owned but empty is
  // therefore neither for sale nor built on.
  parcel.SetBuilding(city->GetBuildingInstanceIdByParcelNumber(parcel.ParcelId()) != -1);
}
