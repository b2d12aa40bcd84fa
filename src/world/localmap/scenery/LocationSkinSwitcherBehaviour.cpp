/*
 * Puts the prefab of a location's chosen skin under its parent object. Enabling or an update event
 * reads the skin id from the model, the definitions turn it into an asset name, and the prefab is
 * then instantiated asynchronously. The old skin stands until the new one arrives, and only the
 * latest request may replace it.
 */
#include "world/localmap/scenery/LocationSkinSwitcherBehaviour.h"

#include <fmt/format.h>

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "engine/core/Random.h"
#include "framework/logging/Log.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/LocationSkinDefinition.h"

namespace {
constexpr std::string_view AddressablesFolder = "LocationVariants";
}

void LocationSkinSwitcherBehaviour::OnEnable() {
  // Read on every enabling, as changes made while disabled are not heard.
  CheckLocationSkin();
  RegisterEvent<&LocationSkinSwitcherBehaviour::OnLocationSkinUpdated>();
}

void LocationSkinSwitcherBehaviour::OnDisable() {
  UnregisterEvent<&LocationSkinSwitcherBehaviour::OnLocationSkinUpdated>();
}

void LocationSkinSwitcherBehaviour::CheckLocationSkin() {
  if (_locationId != 0 && _skinParent) ShowSkin(Context()->GetModel<ILocationModel>()->GetLocationSkinId(_locationId));
}

void LocationSkinSwitcherBehaviour::DebugForceLocationSkin() {
  const auto location = Context()->Definitions().Find<LocationDefinition>(_locationId);
  if (location && !location->AvailableSkins().empty()) ShowSkin(engine::Random::Element(location->AvailableSkins()));
}

void LocationSkinSwitcherBehaviour::ShowSkin(std::int32_t skinId) {
  // An id without a definition leaves the present skin standing.
  if (const auto skin = Context()->Definitions().Find<LocationSkinDefinition>(skinId)) SetLocationSkin(*skin);
}

void LocationSkinSwitcherBehaviour::SetLocationSkin(const LocationSkinDefinition& skin) {
  const std::string key = fmt::format("{}/{}.prefab", AddressablesFolder, skin.AssetName);
  // If a second skin is requested before the first arrives, the first one's isLatest turns false
  // and its object is released instead of shown.
  const auto onArrival = [this, isLatest = _request.Begin()](engine::SceneObject& object) {
    if (!isLatest()) return AssetManager::ReleaseAddressableInstance(&object);
    Context()->SharedMaterialManager->HandHighlightOn(*_skinParent, object.GetTransform());
    // The new skin is stored and the old one released in one step, after the highlight has been
    // handed over.
    AssetManager::ReleaseAddressableInstance(std::exchange(_currentSkin, &object));
  };
  // Holds copies only, so it does not depend on this object or on the definition when a failure
  // comes late.
  const auto onFailure = [key, id = skin.Id] {
    Log::Error(fmt::format("No skin prefab for path '{}'. SkinId '{}'", key, id));
  };
  AssetManager::InstantiateAddressableAsset(key, &_skinParent->Object(),
                                            engine::Delegate<engine::SceneObject&>(onArrival).OwnedBy(this), onFailure);
}
