/*
 * Fills the greeting with two translated texts and starts writing out the second. The scroller's
 * end callback closes the popup, so the length of the text decides how long it stays.
 */
#include "ui/framework/game/screens/WelcomePopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"

void WelcomePopupBehaviour::Init(const std::string& welcomeLocaKey, const std::string& locaKey,
                                 bool disableScreenPanels) {
  DisableScreenPanels = disableScreenPanels;
  WelcomeText->Value = LocalizationProvider::Translate(welcomeLocaKey);
  ScrollingText->Cancel();  // the end of an earlier greeting would close this one
  ScrollingText->ScrollText(LocalizationProvider::Translate(locaKey),
                            engine::Bind<&GamePopupBehaviour::OnClosePopup>(this));
}
