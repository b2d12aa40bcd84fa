/*
 * Declares the head of a job's card, which keeps no job of its own: Init writes everything into
 * the widgets and the button's handler.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobPanelBase.h"

class JobHeaderPanelBehaviour : public JobPanelBase {
 public:
  void Init(const Shared<JobData>& job) override;

 private:
  engine::Ref<engine::Text> _titleText, _jobLineText;
  engine::Ref<engine::Image> _backgroundImage, _contractorImage;
  /* May be unset, like _contractorImage; Init skips whichever is missing. */
  engine::Ref<engine::SceneObject> _newLabel;
  engine::Ref<engine::Button> _replaceButton;
  BOOST_DESCRIBE_CLASS(JobHeaderPanelBehaviour, (JobPanelBase), (), (),
                       (_titleText, _jobLineText, _backgroundImage, _contractorImage, _newLabel, _replaceButton))
};
