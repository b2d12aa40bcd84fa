/*
 * Holds what the job popups share: the job, the travel time, the train selection and the reasons
 * to close. Opening registers the events and Init then supplies the job. After that the popup
 * closes itself when its job is removed, expires or is collected, and closing takes the handlers
 * off again.
 */
#include "ui/popups/dispatch/SendToJobPopupBase.h"

#include "app/audio/SoundManager.h"
#include "app/presentation/ActiveJobManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/ContractorDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GenericAudioClip.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/jobs/JobCommands.h"
#include "utils/text/FormatExtensions.h"

void SendToJobPopupBase::OnOpenPopup(const PopupArgs& args) {
  SendToTripPopupBehaviour::OnOpenPopup(args);
  RegisterEvent<&SendToJobPopupBase::OnJobGone<JobModel::OnJobRemovedEvent>>();
  RegisterEvent<&SendToJobPopupBase::OnJobGone<ActiveJobManager::OnJobExpiredEvent>>();
  RegisterEvent<&SendToJobPopupBase::OnJobRewardCollected>();
}

void SendToJobPopupBase::OnClose() {
  // Each event registered in OnOpenPopup has its counterpart here; keep the two lists alike.
  UnregisterEvent<&SendToJobPopupBase::OnJobGone<JobModel::OnJobRemovedEvent>>();
  UnregisterEvent<&SendToJobPopupBase::OnJobGone<ActiveJobManager::OnJobExpiredEvent>>();
  UnregisterEvent<&SendToJobPopupBase::OnJobRewardCollected>();
  SendToTripPopupBehaviour::OnClose();
}

void SendToJobPopupBase::Init(Shared<JobData> job, bool initSkeleton) {
  _initialJobData = std::move(job);
  // Comes after the job is stored, since overrides look up the contractor through it.
  if (initSkeleton) InitContractor();
  Refresh();
}

void SendToJobPopupBase::Refresh() {
  TripTimeText->Value = FormatExtensions::FormatTime(_initialJobData->TravelTime());
  ShowTarget(_initialJobData, _initialJobData->Requirements());
  // Reported on each Refresh as long as the job has no progress, not just on the first.
  if (_initialJobData->CurrentProgress() == 0) Context()->EventTracking().SendOpenJobEvent(*_initialJobData);
}

Row<ContractorDefinition> SendToJobPopupBase::Contractor() const {
  return Context()->Definitions().Get<ContractorDefinition>(_initialJobData->JobLocation->ContractorId);
}

// By default the job location decides, not the JobData object; a derived popup may widen this.
bool SendToJobPopupBase::EndsWith(const JobData& collected) const {
  return collected.JobLocationId() == _initialJobData->JobLocationId();
}

void SendToJobPopupBase::OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event) {
  if (EndsWith(*event.Job)) OnClosePopup();
}

bool SendToJobPopupBase::Collect(const JobData& job) {
  const bool isCollected = Context()->ProcessCommand(CollectJobRewardInput{.JobLocationId = job.JobLocationId()});
  // The sound answers the click, so it plays even if the command was refused.
  Context()->SoundManager->PlayAudioClip(GenericAudioClip::collect_clicked);
  return isCollected;
}
