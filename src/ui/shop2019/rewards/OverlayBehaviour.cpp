/*
 * Switches the overlay and, if it has one, its text.
 */
#include "ui/shop2019/rewards/OverlayBehaviour.h"

void OverlayBehaviour::Show(bool enabled, bool showText) {
  Object().SetActive(enabled);
  if (OverlayText) OverlayText->Object().SetActive(showText);
}
