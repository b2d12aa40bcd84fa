#include "ui/popups/depot/DepotPopup2019Behaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/presentation/TrainPresenter.h"
#include "app/presentation/TryProcessCommand.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/player/PlayerModel.h"
#include "model/trains/TrainCommands.h"
#include "ui/framework/dialogs/ConfirmArticlesPopupBehaviour.h"
#include "ui/framework/tabs/RegionTabs.h"
#include "ui/popups/depot/DepotTrainInfoPopup2019Behaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "utils/scene/ObjectPool.h"

void MassDismantleButtonBehaviour::OnEnable() {
  MainButton->OnClick.Set(engine::Bind<&MassDismantleButtonBehaviour::OnMassDismantleButtonClicked>(this));
  RegisterEvent<&MassDismantleButtonBehaviour::OnPopupClosed>();
  RefreshState();
}

void MassDismantleButtonBehaviour::OnDisable() { UnregisterEvent<&MassDismantleButtonBehaviour::OnPopupClosed>(); }

void MassDismantleButtonBehaviour::RefreshState() {
  const std::size_t count = Context()->GetModel<ITrainModel>()->GetAllTrainsToDismantle().size();
  TrainsCount->Value = fmt::format("{}x", count);
  MainButton->Interactable = count > 0;
}

void MassDismantleButtonBehaviour::OnMassDismantleButtonClicked() {
  Context()->PopupManager->Open<ConfirmArticlesPopupBehaviour>()->Show(
      "GUI008", "GUI165", "GUI016", Context()->GetModel<ITrainModel>()->PredictArticlesFromMassDismantle(),
      engine::Bind<&MassDismantleButtonBehaviour::OnMassDismantleConfirmed>(this));
}

void MassDismantleButtonBehaviour::OnMassDismantleConfirmed() {
  const auto model = Context()->GetModel<ITrainModel>();
  const TrainList trains = model->GetAllTrainsToDismantle();
  DismantleTrainsInput input;
  for (const Shared<TrainData>& train : trains) input.TrainIds.push_back(train->Session->InstanceId);

  if (!trains.empty() && TryProcessCommand(*Context(), input)) {
    for (const Shared<TrainData>& train : trains) {
      for (const ArticleVO& parts : model->StatCalculator().GetArticlesFromDismantle(*train)) {
        Context()->ArticleAnimatorManager->AnimateCollect(parts);
      }
    }
  }
  RefreshState();
  _onMassDismantle();
}

void DepotPopup2019Behaviour::OnOpenPopup(const PopupArgs& args) {
  GamePopupBehaviour::OnOpenPopup(args);
  RegionTabsPanel->Init(engine::Bind<&DepotPopup2019Behaviour::SelectRegion>(this),
                        Context()->GetModel<IPlayerModel>()->Region()->Ordering);
  UpdateSelectedRegion();
  MassDismantleButton->SetOnDismantleAction(engine::Bind<&DepotPopup2019Behaviour::UpdateSelectedRegion>(this));
}

void DepotPopup2019Behaviour::UpdateSelectedRegion() {
  ObjectPool::ReturnInstancesToPool(std::exchange(_trainItems, {}), TrainItemPrefab);
  TrainPresenter& presenter = *Context()->TrainPresenter;
  presenter.RecalculateGroups(RegionTabsPanel->SelectedRegion());

  for (const CompositeTrainId& id : presenter.SortedTrains()) {
    const auto definition = Context()->Definitions().Get<TrainDefinition>(id.DefinitionId);
    const TrainList trains = presenter.GetGroup(id);
    auto& card = ObjectPool::RetrieveInstanceFromPool(trains.empty() ? *NotOwnedTrainItemParent : *TrainItemParent,
                                                      TrainItemPrefab);
    if (trains.empty()) {
      card.Init(definition, trains, {}, engine::Bind<&DepotPopup2019Behaviour::OnNotOwnedTrainItemClick>(this), true);
    } else {
      card.Init(definition, trains, engine::Bind<&DepotPopup2019Behaviour::OnOwnedTrainItemClick>(this), {}, true);
    }
    _trainItems.push_back(&card);
  }

  const bool areSomeMissing = !NotOwnedTrainItemParent->Object().Children().empty();
  NotOwnedTrainItemParent->Object().SetActive(areSomeMissing);
  OwnedTrainsSeparator->SetActive(areSomeMissing);
  ContentLayoutGroup->GetRect().SetAnchoredPosition({0, 0});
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
