/*
 * Declares the popup that adds backgrounds, a picture, a badge and a reward list to the base offer
 * popup. Init must be called with an offer that is not null.
 */
#pragma once
#include "model/shop/SpecialOffer.h"
#include "ui/shop/offers/OfferPopupBehaviour.h"

class RewardBehaviour;

/// One pack of a special offer, opened where the player meets what it gives.
class SpecialOfferPopup : public OfferPopupBehaviour {
 public:
  std::vector<engine::Ref<engine::Image>> BackgroundImages;
  engine::Ref<engine::Image> OfferImage;
  engine::Ref<engine::Image> HeaderDecorationImage;
  engine::Ref<RewardBehaviour> Rewards;

  void Init(const Shared<SpecialOffer>& offer, engine::Delegate<> onClose = {});
  void OnClose() override;

 private:
  void RefreshRemainingTime() override;

  // Empty when the caller gave none, and again once OnClose has run it.
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(SpecialOfferPopup, (OfferPopupBehaviour),
                       (BackgroundImages, OfferImage, HeaderDecorationImage, Rewards), (), ())
};
