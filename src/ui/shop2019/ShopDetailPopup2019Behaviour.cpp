/*
 * Shows what a container can give and, for an offer, sells it. Both Init variants go through
 * ShowContainers, which sets the look, the train chances and the rows of train parts; the variant
 * for an offer then adds price, buttons and a tracking event. Update calls RefreshRemainingTime,
 * which switches a free offer between collecting and waiting. A click runs the checks, then the
 * payment, and ends in Buy, which sends the command and moves the player from the shop to the
 * turntable. The row in _offer tells the two uses apart: it is empty for a mere container.
 */
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"

#include <boost/stacktrace.hpp>

#include "app/audio/SoundManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop/offers/ShopPayment.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"
#include "utils/scene/ObjectPool.h"

void TrainPartBehaviour::Init(std::int32_t rarityId, std::int32_t chance, std::int32_t count) {
  const auto rarity = Context()->Definitions().Get<RarityDefinition>(rarityId);
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(rarity->ArticleId);
  ChanceLabel->Value = std::to_string(chance) + "%";
  CountLabel->Value = std::to_string(count) + "x";
  // A count of 0 hides the label, so that such a part shows its chance alone rather than "0x".
  CountLabel->Object().SetActive(count != 0);
}

void ShopDetailPopup2019Behaviour::Init(const Row<OfferContainerDefinition>& offer) {
  _offer = offer;
  WarnOfSeveralContainers(*offer);
  DropChances::Containers containers;
  for (const std::int32_t id : offer->Containers()) {
    containers.push_back(Context()->Definitions().Get<ContainerDefinition>(id));
  }
  ShowContainers(containers);
  TitleText->Value = LocalizationProvider::Translate(offer->LocaKey);
  ShopOfferUtils::RefreshPriceText(PriceText, *offer, *Context());
  ShopOfferUtils::RefreshPriceArticleIcon(PriceArticleImage, *offer, *Context());
  // Both buttons lead to the same purchase, paid or free, so the handler need not know which one
  // was clicked.
  for (const auto& button : {BuyButton, CollectButton}) {
    button->OnClick.Set(engine::Bind<&ShopDetailPopup2019Behaviour::OnBuyButtonClicked>(this));
  }
  // The starting state, which a paid offer keeps. RefreshRemainingTime has to come after it,
  // because it replaces the state when the price is 0.
  CollectStateMachine->SetState(BuyState);
  RefreshRemainingTime();
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainerDetail(offer->Id));
}

void ShopDetailPopup2019Behaviour::Init(const Row<ContainerDefinition>& container) {
  // Drops the offer of an earlier opening. With a free one still set, Update would go on
  // refreshing its state and replace NoButtonState.
  _offer = {};
  ShowContainers({container});
  TitleText->Value = LocalizationProvider::Translate(container->IsTrainPartsOnlyContainer() ? "GUI277" : "GUI120");
  CollectStateMachine->SetState(NoButtonState);
}

void ShopDetailPopup2019Behaviour::OnClose() {
  // Several screens close it; the log tells which one did.
  Log::Debug(boost::stacktrace::to_string(boost::stacktrace::stacktrace()), "ShopDetailPopup2019Behaviour");
  Context()->EventTracking().SendShopClose();
}

void ShopDetailPopup2019Behaviour::ShowContainers(const DropChances::Containers& containers) {
  // at(0) throws for an empty list, so callers must pass at least one container;
  // GenerateTrainParts relies on this having run when it takes front(). The look comes from the
  // first container, while the chances take in all of them.
  InitTypeStates(*containers.at(0));
  InitProbabilities(containers);
  GenerateTrainParts(containers);
}

void ShopDetailPopup2019Behaviour::InitProbabilities(const DropChances::Containers& containers) {
  const DropChances::Percents chances = DropChances::OfTrains(containers, Context()->Definitions());
  for (std::size_t rarity = 0; rarity < chances.size(); ++rarity) {
    // at() throws if the template has fewer labels than there are chances.
    TrainProbability.at(rarity)->Value = std::to_string(chances[rarity]) + "%";
  }
}

