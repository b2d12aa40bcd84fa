/*
 * Makes the three concrete strip behaviours known to the engine; their shared base is not in the
 * list.
 */
#include "ui/framework/lists/snap/RouletteInfiniteScrollBehaviour.h"
#include "ui/framework/lists/snap/SnapScrollHorizontalBehaviour.h"
#include "ui/framework/lists/snap/SnapToScroll.h"

void RegisterUiFrameworkListsSnap() {
  engine::RegisterComponents<RouletteInfiniteScrollBehaviour, SnapScrollHorizontalBehaviour, SnapToScroll>();
}
