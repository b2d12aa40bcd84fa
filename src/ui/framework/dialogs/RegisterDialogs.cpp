/*
 * Registers the dialog components with the engine and one event with the event catalogue. Some of
 * the listed types, such as RestorePlayerDataBehaviour, have no include of their own name and come
 * in through another header, so dropping an include can break the list.
 */
#include "ui/framework/dialogs/RegisterDialogs.h"

#include "ui/framework/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "ui/framework/dialogs/ConnectionLostWarningBehaviour.h"
#include "ui/framework/dialogs/DisclaimerPopupBehaviour.h"
#include "ui/framework/dialogs/GameInfoBehaviour.h"
#include "ui/framework/dialogs/GenericInfoPopupBehaviour.h"
#include "ui/framework/dialogs/InputPopupBehaviour.h"
#include "ui/framework/dialogs/RestorePopupBehaviour.h"
#include "ui/framework/dialogs/ServerErrorPopupBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"

void RegisterDialogs() {
  engine::RegisterComponents<ConfirmationPopupBehaviour, ConfirmArticlesPopupBehaviour, ServerErrorPopupBehaviour,
                             ConnectionLostWarningBehaviour, GameInfoBehaviour, GenericInfoPopupBehaviour,
                             InputPopupBehaviour, DisclaimerPopupBehaviour, RestorePopupBehaviour,
                             RestorePlayerDataBehaviour>();
  // The component list above doesn't cover event types, so this one needs its own call.
  EventCatalogue::Register<ConnectionLostWarningBehaviour::ConnectionLostWarningEvent>();
}
