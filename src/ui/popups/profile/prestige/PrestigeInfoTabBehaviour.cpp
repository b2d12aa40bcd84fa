/*
 * Fills title and description from the presentation row, which must be set before Show, as
 * HasContent tests.
 */
#include "ui/popups/profile/prestige/PrestigeInfoTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void PrestigeInfoTabBehaviour::Show() {
  TitleText->Value = LocalizationProvider::Translate(_presentationData->DescriptionTitleLoca);
  DescriptionText->Value = LocalizationProvider::Translate(_presentationData->DescriptionBodyLoca);
}
