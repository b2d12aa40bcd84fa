/*
 * Declares the tabs for special offers, train containers, gems and gold on top of
 * Shop2019CategoryBehaviour. Each answers IsEmpty, which decides whether the tab's button shows,
 * and builds its cards in InitializeCategory. The prefab fields are listed in
 * BOOST_DESCRIBE_CLASS, which makes them reachable by name; a new one has to be added there to be
 * reachable the same way.
 */
#pragma once

#include "ui/shop2019/Shop2019CategoryBehaviour.h"

class Shop2019TrainContainerElementBehaviour;
class ShopGemsElementBehaviour;
class ShopGoldElementBehaviour;
class ShopOfferWallElementBehaviour;
struct SpecialOffer;

/// Each group names the template of its cards.
class Shop2019SpecialOffersCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  bool IsEmpty() const override;
  void InitializeCategory() override;

 private:
  // An unknown or unfit prefab is logged and leaves no visible card.
  void PlaceCard(const std::string& shopElement, const Shared<SpecialOffer>& offer);

  BOOST_DESCRIBE_CLASS(Shop2019SpecialOffersCategoryBehaviour, (Shop2019CategoryBehaviour), (), (), ())
};

class Shop2019TrainsCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  // Instantiated once for each container offer that the shop model picks.
  engine::Ref<Shop2019TrainContainerElementBehaviour> TrainContainerShopElementPrefab;

  bool IsEmpty() const override;
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(Shop2019TrainsCategoryBehaviour, (Shop2019CategoryBehaviour), (TrainContainerShopElementPrefab),
                       (), ())
};

class ShopGemsCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<ShopGemsElementBehaviour> GemShopElementPrefab;
  // Used at most once per build, after the gem cards, and just when ShopStock::HasOfferWall says
  // so.
  engine::Ref<ShopOfferWallElementBehaviour> OfferWallElementBehaviour;

  // The button of this tab stays visible even when no gem offer is defined.
  bool IsEmpty() const override { return false; }
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(ShopGemsCategoryBehaviour, (Shop2019CategoryBehaviour),
                       (GemShopElementPrefab, OfferWallElementBehaviour), (), ())
};

class ShopGoldCategoryBehaviour : public Shop2019CategoryBehaviour {
 public:
  engine::Ref<ShopGoldElementBehaviour> GoldShopElementPrefab;

  bool IsEmpty() const override;
  void InitializeCategory() override;

  BOOST_DESCRIBE_CLASS(ShopGoldCategoryBehaviour, (Shop2019CategoryBehaviour), (GoldShopElementPrefab), (), ())
};
