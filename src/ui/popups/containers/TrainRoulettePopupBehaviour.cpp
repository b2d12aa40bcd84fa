/*
 * Leads the player from the preview of a container to its prize and on to collecting it. Each Init
 * overload picks a strategy for the source of the offer and hands it to Begin, and the strategy
 * fills the panels and the roulette. From there _phase steers: Preview until something is bought,
 * Waiting until a container is there, Revealing while the roulette stops and the stage drops it,
 * and Opened once it has been shown. DropContainerAfterSpin is the way into Revealing, and most
 * late callbacks check the phase before they act.
 */
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/screens/TutorialManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/definitions/OfferContainerDefinition.h"
#include "model/events/EventData.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/popups/LoadingPanelBehaviour.h"
#include "ui/hud/PanelBehaviourBase.h"
#include "ui/hud/containers/ContainerInfoPanelProxy.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/hud/containers/TrainLuckyRoulettePanelBehaviour.h"
#include "ui/hud/containers/TrainRoulettePanelBehaviour.h"
#include "ui/hud/containers/TurntableArticlesPanelBehaviour.h"
#include "ui/hud/containers/TurntableInfoPanelBehaviour.h"
#include "ui/hud/player/SpecialArticleIndicatorBehaviour.h"
#include "ui/popups/containers/SummaryPopupBehaviour.h"
#include "ui/popups/containers/strategies/TrainRouletteContainerPopupStrategy.h"
#include "ui/popups/containers/strategies/TrainRouletteDailyOfferPopupStrategy.h"
#include "ui/popups/containers/strategies/TrainRouletteEventOfferPopupStrategy.h"
#include "ui/popups/containers/strategies/TrainRouletteMarkerOfferPopupStrategy.h"
#include "ui/popups/containers/strategies/TrainRouletteNoOfferStrategy.h"
#include "ui/popups/containers/strategies/TrainRoulettePopupStrategy.h"
#include "ui/popups/containers/strategies/TrainRouletteSpecialOfferPopupStrategy.h"
#include "world/turntable/TurntableCameraBehaviour.h"
#include "world/turntable/TurntableWorldScreenBehaviour.h"

namespace {

/// The card that stands for what is in a container; none for an empty one.
std::optional<ItemVO> PrizeOf(const ContainerVO& container) {
  // A train goes before the reward, and of a reward with several items the first one stands for
  // all.
  if (container.Train) return ItemVO{ItemType::Train, container.Train->DefinitionId, 1};
  if (container.Reward.IsEmpty()) return {};
  return container.Reward[0];
}

}  // namespace

// The strategy's ShowOffer has already moved the phase on to Waiting when the drop is asked for.
// With no unopened container the drop does nothing, and the popup goes on waiting.
void TrainRoulettePopupBehaviour::Init(engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteNoOfferStrategy>(*Context()), std::move(onClose));
  DropContainerAfterSpin(false);
}

void TrainRoulettePopupBehaviour::Init(const Shared<SpecialOffer>& offer, engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteSpecialOfferPopupStrategy>(*Context(), offer), std::move(onClose));
  Context()->EventTracking().SendShopOpen(
      ShopOpenEvent::CreateSpecialOfferContainerDetail(offer->TrackingReferenceId()));
}

void TrainRoulettePopupBehaviour::Init(const Row<OfferContainerDefinition>& offer, engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteContainerPopupStrategy>(*Context(), offer), std::move(onClose));
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateContainerDetail(offer->Id));
}

void TrainRoulettePopupBehaviour::Init(const Shared<ShopDailyOfferItemSessionData>& offer, engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteDailyOfferPopupStrategy>(*Context(), offer), std::move(onClose));
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateDailyOfferContainerDetail(offer->Slot));
}

void TrainRoulettePopupBehaviour::Init(const Row<EventShopItemDefinition>& offer, const Shared<EventShopData>& data,
                                       engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteEventOfferPopupStrategy>(*Context(), offer, data), std::move(onClose));
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateEventContainerDetail(offer->EventId, offer->Slot));
}

