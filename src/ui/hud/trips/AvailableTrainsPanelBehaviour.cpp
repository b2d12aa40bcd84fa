/*
 * Fills a strip with one card for each train that the train model returns for a trip target, and
 * refills it when a train is sent off or comes home. Unloading a train starts a short hold
 * instead, during which Init ignores the same target, so the cards do not move under the player's
 * finger. When the hold ends, Update calls Init again and catches up with whatever happened
 * meanwhile. _shown remembers the last order, from which travelling trains get their places back.
 */
#include "ui/hud/trips/AvailableTrainsPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "engine/frame/Time.h"
#include "engine/ui/LayoutGroups.h"
#include "ui/hud/trips/BottomTrainsPanelInstance2019Behaviour.h"

using TripFinished = ActiveTrainManager::OnTrainTripFinishedEvent;

namespace {
constexpr double SecondsToTheNextTap = 2;
}  // namespace

// Created at first use, with the parent and prefab set by then. The cast holds because nothing but
// a List is ever stored in the field.
AvailableTrainsPanelBehaviour::List& AvailableTrainsPanelBehaviour::LayoutAnimator() {
  if (!_layoutAnimator)
    _layoutAnimator = std::make_unique<List>(*TrainInstanceParent, TrainInstancePrefab,
                                             LayoutAnimatorOptions{.CullTolerance = CullTolerance});
  return static_cast<List&>(*_layoutAnimator);
}

void AvailableTrainsPanelBehaviour::Init(Shared<ITripTarget> tripTarget) {
  // A different target ends the hold at once, since the old places mean nothing to it.
  if (_heldUntil && tripTarget == _tripTarget) return;
  _heldUntil.reset();
  _tripTarget = std::move(tripTarget);
  TrainList trains = Context()->GetModel<ITrainModel>()->GetTrainsOnTripOrUnloadForTripTarget(Context()->ServerTime(),
                                                                                              _tripTarget, true);
  KeepPlacesOfThoseAway(trains);
  std::vector<TrainToTripVo> cards;
  for (const Shared<TrainData>& train : trains) cards.push_back({train, _tripTarget});
  LayoutAnimator().SetInstances(std::move(cards));
  _shown = std::move(trains);
}

// With A, B, C shown and A just sent, the model may answer B, C, A. A is found at 2, taken out and
// put back at 0, which gives A, B, C again. Trains not on a trip keep the model's order, and the
// place is capped at the list's end in case the list has become shorter.
void AvailableTrainsPanelBehaviour::KeepPlacesOfThoseAway(TrainList& trains) const {
  for (std::size_t place = 0; place < _shown.size(); ++place) {
    const auto found = std::ranges::find(trains, _shown[place]);
    if (found == trains.end() || !_shown[place]->IsOnTrip(Context()->ServerTime())) continue;
    trains.erase(found);
    trains.insert(trains.begin() + static_cast<std::ptrdiff_t>(std::min(place, trains.size())), _shown[place]);
  }
}

void AvailableTrainsPanelBehaviour::OnTrainUnload(const TrainModel::OnTrainUnloadEvent&) {
  // Another unload during the hold starts the two seconds afresh.
  if (_tripTarget) _heldUntil = engine::Time::Now() + SecondsToTheNextTap;
}

void AvailableTrainsPanelBehaviour::Update() {
  // A short row stands in the middle.
  TrainInstanceParent->Object().GetOrAddComponent<engine::LayoutElement>().MinWidth =
      TrainInstanceParent->ParentRect()->Width();
  if (!_heldUntil || engine::Time::Now() < *_heldUntil) return;
  // Must come before Init, which would otherwise see the hold and return.
  _heldUntil.reset();
  Init(_tripTarget);
}

void AvailableTrainsPanelBehaviour::OnEnable() {
  // Before the popup, which fills the strip anew.
  Context()->EventAggregator()->Register(engine::Bind<&AvailableTrainsPanelBehaviour::OnTrainUnload>(this), -1);
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  RegisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  TrainInstanceParent->SetAnchoredPosition({0, 0});
}

void AvailableTrainsPanelBehaviour::OnDisable() {
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnTrainUnload>();
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TrainModel::OnTrainSentToDepotEvent>>();
  UnregisterEvent<&AvailableTrainsPanelBehaviour::OnAnyEvent<TripFinished>>();
  if (_layoutAnimator) LayoutAnimator().RemoveAllInstances();
  // Forgotten so that the next opening starts in the model's order.
  _shown.clear();
  _heldUntil.reset();
}
