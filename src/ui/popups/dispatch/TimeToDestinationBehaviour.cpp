/*
 * Shows a destination's travel time as formatted text and puts the text back to its normal colour.
 */
#include "ui/popups/dispatch/TimeToDestinationBehaviour.h"

#include "model/destinations/DestinationData.h"
#include "utils/text/FormatExtensions.h"

void TimeToDestinationBehaviour::Init(const DestinationData& destination) {
  TimeToDestination->Value = FormatExtensions::FormatTime(destination.TravelTime());
  TimeToDestination->Color = NormalColor;
}