void TrainRoulettePopupBehaviour::Init(const Shared<MarketOfferData>& offer, engine::Delegate<> onClose) {
  Begin(MakeShared<TrainRouletteMarkerOfferPopupStrategy>(*Context(), offer), std::move(onClose));
}

void TrainRoulettePopupBehaviour::Begin(Shared<TrainRoulettePopupStrategy> strategy, engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  _strategy = std::move(strategy);
  // Has to come before the strategy's Init, which fills whichever roulette is in use and may
  // switch to the lucky one.
  ShowRegularRoulette();
  _strategy->Init(*this);
}

void TrainRoulettePopupBehaviour::OnEnable() { RegisterEvent<&TrainRoulettePopupBehaviour::OnRouletteStopping>(); }

void TrainRoulettePopupBehaviour::OnDisable() { UnregisterEvent<&TrainRoulettePopupBehaviour::OnRouletteStopping>(); }

void TrainRoulettePopupBehaviour::OnClose() {
  // A CollectArticles still waiting for its flight would otherwise resume after the strategy is
  // gone and use it in CollectContainers.
  StopAllRoutines();
  // The member is cleared before Dispose runs, so the collect action of the summary finds no
  // strategy and does nothing.
  if (_strategy) std::exchange(_strategy, nullptr)->Dispose();
  Object().SetAsFirstSibling();
  Context()->EventTracking().SendShopClose();
  std::exchange(_onClose, {})();
}

// Points Roulette at the panel that is switched on, so spinning and stopping need not ask which of
// the two it is.
void TrainRoulettePopupBehaviour::UseRoulette(bool isLucky) {
  TrainRoulettePanel->Object().SetActive(!isLucky);
  LuckyRoulettePanel->Object().SetActive(isLucky);
  Roulette = isLucky ? engine::Ref<IRoulette>(LuckyRoulettePanel) : engine::Ref<IRoulette>(TrainRoulettePanel);
}

// Runs at the start of a strategy and again when one calls its own Init after collecting, so it
// has to undo whatever a reveal has left on the screen and the stage.
void TrainRoulettePopupBehaviour::InitUI() {
  _phase = Phase::Preview;
  ResetUI();
  TurntablePrefabBehaviour& stage = TurntableWorldScreenBehaviour::Stage();
  stage.SetContainerUI(this);
  stage.SwitchToEmpty();
  stage.TurntableCamera->SetMaxZoom(1);
  stage.TurntableCamera->ZoomOut();
  for (const auto& indicator : ArticleIndicators) indicator->RefreshArticleAmount();
  ShowRoulettePanel();
  ShowContainerInfoPanel(true);
  ShowCloseButton();
}

void TrainRoulettePopupBehaviour::ResetUI() {
  // The container about to be dropped still counts as unopened here. At 1 it is the last, and the
  // button collects directly; at 2 or more it leads to the summary.
  const bool areSeveral = Context()->TurntablePresenter->UnopenedCount() > 1;
  const auto openSummary = engine::Bind<&TrainRoulettePopupBehaviour::OpenSummary>(this);
  HideLoadingPanel();
  TrainInfoPanel->Object().SetActive(false);
  ArticlesPanel->Hide();
  TrainPartsPanel->SetActive(false);
  HideCloseButton();

  CollectButton->Init(areSeveral ? ButtonStyle::NeutralLarge : ButtonStyle::ImportantLarge,
                      areSeveral ? openSummary : engine::Bind<&TrainRoulettePopupBehaviour::CollectContainers>(this));
  CollectButton->SetContent(LocalizationProvider::Translate(areSeveral ? "GUI1039" : "GUI004"));
  // Stays disabled and hidden until ShowCollectButton brings it back.
  CollectButton->Disable();
  CollectButton->Object().SetActive(false);
  RevealAllButton->Init(ButtonStyle::NeutralLarge, [this] {
    TrainPartsPanel->SetActive(true);
    OpenSummary();
  });
  RevealAllButton->SetContent(LocalizationProvider::Translate("GUI943"));
  RevealAllButton->Object().SetActive(false);
  OpenNextButton->OnClick.Set(engine::Bind<&TrainRoulettePopupBehaviour::OnNextClicked>(this));
  OpenNextButton->Object().SetActive(false);
  QuickSpinButton->OnClick.Set(engine::Bind<&TrainRoulettePopupBehaviour::OnQuickSpinClicked>(this));
  QuickSpinButton->Object().SetActive(false);
}

