/*
 * Answers questions about a train from its session record and its definition row: what it travels
 * for, which region it belongs to, where it is heading and which upgrade comes next.
 */
#include "model/trains/TrainData.h"

#include <fmt/format.h>

#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainUpgradeDefinition.h"
#include "utils/maths/Wrapping.h"

namespace {

/// What has a lower id travels with people.
constexpr std::int32_t FirstCargoArticle = 29;

}  // namespace

TrainPurposeEnum TrainSessionData::Purpose() const {
  if (Route.DefinitionId == 0) return TrainPurposeEnum::None;
  // Trains leave for jobs without a load, so this has to be asked before the article's id means
  // anything.
  if (TrainLoad.Amount == 0) return TrainPurposeEnum::Job;
  if (TrainLoad.Id == SpecialArticles::Gift) return TrainPurposeEnum::Event;
  // Article 28 still counts as people, 29 as cargo.
  return TrainLoad.Id < FirstCargoArticle ? TrainPurposeEnum::People : TrainPurposeEnum::Cargo;
}

std::string TrainSessionData::ToString() const {
  return fmt::format("Train definition={} instance={}", DefinitionId, InstanceId);
}

TrainData::TrainData(Shared<TrainSessionData> session, Row<TrainDefinition> definition, bool isNew)
    : Session(std::move(session)), Definition(std::move(definition)), IsNew(isNew) {}

// A region in the session goes before that of the definition.
std::int32_t TrainData::Region() const { return Session->Region.value_or(Definition->Region); }

std::int32_t TrainData::GetLocationId(const IGameModelContext& context) const {
  return RouteExtensions::GetLocationId(Route(), context);
}

Row<TrainUpgradeDefinition> TrainData::GetValidUpgradeDefinition(const Definitions& definitions) const {
  const std::int32_t next = WrappingAdd(InstanceLevel(), 1);
  // The kept row serves until level, region or rarity change: once a train rises from level 3 to
  // 4, the row for 4 is replaced by that for 5. An empty result is looked up again at each call.
  const bool isValid = _upgradeDefCache && _upgradeDefCache->Level == next && _upgradeDefCache->Region == Region() &&
                       _upgradeDefCache->Rarity == Definition->Rarity;
  if (!isValid) _upgradeDefCache = definitions.GetTrainUpgradeDefinition(next, Region(), Definition->Rarity);
  return _upgradeDefCache;
}
