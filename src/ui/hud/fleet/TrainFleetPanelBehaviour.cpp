/*
 * Keeps the HUD's fleet button up to date and opens or closes the list of trains. Train, trip and
 * dispatcher events, enabling and the periodic update all end in UpdateValues, which derives
 * everything from the models, so no count is stored here. Popup events, not the button itself,
 * switch the rest of the HUD, so it also follows when the list is closed in another way.
 */
#include "ui/hud/fleet/TrainFleetPanelBehaviour.h"

#include "app/presentation/ActiveTrainManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

// Popup events are told apart by type here; a null popup gives false.
bool IsFleetList(const engine::Ref<PopupBehaviour>& popup) {
  return dynamic_cast<const TrainFleetPopupBehaviour*>(popup.get()) != nullptr;
}

}  // namespace

void TrainFleetPanelBehaviour::Start() {
  RegisterEvent<&TrainFleetPanelBehaviour::OnChange<TrainModel::ITrainEvent>>();
  RegisterEvent<&TrainFleetPanelBehaviour::OnChange<ActiveTrainManager::OnTrainTripFinishedEvent>>();
  RegisterEvent<&TrainFleetPanelBehaviour::OnChange<DispatcherModel::OnDispatcherChangedEvent>>();
  RegisterEvent<&TrainFleetPanelBehaviour::OnPopupOpened>();
  RegisterEvent<&TrainFleetPanelBehaviour::OnPopupClosed>();
  ShowTrainFleetButton->OnClick.Set(engine::Bind<&TrainFleetPanelBehaviour::OnTrainListButtonClicked>(this));
  BuyMoreButton->OnClick.Set(engine::Bind<&TrainFleetPanelBehaviour::OnBuyMoreButtonClicked>(this));
}

void TrainFleetPanelBehaviour::Update() {
  // The remaining time changes without an event, so it has to be polled as well.
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateValues();
}

void TrainFleetPanelBehaviour::UpdateValues() {
  const DateTime now = Context()->ServerTime();
  const auto trains = Context()->GetModel<ITrainModel>();
  const auto dispatchers = Context()->GetModel<IDispatcherModel>();
  const std::int32_t occupied = trains->GetOccupiedTrainsCount();
  const std::int32_t temporary = dispatchers->GetTrainSlotsTemporary(now);
  const std::int32_t permanent = dispatchers->GetTrainSlotsPermanent();
  UpdateOccupiedTrainCountText(occupied, permanent, temporary);

  // The order of the checks sets the precedence: idle first, then a train waiting for unload, and
  // a countdown only if neither applies.
  if (occupied == 0) return SetPanelState(StateIdle, LocalizationProvider::Translate("GUI003"));
  if (trains->GetTrainsWaitingForUnloadCount() > 0) {
    return SetPanelState(StateCollectable, LocalizationProvider::Translate("GUI004"));
  }
  const Shared<TrainData> next = trains->GetTrainWithEarliestArrival();
  // With 4 permanent slots and 1 temporary, 4 busy trains give StateOnTrip and 5 give
  // StateAllTrainsOccupied. Without a next train the time shown is zero.
  SetPanelState(occupied < permanent + temporary ? StateOnTrip : StateAllTrainsOccupied,
                FormatExtensions::FormatTime(next ? next->GetArrivalTime() - now : TimeSpan::Zero()));
}

void TrainFleetPanelBehaviour::UpdateOccupiedTrainCountText(std::int32_t occupied, std::int32_t permanent,
                                                            std::int32_t temporary) {
  // 3 busy trains on 4 permanent slots read 3/4; with 1 temporary slot more they read 3/5, the 5
  // in colour.
  TrainsCountText->Value = temporary == 0 ? fmt::format("{0}/{1}", occupied, permanent)
                                          : fmt::format("{0}/<color=#FFA500>{1}", occupied, permanent + temporary);
}

void TrainFleetPanelBehaviour::SetPanelState(const std::string& state, const std::string& text) {
  MainStateMachine->CheckAndSetState(state);
  TimerText->Value = text;
}

void TrainFleetPanelBehaviour::OnPopupOpened(const OnPopupOpenedEvent& opened) {
  if (IsFleetList(opened.Popup)) SetListOpen(true);
}

void TrainFleetPanelBehaviour::OnPopupClosed(const OnPopupClosedEvent& closed) {
  if (IsFleetList(closed.Popup)) SetListOpen(false);
}

void TrainFleetPanelBehaviour::SetListOpen(bool isOpen) {
  BuyMorePanel->SetActive(isOpen);
  SetActiveHudElements(!isOpen);
}

void TrainFleetPanelBehaviour::SetActiveHudElements(bool active) {
  // The selection is made once, on the first call, and kept for all later ones. Objects already
  // off at that moment are dropped, otherwise closing the list would switch on things that were
  // hidden for another reason.
  if (!_hiddenByList) {
    _hiddenByList = HideWhenPanelIsOpened;
    std::erase_if(*_hiddenByList, [](const auto& object) { return !object->IsActiveSelf(); });
  }
  for (const engine::Ref<engine::SceneObject>& object : *_hiddenByList) object->SetActive(active);
}

void TrainFleetPanelBehaviour::OnTrainListButtonClicked() {
  const auto list = Context()->PopupManager->Get<TrainFleetPopupBehaviour>();
  if (list->IsPlayingOpen() || list->IsPlayingAnim("Settle")) return;  // the second half of a double click
  // An open list is closed by the same button. Its opened and closed events then move the HUD
  // elements.
  if (list->IsActiveAndEnabled()) return list->OnClosePopup();
  list->OnOpenPopup({});
}

void TrainFleetPanelBehaviour::OnBuyMoreButtonClicked() {
  Context()->ScreenNavigatorManager->NavigateToShop(ShopCategoryOrder::Dispatcher);
}
