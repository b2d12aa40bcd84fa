/*
 * Makes the HUD button components known to the engine in a single call.
 */
#include "ui/hud/buttons/CityShopButtonBehaviour.h"
#include "ui/hud/buttons/DemographicSurveyButtonBehaviour.h"
#include "ui/hud/buttons/FixedButtonBehaviour.h"
#include "ui/hud/buttons/MessageBoardButtonBehaviour.h"
#include "ui/hud/buttons/QuestLogButtonPanelBehavior.h"
#include "ui/hud/buttons/SpecialOfferButtonBehaviour.h"

void RegisterUiHudButtons() {
  // Holds the concrete classes. FixedButtonBehaviour is left out because it is abstract and can't
  // be created; a new button class has to be added to this list to be registered with the others.
  engine::RegisterComponents<BackToStationButtonBehaviour, CityShopButtonBehaviour, DemographicSurveyButtonBehaviour,
                             DepotButtonBehaviour, JobListButtonBehaviour, LocalMapButtonPanelBehaviour,
                             MessageBoardButtonBehaviour, QuestLogButtonPanelBehavior, SettingsButtonBehaviour,
                             ShopButtonPanelBehaviour, SpecialOfferButtonBehaviour, WarehouseButtonBehaviour>();
}