void TrainRoulettePopupBehaviour::HidePanels() {
  _phase = Phase::Waiting;
  HideCloseButton();
  ShowContainerInfoPanel(false);
  LoadingPanel->ShowAfterDelay();
  TurntableWorldScreenBehaviour::Stage().SwitchToEmpty();
}

void TrainRoulettePopupBehaviour::ShowContainerInfoPanel(bool show) {
  ContainerInfoPanel->Object().SetActive(show);
  ThisIsPreviewText->SetActive(show);
}

void TrainRoulettePopupBehaviour::WaitForTrainContainer(std::int32_t lastTrainOfferId) {
  _lastBoughtTrainOfferId = lastTrainOfferId;
  ShowCloseButton();
}

// Called when containers may have arrived and, with `switchToNext`, when the player asks for the
// next one. The guards come in order: nothing to open, a reveal that must not be interrupted, and
// an opened container that stays on show while its buttons are brought up to date.
void TrainRoulettePopupBehaviour::DropContainerAfterSpin(bool switchToNext) {
  if (Context()->TurntablePresenter->UnopenedCount() == 0) return;
  if (!switchToNext && _phase == Phase::Revealing) return;
  if (!switchToNext && _phase == Phase::Opened) return OnContainerOpened();  // there is one more to offer now
  if (_phase == Phase::Preview) HidePanels();

  // Set before the roulette is told to stop, because Drop ignores a call in any other phase, even
  // one that comes back at once.
  _phase = Phase::Revealing;
  ResetUI();
  TurntableWorldScreenBehaviour::Stage().TurntableCamera->ZoomOut();
  // May switch the roulette's frame off, so the frame is looked at only afterwards.
  _strategy->UpdateRouletteItems();
  const std::optional<ItemVO> prize = PrizeOf(Context()->TurntablePresenter->NextContainer());
  // With no prize to stop on, or no frame to spin in, the container drops without a spin.
  if (!prize || !TrainRoulettePanelBase->Object().IsActiveSelf()) return Drop();
  Roulette->StopAllAndSelectItem(*prize, engine::Bind<&TrainRoulettePopupBehaviour::Drop>(this));
}

void TrainRoulettePopupBehaviour::Drop() {
  // The roulette calls back after its spin, and by then the popup may be closing or the phase may
  // have changed.
  if (IsClosing() || _phase != Phase::Revealing) return;
  QuickSpinButton->Object().SetActive(false);
  TurntableWorldScreenBehaviour::Stage().DropContainer(true);
}

// The shuffle has to be running before the drop is asked for, since that stops it on the prize.
// Passing true gets past the guard that keeps an opened container on show.
void TrainRoulettePopupBehaviour::OnNextClicked() {
  ShowRoulettePanel();
  TurntableWorldScreenBehaviour::Stage().SwitchToEmpty();
  Roulette->StartShuffleAnimation();
  DropContainerAfterSpin(true);
}

void TrainRoulettePopupBehaviour::OnRouletteStopping(const TurntablePresentationEvents::OnRouletteStopping&) {
  if (_phase == Phase::Revealing && !Context()->TutorialManager->IsTutorialActive())
    QuickSpinButton->Object().SetActive(true);
}

void TrainRoulettePopupBehaviour::OnQuickSpinClicked() {
  Roulette->Stop();
  // Hidden at once, so one spin is cut short by a single tap.
  QuickSpinButton->Object().SetActive(false);
}

