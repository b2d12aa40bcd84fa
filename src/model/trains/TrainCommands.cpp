/*
 * Carries out the player's orders for trains: sending, speeding up, unloading, upgrading and
 * dismantling. A command looks up what it needs in the train, job, destination and warehouse
 * models and returns null at the first check that fails. Payment or the first change to a model
 * comes after these checks, and success is reported with CommandOutput::Server(). Goods move at
 * different moments: a job gets them when the train leaves, while the load from a destination
 * reaches the warehouse only when the train is unloaded. Each command reads the server's time for
 * its checks, since trips end by comparison with it.
 */
#include "model/trains/TrainCommands.h"

#include <fmt/format.h>

#include <set>

#include "framework/logging/Log.h"
#include "model/articles/ArticleUtils.h"
#include "model/core/CommandOutput.h"
#include "model/core/GameModelContext.h"
#include "model/definitions/TrainDefinition.h"
#include "model/destinations/DestinationModel.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

/// Tells the log when it is not.
bool IsFree(const TrainData& train, DateTime now) {
  if (train.IsDispatchable(now)) return true;
  Log::Error(fmt::format("SetOnTrip failed. Train already has a tripTarget. Train id: {}", train.Session->InstanceId));
  return false;
}

// Goes by the region of the definition, not by TrainData::Region(), which a value in the session
// can override.
bool IsEventTrain(const TrainData& train) { return train.Definition->Region == TrainModel::EVENT_TRAIN_REGION; }

// Checks nothing itself: the train must exist. What it gives back is worked out from the train, so
// that has to happen before the removal.
void Dismantle(GameModelContext& context, std::int32_t trainId) {
  const auto trains = context.Get<TrainModel>();
  context.Get<WarehouseModel>()->Add(trains->StatCalculator().GetArticlesFromDismantle(*trains->GetById(trainId)));
  trains->RemoveTrain(trainId);
}

}  // namespace

// The goods leave the warehouse and count for the job at departure, so nothing is left to deliver
// or unload when the train arrives.
class DispatchTrainsToJobCommand : public CommandBase<GameModelContext, DispatchTrainsToJobInput> {
  const CommandOutput* Execute(const DispatchTrainsToJobInput& input) override {
    const auto trains = Context().Get<TrainModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<JobData> job = Context().Get<JobModel>()->GetJobByJobLocationId(input.JobLocationId);
    if (!job) {
      Log::Warning(fmt::format("Trying to send train {} to job location {} with no active job.", input.TrainId,
                               input.JobLocationId));
      return nullptr;
    }
    const Shared<TrainData> train = trains->GetById(input.TrainId);
    if (!trains->IsTrainSuitableForTripTarget(train, job)) return nullptr;
    const DateTime now = Context().ServerTime();
    if (!IsFree(*train, now) || job->IsFinished()) return nullptr;
    const std::int32_t articleId = job->RequiredArticle().Id;
    // The scarcest of stock, train capacity and open demand decides: with 50 in stock, a capacity
    // of 80 and 30 still needed, 30 are sent.
    const std::int32_t amount =
        std::min({warehouse->GetAmount(articleId), trains->GetArticleAmountByTripTarget(*train, *job),
                  job->GetRemainingAmount()});
    // An empty warehouse ends here, so no train leaves for a job without bringing it forward.
    if (amount <= 0) return nullptr;

    warehouse->Remove({articleId, amount});
    Context().Get<JobModel>()->IncreaseJobProgress(job, amount);
    // Asked after the progress was added, because this very delivery may be the one that finishes
    // the job.
    if (job->IsFinished()) job->SetCompleteTimeFromNow(now);
    // The train travels without a load, since its goods are already counted;
    // TrainSessionData::Purpose takes a route with a load amount of 0 for a job.
    trains->SetOnTrip(*train, *job, ArticleVO::Empty);
    Log::Debug(fmt::format("Train dispatched to Job; {}; AVO={};{}", input.TrainId, articleId, amount));
    return CommandOutput::Server();
  }
};

// The opposite of a job trip: the load is fixed and put on the train at departure, and the
// warehouse gets it at unloading. Room in the warehouse is not asked for here.
class DispatchTrainToDestinationCommand : public CommandBase<GameModelContext, DispatchTrainToDestinationInput> {
  const CommandOutput* Execute(const DispatchTrainToDestinationInput& input) override {
    const auto trains = Context().Get<TrainModel>();
    const DateTime now = Context().ServerTime();
    const auto destination = Context().Get<DestinationModel>()->GetDestinationById(input.DestinationId);
    if (!destination || destination->IsFinished(now)) return nullptr;
    const Shared<TrainData> train = trains->GetById(input.TrainId);
    if (!trains->IsTrainSuitableForTripTarget(train, destination)) return nullptr;
    if (!IsFree(*train, now)) return nullptr;
    // Comes after the checks of the train, so the error is logged only for a train that could
    // otherwise have gone.
    if (destination->IsTrainLimitReached(now)) {
      Log::Error(
          fmt::format("SetOnTrip failed. Cant sent more trains at this time to tripTarget. Train id: {}, "
                      "Location id: {}",
                      input.TrainId, destination->LocationId()));
      return nullptr;
    }

    const ArticleVO load{destination->ArticleId(), trains->GetArticleAmountByTripTarget(*train, *destination)};
    // Only destinations with a train limit keep count, and the count goes up only once nothing can
    // refuse the trip any more.
    if (destination->IsTrainLimitDestination()) destination->CountTrain(now);
    trains->SetOnTrip(*train, *destination, load);
    return CommandOutput::Server();
  }
};

