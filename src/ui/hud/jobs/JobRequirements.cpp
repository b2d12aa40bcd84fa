/*
 * Answers what the requirement displays have in common: which requirement of a job has a given
 * type, which region number it means and which sprite stands for it. Sprites take two steps, from
 * the requirement to a sprite id in its definition row and from there to the asset manager.
 */
#include "ui/hud/jobs/JobRequirements.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/jobs/JobData.h"
#include "model/player/PlayerModel.h"

namespace {

// Free functions have no behaviour of their own, so they borrow the static context. It is
// dereferenced unchecked and must exist before a sprite or region number is asked for.
PresentationContext& Presentation() { return *VornethBehavior<PresentationContext>::Context(); }

std::string SpriteIdOf(const JobRequirementData& requirement) {
  const Definitions& definitions = Presentation().Definitions();
  if (requirement.Type == JobRequirementType::Era) return definitions.Get<EraDefinition>(requirement.Value)->SpriteId;
  if (requirement.Type == JobRequirementType::Rarity)
    return definitions.Get<RarityDefinition>(requirement.Value)->SpriteId;
  // Value is read as an event id for all remaining types, so callers must sort out regions, power
  // and trains beforehand.
  const Row<EventDefinition> event = definitions.Find<EventDefinition>(requirement.Value);
  return event ? event->PresentationData()->HudSpriteId : "";
}

}  // namespace

const JobRequirementData* JobRequirements::Find(const JobData& job, std::string_view type) {
  // The result points at the element in the job's own list, not at a copy, so it must not be kept
  // beyond that list.
  const auto found = std::ranges::find(job.Requirements(), type, &JobRequirementData::Type);
  return found == job.Requirements().end() ? nullptr : &*found;
}

const JobRequirementData& JobRequirements::TrainOf(const JobData& job) {
  if (const JobRequirementData* train = Find(job, JobRequirementType::TrainId)) return *train;
  throw std::logic_error("There is no trainRequirement for this jobData: " + job.ToString());
}

bool JobRequirements::IsRegion(const JobRequirementData& requirement) {
  return requirement.Type == JobRequirementType::Region || requirement.Type == JobRequirementType::RelativeRegion;
}

std::int32_t JobRequirements::RegionNumber(const JobRequirementData& requirement) {
  const std::int32_t playerRegion = Presentation().GetModel<IPlayerModel>()->Region()->Ordering;
  // An offset from the player's region, never below 1: in region 3, a Value of 2 gives 5 and a
  // Value of -5 gives 1.
  if (requirement.Type == JobRequirementType::RelativeRegion) return std::max(playerRegion + requirement.Value, 1);
  // An absolute region, unless Value is the marker that stands for wherever the player is now.
  return requirement.Value == JobRequirementData::CurrentPlayerRegionId ? playerRegion : requirement.Value;
}

engine::Ref<engine::Sprite> JobRequirements::SpriteOf(const JobRequirementData& requirement) {
  return Presentation().AssetManager->GetSprite(SpriteIdOf(requirement));
}
