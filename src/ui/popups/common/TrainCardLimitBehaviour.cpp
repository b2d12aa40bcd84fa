/*
 * Writes a storage's fill level as one line: the translated label, then the amounts, as in "12 /
 * 50".
 */
#include "ui/popups/common/TrainCardLimitBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"

void TrainCardLimitBehaviour::Init(std::int32_t storageActualAmount, std::int32_t storageFullAmount) {
  Text->Value =
      fmt::format("{} {} / {}", LocalizationProvider::Translate("GUI156"), storageActualAmount, storageFullAmount);
}
