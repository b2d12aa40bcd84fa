/*
 * Lists the trains that are under way or wait for unloading, and rebuilds that list on train
 * events. Awake creates the layout animator that the later calls rely on. Opening fills the list
 * without animation and decides whether the empty panel shows; Update uses that decision to know
 * when to close.
 */
#include "ui/popups/dispatch/TrainFleetPopupBehaviour.h"

#include "app/presentation/ActiveTrainManager.h"
#include "ui/hud/fleet/TrainFleetPanelInstance2019Behaviour.h"

void TrainFleetPopupBehaviour::Awake() {
  GamePopupBehaviour::Awake();
  _layoutAnimator = std::make_unique<List>(*TrainUiElementParent, TrainUiInstancePrefab);
}

void TrainFleetPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RegisterEvent<&TrainFleetPopupBehaviour::OnAnyEventReceived<TrainModel::ITrainEvent>>();
  RegisterEvent<&TrainFleetPopupBehaviour::OnAnyEventReceived<ActiveTrainManager::OnTrainTripFinishedEvent>>();
  EmptyStatePanel->SetActive(!RefreshTrainList(false));
}

bool TrainFleetPopupBehaviour::RefreshTrainList(bool anim) {
  const engine::Ref<ITrainModel> model = Context()->GetModel<ITrainModel>();
  TrainList trains = model->GetTrainsWaitingForUnload();
  // Appended after the waiting trains, so those stay on top whatever the arrival times.
  std::ranges::copy(model->GetTrainsOnTripSortedByShortestArrival(), std::back_inserter(trains));
  PopulateList(trains, anim);
  return !trains.empty();
}

void TrainFleetPopupBehaviour::PopulateList(const TrainList& trains, bool anim) {
  // The cast holds because Awake stores a `List` behind the base pointer.
  static_cast<List&>(*_layoutAnimator).SetInstances(trains, anim);
}

void TrainFleetPopupBehaviour::Update() {
  // A popup opened with no trains shows the empty panel and stays open; one that had trains closes
  // once its list runs empty.
  if (!EmptyStatePanel->IsActiveSelf() && _layoutAnimator->IsEmpty() && !IsClosing()) OnClosePopup();
}

void TrainFleetPopupBehaviour::OnClose() {
  UnregisterEvent<&TrainFleetPopupBehaviour::OnAnyEventReceived<TrainModel::ITrainEvent>>();
  UnregisterEvent<&TrainFleetPopupBehaviour::OnAnyEventReceived<ActiveTrainManager::OnTrainTripFinishedEvent>>();
}
