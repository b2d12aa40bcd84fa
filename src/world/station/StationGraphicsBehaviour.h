#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "world/station/PointBehaviour.h"

class CameraBehaviour;
class MeshSwitcherBehaviour;

/// The root of a station's ground, which names its parts.
class StationGraphicsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// In the order of their ids, which is the order in which the city grows.
  StationPoints Buildings;
  /// Their ids are those of factories.
  StationPoints Factories;
  /// Their ids count the factories of events from 0.
  StationPoints EventFactories;
  engine::Ref<MeshSwitcherBehaviour> Rails;
  engine::Ref<MeshSwitcherBehaviour> Roads;
  std::vector<engine::Ref<MeshSwitcherBehaviour>> AlternativeRoads;
  engine::Ref<CameraBehaviour> Camera;

  void Start() override;
  std::vector<engine::Ref<MeshSwitcherBehaviour>> AllRoads() const;

  BOOST_DESCRIBE_CLASS(StationGraphicsBehaviour, (),
                       (Buildings, Factories, EventFactories, Rails, Roads, AlternativeRoads, Camera), (), ())
};
