/*
 * Fills one card of the event shop and carries out its purchase. Init binds the event, the item
 * and its purchase data, and Refresh draws the card from them: first a neutral state, then the
 * look of a train, a container or a plain item after the first reward, and last the sold-out
 * state. Plain items and trains are paid on the card and go through OnPurchase, while other
 * containers lead to the roulette. Either way CheckOnSale decides again at that moment, and
 * ReopenShop brings the shop back after a visit to another screen.
 */
#include "ui/popups/events/tabs/EventPopupShopTabElementBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/effects/SharedMaterialManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/graphics/Material.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/definitions/TrainLevelDefinition.h"
#include "model/events/EventCommands.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/buttons/DisabledButtonCallback.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/events/EventPopupBehaviour.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"
#include "utils/time/UpdateState.h"

void EventPopupShopTabElementBehaviour::Init(Shared<EventData> event, Row<EventShopItemDefinition> item,
                                             Shared<EventShopData> data) {
  _eventData = std::move(event);
  _shopItem = std::move(item);
  _shopItemData = std::move(data);
  Refresh();
}

void EventPopupShopTabElementBehaviour::Update() {
  // Once the opening time has passed, each low-priority tick draws the card anew, which turns the
  // countdown into a buy button.
  if (_shopItem && UpdateState::LowPriorityPrimeUpdate() && _shopItem->AvailableFrom < Context()->ServerTime())
    Refresh();
}

void EventPopupShopTabElementBehaviour::Refresh() {
  // An AvailabilityCount of -1 means no limit. With a limit of 3 and a Count of 1, 2 remain;
  // without data nothing counts as bought, so all 3 do.
  const bool isLimited = _shopItem->AvailabilityCount != -1;
  const std::int32_t remaining = _shopItem->AvailabilityCount - (_shopItemData ? _shopItemData->Count : 0);
  TitleLabel->Value =
      LocalizationProvider::Translate(_shopItem->TitleLocaKey.empty() ? "GUI477" : _shopItem->TitleLocaKey);
  AvailableCountLabel->Value =
      _shopItemData && isLimited ? fmt::format("{} {}", LocalizationProvider::Translate("GUI430"), remaining) : "";
  MainSubject.Clear();
  ColorizeObjects(DefaultColor);
  ShowRegion(0);
  InitReward(EventUtils::Scaled(_shopItem->Reward(), *Context()));
  if (!isLimited || remaining >= 1) return;
  // Comes after InitReward, which sets the default or the train state and may show a region;
  // earlier it would be overwritten.
  MainStateMachine->SetState(StateBought);
  ShowRegion(0);
}

void EventPopupShopTabElementBehaviour::InitReward(const RewardVO& reward) {
  MainStateMachine->SetState(StateDefault);
  if (reward.IsEmpty()) return SetInfoAction(nullptr);
  InitItemsRepresentation(reward);
}

void EventPopupShopTabElementBehaviour::InitItemsRepresentation(const RewardVO& reward) {
  InitBuyButton();
  // The first item alone decides the look, and it exists because InitReward has turned away an
  // empty reward.
  if (reward[0].Id == ItemType::Container) {
    const Row<ContainerDefinition> container = Context()->Definitions().Get<ContainerDefinition>(reward[0].Value);
    return container->TrainId != 0 ? InitTrainRepresentation(container) : InitContainerRepresentation(*container);
  }
  SetInfoAction(nullptr);
  const ItemVisualData visuals = ItemExtensions::GetVisuals(reward[0], *Context());
  MainSubject.Set(visuals.Sprite, visuals.Description);
}

