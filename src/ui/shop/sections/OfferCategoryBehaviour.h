#pragma once
#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/player/AbTestModel.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"
#include "ui/shop/sections/ShopCategoryBehaviour.h"
#include "ui/shop2019/cards/ShopOfferWallElementBehaviour.h"

/// For sorting: the higher priority first.
struct OfferComparer {
  bool operator()(const Shared<IOffer>& left, const Shared<IOffer>& right) const {
    return left->Priority() > right->Priority();
  }
};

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

  /// Of the rows that are on sale now, for this player's side of their A/B test.
  template <class Offer, class Definition>
  Offers OffersOnSale() const {
    Offers offers;
    for (const Row<Definition>& row : Context()->Definitions().Get<Definition>()) {
      const bool isMeant = row->AbTestCategory.empty() ||
                           Context()->GetModel<IAbTestModel>()->GetVersion(row->AbTestCategory) == row->AbTestVersion;
      if (isMeant && row->IsValid(Context()->ServerTime()))
        offers.push_back(MakeShared<Offer>(*Context(), row, _offerColor));
    }
    return offers;
  }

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