void ShopDetailPopup2019Behaviour::InitTypeStates(const ContainerDefinition& container) {
  const auto type = container.ContainerTypeId();
  OfferDisplay::Tint(BackgroundImages, type->BackgroundColor());
  ContainerImage->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  TrainPartsStateMachine->SetState(container.IsTrainPartsOnlyContainer() ? PartsState : TrainState);
  AllDropsInfoText->SetActive(!container.IsTrainPartsOnlyContainer());
}

void ShopDetailPopup2019Behaviour::GenerateTrainParts(const DropChances::Containers& containers) {
  // Comes before the early return, so that rows of the container shown before do not remain when
  // this one has no parts.
  _partRows.ReturnAll();
  const ContainerDefinition& first = *containers.front();
  TrainPartsInfoPanel->SetActive(first.HasAnyTrainParts());
  if (!first.HasAnyTrainParts()) return;

  const DropChances::Percents chances = DropChances::OfParts(containers);
  std::vector<std::int32_t> counts = Context()->GetModel<IShopModel>()->CalculateContainerPartsCount(first);
  // The chances cover all containers, the counts the first one alone, so the lists can differ in
  // length. Padding with zeros keeps counts[place] in range: with five chances and three counts,
  // places 3 and 4 get 0 and their rows show no count.
  counts.resize(chances.size());
  for (std::size_t place = 0; place < chances.size(); ++place) {
    // Place 0 is rarity 1, hence the + 1 below. A chance of 15 with a count of 4 at place 2 gives
    // both panels a row for rarity 3 with "15%" and "4x"; a chance of 0 gives no row.
    if (chances[place] == 0) continue;
    for (const auto& panel : {TrainPartsPanel, TrainPartsLocomotivePanel})
      _partRows.Take(panel, TrainPartPrefab).Init(static_cast<std::int32_t>(place) + 1, chances[place], counts[place]);
  }
}

void ShopDetailPopup2019Behaviour::RefreshRemainingTime() {
  // Nothing to do without an offer or for one with a price: here just a free offer has a waiting
  // time.
  if (!_offer || _offer->PriceArticleAmount != 0) return;
  const bool isWaiting = IsCoolingDown(*_offer, *Context());
  CollectStateMachine->CheckAndSetState(isWaiting ? AvailableInState : CollectState);
  if (isWaiting) ShopOfferUtils::RefreshPriceText(RemainingTimeText, *_offer, *Context());
}

void ShopDetailPopup2019Behaviour::OnBuyButtonClicked() {
  // The checks come before the payment, so none is asked for when one of them fails.
  if (!ShopPayment::CheckStock(*Context(), _offer->Price())) return;
  if (!Context()->GetModel<IShopModel>()->IsOfferContainerAvailable(_offer->Id, Context()->ServerTime())) {
    FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI179"));
  } else if (ShopPayment::CheckDepot(*Context())) {
    // The callback holds a copy of the id and calls a static method, so it needs neither this
    // popup nor its _offer when the payment is done.
    ShopPayment::PayOrWatch(*Context(), _offer->Price(), VideoRewardType::OfferContainer,
                            [id = _offer->Id] { Buy(id); });
  }
}

void ShopDetailPopup2019Behaviour::Buy(std::int32_t offerId) {
  // The command can still be refused after the earlier checks; the shop then stays as it is, and
  // the player gets the same notice as for an unavailable offer.
  if (!Context()->ProcessCommand(BuyContainerInput{offerId, 1}))
    return FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate("GUI179"));
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_purchase);

  // The turntable closes the shop; its way back waits until the player leaves it for good.
  ShopPopup2019Behaviour& shop = *Context()->PopupManager->Get<ShopPopup2019Behaviour>();
  // Tab and way back are copied before the shop's close action is emptied below. Once emptied, it
  // cannot run when the turntable closes the shop; the copy is handed to the shop that opens
  // afterwards.
  const auto reopen = [tab = shop.GetSelectedCategory(), wayBack = shop.OnCloseAction()] {
    Context()->ScreenNavigatorManager->NavigateToShop(tab, wayBack);
  };
  shop.SetOnCloseAction({});
  Context()->ScreenNavigatorManager->NavigateToTurntableContainer(reopen);
  Context()->PopupManager->Get<TurntableContainerPopupBehaviour>()->WaitForTrainContainer(offerId);
}
