/*
 * Implements the modes of the classic city's panel: showing a building with its upgrade task,
 * editing its position, picking a parcel and waiting for a building to rise. Init switches the
 * look, aims the world view and binds the buttons, while Done takes back handlers and event
 * registrations. Showing and editing lead to each other; a level-up or a confirmed placement leads
 * to the waiting state, which closes the panel. The upgrade view is kept current by task events
 * and by the panel's regular Update, and its payments return through callbacks that check whether
 * the same building is still shown.
 */
#include "ui/hud/city/CityBuildingPanelStates.h"

#include <fmt/format.h>

#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/IfUnchanged.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/Slider.h"
#include "model/articles/ArticleUtils.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityBuildingModel.h"
#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/city/CityBuildingPanelBehaviour.h"
#include "ui/popups/common/CityPlansTooltipBehaviour.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "utils/colors/ColorUtils.h"
#include "utils/text/DebugId.h"
#include "utils/text/FormatExtensions.h"
#include "world/city/IBuildingsManager.h"

using Panel = CityBuildingPanelBehaviour;

namespace {

// With a cap of 150, a count of 120 and a gain of 15 give "120 +15/150" with the gain coloured,
// 120 without a gain gives "120/150", and 150 gives "150/150" whatever the gain. A count of 160 is
// above the cap and stands alone as "160".
std::string FormatPopulation(std::int32_t count, std::int32_t gain, std::int32_t cap, engine::Color gainColor) {
  if (count > cap) return std::to_string(count);  // on the last level
  if (gain == 0 || count == cap) return fmt::format("{}/{}", count, cap);
  return fmt::format("{} {}+{}</color>/{}", count, ColorUtils::ToRichTextTag(gainColor), gain, cap);
}

}  // namespace

// SetState runs Done on the calling state before this returns, so code after the call must not
// touch the buttons as if it still owned them.
template <class State>
void CityBuildingPanelState::ChangeTo() {
  _panel.SetState(std::make_shared<State>(_context, _panel));
}

void CityBuildingPanelStateUpgrade::Init() {
  _panel.ModeStateMachine->SetState(_panel.UpgradeState);
  Refresh();
  _panel.WorldHandler().FocusBuilding(*_panel.CityBuildingData, _panel.CityBuildingTransform);
  _panel.CancelUpgradeTaskButton->OnClick.Set(engine::Bind<&CityBuildingPanelStateUpgrade::OnReplaceClicked>(this));
  _panel.MoveToInventoryButton->OnClick.Set(engine::Bind<&Panel::OnMoveToInventoryButtonClicked>(&_panel));
  _panel.RotationButton->OnClick.Set(engine::Bind<&Panel::OnRotationButtonClicked>(&_panel));
  _panel.EditPositionButton->OnClick.Set([this] { ChangeTo<CityBuildingPanelStateEditPosition>(); });
  _context.EventAggregator()->Register(engine::Bind<&CityBuildingPanelStateUpgrade::OnTaskChanged>(this));
}

void CityBuildingPanelStateUpgrade::Done() {
  _panel.CancelUpgradeTaskButton->OnClick.Clear();
  _panel.MoveToInventoryButton->OnClick.Clear();
  _panel.RotationButton->OnClick.Clear();
  _panel.EditPositionButton->OnClick.Clear();
  // Left registered, this state would go on refreshing the panel after another mode has taken
  // over.
  _context.EventAggregator()->Unregister(engine::Bind<&CityBuildingPanelStateUpgrade::OnTaskChanged>(this));
}

void CityBuildingPanelStateUpgrade::Update() {
  const CityBuildingData& building = *_panel.CityBuildingData;
  // While the task waits, only the time and the speed-up price change. Once it is due, the clock
  // still being visible shows that the view is out of date; one full refresh hides it, and later
  // calls do nothing.
  if (building.UpgradeTask() && !building.IsUpgradeTaskAvailable(_context.ServerTime())) return RefreshCountdown();
  if (_panel.ClockPanel->IsActiveSelf()) Refresh();
}

void CityBuildingPanelStateUpgrade::Refresh() {
  _panel.MoveToInventoryButton->Object().SetActive(_panel.IsShopUnlocked() && _panel.CityBuildingData->CanBeStored());
  RefreshInfo();
  // A hidden panel gets its texts and bars only; the task part, with its instantiated
  // requirements, is built while the panel is active.
  if (_panel.IsActiveInHierarchy()) RefreshUpgrade();
}

