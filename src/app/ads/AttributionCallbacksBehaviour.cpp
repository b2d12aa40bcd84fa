/*
 * Connects the phone's install attribution to event tracking. Awake makes the object known to the
 * attribution service, and Init later starts the attribution for a player and sends its id.
 * Conversion data, whenever it comes, follows in a separate event with the same source of the id.
 */
#include "app/ads/AttributionCallbacksBehaviour.h"

#include "app/main/MainContext.h"
#include "engine/services/PhoneServices.h"

namespace {

engine::InstallAttribution& Attribution() { return *engine::Engine::Get().GetPhone().Attribution; }

}  // namespace

void AttributionCallbacksBehaviour::Awake() {
  VornethBehavior<MainContext>::Context()->AttributionService.RegisterBehaviour(this);
}

void AttributionCallbacksBehaviour::Init(const std::string& playerId) {
  // Set before Start, so that data reported during the start is not lost.
  Attribution().ConversionDataReceived.Set(engine::Bind<&AttributionCallbacksBehaviour::OnConversionData>(this));
  Attribution().Start(playerId);
  Context()->EventTracking().SendAttributionIdEvent({Attribution().Id(), {}});
}

void AttributionCallbacksBehaviour::OnConversionData(const std::string& json) {
  Context()->EventTracking().SendAttributionEvent({Attribution().Id(), json});
}
