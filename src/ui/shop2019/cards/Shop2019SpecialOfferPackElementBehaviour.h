#pragma once
#include "model/shop/SpecialOffer.h"
#include "ui/shop2019/ISpecialOffer.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "ui/shop2019/rewards/ShopOfferPackBadgeBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardAmountsPanelBehaviour.h"
#include "ui/shop2019/rewards/ShopRewardItemIconsPanelBehaviour.h"

class BuyButtonPrefabBehaviour;

/// A pack that is bought on its card. It asks first when dispatchers of the pack are at work already.
class Shop2019SpecialOfferPackElementBehaviour : public Shop2019ElementBehaviour, public ISpecialOffer {
 public:
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> AvailableCountText;  ///< may be none
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  engine::Ref<engine::Button> ChanceInfoButton;
  std::vector<engine::Ref<engine::Image>> BackgroundImages;
  engine::Ref<engine::SceneObject> SoldOutOverlay;
  engine::Ref<ShopRewardItemIconsPanelBehaviour> ShopRewardItemIconsPanel;  ///< may be none
  engine::Ref<ShopRewardAmountsPanelBehaviour> ShopRewardAmountsPanel;      ///< may be none
  /// A part of the card, and no template.
  engine::Ref<ShopOfferPackBadgeBehaviour> BadgePrefab;

  void Init(const Shared<SpecialOffer>& offer) override;
  void Update() override;
  bool HasId(std::int32_t id) const override;
  bool IsOfferActive() const;
  /// "24 hours", "2 days".
  static std::string GetFormattedTime(std::int32_t seconds);

 private:
  void UpdateAvailableCount();
  void OnBuyButtonClicked();
  void OnChanceInfoButtonClick();

  Shared<SpecialOffer> _specialOffer;
  std::int32_t _shownPurchaseCount = 0;
  bool _shownAsBuyable = false;

  BOOST_DESCRIBE_CLASS(Shop2019SpecialOfferPackElementBehaviour, (Shop2019ElementBehaviour),
                       (TitleText, RemainingTimeText, AvailableCountText, BuyButton, ChanceInfoButton, BackgroundImages,
                        SoldOutOverlay, ShopRewardItemIconsPanel, ShopRewardAmountsPanel, BadgePrefab),
                       (), ())
};
