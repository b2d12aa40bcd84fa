/*
 * Keeps the list of visible jobs and turns its changes into events for the rest of the game. The
 * component owns the list: it fills it at the start, adds jobs from the model's events and drops
 * those that are no longer visible during its updates. The manager answers questions from that
 * same list and triggers the events through the callbacks it handed out at registration.
 */
#include "app/presentation/ActiveJobManager.h"

#include <algorithm>
#include <boost/range/adaptor/reversed.hpp>
#include <tuple>

#include "model/definitions/JobTypeDefinition.h"
#include "ui/framework/game/screens/PopupQueueBehaviour.h"
#include "ui/popups/dispatch/JobSequencePopupBehaviour.h"
#include "utils/time/UpdateState.h"

void ActiveJobBehaviour::Start() {
  // Registration comes first, as the manager has no list to answer from before it.
  std::tie(_dispatchJobAppearedEventAction, _dispatchJobExpiredEventAction) =
      Context()->ActiveJobManager->RegisterBehaviour(*this);
  // Jobs that are active already enter the list without an appeared event.
  ActiveJobs = Context()->GetModel<IJobModel>()->GetActiveJobs();
  // Ahead of the screens, which ask the manager in their own handlers.
  Context()->EventAggregator()->Register(engine::Bind<&ActiveJobBehaviour::OnJobAdded>(this), -1);
  Context()->EventAggregator()->Register(engine::Bind<&ActiveJobBehaviour::OnJobReceived>(this), -1);
}

void ActiveJobBehaviour::Update() {
  if (!UpdateState::HighPriorityPrimeUpdate()) return;
  std::vector<Shared<JobData>> expired;
  // The expired jobs are gathered first and reported after the erasing, so handlers that ask the
  // manager find them gone and cannot disturb the list in mid-pass. If A and C of A, B, C expire,
  // C is told first, then A.
  std::erase_if(ActiveJobs, [&](const Shared<JobData>& job) {
    if (job->IsVisible(Context()->GameModel())) return false;
    expired.push_back(job);
    return true;
  });
  for (const Shared<JobData>& job : expired | boost::adaptors::reversed) _dispatchJobExpiredEventAction(job);
}

void ActiveJobBehaviour::OnJobAdded(const JobModel::OnJobAddedEvent& event) {
  // A job that is hidden or already listed is neither added nor announced again.
  if (!event.Job->IsVisible(Context()->GameModel()) || std::ranges::count(ActiveJobs, event.Job) > 0) return;
  ActiveJobs.push_back(event.Job);
  _dispatchJobAppearedEventAction(event.Job);
}

void ActiveJobBehaviour::OnJobReceived(const JobModel::OnJobReceivedEvent& event) {
  const JobData& job = *event.Job;
  // True for the first level of a job that belongs to a sequence.
  const bool startsStory = job.Session()->Sequence != 0 && job.Session()->JobLevel == 1;
  if (!job.JobType->Repeatable || !job.JobType->HasLine || !startsStory) return;
  PopupQueueBehaviour::Enqueue(
      [first = event.Job] { Context()->PopupManager->Open<JobSequencePopupBehaviour>()->Init(first); });
}

std::pair<ActiveJobBehaviour::JobAction, ActiveJobBehaviour::JobAction> ActiveJobManager::RegisterBehaviour(
    ActiveJobBehaviour& behaviour) {
  ActiveBehaviour = &behaviour;
  return {engine::Bind<&ActiveJobManager::DispatchJobAppearedEvent>(this),
          engine::Bind<&ActiveJobManager::DispatchJobExpiredEvent>(this)};
}

bool ActiveJobManager::IsJobActive(std::string_view jobId) const {
  return std::ranges::any_of(ActiveBehaviour->ActiveJobs, [&](const auto& job) { return job->UniqueId() == jobId; });
}

void ActiveJobManager::DispatchJobAppearedEvent(const Shared<JobData>& job) {
  Context().EventAggregator()->Trigger(OnJobAppearedEvent{{}, job});
}

void ActiveJobManager::DispatchJobExpiredEvent(const Shared<JobData>& job) {
  Context().EventAggregator()->Trigger(OnJobExpiredEvent{{}, job});
}
