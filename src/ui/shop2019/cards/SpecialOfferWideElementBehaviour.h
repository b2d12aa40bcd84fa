#pragma once
#include "model/shop/SpecialOffer.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"

class ShopPriceElementBehaviour;

/// A pack of a special offer. A tap opens the pack's own popup.
class SpecialOfferWideElementBehaviour : public OfferWideElementBehaviour, public ISpecialOffer {
 public:
  engine::Ref<engine::Text> RemainingTimeText;
  /// Off: no small icons, and the power is written into CapacityText.
  bool CreateRewardIconsToggle = true;
  engine::Ref<engine::Text> CapacityText;
  engine::Ref<ShopPriceElementBehaviour> PriceElement;

  void Init(const Shared<SpecialOffer>& offer) override;
  void Update() override;
  bool HasId(std::int32_t id) const override;
  bool IsOfferActive() const;

 protected:
  const OfferSpecialPackDefinition& PackDefinition() const;
  void OnBuyButtonClicked() override;

  Shared<SpecialOffer> _specialOffer;

 private:
  void RefreshAvailability();
  void CreateRewardText(std::int32_t power);

  std::int32_t _shownPurchaseCount = 0;

  BOOST_DESCRIBE_CLASS(SpecialOfferWideElementBehaviour, (OfferWideElementBehaviour),
                       (RemainingTimeText, CreateRewardIconsToggle, CapacityText, PriceElement), (), ())
};