void CityBuildingPanelStateUpgrade::RefreshInfo() {
  const CityBuildingData& building = *_panel.CityBuildingData;
  _panel.TitleText->Value = LocalizationProvider::Translate(building.Definition->LocaKey);
  if (_context.IsDebug()) StringExtensions::AppendDebugId(*_panel.TitleText, building.InstanceId());

  const CityBuildingType type = building.Definition->Type;
  const std::int32_t count = building.Session->PopulationCount;
  const std::int32_t level = _context.Definitions().GetCityBuildingLevelByPopulation(type, count);
  _panel.LevelRichText->Value = fmt::format("{}\n<size=\"24\">{}", level, LocalizationProvider::Translate("GUI129"));

  // Level 0 and levels without a definition count as 0, so the bar of level 1 starts at an empty
  // city.
  const auto populationAt = [&](std::int32_t at) {
    const auto row = at > 0 ? _context.Definitions().GetCityBuildingLevelPopulationDefinition(type, at) : nullptr;
    return row ? row->TotalPopulation : 0;
  };
  const std::int32_t cap = populationAt(level);
  const std::int32_t floor = populationAt(level - 1);
  // A task that is still waiting adds nothing, which leaves both progress bars at the same value.
  const std::int32_t gain =
      building.IsUpgradeTaskAvailable(_context.ServerTime()) ? building.UpgradeTask()->GetPopulationIncrement() : 0;
  _panel.PopulationRichText->Value = FormatPopulation(count, gain, cap, _panel.GreenText);

  // With a floor of 100 and a cap of 200, a count of 150 gives 0.5, and a gain of 20 brings the
  // second bar to 0.7. A missing definition can leave the cap at or below the floor; the bar is
  // then 0 instead of a division by zero.
  const auto progress = [&](std::int32_t population) {
    return cap > floor ? static_cast<float>(population - floor) / static_cast<float>(cap - floor) : 0;
  };
  _panel.LevelProgressPre->Value = progress(count);
  _panel.LevelProgressPost->Value = progress(count + gain);
}

void CityBuildingPanelStateUpgrade::RefreshUpgrade() {
  const Shared<CityBuildingUpgradeTask> task = _panel.CityBuildingData->UpgradeTask();
  const bool isAvailable = _panel.CityBuildingData->IsUpgradeTaskAvailable(_context.ServerTime());
  _panel.UpgradePanel->SetActive(isAvailable);
  _panel.ClockPanel->SetActive(task && !isAvailable);
  // Cleared before the early returns, so a building without a ready task doesn't keep the rows of
  // the one shown before.
  for (engine::SceneObject* requirement : _panel.UpgradeRequirementsParent->Children()) requirement->Destroy();
  if (!task) return;
  if (!isAvailable) return RefreshCountdown();

  for (const auto& button : _panel.CityPlansInfoTooltipButtons) {
    button->OnClick.Set([] { Panel::Context()->PopupManager->Open<CityPlansTooltipBehaviour>()->Init(); });
  }
  const auto missing = _context.GetModel<IWarehouseModel>()->GetMissing(task->RequiredArticles);
  const auto upgrade = engine::Bind<&CityBuildingPanelStateUpgrade::OnUpgradeClicked>(this);
  // There are three cases: a valid shortage is offered at its gem price, no shortage gives the
  // plain upgrade button, and any other shortage gives the plain button disabled.
  if (missing && missing->IsValid()) {
    _panel.UpgradeButton->InitBuyWithArticles(missing->GemPrice, upgrade);
  } else {
    _panel.UpgradeButton->InitBuyWithSoftCurrency(upgrade, LocalizationProvider::Translate("GUI015"))
        .SetEnabled(!missing);
  }
  for (const ArticleVO& article : task->RequiredArticles) {
    engine::Instantiate(_panel.UpgradeRequirementPrefab, _panel.UpgradeRequirementsParent.get()).Init(article, true);
  }
}

void CityBuildingPanelStateUpgrade::RefreshCountdown() {
  _panel.TimeText->Value = FormatExtensions::FormatTime(RemainingTime());
  // The price depends on the seconds left, so the button is set up again with each countdown step.
  _panel.ClockButton->InitBuyWithArticles(
      GameModelExtensions::GetSpeedUpPrice(_context.GameModel(), RemainingTime().TotalSeconds()),
      engine::Bind<&CityBuildingPanelStateUpgrade::OnSpeedUpClicked>(this));
}

void CityBuildingPanelStateUpgrade::OnTaskChanged(const CityModelEvents::OnCityBuildingUpgradeTaskChangedEvent& event) {
  // The event is raised for other buildings too, and those don't concern this view.
  if (event.BuildingInstanceId == _panel.CityBuildingData->InstanceId()) Refresh();
}

void CityBuildingPanelStateUpgrade::OnUpgradeClicked() {
  // Kept by the callbacks, since the panel may show another building by the time the payment is
  // confirmed.
  const Shared<CityBuildingData> building = _panel.CityBuildingData;
  const auto upgrade = IfUnchanged([building] { return building->UpgradeTask(); },
                                   [this, building](bool forGems) { Upgrade(building, forGems); });
  _context.PaymentConfirmationManager->PayInArticles(building->UpgradeTask()->RequiredArticles,
                                                     engine::Delegate<bool>(upgrade).OwnedBy(this));
}

