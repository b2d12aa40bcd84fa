/*
 * Lets authored data find the log request event by name.
 */
#include "framework/events/IEvent.h"
#include "framework/logging/EventsLogger.h"

void RegisterFrameworkLogging() { EventCatalogue::Register<EventsLogger::SaveLogRequestedEvent>(); }
