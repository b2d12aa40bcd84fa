#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"

using TripFinished = ActiveTrainManager::OnTrainTripFinishedEvent;

AvailableTrainsPanelBehaviour::List& AvailableTrainsPanelBehaviour::LayoutAnimator() {
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<List>(*TrainInstanceParent, TrainInstancePrefab,
                                             LayoutAnimatorOptions{.CullTolerance = CullTolerance});
  return static_cast<List&>(*_layoutAnimator);
}

void AvailableTrainsPanelBehaviour::Init(Shared<ITripTarget> tripTarget) {
  _tripTarget = std::move(tripTarget);
  std::vector<TrainToTripVo> cards;
  for (const Shared<TrainData>& train : Context()->GetModel<ITrainModel>()->GetTrainsOnTripOrUnloadForTripTarget(
           Context()->ServerTime(), _tripTarget, true)) {
    cards.push_back({train, _tripTarget});
  }
  LayoutAnimator().SetInstances(std::move(cards));
}

void AvailableTrainsPanelBehaviour::OnEnable() {
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  TrainInstanceParent->SetAnchoredPosition({0, 0});
}

void AvailableTrainsPanelBehaviour::OnDisable() {
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  if (_layoutAnimator) LayoutAnimator().RemoveAllInstances();
}
