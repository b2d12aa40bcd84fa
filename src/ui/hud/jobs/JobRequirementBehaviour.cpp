/*
 * Fills the small widgets that show a job's demands, each from one requirement. The badge, event,
 * power and region widgets first ask their own IsHandled and then write a single image or text, so
 * a requirement of another type leaves what they showed before. Sprites and region numbers come
 * from the JobRequirements lookups; the train widget reads its definition row itself.
 */
#include "ui/hud/jobs/JobRequirementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/TrainDefinition.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobRequirements.h"

bool JobBadgeRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == JobRequirementType::Era || requirement.Type == JobRequirementType::Rarity;
}

void JobBadgeRequirementBehaviour::Init(const JobRequirementData& requirement) {
  // SpriteOf takes whatever is neither era nor rarity for an event, so this test also keeps a
  // power value, say, from being looked up as an event id.
  if (IsHandled(requirement)) _icon->Sprite = JobRequirements::SpriteOf(requirement);
}

bool JobEventShipRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == JobRequirementType::EventShip;
}

void JobEventShipRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _eventLogo->Sprite = JobRequirements::SpriteOf(requirement);
}

bool JobPowerRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == JobRequirementType::Power;
}

void JobPowerRequirementBehaviour::Init(const JobRequirementData& requirement) {
  if (IsHandled(requirement)) _text->Value = std::to_string(requirement.Value);
}

bool JobRegionRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return JobRequirements::IsRegion(requirement);
}

void JobRegionRequirementBehaviour::Init(const JobRequirementData& requirement) {
  // The number is worked out against the player's region at this moment and stays as text until
  // the next Init. A relative requirement of 1 reads 5 for a player in region 4.
  if (IsHandled(requirement)) _text->Value = std::to_string(JobRequirements::RegionNumber(requirement));
}

bool JobTrainRequirementBehaviour::IsHandled(const JobRequirementData& requirement) const {
  return requirement.Type == JobRequirementType::TrainId;
}

// TrainOf throws before the name or the icon is touched.
void JobTrainRequirementBehaviour::Init(const JobData& job) { Init(JobRequirements::TrainOf(job)); }

void JobTrainRequirementBehaviour::Init(const JobRequirementData& requirement) {
  // For this type Value is the id of a train definition.
  const Row<TrainDefinition> train = Context()->Definitions().Get<TrainDefinition>(requirement.Value);
  _name->Value = LocalizationProvider::Translate(train->LocaKey);
  _icon->Sprite = Context()->AssetManager->GetTrainSprite(*train);
}
