/*
 * Joins a job's session with its definition rows and keeps the session consistent while trains
 * deliver and the server sends updates. The constructor and Update both fill gaps through
 * CompleteSession, and Update replays local deliveries through AddProgress. The session object is
 * the one JobModel stores, so each change made here is a change to the stored data.
 */
#include "model/jobs/JobData.h"

#include <limits>

#include "model/core/IGameModelContext.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobSlotDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobRequirementsEvaluator.h"
#include "model/player/PlayerModel.h"
#include "utils/maths/Wrapping.h"

namespace {

/// Trains know the regions that they belong to by their numbers.
std::int32_t TrainRegionOf(std::int32_t regionId, const Definitions& definitions) {
  const auto region = definitions.Find<RegionDefinition>(regionId);
  // A Regular region with id 12 and Ordering 3 gives 3; another type of region, or an unknown id,
  // gives the id itself.
  return region && region->RegionType == RegionType::Regular ? region->Ordering : regionId;
}

bool ChoosesTrains(const JobRequirementData& requirement) {
  return requirement.Type == JobRequirementType::EventShip || requirement.Type == JobRequirementType::Region;
}

}  // namespace

// Members are initialised in the order of their declaration: JobType needs Slot, and the session
// may be moved from only after the rows have read it, so _session must stay declared last.
JobData::JobData(Shared<JobSessionData> session, const Definitions& definitions)
    : JobLocation(definitions.Get<JobLocationDefinition>(session->JobLocationId)),
      Slot(definitions.Get<JobSlotDefinition>(session->Slot)),
      JobType(definitions.Get<JobTypeDefinition>(Slot->JobTypeId)),
      Article(definitions.Get<ArticleDefinition>(session->RequiredArticle.Id)),
      _session(std::move(session)) {
  CompleteSession();
  // A job that does not say which trains it takes is bound to those of its own region.
  std::vector<JobRequirementData>& requirements = _session->Requirements;
  if (std::ranges::none_of(requirements, &ChoosesTrains))
    requirements.insert(requirements.begin(),
                        {JobRequirementType::Region, TrainRegionOf(JobLocation->RegionId, definitions)});
}

void JobData::CompleteSession() {
  if (_session->Multiplier == 0) _session->Multiplier = 1;
  if (JobType->IsSingleExpedition && !IsFinished()) {
    // An open single expedition has no fixed target. The largest amount keeps it unfinished until
    // AddProgress sets the real one.
    _session->RequiredArticle.Amount = std::numeric_limits<std::int32_t>::max();
  }
}

std::int32_t JobData::JobLocationId() const { return JobLocation->Id; }
std::int32_t JobData::LocationId() const { return JobLocation->LocationId; }
std::int32_t JobData::RegionId() const { return JobLocation->RegionId; }
const std::string& JobData::LocaKey() const { return JobLocation->LocationLocaKey; }
std::int32_t JobData::RequiredLevel() const { return Slot->LevelFrom; }

std::string JobData::ToString() const {
  return "jobLocation=" + std::to_string(JobLocationId()) + " unlockTime=" + UnlockTime().ToText();
}

bool JobData::HasExpired(const IGameModelContext& context) const {
  return ExpirationTime() != DateTime::MinValue() && ExpirationTime() < context.ServerTime();
}

bool JobData::IsVisible(const IGameModelContext& context) const {
  return !HasExpired(context) && context.GetReadOnly<IUnlockedContentModel>()->AreUnlocked(JobLocation->UnlockedBy());
}

bool JobData::IsTrainSuitable(const TrainData& train, const IGameModelContext& context) const {
  // At the very moment of UnlockTime the answer is still no, although IsLocked is already false.
  if (context.ServerTime() <= UnlockTime()) return false;
  const std::int32_t playerRegion = context.GetReadOnly<IPlayerModel>()->Region()->Ordering;
  return JobRequirementsEvaluator::CheckRequirements(Requirements(), train, playerRegion, context);
}

std::int32_t JobData::GetRemainingAmount() const {
  // More may be delivered than was asked for: 120 of 100 leaves 0, not -20.
  return std::max(0, WrappingSubtract(_session->RequiredArticle.Amount, _session->CurrentArticleAmount));
}

void JobData::AddProgress(std::int32_t amount) {
  JobSessionData& session = *_session;
  session.CurrentArticleAmount = WrappingAdd(session.CurrentArticleAmount, amount);
  if (!JobType->IsSingleExpedition) return;
  // If a train brings 40 to a fresh single expedition, the required amount becomes 40, which
  // finishes the job, and each article in the reward becomes 40 too.
  session.RequiredArticle.Amount = session.CurrentArticleAmount;
  if (!session.Reward.Items) return;
  for (ItemVO& item : *session.Reward.Items) {
    if (item.Id == ItemType::Article) item.Amount = session.CurrentArticleAmount;
  }
}

void JobData::Update(const JobSessionData& session) {
  // A copy, since the session is overwritten below while its old progress, requirements and time
  // are still needed.
  const JobSessionData before = *_session;
  const bool wasFinished = IsFinished();
  *_session = session;
  if (std::ranges::none_of(session.Requirements, &ChoosesTrains))
    std::ranges::copy_if(before.Requirements, std::inserter(_session->Requirements, _session->Requirements.begin()),
                         &ChoosesTrains);
  CompleteSession();
  // Deliveries that the server has not counted yet. With 70 here and 50 from the server, 20 are
  // added again and progress stays at 70.
  const std::int32_t sentSince = before.CurrentArticleAmount - session.CurrentArticleAmount;
  if (sentSince > 0) AddProgress(sentSince);
  // The server's CompleteTime stands if the job was unfinished here or the server counts more.
  // Otherwise uncounted deliveries keep the local time, and with equal amounts the earlier time
  // wins: 12:00 here against 12:05 from the server stays 12:00.
  if (!wasFinished || sentSince < 0) return;
  // The player may have sped the last train up.
  _session->CompleteTime = sentSince > 0 ? before.CompleteTime : std::min(before.CompleteTime, session.CompleteTime);
}
