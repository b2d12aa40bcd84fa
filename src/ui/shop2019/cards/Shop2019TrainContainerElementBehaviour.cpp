/*
 * Runs the card of an offer for a train container. Init draws the fixed parts from the offer and
 * its first container, then leaves the choice of state to RefreshRemainingTime, which Update
 * repeats so that a cool-down can end or a level be reached while the card is open. A click goes
 * to the train roulette, or to the detail popup when the offer doesn't hold exactly one container.
 */
#include "ui/shop2019/cards/Shop2019TrainContainerElementBehaviour.h"

#include <fmt/format.h>

#include "app/badges/NotificationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/shop/ShopModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/game/conditions/ShopOfferUtils.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "ui/shop2019/ShopDetailPopup2019Behaviour.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "ui/shop2019/rewards/ShopPriceElementBehaviour.h"

// Only warns, and the card is still built from the first container.
void WarnOfSeveralContainers(const OfferContainerDefinition& offer) {
  if (offer.Containers().size() <= 1) return;
  Log::Warning(
      fmt::format("Shop offer {} contains more than one container. That's not supported by Shop UI.", offer.Id));
}

bool IsCoolingDown(const OfferContainerDefinition& offer, const PresentationContext& context) {
  // An offer with id 0 is never treated as cooling down, and the model isn't asked about it.
  return offer.Id != 0 && context.GetModel<IShopModel>()->GetRemainingTimeToOfferContainerAvailable(
                              offer.Id, context.ServerTime()) > TimeSpan::Zero();
}

void Shop2019TrainContainerElementBehaviour::Init(const Row<OfferContainerDefinition>& offer) {
  _offer = offer;
  WarnOfSeveralContainers(*offer);
  InitTypeStates();
  OfferDisplay::SetTitle(Name, LocalizationProvider::Translate(offer->LocaKey, offer->PriceArticleAmount), offer->Id,
                         *Context());
  FreeImage->SetActive(ArticleExtensions::IsFree(offer->Price()) || ArticleExtensions::IsFreeWithVideo(offer->Price()));
  PriceElement->Init(*offer);
  BuyButton->OnClick.Set(engine::Bind<&Shop2019TrainContainerElementBehaviour::OnBuyButtonClicked>(this));
  // The price was just drawn, so its state is set before the refresh. The last branch of
  // RefreshRemainingTime then finds it active and doesn't draw the price a second time.
  ClaimPriceStateMachine->SetState(PriceState);
  RefreshRemainingTime();
  InitNotificationBubble();
}

void Shop2019TrainContainerElementBehaviour::Update() {
  // Without an offer there is nothing to refresh, as Update may come before Init.
  if (_offer) RefreshRemainingTime();
}

bool Shop2019TrainContainerElementBehaviour::HasId(std::int32_t id) const { return _offer->Id == id; }

bool Shop2019TrainContainerElementBehaviour::IsUnderLevelRequirement() const {
  return Context()->GetModel<IPlayerModel>()->Level() < _offer->MinPlayerLevel;
}

void Shop2019TrainContainerElementBehaviour::InitTypeStates() {
  // The offer has to hold at least one container, since at(0) throws on an empty list.
  const auto container = Context()->Definitions().Get<ContainerDefinition>(_offer->Containers().at(0));
  const auto type = container->ContainerTypeId();
  OfferDisplay::Tint(BackgroundImages, type->BackgroundColor());
  ContainerImage->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  TrainPartsStateMachine->SetState(container->IsTrainPartsOnlyContainer() ? PartsState : TrainState);
}

void Shop2019TrainContainerElementBehaviour::InitNotificationBubble() {
  if (!NotificationBubble) return;
  // The bubble is for an offer that the player can open right now and hasn't seen yet: level
  // reached, priced in keys, not cooling down and enough keys in the warehouse.
  const bool isNews =
      !IsUnderLevelRequirement() && !Context()->NotificationManager->HasSeenOffer(*_offer) &&
      _offer->PriceArticleId == SpecialArticles::Keys &&
      Context()->GetModel<IShopModel>()->IsOfferContainerAvailable(_offer->Id, Context()->ServerTime()) &&
      Context()->GetModel<IWarehouseModel>()->HasEnough(_offer->Price());
  NotificationBubble->SetActive(isNews);
  // Marked only when the bubble was really shown. An offer the player can't afford yet stays
  // unseen and can still get its bubble on a later Init.
  if (isNews) Context()->NotificationManager->MarkOfferAsSeen(*_offer);
}

void Shop2019TrainContainerElementBehaviour::RefreshRemainingTime() {
  StateMachineComponent& states = *ClaimPriceStateMachine;
  const bool isForVideo = ArticleExtensions::IsFreeWithVideo(_offer->Price());
  // The order of the branches is the rule: the level lock hides a cool-down, and a cool-down hides
  // the claim, video and price states. A free offer that is cooling down thus shows its time and
  // not the claim button.
  if (IsUnderLevelRequirement()) {
    states.CheckAndSetState(UnlocksAtState);
    UnlocksAtText->Value = LocalizationProvider::Translate("GUI078", _offer->MinPlayerLevel);
  } else if (IsCoolingDown(*_offer, *Context())) {
    states.CheckAndSetState(isForVideo ? VideoAvailableState : AvailableState);
    // Both texts are renewed whichever of the two states is active, so neither holds an old time.
    ShopOfferUtils::RefreshPriceText(RemainingTime, *_offer, *Context());
    ShopOfferUtils::RefreshPriceText(RemainingTimeVideo, *_offer, *Context());
  } else if (ArticleExtensions::IsFree(_offer->Price())) {
    states.CheckAndSetState(ClaimState);
  } else if (isForVideo) {
    states.CheckAndSetState(VideoState);
  } else if (!states.IsStateActive(PriceState)) {
    // Reached only on the way back from another state, so the price isn't rebuilt on every update.
    states.SetState(PriceState);
    PriceElement->Init(*_offer);  // it showed the time of the cool-down
  }
}

void Shop2019TrainContainerElementBehaviour::OnBuyButtonClicked() {
  // The button's handler is set whatever the level, so the lock has to be checked here as well.
  if (IsUnderLevelRequirement()) return;
  ScreenNavigatorManager& navigator = *Context()->ScreenNavigatorManager;
  PopupManager& popups = *Context()->PopupManager;
  // Comes before the count of containers is checked, so a free tutorial offer goes straight to the
  // roulette and the shop popup isn't asked to step aside.
  if (ShopOfferUtils::IsFreeInTutorial(*_offer, *Context())) return navigator.NavigateToTrainRoulette(_offer);
  if (_offer->Containers().size() != 1) return popups.Open<ShopDetailPopup2019Behaviour>()->Init(_offer);

  // The shop popup steps aside for its train category, and what StepAside returns goes along with
  // the navigation. The roulette popup is told which offer to wait for only after that.
  navigator.NavigateToTrainRoulette(_offer, popups.Get<ShopPopup2019Behaviour>()->StepAside(ShopCategoryOrder::Train));
  popups.Get<TrainRoulettePopupBehaviour>()->WaitForTrainContainer(_offer->Id);
}
