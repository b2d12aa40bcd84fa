/*
 * Answers questions about one destination from three records: its definition and location rows,
 * which are only read here, and its session, which CountTrain changes. The current time comes from
 * the caller or from the context's server time. The train limit is worked out on reading:
 * CountTrain stores a count and a refresh instant, and GetTrainLimitCount decides whether that
 * count still holds. IsVisible and IsTrainSuitable do not look at the limit.
 */
#include "model/destinations/DestinationData.h"

#include "model/core/IGameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/DestinationDefinition.h"
#include "model/definitions/LocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobRequirementsEvaluator.h"
#include "model/player/PlayerModel.h"
#include "utils/maths/Wrapping.h"

DestinationData::DestinationData(Shared<DestinationSessionData> session, Row<DestinationDefinition> definition,
                                 Row<LocationDefinition> location)
    : Session(std::move(session)), Definition(std::move(definition)), Location(std::move(location)) {}

std::int32_t DestinationData::ArticleId() const { return Definition->ArticleId; }
bool DestinationData::HasRequirements() const { return !Definition->Requirements().empty(); }
TimeSpan DestinationData::TravelTime() const { return TimeSpan::FromSeconds(Definition->Time); }
std::int32_t DestinationData::RegionId() const { return Location->RegionId; }
const std::string& DestinationData::LocaKey() const { return Definition->LocaKey; }

std::int32_t DestinationData::PowerMultiplier() const {
  return WrappingAdd(Definition->Multiplier, Session->Multiplier);
}

TrainPurposeEnum DestinationData::GetTrainPurpose() const {
  return ArticleId() == SpecialArticles::Gold ? TrainPurposeEnum::People : TrainPurposeEnum::Cargo;
}

bool DestinationData::IsFinished(DateTime time) const {
  // Without the first test, a destination that never expires would count as long finished. The
  // expiry instant itself is not yet finished.
  return ExpirationTime() != DateTime::MinValue() && ExpirationTime() < time;
}

bool DestinationData::IsVisible(const IGameModelContext& context) const {
  if (Definition->HasCustomUnlock() &&
      !context.GetReadOnly<IUnlockedContentModel>()->IsUnlocked(Definition->UnlockedBy)) {
    return false;
  }
  return UnlockTime() < context.ServerTime() && !IsFinished(context.ServerTime());
}

bool DestinationData::IsTrainSuitable(const TrainData& train, const IGameModelContext& context) const {
  const auto region = context.Definitions().Get<RegionDefinition>(RegionId());
  const bool isForeign = JobRequirementsEvaluator::GetRegion(train) != region->Ordering;
  // A regular region takes only trains whose region has the same ordering; for other region types
  // the requirements alone decide.
  if (region->RegionType == RegionType::Regular && isForeign) return false;
  const std::int32_t playerRegion = context.GetReadOnly<IPlayerModel>()->Region()->Ordering;
  return JobRequirementsEvaluator::CheckRequirements(Definition->Requirements(), train, playerRegion, context);
}

bool DestinationData::IsTrainLimitDestination() const { return Definition->TrainLimit != -1; }

std::int32_t DestinationData::GetTrainLimitCount(DateTime time) const {
  // Once the refresh instant has passed, the stored count is out of date and the full limit
  // applies, though nothing is written back.
  return Session->TrainLimitRefreshTime < time ? Definition->TrainLimit : Session->TrainLimitCount;
}

float DestinationData::GetTrainLimitNormalizedProgress(DateTime time) const {
  const TimeSpan refresh = TimeSpan::FromSeconds(Definition->RefreshTime);
  if (!IsTrainLimitReached(time) || refresh <= TimeSpan::Zero()) return 1;
  // The wait began one refresh length before its end: with 600 seconds ending at 12:10, 12:04
  // gives 4 / 10 = 0.4.
  const TimeSpan passed = time - (Session->TrainLimitRefreshTime - refresh);
  return static_cast<float>(passed.TotalMinutes() / refresh.TotalMinutes());
}

void DestinationData::CountTrain(DateTime time) {
  // Read this before the refresh instant moves, since afterwards the old stored count would be
  // returned.
  const std::int32_t count = GetTrainLimitCount(time);
  // With a limit of 3, the first train finds 3, starts the wait and stores 2; the second finds 2
  // and leaves the instant alone.
  if (count == Definition->TrainLimit) Session->TrainLimitRefreshTime = time.AddSeconds(Definition->RefreshTime);
  Session->TrainLimitCount = count - 1;
}
