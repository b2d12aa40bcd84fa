#pragma once
#include <string_view>

#include "engine/core/Ref.h"
#include "model/definitions/JobRequirementData.h"

namespace engine {
class Sprite;
}
class JobData;

/// What all displays of a job's demands look up.
namespace JobRequirements {

/// The job's first one of this type, or none.
const JobRequirementData* Find(const JobData& job, std::string_view type);
/// The one that asks for a particular train; throws when the job has none.
const JobRequirementData& TrainOf(const JobData& job);
bool IsRegion(const JobRequirementData& requirement);
/// The region that a requirement of either region type asks for.
std::int32_t RegionNumber(const JobRequirementData& requirement);
/// Of an era, a rarity or an event.
engine::Ref<engine::Sprite> SpriteOf(const JobRequirementData& requirement);

}  // namespace JobRequirements
