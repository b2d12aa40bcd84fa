/*
 * Decides what a city parcel shows and what a tap on it does. The classic parcel switches one
 * ground object by whether a building stands on it. The loop parcel works out two grounds, bare
 * and for sale, from two flags, and makes each the first time it is needed. Taps on open or owned
 * land go to the city manager, and taps on unowned loop land lead to a popup for that parcel.
 */
#include "world/city/CityParcels.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/CityManager.h"
#include "engine/core/Random.h"
#include "engine/graphics/Renderer.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/CityBuildingParcelsUnlockDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"

void CityParcelBehaviour::SetBuilding(bool isBuilding) {
  _hasBuilding = isBuilding;
  Ground->SetActive(!isBuilding);
}

void CityParcelBehaviour::OnParcelClick() {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  // Ids open in ascending order: with a ParcelsCount of 5, parcel 5 reacts and parcel 6 ignores
  // the tap.
  if (CityParcelId > Context()->Definitions().GetCityBuildingsSlotsByPlayerLevel(level)->ParcelsCount) return;
  Context()->CityManager->OnParcelClicked(CityParcelId);
}

void CityParcelBehaviour::SpawnRandomGround() {
  // OnEnable comes here each time, so the kept reference stops a second visual from being added.
  if (RandomGroundVisuals.empty() || _randomSpawn) return;
  _randomSpawn = &engine::Instantiate(*engine::Random::Element(RandomGroundVisuals), Ground.get());
  _randomSpawn->GetTransform().SetLocalPosition({0, 0, 0});
  _randomSpawn->GetTransform().SetLocalEulerAngles({0, 90 * engine::Random::Range(0, 4), 0});
  // Only the renderer goes off: the visual is a child of Ground, so deactivating the object would
  // hide both, as SetBuilding does on purpose.
  Ground->GetComponent<engine::Renderer>()->SetEnabled(false);
}

void CityLoopParcelBehaviour::SetBuilding(bool isBuilding) {
  _hasBuilding = isBuilding;
  UpdateGrounds();
}

void CityLoopParcelBehaviour::SetForSale(bool isForSale) {
  _isForSale = isForSale;
  UpdateGrounds();
}

void CityLoopParcelBehaviour::OnParcelClick() {
  if (Context()->GetModel<ICityLoopModel>()->HasParcel(CityParcelId)) {
    // An owned parcel that is built on, or still flagged for sale, swallows the tap.
    if (IsEmpty()) Context()->CityManager->OnParcelClicked(CityParcelId);
  } else if (!Context()->CityManager->IsBuildingPanelBlocking()) {
    const auto parcel = Context()->Definitions().Get<CityLoopParcelDefinition>(CityParcelId);
    Context()->PopupManager->Open<CityLoopParcelPopupBehaviour>()->Init(parcel);
  }
}

void CityLoopParcelBehaviour::UpdateGrounds() {
  // IsEmpty is false while the parcel is for sale, so the two grounds never show together, and
  // under a building neither does.
  SetActiveGround(IsEmpty());
  SetActiveForSale(!_hasBuilding && _isForSale);
}

void CityLoopParcelBehaviour::SetActiveGround(bool value) {
  if (value && !_ground) {
    _ground = &engine::Instantiate(*Context()->AssetManager->GetConstructionGround(CityParcelId), &Object());
    // The turn comes from the id, not from chance, so a parcel looks the same each time: id 6
    // gives 6 % 4 = 2, hence 180 degrees.
    _ground->GetTransform().SetEulerAngles({0, 90 * (CityParcelId % 4), 0});
  }
  if (_ground) _ground->SetActive(value);
}

void CityLoopParcelBehaviour::SetActiveForSale(bool value) {
  if (value && !_forSale)
    _forSale = &engine::Instantiate(*Context()->AssetManager->GetForSaleGround(CityParcelId), &Object());
  if (_forSale) _forSale->SetActive(value);
}