void CityBuildingPanelStateUpgrade::Upgrade(const Shared<CityBuildingData>& building, bool forGems) {
  const std::int32_t id = building->InstanceId();
  // Asked before the command, because afterwards the next upgrade would be a different one.
  const bool isLevelUp = _context.GetModel<ICityBuildingModel>()->IsLevelUpAfterNextUpgrade(id);
  const bool isUpgraded = forGems ? _context.ProcessCommand(CityBuildingUpgradeForGemsInput{{id}})
                                  : _context.ProcessCommand(CityBuildingUpgradeInput{{id}});
  // A refused command changes nothing here, and neither does an answer for a building that is no
  // longer shown.
  if (!isUpgraded || building != _panel.CityBuildingData) return;
  // Only a level-up has growth to watch; a smaller gain in population closes the panel at once.
  isLevelUp ? ChangeTo<CityBuildingPanelStateWaitingForAnimation>() : _panel.Close();
}

void CityBuildingPanelStateUpgrade::OnSpeedUpClicked() {
  const Shared<CityBuildingData> building = _panel.CityBuildingData;
  const auto speedUp =
      IfUnchanged([building] { return building->UpgradeTask(); }, [this, building] { SpeedUp(building); });
  // Its price follows the clock, as that of the button does.
  _context.PaymentConfirmationManager->PayForSpeedUp(building->UpgradeTask()->AvailableFrom,
                                                     engine::Delegate<>(speedUp).OwnedBy(this));
}

void CityBuildingPanelStateUpgrade::SpeedUp(const Shared<CityBuildingData>& building) {
  _context.ProcessCommand(UpgradeTaskSpeedUpCityBuildingInput{{building->InstanceId()}});
  // Update fits both outcomes: it redraws the countdown if the task is still waiting, and switches
  // to the upgrade view if it has become available.
  if (building == _panel.CityBuildingData) Update();
}

void CityBuildingPanelStateUpgrade::OnReplaceClicked() {
  _context.PopupManager->Open<ReplacePopupBehaviour>()->Init(_panel.CityBuildingData);
}

TimeSpan CityBuildingPanelStateUpgrade::RemainingTime() const {
  // Server time can pass the due time between two updates, so the result is held at zero. The
  // caller must know that there is a task.
  return std::max(TimeSpan::Zero(), _panel.CityBuildingData->UpgradeTask()->AvailableFrom - _context.ServerTime());
}

// The moves themselves are made by the panel's OnParcelClicked while this mode is active; this
// state only provides the look, the rotation and the way back.
void CityBuildingPanelStateEditPosition::Init() {
  _panel.ModeStateMachine->SetState(_panel.EditPositionState);
  _panel.WorldHandler().EditBuildingPosition(*_panel.CityBuildingData);
  _panel.OkButton->OnClick.Set([this] { ChangeTo<CityBuildingPanelStateUpgrade>(); });
  _panel.RotationButton->OnClick.Set(engine::Bind<&Panel::OnRotationButtonClicked>(&_panel));
}

void CityBuildingPanelStateEditPosition::Done() {
  _panel.OkButton->OnClick.Clear();
  _panel.RotationButton->OnClick.Clear();
}

// These handlers are bound to the panel and not to this state, so they stay valid after it is
// gone, and the next placement simply sets them again.
void CityBuildingPanelStatePickParcel::Init() {
  _panel.ModeStateMachine->SetState(_panel.BuyBuildingState);
  _panel.WorldHandler().OfferParcels();
  _panel.ConfirmBuildingPlacementButton->OnClick.Set(engine::Bind<&Panel::PlaceNewBuilding>(&_panel));
  _panel.CancelBuildingPlacementButton->OnClick.Set(engine::Bind<&Panel::Close>(&_panel));
  // A stored building is previewed with the rotation it had, a new one with 0.
  _panel.ShowPreview(_panel.CityBuildingData ? _panel.CityBuildingData->Rotation() : 0);
}

void CityBuildingPanelStateWaitingForAnimation::Init() {
  _panel.ModeStateMachine->SetState(_panel.BuildingAnimationState);
  // The parcel, since a building that levels up is replaced.
  const std::int32_t parcel =
      _panel.CityBuildingData ? _panel.CityBuildingData->ParcelNumber() : _panel.SelectedCityBuildingParcel;
  // After a purchase there is no building data yet, so the view goes to the selected parcel; an
  // upgraded or stored building supplies its own parcel number.
  _panel.WorldHandler().WatchBuilding(_panel.WorldHandler().CityBuildingsManager().GetParcelTransform(parcel));
  _context.EventAggregator()->Register(
      engine::Bind<&CityBuildingPanelStateWaitingForAnimation::OnAnimationFinished>(this));
}

void CityBuildingPanelStateWaitingForAnimation::Done() {
  _context.EventAggregator()->Unregister(
      engine::Bind<&CityBuildingPanelStateWaitingForAnimation::OnAnimationFinished>(this));
}

// The event's content is not looked at: the first growth that finishes ends the wait.
void CityBuildingPanelStateWaitingForAnimation::OnAnimationFinished(const CityBuildingAnimations::IGrownEvent&) {
  // A panel hidden in the meantime must not act on the station screen again.
  if (_panel.IsActiveInHierarchy()) _panel.Close();
}