void EventPopupShopTabElementBehaviour::InitBuyButton() {
  const DateTime now = Context()->ServerTime();
  if (_shopItem->AvailableFrom > now) {
    BuyButton->InitClaim(nullptr, _shopItem->AvailableFrom);
  } else {
    // The purchase fills the cards anew, and this one perhaps with another item.
    const auto buy = [this, event = _eventData, item = _shopItem] {
      // The purchase command is not sent here but in OnPurchase, which Pay gets as its follow-up.
      ShopPayment::Pay(*Context(), item->PriceArticle(),
                       engine::Delegate<>([=, this] { OnPurchase(event, item); }).OwnedBy(this));
    };
    BuyButton->InitBuyWithArticles(_shopItem->PriceArticle(), engine::Delegate<>(buy).OwnedBy(this))
        .SetEnabled(Context()->GetModel<IWarehouseModel>()->HasEnough(_shopItem->PriceArticle()));
  }
  const bool hasStarted = _eventData->Availability().HasStarted(now);
  // Runs last to overrule the check of the warehouse. DisabledButtonCallback is on for an event
  // that has not started, not for a lack of means.
  if (!hasStarted) BuyButton->SetEnabled(false);
  DisabledButtonCallback->SetEnabled(!hasStarted);
}

void EventPopupShopTabElementBehaviour::InitContainerRepresentation(const ContainerDefinition& container) {
  const ContainerTypeDefinition& type = *container.ContainerTypeId();
  ColorizeObjects(type.BackgroundColor());
  TitleLabel->Value = LocalizationProvider::Translate(type.LocaKey);
  MainSubject.Set(Context()->AssetManager->GetSprite(type.SpriteId), " ");
  // The card has room for one region, so a container with trains from two or more shows none.
  if (container.IsTrainOnlyContainer() && container.TrainRegions().size() == 1) ShowRegion(container.TrainRegions()[0]);

  // Containers are bought where they are opened.
  const auto openRoulette = engine::Bind<&EventPopupShopTabElementBehaviour::OnOpenTrainRoulette>(this);
  SetInfoAction(openRoulette);
  // Must follow InitBuyButton, whose payment action it replaces; whether the button is enabled
  // stays as set there.
  BuyButton->ButtonElement->OnClick.Set(openRoulette);
}

void EventPopupShopTabElementBehaviour::InitTrainRepresentation(const Row<ContainerDefinition>& container) {
  const Definitions& definitions = Context()->Definitions();
  AssetManager& assets = *Context()->AssetManager;
  const Row<TrainDefinition> train = definitions.Find<TrainDefinition>(container->TrainId);
  // An unknown train id leaves a card with that id in its title and without an info action.
  if (!train) {
    TrainImage->Sprite = nullptr;
    TitleLabel->Value = fmt::format("No def for id={}", container->TrainId);
    return SetInfoAction(nullptr);
  }

  ColorizeObjects(definitions.Get<RarityDefinition>(static_cast<std::int32_t>(train->Rarity))->UiBackgroundColor());
  TrainImage->Sprite = assets.GetTrainSprite(*train);
  // Null for other rarities, since a pooled card may still hold the shining material.
  TrainImage->Material =
      train->Rarity == Rarity::Legendary ? Context()->SharedMaterialManager->ShiningUiMaterial() : nullptr;
  TitleLabel->Value = LocalizationProvider::Translate(train->LocaKey);
  MainStateMachine->SetState(StateTrain);

  // Null for a train without an event and also when the model returns none; the card then shows
  // the region instead of the logo.
  const Shared<EventData> event =
      train->EventId > 0 ? Context()->GetModel<IEventsModel>()->Get(train->EventId) : nullptr;
  ShowRegion(event ? 0 : train->Region);
  EventShipPanel->SetActive(static_cast<bool>(event));
  if (event) EventLogo->Sprite = assets.GetSprite(event->CommonDefinition()->HudSpriteId);

  // The power of the train at its highest level: a container with 40 of at most 120 reads 40/120.
  const std::int32_t maxPower = definitions.Get<TrainLevelDefinition>(train->MaxLevel)->GetPowerByRarity(train->Rarity);
  TrainCapacityLabel->Value = fmt::format("{}/{}", container->Power, maxPower);
  TrainTypeImage->Sprite = assets.GetSprite(definitions.Get<EraDefinition>(train->Era)->SpriteId);
  // Captures the row by value, as the parameter is a reference and the click comes later.
  SetInfoAction([this, container] { OnTrainInfoClicked(container); });
}

