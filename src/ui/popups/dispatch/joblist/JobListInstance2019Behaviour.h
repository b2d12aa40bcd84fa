#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "model/jobs/JobData.h"
#include "model/trains/TrainModel.h"
#include "ui/hud/jobs/JobPanelBase.h"
#include "utils/layout/LayoutElements.h"

/// A job's card that can be a panel of another card. A job that it has shown is no longer new.
class JobListInstance2019Behaviour : public JobPanelBase, public ILayoutElementInitiator<Shared<JobData>> {
 public:
  Shared<JobData> Job;

  void Init(const Shared<JobData>& job) override;
  void SetInteractable(bool value) { BackgroundButton->Interactable = value; }

  void OnEnable() override;
  void OnDisable() override;

 private:
  void OnTrainDispatched(const TrainModel::OnTrainDispatchedEvent& event);

  std::vector<engine::Ref<JobPanelBase>> ChildPanels;
  engine::Ref<engine::Button> BackgroundButton;
  engine::Ref<engine::Animator> MainAnimator;
  std::string AnimTrainSent, AnimJobFinished;
  BOOST_DESCRIBE_CLASS(JobListInstance2019Behaviour, (JobPanelBase), (), (),
                       (ChildPanels, BackgroundButton, MainAnimator, AnimTrainSent, AnimJobFinished))
};
