/*
 * Keeps the markers over buildings in line with the models. Init takes the click action and the
 * data, and the markers then refresh from events, from polling in Update, or both. Events cover
 * changes in the models, while polling covers what changes merely because server time passes, such
 * as timers and progress. Most of the refresh methods read the models anew, so they can be called
 * at any moment once the data is set.
 */
#include "ui/framework/markers/BuildingMarkers.h"

#include "app/managers/MarkerManager.h"
#include "app/managers/OfferWallManager.h"
#include "app/managers/ScreenManager.h"
#include "app/presentation/StationPresenter.h"
#include "model/city/CityBuildingModel.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/factories/FactoryModel.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/shop/ShopModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

void ClickableMarkerBehaviour::Init(const MarkerArgs& args) {
  // Comes before ArgumentAt, which reads the first argument.
  RequireArguments(args);
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 0);
}

void StationMarkerBehavior::Init(const MarkerArgs& args) {
  ClickableMarkerBehaviour::Init(args);
  EvaluateNotification();
}

void StationMarkerBehavior::OnEnable() {
  RegisterEvent<&StationMarkerBehavior::OnChanged<StationPresenter::OnStationNotificationChanged>>();
  // Changes that came while the marker was disabled were not heard, so the state is read again.
  EvaluateNotification();
}

void StationMarkerBehavior::OnDisable() {
  // Must name the same handler and event as OnEnable.
  UnregisterEvent<&StationMarkerBehavior::OnChanged<StationPresenter::OnStationNotificationChanged>>();
}

void StationMarkerBehavior::EvaluateNotification() {
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  const auto region = Context()->Definitions().Find<RegionDefinition>(map->ActiveRegionId());
  const StationPresenter::NotificationType news = Context()->StationPresenter->Notification();
  // On a journey the player is spending the population already.
  NotificationPanel->SetActive(region && news != StationPresenter::None &&
                               (news != StationPresenter::Population || region->RegionType != RegionType::Journey));
}

void CityStationMarkerBehavior::Update() {
  if (!UpdateState::LowPriorityPrimeUpdate()) return;
  // The count is asked for a given server time, so it is polled here instead of waiting for an
  // event.
  const engine::Ref<IPopulationModel> population = Context()->GetModel<IPopulationModel>();
  MainPanel->SetActive(population->GetCurrent(Context()->ServerTime()) >= population->MaxCount());
}

// Events arrive for every factory, so those with another id are passed over. The body can stay in
// this file because Init here is what instantiates it.
template <class E>
void FactoryMarkerBehaviour::OnFactoryChanged(const E& event) {
  if (_factoryData && event.FactoryId == _factoryData->Id()) UpdateData();
}

void FactoryMarkerBehaviour::Init(const MarkerArgs& args) {
  _factoryData = Context()->GetModel<IFactoryModel>()->GetFactory(ArgumentAt<std::int32_t>(args, 0));
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 1);
  // Without a factory the click action is still set, but nothing is registered and Update does
  // nothing.
  if (!_factoryData) return;
  RegisterEvent<&FactoryMarkerBehaviour::OnOffersChanged<ShopModel::OnSpecialOfferReceivedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnOffersChanged<UnlockedContentModel::OnContentUnlocked>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnProductCollectedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnProductOrderChangedEvent>>();
  RegisterEvent<&FactoryMarkerBehaviour::OnFactoryChanged<FactoryModel::OnSlotsCountChangedEvent>>();
  EvaluateOffer();
  UpdateData();
}

void FactoryMarkerBehaviour::EvaluateOffer() {
  if (!_factoryData) return;
  const std::int32_t content = _factoryData->Definition->UnlockedBy;
  // Content 0 never counts as unlocked, so the search for an offer alone decides then.
  const bool isUnlocked = content != 0 && Context()->GetModel<IUnlockedContentModel>()->IsUnlocked(content);
  OfferMarkerHolder->SetActive(!isUnlocked &&
                               !SpecialOfferExtensions::IsNullOrEmpty(ShopOfferUtils::GetFirstSpecialOfferFor(
                                   ItemType::UnlockedContent, content, *Context())));
}

void FactoryMarkerBehaviour::UpdateData() {
  // Must come first: the rest of this method and UpdateProgress read what it gathers.
  FactoryInfo.Update(*_factoryData, Context()->ServerTime());
  const Shared<ProductOrder> current = FactoryInfo.CurrentProduct();
  InprogressArticleHolder->SetActive(static_cast<bool>(current));
  if (current) {
    InProgressArticleImage->Sprite =
        current->FinishTime ? GetArticleSprite(current->Product.Id) : ExclamationMarkSprite;
  }
  const auto& finished = FactoryInfo.FinishedProducts;
  FinishedArticleHolder->SetActive(!finished.empty());
  // With three finished products the picture is that of the first, and this image tells that there
  // are more.
  FinishedArticleMultipleImage->Object().SetActive(finished.size() > 1);
  if (!finished.empty()) FinishedArticleImage->Sprite = GetArticleSprite(finished.front()->Product.Id);
  UpdateProgress();
}

