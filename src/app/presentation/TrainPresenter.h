#pragma once
#include <compare>
#include <cstdint>
#include <string>
#include <vector>

#include "app/presentation/Presenter.h"
#include "model/definitions/Rarity.h"
#include "model/trains/TrainModel.h"
#include "reflect/OrderedMap.h"

/// Trains that look alike in a list: one kind at one power.
struct CompositeTrainId {
  std::int32_t DefinitionId = 0;
  ::Rarity Rarity = ::Rarity::None;
  std::int32_t Power = 0;
  bool Owned = false;  ///< orders, but does not tell apart

  /// Less when this one comes first: owned ones, then the strongest, the rarest, the newest kind.
  std::strong_ordering CompareTo(const CompositeTrainId& other) const;
  std::string ToString() const;
  friend bool operator==(const CompositeTrainId& left, const CompositeTrainId& right) {
    return left.DefinitionId == right.DefinitionId && left.Rarity == right.Rarity && left.Power == right.Power;
  }
};

template <>
struct std::hash<CompositeTrainId> {
  std::size_t operator()(const CompositeTrainId& id) const {
    return (static_cast<std::uint32_t>(id.DefinitionId) * 397u) ^ static_cast<std::uint32_t>(id.Power);
  }
};

/// The badge of a kind of train.
enum class TrainState : std::int32_t { None, New, NotFound, Locked };

/// The trains of one region, grouped for the depot and the turntable. After a change of the fleet, the next reader has
/// them grouped anew.
class TrainPresenter : public Presenter {
 public:
  using Presenter::Presenter;
  void Init() override;
  void Dispose() override;

  /// From now on the groups are those of this region.
  void RecalculateGroups(std::int32_t region, bool force = false);
  TrainState GetTrainState(const TrainDefinition& definition, bool allowNew) const;

  /// 0 before the first one.
  std::int32_t Region() const { return _region; }
  const reflect::OrderedMap<CompositeTrainId, TrainList>& RegionalTrains();
  /// Empty for a kind that the player does not own.
  TrainList GetGroup(const CompositeTrainId& id);
  /// The owned groups, then the region's kinds that are still missing.
  const std::vector<CompositeTrainId>& SortedTrains();

 private:
  void Clear();
  void OnTrainChanged(const TrainModel::ITrainChangedEvent& event);

  std::int32_t _region = 0;
  bool _isStale = false;
  reflect::OrderedMap<CompositeTrainId, TrainList> _regionalTrains;
  std::vector<CompositeTrainId> _sortedTrains;
};
