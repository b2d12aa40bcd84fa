/*
 * Holds the player's jobs in two parallel lists: the sessions in Data, which are stored, and the
 * JobData objects wrapping those same sessions. AddJob and RemoveJob change both lists together,
 * and other code here must go through them to keep the lists in step. Progress and server updates
 * are written through JobData into the shared session. Lookups by location and the visible jobs
 * both start from GetActiveJobs.
 */
#include "model/jobs/JobModel.h"

#include <limits>

#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

void JobModel::Init() {
  if (!Data) Data = MakeShared<JobsSessionData>();
  // The list is taken out first because AddJob appends every session to Data->Jobs again; looping
  // over the list itself would grow it while it is being read.
  for (const Shared<JobSessionData>& session : std::exchange(Data->Jobs, {})) AddJob(session);
}

Shared<JobData> JobModel::AddJob(const Shared<JobSessionData>& session) {
  if (!session) return {};
  // Built before either list is touched, so a missing definition row, which throws, leaves both as
  // they were.
  const auto job = MakeShared<JobData>(session, Context().Definitions());
  Data->Jobs.push_back(session);
  _jobData.push_back(job);
  Context().Trigger(OnJobAddedEvent{.Job = job});
  return job;
}

Shared<JobData> JobModel::UpdateJob(const JobSessionData& session) {
  for (const Shared<JobData>& job : _jobData) {
    if (job->Session()->Id != session.Id) continue;
    job->Update(session);
    Context().EventAggregator()->TriggerAsync(OnJobUpdated{.Job = job});
    return job;
  }
  return {};
}

void JobModel::IncreaseJobProgress(const Shared<JobData>& job, std::int32_t amount) {
  const bool wasFinished = job->IsFinished();
  job->AddProgress(amount);
  // Raised only by the delivery that crosses the target: going from 90 to 110 of 100 raises it, a
  // later one does not.
  if (!wasFinished && job->IsFinished()) Context().Trigger(OnJobFinishedEvent{.Job = job});
}

void JobModel::CollectRewardAndRemoveJob(const Shared<JobData>& job) {
  // Listeners hear of the removal first and of the collected reward second.
  RemoveJob(job);
  Context().Trigger(OnJobRewardCollectedEvent{.Job = job});
}

// Takes its own copy of the pointer: a reference could point into _jobData, whose elements move
// during the erase, while the job is still needed for its session and the event.
void JobModel::RemoveJob(Shared<JobData> job) {
  std::erase(_jobData, job);
  std::erase(Data->Jobs, job->Session());
  Context().Trigger(OnJobRemovedEvent{.Job = job});
}

void JobModel::ReplaceJob(const Shared<JobData>& job, DateTime serverTime) {
  const auto replacement = Context().Definitions().GetReplacementDefinition(ReplacementType::Job);
  // Set before the removal, so that listeners to OnJobRemovedEvent already see the new waiting
  // time.
  Data->NextReplaceAt = serverTime.AddSeconds(replacement->DelayAfterReplaced);
  RemoveJob(job);
}

void JobModel::ReplaceJobInstantly(const Shared<JobData>& job, DateTime serverTime, std::int32_t replaceForArticles) {
  // Paying with gems starts no waiting time, and neither way touches NextReplaceAt.
  if (replaceForArticles == SpecialArticles::VideoReward) {
    const auto video = Context().Definitions().Get<VideoRewardDefinition>(VideoRewardType::JobReplacement);
    Data->NextVideoReplaceAt = serverTime.AddSeconds(video->CoolDownDuration);
  }
  RemoveJob(job);
}

std::vector<Shared<JobData>> JobModel::GetActiveJobs() const {
  const std::int32_t level = Context().Get<PlayerModel>()->Level();
  std::vector<Shared<JobData>> active;
  for (const Shared<JobData>& job : _jobData) {
    // The stricter level counts: a slot from level 5 at a location from level 8 needs level 8.
    const std::int32_t required = std::max(job->RequiredLevel(), job->JobLocation->LevelFrom);
    if (level >= required && job->IsVisible(Context())) active.push_back(job);
  }
  return active;
}

Shared<JobData> JobModel::GetJobByJobLocationId(std::int32_t jobLocationId) const {
  for (const Shared<JobData>& job : GetActiveJobs()) {
    if (job->JobLocationId() == jobLocationId) return job;
  }
  return {};
}

std::vector<Shared<JobData>> JobModel::GetVisibleJobs() const {
  std::vector<Shared<JobData>> visible = GetActiveJobs();
  std::erase_if(visible, [&](const Shared<JobData>& job) {
    const auto region = Context().Definitions().Find<RegionDefinition>(job->RegionId());
    // Drops jobs whose region is unknown or above the player's level. GetJobByJobLocationId does
    // not apply this filter and still finds them.
    return !region || Context().Get<PlayerModel>()->Level() < region->LevelRequirement;
  });
  return visible;
}

TimeSpan JobModel::RemainingTimeToNextJobReplacement(DateTime serverTime) const {
  return CanReplaceJob(serverTime) ? TimeSpan::Zero() : Data->NextReplaceAt - serverTime;
}

std::int32_t JobModel::GetMaxJobXp() const {
  constexpr std::int32_t NoLimit = std::numeric_limits<std::int32_t>::max();
  const Definitions& definitions = Context().Definitions();
  const std::int32_t highest = definitions.GetGameSettingIntOrDefault(MODULE_PLAYER, MAX_LEVEL, NoLimit);
  // Below the highest level, or when no highest level is configured, experience is not limited.
  if (Context().Get<PlayerModel>()->Level() < highest) return NoLimit;
  // The room left in the last level: with a maximum of 1000 and 940 in the warehouse, 60. The
  // result may be zero or negative, which callers must handle.
  return WrappingSubtract(definitions.GetGameSettingDefinition(MODULE_PLAYER, MAX_XP_IN_LAST_LEVEL)->TryGetInt(),
                          Context().Get<WarehouseModel>()->GetAmount(SpecialArticles::Xp));
}
