/*
 * Binds a button to a help popup, whose body is the presentation's text chosen by FromDefinition
 * or, if that is empty, BodyLoca. Start steps in with no presentation when Init has not run before
 * it.
 */
#include "ui/popups/events/EventPopupGlobalInfoButtonBehaviour.h"

#include <stdexcept>

#include "model/definitions/PresentationDefinition.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"

void EventPopupGlobalInfoButtonBehaviour::Start() {
  if (!_initialised) Init(nullptr);
}

void EventPopupGlobalInfoButtonBehaviour::Init(const PresentationDefinition* presentation) {
  const std::string own = presentation != nullptr ? HelpKeyOf(*presentation) : "";
  MainButton->OnClick.Set([title = TitleLoca, body = own.empty() ? BodyLoca : own] {
    Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(title, body);
  });
  _initialised = true;
}

// An empty result means that the template's text is used, both for DoNotUse and for a presentation
// that leaves the key blank. The throw is reached only by a value outside the enum.
std::string EventPopupGlobalInfoButtonBehaviour::HelpKeyOf(const PresentationDefinition& presentation) const {
  switch (FromDefinition) {
    case DefinitionLoca::DoNotUse: return {};
    case DefinitionLoca::EventInfoLocaKey: return presentation.HelpInfoLocaKey;
    case DefinitionLoca::EventPassLocaKey: return presentation.HelpEventPassLocaKey;
    case DefinitionLoca::GlobalTeamsLocaKey: return presentation.HelpGlobalTeamsLocaKey;
    case DefinitionLoca::GlobalContributionLocaKey: return presentation.HelpGlobalContributionLocaKey;
    case DefinitionLoca::ShopLocaKey: return presentation.HelpShopLocaKey;
  }
  throw std::out_of_range("FromDefinition");
}
