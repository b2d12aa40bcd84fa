/*
 * Declares the job panel with a name and a description, both listed for Boost.Describe although
 * they are private.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobPanelBase.h"

class JobStoryInfoRewardPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> JobName, JobDescription;
  BOOST_DESCRIBE_CLASS(JobStoryInfoRewardPanelBehaviour, (JobPanelBase), (), (), (JobName, JobDescription))
};
