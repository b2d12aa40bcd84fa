/*
 * Registers the behaviours for ads, attribution and the social network as engine components.
 */
#include "app/ads/AdManagerBehaviour.h"
#include "app/ads/AttributionCallbacksBehaviour.h"
#include "app/ads/SocialSdkBehaviour.h"

void RegisterAppAds() {
  engine::RegisterComponents<AdManagerBehaviour, AttributionCallbacksBehaviour, SocialSdkBehaviour>();
}
