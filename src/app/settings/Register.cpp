/*
 * Enters the event of changed player preferences in the event catalogue.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "framework/events/IEvent.h"

void RegisterAppSettings() { EventCatalogue::Register<PlayerPrefsManager::OnPlayerPrefsChangedEvent>(); }
