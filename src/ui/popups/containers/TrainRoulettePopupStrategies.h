#pragma once
#include "app/screens/ShopCategoryOrder.h"
#include "model/values/RewardVO.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"

class MarketOfferData;
class TrainRoulettePopupBehaviour;
struct EventShopData;
struct EventShopItemDefinition;
struct OfferContainerDefinition;
struct ShopDailyOfferItemSessionData;
struct SpecialOffer;

/// What the roulette popup does for one source of offers. It lives for one opening.
class TrainRoulettePopupStrategy : public engine::Lived {
 public:
  explicit TrainRoulettePopupStrategy(PresentationContext& context) : Context(context) {}

  void Init(TrainRoulettePopupBehaviour& popup);
  /// Unless it says otherwise, the offer is shown again.
  virtual void OnCollectButtonClicked() { Init(*_popup); }
  /// Before each container is dropped.
  virtual void UpdateRouletteItems() {}
  virtual void Dispose() {}

 protected:
  /// Fills the info panel and the strip.
  virtual void ShowOffer() = 0;

  /// The panel of the reward's first container, for one at a time; none when the reward has no container.
  /// A limit of -1 is none.
  std::optional<ContainerPanelParameters> Describe(const RewardVO& reward, ArticleVO price, std::int32_t limit,
                                                   std::int32_t bought) const;
  /// With a buy button that leads to Purchase.
  void ShowForSale(const RewardVO& reward, ArticleVO price, std::int32_t limit, std::int32_t bought);
  void ShowNothing();
  /// Checks the stock and has gems confirmed; after an accepted Purchase the roulette spins.
  engine::Delegate<int> BuyAction(ArticleVO price);
  /// Sends the command, and says whether it was accepted.
  virtual bool Purchase(int amount) = 0;
  virtual bool HasPurchaseSound() const { return true; }
  void ReturnToShop(ShopCategoryOrder category);

  PresentationContext& Context;
  engine::Ref<TrainRoulettePopupBehaviour> _popup;

 private:
  void OnPaid(int amount);
};

/// A container offer of the shop, in the version that can be bought first.
class TrainRouletteContainerPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteContainerPopupStrategy(PresentationContext& context, const Row<OfferContainerDefinition>& offer);

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  std::string _containers;
  Row<OfferContainerDefinition> _offer;
};

class TrainRouletteDailyOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteDailyOfferPopupStrategy(PresentationContext& context, Shared<ShopDailyOfferItemSessionData> offer)
      : TrainRoulettePopupStrategy(context), _offer(std::move(offer)) {}
  void OnCollectButtonClicked() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Shared<ShopDailyOfferItemSessionData> _offer;
};

class TrainRouletteEventOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteEventOfferPopupStrategy(PresentationContext& context, Row<EventShopItemDefinition> offer,
                                       Shared<EventShopData> data)
      : TrainRoulettePopupStrategy(context), _offer(std::move(offer)), _data(std::move(data)) {}

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Row<EventShopItemDefinition> _offer;
  Shared<EventShopData> _data;
};

/// A slot of a market. The popup closes when the market expires.
class TrainRouletteMarkerOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteMarkerOfferPopupStrategy(PresentationContext& context, Shared<MarketOfferData> offer)
      : TrainRoulettePopupStrategy(context), _offer(std::move(offer)) {}
  void Dispose() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;
  bool HasPurchaseSound() const override { return false; }
  void CloseRoulette();

  Shared<MarketOfferData> _offer;
};

/// A pack of a special offer.
class TrainRouletteSpecialOfferPopupStrategy : public TrainRoulettePopupStrategy {
 public:
  TrainRouletteSpecialOfferPopupStrategy(PresentationContext& context, Shared<SpecialOffer> offer)
      : TrainRoulettePopupStrategy(context), _specialOffer(std::move(offer)) {}
  void OnCollectButtonClicked() override;

 private:
  void ShowOffer() override;
  bool Purchase(int amount) override;

  Shared<SpecialOffer> _specialOffer;
};

/// Sells nothing: it reveals the containers that the player receives, and closes.
class TrainRouletteNoOfferStrategy : public TrainRoulettePopupStrategy {
 public:
  using TrainRoulettePopupStrategy::TrainRoulettePopupStrategy;
  void OnCollectButtonClicked() override;
  void UpdateRouletteItems() override;
  void Dispose() override;

 private:
  void ShowOffer() override;
  bool Purchase(int) override { return false; }
};
