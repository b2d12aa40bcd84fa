#pragma once
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobPanelBase.h"

/// Stands in place of requirements and reward until the player's level opens the article.
class JobCardLockedBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> _levelText, _travelTimeText;
  BOOST_DESCRIBE_CLASS(JobCardLockedBehaviour, (JobPanelBase), (), (), (_levelText, _travelTimeText))
};