void EventPopupShopTabElementBehaviour::ColorizeObjects(engine::Color color) const {
  for (const engine::Ref<engine::Graphic>& graphic : ColorizableGraphics) graphic->Color = color;
}

void EventPopupShopTabElementBehaviour::ShowRegion(std::int32_t region) const {
  // Region 0 means none: the element is hidden and not initialised.
  if (region != 0) TrainRegionElement->Init(region);
  TrainRegionElement->Object().SetActive(region != 0);
}

void EventPopupShopTabElementBehaviour::SetInfoAction(engine::Delegate<> action) const {
  // Tested before the move, after which the delegate may be empty. A null action hides the button
  // and clears the click of an earlier item.
  InfoButton->Object().SetActive(static_cast<bool>(action));
  InfoButton->OnClick.Set(std::move(action));
}

bool EventPopupShopTabElementBehaviour::CheckOnSale() const {
  const DateTime now = Context()->ServerTime();
  // An item that opens at this very instant is on sale, in line with InitBuyButton, which counts
  // down only while the date lies ahead.
  if (_eventData->Availability().HasStarted(now) && _shopItem->AvailableFrom <= now) return true;
  FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI773"), 2);
  return false;
}

void EventPopupShopTabElementBehaviour::OnPurchase(const Shared<EventData>& event,
                                                   const Row<EventShopItemDefinition>& item) {
  if (!CheckOnSale()) return;
  // A refused command leaves the card as it is, with no animation and no change of screen.
  if (!Context()->ProcessCommand(EventShopPurchaseCommandInput(*event, item->Slot))) return;
  Refresh();
  if (!item->Reward().HasItems(ItemType::Container)) return TryAnimateCollect(*item);
  Context()->ScreenNavigatorManager->NavigateToTurntableContainer(
      engine::Bind<&EventPopupShopTabElementBehaviour::ReopenShop>(this));
}

void EventPopupShopTabElementBehaviour::TryAnimateCollect(const EventShopItemDefinition& item) {
  const std::optional<ArticleVO> article = EventUtils::FirstArticle(EventUtils::Scaled(item.Reward(), *Context()));
  if (article && article->IsValid() && !article->IsEmpty())
    Context()->ArticleAnimatorManager->AnimateCollect(*article, 0.5f);
}

void EventPopupShopTabElementBehaviour::OnOpenTrainRoulette() {
  if (!CheckOnSale()) return;
  // Hides the popup together with the card; ReopenShop, handed on as the callback, is what shows
  // both again.
  SetEventPopupActive(false);
  Context()->ScreenNavigatorManager->NavigateToTrainRoulette(
      _shopItem, _shopItemData, engine::Bind<&EventPopupShopTabElementBehaviour::ReopenShop>(this));
}

void EventPopupShopTabElementBehaviour::OnTrainInfoClicked(const Row<ContainerDefinition>& container) {
  if (container->HasUniqueTrain()) return EventUtils::PreviewTrain(*container, Object(), *Context());
  Context()->PopupManager->Open<ShopDetailPopup2019Behaviour>()->Init(container);
}

void EventPopupShopTabElementBehaviour::SetEventPopupActive(bool active) {
  Context()->PopupManager->Get<EventPopupBehaviour>()->Object().SetActive(active);
  Object().SetActive(active);
}

void EventPopupShopTabElementBehaviour::ReopenShop() {
  SetEventPopupActive(true);
  // Passes a copy of the pointer, because Init may replace the field when the shop is filled
  // again.
  EventUtils::Reopen(Shared<EventData>(_eventData), EventPopupTabs::Shop, *Context());
}
