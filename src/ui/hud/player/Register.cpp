/*
 * Makes the player HUD's panel components known to the engine in one call, so that a component
 * added to this folder also needs its name in this list.
 */
#include "ui/hud/player/CurrencyPanelBehaviour.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "ui/hud/player/LocationNameBehaviour.h"
#include "ui/hud/player/PopulationPanels.h"
#include "ui/hud/player/SpecialArticleIndicatorBehaviour.h"

void RegisterUiHudPlayer() {
  engine::RegisterComponents<GemsPanelBehaviour, GoldPanelBehaviour, LevelPanelBehaviour, LocationNameBehaviour,
                             PopulationPanelBehaviour, PopulationPanelCityLoopBehaviour, PopulationPanelSwitcher,
                             SpecialArticleIndicatorBehaviour>();
}
