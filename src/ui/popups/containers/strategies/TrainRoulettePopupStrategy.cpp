/*
 * Carries the flow that the roulette strategies share. Init stores the popup and calls the derived
 * ShowOffer; a tap on the buy button then runs through BuyAction, the payment if there is one,
 * OnPaid and the derived Purchase. Init has to come first, because showing and buying reach the
 * popup through _popup.
 */
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"

#include "app/audio/SoundManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "model/articles/ArticleUtils.h"
#include "model/shop/ShopUtils.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/offers/ShopPayment.h"

std::vector<ItemVO> TrainRoulettePopupStrategy::TrainItemsOf(const std::vector<std::int32_t>& trainIds) {
  std::vector<ItemVO> items;
  for (const std::int32_t id : trainIds) items.push_back({ItemType::Train, id, 1});
  return items;
}

bool TrainRoulettePopupStrategy::CostsArticles(ArticleVO price) {
  return !ArticleExtensions::IsFree(price) && !ArticleExtensions::IsFreeWithVideo(price);
}

void TrainRoulettePopupStrategy::Init(TrainRoulettePopupBehaviour& popup) {
  _popup = &popup;
  popup.InitUI();
  ShowOffer();
}

void TrainRoulettePopupStrategy::OnCollectButtonClicked() { Init(*_popup); }

std::optional<ContainerPanelParameters> TrainRoulettePopupStrategy::Describe(const RewardVO& reward, ArticleVO price,
                                                                             std::int32_t limit,
                                                                             std::int32_t bought) const {
  const std::optional<ItemVO> container = reward.First(ItemType::Container);
  if (!container) return {};
  // The count left is the limit less what was bought: a limit of 5 with 2 bought leaves 3, while
  // -1 gives no count at all.
  return ContainerPanelParameters{.Definition = Context.Definitions().Get<ContainerDefinition>(container->Value),
                                  .Price = price,
                                  .AvailableCount = limit == -1 ? std::nullopt : std::optional(limit - bought),
                                  .AvailableAt = Context.ServerTime(),
                                  .EndsAt = _offerEndsAt};
}

void TrainRoulettePopupStrategy::ShowForSale(const RewardVO& reward, ArticleVO price, std::int32_t limit,
                                             std::int32_t bought) {
  std::optional<ContainerPanelParameters> panel = Describe(reward, price, limit, bought);
  if (!panel) return ShowNothing();
  // Set before the panel goes to Init, which is handed the finished parameters.
  panel->OnBuyClick = BuyAction(price);
  _popup->ContainerInfoPanel->Init(*panel);
  const std::vector<ItemVO> rewards = ShopUtils::GetPossibleRewards(reward, Context.GameModel());
  _popup->Roulette->Init(rewards, rewards, 0);
}

void TrainRoulettePopupStrategy::ShowNothing() {
  _popup->ContainerInfoPanel->Clear();
  _popup->Roulette->Init({}, {}, 0);
}

engine::Delegate<int> TrainRoulettePopupStrategy::BuyAction(ArticleVO price) {
  // Runs at the tap, not when the panel is built, so HasRoom is asked anew for each purchase. Free
  // and video prices go straight to OnPaid; otherwise the whole sum is paid first, so a price of
  // 50 and an amount of 3 make 150.
  const auto buy = [this, price](int amount) {
    if (!HasRoom()) return;
    if (!CostsArticles(price)) return OnPaid(amount);
    ShopPayment::Pay(Context, price * amount, engine::Delegate<>([this, amount] { OnPaid(amount); }).OwnedBy(this));
  };
  return engine::Delegate<int>(buy).OwnedBy(this);
}

void TrainRoulettePopupStrategy::OnPaid(int amount) {
  // Whoever hears of the purchase may close the popup, and this strategy ends with it.
  const engine::Ref<TrainRoulettePopupStrategy> self = this;
  // A refused purchase stops before the reference is looked at. After an accepted one the
  // reference is tested first, since the lines below use members that are gone if the strategy has
  // ended.
  if (!Purchase(amount) || !self) return;
  _popup->HidePanels();
  _popup->Roulette->StartShuffleAnimation();
  if (HasPurchaseSound()) Context.SoundManager->PlayAudioClip(GenericAudioClip::container_purchase);
}

void TrainRoulettePopupStrategy::ReturnToShop(ShopCategoryOrder category) {
  Context.ScreenNavigatorManager->NavigateToShop(category);
}
