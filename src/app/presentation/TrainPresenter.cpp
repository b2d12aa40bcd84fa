/*
 * Groups a region's owned trains by kind, rarity and power, and keeps a sorted list of keys that
 * also covers the kinds not owned. Train events only mark the groups as stale; the next read
 * through RecalculateGroups rebuilds them, so several changes in a row cost one rebuild.
 */
#include "app/presentation/TrainPresenter.h"

#include <fmt/format.h>

#include <algorithm>
#include <tuple>
#include <unordered_set>

#include "app/presentation/PresentationContext.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/goals/UnlockedContentModel.h"

std::strong_ordering CompositeTrainId::CompareTo(const CompositeTrainId& other) const {
  // The other side stands on the left, which turns the order round: for powers 50 and 30 it
  // compares 30 with 50, gets less, and the train with 50 comes first.
  return std::tie(other.Owned, other.Power, other.Rarity, other.DefinitionId) <=>
         std::tie(Owned, Power, Rarity, DefinitionId);
}

std::string CompositeTrainId::ToString() const {
  return fmt::format("id={} rarity={} power={}", DefinitionId, boost::describe::enum_to_string(Rarity, "?"), Power);
}

void TrainPresenter::Init() {
  Context.EventAggregator()->Register(engine::Bind<&TrainPresenter::OnTrainChanged>(this));
}

void TrainPresenter::Dispose() {
  Context.EventAggregator()->Unregister(engine::Bind<&TrainPresenter::OnTrainChanged>(this));
  Clear();
}

void TrainPresenter::RecalculateGroups(std::int32_t region, bool force) {
  if (region == _region && !_isStale && !force) return;
  // Clear sets _region to 0. The parameter is a copy, so the region survives even when a reader
  // passed _region itself.
  Clear();
  _region = region;

  const auto trains = Context.GetModel<ITrainModel>();
  std::unordered_set<std::int32_t> ownedKinds;
  for (const Shared<TrainData>& train : trains->GetTrainsByRegion(region)) {
    ownedKinds.insert(train->Definition->Id);
    const CompositeTrainId id{train->Definition->Id, train->Definition->Rarity,
                              trains->StatCalculator().GetPower(*train), true};
    TrainList& group = _regionalTrains[id];
    // Only the first train of a group adds the key, so each group is listed once.
    if (group.empty()) _sortedTrains.push_back(id);
    group.push_back(train);
  }
  for (const Row<TrainDefinition>& kind : Context.Definitions().Get<TrainDefinition>()) {
    // Owning a kind at any power keeps it out of the missing ones. Those get a key in the sorted
    // list but no group in the map.
    if (kind->Region != region || ownedKinds.contains(kind->Id)) continue;
    _sortedTrains.push_back({kind->Id, kind->Rarity, trains->StatCalculator().GetBasePower(*kind), false});
  }
  std::ranges::sort(_sortedTrains, [](const auto& left, const auto& right) { return left.CompareTo(right) < 0; });
}

const reflect::OrderedMap<CompositeTrainId, TrainList>& TrainPresenter::RegionalTrains() {
  // Passing the current region rebuilds only when stale. The returned reference is to the member
  // itself, so its contents change with the next rebuild.
  RecalculateGroups(_region);
  return _regionalTrains;
}

TrainList TrainPresenter::GetGroup(const CompositeTrainId& id) {
  const auto group = RegionalTrains().find(id);
  return group == _regionalTrains.end() ? TrainList() : group->second;
}

const std::vector<CompositeTrainId>& TrainPresenter::SortedTrains() {
  RecalculateGroups(_region);
  return _sortedTrains;
}

TrainState TrainPresenter::GetTrainState(const TrainDefinition& definition, bool allowNew) const {
  const std::size_t owned = Context.GetModel<ITrainModel>()->GetByDefinitionId(definition.Id).size();
  // A single copy is New if the caller allows it; two or more never are.
  if (owned > 0) return owned == 1 && allowNew ? TrainState::New : TrainState::None;
  const bool isLocked =
      definition.HasCustomUnlock() && !Context.GetModel<IUnlockedContentModel>()->IsUnlocked(definition.UnlockedBy);
  return isLocked ? TrainState::Locked : TrainState::NotFound;
}

void TrainPresenter::Clear() {
  _region = 0;
  _isStale = false;
  _regionalTrains = {};
  _sortedTrains.clear();
}

void TrainPresenter::OnTrainChanged(const TrainModel::ITrainChangedEvent& event) {
  // A removed train no longer tells its region.
  const Shared<TrainData> train = Context.GetModel<ITrainModel>()->GetById(event.TrainId);
  // With the region unknown, the groups are marked stale to be on the safe side.
  if (!train || train->Region() == _region) _isStale = true;
}
