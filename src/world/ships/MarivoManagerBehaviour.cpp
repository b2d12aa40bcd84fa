/*
 * Spawns ships for contracts and clears them away once they have sailed off. Start goes through
 * the contracts in the model and then listens for new ones, while Update sweeps finished ships
 * each frame. A ship needs a path with its contract id and a loadable prefab; without either, an
 * error is logged and the contract gets no ship.
 */
#include "world/ships/MarivoManagerBehaviour.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ShipContractSlotDefinition.h"
#include "world/rails/ShipPathBehaviour.h"
#include "world/ships/AIMarivoShipBehaviour.h"
#include "world/station/premises/MarivoBuildingBehaviour.h"

namespace {

// A missing asset only warns and falls back to the common ship. If that is missing too, the result
// is empty, which the caller has to check before instantiating.
engine::Ref<AIMarivoShipBehaviour> LoadShip(std::string_view asset) {
  engine::Resources& resources = engine::Engine::Get().GetResources();
  const std::string path = std::string(GlobalConstants::ShipAssetFolder).append(asset);
  if (const auto ship = resources.Load<AIMarivoShipBehaviour>(path)) return ship;
  Log::Warning("No AIMarivoShipBehaviour found at " + path + ", trying to spawn fallback");

  const std::string fallbackPath =
      std::string(GlobalConstants::ShipAssetFolder).append(GlobalConstants::FallbackMarivoShipAsset);
  const auto fallback = resources.Load<AIMarivoShipBehaviour>(fallbackPath);
  if (!fallback) Log::Error("No AIMarivoShipBehaviour found at " + fallbackPath);
  return fallback;
}

}  // namespace

void MarivoManagerBehaviour::Start() {
  SpawnShipsFromModel();
  UpdateBuildings();
  RegisterEvent<&MarivoManagerBehaviour::OnShipContractAdded>();
}

void MarivoManagerBehaviour::SpawnShipsFromModel() {
  for (const auto& slot : Context()->GetModel<IShipContractModel>()->GetContracts()) {
    // A ship for such a slot would count as gone in Launch, start in its final state and be swept
    // by the next Update.
    if (!slot->IsExpired(Context()->ServerTime()) && !slot->IsAway()) SpawnShip(slot);
  }
}

void MarivoManagerBehaviour::UpdateBuildings() {
  for (const auto& building : Buildings) building->UpdateVisualState();
}

void MarivoManagerBehaviour::SpawnShip(const Shared<ShipContractSlotData>& slot) {
  const ShipContractId id = slot->Session->ShipContractId();
  const auto berth = std::ranges::find_if(MarivoPaths, [&](const auto& path) { return path->ShipContractId() == id; });
  if (berth == MarivoPaths.end()) return Log::Error("No MarivoPathBehaviour found for " + id.ToString());
  const auto prefab = LoadShip(slot->Definition ? slot->Definition->AssetName : std::string());
  if (!prefab) return;
  AIMarivoShipBehaviour& ship = engine::Instantiate(prefab, &Object());
  ship.Init(slot, *berth);
  _ships.emplace_back(&ship);
}

void MarivoManagerBehaviour::DestroyFinishedShips() {
  std::erase_if(_ships, [](const engine::Ref<AIMarivoShipBehaviour>& ship) {
    if (!ship->IsFinalState()) return false;
    // The event registrations have to go while the ship still exists, so this comes before the
    // object is destroyed. Returning true then drops the reference from the list.
    ship->BeforeDestroy();
    ship->Object().Destroy();
    return true;
  });
}

void MarivoManagerBehaviour::OnShipContractAdded(const ShipContractModel::OnShipContractAddedEvent& event) {
  // Only ships in their final state go. One that is still sailing out stays in the world beside
  // the newcomer.
  DestroyFinishedShips();
  UpdateBuildings();
  if (const auto slot = Context()->GetModel<IShipContractModel>()->TryGet(event.ShipContractId)) SpawnShip(slot);
}
