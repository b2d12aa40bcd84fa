/*
 * Shows or hides a notification panel on the station marker. EvaluateNotification makes the whole
 * decision from the active region and the presenter's current news, and runs on Init, on enabling
 * and on each change event.
 */
#include "ui/framework/game/markers/map/StationMarkerBehavior.h"

#include "app/presentation/StationPresenter.h"
#include "app/screens/ScreenManager.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/RegionDefinition.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"

void StationMarkerBehavior::Init(const MarkerArgs& args) {
  ClickableMarkerBehaviour::Init(args);
  EvaluateNotification();
}

void StationMarkerBehavior::OnEnable() {
  RegisterEvent<&StationMarkerBehavior::OnChanged<StationPresenter::OnStationNotificationChanged>>();
  // Changes that came while the marker was disabled weren't heard, so the state is read again.
  EvaluateNotification();
}

void StationMarkerBehavior::OnDisable() {
  UnregisterEvent<&StationMarkerBehavior::OnChanged<StationPresenter::OnStationNotificationChanged>>();
}

void StationMarkerBehavior::EvaluateNotification() {
  const auto map = Context()->ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>();
  // Find may come back empty, and the panel then stays hidden.
  const auto region = Context()->Definitions().Find<RegionDefinition>(map->ActiveRegionId());
  const StationPresenter::NotificationType news = Context()->StationPresenter->Notification();
  // On a journey the player is spending the population already.
  NotificationPanel->SetActive(region && news != StationPresenter::None &&
                               (news != StationPresenter::Population || region->RegionType != RegionType::Journey));
}
