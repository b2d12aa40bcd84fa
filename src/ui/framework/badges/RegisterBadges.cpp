#include "ui/framework/badges/RegisterBadges.h"

#include "ui/framework/badges/NotificationBehaviour.h"

void RegisterBadges() { engine::RegisterComponents<NotificationBehaviour>(); }
