/*
 * Declares the card that stands for a job in the job list. The Init that takes an entry unwraps
 * its job and passes it to the other overload, which does the binding. OnJobUpdated uses that
 * overload too, so new and refreshed cards are set up alike.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainModel.h"
#include "ui/popups/dispatch/joblist/JobListEntry.h"
#include "ui/popups/dispatch/joblist/JobListEntryData.h"

class JobPanelBase;

/// A job's card, made of panels. A tap leads to the job's place on the map.
class JobListInstanceBehaviour : public JobListEntry {
 public:
  // Null until the first Init; OnTrainDispatched tests for that.
  Shared<JobData> Job;

  void Init(Shared<JobData> job);
  void Init(const JobListEntryData& data) override { Init(data.Job); }
  bool IsHandled(const JobListEntryData& data) const override { return static_cast<bool>(data.Job); }
  void SetInteractable(bool value) { _backgroundButton->Interactable = value; }

  // Subscriptions last from OnEnable to OnDisable, so both must name the same handlers.
  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);
  void OnJobUpdated(const JobModel::OnJobUpdated& event);

  std::vector<engine::Ref<JobPanelBase>> _panels;
  engine::Ref<engine::Button> _backgroundButton;
  engine::Ref<engine::Animator> MainAnimator;
  std::string AnimTrainSent, AnimJobFinished;
  BOOST_DESCRIBE_CLASS(JobListInstanceBehaviour, (JobListEntry), (), (),
                       (_panels, _backgroundButton, MainAnimator, AnimTrainSent, AnimJobFinished))
};
