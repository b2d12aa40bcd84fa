/*
 * Shows what a building's next upgrade needs and carries it out. Init picks one of two states: an
 * available task offers the upgrade, any other a countdown with a paid speed-up on the same
 * button. Update keeps the countdown current and starts a refresh once the task becomes available.
 * Both clicks go through the payment manager first, and the command is sent from the payment's
 * callback. The outcome goes back to the owner through the two delegates given to Init; a refresh
 * is expected to lead into Init again with current data.
 */
#include "ui/hud/cityloop/BuildingUpgradePanelBehaviour.h"

#include <fmt/format.h>

#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityLoopModel.h"
#include "model/values/ArticleVO.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/cityloop/CityBuildingUpgradeRequirementElementBehaviour.h"
#include "ui/popups/city/CityLoopInfoPopupBase.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

// Can run again on a panel already in use, since a refresh leads back here. Without an upgrade
// task it logs an error and returns before SetActive, so a hidden panel stays hidden and
// _buildingData keeps its earlier value.
void BuildingUpgradePanelBehaviour::Init(const Shared<CityLoopBuildingData>& building, engine::Delegate<> onRefresh,
                                         engine::Delegate<> onUpgradeAnimation) {
  _onRefresh = std::move(onRefresh);
  _onUpgradeAnimation = std::move(onUpgradeAnimation);
  if (!building->UpgradeTask()) {
    return Log::Error(fmt::format("Tried to initialize {}, but there is no upgrade task in building instance: {}",
                                  "BuildingUpgradePanelBehaviour", building->InstanceId()));
  }
  SetActive(true);
  _buildingData = building;
  const bool isAvailable = building->IsUpgradeTaskAvailable(Context()->ServerTime());
  MainStateMachine->SetState(isAvailable ? StateUpgrade : StateCountDown);

  // Rows of the previous building go back to the pool first, or they would stay in the list beside
  // the new ones.
  ObjectPool::ReturnChildrenInstancesToPool(*RequirementsParent, RequirementElementPrefab);
  for (const ArticleVO& article : building->UpgradeTask()->RequiredArticles) {
    ObjectPool::RetrieveInstanceFromPool(*RequirementsParent, RequirementElementPrefab).Init(article);
  }
  ReplaceButton->OnClick.Set(engine::Bind<&BuildingUpgradePanelBehaviour::OnReplaceClicked>(this));
  HelpButton->OnClick.Set(engine::Bind<&BuildingUpgradePanelBehaviour::OnInfoButtonClick>(this));
  InitUpgradeButton(isAvailable);
}

void BuildingUpgradePanelBehaviour::InitUpgradeButton(bool taskAvailable) {
  if (!taskAvailable) return ShowCountdown();
  UpgradeButton->InitBuyWithSoftCurrency(engine::Bind<&BuildingUpgradePanelBehaviour::OnUpgradeButtonClicked>(this),
                                         LocalizationProvider::Translate("GUI015"));
}

void BuildingUpgradePanelBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshTimeAndSpeedUpPrice();
}

// Does nothing before the first successful Init, after the task has gone, or while the countdown
// text is inactive. Availability is asked before the time is shown, so the tick on which the task
// becomes available rebuilds the panel instead of drawing one more countdown.
void BuildingUpgradePanelBehaviour::RefreshTimeAndSpeedUpPrice() {
  if (!_buildingData || !_buildingData->UpgradeTask() || !CountDownText->Object().IsActive()) return;
  _buildingData->IsUpgradeTaskAvailable(Context()->ServerTime()) ? Refresh() : ShowCountdown();
}

// Needs _buildingData with a task, which both callers have made sure of.
void BuildingUpgradePanelBehaviour::ShowCountdown() {
  const TimeSpan remaining = _buildingData->UpgradeTask()->AvailableFrom - Context()->ServerTime();
  CountDownText->Value = FormatExtensions::FormatTime(remaining);
  // The price depends on the seconds left, so the button is set up again with every new time: with
  // 90 seconds left it is priced for 90, and a refresh 5 seconds later prices it for 85.
  UpgradeButton->InitBuyWithArticles(
      GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds()),
      engine::Bind<&BuildingUpgradePanelBehaviour::OnUpgradeSpeedUpButtonClicked>(this));
}

void BuildingUpgradePanelBehaviour::OnUpgradeButtonClicked() {
  // A handle of its own, because Init may put another building into _buildingData before the
  // payment is answered.
  const Shared<CityLoopBuildingData> building = _buildingData;
  const auto upgrade =
      IfUnchanged([building] { return building->UpgradeTask(); },
                  [this, building](bool isForGems) { OnPaymentForUpgradeSuccessful(building, isForGems); });
  Context()->PaymentConfirmationManager->PayInArticles(building->UpgradeTask()->RequiredArticles,
                                                       engine::Delegate<bool>(upgrade).OwnedBy(this));
}

// Runs once the payment is through; isForGems chooses which of the two upgrade commands is sent.
void BuildingUpgradePanelBehaviour::OnPaymentForUpgradeSuccessful(const Shared<CityLoopBuildingData>& building,
                                                                  bool isForGems) {
  const std::int32_t id = building->InstanceId();
  // Has to be asked before the command: once the level has gone up, the same question would be
  // about the upgrade after this one.
  const bool bringsNewLook = Context()->GetModel<ICityLoopModel>()->IsVisualLevelUpAfterNextUpgrade(id);
  const bool isUpgraded = isForGems ? Context()->ProcessCommand(UpgradeBuildingForGemsData{{id}})
                                    : Context()->ProcessCommand(UpgradeBuildingData{{id}});
  // Only a successful upgrade with a new look has an animation to wait for. A refused command, or
  // an upgrade that looks the same, just redraws the panel.
  if (!bringsNewLook || !isUpgraded) return Refresh();
  _onUpgradeAnimation();
}

void BuildingUpgradePanelBehaviour::OnUpgradeSpeedUpButtonClicked() {
  const Shared<CityLoopBuildingData> building = _buildingData;
  const auto speedUp = IfUnchanged([building] { return building->UpgradeTask(); },
                                   [this, building] { OnSpeedUpConfirmed(building->InstanceId()); });
  // Passes on the time at which the task becomes available, not the price last drawn on the
  // button.
  Context()->PaymentConfirmationManager->PayForSpeedUp(building->UpgradeTask()->AvailableFrom,
                                                       engine::Delegate<>(speedUp).OwnedBy(this));
}

// Refreshes whatever the command returns, so the panel shows the task as it now stands.
void BuildingUpgradePanelBehaviour::OnSpeedUpConfirmed(std::int32_t buildingInstanceId) {
  Context()->ProcessCommand(SpeedUpUpgradeTaskData{{buildingInstanceId}});
  Refresh();
}

void BuildingUpgradePanelBehaviour::OnReplaceClicked() {
  Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(_buildingData);
}

void BuildingUpgradePanelBehaviour::OnInfoButtonClick() {
  Context()->PopupManager->Open<CityLoopUpgradeInfoPopupBehaviour>();
}

void BuildingUpgradePanelBehaviour::Refresh() {
  const engine::Delegate<> refresh = _onRefresh;  // it comes back through Init
  refresh();
}
