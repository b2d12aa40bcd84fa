/*
 * Binds a job to the card's panels and button, and keeps the card current while it is enabled. An
 * update of its own job runs the whole binding again; a dispatched train only plays an animation,
 * chosen by whether the job is finished.
 */
#include "ui/popups/dispatch/joblist/JobListInstanceBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

void JobListInstanceBehaviour::Init(Shared<JobData> job) {
  Job = std::move(job);
  // From here on the member is used, as the parameter has been moved from.
  for (const engine::Ref<JobPanelBase>& panel : _panels) panel->Init(Job);
  _backgroundButton->OnClick.Set([location = Job->LocationId()] {
    Context()->ScreenNavigatorManager->NavigateToLocation(location, {.OpenLocation = true, .ZoomIn = true});
  });
}

void JobListInstanceBehaviour::OnEnable() {
  RegisterEvent<&JobListInstanceBehaviour::OnTrainDispatched>();
  RegisterEvent<&JobListInstanceBehaviour::OnJobUpdated>();
}

void JobListInstanceBehaviour::OnDisable() {
  UnregisterEvent<&JobListInstanceBehaviour::OnTrainDispatched>();
  UnregisterEvent<&JobListInstanceBehaviour::OnJobUpdated>();
}

void JobListInstanceBehaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent&) {
  if (Job) MainAnimator->Play(Job->IsFinished() ? AnimJobFinished : AnimTrainSent);
}

void JobListInstanceBehaviour::OnJobUpdated(const JobModel::OnJobUpdated& event) {
  // Init takes its argument by value, so the member is copied before it is assigned anew.
  if (event.Job == Job) Init(Job);
}
