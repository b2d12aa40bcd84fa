/*
 * Fills a train's route from its target, measures how far the trip has come and finds the location
 * that the route leads to.
 */
#include "model/trains/RouteVO.h"

#include "model/core/IGameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/trains/ITripTarget.h"

void RouteVO::SetValues(const ITripTarget& tripTarget, DateTime time) {
  RouteType = tripTarget.RouteType();
  DefinitionId = tripTarget.DefinitionId();
  DepartureTime = time;
  ArrivalTime = time + tripTarget.TravelTime();
}

float RouteVO::GetCurrentTripProgress(DateTime time) const {
  const double duration = (ArrivalTime - DepartureTime).TotalSeconds();
  // Avoids a division by zero. Otherwise a trip from 100 to 200 gives 0.5 at 150 and 1.5 at 250.
  if (duration == 0) return 1;
  return static_cast<float>((time - DepartureTime).TotalSeconds() / duration);
}

std::int32_t RouteExtensions::GetLocationId(const RouteVO& route, const IGameModelContext& context) {
  // Catches trains that were never sent before a definition is looked up with their id of 0.
  if (route.DefinitionId <= 0) return 0;
  switch (route.RouteType) {
    case RouteType::Destination:
      return context.Definitions().Get<DestinationDefinition>(route.DefinitionId)->LocationId;
    case RouteType::Job: return context.Definitions().Get<JobLocationDefinition>(route.DefinitionId)->LocationId;
    case RouteType::None: break;
  }
  return 0;
}
