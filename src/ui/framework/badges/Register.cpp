/*
 * Makes the notification badge known to the engine as a component.
 */
#include "ui/framework/badges/NotificationBehaviour.h"

void RegisterUiFrameworkBadges() { engine::RegisterComponents<NotificationBehaviour>(); }
