/*
 * Decides for each source of an offer what the roulette popup shows, how a purchase is sent and
 * what follows the collecting. The base class carries the common path: Init stores the popup,
 * resets its look and calls ShowOffer, and a tap on buy goes through BuyAction and the payment to
 * OnPaid, which calls the strategy's Purchase and then sets the popup waiting. Init has to run
 * before anything else here, since the other steps use _popup. Strategies that schedule a call
 * take it back in Dispose.
 */
#include "ui/popups/containers/TrainRoulettePopupStrategies.h"

#include "app/managers/ScreenNavigatorManager.h"
#include "app/managers/SoundManager.h"
#include "app/presentation/TryProcessCommand.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/events/EventCommands.h"
#include "model/events/EventsModel.h"
#include "model/shop/MarketModel.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "model/shop/ShopUtils.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/conditions/ShopOfferUtils.h"
#include "ui/framework/widgets/FloatingNotificationTextBehaviour.h"
#include "ui/hud/PanelBehaviourBase.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/popups/containers/MarketPopupBehaviour.h"
#include "ui/popups/containers/SummaryPopupBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop/offers/SpecialOfferPurchase.h"

namespace {

std::vector<ItemVO> TrainItemsOf(const std::vector<std::int32_t>& trainIds) {
  std::vector<ItemVO> items;
  for (const std::int32_t id : trainIds) items.push_back({ItemType::Train, id, 1});
  return items;
}

// A price paid by watching a video counts as free here, so neither kind goes through ShopPayment.
bool CostsArticles(ArticleVO price) {
  return !ArticleExtensions::IsFree(price) && !ArticleExtensions::IsFreeWithVideo(price);
}

}  // namespace

// Some strategies call this again after collecting, to show the offer with its new purchase count.
// The popup is stored first because ShowOffer already uses it.
void TrainRoulettePopupStrategy::Init(TrainRoulettePopupBehaviour& popup) {
  _popup = &popup;
  popup.InitUI();
  ShowOffer();
}

// Gives nothing for a reward without a container, and callers then show an empty panel. A limit of
// -1 means no limit and leaves the count unset; a limit of 5 with 2 bought gives 3.
std::optional<ContainerPanelParameters> TrainRoulettePopupStrategy::Describe(const RewardVO& reward, ArticleVO price,
                                                                             std::int32_t limit,
                                                                             std::int32_t bought) const {
  const std::optional<ItemVO> container = reward.First(ItemType::Container);
  if (!container) return {};
  return ContainerPanelParameters{.Definition = Context.Definitions().Get<ContainerDefinition>(container->Value),
                                  .Price = price,
                                  .AvailableCount = limit == -1 ? std::nullopt : std::optional(limit - bought),
                                  .AvailableAt = Context.ServerTime()};
}

void TrainRoulettePopupStrategy::ShowForSale(const RewardVO& reward, ArticleVO price, std::int32_t limit,
                                             std::int32_t bought) {
  std::optional<ContainerPanelParameters> panel = Describe(reward, price, limit, bought);
  if (!panel) return ShowNothing();
  panel->OnBuyClick = BuyAction(price);
  _popup->ContainerInfoPanel->Init(*panel);
  const std::vector<ItemVO> rewards = ShopUtils::GetPossibleRewards(reward, Context.GameModel());
  // The same list serves as both sets of items, as an offer shown this way makes no difference
  // between them.
  _popup->Roulette->Init(rewards, rewards, 0);
}

void TrainRoulettePopupStrategy::ShowNothing() {
  _popup->ContainerInfoPanel->Clear();
  _popup->Roulette->Init({}, {}, 0);
}

// The price is for one container and is multiplied by the amount: 3 at a price of 200 ask for 600.
// Without a cost OnPaid follows directly, otherwise only when the payment calls back. Both
// delegates are owned by this strategy, as they use it when they run.
engine::Delegate<int> TrainRoulettePopupStrategy::BuyAction(ArticleVO price) {
  const auto buy = [this, price](int amount) {
    if (!CostsArticles(price)) return OnPaid(amount);
    ShopPayment::Pay(Context, price * amount, engine::Delegate<>([this, amount] { OnPaid(amount); }).OwnedBy(this));
  };
  return engine::Delegate<int>(buy).OwnedBy(this);
}

void TrainRoulettePopupStrategy::OnPaid(int amount) {
  // Whoever hears of the purchase may close the popup, and this strategy ends with it.
  const engine::Ref<TrainRoulettePopupStrategy> self = this;
  // A refused purchase leaves the preview as it is. After an accepted one, no member may be
  // touched before `self` has been checked.
  if (!Purchase(amount) || !self) return;
  // Moves the popup to Waiting, and the shuffle then fills the time until the container arrives.
  _popup->HidePanels();
  _popup->Roulette->StartShuffleAnimation();
  if (HasPurchaseSound()) Context.SoundManager->PlayAudioClip(GenericAudioClip::container_purchase);
}

void TrainRoulettePopupStrategy::ReturnToShop(ShopCategoryOrder category) {
  Context.ScreenNavigatorManager->NavigateToShop(category);
}

