/*
 * Binds a job to a card and its child panels, lets the card's button lead to the job's location,
 * and records the job as opened. While enabled, the card also reacts to train dispatches.
 */
#include "ui/popups/dispatch/joblist/JobListInstance2019Behaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenNavigatorManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "model/jobs/JobData.h"

void JobListInstance2019Behaviour::Init(const Shared<JobData>& job) {
  Job = job;
  for (const engine::Ref<JobPanelBase>& panel : ChildPanels) panel->Init(job);
  // The handler keeps a copy of the location, so it does not depend on the Job member.
  BackgroundButton->OnClick.Set([location = job->LocationId()] {
    Context()->ScreenNavigatorManager->NavigateToLocation(location, {.OpenLocation = true, .ZoomIn = true});
  });
  Context()->PlayerPrefsManager->SetJobOpened(*job);
}

void JobListInstance2019Behaviour::OnEnable() { RegisterEvent<&JobListInstance2019Behaviour::OnTrainDispatched>(); }

void JobListInstance2019Behaviour::OnDisable() { UnregisterEvent<&JobListInstance2019Behaviour::OnTrainDispatched>(); }

void JobListInstance2019Behaviour::OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent&) {
  // The event's content is not looked at: a dispatch for another job animates this card too.
  if (Job) MainAnimator->Play(Job->IsFinished() ? AnimJobFinished : AnimTrainSent);
}
