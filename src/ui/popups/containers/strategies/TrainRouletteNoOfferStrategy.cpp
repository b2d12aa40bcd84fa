/*
 * Shows what the turntable's next container may hold. Opening spins the strip over the possible
 * trains and parts, and collecting closes the popup once no summary popup is visible, trying again
 * through the scheduler until then. Dispose puts the roulette frame back and drops a retry that is
 * still waiting.
 */
#include "ui/popups/containers/strategies/TrainRouletteNoOfferStrategy.h"

#include "app/presentation/TurntablePresenter.h"
#include "model/shop/ShopUtils.h"
#include "ui/hud/PanelBehaviourBase.h"
#include "ui/hud/containers/IRoulette.h"
#include "ui/popups/containers/SummaryPopupBehaviour.h"
#include "ui/popups/containers/TrainRoulettePopupBehaviour.h"

void TrainRouletteNoOfferStrategy::ShowOffer() {
  UpdateRouletteItems();
  _popup->HidePanels();
}

void TrainRouletteNoOfferStrategy::UpdateRouletteItems() {
  std::vector<ItemVO> items;
  if (const auto container =
          Context.Definitions().Find<ContainerDefinition>(Context.TurntablePresenter->NextContainer().ContainerId)) {
    ShopUtils::GetPossibleTrains(*container, items, Context.GameModel());
    std::ranges::copy(ShopUtils::GetPossibleParts(*container, Context.GameModel()), std::back_inserter(items));
  }

  engine::SceneObject& frame = _popup->TrainRoulettePanelBase->Object();
  // Read before SetActive, so that the default animation plays just when the frame goes from
  // hidden to shown.
  const bool wasShown = frame.IsActiveSelf();
  // With 0 or 1 possible item there is nothing to choose between, so the frame hides and the
  // roulette keeps its old content; 2 are enough to spin.
  frame.SetActive(items.size() > 1);
  if (!frame.IsActiveSelf()) return;
  _popup->Roulette->Init(items, items, 0);
  if (!wasShown) _popup->TrainRoulettePanelBase->PlayDefaultAnim(true);
  _popup->Roulette->StartShuffleAnimation();
}

void TrainRouletteNoOfferStrategy::OnCollectButtonClicked() {
  if (!Context.PopupManager->IsVisible<SummaryPopupBehaviour>()) return _popup->OnClosePopup();
  Context.Scheduler()->ScheduleOnce(engine::Bind<&TrainRouletteNoOfferStrategy::OnCollectButtonClicked>(this), 0.0);
}

void TrainRouletteNoOfferStrategy::Dispose() {
  _popup->TrainRoulettePanelBase->Object().SetActive(true);
  Context.Scheduler()->Unschedule(engine::Bind<&TrainRouletteNoOfferStrategy::OnCollectButtonClicked>(this));
}
