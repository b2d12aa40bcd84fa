#pragma once
#include "engine/core/Shared.h"

class PresentationContext;
struct ShipData;

/// What the dock, the trade train and a ship do when they are tapped.
namespace ShipOffers {

/// Starts the offer's time, if the ship is there and the player has not seen it yet.
void TryActivate(PresentationContext& context, const ShipData& ship);
/// Without a ship the popup offers to call one.
void OpenPopup(PresentationContext& context, const Shared<ShipData>& ship);
bool IsPopupVisible(const PresentationContext& context);

}  // namespace ShipOffers
