/*
 * Shows travel time and required level while the player's level is too low, and hides the whole
 * object otherwise.
 */
#include "ui/hud/jobs/JobCardLockedBehaviour.h"

#include "utils/text/FormatExtensions.h"

void JobCardLockedBehaviour::Init(const Shared<JobData>& job) {
  const bool isLocked = IsProductLocked(*job);
  _travelTimeText->Value = FormatExtensions::FormatTime(job->TravelTime());
  _levelText->Value = isLocked ? std::to_string(job->Article->LevelRequirement) : " ";
  Object().SetActive(isLocked);
}
