/*
 * Enters only the context's initialisation event in the catalogue, without those of the subjects.
 */
#include "framework/events/IEvent.h"
#include "model/core/GameModelContext.h"

void RegisterModelCore() { EventCatalogue::Register<GameModelContext::OnInitialized>(); }