void FactoryMarkerBehaviour::UpdateProgress() {
  const bool isRunning = FactoryInfo.IsInProduction();
  RemainingTime->Object().SetActive(isRunning);
  ProgressSliderImage->Object().SetActive(isRunning);
  // Past this point there is a current product, which the lines below use without a check.
  if (!isRunning) return;
  const TimeSpan remaining = FactoryInfo.GetProductRemainingTime(Context()->ServerTime());
  const double total = FactoryInfo.CurrentProduct()->CraftTime.TotalSeconds();
  RemainingTime->Value = FormatExtensions::FormatTime(remaining);
  // With 50 of 200 seconds left the bar is filled to 0.75; a craft time of 0 shows a full bar and
  // avoids dividing by zero.
  ProgressSliderImage->FillAmount = total > 0 ? static_cast<float>(1 - remaining.TotalSeconds() / total) : 1;
}

void FactoryMarkerBehaviour::Update() {
  if (!_factoryData || !UpdateState::LowPriorityPrimeUpdate()) return;
  // The full update is made only when the products call for it, and it ends in UpdateProgress
  // itself; otherwise just the time and the bar move.
  if (FactoryInfo.ShouldUpdate(Context()->ServerTime())) return UpdateData();
  UpdateProgress();
}

// The data must not be null, because Refresh uses it unchecked. It is stored before the events are
// registered, as their handlers go straight to Refresh.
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
  // A building with id 40 refreshes in frames 3, 40, 77 and so on, which keeps its timer text
  // running without work in every frame. Before Init there is no data and nothing happens.
  if (_cityBuildingData && engine::Time::FrameCount() % Period == _cityBuildingData->InstanceId() % Period) Refresh();
}

void CityBuildingMarker2019Behaviour::Refresh() {
  const Shared<CityBuildingUpgradeTask>& task = _cityBuildingData->UpgradeTask();
  // Without a task the marker keeps the state it had.
  if (!task) return;
  // The waiting time outranks the resources: until the task is available, only the timer is shown.
  if (!_cityBuildingData->IsUpgradeTaskAvailable(Context()->ServerTime())) {
    MainStateMachine->CheckAndSetState(StateNewTaskTimer);
    TimerText->Value = FormatExtensions::FormatTime(task->AvailableFrom - Context()->ServerTime());
    return;
  }
  const std::int32_t id = _cityBuildingData->InstanceId();
  const engine::Ref<ICityLoopModel> cityLoop = Context()->GetModel<ICityLoopModel>();
  // While the city loop is active, it decides what counts as a level-up; otherwise the building
  // model does.
  const bool isLevelUp = cityLoop->IsActive()
                             ? cityLoop->IsVisualLevelUpAfterNextUpgrade(id)
                             : Context()->GetModel<ICityBuildingModel>()->IsLevelUpAfterNextUpgrade(id);
  if (Context()->GetModel<IWarehouseModel>()->HasEnough(task->RequiredArticles)) {
    return MainStateMachine->CheckAndSetState(isLevelUp ? StateResourceAvailableLevelUp : StateResourceAvailable);
  }
  MainStateMachine->CheckAndSetState(isLevelUp ? StateResourceMissingLevelUp : StateResourceMissing);
}

void OfferWallMarkerBehaviour::Init(engine::Transform& location) {
  _markerLocation = &location;
  ChangeMarkerState(static_cast<bool>(Context()->OfferWallManager->ActivePromotion()));
}

void OfferWallMarkerBehaviour::ChangeMarkerState(bool hasPromotion) {
  // Without a promotion the placement itself serves as the state's name, so the state machine
  // needs a state called that.
  SignOfferStateMachine->CheckAndSetState(hasPromotion ? "GemMultiply"
                                                       : Context()->OfferWallManager->DefinitionPlacement);
}

// Init takes no click action here, so the tap is handled directly. Init must have set the location
// before.
void OfferWallMarkerBehaviour::OnPointerClick(engine::PointerEventData&) { OpenOfferWall(*_markerLocation); }

void OfferWallMarkerBehaviour::OpenOfferWall(const engine::Transform& markerLocation) {
  Context()->PopupManager->Open<OfferWallPopupBehaviour>()->Init();
  // The marker is found by its location and removed last; being static, this method touches no
  // member of a marker that may just have been destroyed.
  if (!Context()->OfferWallManager->ActivePromotion()) Context()->MarkerManager->DestroyMarker(markerLocation);
}
