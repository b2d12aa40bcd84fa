#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/tasks/LatestRequest.h"
#include "framework/application/VornethBehavior.h"
#include "model/destinations/LocationModel.h"

struct LocationSkinDefinition;

/// Shows the look that the player has chosen for a location.
class LocationSkinSwitcherBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  void OnDisable() override;

  void CheckLocationSkin();
  /// In place of the one shown, once it has loaded.
  void SetLocationSkin(const LocationSkinDefinition& skin);
  /// Any of the location's, until the next change.
  void DebugForceLocationSkin();

 private:
  void ShowSkin(std::int32_t skinId);
  void OnLocationSkinUpdated(const LocationEvents::OnLocationSkinUpdated&) { CheckLocationSkin(); }

  engine::Ref<engine::Transform> _skinParent;
  std::int32_t _locationId = 0;
  /// May begin as what stands there until the player has chosen.
  engine::Ref<engine::SceneObject> _currentSkin;
  engine::LatestRequest _request;

  BOOST_DESCRIBE_CLASS(LocationSkinSwitcherBehaviour, (), (), (), (_skinParent, _locationId, _currentSkin))
};
