#pragma once
#include <cstdint>
#include <span>

#include "model/definitions/JobRequirementData.h"

class IGameModelContext;
struct TrainData;

namespace JobRequirementsEvaluator {

/// Whether a train meets every requirement; those on rarity are alternatives. Unknown ones do not count.
bool CheckRequirements(std::span<const JobRequirementData> requirements, const TrainData& train,
                       std::int32_t playerRegion, const IGameModelContext& context);

/// The region that jobs and destinations compare with theirs.
std::int32_t GetRegion(const TrainData& train);

}  // namespace JobRequirementsEvaluator
