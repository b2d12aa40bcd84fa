/*
 * Decides whether the player could carry out an errand of the tutorial right now, so that a lesson
 * does not begin that would get stuck. IsPossible picks a check by the kind of errand, and the
 * helpers ask the models for trains, stock, slots and tasks. They only read the game's state. The
 * answer holds for the moment of the call, since several checks use the current server time.
 */
#include "ui/tutorial/TutorialErrand.h"

#include "app/presentation/PresentationContext.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/ProductDefinition.h"
#include "model/destinations/LocationModel.h"
#include "model/factories/FactoryModel.h"
#include "model/jobs/JobModel.h"
#include "model/rewards/RewardUtils.h"
#include "model/trains/TrainModel.h"
#include "model/warehouse/WarehouseModel.h"

namespace {

/// A train can leave for it now, and be sped up.
bool CanSendTrain(const PresentationContext& context, const Shared<ITripTarget>& target) {
  // The stock must cover the price of speeding up the target's whole travel time, not just the
  // dispatch.
  return context.GetModel<ITrainModel>()->GetTripTargetDispatchErrorState(context.ServerTime(), target) ==
             ITrainModel::DispatchErrorState::None &&
         context.GetModel<IWarehouseModel>()->HasEnough(
             GameModelExtensions::GetSpeedUpPrice(context.GameModel(), target->TravelTime().TotalSeconds()));
}

bool CanFetchCargo(const PresentationContext& context, std::int32_t locationId) {
  const Shared<ITripTarget> target = context.GetModel<ILocationModel>()->GetTripTargetByLocationId(locationId);
  // One free unit of storage is enough; the whole load need not fit.
  return CanSendTrain(context, target) &&
         context.GetModel<IWarehouseModel>()->GetRemainingCapacity(target->AssociatedArticleId()) > 0;
}

// A single train has to bring all that is still missing. With 30 remaining, trains that carry 20
// and 25 do not do, although together they could.
bool CanServeAtOnce(const PresentationContext& context, const Shared<JobData>& job) {
  const auto trains = context.GetModel<ITrainModel>();
  const std::int32_t amount = job->GetRemainingAmount();
  const auto carriesAll = [&](const Shared<TrainData>& train) {
    return train->IsDispatchable(context.ServerTime()) && trains->GetArticleAmountByTripTarget(*train, *job) >= amount;
  };
  return !job->IsFinished() && CanSendTrain(context, job) &&
         context.GetModel<IWarehouseModel>()->HasEnough({job->RequiredArticle().Id, amount}) &&
         std::ranges::any_of(trains->GetSuitableTrainsForTripTarget(job, {}), carriesAll) &&
         context.GetModel<ILocationModel>()->GetLocationSkinId(job->LocationId()) == 0 &&
         GameModelExtensions::CanAddReward(context.GameModel(), job->Reward());
}

/// With all that it is made of, or without.
bool CanOrderProduct(const PresentationContext& context, std::int32_t factoryId, bool hasIngredients) {
  const Shared<FactoryData> factory = context.GetModel<IFactoryModel>()->GetFactory(factoryId);
  return factory && factory->HasFreeSlot(context.ServerTime()) && !factory->ProductsDefinitions.empty() &&
         context.GetModel<IWarehouseModel>()->HasEnough(factory->ProductsDefinitions.front()->Articles()) ==
             hasIngredients;
}

bool CanUpgrade(const PresentationContext& context, const IBuildingData& building) {
  // UpgradeTask is dereferenced only after the task has been found available.
  return building.IsUpgradeTaskAvailable(context.ServerTime()) &&
         context.GetModel<IWarehouseModel>()->HasEnough(building.UpgradeTask()->RequiredArticles);
}

/// The lesson may point at each of them.
template <class Items, class Check>
bool AreAll(const Items& items, Check check) {
  // std::ranges::all_of is true for an empty list, but with nothing to point at the lesson cannot
  // be done, hence the first test.
  return !items.empty() && std::ranges::all_of(items, check);
}

}  // namespace

bool TutorialErrand::IsPossible(const PresentationContext& context) const {
  switch (What) {
    case Kind::FetchCargo: return CanFetchCargo(context, TargetId);
    case Kind::ServeJob:
      return AreAll(context.GetModel<IJobModel>()->GetVisibleJobs(),
                    [&](const Shared<JobData>& job) { return CanServeAtOnce(context, job); });
    case Kind::OrderProduct: return CanOrderProduct(context, TargetId, true);
    case Kind::FindIngredients: return CanOrderProduct(context, TargetId, false);
    case Kind::UpgradeBuilding: {
      // Takes the list by value, so that erasing leaves the model's own list as it is. Buildings
      // in the inventory do not count, and if all of them are there the answer is false.
      const auto areReady = [&](auto buildings) {
        std::erase_if(buildings, [](const auto& building) { return building->IsInInventory(); });
        return AreAll(buildings, [&](const auto& building) { return CanUpgrade(context, *building); });
      };
      // While the growing city is active its buildings are the ones that count; otherwise those of
      // the ordinary city do.
      const auto growing = context.GetModel<ICityLoopModel>();
      return growing->IsActive() ? areReady(growing->GetCityBuildings())
                                 : areReady(context.GetModel<ICityBuildingModel>()->GetCityBuildings());
    }
    case Kind::TakePeople: return context.GetModel<ICityLoopModel>()->IsActive();
  }
  // Reached only by a value that matches none of the kinds above.
  throw std::out_of_range("What");
}
