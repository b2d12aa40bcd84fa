#pragma once
#include "model/jobs/JobModel.h"
#include "ui/framework/lists/DynamicVirtualLayout.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/popups/dispatch/joblist/JobListComparer.h"
#include "ui/popups/dispatch/joblist/JobListEntry.h"
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

/// All open jobs under their headings, those that can be collected first. Open it, then Init.
class JobListPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init();
  void OnClose() override;
  /// The cards stay until the window has faded.
  void OnDisable() override { _layoutAnimator.Clear(); }

 private:
  template <class E>
  void RemoveJob(const E& event);
  void OnJobRemoved(const JobModel::OnJobRemovedEvent& event);
  template <class E>
  void OnContainerReceived(const E&) {
    OnClosePopup();
  }
  void AddJob(const JobModel::OnJobAddedEvent& event);
  void OnJobUpdated(const JobModel::OnJobUpdated&) { Sort(); }

  void FillList();
  static bool IsListed(const JobData& job);
  bool IsInView(const JobListEntryData& entry);
  void ArmComparer();
  /// Leaves only the headings that have a job below them.
  void UpdateDividers(bool addUnused);
  void Sort();
  /// When the next job is done or expires.
  void ScheduleSort();

  DynamicVirtualLayout<JobListEntry, JobListEntryData> _layoutAnimator;
  JobListComparer _jobListComparer;
  std::vector<JobListEntryData> _unusedDividers;
  bool _awaitsReplacement = false;
  BOOST_DESCRIBE_CLASS(JobListPopupBehaviour, (GamePopupBehaviour), (), (), (_layoutAnimator))
};
