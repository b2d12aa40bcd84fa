/*
 * Puts the given action on the button and a fixed, translated caption beside it.
 */
#include "ui/framework/game/buttons/ShowOfferButtonBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void ShowOfferButtonBehaviour::Init(engine::Delegate<> onClick) {
  ButtonElement->OnClick.Set(std::move(onClick));
  Text->Value = LocalizationProvider::Translate("GUI645");
}
