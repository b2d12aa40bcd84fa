/*
 * Fills the city loop's building sub-panels and turns their buttons into commands. The upgrade
 * panel keeps the building and two callbacks for later clicks and ticks. An upgrade goes from the
 * click through the payment confirmation to a command, then back to the owner by one of those
 * callbacks. A refresh comes back through Init, which rebuilds the panel; between refreshes just
 * the countdown and its price are updated in place.
 */
#include "ui/hud/city/CityLoopSubPanels.h"

#include <fmt/format.h>

#include "app/managers/AssetManager.h"
#include "app/managers/PaymentConfirmationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityLoopModel.h"
#include "model/definitions/CityLoopPopulationIncomeDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "ui/hud/city/BuildingPanelWorldHandler.h"
#include "ui/popups/city/CityLoopInfoPopups.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "utils/colors/ColorUtils.h"
#include "utils/scene/ObjectPool.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace World = BuildingPanelWorldHandler;

void BuildingInfoPanelBehaviour::Init(const Shared<CityLoopBuildingData>& building, bool showUpgradeOptions,
                                      engine::Delegate<> editAction, engine::Delegate<> closeAction) {
  SetActive(true);
  const auto next = Context()->Definitions().Find<CityLoopPopulationIncomeDefinition>(building->Level() + 1);
  const std::int32_t income = building->PopulationIncome();
  BuildingName->Value = LocalizationProvider::Translate(building->Definition->LocaKey);
  BuildingLevel->Value =
      BuildText(building->Level(), std::to_string(building->Definition->MaxLevel), showUpgradeOptions ? 1 : 0);
  // An income of 120 now and 150 at the next level gives a gain of 30. Without a row for the next
  // level the gain is 0, which BuildText leaves out.
  BuildingPopulation->Value =
      BuildText(income, "1h", showUpgradeOptions && next ? next->PopulationIncomePerHour - income : 0);

  MoveToInventoryButton->Object().SetActive(!building->UpgradeTask());
  MoveToInventoryButton->OnClick.Set([building, closeAction = std::move(closeAction)] {
    // Asked at the click, since the building may have changed after Init filled the panel.
    if (!World::CanMoveToInventory(*Context(), *building)) return;
    Context()->ProcessCommand(MoveBuildingToStashData{{building->InstanceId()}});
    closeAction();
  });
  RotationButton->OnClick.Set([building] {
    if (World::IsAnimating(*Context(), *building)) return;
    Context()->ProcessCommand(ChangeBuildingRotationData{{building->InstanceId(), World::NextRotation(*building)}});
  });
  EditPositionButton->OnClick.Set(std::move(editAction));
}

std::string BuildingInfoPanelBehaviour::BuildText(std::int32_t bigNumber, const std::string& dividedBy,
                                                  std::int32_t upgradeValue) const {
  // A level of 3 out of 10 with a gain of 1 puts a coloured +1 between the two numbers; with a
  // gain of 0 that part stays empty.
  const std::string gain =
      upgradeValue < 1 ? "" : fmt::format("{}+{}</color>", ColorUtils::ToRichTextTag(UpgradeTextColor), upgradeValue);
  return fmt::format("{}<size={}%> {} / {}", bigNumber, SmallTextPercent, gain, dividedBy);
}

void CityBuildingUpgradeRequirementElementBehaviour::Init(ArticleVO requiredArticle) {
  Set(requiredArticle, Context()->GetModel<IWarehouseModel>()->GetAmount(requiredArticle.Id));
}

// Holding 3 of 5 shows a red 3 before the 5 and hides the check mark; holding exactly 5 counts as
// enough.
void CityBuildingUpgradeRequirementElementBehaviour::Set(ArticleVO requiredArticle, std::int32_t currentAmount) {
  const bool isEnough = currentAmount >= requiredArticle.Amount;
  const std::string held = isEnough ? std::to_string(currentAmount)
                                    : fmt::format("{}{}</color>", ColorUtils::ToRichTextTag(RedText), currentAmount);
  if (CheckMark) CheckMark->SetActive(isEnough);
  IconAndText.Set(Context()->AssetManager->GetArticleSprite(requiredArticle),
                  fmt::format("{} / {}", held, requiredArticle.Amount));
}

