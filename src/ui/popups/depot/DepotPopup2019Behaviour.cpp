/*
 * Lists the trains of the selected region as cards and rebuilds the list when something changes.
 * Region tabs, mass dismantling and the train info popup all lead back to UpdateSelectedRegion. A
 * tap on a card opens the info popup, with the player's trains of that kind or with the bare
 * definition.
 */
#include "ui/popups/depot/DepotPopup2019Behaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/presentation/TrainPresenter.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "ui/popups/depot/MassDismantleButtonBehaviour.h"
#include "utils/scene/ObjectPool.h"

void DepotPopup2019Behaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RegionTabsPanel->Init(engine::Bind<&DepotPopup2019Behaviour::SelectRegion>(this),
                        Context()->GetModel<IPlayerModel>()->Region()->Ordering);
  // Fills the list on opening, whether or not the tabs report their first selection.
  UpdateSelectedRegion();
  MassDismantleButton->SetOnDismantleAction(engine::Bind<&DepotPopup2019Behaviour::UpdateSelectedRegion>(this));
}

void DepotPopup2019Behaviour::SelectRegion(int) {
  UpdateSelectedRegion();
  // Scrolls back to the start for a new region. Refreshes after an upgrade or a dismantling skip
  // this and keep the player's place.
  ContentLayoutGroup->GetRect().SetAnchoredPosition({0, 0});
}

void DepotPopup2019Behaviour::UpdateSelectedRegion() {
  _trainItems.ReturnAll();
  TrainPresenter& presenter = *Context()->TrainPresenter;
  // Has to precede SortedTrains and GetGroup, which are read for the region chosen here.
  presenter.RecalculateGroups(RegionTabsPanel->SelectedRegion());

  for (const CompositeTrainId& id : presenter.SortedTrains()) {
    const auto definition = Context()->Definitions().Get<TrainDefinition>(id.DefinitionId);
    const TrainList trains = presenter.GetGroup(id);
    // An empty group is a kind the player lacks: its card goes under the other parent and gets the
    // other click handler.
    auto& card = _trainItems.Take(trains.empty() ? NotOwnedTrainItemParent : TrainItemParent, TrainItemPrefab);
    if (trains.empty()) {
      card.Init(definition, trains, {}, engine::Bind<&DepotPopup2019Behaviour::OnNotOwnedTrainItemClick>(this), true);
    } else {
      card.Init(definition, trains, engine::Bind<&DepotPopup2019Behaviour::OnOwnedTrainItemClick>(this), {}, true);
    }
  }

  // Judged by the cards under the parent, so it must follow the loop. The layout is rebuilt last,
  // when cards and visibility are settled.
  const bool areSomeMissing = !NotOwnedTrainItemParent->Object().Children().empty();
  NotOwnedTrainItemParent->Object().SetActive(areSomeMissing);
  OwnedTrainsSeparator->SetActive(areSomeMissing);
  engine::RebuildLayout(ContentLayoutGroup->GetRect());
}

void DepotPopup2019Behaviour::OnOwnedTrainItemClick(const TrainList& trains) {
  Context()->PopupManager->Open<DepotTrainInfoPopup2019Behaviour>()->InitWithInstances(
      trains, engine::Bind<&DepotPopup2019Behaviour::UpdateSelectedRegion>(this));
}

void DepotPopup2019Behaviour::OnNotOwnedTrainItemClick(const Row<TrainDefinition>& definition) {
  Context()->PopupManager->Open<DepotTrainInfoPopup2019Behaviour>()->InitWithDefinition(
      *definition, engine::Bind<&DepotPopup2019Behaviour::UpdateSelectedRegion>(this));
}
