/*
 * Shows the upgrade state of a city building: a timer until the next task, or whether the required
 * articles are there, each of these also in a level-up form. Init stores the building, draws it
 * and subscribes to warehouse and task events; Update adds a regular refresh, because the timer
 * runs down without an event. Refresh does the choosing and needs the building to be set.
 */
#include "ui/framework/game/markers/station/CityBuildingMarker2019Behaviour.h"

#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/text/FormatExtensions.h"

// The building must not be null, because the first Refresh dereferences it straight away.
void CityBuildingMarker2019Behaviour::Init(Shared<IBuildingData> cityBuildingData, engine::Delegate<> onClickAction) {
  _cityBuildingData = std::move(cityBuildingData);
  _clickAction = std::move(onClickAction);
  Refresh();
  RegisterEvent<&CityBuildingMarker2019Behaviour::OnChanged<WarehouseModel::OnArticleChanged>>();
  RegisterEvent<&CityBuildingMarker2019Behaviour::OnChanged<CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent>>();
}

void CityBuildingMarker2019Behaviour::Update() {
  // Each building has a frame of its own.
  constexpr int Period = 37;
  // Spreads the work over 37 frames. A building with id 40 has remainder 3, so it refreshes at
  // frames 3, 40, 77 and so on.
  if (_cityBuildingData && engine::Time::FrameCount() % Period == _cityBuildingData->InstanceId() % Period) Refresh();
}

void CityBuildingMarker2019Behaviour::Refresh() {
  const Shared<CityBuildingUpgradeTask>& task = _cityBuildingData->UpgradeTask();
  // Without a task, the marker keeps the state it had.
  if (!task) return;
  // An upcoming task shows its time left, and the articles aren't looked at until it becomes
  // available.
  if (!_cityBuildingData->IsUpgradeTaskAvailable(Context()->ServerTime())) {
    MainStateMachine->CheckAndSetState(StateNewTaskTimer);
    TimerText->Value = FormatExtensions::FormatTime(task->AvailableFrom - Context()->ServerTime());
    return;
  }
  const std::int32_t id = _cityBuildingData->InstanceId();
  const engine::Ref<ICityLoopModel> cityLoop = Context()->GetModel<ICityLoopModel>();
  // While the city loop is active, its own model answers for the level-up; otherwise the building
  // model does.
  const bool isLevelUp = cityLoop->IsActive()
                             ? cityLoop->IsVisualLevelUpAfterNextUpgrade(id)
                             : Context()->GetModel<ICityBuildingModel>()->IsLevelUpAfterNextUpgrade(id);
  // The answer changes with the stock, which is why Init listens to OnArticleChanged.
  if (Context()->GetModel<IWarehouseModel>()->HasEnough(task->RequiredArticles)) {
    return MainStateMachine->CheckAndSetState(isLevelUp ? StateResourceAvailableLevelUp : StateResourceAvailable);
  }
  MainStateMachine->CheckAndSetState(isLevelUp ? StateResourceMissingLevelUp : StateResourceMissing);
}
