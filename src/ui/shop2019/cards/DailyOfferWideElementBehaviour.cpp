/*
 * Fills the wide card of the daily offer from session data and turns a click into a purchase. Init
 * stores the offer and its item, on which the later calls depend; from then on Update renews the
 * remaining time, and the purchase event renews the count and the sold-out overlay. A reward with
 * a container goes to the roulette and other goods are paid for on the card, both through
 * DailySlots.
 */
#include "ui/shop2019/cards/DailyOfferWideElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/DailyOfferDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/cards/DailySlots.h"

void DailyOfferWideElementBehaviour::Init(const Shared<ShopDailyOfferSessionData>& offer,
                                          const Shared<ShopDailyOfferItemSessionData>& item) {
  // Set first, since RefreshAvailability and SetTitleText below read these fields and not the
  // arguments.
  _offerData = offer;
  _offerItem = item;
  const auto definition = DailySlots::DefinitionOf(item, *Context());
  ShowProcessingOverlay(false);
  RefreshAvailability();
  // Should Init run again on the same card, removing the handler first keeps one purchase from
  // being handled twice.
  UnregisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
  RegisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
  UpdateImageColors(definition->UiBackgroundColor());

  const TrainTraits traits = GetPowerRegionAndEra(item->Reward);
  SetTitleText(traits.Region);
  // As it stands: the server has made it for this player, and the purchase gives it so.
  _elements.ReturnAll();
  CreateBigIconsFromItems(item->Reward);
  CreateRewardIcons(item->Reward, traits);

  BadgePrefab->Object().SetActive(false);
  TrainImage->Sprite = Context()->AssetManager->GetSprite(definition->UiOfferImage);
  MainBuyButton->OnClick.Set(engine::Bind<&DailyOfferWideElementBehaviour::OnBuyButtonClicked>(this));
  PriceDisplay->Init(item->Price);
  Update();
}

void DailyOfferWideElementBehaviour::SetTitleText(std::int32_t region) {
  const auto definition = DailySlots::DefinitionOf(_offerItem, *Context());
  TextArguments arguments;
  // Region 0 adds no argument to the translated title.
  if (region != 0) arguments.emplace_back(region);
  OfferDisplay::SetTitle(TitleRichText, LocalizationProvider::Translate(definition->LocaKey, arguments), definition->Id,
                         *Context());
}

void DailyOfferWideElementBehaviour::Update() {
  if (_offerData) OfferDisplay::ShowTimeLeft(RemainingTimeText, _offerData->ExpireAt, *Context());
}

void DailyOfferWideElementBehaviour::OnDisable() {
  if (Context()) UnregisterEvent<&DailyOfferWideElementBehaviour::OnDailyOfferPurchased>();
}

void DailyOfferWideElementBehaviour::RefreshAvailability() {
  const auto definition = DailySlots::DefinitionOf(_offerItem, *Context());
  // With a limit of 3 and 1 purchase, 2 are left. A limit of -1 is passed on as a flag, because
  // the difference, -2 after 1 purchase, is then no real count.
  SetAvailabilityCount(definition->AvailabilityCount - _offerItem->PurchaseCount, definition->AvailabilityCount == -1);
  ShowSoldOutOverlay(!definition->IsAvailable(_offerItem->PurchaseCount));
}

void DailyOfferWideElementBehaviour::OnBuyButtonClicked() {
  // Comes before the overlay is shown: for an expired offer BuyOnTurntable returns without
  // navigating, and the overlay would stay up.
  if (DailySlots::IsOver(*Context())) return;
  if (!_offerItem->Reward.HasItems(ItemType::Container)) return DailySlots::BuyOnCard(_offerItem, *Context());
  ShowProcessingOverlay(true);  // until the shop comes back, with new cards
  DailySlots::BuyOnTurntable(_offerItem, *Context());
}

void DailyOfferWideElementBehaviour::OnDailyOfferPurchased(const ShopModel::OnDailyOfferPurchasedEvent& event) {
  // The event comes for other slots too; their purchases leave this card as it is.
  if (event.Slot != _offerItem->Slot) return;
  RefreshAvailability();
  DailySlots::TryAnimateCollect(_offerItem, *Context());
}
