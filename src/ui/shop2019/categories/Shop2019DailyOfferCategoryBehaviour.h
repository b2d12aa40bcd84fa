#pragma once
#include "model/shop/ShopModel.h"
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

class DailyOfferWideElementBehaviour;
class Shop2019DailyOfferElementBehaviour;

/// Counts down to the next daily offer.
class Shop2019RefreshDailyOfferTimeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> TimeLabel;

  void Awake() override { RefreshLabel(); }
  void Update() override;

 private:
  void RefreshLabel();

  BOOST_DESCRIBE_CLASS(Shop2019RefreshDailyOfferTimeBehaviour, (), (TimeLabel), (), ())
};

/// While it is selected, it asks for the next offer when this one ends, and shows it when it comes.
class Shop2019DailyOfferCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<Shop2019DailyOfferElementBehaviour> DailyOfferShopElementPrefab;
  engine::Ref<DailyOfferWideElementBehaviour> DailyOfferWideShopElementPrefab;
  engine::Ref<engine::SceneObject> RefreshTimerParent;
  engine::Ref<engine::SceneObject> RefreshTimerElementPrefab;

  void Update() override;
  /// An offer that comes while the shop is closed has not been seen.
  void OnDisable() override { UninitializeCategory(); }

  bool IsEmpty() const override;
  void InitializeCategory() override;
  void UninitializeCategory() override;

 private:
  static const Shared<ShopDailyOfferSessionData>& Offer();
  void InstantiateSlots();
  void Rebuild();
  void OnDailyOfferReceived(const ShopModel::OnDailyOfferReceivedEvent&) { Rebuild(); }

  engine::Ref<engine::SceneObject> RefreshTimerElementInstance;
  bool _isInitialized = false;

  BOOST_DESCRIBE_CLASS(Shop2019DailyOfferCategoryBehaviour, (Shop2019CategoryBehaviour),
                       (DailyOfferShopElementPrefab, DailyOfferWideShopElementPrefab, RefreshTimerParent,
                        RefreshTimerElementPrefab),
                       (), ())
};
