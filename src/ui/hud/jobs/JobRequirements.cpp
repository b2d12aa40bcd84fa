#include "ui/hud/jobs/JobRequirements.h"

#include "app/managers/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/EraDefinition.h"
#include "model/definitions/EventDefinition.h"
#include "model/definitions/RarityDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobData.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/widgets/StateMachineComponent.h"
#include "utils/scene/ObjectPool.h"

namespace Kind = JobRequirementType;

namespace {

PresentationContext& Presentation() { return *JobRequirementBehaviour::Context(); }

bool IsRegion(const JobRequirementData& requirement) {
  return requirement.Type == Kind::Region || requirement.Type == Kind::RelativeRegion;
}

/// Of an era, a rarity or an event.
engine::Ref<engine::Sprite> SpriteOf(const JobRequirementData& requirement) {
  const Definitions& definitions = Presentation().Definitions();
  std::string id;
  if (requirement.Type == Kind::Era) {
    id = definitions.Get<EraDefinition>(requirement.Value)->SpriteId;
  } else if (requirement.Type == Kind::Rarity) {
    id = definitions.Get<RarityDefinition>(requirement.Value)->SpriteId;
  } else if (const Row<EventDefinition> event = definitions.Find<EventDefinition>(requirement.Value)) {
    id = event->PresentationData()->HudSpriteId;
  }
  return Presentation().AssetManager->GetSprite(id, "missing");
}

}  // namespace

const JobRequirementData* JobRequirements::Find(const JobData& job, std::string_view type) {
  const auto found = std::ranges::find(job.Requirements(), type, &JobRequirementData::Type);
  return found == job.Requirements().end() ? nullptr : &*found;
}

std::int32_t JobRequirements::RegionNumber(const JobRequirementData& requirement) {
  const std::int32_t playerRegion = Presentation().GetModel<IPlayerModel>()->Region()->Ordering;
  if (requirement.Type == Kind::RelativeRegion) return std::max(playerRegion + requirement.Value, 1);
  return requirement.Value == JobRequirementData::CurrentPlayerRegionId ? playerRegion : requirement.Value;
}

bool JobBadgeRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == Kind::Era || requirement.Type == Kind::Rarity;
}

void JobBadgeRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _icon->Sprite = SpriteOf(requirement);
}

bool JobEventShipRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == Kind::EventShip;
}

void JobEventShipRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _eventLogo->Sprite = SpriteOf(requirement);
}

bool JobPowerRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == Kind::Power;
}

void JobPowerRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _text->Value = std::to_string(requirement.Value);
}

bool JobRegionRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return IsRegion(requirement);
}

void JobRegionRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _text->Value = std::to_string(JobRequirements::RegionNumber(requirement));
}

bool JobTrainRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == Kind::TrainId;
}

void JobTrainRequirementBehaviour::Init(const JobRequirementData& requirement) {
  const Row<TrainDefinition> train = Context()->Definitions().Get<TrainDefinition>(requirement.Value);
  _name->Value = LocalizationProvider::Translate(train->LocaKey);
  _icon->Sprite = Context()->AssetManager->GetTrainSprite(*train);
}

void JobRequirementItemBehaviour::Fill(engine::Transform& parent,
                                       const engine::Ref<JobRequirementItemBehaviour>& prefab,
                                       std::span<const JobRequirementData> requirements) {
  ObjectPool::ReturnInstancesToPool(parent.Object().GetComponentsInChildren<JobRequirementItemBehaviour>(true), prefab);
  for (const JobRequirementData& requirement : requirements) {
    if (requirement.Type != Kind::TrainId) ObjectPool::RetrieveInstanceFromPool(parent, prefab).Init(requirement);
  }
}

void JobRequirementItemBehaviour::Init(const JobRequirementData& requirement) {
  if (requirement.Type == Kind::TrainId) throw std::logic_error("This is not the class for showing Train Requirement");
  if (IsRegion(requirement)) {
    MainStateMachine->SetState(StateRegion);
    RegionNumber->Value = std::to_string(JobRequirements::RegionNumber(requirement));
  } else if (requirement.Type == Kind::Rarity) {
    MainStateMachine->SetState(StateRarity);
    TrainRarityImage->Sprite = SpriteOf(requirement);
  } else if (requirement.Type == Kind::Era) {
    MainStateMachine->SetState(StateEra);
    TrainEraImage->Sprite = SpriteOf(requirement);
  } else if (requirement.Type == Kind::EventShip) {
    MainStateMachine->SetState(StateEventShip);
    EventBadge->Sprite = SpriteOf(requirement);
  } else {
    MainStateMachine->SetState(StateCapacity);
    CapacityNumber->Value = std::to_string(requirement.Value);
  }
}