TrainRouletteContainerPopupStrategy::TrainRouletteContainerPopupStrategy(PresentationContext& context,
                                                                         const Row<OfferContainerDefinition>& offer)
    : TrainRoulettePopupStrategy(context), _containers(offer->Containers.Raw) {}

void TrainRouletteContainerPopupStrategy::ShowOffer() {
  const auto shop = Context.GetModel<IShopModel>();
  // Chosen anew at each showing, so after a purchase another container from the list may take the
  // place of the one just bought.
  _offer = shop->GetMostSuitableContainerPerOffer(_containers);
  if (!_offer) {
    Log::Error(fmt::format("Replacement offer was null, returning to shop. Last bought offer={}",
                           _popup->LastBoughtTrainOfferId()));
    // Clears the panel and the roulette before leaving, so that no earlier offer stays on show
    // with its buy button.
    ShowNothing();
    return ReturnToShop(ShopCategoryOrder::Train);
  }

  const DateTime now = Context.ServerTime();
  // In the tutorial the price is 0 gems, whatever the offer itself asks.
  const ArticleVO price =
      ShopOfferUtils::IsFreeInTutorial(*_offer, Context) ? ArticleVO{SpecialArticles::Gems, 0} : _offer->Price();
  // More than one at a time can be bought only where there is a cost to multiply. The time of
  // availability is the remaining wait added to the server's present time.
  _popup->ContainerInfoPanel->Init(
      {.Definition = Context.Definitions().Get<ContainerDefinition>(_offer->Containers().at(0)),
       .Price = price,
       .CustomAvailableCount = "",
       .AvailableAt = now + shop->GetRemainingTimeToOfferContainerAvailable(_offer->Id, now),
       .AllowMultiPurchase = CostsArticles(price),
       .OnBuyClick = BuyAction(price)});

  std::vector<ItemVO> rewards = TrainItemsOf(ShopUtils::GetPossibleTrainIds(*_offer, Context.GameModel()));
  // Articles take the place of trains only when no train can be won.
  if (rewards.empty()) rewards = ShopUtils::GetPossibleArticles(*_offer, Context.GameModel());
  _popup->Roulette->Init(rewards, rewards, 0);
}

// In the tutorial this succeeds without sending a command, as the first condition ends the check.
bool TrainRouletteContainerPopupStrategy::Purchase(int amount) {
  // The tutorial's container is its own reward.
  return ShopOfferUtils::IsFreeInTutorial(*_offer, Context) ||
         TryProcessCommand(Context, BuyContainerInput{_offer->Id, amount});
}

void TrainRouletteDailyOfferPopupStrategy::ShowOffer() {
  const auto definition = Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId);
  // The limit comes from the definition, while reward, price and purchase count come from the
  // player's session data.
  ShowForSale(_offer->Reward, _offer->Price, definition->AvailabilityCount, _offer->PurchaseCount);
}

bool TrainRouletteDailyOfferPopupStrategy::Purchase(int amount) {
  return TryProcessCommand(Context, BuyDailyOfferInput{_offer->Slot, amount});
}

void TrainRouletteDailyOfferPopupStrategy::OnCollectButtonClicked() {
  // Shows the offer again with its new count first, and leaves for the shop only if that count has
  // used it up.
  Init(*_popup);
  if (!Context.Definitions().Get<DailyOfferDefinition>(_offer->DefinitionId)->IsAvailable(_offer->PurchaseCount)) {
    ReturnToShop(ShopCategoryOrder::DailyOffer);
  }
}

void TrainRouletteEventOfferPopupStrategy::ShowOffer() {
  ShowForSale(_offer->Reward(), _offer->PriceArticle(), _offer->AvailabilityCount, _data->Count);
}

// Takes no account of the amount, as the command buys a single item.
bool TrainRouletteEventOfferPopupStrategy::Purchase(int) {
  const Shared<EventData> event = Context.GetModel<IEventsModel>()->Get(_offer->EventId);
  if (!event) return false;
  // Both the event and the item must have begun. If the event starts at 10:00 and the item at
  // 12:00, a tap at 11:00 shows the notice and sends nothing.
  if (!event->Availability().HasStarted(Context.ServerTime()) || Context.ServerTime() < _offer->AvailableFrom) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI773"));
    return false;
  }
  return TryProcessCommand(Context, EventShopPurchaseCommandInput(*event, _offer->Slot));
}

void TrainRouletteMarkerOfferPopupStrategy::ShowOffer() {
  ShowForSale(_offer->Reward(), _offer->Price(), _offer->AvailabilityCount(), _offer->PurchasedCount());
  // The popup closes by itself when the market expires. An offer without a market gets a delay of
  // zero.
  const TimeSpan left = _offer->Market ? _offer->Market->ExpiresAt() - Context.ServerTime() : TimeSpan::Zero();
  Context.Scheduler()->ScheduleOnce(engine::Bind<&TrainRouletteMarkerOfferPopupStrategy::CloseRoulette>(this), left);
}

bool TrainRouletteMarkerOfferPopupStrategy::Purchase(int) {
  return MarketOffer::Purchase(Context, *_offer, Context.ServerTime());
}