engine::Ref<TurntableInfoPanelBehaviour> TrainRoulettePopupBehaviour::GetTrainInfoPanel() { return TrainInfoPanel; }
void TrainRoulettePopupBehaviour::ShowTrainInfoPanel() { TrainInfoPanel->Object().SetActive(true); }
void TrainRoulettePopupBehaviour::HideLoadingPanel() { LoadingPanel->Hide(); }

void TrainRoulettePopupBehaviour::ShowRoulettePanel() {
  for (const auto& frame : {TrainRoulettePanelBase, LuckyRoulettePanelBase}) frame->PlayDefaultAnim(true);
}

void TrainRoulettePopupBehaviour::HideRoulettePanel() {
  for (const auto& frame : {TrainRoulettePanelBase, LuckyRoulettePanelBase}) frame->PlayDefaultAnim(false);
}

void TrainRoulettePopupBehaviour::ShowArticles(const std::vector<ArticleVO>& articles, bool animate) {
  ArticlesPanel->Show(articles);
  // With more containers to come, the button keeps the action ResetUI gave it. For the last one it
  // is replaced, so that the articles fly off before the containers are collected.
  if (!animate || Context()->TurntablePresenter->UnopenedCount() > 1) return;
  // The articles are captured by value, as the tap comes long after this call has returned.
  CollectButton->Init([this, articles] { StartRoutine(CollectArticles(articles)); });
  TrainPartsPanel->SetActive(true);
}

// Also runs from DropContainerAfterSpin when another container arrives while one is on show. If
// the count was 0, the collect button is visible by then; with a count of 1 it gives way to the
// buttons for revealing all and for opening the next.
void TrainRoulettePopupBehaviour::OnContainerOpened() {
  _phase = Phase::Opened;
  QuickSpinButton->Object().SetActive(false);
  const std::int32_t waiting = Context()->TurntablePresenter->UnopenedCount();
  if (waiting == 0) return ShowCollectButton();
  CollectButton->Object().SetActive(false);
  RevealAllButton->Object().SetActive(true);
  OpenNextButton->Object().SetActive(true);
  OpenNextButton->Object().GetComponentInChildren<engine::Text>(true)->Value =
      LocalizationProvider::Translate("GUI145", waiting);
}

void TrainRoulettePopupBehaviour::ShowCollectButton() {
  CollectButton->Object().SetActive(true);
  CollectButton->Disable();
  // The button appears disabled and can be pressed from the next tick on, not in the tick that
  // shows it.
  ScheduleOnNextTick<&TrainRoulettePopupBehaviour::EnableCollectButton>();
  RevealAllButton->Object().SetActive(false);
}

void TrainRoulettePopupBehaviour::EnableCollectButton() { CollectButton->Enable(); }

void TrainRoulettePopupBehaviour::OpenSummary() {
  const auto onCollect = [this] {
    // The local copy keeps the strategy alive through the call, which may close this popup and
    // clear the member.
    if (const auto strategy = _strategy) strategy->OnCollectButtonClicked();
  };
  Context()->PopupManager->Open<SummaryPopupBehaviour>()->Init(engine::Delegate<>(onCollect).OwnedBy(this));
}

void TrainRoulettePopupBehaviour::CollectContainers() {
  const auto strategy = _strategy;  // it may close the popup
  strategy->OnCollectButtonClicked();
  // While the summary is open, the containers are left to its own button, which sends the same
  // command and event.
  if (Context()->PopupManager->IsVisible<SummaryPopupBehaviour>()) return;
  Context()->ProcessCommand(RemoveAllContainersInput{});
  TriggerEventAsync(ContainerModel::OnContainersClaimed{});
}

// The articles are taken by value because the routine is suspended during the flight and reads its
// own copy.
engine::Routine TrainRoulettePopupBehaviour::CollectArticles(std::vector<ArticleVO> articles) {
  CollectButton->Disable();
  for (const ArticleVO& article : articles) Context()->ArticleAnimatorManager->AnimateCollect(article);
  co_await engine::Seconds(PartsFlightSeconds);
  // In the 1.5 seconds of the flight a further container may have arrived and its reveal begun.
  // Collecting then would remove it before it was shown.
  if (_phase == Phase::Opened) CollectContainers();
}
