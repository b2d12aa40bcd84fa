#pragma once
#include "model/definitions/JobTypeDefinition.h"
#include "model/destinations/DestinationData.h"
#include "model/jobs/JobData.h"

namespace TripTargets {

/// None when it is of the other kind.
inline const JobData* AsJob(const Shared<ITripTarget>& target) { return dynamic_cast<const JobData*>(target.get()); }
inline const DestinationData* AsDestination(const Shared<ITripTarget>& target) {
  return dynamic_cast<const DestinationData*>(target.get());
}

/// What the train of a single expedition brings home; 0 for other jobs, and when the reward has no article.
inline std::int32_t ExpeditionArticleId(const JobData& job) {
  if (!job.JobType->IsSingleExpedition) return 0;
  return job.Reward().First(ItemType::Article).value_or(ItemVO()).Value;
}

}  // namespace TripTargets
