/*
 * Shows the building while the offer wall is enabled for its placement and the requirements are
 * met, with a marker to call the player. At low-priority updates TryInit sets the model and
 * creates or removes the marker, then TryUpdateMarker switches its state. In this order a new
 * marker can get its state in the same pass.
 */
#include "world/station/premises/OfferWallBuildingBehaviour.h"

#include "app/ads/OfferWallManager.h"
#include "app/effects/MarkerManager.h"
#include "ui/framework/game/markers/station/OfferWallMarkerBehaviour.h"
#include "utils/time/UpdateState.h"

void OfferWallBuildingBehaviour::Start() { Context()->OfferWallManager->Init(Placement); }

void OfferWallBuildingBehaviour::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  TryInit();
  TryUpdateMarker();
}

bool OfferWallBuildingBehaviour::IsAvailable() const {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  return offerWall.CheckIfEnabled(Placement) && offerWall.CheckRequirements(Placement);
}

/// After a promotion it only calls those who have not seen the offers.
bool OfferWallBuildingBehaviour::IsMarkerDue() const {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  return offerWall.ActivePromotion() || (!offerWall.HasBeenSeen && offerWall.IsMarkerGenericEnabled());
}

void OfferWallBuildingBehaviour::TryInit() {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  const bool isAvailable = IsAvailable();
  BuildingModel->SetActive(isAvailable);
  if (_marker && !(isAvailable && IsMarkerDue())) return Context()->MarkerManager->DestroyMarker(*MarkerLocation);
  // A new marker needs more than one that stands: a running promotion and offers not yet seen. One
  // that stands may outlast the promotion while the offers are unseen and the generic marker is
  // enabled.
  if (_marker || !isAvailable || offerWall.HasBeenSeen || !offerWall.ActivePromotion()) return;
  _marker = Context()->MarkerManager->CreateMarker<OfferWallMarkerBehaviour>(*MarkerLocation);
  if (_marker) _marker->Init(*MarkerLocation);
}

void OfferWallBuildingBehaviour::TryUpdateMarker() {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  if (!_marker || offerWall.HasBeenSeen) return;
  const bool hasPromotion = static_cast<bool>(offerWall.ActivePromotion());
  if (hasPromotion == _showsPromotion) return;
  // When the wanted state is disabled, _showsPromotion keeps its value, so the next pass tries
  // again.
  if (!(hasPromotion ? offerWall.IsMarkerPromoEnabled() : offerWall.IsMarkerGenericEnabled())) return;
  _showsPromotion = hasPromotion;
  _marker->ChangeMarkerState(hasPromotion);
}

void OfferWallBuildingBehaviour::BuildingClickAction() {
  // Availability is asked again at the tap, as it may have changed since the last update.
  if (IsAvailable()) OfferWallMarkerBehaviour::OpenOfferWall(*MarkerLocation);
}
