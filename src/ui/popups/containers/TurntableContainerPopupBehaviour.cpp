/*
 * Runs the UI around the turntable stage while containers are dropped and opened, then picks the
 * button that continues or ends the round. ResetUI clears the screen between steps, and each later
 * step shows only what it needs. _lastBoughtTrainOfferId links the rounds: WaitForTrainContainer
 * sets it, the repeat purchase reads it, and 0 means that there is nothing to repeat. A repeat
 * goes from BuyNextButtonClicked, through a confirmation if it costs gems, to BuyNext, which waits
 * for a container again.
 */
#include "ui/popups/containers/TurntableContainerPopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/payment/PaymentConfirmationManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/IfUnchanged.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/InputManager.h"
#include "app/settings/RateBoxManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/ui/Canvas.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/shop/ShopCommands.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/game/screens/InputManagerBehaviour.h"
#include "ui/framework/input/GameStandaloneInputModule.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/hud/containers/TurntableUIContainerListBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

void TurntableContainerPopupBehaviour::Init(engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  // The stage reaches this popup through ITurntableContainerPrefabUI, so it is handed over before
  // the stage is used further.
  stage.SetContainerUI(this);
  stage.SwitchToEmpty();
  ContainerList->Init(stage);
  ResetUI();
  // This has to follow ResetUI, which hides the loading panel.
  LoadingPanel->ShowAfterDelay();
  // Removing the handler first keeps a second Init without a close from registering it twice.
  UnregisterEvent<&TurntableContainerPopupBehaviour::OnSpecialOfferPurchased>();
  RegisterEvent<&TurntableContainerPopupBehaviour::OnSpecialOfferPurchased>();
}

void TurntableContainerPopupBehaviour::OnClose() {
  Object().SetAsFirstSibling();
  UnregisterEvent<&TurntableContainerPopupBehaviour::OnSpecialOfferPurchased>();
  // Without this, the next opening could offer a repeat of a purchase from this one.
  ClearLastBoughtTrainOfferId();
  ResetUI();
  TurntableWorldScreenBehaviour::Stage().SwitchToEmpty();
  Context()->RateBoxManager->CheckAndTryToOpenRateBox();
  // The member is emptied before the call, so the callback does not run a second time for the same
  // Init.
  std::exchange(_onClose, {})();
}

void TurntableContainerPopupBehaviour::ResetUI() {
  // A collect button due on the next tick would otherwise appear on the cleared screen.
  Unschedule<&TurntableContainerPopupBehaviour::ShowCollectButton>();
  InfoPanel->Object().SetActive(false);
  HideLoadingPanel();
  HideContainerList();
  HideTapToOpenText();
  HideArticles();
  DeactivateFullscreenTapToOpenButton();
  HideCloseButton();

  CollectButton->Init(ButtonStyle::ImportantLarge,
                      engine::Bind<&TurntableContainerPopupBehaviour::CollectAndClose>(this));
  CollectButton->SetContent(LocalizationProvider::Translate("GUI004"));
  // The button is both disabled and hidden here, and ShowCollectButton undoes both.
  CollectButton->Disable();
  CollectButton->Object().SetActive(false);
  OpenNextButton->OnClick.Set(engine::Bind<&TurntableContainerPopupBehaviour::NextButtonClicked>(this));
  OpenNextButton->Object().SetActive(false);
  BuyNextButton->OnClick.Set(engine::Bind<&TurntableContainerPopupBehaviour::BuyNextButtonClicked>(this));
  BuyNextButton->Object().SetActive(false);
}

void TurntableContainerPopupBehaviour::ContainerReceivedInGame() {
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  stage.DropContainer(false);
  // If the drop did not bring the stage into its container state, there is nothing to open, so the
  // player gets the close button.
  if (!stage.IsContainerState()) ShowCloseButton();
}

void TurntableContainerPopupBehaviour::WaitForTrainContainer(std::int32_t lastTrainOfferId) {
  _lastBoughtTrainOfferId = lastTrainOfferId;
  ShowCloseButton();
  LoadingPanel->ShowAfterDelay();
}

engine::Ref<TurntableInfoPanelBehaviour> TurntableContainerPopupBehaviour::GetTrainInfoPanel() { return InfoPanel; }
void TurntableContainerPopupBehaviour::ShowTrainInfoPanel() { InfoPanel->Object().SetActive(true); }
void TurntableContainerPopupBehaviour::HideLoadingPanel() { LoadingPanel->Hide(); }
void TurntableContainerPopupBehaviour::ShowContainerList() { ContainerList->Show(); }
void TurntableContainerPopupBehaviour::HideContainerList() { ContainerList->Hide(); }

void TurntableContainerPopupBehaviour::HideArticles() { ArticlesPanel->Hide(); }

void TurntableContainerPopupBehaviour::ShowArticles(const std::vector<ArticleVO>& articles, bool) {
  ArticlesPanel->Show(articles);
}

// Containers already received come first, then a repeat of the last purchase, and only then the
// collect button. For example, with no further container and a last offer id of 0, both tests fail
// and the collect button appears on the next tick.
void TurntableContainerPopupBehaviour::ShowOpenNextContainerButton() {
  Log::Warning("Show open next button", "TurntablePopup");
  if (TurntableWorldScreenBehaviour::Stage().IsNextContainer()) return ShowNextButton();
  if (IsNextTrainOfferAvailable()) return ShowBuyNextButton();
  ScheduleOnNextTick<&TurntableContainerPopupBehaviour::ShowCollectButton>();
}

