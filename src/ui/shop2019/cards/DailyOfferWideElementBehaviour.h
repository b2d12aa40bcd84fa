#pragma once
#include "model/shop/ShopModel.h"
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"

class ArticleItemBehaviour;

/// The slot of the daily offer that fills a row. The roulette sells its container; other goods are bought here.
class DailyOfferWideElementBehaviour : public OfferWideElementBehaviour {
 public:
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<ArticleItemBehaviour> PriceDisplay;

  void Init(const Shared<ShopDailyOfferSessionData>& offer, const Shared<ShopDailyOfferItemSessionData>& item);
  void Update() override;
  void OnDisable() override;
  bool HasId(std::int32_t id) const override { return _offerItem->Slot == id; }

 private:
  void RefreshAvailability();
  void SetTitleText(std::int32_t region);
  void OnBuyButtonClicked() override;
  void OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event);

  Shared<ShopDailyOfferSessionData> _offerData;
  Shared<ShopDailyOfferItemSessionData> _offerItem;

  BOOST_DESCRIBE_CLASS(DailyOfferWideElementBehaviour, (OfferWideElementBehaviour), (RemainingTimeText, PriceDisplay),
                       (), ())
};
