#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "engine/frame/Time.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"

void SendToTripPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  _isStripPlaced = false;
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainUnloadEvent>>();
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<ActiveTrainManager::OnTrainTripFinishedEvent>>();
}

void SendToTripPopupBehaviour::OnClose() {
  StopAllRoutines();
  UnregisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainDispatchedEvent>>();
  UnregisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainUnloadEvent>>();
  UnregisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<ActiveTrainManager::OnTrainTripFinishedEvent>>();
  Context()->SharedMaterialManager->ClearHighlights();
  Context()->ScreenNavigatorManager->ZoomOutLocalMap();
}

void SendToTripPopupBehaviour::LateUpdate() {
  GamePopupBehaviour::LateUpdate();
  if (Object().IsActiveSelf() && !IsClosing()) FitStrip();
}

bool SendToTripPopupBehaviour::IsStripFull() const { return AvailableTrainsPanel->ShowsTrains(); }

void SendToTripPopupBehaviour::FitStrip() {
  constexpr float Quickness = 12;
  const float wanted = IsStripFull() ? StripHeight : EmptyStripHeight;
  const float way = wanted - Strip->Height();
  const bool isThere = !std::exchange(_isStripPlaced, true) || std::abs(way) < 1;
  if (way == 0) return;
  const float share = std::min(Quickness * engine::Time::UnscaledFrameTime(), 1.0f);
  Strip->SetSize(engine::Vertical, isThere ? wanted : Strip->Height() + way * share);
}

void SendToTripPopupBehaviour::ShowTarget(const Shared<ITripTarget>& target,
                                          std::span<const JobRequirementData> requirements) {
  CentralInfoPanel->Init(target);
  AvailableTrainsPanel->Init(target);
  InfoTextBehaviour->Init(target);
  Context()->SharedMaterialManager->HighlightLocation(target->LocationId(), true);
  RefreshRequirements(requirements);
}

void SendToTripPopupBehaviour::RefreshRequirements(std::span<const JobRequirementData> requirements) {
  JobRequirementItemBehaviour::Fill(*RequirementsParent, RequirementItemPrefab, requirements);
}
