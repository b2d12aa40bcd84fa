/*
 * A popup that shows one offer with its title and time left. Init may be called again for another
 * offer, since it empties OfferParent before it adds a card.
 */
#pragma once
#include "model/shop/SpecialOffer.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/texts/ScheduledActivity.h"

/// One pack's card outside the shop.
class SpecialOfferEmulatorPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> Title;
  engine::Ref<ScheduledActivityPanelBehaviour> Timer;
  engine::Ref<engine::Transform> OfferParent;

  void Init(const Shared<SpecialOffer>& offer);

  BOOST_DESCRIBE_CLASS(SpecialOfferEmulatorPopupBehaviour, (GamePopupBehaviour), (Title, Timer, OfferParent), (), ())
};
