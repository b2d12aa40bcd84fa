/*
 * Registers the cloud's CloudAuthenticatedEvent with the event catalogue.
 */
#include "backend/cloud/VornethCloudAuth.h"
#include "framework/events/IEvent.h"

void RegisterBackendCloud() { EventCatalogue::Register<VornethCloudAuth::CloudAuthenticatedEvent>(); }
