/*
 * Hides the pier's containers when a ship is accepted and shows them again once the refresh time
 * has passed, with one timestamp that exists only in between. A click goes on to the ship manager
 * if the player's level suffices, and otherwise ends in a floating text built with the level
 * needed.
 */
#include "world/station/premises/StationDockBehaviour.h"

#include "app/effects/MarkerManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/markers/station/DockMarkerBehaviour.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "utils/time/UpdateState.h"
#include "world/ships/ShipManagerBehaviour.h"

void StationDockBehaviour::Start() {
  const auto marker = Context()->MarkerManager->CreateMarker<DockMarkerBehaviour>(*MarkerTransform);
  if (marker) marker->Init(MarkerAction());
  RegisterEvent<&StationDockBehaviour::OnShipAccepted>();
}

void StationDockBehaviour::Update() {
  if (!_emptiedAt || !UpdateState::LowPriorityPrimeUpdate()) return;
  if (engine::Time::Now() <= *_emptiedAt + ContainerRefreshTime) return;
  ContainerVisuals->SetActive(true);
  _emptiedAt.reset();
}

void StationDockBehaviour::BuildingClickAction() {
  const std::int32_t minLevel = Context()->GetModel<IShipModel>()->MinLevel();
  if (Context()->GetModel<IPlayerModel>()->Level() < minLevel) {
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI078", minLevel), 2);
  }
  _shipManager->OnDockClicked();
}

void StationDockBehaviour::OnShipAccepted(const ShipModel::OnShipAcceptedEvent&) {
  ContainerVisuals->SetActive(false);
  // Another ship within the wait starts it anew: accepted at 1000 and 1200, with 300 seconds to
  // wait, the containers return after 1500.
  _emptiedAt = engine::Time::Now();
}
