/*
 * Drives the offer wall card. Init sets up the wall for this placement, picks the default or the
 * promotion state, and schedules itself for the end of a promotion. A tap opens the wall's popup.
 */
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

#include "app/ads/OfferWallManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/rewards/OfferWallPopupBehaviour.h"

void ShopOfferWallElementBehaviour::Init() {
  MoreInfoButton->OnClick.Set(engine::Bind<&ShopOfferWallElementBehaviour::OnMoreInfoButtonClicked>(this));
  OfferWallManager& wall = *Context()->OfferWallManager;
  wall.Init(placement);
  wall.SetPresented();
  const auto promotion = wall.ActivePromotion();
  MainStateMachine->SetState(promotion ? StatePromotion : StateDefault);
  // Without a promotion the timer and the multiplier label keep their old content.
  if (!promotion) return;

  // Runs Init again when the promotion ends, so an open card leaves the promotion state.
  ScheduleOnce<&ShopOfferWallElementBehaviour::Init>(promotion->PromotionEnd);
  OfferTimerBehaviour->Init(promotion);
  // With a multiplier of "2" the text starts "2x <color=#FFE593>".
  PromotionMultiplierLabel->Value = wall.GetPromotionMultiplier() + "x <color=#" + GemsMultiplierColor + ">" +
                                    LocalizationProvider::Translate("GUI725");
}

void ShopOfferWallElementBehaviour::OnMoreInfoButtonClicked() {
  Context()->PopupManager->Open<OfferWallPopupBehaviour>()->Init();
}
