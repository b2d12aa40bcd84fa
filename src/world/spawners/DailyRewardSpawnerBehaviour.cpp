/*
 * Brings in a special train while a daily or monthly reward waits, and sends it away once the
 * reward is claimed. The train is known by one fixed id, which the event handlers use to ignore
 * other vehicles. When it waits for unloading it gets a marker, and a tap on it opens the popup of
 * whichever reward system is enabled.
 */
#include "world/spawners/DailyRewardSpawnerBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "backend/tracking/EventTracking.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/markers/station/TrainUnloadMarkerBehaviour.h"
#include "ui/rewards/DailyRewardPopupBehaviour.h"
#include "ui/rewards/MonthlyRewardPopupBehaviour.h"
#include "world/trains/WorldTrainsBehaviour.h"

void DailyRewardSpawnerBehaviour::OnEnable() {
  RegisterEvent<&DailyRewardSpawnerBehaviour::OnTrainClicked>();
  RegisterEvent<&DailyRewardSpawnerBehaviour::OnTrainWaiting>();
  RegisterEvent<&DailyRewardSpawnerBehaviour::OnDailyRewardClaimed>();
  RegisterEvent<&DailyRewardSpawnerBehaviour::OnMonthlyRewardClaimed>();
  // The claim events are not heard while this is disabled, so the state is checked again here.
  if (!IsRewardWaiting()) SendAway(DailyRewardTrainId);  // claimed while the station was hidden
}

void DailyRewardSpawnerBehaviour::OnDisable() {
  UnregisterEvent<&DailyRewardSpawnerBehaviour::OnTrainClicked>();
  UnregisterEvent<&DailyRewardSpawnerBehaviour::OnTrainWaiting>();
  UnregisterEvent<&DailyRewardSpawnerBehaviour::OnDailyRewardClaimed>();
  UnregisterEvent<&DailyRewardSpawnerBehaviour::OnMonthlyRewardClaimed>();
}

// When monthly rewards are enabled they alone decide, and the daily data is not looked at.
// OnTrainClicked chooses its popup by the same switch; the two must agree, or the train would
// stand for one reward and open the other.
bool DailyRewardSpawnerBehaviour::IsRewardWaiting() const {
  const DateTime now = Context()->ServerTime();
  const auto monthly = Context()->GetModel<IMonthlyRewardsModel>();
  return monthly->AreEnabled() ? monthly->GetMonthlyRewardData().IsRewardWaiting(now)
                               : Context()->GetModel<IDailyRewardModel>()->GetData().IsValid(now);
}

void DailyRewardSpawnerBehaviour::SpawnTrain() {
  // The lookup by id keeps a second train from being spawned while the first is still in the
  // world, so calling this repeatedly does no harm.
  if (!IsRewardWaiting() || _worldTrains->FindAnyTrainById(DailyRewardTrainId)) return;
  const DateTime now = Context()->ServerTime();
  SpawnSpecialTrain({.InstanceId = DailyRewardTrainId,
                     .Definition = FindTrainDefinition(_vehicleId, "Daily offer train"),
                     .ArticleId = SpecialArticles::Gift,
                     .Arrival = now,
                     .Expiry = now.LocalDate(1).AddSeconds(-1),
                     .AssignmentIndex = RewardAssignmentIndex});
}

void DailyRewardSpawnerBehaviour::OnTrainWaiting(const AIEvents::OnVehicleWaitingForUnload& event) {
  if (event.InstanceId != DailyRewardTrainId) return;
  const engine::Ref<AIWorldTrain> train = _worldTrains->FindTrainById(DailyRewardTrainId);
  // A train already on its way to the depot gets no unload marker.
  if (!train || train->IsRunningToDepot()) return;
  const auto marker =
      Context()->MarkerManager->CreateMarker<TrainUnloadMarkerBehaviour>(train->MainPivot()->GetTransform());
  // Tapping the marker runs the train's own click handler.
  if (marker) marker->Init(train->TrainData(), engine::Bind<&AIWorldTrain::OnTrainClick>(train.get()));
}

void DailyRewardSpawnerBehaviour::OnTrainClicked(const AIEvents::OnVehicleClicked& event) {
  if (event.InstanceId != DailyRewardTrainId || !IsTapOnWaitingTrain(event)) return;
  if (Context()->GetModel<IMonthlyRewardsModel>()->AreEnabled()) {
    Context()->PopupManager->Open<MonthlyRewardPopupBehaviour>()->Init();
    Context()->EventTracking().SendMonthlyRewardOpened();
  } else {
    Context()->PopupManager->Open<DailyRewardPopupBehaviour>();
  }
}
