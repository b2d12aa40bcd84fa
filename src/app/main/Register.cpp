/*
 * Registers the component for restoring accounts and the event of a login.
 */
#include "app/main/MainContext.h"
#include "app/main/RestoreAccountBehaviour.h"
#include "framework/events/IEvent.h"

void RegisterAppMain() {
  engine::RegisterComponents<RestoreAccountBehaviour>();
  EventCatalogue::Register<MainContext::OnLoginSucceded>();
}
