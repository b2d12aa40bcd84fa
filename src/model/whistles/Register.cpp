/*
 * Enters the whistle model's added event in the event catalogue.
 */
#include "framework/events/IEvent.h"
#include "model/whistles/WhistleModel.h"

void RegisterModelWhistles() { EventCatalogue::Register<WhistleModel::OnWhistleAddedEvent>(); }
