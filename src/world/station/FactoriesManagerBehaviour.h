#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/factories/FactoryModel.h"
#include "model/player/PlayerModel.h"

class EventFactoryParcelBehaviour;
class FactoryParcelBehaviour;
class PointBehaviour;

/// Lays out the plots of the factories and keeps them up to date.
class FactoriesManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using Points = std::vector<engine::Ref<PointBehaviour>>;

  engine::Ref<FactoryParcelBehaviour> FactoryParcelPrefab;
  engine::Ref<EventFactoryParcelBehaviour> EventFactoryParcelPrefab;
  engine::Ref<engine::Transform> FactoriesContainer;

  std::vector<engine::Ref<FactoryParcelBehaviour>> FactoryParcels;
  std::vector<engine::Ref<EventFactoryParcelBehaviour>> EventFactoryParcels;

  /// In place of all earlier plots.
  void Init(const Points& factories, const Points& eventFactories);
  void Dispose();

  using Component::GetTransform;
  /// The factory's plot, or none. An event's factory has one only while it stands.
  engine::Ref<engine::Transform> GetTransform(std::int32_t factoryDefinitionId) const;

 private:
  void ReInitParcels();
  void OnPlayerLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) { ReInitParcels(); }
  void OnFactoryAcquired(const FactoryModel::OnFactoryAcquiredEvent&);

  BOOST_DESCRIBE_CLASS(FactoriesManagerBehaviour, (),
                       (FactoryParcelPrefab, EventFactoryParcelPrefab, FactoriesContainer), (), ())
};
