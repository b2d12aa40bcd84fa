/*
 * Keeps a trip popup in step with the trains while it is open. Opening registers three train
 * events that all end in the subclass's Refresh, and closing unregisters them and undoes the map
 * highlight and zoom. ShowTarget hands one target to the panels, and LateUpdate keeps the bottom
 * strip at the height its content needs.
 */
#include "ui/popups/dispatch/SendToTripPopupBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/ActiveTrainManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"
#include "ui/hud/trips/SendToTripTargetGenericInfoPanelBehaviour.h"
#include "ui/hud/trips/TripInfoTextBehaviour.h"
#include "utils/maths/MathUtils.h"

void SendToTripPopupBehaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  // Makes the first FitStrip after opening jump to its height instead of gliding from the one left
  // by an earlier showing.
  _isStripPlaced = false;
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainDispatchedEvent>>();
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<TrainModel::OnTrainUnloadEvent>>();
  RegisterEvent<&SendToTripPopupBehaviour::OnTrainsChanged<ActiveTrainManager::OnTrainTripFinishedEvent>>();
}

void SendToTripPopupBehaviour::OnClose() {
  StopAllRoutines();
  // These must mirror the registrations in OnOpenPopup, type for type.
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
  const float wanted = IsStripFull() ? StripHeight : EmptyStripHeight;
  // Set before the early return, so a strip that already fits counts as placed and later changes
  // glide. With the default heights, a strip opened at 268 without trains snaps to 52; when trains
  // appear, it glides back towards 268 over several calls.
  const bool wasPlaced = std::exchange(_isStripPlaced, true);
  if (wanted == Strip->Height()) return;
  Strip->SetSize(engine::Vertical, wasPlaced ? MathUtils::GlideTo(Strip->Height(), wanted) : wanted);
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
