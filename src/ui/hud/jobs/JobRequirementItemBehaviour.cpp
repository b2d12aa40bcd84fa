/*
 * Shows job requirements as badges that all come from one pooled template. Fill empties the parent
 * and takes one instance per requirement, and Init switches that instance's state machine to the
 * layout for the type and writes the one field that goes with it.
 */
#include "ui/hud/jobs/JobRequirementItemBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "model/definitions/Definitions.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/jobs/JobRequirements.h"
#include "utils/scene/ObjectPool.h"

void JobRequirementItemBehaviour::Fill(engine::Transform& parent,
                                       const engine::Ref<JobRequirementItemBehaviour>& prefab,
                                       std::span<const JobRequirementData> requirements) {
  // Without this a second Fill would add its badges to the old ones.
  ObjectPool::ReturnAllChildrenInstancesToPool(parent, prefab);
  for (const JobRequirementData& requirement : requirements) {
    // Init throws for a train, so trains are left out before an instance is taken from the pool.
    if (requirement.Type != JobRequirementType::TrainId)
      ObjectPool::RetrieveInstanceFromPool(parent, prefab).Init(requirement);
  }
}

void JobRequirementItemBehaviour::Init(const JobRequirementData& requirement) {
  if (requirement.Type == JobRequirementType::TrainId)
    throw std::logic_error("This is not the class for showing Train Requirement");
  if (JobRequirements::IsRegion(requirement)) {
    MainStateMachine->SetState(StateRegion);
    RegionNumber->Value = std::to_string(JobRequirements::RegionNumber(requirement));
  } else if (requirement.Type == JobRequirementType::Rarity) {
    MainStateMachine->SetState(StateRarity);
    TrainRarityImage->Sprite = JobRequirements::SpriteOf(requirement);
  } else if (requirement.Type == JobRequirementType::Era) {
    MainStateMachine->SetState(StateEra);
    TrainEraImage->Sprite = JobRequirements::SpriteOf(requirement);
  } else if (requirement.Type == JobRequirementType::EventShip) {
    MainStateMachine->SetState(StateEventShip);
    EventBadge->Sprite = JobRequirements::SpriteOf(requirement);
  } else {
    // Whatever no branch above has caught ends here with its plain Value. Power is such a type,
    // and a newly added type would be shown as capacity too until it gets its own branch.
    MainStateMachine->SetState(StateCapacity);
    CapacityNumber->Value = std::to_string(requirement.Value);
  }
}
