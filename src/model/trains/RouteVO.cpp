#include "model/trains/RouteVO.h"

#include "model/core/IGameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/jobs/JobData.h"

void RouteVO::SetValues(const ITripTarget& tripTarget, DateTime time) {
  if (const auto* destination = dynamic_cast<const DestinationData*>(&tripTarget)) {
    RouteType = RouteType::Destination;
    DefinitionId = destination->Definition->Id;
  } else if (const auto* job = dynamic_cast<const JobData*>(&tripTarget)) {
    RouteType = RouteType::Job;
    DefinitionId = job->JobLocation->Id;
  }
  DepartureTime = time;
  ArrivalTime = time + tripTarget.TravelTime();
}

float RouteVO::GetCurrentTripProgress(DateTime time) const {
  const double duration = (ArrivalTime - DepartureTime).TotalSeconds();
  if (duration == 0) return 1;
  return static_cast<float>((time - DepartureTime).TotalSeconds() / duration);
}

std::int32_t RouteExtensions::GetLocationId(const RouteVO& route, const IGameModelContext& context) {
  if (route.DefinitionId <= 0) return 0;
  switch (route.RouteType) {
    case RouteType::Destination:
      return context.Definitions().Get<DestinationDefinition>(route.DefinitionId)->LocationId;
    case RouteType::Job: return context.Definitions().Get<JobLocationDefinition>(route.DefinitionId)->LocationId;
    case RouteType::None: break;
  }
  return 0;
}
