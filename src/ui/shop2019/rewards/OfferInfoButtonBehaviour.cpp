/*
 * Opens a popup on a click of the button. The keys are read at click time, so Init may run before
 * or after Start.
 */
#include "ui/shop2019/rewards/OfferInfoButtonBehaviour.h"

#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"

void OfferInfoButtonBehaviour::Start() {
  MainButton->OnClick.Set(engine::Bind<&OfferInfoButtonBehaviour::OnClick>(this));
}

void OfferInfoButtonBehaviour::Init(const std::optional<std::string>& titleKey,
                                    const std::optional<std::string>& bodyKey) {
  // The member is overwritten, so a key given once also serves later calls that pass none.
  InfoTitleLocaKey = titleKey.value_or(InfoTitleLocaKey);
  InfoBodyLocaKey = bodyKey.value_or(InfoBodyLocaKey);
}

void OfferInfoButtonBehaviour::OnClick() {
  Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(InfoTitleLocaKey, InfoBodyLocaKey);
}
