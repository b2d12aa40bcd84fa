/*
 * Shows and sells the offers of the day, on a narrow card or a wide one. Both hold the shared data
 * of their slot. BuyOnCard pays and sends the command from the shop, while BuyOnTurntable hides
 * the shop and hands the slot to the roulette; the narrow card can also sell for a video. A
 * purchase comes back as an event, and the card whose slot matches refreshes itself and animates
 * the article. Init therefore registers the listener and OnDisable removes it.
 */
#include "ui/shop2019/cards/DailyOfferCards.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/AssetManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopCommands.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/rewards/ArticleItemBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "utils/text/FormatExtensions.h"

namespace {

using DailySlot = Shared<ShopDailyOfferItemSessionData>;

Row<DailyOfferDefinition> DefinitionOf(const DailySlot& slot, const PresentationContext& context) {
  return context.Definitions().Get<DailyOfferDefinition>(slot->DefinitionId);
}

// Expiry belongs to the whole offer of the day, not to a single slot.
bool IsDailyOfferOver(const PresentationContext& context) {
  return context.GetModel<IShopModel>()->GetDailyOffer()->IsExpired(context.ServerTime());
}

void DispatchBuyDailyOfferCommand(const DailySlot& slot, PresentationContext& context) {
  // The next day's offer may have come during the confirmation or the video: its slot holds other goods.
  if (context.GetModel<IShopModel>()->GetDailyOffer()->GetDailyOfferItemBySlot(slot->Slot) != slot) return;
  // The result is not used here: the cards learn of a purchase through OnDailyOfferPurchased.
  context.ProcessCommand(BuyDailyOfferInput{slot->Slot, 0});
}

// The command is sent from the payment's callback. That callback shares the slot but holds the
// context by reference, so the context must outlive the payment.
void BuyOnCard(const DailySlot& slot, PresentationContext& context) {
  context.PopupManager->Get<TurntableContainerPopupBehaviour>()->ClearLastBoughtTrainOfferId();
  ShopPayment::PayOrWatch(context, slot->Price, VideoRewardType::DailyOffer,
                          [slot, &context] { DispatchBuyDailyOfferCommand(slot, context); });
}

void BuyOnTurntable(const DailySlot& slot, PresentationContext& context) {
  // Checked before StepAside, so that the shop stays visible when the day's offer has run out.
  if (IsDailyOfferOver(context)) return;
  context.ScreenNavigatorManager->NavigateToTrainRoulette(
      slot, context.PopupManager->Get<ShopPopup2019Behaviour>()->StepAside(ShopCategoryOrder::DailyOffer));
}

void TryAnimateCollect(const DailySlot& slot, const PresentationContext& context) {
  // Animates the first article alone; a reward without one, such as a single container, shows
  // nothing here.
  if (const auto item = slot->Reward.First(ItemType::Article)) {
    context.ArticleAnimatorManager->AnimateCollect(item->ToArticle(), 0.5f);
  }
}

}  // namespace

void Shop2019DailyOfferElementBehaviour::Init(const Shared<ShopDailyOfferItemSessionData>& offer,
                                              std::int32_t offerIndex) {
  _offer = offer;
  // A card can be set up again, and without this line it would listen twice. It also makes a card
  // that is locked this time stop listening, since the return below skips the registration.
  UnregisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
  const std::int32_t unlockLevel = Context()->Definitions().GetOfferDailyUnlockLevel(offerIndex);
  // With an unlock level of 10, a player at level 9 gets the locked card and one at level 10 the
  // offer. The locked card gets neither buttons nor reward.
  if (Context()->GetModel<IPlayerModel>()->Level() < unlockLevel) {
    LockUnlockStateMachine->SetState(LockedState);
    UnlocksAtLevelText->Value = LocalizationProvider::Translate("GUI078", unlockLevel);
    return;
  }
  InitBuyButtons();
  // Comes after InitBuyButtons, which sets an unlocked state; the other way round, a sold-out card
  // would look as if it could still be bought.
  RefreshPurchasedState();
  RegisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
  InitReward(offer->Reward);
}

void Shop2019DailyOfferElementBehaviour::OnDisable() {
  // Covers a card that is disabled while it has no context.
  if (Context()) UnregisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
}

// Picks the way to buy by price and reward: a price in video rewards gets the video button, a
// container in the first place of the reward goes to the turntable, and the rest is paid on the
// card. Each callback keeps its own copy of the slot, so a later Init does not change what it
// buys.
void Shop2019DailyOfferElementBehaviour::InitBuyButtons() {
  const bool isForVideo = _offer->Price.Id == SpecialArticles::VideoReward;
  LockUnlockStateMachine->SetState(isForVideo ? UnlockedVideoState : UnlockedPriceState);
  if (isForVideo) {
    VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::DailyOffer, DateTime::MinValue(),
                            [slot = _offer](DateTime) { DispatchBuyDailyOfferCommand(slot, *Context()); });
  } else if (!_offer->Reward.IsEmpty() && _offer->Reward[0].Id == ItemType::Container) {
    BuyButton->InitBuyWithArticles(_offer->Price, [slot = _offer] { BuyOnTurntable(slot, *Context()); })
        .SetIgnoreRedirectToShop(true);
  } else {
    BuyButton->InitBuyWithArticles(_offer->Price, [slot = _offer] { BuyOnCard(slot, *Context()); });
  }
}

