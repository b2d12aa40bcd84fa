/*
 * Registers the marker layer and the markers declared directly in this folder as engine
 * components. The classes of the map and station subfolders aren't in this list.
 */
#include "ui/framework/game/markers/ClickableMarkers.h"
#include "ui/framework/game/markers/DebugMarkerBehaviour.h"
#include "ui/framework/game/markers/GenericImageTextMarkerBehaviour.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"
#include "ui/framework/game/markers/MarkerManagerBehaviour.h"
#include "ui/framework/game/markers/SmallTradeMarkerBehaviour.h"
#include "ui/framework/game/markers/TurntableArticleMarkerBehaviour.h"
#include "ui/framework/game/markers/WhistleMarkerBehaviour.h"

void RegisterUiFrameworkGameMarkers() {
  // ClickableMarkerBehaviour is left out because it serves as a base; its four subclasses are
  // named one by one. The list is alphabetical, which makes a gap easy to spot.
  engine::RegisterComponents<DebugMarkerBehaviour, GenericImageTextMarkerBehaviour, HeadquartersMarkerBehaviour,
                             MarivoMarkerBehaviour, MarkerBehaviour, MarkerManagerBehaviour, ProgressionMarkerBehaviour,
                             SmallTradeMarkerBehaviour, TurntableArticleMarkerBehaviour, WarehouseMarkerBehaviour,
                             WhistleMarkerBehaviour>();
}