void TrainRouletteMarkerOfferPopupStrategy::CloseRoulette() { _popup->OnClosePopup(); }

void TrainRouletteMarkerOfferPopupStrategy::Dispose() {
  // Matches the call scheduled in ShowOffer by the same method and object. Left in place, it would
  // reach a strategy whose popup has already closed.
  Context.Scheduler()->Unschedule(engine::Bind<&TrainRouletteMarkerOfferPopupStrategy::CloseRoulette>(this));
}

void TrainRouletteSpecialOfferPopupStrategy::ShowOffer() {
  const OfferSpecialPackDefinition& pack = *_specialOffer->Definition;
  std::optional<ContainerPanelParameters> panel =
      Describe(pack.Reward(), pack.Price(), pack.AvailableCount, _specialOffer->PurchaseCount());
  if (!panel) return ShowNothing();
  // Without this action the panel still shows the offer but has nothing to run on a tap.
  if (SpecialOfferPurchase::CanBuy(*_specialOffer, Context)) panel->OnBuyClick = BuyAction(pack.Price());
  if (!pack.Price().IsValid()) {
    panel->Price.reset();
    panel->CustomPrice = LocalizationProvider::Translate("SHOP_NOT_FOR_SALE");
  }
  _popup->ContainerInfoPanel->Init(*panel);

  const ContainerDefinition& container = *panel->Definition;
  const bool isLucky = container.ContainerTypeId()->VisualType == "lucky";
  const std::vector<ItemVO> rewards = ShopUtils::GetPossibleRewards(pack.Reward(), Context.GameModel());
  // Has to come before the roulette is filled, because the switch changes which one Roulette
  // points to.
  if (isLucky || container.HasUniqueTrain()) _popup->ShowLuckyRoulette();
  // For a lucky container the second list holds just the trains that remain to be won; otherwise
  // it equals the first.
  _popup->Roulette->Init(
      rewards, isLucky ? TrainItemsOf(Context.GetModel<IContainerModel>()->GetRemainingTrains(container.Id)) : rewards,
      container.Power);
  _popup->GuoanoArticleTarget->SetActive(true);
}

bool TrainRouletteSpecialOfferPopupStrategy::Purchase(int) {
  // Sending may close the popup and end this strategy, so the offer and the context are held
  // locally and no member is used afterwards.
  const Shared<SpecialOffer> offer = _specialOffer;
  PresentationContext& context = Context;
  if (!SpecialOfferPurchase::Send(*offer, context)) return false;
  SpecialOfferPurchase::AnimateReward(*offer, context);
  return true;
}

void TrainRouletteSpecialOfferPopupStrategy::OnCollectButtonClicked() {
  Init(*_popup);
  if (!_specialOffer->IsAvailable()) ReturnToShop(ShopCategoryOrder::SpecialOffer);
}

void TrainRouletteNoOfferStrategy::ShowOffer() {
  // Starts the shuffle already, if there is something to spin, so the wait begins with a turning
  // roulette.
  UpdateRouletteItems();
  _popup->HidePanels();
}

// Gathers the trains and parts the next container may hold. An unknown container gives an empty
// list.
void TrainRouletteNoOfferStrategy::UpdateRouletteItems() {
  std::vector<ItemVO> items;
  if (const auto container =
          Context.Definitions().Find<ContainerDefinition>(Context.TurntablePresenter->NextContainer().ContainerId)) {
    ShopUtils::GetPossibleTrains(*container, items, Context.GameModel());
    std::ranges::copy(ShopUtils::GetPossibleParts(*container, Context.GameModel()), std::back_inserter(items));
  }

  engine::SceneObject& frame = _popup->TrainRoulettePanelBase->Object();
  const bool wasShown = frame.IsActiveSelf();
  // With a single possible prize there is nothing to spin. The frame goes off, and
  // DropContainerAfterSpin then drops the container directly.
  frame.SetActive(items.size() > 1);
  if (!frame.IsActiveSelf()) return;
  _popup->Roulette->Init(items, items, 0);
  // Plays only when the frame has just been switched on, so one already in view does not come in
  // again.
  if (!wasShown) _popup->TrainRoulettePanelBase->PlayDefaultAnim(true);
  _popup->Roulette->StartShuffleAnimation();
}

void TrainRouletteNoOfferStrategy::OnCollectButtonClicked() {
  if (!Context.PopupManager->IsVisible<SummaryPopupBehaviour>()) return _popup->OnClosePopup();
  // The summary calls this while it is closing and may still count as visible. The check is
  // repeated with no delay until it is gone, and then the popup closes.
  Context.Scheduler()->ScheduleOnce(engine::Bind<&TrainRouletteNoOfferStrategy::OnCollectButtonClicked>(this), 0.0);
}

void TrainRouletteNoOfferStrategy::Dispose() {
  // UpdateRouletteItems may have left the frame off, and the next strategy on this popup would
  // then drop its containers without a spin.
  _popup->TrainRoulettePanelBase->Object().SetActive(true);
  Context.Scheduler()->Unschedule(engine::Bind<&TrainRouletteNoOfferStrategy::OnCollectButtonClicked>(this));
}