// Without a task it logs and returns before the panel is activated or _buildingData replaced,
// though both callbacks are already the new ones.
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

  // The rows of the last Init go back to the pool first, otherwise each refresh would add another
  // set.
  ObjectPool::ReturnChildrenInstancesToPool(*RequirementsParent, RequirementElementPrefab);
  for (const ArticleVO& article : building->UpgradeTask()->RequiredArticles) {
    ObjectPool::RetrieveInstanceFromPool(*RequirementsParent, RequirementElementPrefab).Init(article);
  }
  ReplaceButton->OnClick.Set(engine::Bind<&BuildingUpgradePanelBehaviour::OnReplaceClicked>(this));
  HelpButton->OnClick.Set(engine::Bind<&BuildingUpgradePanelBehaviour::OnInfoButtonClick>(this));
  // One button serves both states: during the countdown it sells the speed-up, otherwise the
  // upgrade itself.
  if (!isAvailable) return ShowCountdown();
  UpgradeButton->InitBuyWithSoftCurrency(engine::Bind<&BuildingUpgradePanelBehaviour::OnUpgradeButtonClicked>(this),
                                         LocalizationProvider::Translate("GUI015"));
}

void BuildingUpgradePanelBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) RefreshTimeAndSpeedUpPrice();
}

// The checks cover an Update before the first Init, a task that has gone and a countdown that is
// not showing. Once the time is reached, the refresh leads back to Init, which switches the state.
void BuildingUpgradePanelBehaviour::RefreshTimeAndSpeedUpPrice() {
  if (!_buildingData || !_buildingData->UpgradeTask() || !CountDownText->Object().IsActive()) return;
  _buildingData->IsUpgradeTaskAvailable(Context()->ServerTime()) ? Refresh() : ShowCountdown();
}

// Needs a building with a task, which both callers make sure of. With 15 minutes left, the price
// is worked out for 900 seconds.
void BuildingUpgradePanelBehaviour::ShowCountdown() {
  const TimeSpan remaining = _buildingData->UpgradeTask()->AvailableFrom - Context()->ServerTime();
  CountDownText->Value = FormatExtensions::FormatTime(remaining);
  UpgradeButton->InitBuyWithArticles(
      GameModelExtensions::GetSpeedUpPrice(Context()->GameModel(), remaining.TotalSeconds()),
      engine::Bind<&BuildingUpgradePanelBehaviour::OnUpgradeSpeedUpButtonClicked>(this));
}

void BuildingUpgradePanelBehaviour::OnUpgradeButtonClicked() {
  const auto missing =
      Context()->GetModel<IWarehouseModel>()->GetMissing(_buildingData->UpgradeTask()->RequiredArticles);
  // Both values are fixed at the click: the building because a later Init may set another one
  // before the payment is confirmed, the gem flag because it depends on what was missing at that
  // moment.
  const auto upgrade = [this, building = _buildingData, isForGems = missing && missing->IsValid()] {
    OnPaymentForUpgradeSuccessful(building, isForGems);
  };
  Context()->PaymentConfirmationManager->PayForArticles(missing, engine::Delegate<>(upgrade).OwnedBy(this));
}

void BuildingUpgradePanelBehaviour::OnPaymentForUpgradeSuccessful(const Shared<CityLoopBuildingData>& building,
                                                                  bool isForGems) {
  // Level and look are read before the command, since it changes what they describe: once level 3
  // has become 4, the model would answer for the step to 5.
  const std::int32_t level = building->Level();
  const bool bringsNewLook =
      Context()->GetModel<ICityLoopModel>()->IsVisualLevelUpAfterNextUpgrade(building->InstanceId());
  if (isForGems) {
    Context()->ProcessCommand(UpgradeBuildingForGemsData{{building->InstanceId()}});
  } else {
    Context()->ProcessCommand(UpgradeBuildingData{{building->InstanceId()}});
  }
  // If the level has not changed, there is no new look to animate yet, so a plain refresh follows.
  if (!bringsNewLook || building->Level() == level) return Refresh();
  _onUpgradeAnimation();
}

void BuildingUpgradePanelBehaviour::OnUpgradeSpeedUpButtonClicked() {
  Context()->ProcessCommand(SpeedUpUpgradeTaskData{{_buildingData->InstanceId()}});
  Refresh();
}

void BuildingUpgradePanelBehaviour::OnReplaceClicked() {
  Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(_buildingData);
}

void BuildingUpgradePanelBehaviour::OnInfoButtonClick() {
  Context()->PopupManager->Open<CityLoopUpgradeInfoPopupBehaviour>();
}

// Init assigns _onRefresh, so calling the member itself would replace the delegate while it runs.
void BuildingUpgradePanelBehaviour::Refresh() {
  const engine::Delegate<> refresh = _onRefresh;  // it comes back through Init
  refresh();
}

void BuildingPlacementPanelBehaviour::Init(engine::Delegate<> confirmAction, engine::Delegate<> cancelAction) {
  SetActive(true);
  ConfirmButton->OnClick.Set(std::move(confirmAction));
  CancelButton->OnClick.Set(std::move(cancelAction));
  // The colour tags fill {0} and {1}, so the translation decides which words are highlighted.
  BottomText->Value = LocalizationProvider::Translate(BottomTextLocaKey,
                                                      ColorUtils::ToRichTextTag(BottomTextHighlightColor), "</color>");
}
