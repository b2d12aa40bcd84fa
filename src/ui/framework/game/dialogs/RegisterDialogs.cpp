/*
 * Registers the popups and info displays of the dialogs folder, together with the event that
 * starts the connection countdown.
 */
#include "ui/framework/game/dialogs/RegisterDialogs.h"

#include "ui/framework/game/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "ui/framework/game/dialogs/ConnectionLostWarningBehaviour.h"
#include "ui/framework/game/dialogs/DisclaimerPopupBehaviour.h"
#include "ui/framework/game/dialogs/GameInfoBehaviour.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/framework/game/dialogs/InputPopupBehaviour.h"
#include "ui/framework/game/dialogs/RestorePopupBehaviour.h"
#include "ui/framework/game/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

// ConfirmationPopupBehaviour comes in through the header of ConfirmArticlesPopupBehaviour, and
// RestorePlayerDataBehaviour, a part of the restore popup, through that popup's header.
void RegisterDialogs() {
  engine::RegisterComponents<ConfirmationPopupBehaviour, ConfirmArticlesPopupBehaviour, ServerErrorPopupBehaviour,
                             ConnectionLostWarningBehaviour, GameInfoBehaviour, GenericInfoPopupBehaviour,
                             InputPopupBehaviour, DisclaimerPopupBehaviour, RestorePopupBehaviour,
                             RestorePlayerDataBehaviour>();
  EventCatalogue::Register<ConnectionLostWarningBehaviour::ConnectionLostWarningEvent>();
}
