#pragma once
#include <span>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/JobRequirementData.h"

class PresentationContext;
class StateMachineComponent;

/// The badge of the dispatch popups: one template for all requirements but a particular train.
class JobRequirementItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// One badge for each that has one, in place of those that are there.
  static void Fill(engine::Transform& parent, const engine::Ref<JobRequirementItemBehaviour>& prefab,
                   std::span<const JobRequirementData> requirements);
  void Init(const JobRequirementData& requirement);

 private:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateRegion, StateEra, StateCapacity, StateRarity, StateEventShip;
  engine::Ref<engine::Text> RegionNumber, CapacityNumber;
  engine::Ref<engine::Image> TrainEraImage, TrainRarityImage, EventBadge;
  BOOST_DESCRIBE_CLASS(JobRequirementItemBehaviour, (), (), (),
                       (MainStateMachine, StateRegion, StateEra, StateCapacity, StateRarity, StateEventShip,
                        RegionNumber, CapacityNumber, TrainEraImage, TrainRarityImage, EventBadge))
};