void Shop2019DailyOfferElementBehaviour::InitReward(const RewardVO& reward) {
  if (reward.IsEmpty()) return;
  AssetManager& assets = *Context()->AssetManager;
  // reward[0] is evaluated even when an article is found, which is why an empty reward has to
  // leave above. An article at a later place is preferred to the first item.
  const ItemVO item = reward.First(ItemType::Article).value_or(reward[0]);
  AssetManager::SpriteRef picture =
      item.Id == ItemType::Article ? assets.GetArticleSprite(item.Value) : assets.GetItemSprite(item.Id);
  std::string count = std::to_string(item.Amount);
  if (item.Id == ItemType::TemporaryDispatcher) {
    // For a dispatcher the amount is a time in seconds: 7200 becomes two hours, in the form that
    // FormatTime gives it.
    count = FormatExtensions::FormatTime(TimeSpan::FromSeconds(item.Amount));
  } else if (item.Id == ItemType::Container) {
    // Counts the entries of the reward, not the amount of this item: three entries give "3", a
    // single one leaves the text empty.
    count = reward.Count() > 1 ? std::to_string(reward.Count()) : "";
    picture =
        assets.GetSprite(Context()->Definitions().Get<ContainerDefinition>(item.Value)->ContainerTypeId()->SpriteId);
  }
  OfferImage->Sprite = picture;
  OfferCountImage->Sprite = picture;
  OfferDisplay::SetTitle(OfferCountText, count, _offer->DefinitionId, *Context());
}

// Can turn the card to bought but not back; an unlocked state returns with InitBuyButtons in the
// next Init.
void Shop2019DailyOfferElementBehaviour::RefreshPurchasedState() {
  if (!DefinitionOf(_offer, *Context())->IsAvailable(_offer->PurchaseCount))
    LockUnlockStateMachine->SetState(BoughtState);
}

void Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event) {
  // A listening card also gets the events of other slots.
  if (event.Slot != _offer->Slot) return;
  RefreshPurchasedState();
  TryAnimateCollect(_offer, *Context());
}

void DailyOfferWideElementBehaviour::Init(const Shared<ShopDailyOfferSessionData>& offer,
                                          const Shared<ShopDailyOfferItemSessionData>& item) {
  _offerData = offer;
  _offerItem = item;
  const auto definition = DefinitionOf(item, *Context());
  // Takes away the processing overlay that a click on a container offer has put up.
  ShowProcessingOverlay(false, true);
  RefreshAvailability();
  UnregisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
  RegisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
  OfferDisplay::Tint(ColorableImages, definition->UiBackgroundColor());

  const TrainTraits traits = GetPowerRegionAndEra(item->Reward);
  TextArguments arguments;
  // A region of 0 adds no argument to the title's text.
  if (traits.Region != 0) arguments.emplace_back(traits.Region);
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(definition->LocaKey, arguments), definition->Id,
                         *Context());
  // As it stands: the server has made it for this player, and the purchase gives it so.
  _elements.ReturnAll();
  CreateBigIconsFromItems(item->Reward);
  CreateRewardIcons(item->Reward, traits);

  BadgePrefab->Object().SetActive(false);
  TrainImage->Sprite = Context()->AssetManager->GetSprite(definition->UiOfferImage);
  MainBuyButton->OnClick.Set(engine::Bind<&DailyOfferWideElementBehaviour::OnBuyButtonClicked>(this));
  PriceDisplay->Init(item->Price);
  // Shows the time left at once instead of with the next frame.
  Update();
}

void DailyOfferWideElementBehaviour::Update() {
  // The data is missing until Init has run, and Update may come earlier.
  if (_offerData) OfferDisplay::ShowTimeLeft(RemainingTimeText, _offerData->ExpireAt, *Context());
}

void DailyOfferWideElementBehaviour::OnDisable() {
  if (Context()) UnregisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
}

void DailyOfferWideElementBehaviour::RefreshAvailability() {
  const auto definition = DefinitionOf(_offerItem, *Context());
  // Of 3 allowed purchases with 1 made, 2 are left. An AvailabilityCount of -1 is passed on
  // through the flag, as the difference is then no count of what is left: after 2 purchases it
  // would be -3.
  SetAvailabilityCount(definition->AvailabilityCount - _offerItem->PurchaseCount, definition->AvailabilityCount == -1);
  ShowSoldOutOverlay(!definition->IsAvailable(_offerItem->PurchaseCount));
}

void DailyOfferWideElementBehaviour::OnBuyButtonClicked() {
  // BuyOnTurntable makes the same check, but by then the overlay is up, and nothing here would
  // take it down after an early return.
  if (IsDailyOfferOver(*Context())) return;
  if (!_offerItem->Reward.HasItems(ItemType::Container)) return BuyOnCard(_offerItem, *Context());
  ShowProcessingOverlay(true, true);  // until the shop comes back, with new cards
  BuyOnTurntable(_offerItem, *Context());
}

void DailyOfferWideElementBehaviour::OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event) {
  if (event.Slot != _offerItem->Slot) return;
  // Brings the remaining count and the sold-out overlay up to date from the slot's PurchaseCount,
  // without building the card anew.
  RefreshAvailability();
  TryAnimateCollect(_offerItem, *Context());
}
