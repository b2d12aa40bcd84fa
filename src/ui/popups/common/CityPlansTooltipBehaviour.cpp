/*
 * Fills the tooltip's message, passing the highlight tags to the translation as arguments.
 */
#include "ui/popups/common/CityPlansTooltipBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void CityPlansTooltipBehaviour::Init() {
  TopMessage->Value = LocalizationProvider::Translate(TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd);
}