class SpeedUpTrainCommand : public CommandBase<GameModelContext, SpeedUpTrainInput> {
  const CommandOutput* Execute(const SpeedUpTrainInput& input) override {
    const auto trains = Context().Get<TrainModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const DateTime now = Context().ServerTime();
    const Shared<TrainData> train = trains->GetById(input.TrainId);
    if (!train || !train->IsOnTrip(now)) return nullptr;
    const double remainingSeconds = (train->GetArrivalTime() - now).TotalSeconds();
    // The price follows from the seconds left, so it is worked out now and not taken from the
    // input.
    const ArticleVO price = GameModelExtensions::GetSpeedUpPrice(Context(), remainingSeconds);
    if (!warehouse->TryPay(price)) return nullptr;

    // Has to come before CompleteJob, which reads the arrival times of the job's trains, this one
    // among them if it still counts as operating.
    trains->SpeedUpTrain(*train);
    if (train->Route().RouteType == RouteType::Job) CompleteJob(train->Route().DefinitionId, now);
    Log::Debug("SpeedUpTrainCommand successfully executed");
    return CommandOutput::Server();
  }

  /// The job is complete when the last train that is still on its way arrives.
  void CompleteJob(std::int32_t jobLocationId, DateTime now) const {
    const Shared<JobData> job = Context().Get<JobModel>()->GetJobByJobLocationId(jobLocationId);
    // The job may be gone by now; the train's own speed-up stands all the same.
    if (!job) return;
    // Starting from now keeps the completion out of the past. At 100, with other trains due at 130
    // and 160, the job completes at 160; with none under way, at 100.
    DateTime last = now;
    for (const Shared<TrainData>& train : Context().Get<TrainModel>()->GetOperatingTrainsByTripTarget(job)) {
      last = std::max(last, train->GetArrivalTime());
    }
    job->ForceCompletion(last);
  }
};

class UnloadTrainCommand : public CommandBase<GameModelContext, UnloadTrainInput> {
  const CommandOutput* Execute(const UnloadTrainInput& input) override {
    const auto trains = Context().Get<TrainModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<TrainData> train = trains->GetById(input.TrainId);
    if (!train || !train->IsWaitingForUnload(Context().ServerTime())) return nullptr;
    const ArticleVO load = train->TrainLoad();
    // Unloads in parts when room is short: with room for 30 and a load of 50, 30 go into the
    // warehouse and the train model is told of 30.
    const std::int32_t amount = std::min(warehouse->GetRemainingCapacity(load.Id), load.Amount);
    // With a full warehouse the order is refused and the train goes on waiting.
    if (amount == 0) return nullptr;

    warehouse->Add(ArticleVO{load.Id, amount});
    trains->UnloadAndTrySendTrainToDepo(*train, amount);
    return CommandOutput::Server();
  }
};

class UpgradeTrainCommand : public CommandBase<GameModelContext, UpgradeTrainInput> {
  const CommandOutput* Execute(const UpgradeTrainInput& input) override {
    const auto trains = Context().Get<TrainModel>();
    const auto warehouse = Context().Get<WarehouseModel>();
    const Shared<TrainData> train = trains->GetById(input.TrainId);
    if (!train) return nullptr;
    const auto price = trains->StatCalculator().GetNextLevelUpgradePrice(*train);
    // Without a price for a next level there is no upgrade. Payment is the last check, so nothing
    // is charged for an order that is then refused.
    if (!price || !warehouse->TryPay(*price)) return nullptr;

    trains->LevelUp(*train);
    return CommandOutput::Server();
  }
};

/// The screens spare the last train of a kind; here any can go.
class DismantleTrainCommand : public CommandBase<GameModelContext, DismantleTrainInput> {
  const CommandOutput* Execute(const DismantleTrainInput& input) override {
    const Shared<TrainData> train = Context().Get<TrainModel>()->GetById(input.TrainId);
    // Asks for a train that can be dispatched, which is stricter than the check for several trains
    // below.
    if (!train || IsEventTrain(*train) || !train->IsDispatchable(Context().ServerTime())) return nullptr;
    Dismantle(Context(), input.TrainId);
    return CommandOutput::Server();
  }
};

/// All or none. Unlike a single train, these may still be loaded.
class DismantleTrainsCommand : public CommandBase<GameModelContext, DismantleTrainsInput> {
  const CommandOutput* Execute(const DismantleTrainsInput& input) override {
    std::set<std::int32_t> seen;
    for (const std::int32_t trainId : input.TrainIds) {
      const Shared<TrainData> train = Context().Get<TrainModel>()->GetById(trainId);
      // Nothing is removed during this loop, so a repeated id would pass the other checks, and the
      // second Dismantle would then look for a train that is gone.
      const bool isRepeated = !seen.insert(trainId).second;
      if (isRepeated || !train || IsEventTrain(*train) || train->IsOnTrip(Context().ServerTime())) return nullptr;
    }
    // Starts only when the whole list has passed: ids 4, 9, 4 are refused at the third, and both
    // trains stay. An empty list removes nothing and still succeeds.
    for (const std::int32_t trainId : input.TrainIds) Dismantle(Context(), trainId);
    return CommandOutput::Server();
  }
};

void RegisterTrainCommands(Commands& commands) {
  commands.Add<DispatchTrainsToJobCommand>({.CommandName = "Train:DispatchToJob"});
  commands.Add<DispatchTrainToDestinationCommand>({.CommandName = "Train:DispatchToDestination"});
  commands.Add<SpeedUpTrainCommand>({.CommandName = "Train:SpeedUp"});
  commands.Add<UnloadTrainCommand>({.CommandName = "Train:Unload"});
  commands.Add<UpgradeTrainCommand>({.CommandName = "Train:Upgrade"});
  commands.Add<DismantleTrainCommand>({.CommandName = "Train:Dismantle"});
  commands.Add<DismantleTrainsCommand>({.CommandName = "TrainFleet:MassDismantle"});
}
