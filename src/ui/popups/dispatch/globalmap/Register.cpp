/*
 * Makes the map popup, its cards and their articles known to the engine in one call; a new
 * component of this group has to join the list.
 */
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapArticleBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapCardEventExtensionBehaviour.h"
#include "ui/popups/dispatch/globalmap/GlobalMapPopupBehaviour.h"

void RegisterUiPopupsDispatchGlobalmap() {
  engine::RegisterComponents<GlobalMapArticleBehaviour, GlobalMapCardBehaviour, GlobalMapCardEventExtensionBehaviour,
                             GlobalMapLimitedArticleBehaviour, GlobalMapPopupBehaviour>();
}
