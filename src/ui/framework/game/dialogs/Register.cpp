/*
 * Makes the dialog components and the connection warning event known to the engine and the event
 * catalogue.
 */
#include "framework/events/IEvent.h"
#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"
#include "ui/framework/game/dialogs/ConnectionLostWarningBehaviour.h"
#include "ui/framework/game/dialogs/DisclaimerPopupBehaviour.h"
#include "ui/framework/game/dialogs/GameInfoBehaviour.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"
#include "ui/framework/game/dialogs/RestorePopupBehaviour.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

// QuestionPopupBehaviour is not listed, being the base of two of these. ArticleItemBehaviour is
// included for its full type, as the header of ConfirmArticlesPopupBehaviour just declares it.
void RegisterUiFrameworkGameDialogs() {
  engine::RegisterComponents<ConfirmArticlesPopupBehaviour, ConfirmationPopupBehaviour, ConnectionLostWarningBehaviour,
                             DisclaimerPopupBehaviour, GameInfoBehaviour, GenericInfoPopupBehaviour,
                             InputPopupBehaviour, RestorePlayerDataBehaviour, RestorePopupBehaviour,
                             ServerErrorPopupBehaviour>();
  // ConnectionLostWarningBehaviour subscribes to this event in its Start.
  EventCatalogue::Register<ConnectionLostWarningBehaviour::ConnectionLostWarningEvent>();
}
