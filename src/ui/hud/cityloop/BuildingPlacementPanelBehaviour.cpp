/*
 * Opens the placement panel with the caller's two actions on its buttons and fills in its
 * translated text.
 */
#include "ui/hud/cityloop/BuildingPlacementPanelBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/colors/ColorUtils.h"

void BuildingPlacementPanelBehaviour::Init(engine::Delegate<> confirmAction, engine::Delegate<> cancelAction) {
  SetActive(true);
  ConfirmButton->OnClick.Set(std::move(confirmAction));
  CancelButton->OnClick.Set(std::move(cancelAction));
  // {0} takes the opening colour tag and {1} the closing one, so "{0}here{1}" colours just "here".
  BottomText->Value = LocalizationProvider::Translate(BottomTextLocaKey,
                                                      ColorUtils::ToRichTextTag(BottomTextHighlightColor), "</color>");
}
