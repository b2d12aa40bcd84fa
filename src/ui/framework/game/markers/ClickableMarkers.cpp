/*
 * Takes the click action of the simple markers from their first argument, which must be there.
 */
#include "ui/framework/game/markers/ClickableMarkers.h"

void ClickableMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  // An argument of another kind gives an empty delegate, and a tap then does nothing.
  _clickAction = ArgumentAt<engine::Delegate<>>(args, 0);
}
