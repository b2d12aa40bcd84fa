/*
 * Shows the offer wall's sign and opens its popup on a tap. Init must come before the first tap,
 * because the click handler dereferences the stored location.
 */
#include "ui/framework/game/markers/station/OfferWallMarkerBehaviour.h"

#include "app/ads/OfferWallManager.h"
#include "app/effects/MarkerManager.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"

void OfferWallMarkerBehaviour::Init(engine::Transform& location) {
  _markerLocation = &location;
  ChangeMarkerState(static_cast<bool>(Context()->OfferWallManager->ActivePromotion()));
}

// A promotion overrides the placement's own state name.
void OfferWallMarkerBehaviour::ChangeMarkerState(bool hasPromotion) {
  SignOfferStateMachine->CheckAndSetState(hasPromotion ? "GemMultiply"
                                                       : Context()->OfferWallManager->DefinitionPlacement);
}

void OfferWallMarkerBehaviour::OnPointerClick(engine::PointerEventData&) { OpenOfferWall(*_markerLocation); }

void OfferWallMarkerBehaviour::OpenOfferWall(const engine::Transform& markerLocation) {
  Context()->PopupManager->Open<OfferWallPopupBehaviour>()->Init();
  // Asks for the promotion again, so one that ended since Init no longer keeps the marker.
  if (!Context()->OfferWallManager->ActivePromotion()) Context()->MarkerManager->DestroyMarker(markerLocation);
}
