#pragma once
#include "app/screens/ShopCategoryOrder.h"
#include "model/values/RewardVO.h"
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"

class TrainRoulettePopupBehaviour;

/// What the roulette popup does for one source of offers. It lives for one opening.
class TrainRoulettePopupStrategy : public engine::Lived {
 public:
  explicit TrainRoulettePopupStrategy(PresentationContext& context, DateTime offerEndsAt = DateTime::MaxValue())
      : Context(context), _offerEndsAt(offerEndsAt) {}

  void Init(TrainRoulettePopupBehaviour& popup);
  /// Unless it says otherwise, the offer is shown again.
  virtual void OnCollectButtonClicked();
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
  /// Checks the room and the stock and has gems confirmed; after an accepted Purchase the roulette spins.
  engine::Delegate<int> BuyAction(ArticleVO price);
  /// A player who has none is told so.
  virtual bool HasRoom() { return true; }
  /// Sends the command, and says whether it was accepted.
  virtual bool Purchase(int amount) = 0;
  virtual bool HasPurchaseSound() const { return true; }
  void ReturnToShop(ShopCategoryOrder category);
  static std::vector<ItemVO> TrainItemsOf(const std::vector<std::int32_t>& trainIds);
  /// Neither free nor paid by a video.
  static bool CostsArticles(ArticleVO price);

  PresentationContext& Context;
  engine::Ref<TrainRoulettePopupBehaviour> _popup;

 private:
  void OnPaid(int amount);

  DateTime _offerEndsAt;
};
