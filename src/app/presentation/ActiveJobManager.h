#pragma once
#include <string_view>
#include <utility>
#include <vector>

#include "app/presentation/Manager.h"
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/jobs/JobModel.h"

/// Watches the shown jobs against the server's clock.
class ActiveJobBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using JobAction = engine::Delegate<const Shared<JobData>&>;

  std::vector<Shared<JobData>> ActiveJobs;

  void Start() override;
  void Update() override;

 private:
  void OnJobAdded(const JobModel::OnJobAddedEvent& event);
  void OnJobReceived(const JobModel::OnJobReceivedEvent& event);

  JobAction _dispatchJobAppearedEventAction;
  JobAction _dispatchJobExpiredEventAction;
  BOOST_DESCRIBE_CLASS(ActiveJobBehaviour, (), (), (), ())
};

/// Tells of jobs that appear and expire. Its questions throw until a component has registered.
class ActiveJobManager : public Manager {
 public:
  struct OnJobAppearedEvent : IEvent {
    Shared<JobData> Job;
  };
  /// A watched job is no longer visible.
  struct OnJobExpiredEvent : IEvent {
    Shared<JobData> Job;
  };

  using Manager::Manager;

  /// Gives the callbacks that report a job's appearance and its end.
  std::pair<ActiveJobBehaviour::JobAction, ActiveJobBehaviour::JobAction> RegisterBehaviour(
      ActiveJobBehaviour& behaviour);
  std::vector<Shared<JobData>> ActiveJobs() const { return ActiveBehaviour->ActiveJobs; }
  /// By the job's `UniqueId`.
  bool IsJobActive(std::string_view jobId) const;

 private:
  void DispatchJobAppearedEvent(const Shared<JobData>& job);
  void DispatchJobExpiredEvent(const Shared<JobData>& job);

  engine::Ref<ActiveJobBehaviour> ActiveBehaviour;
};
