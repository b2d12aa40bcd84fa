/*
 * Starts a state, then moves the slot's object last or first among its siblings, which decides
 * what overlaps.
 */
#include "ui/popups/production/factory/ProductSlotAnimHandler.h"

void ProductSlotAnimHandler::PlayInFront(const std::string& state) {
  Play(state);
  DefaultTransform->Object().SetAsLastSibling();
}

void ProductSlotAnimHandler::PlayBehind(const std::string& state) {
  Play(state);
  DefaultTransform->Object().SetAsFirstSibling();
}
