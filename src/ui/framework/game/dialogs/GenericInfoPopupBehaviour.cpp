/*
 * Fills a simple info popup from localization keys or from finished texts, both through InitRaw.
 */
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void GenericInfoPopupBehaviour::Init(const std::string& titleLoca, const std::string& bodyLoca,
                                     const std::string& buttonLoca, engine::Delegate<> buttonAction) {
  // An empty button key is passed on untranslated, since InitRaw hides the button by its empty
  // text.
  InitRaw(LocalizationProvider::Translate(titleLoca), LocalizationProvider::Translate(bodyLoca),
          buttonLoca.empty() ? "" : LocalizationProvider::Translate(buttonLoca), std::move(buttonAction));
}

void GenericInfoPopupBehaviour::InitRaw(const std::string& title, const std::string& body,
                                        const std::string& buttonText, engine::Delegate<> buttonAction) {
  TitleText->Value = title;
  BodyText->Value = body;
  ButtonText->Value = buttonText;
  MainButton->Object().SetActive(!buttonText.empty());
  // The handler holds its own copy of the action, so it does not depend on the popup's state after
  // closing.
  MainButton->OnClick.Set([this, buttonAction] {
    OnClosePopup();
    buttonAction();
  });
}
