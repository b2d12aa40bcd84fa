/*
 * Shows a job location's contractor and name, and opens the quest log there on a tap. Init
 * resolves the location and makes the marker's own OpenQuestLog the click action, so the caller
 * passes ids instead of a callback.
 */
#include "ui/framework/game/markers/map/RegionQuestMarkerBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/JobLocationDefinition.h"
#include "ui/popups/quests/QuestLogPopupBehaviour.h"

void RegionQuestMarkerBehaviour::Init(const MarkerArgs& args) {
  RequireArguments(args);
  // The definition is kept, because OpenQuestLog needs its region and id later.
  _jobLocationDefinition = Context()->Definitions().Get<JobLocationDefinition>(ArgumentAt<std::int32_t>(args, 0));
  _questId = ArgumentAt<QuestId>(args, 1);
  _clickAction = engine::Bind<&RegionQuestMarkerBehaviour::OpenQuestLog>(this);
  SetMainImage(GetContractorSprite(*_jobLocationDefinition));
  LocationName->Value = LocalizationProvider::Translate(_jobLocationDefinition->LocationLocaKey);
}

void RegionQuestMarkerBehaviour::OpenQuestLog() {
  // Of the quest's id only the type is passed on; region and location come from the definition.
  Context()->PopupManager->Open<QuestLogPopupBehaviour>()->Init(_jobLocationDefinition->RegionId, _questId.QuestType,
                                                                _jobLocationDefinition->Id);
}
