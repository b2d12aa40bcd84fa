/*
 * Carries out what the player asks for with a job, and what the server reports about one. The
 * player's commands find the job by its location, return nullptr when a check fails, and otherwise
 * change the models and return the server output. The backend commands pass the received session
 * on to JobModel, which raises further events itself.
 */
#include "model/jobs/JobCommands.h"

#include "framework/logging/Log.h"
#include "model/core/BackendCommand.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/ReplacementDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/warehouse/WarehouseModel.h"

class CollectJobRewardCommand : public CommandBase<GameModelContext, CollectJobRewardInput> {
  const CommandOutput* Execute(const CollectJobRewardInput& input) override {
    const auto jobs = Context().Get<JobModel>();
    // Searches the active jobs only, so an expired job or one above the player's level is refused
    // like a missing one.
    const Shared<JobData> job = jobs->GetJobByJobLocationId(input.JobLocationId);
    if (!job || !job->IsCollectable(Context().ServerTime())) return nullptr;
    // Asks about the full reward, before experience is cut down.
    if (!GameModelExtensions::CanAddReward(Context(), job->Reward())) return nullptr;
    // The limit has to be read before the reward is added, because it shrinks with the experience
    // already in the warehouse.
    GameModelExtensions::AddReward(Context(), WithExperienceUpTo(jobs->GetMaxJobXp(), job->Reward()));
    jobs->CollectRewardAndRemoveJob(job);
    return CommandOutput::Server();
  }

  // Copies the reward with each experience item cut to the limit. With a limit of 30, 50
  // experience become 30; with 0 or less the item is left out. Other items pass unchanged.
  static RewardVO WithExperienceUpTo(std::int32_t limit, const RewardVO& reward) {
    std::vector<ItemVO> items;
    for (const ItemVO& item : reward) {
      const bool isExperience = item.Id == ItemType::Article && item.Value == SpecialArticles::Xp;
      if (!isExperience) {
        items.push_back(item);
      } else if (limit > 0) {
        items.push_back(item.WithAmount(std::min(item.Amount, limit)));
      }
    }
    return RewardVO(std::move(items));
  }
};

/// The screen shows how long the next free replacement has to wait; here it is not asked.
class ReplaceJobCommand : public CommandBase<GameModelContext, ReplaceJobInput> {
  const CommandOutput* Execute(const ReplaceJobInput& input) override {
    const auto jobs = Context().Get<JobModel>();
    const Shared<JobData> job = jobs->GetJobByJobLocationId(input.JobLocationId);
    if (!job || job->IsFinished()) return nullptr;
    jobs->ReplaceJob(job, Context().ServerTime());
    return CommandOutput::Server();
  }
};

class ReplaceJobInstantlyCommand : public CommandBase<GameModelContext, ReplaceJobInstantlyInput> {
  const CommandOutput* Execute(const ReplaceJobInstantlyInput& input) override {
    const auto jobs = Context().Get<JobModel>();
    const Shared<JobData> job = jobs->GetJobByJobLocationId(input.JobLocationId);
    if (!job || job->IsFinished()) return nullptr;
    if (input.ArticleId == SpecialArticles::Gems) {
      const auto replacement = Context().Definitions().GetReplacementDefinition(ReplacementType::Job);
      const ArticleVO price{SpecialArticles::Gems, replacement->ReplaceGemAmount};
      // Paying comes after the other checks, so no gems are taken for a job that is missing or
      // finished.
      if (!Context().Get<WarehouseModel>()->TryPay(price)) return nullptr;
    } else if (input.ArticleId != SpecialArticles::VideoReward) {
      return nullptr;
    }
    // The article goes along because the model starts the waiting time for videos only when one
    // was used.
    jobs->ReplaceJobInstantly(job, Context().ServerTime(), input.ArticleId);
    return CommandOutput::Server();
  }
};

void RegisterJobCommands(Commands& commands) {
  commands.Add<CollectJobRewardCommand>({.CommandName = "Job:Collect"});
  commands.Add<ReplaceJobCommand>({.CommandName = "Job:Replace"});
  commands.Add<ReplaceJobInstantlyCommand>({.CommandName = "Job:ReplaceInstantly"});
}

struct NewJobReceivedData {
  // Shared, because the model keeps this very object as the stored session.
  Shared<JobSessionData> Job;
};
BOOST_DESCRIBE_STRUCT(NewJobReceivedData, (), (Job))

class NewJobReceivedCommand : public BackendCommandBase<GameModelContext, NewJobReceivedData> {
  void Execute(const NewJobReceivedData& data) override {
    const Shared<JobData> job = Context().Get<JobModel>()->AddJob(data.Job);
    // Follows the OnJobAddedEvent from AddJob. Jobs loaded by Init raise only that one, so this
    // event marks a job that arrived during play.
    Context().Trigger(JobModel::OnJobReceivedEvent{.Job = job});
  }
};

struct UpdateJobData {
  // Held by value: its contents are copied into the session that the model already has.
  JobSessionData Job;
};
BOOST_DESCRIBE_STRUCT(UpdateJobData, (), (Job))

class UpdateJobCommand : public BackendCommandBase<GameModelContext, UpdateJobData> {
  void Execute(const UpdateJobData& data) override {
    if (!Context().Get<JobModel>()->UpdateJob(data.Job)) Log::Error("Failed to update job id=" + data.Job.Id);
  }
};

void RegisterJobBackendCommands(BackendCommands& commands) {
  commands.Add<NewJobReceivedCommand>({.CommandName = "Map:NewJob"});
  commands.Add<UpdateJobCommand>({.CommandName = "Job:Update"});
}