// Chooses the button anew after something changed, but only if one of the three is already up.
// Otherwise a refresh in the middle of an opening would bring up a button too early. While the
// collect button is still waiting for its tick, none is active, so the refresh does nothing and
// the tick goes ahead.
void TurntableContainerPopupBehaviour::RefreshOpenNextContainerButton() {
  const std::array<engine::SceneObject*, 3> buttons{&OpenNextButton->Object(), &BuyNextButton->Object(),
                                                    &CollectButton->Object()};
  if (std::ranges::none_of(buttons, &engine::SceneObject::IsActive)) return;
  // All three are hidden because the new choice may fall on a different one.
  for (engine::SceneObject* button : buttons) button->SetActive(false);
  ShowOpenNextContainerButton();
}

// A repeat needs a remembered offer, enough of the price article, an offer that the shop still has
// available, and room in the depot. The price may use up the whole stock: at a price of 50,
// holding 50 is enough and 49 is not.
bool TurntableContainerPopupBehaviour::IsNextTrainOfferAvailable() const {
  if (_lastBoughtTrainOfferId == 0) return false;
  const auto offer = Context()->Definitions().Get<OfferContainerDefinition>(_lastBoughtTrainOfferId);
  return Context()->GetModel<IWarehouseModel>()->GetAmount(offer->PriceArticleId) >= offer->PriceArticleAmount &&
         Context()->GetModel<IShopModel>()->IsOfferContainerAvailable(offer->Id, Context()->ServerTime()) &&
         !Context()->GetModel<ITrainModel>()->IsDepotLimitReached();
}

void TurntableContainerPopupBehaviour::ShowNextButton() {
  OpenNextButton->Object().SetActive(true);
  OpenNextButton->Object().GetComponentInChildren<engine::Text>(true)->Value =
      LocalizationProvider::Translate("GUI145", TurntableWorldScreenBehaviour::Stage().ContainersCount());
}

void TurntableContainerPopupBehaviour::ShowBuyNextButton() {
  const auto offer = Context()->Definitions().Get<OfferContainerDefinition>(_lastBoughtTrainOfferId);
  BuyNextButton->Object().SetActive(true);
  // The number is what one purchase contains, not what is waiting on the stage: an offer that
  // lists three containers passes 3.
  BuyNextButton->Object().GetComponentInChildren<engine::Text>()->Value =
      LocalizationProvider::Translate("GUI145", static_cast<int>(offer->Containers().size()));
  BuyNextButtonArticleIcon->Sprite = Context()->AssetManager->GetArticleSprite(offer->PriceArticleId);
  BuyNextButtonArticleAmount->Value = std::to_string(offer->PriceArticleAmount);
  ShowCollectButton();  // nobody has to buy in order to get away
}

void TurntableContainerPopupBehaviour::ShowCollectButton() {
  CollectButton->Object().SetActive(true);
  CollectButton->Enable();
}

void TurntableContainerPopupBehaviour::NextButtonClicked() {
  Log::Warning("Next clicked", "TurntablePopup");
  // The reset comes first, because it would hide whatever the stage shows in answer to the click.
  ResetUI();
  TurntableWorldScreenBehaviour::Stage().OnNextContainerClicked();
}

// Filters out stray taps, then lets the price choose the path: gems go through a confirmation,
// while other articles are spent at once.
void TurntableContainerPopupBehaviour::BuyNextButtonClicked() {
  // Impatient taps mean the box: they begin before the button can be seen, and go on from there.
  if (BuyNextButton->GetComponent<engine::CanvasGroup>()->Alpha < 1 ||
      Context()->InputManager->ActiveBehaviour->InputModule().IsSecondOfTwoClicks())
    return;
  // The confirmation may be answered later, and BuyNext reads the id only when it runs. Closing
  // the popup or buying a special offer sets that id to 0 in the meantime, so the purchase is tied
  // to the id as it was at the click.
  const auto lastOffer = [this] { return _lastBoughtTrainOfferId; };
  const auto buy = engine::Delegate<>(IfUnchanged(lastOffer, [this] { BuyNext(); })).OwnedBy(this);
  const ArticleVO price = Context()->Definitions().Get<OfferContainerDefinition>(_lastBoughtTrainOfferId)->Price();
  if (price.Id == SpecialArticles::Gems) {
    Context()->PaymentConfirmationManager->PayWithGems(price.Amount, buy);
  } else {
    buy();
  }
}

void TurntableContainerPopupBehaviour::BuyNext() {
  // On a refusal the round stays as it is and the buttons are chosen again, since the stock, the
  // offer or the depot may have changed.
  if (!Context()->ProcessCommand(BuyContainerInput{_lastBoughtTrainOfferId, 1})) {
    return RefreshOpenNextContainerButton();
  }
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::container_purchase);
  // The reset must precede WaitForTrainContainer, which shows the close button and the loading
  // panel that the reset hides.
  ResetUI();
  // Passing the same id on keeps it, so the offer can be repeated again after this container.
  WaitForTrainContainer(_lastBoughtTrainOfferId);
  TurntableWorldScreenBehaviour::Stage().SwitchToEmpty();
}

void TurntableContainerPopupBehaviour::CollectAndClose() {
  OnClosePopup();
  TriggerEventAsync(ContainerModel::OnContainersClaimed{});
}

// With the id at 0, the next choice of button is between opening another container and collecting.
void TurntableContainerPopupBehaviour::OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent&) {
  ClearLastBoughtTrainOfferId();
  ShowCloseButton();
}
