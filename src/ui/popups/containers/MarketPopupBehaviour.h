#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/shop/MarketModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class MarketOffer;
class ShopOfferBehaviour;

struct MarketPopupParameters {
  Shared<MarketData> Market;
  std::string HeaderLocaKey;
  std::string DescriptionLocaKey;
  engine::Ref<engine::Sprite> Sprite = {};
  bool DisableCloseButtons = false;
  /// The close action of a roulette that is opened from a card.
  engine::Delegate<> OnTurntableClose = {};
  engine::TextAlignment DescriptionAlignment = engine::TextAlignment::MidlineLeft;
};

/// One card for each slot of a market. After a purchase it shows the reward and closes.
class MarketPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(const MarketPopupParameters& parameters);
  void OnClose() override { DisposeOffers(); }

 private:
  static void OpenRoulette(const Shared<MarketOfferData>& offer, const engine::Delegate<>& onClose);
  void DisposeOffers();
  void OnRewardClaimed(const RewardVO& reward);

  engine::Ref<engine::Text> _titleText;
  engine::Ref<engine::Text> _descriptionText;
  engine::Ref<engine::Image> _icon;
  engine::Ref<engine::SceneObject> _iconPanel;
  engine::Ref<engine::Transform> _marketOffersParent;
  engine::Ref<ShopOfferBehaviour> _offerPrefab;
  std::vector<Shared<MarketOffer>> _offers;

  BOOST_DESCRIBE_CLASS(MarketPopupBehaviour, (GamePopupBehaviour), (), (),
                       (_titleText, _descriptionText, _icon, _iconPanel, _marketOffersParent, _offerPrefab))
};
