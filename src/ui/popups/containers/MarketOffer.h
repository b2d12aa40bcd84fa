#pragma once
#include "app/presentation/PresentationContext.h"
#include "model/shop/IOffer.h"
#include "model/shop/MarketModel.h"

/// A slot of a market, as the shop's cards want it.
class MarketOffer : public IOffer, public engine::Lived {
 public:
  MarketOffer(PresentationContext& context, Shared<MarketOfferData> offer, engine::Delegate<> onShowRoulette);
  /// It hears of no purchase from now on.
  void Dispose();

  /// When the slot has been bought, here or elsewhere.
  engine::Listeners<const RewardVO&> OnRewardClaimed;

  /// Sends the command that fits the price, and says whether it was accepted.
  static bool Purchase(PresentationContext& context, const MarketOfferData& offer, DateTime purchasedAt);

  std::int32_t Id() const override;
  std::string NameLocaKey() const override;
  std::int32_t Priority() const override { return -_offer->Slot(); }
  std::int32_t LevelFrom() const override { return 0; }
  std::int32_t AvailableCount() const override { return _offer->CurrentlyAvailableCount(); }
  std::string ShopElement() const override;
  PriceVO Price() const override { return _offer->Price(); }
  RewardVO Reward() const override { return _offer->Reward(); }
  DateTime AvailableFrom() const override { return _offer->AvailableFrom(); }
  /// A market that has been replaced is over.
  DateTime AvailableTo() const override {
    return _offer->Market ? _offer->Market->AvailableTo() : DateTime::MinValue();
  }
  std::string SpriteId() const override;
  std::string BackgroundSpriteId() const override { return {}; }
  engine::Color BackgroundColor() const override;
  void OnPurchaseConfirmed(DateTime purchasedAt) override;
  void OnShowRoulette() override { _onShowRoulette(); }

 private:
  void OnMarketOfferPurchased(const MarketModel::OnMarketOfferPurchased& event);

  PresentationContext& _context;
  Shared<MarketOfferData> _offer;
  std::string _marketId;
  Row<MarketOfferPresentationDefinition> _definition;
  engine::Delegate<> _onShowRoulette;
};
