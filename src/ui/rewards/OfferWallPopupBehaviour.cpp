/*
 * Fills the offer wall popup from OfferWallManager: texts, promotion timer, icon and offer button.
 * Opening it through Init also marks the offer as seen.
 */
#include "ui/rewards/OfferWallPopupBehaviour.h"

#include "app/ads/OfferWallManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/ScheduledActivity.h"

void OfferWallButtonBehaviour::Init() {
  // Availability is read once, at Init; the button does not follow later changes by itself.
  OfferButtonStateMachine->SetState(Context()->OfferWallManager->IsAdAvailable() ? Offer : NoOffer);
}

void OfferWallIconBehaviour::SetIcons() {
  const auto promotion = Context()->OfferWallManager->ActivePromotion();
  OfferIconStateMachine->SetState(promotion ? "GemMultiply" : "DefaultOfferWall");
  // Runs itself again at the promotion's end, which brings back the default icon or picks up a
  // promotion that follows.
  if (promotion) ScheduleOnce<&OfferWallIconBehaviour::SetIcons>(promotion->PromotionEnd);
}

void OfferWallPopupBehaviour::Init() {
  OfferWallManager& offerWall = *Context()->OfferWallManager;
  // Without a promotion there is no end to count down to, so the timer is left alone.
  if (const auto promotion = offerWall.ActivePromotion()) OfferTimerBehaviour->Init(promotion);
  offerWall.SetOfferToSeen();
  HeaderText->Value = LocalizationProvider::Translate("GUI379");
  DescriptionText->Value = LocalizationProvider::Translate(offerWall.GetInfoLocaKey());
  NoOfferText->Value = LocalizationProvider::Translate("GUI927");
  OfferWallIconBehaviour->SetIcons();
  OfferButtonBehaviour->Init();
}

void OfferWallPopupBehaviour::OnShowMoreOffers() { Context()->OfferWallManager->ShowOffers(); }
