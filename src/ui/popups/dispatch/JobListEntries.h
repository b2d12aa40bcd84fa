#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/jobs/JobModel.h"
#include "model/trains/TrainModel.h"
#include "ui/framework/lists/VisualsHandler.h"

class JobPanelBase;
struct JobListDividerDefinition;

/// An item of the job list: a job, or the heading of those below it.
struct JobListEntryData {
  /// Lifts a job that can be collected above all others.
  static constexpr std::int32_t CompletedJobPriorityIncrement = 1'000'000;

  Shared<JobData> Job;
  Row<JobListDividerDefinition> Divider;

  std::int32_t GetPriority(DateTime time) const;
  friend bool operator==(const JobListEntryData&, const JobListEntryData&) = default;
};

/// Higher priorities first; among jobs of one priority those whose article the player can have, then the short trips.
struct JobListComparer {
  std::int32_t Level = 0;
  DateTime Time;

  /// Below 0: the first stands higher.
  int Compare(const JobListEntryData& first, const JobListEntryData& second) const;
};

class JobListEntry : public VornethBehavior<PresentationContext>, public IVirtualLayoutElement<JobListEntryData> {
  BOOST_DESCRIBE_CLASS(JobListEntry, (), (), (), ())
};

class JobListDivider : public JobListEntry {
 public:
  void Init(const JobListEntryData& data) override;
  bool IsHandled(const JobListEntryData& data) const override { return static_cast<bool>(data.Divider); }

 private:
  engine::Ref<engine::Text> _titleText;
  BOOST_DESCRIBE_CLASS(JobListDivider, (JobListEntry), (), (), (_titleText))
};

/// A job's card, made of panels. A tap leads to the job's place on the map.
class JobListInstanceBehaviour : public JobListEntry {
 public:
  Shared<JobData> Job;

  void Init(Shared<JobData> job);
  void Init(const JobListEntryData& data) override { Init(data.Job); }
  bool IsHandled(const JobListEntryData& data) const override { return static_cast<bool>(data.Job); }
  void SetInteractable(bool value) { _backgroundButton->Interactable = value; }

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
