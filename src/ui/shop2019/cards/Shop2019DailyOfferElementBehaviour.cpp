/*
 * Runs the card of one daily offer slot. Init either locks the card by player level and stops
 * there, or chooses the video or price button, puts the bought state over it if the slot is sold
 * out, and fills in the picture and count. Clicks pass the slot on to DailySlots. The change to
 * the bought state then comes from the model's purchase event and not from the click. The other
 * methods read _offer, so Init has to run before them.
 */
#include "ui/shop2019/cards/Shop2019DailyOfferElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/cards/DailySlots.h"
#include "utils/text/FormatExtensions.h"

void Shop2019DailyOfferElementBehaviour::Init(const Shared<ShopDailyOfferItemSessionData>& offer,
                                              std::int32_t offerIndex) {
  _offer = offer;
  OfferDisplay::SetText(TitleText,
                        LocalizationProvider::Translate(DailySlots::DefinitionOf(offer, *Context())->LocaKey));
  if (InfoButton) InfoButton->Object().SetActive(false);
  // Init may run again on the same card. Dropping the old handler first prevents a second
  // registration, and a slot that turns out to be locked returns below without one.
  UnregisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
  const std::int32_t unlockLevel = Context()->Definitions().GetOfferDailyUnlockLevel(offerIndex);
  // The unlock level itself is enough: with an unlock level of 10, a player at level 9 sees the
  // lock and one at level 10 sees the offer.
  if (Context()->GetModel<IPlayerModel>()->Level() < unlockLevel) {
    LockUnlockStateMachine->SetState(LockedState);
    UnlocksAtLevelText->Value = LocalizationProvider::Translate("GUI078", unlockLevel);
    return;
  }
  InitBuyButtons();
  // Has to follow InitBuyButtons, which sets an unlocked state and would otherwise replace the
  // bought one.
  SetPurchasedState(IsSoldOut());
  RegisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
  InitReward(offer->Reward);
}

void Shop2019DailyOfferElementBehaviour::OnDisable() {
  // The card can be disabled while it has no context, and then there is nothing to unregister
  // from.
  if (Context()) UnregisterEvent<&Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased>();
}

void Shop2019DailyOfferElementBehaviour::InitBuyButtons() {
  const bool isForVideo = _offer->Price.Id == SpecialArticles::VideoReward;
  LockUnlockStateMachine->SetState(isForVideo ? UnlockedVideoState : UnlockedPriceState);
  if (isForVideo) {
    // The callback holds the slot and not the card, so it buys the slot this button was set up for
    // even if Init has since given the card another one.
    VideoRewardButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::DailyOffer, DateTime::MinValue(),
                            [slot = _offer](DateTime) { DailySlots::DispatchBuyDailyOfferCommand(slot, *Context()); });
    // By the end of a later video these goods would be gone.
    const DateTime goodsEnd = Context()->GetModel<IShopModel>()->GetDailyOffer()->ExpireAt;
    // Goods that expire at 12:00 stop the videos at 11:59.
    ScheduleOnce<&Shop2019DailyOfferElementBehaviour::StopVideos>(goodsEnd.AddMinutes(-1));
  } else if (!_offer->Reward.IsEmpty() && _offer->Reward[0].Id == ItemType::Container) {
    // Only the first item is tested. A reward that begins with a container is bought through the
    // turntable, and other rewards are bought on the card.
    BuyButton
        ->InitBuyWithArticles(_offer->Price,
                              engine::Bind<&Shop2019DailyOfferElementBehaviour::OnBuyContainerButtonClicked>(this))
        .SetIgnoreRedirectToShop(true);
  } else {
    BuyButton->InitBuyWithArticles(_offer->Price,
                                   engine::Bind<&Shop2019DailyOfferElementBehaviour::OnBuyButtonClicked>(this));
  }
}

void Shop2019DailyOfferElementBehaviour::StopVideos() { VideoRewardButton->DisableButtonAndPauseUpdate(); }

void Shop2019DailyOfferElementBehaviour::InitReward(const RewardVO& reward) {
  // Needed before the lines below, as reward[0] is evaluated even when an article is found.
  if (reward.IsEmpty()) return;
  AssetManager& assets = *Context()->AssetManager;
  // An article is shown in preference to whatever comes first: gold followed by an article shows
  // the article, and gold alone shows gold.
  const ItemVO item = reward.First(ItemType::Article).value_or(reward[0]);
  AssetManager::SpriteRef picture =
      item.Id == ItemType::Article ? assets.GetArticleSprite(item.Value) : assets.GetItemSprite(item.Id);
  std::string count = std::to_string(item.Amount);
  if (item.Id == ItemType::TemporaryDispatcher) {
    // The amount of a temporary dispatcher is a number of seconds, so 3600 is written as a time
    // and not as a count.
    count = FormatExtensions::FormatTime(TimeSpan::FromSeconds(item.Amount));
  } else if (item.Id == ItemType::Container) {
    // For containers the size of the reward is shown in place of the item's amount: three give
    // "3", and a single one gives no text.
    count = reward.Count() > 1 ? std::to_string(reward.Count()) : "";
    // Replaces the general item sprite chosen above with the one of the container's own type.
    picture =
        assets.GetSprite(Context()->Definitions().Get<ContainerDefinition>(item.Value)->ContainerTypeId()->SpriteId);
  }
  OfferImage->Sprite = picture;
  OfferCountImage->Sprite = picture;
  OfferDisplay::SetTitle(OfferCountText, count, _offer->DefinitionId, *Context());
}

void Shop2019DailyOfferElementBehaviour::OnInfoButtonClicked() {
  // Takes the first item to be a container, so this may only be called for a slot whose reward
  // begins with one.
  const auto container = Context()->Definitions().Get<ContainerDefinition>(_offer->Reward[0].Value);
  Context()->PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(container);
}

void Shop2019DailyOfferElementBehaviour::OnVideoRewardButtonClicked() {
  DailySlots::DispatchBuyDailyOfferCommand(_offer, *Context());
}

void Shop2019DailyOfferElementBehaviour::OnBuyButtonClicked() { DailySlots::BuyOnCard(_offer, *Context()); }

void Shop2019DailyOfferElementBehaviour::OnBuyContainerButtonClicked() {
  DailySlots::BuyOnTurntable(_offer, *Context());
}

bool Shop2019DailyOfferElementBehaviour::IsSoldOut() const {
  return !DailySlots::DefinitionOf(_offer, *Context())->IsAvailable(_offer->PurchaseCount);
}

// Works in one direction only: false leaves the state as it is, and the way back from bought is a
// new Init.
void Shop2019DailyOfferElementBehaviour::SetPurchasedState(bool isPurchased) {
  if (isPurchased) LockUnlockStateMachine->SetState(BoughtState);
}

void Shop2019DailyOfferElementBehaviour::OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event) {
  // The event tells of a purchase in any slot, so a card has to ignore those of the others.
  if (event.Slot != _offer->Slot) return;
  // Asks again instead of assuming sold out, as a slot that allows further purchases stays open.
  // This relies on the purchase count being raised before the event is sent.
  SetPurchasedState(IsSoldOut());
  DailySlots::TryAnimateCollect(_offer, *Context());
}
