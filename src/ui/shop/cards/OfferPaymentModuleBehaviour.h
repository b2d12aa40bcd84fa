/*
 * Puts a buy button on the card of any offer not bought in the roulette, sells it for articles,
 * and marks in-app prices as not for sale.
 */
#pragma once
#include "ui/framework/game/buttons/BuyButtonBehaviour.h"
#include "ui/framework/texts/CountdownBehaviour.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"

/// Everything else is bought on the card.
class OfferPaymentModuleBehaviour : public OfferModuleBehaviour {
  void Init(const Shared<IOffer>& offer) override;
  void InitAsArticlePurchase(const Shared<IOffer>& offer);

  engine::Ref<BuyButtonBehaviour> _buyButton;

  BOOST_DESCRIBE_CLASS(OfferPaymentModuleBehaviour, (), (), (), (_buyButton))
};
