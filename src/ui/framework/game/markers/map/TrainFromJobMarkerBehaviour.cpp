/*
 * Shows the contractor of a job. Without a job, the image stays as it was.
 */
#include "ui/framework/game/markers/map/TrainFromJobMarkerBehaviour.h"

#include "model/definitions/JobLocationDefinition.h"
#include "model/jobs/JobData.h"

void TrainFromJobMarkerBehaviour::Init(const MarkerArgs& args) {
  if (const auto job = ArgumentAt<Shared<JobData>>(args, 0)) SetMainImage(GetContractorSprite(*job->JobLocation));
}
