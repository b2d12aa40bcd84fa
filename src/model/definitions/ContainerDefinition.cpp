/*
 * Works out from a container's row what its trains have in common and how strong they are. The
 * checks for one rarity and one region keep their first result, and GetCapacity() relies on the
 * rarity check before it reads a power.
 */
#include "model/definitions/ContainerDefinition.h"

#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"

namespace {

constexpr std::int32_t Certain = 100;

bool IsZero(std::int32_t chance) { return chance == 0; }

/// Whether the trains of a container are alike, as far as `member` goes.
template <class Member>
bool AreSame(const DefinitionStore& definitions, const std::vector<std::int32_t>& trainIds, Member member) {
  // Ids without a train row drop out here and do not affect the comparison.
  const auto trains = definitions.Get<TrainDefinition>(
      [&](const TrainDefinition& train) { return std::ranges::find(trainIds, train.Id) != trainIds.end(); });
  // With no trains the lambda is never called, so trains[0] is not read and the answer is true.
  return std::ranges::all_of(trains, [&](const auto& train) { return (*train).*member == (*trains[0]).*member; });
}

}  // namespace

// An empty list of chances also counts as all zero.
bool ContainerDefinition::IsTrainOnlyContainer() const { return std::ranges::all_of(TrainPartRarityChance(), IsZero); }

bool ContainerDefinition::IsTrainPartsOnlyContainer() const {
  return std::ranges::all_of(TrainRarityChance(), IsZero) && !HasSpecificTrains() && !HasEraTrains() &&
         !HasRegionTrains();
}

bool ContainerDefinition::AreSameRarity() const {
  return _areSameRarity([this] {
    // Without specific trains one rarity must be certain: 0;100;0 gives true, 50;50;0 gives false.
    if (!HasSpecificTrains()) return std::ranges::find(TrainRarityChance(), Certain) != TrainRarityChance().end();
    return AreSame(GetDefinitions(), SpecificTrains(), &TrainDefinition::Rarity);
  });
}

bool ContainerDefinition::AreSameRegion() const {
  return _areSameRegion([this] {
    // Regions 2;2;2 count 3 of 3 and are alike; 2;2;5 count 2 of 3 and are not.
    if (HasRegionTrains()) return std::ranges::count(TrainRegions(), TrainRegions()[0]) == std::ssize(TrainRegions());
    return AreSame(GetDefinitions(), SpecificTrains(), &TrainDefinition::Region);
  });
}

std::pair<std::int32_t, std::int32_t> ContainerDefinition::GetCapacity() const {
  // With mixed rarities no power can be derived, so the row's own value is returned even if it is
  // 0.
  if (!AreSameRarity()) return {Power, 0};
  const DefinitionStore& definitions = GetDefinitions();
  const auto firstLevel = definitions.Get<TrainLevelDefinition>(1);
  const auto powerOf = [&](Rarity rarity) { return Power != 0 ? Power : firstLevel->GetPowerByRarity(rarity); };

  if (!HasSpecificTrains()) {
    // AreSameRarity() has made sure that a 100 is found. In 0;100;0 it is at place 1, which gives
    // rarity 2, as rarities count from 1 here.
    const auto certain = std::ranges::find(TrainRarityChance(), Certain) - TrainRarityChance().begin();
    return {powerOf(static_cast<Rarity>(certain + 1)), 0};
  }
  // The first train supplies the rarity and the last level for the highest power.
  const auto train = definitions.Get<TrainDefinition>(SpecificTrains()[0]);
  const auto lastLevel = definitions.Get<TrainLevelDefinition>(train->MaxLevel);
  return {powerOf(train->Rarity), lastLevel->GetPowerByRarity(train->Rarity)};
}
