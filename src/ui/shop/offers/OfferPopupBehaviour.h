/*
 * Declares what the popups selling one pack have in common: the widgets, the offer on show and a
 * private note of what was last drawn. A derived popup hands its offer to ShowOffer and can
 * replace the drawing of the remaining time by overriding RefreshRemainingTime.
 */
#pragma once
#include "engine/core/Shared.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class BuyButtonPrefabBehaviour;
struct SpecialOffer;

/// Base of the popups that show and sell one pack. It closes when the last one has been bought.
class OfferPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> DescriptionText;
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> AvailableCountText;
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;

  void Update() override;
  void OnClose() override;

  bool IsOfferActive() const;

 protected:
  void ShowOffer(const Shared<SpecialOffer>& offer);
  virtual void RefreshRemainingTime();

  // Derived popups read this without a null check in RefreshRemainingTime, so it must be set
  // before that runs.
  Shared<SpecialOffer> _specialOffer;

 private:
  void UpdateAvailabilityCount();
  void OnBuyButtonClicked();
  void OnBought();

  std::int32_t _shownPurchaseCount = 0;
  bool _shownAsBuyable = false;

  BOOST_DESCRIBE_CLASS(OfferPopupBehaviour, (GamePopupBehaviour),
                       (TitleText, DescriptionText, RemainingTimeText, AvailableCountText, BuyButton), (), ())
};
