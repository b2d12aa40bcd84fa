/*
 * Tests one train against a list of requirements and the player's region. Era, id, event and
 * rarity are read from the train's definition, power is calculated on demand, and the region comes
 * from the train first.
 */
#include "model/jobs/JobRequirementsEvaluator.h"

#include "model/definitions/TrainDefinition.h"
#include "model/trains/TrainData.h"
#include "model/trains/TrainStatCalculator.h"
#include "utils/maths/Wrapping.h"

// A region of 0 on the train means that it has none of its own, so its definition's region counts.
std::int32_t JobRequirementsEvaluator::GetRegion(const TrainData& train) {
  return train.Region() != 0 ? train.Region() : train.Definition->Region;
}

bool JobRequirementsEvaluator::CheckRequirements(std::span<const JobRequirementData> requirements,
                                                 const TrainData& train, std::int32_t playerRegion,
                                                 const IGameModelContext& context) {
  const TrainDefinition& definition = *train.Definition;
  const std::int32_t region = GetRegion(train);
  const auto isMet = [&](const JobRequirementData& requirement) {
    const std::string& type = requirement.Type;
    const std::int32_t value = requirement.Value;
    if (type == JobRequirementType::Region)
      return region == (value == JobRequirementData::CurrentPlayerRegionId ? playerRegion : value);
    // The value is an offset from the player's region, held at 1 or above: for a player in region
    // 2, -1 asks for region 1, and so does -5.
    if (type == JobRequirementType::RelativeRegion) return region == std::max(WrappingAdd(value, playerRegion), 1);
    if (type == JobRequirementType::Era) return definition.Era == value;
    if (type == JobRequirementType::TrainId) return definition.Id == value;
    if (type == JobRequirementType::EventShip) return definition.EventId == value;
    if (type == JobRequirementType::Power) return TrainStatCalculator(context).GetPower(train) >= value;
    // Rarity also ends up here and passes, because a single rarity that differs must not fail the
    // train. It is judged below.
    return true;
  };
  const auto isRarity = [](const JobRequirementData& requirement) {
    return requirement.Type == JobRequirementType::Rarity;
  };
  const auto hasRarity = [&](const JobRequirementData& requirement) {
    return isRarity(requirement) && static_cast<std::int32_t>(definition.Rarity) == requirement.Value;
  };
  // With Era 3, Rarity 1 and Rarity 2, a train of era 3 passes with either rarity. An empty list
  // is met by every train.
  return std::ranges::all_of(requirements, isMet) &&
         (std::ranges::none_of(requirements, isRarity) || std::ranges::any_of(requirements, hasRarity));
}
