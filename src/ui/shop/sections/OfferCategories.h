#pragma once
#include "model/shop/ShopModel.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

/// A section of ordinary offers, those of higher priority first.
class OfferCategoryBehaviour : public ShopCategoryBehaviour {
 public:
  /// What stands for its card; none when it has none.
  engine::Ref<engine::SceneObject> GetOffer(std::int32_t offerId) const;

 protected:
  using Offers = std::vector<Shared<IOffer>>;

  virtual Offers CreateOffers() const = 0;
  /// Makes the cards, and gives their offers in the order of CreateOffers.
  Offers InitOffers();
  std::vector<engine::Vector2> CardSizes() const override;
  static std::vector<std::int32_t> IdsOf(const Offers& offers);

  engine::Color _offerColor;

 private:
  const engine::Ref<ShopOfferBehaviour>& PrefabAt(std::size_t index) const {
    return index == 0 && _firstOfferIsLarge ? _largeOffer : _smallOffer;
  }

  engine::Ref<ShopOfferBehaviour> _largeOffer;
  engine::Ref<ShopOfferBehaviour> _smallOffer;
  bool _firstOfferIsLarge = true;
  std::map<std::int32_t, engine::Ref<ShopOfferBehaviour>> _offers;

  BOOST_DESCRIBE_CLASS(OfferCategoryBehaviour, (ShopCategoryBehaviour), (), (_offerColor),
                       (_largeOffer, _smallOffer, _firstOfferIsLarge))
};

class ContainerCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Container; }
  Offers CreateOffers() const override;
  void Fill() override;

  BOOST_DESCRIBE_CLASS(ContainerCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};

/// While it is in view it asks for the next offer when this one ends, and shows that when it comes.
class DailyCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Daily; }
  Offers CreateOffers() const override;
  void Fill() override;
  void OnReturnToPool() override;
  void OnExpiry();
  void Refill();
  void OnDailyOfferReceived(const ShopModel::OnDailyOfferReceivedEvent&) { Refill(); }

  BOOST_DESCRIBE_CLASS(DailyCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};

/// The offer wall comes after the packs.
class GemCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Gem; }
  Offers CreateOffers() const override;
  void Fill() override;
  std::vector<engine::Vector2> CardSizes() const override;

  engine::Ref<ShopOfferWallElementBehaviour> _offerWall;

  BOOST_DESCRIBE_CLASS(GemCategoryBehaviour, (OfferCategoryBehaviour), (), (), (_offerWall))
};

class GoldCategoryBehaviour : public OfferCategoryBehaviour {
  ShopCategory Handled() const override { return ShopCategory::Gold; }
  Offers CreateOffers() const override;
  void Fill() override;

  BOOST_DESCRIBE_CLASS(GoldCategoryBehaviour, (OfferCategoryBehaviour), (), (), ())
};
