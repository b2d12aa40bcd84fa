/*
 * Registers the five button components of this folder with the engine in a single call. A new
 * component has to join the list to be registered here.
 */
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/game/buttons/ShowOfferButtonBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/CountdownBehaviour.h"

void RegisterUiFrameworkGameButtons() {
  engine::RegisterComponents<BuyButtonBehaviour, BuyButtonPrefabBehaviour, ClaimRewardButtonBehaviour,
                             ShowOfferButtonBehaviour, VideoRewardButtonBehaviour>();
}
