/*
 * Registers the stylesheet and the button components, including those for buying, claiming, offers
 * and videos. ButtonBehaviour and Stylesheet have no include of their own here;
 * NumberInputBehaviour.h brings in both, so its include matters for more than its own class.
 */
#include "ui/framework/buttons/RegisterButtons.h"

#include "ui/framework/buttons/BuyButtonBehaviour.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/ClaimRewardButtonBehaviour.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/buttons/ShowOfferButtonBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/widgets/CountdownBehaviour.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void RegisterButtons() {
  engine::RegisterAssets<Stylesheet>();
  engine::RegisterComponents<ButtonBehaviour, BuyButtonBehaviour, BuyButtonPrefabBehaviour, ClaimRewardButtonBehaviour,
                             ShowOfferButtonBehaviour, NumberInputBehaviour, VideoRewardButtonBehaviour>();
}
