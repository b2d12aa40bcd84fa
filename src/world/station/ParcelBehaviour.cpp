/*
 * Keeps at most one building object on a plot and swaps it for the next. Each way of filling the
 * plot first releases the present object, and a download shows the placeholder until its model
 * arrives. Taps reach OnParcelClick only when the input manager lets the world object be selected.
 */
#include "world/station/ParcelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/screens/InputManager.h"
#include "utils/scene/GameObjectUtils.h"

void ParcelBehaviour::OnPointerClick(engine::PointerEventData& pointer) {
  if (Context()->InputManager->IsWorldObjectSelectable(pointer)) OnParcelClick();
}

void ParcelBehaviour::OnBuildingInstantiated(engine::SceneObject& building) {
  ReleaseExistingBuilding();
  _currentInstance = &building;
}

void ParcelBehaviour::ReleaseExistingBuilding() {
  // Cancelled even when the plot is empty, so a model still loading cannot replace whatever comes
  // next.
  _request.Cancel();
  if (_currentInstance) Context()->AssetManager->ReleaseAddressableInstance(std::exchange(_currentInstance, nullptr));
}

void ParcelBehaviour::InitPlaceholderBuilding() {
  ReleaseExistingBuilding();
  _currentInstance = &engine::Instantiate(*PlaceholderPrefab, &Object());
}

void ParcelBehaviour::InitBuilding(const std::string& assetKey) {
  InitPlaceholderBuilding();
  const auto onArrival = [this, isLatest = _request.Begin()](engine::SceneObject& building) {
    if (isLatest()) return OnBuildingInstantiated(building);
    // A model overtaken by a later request or a release was never stored, so it has to be given
    // back here.
    Context()->AssetManager->ReleaseAddressableInstance(&building);
  };
  Context()->AssetManager->InstantiateAddressableAsset(assetKey, &Object(), onArrival);
}

void ParcelBehaviour::MakeInstance(const std::string& assetName) {
  ReleaseExistingBuilding();
  if (assetName.empty()) return;
  const auto prefab = AssetManager::LoadPrefab<engine::SceneObject>("Game/Buildings/" + assetName);
  if (!prefab) return;
  _currentInstance = &GameObjectUtils::CopyWithScaleOne(*prefab, Object());
  _currentInstance->GetTransform().SetLocalPosition({0, 0, 0});
}
