/*
 * Declares the panel for a job's demand and progress. It holds on to the job between calls so that
 * the status can be redrawn without a new Init, while the rest is drawn from the job passed in.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/hud/jobs/JobPanelBase.h"

class StateMachineComponent;
class ArticleAnimatorTargetBehaviour;

/// What is asked for, how much has been delivered, and how much the player has.
class JobObjectivePanelBehaviour : public JobPanelBase {
 public:
  // With 30 of 120 delivered and 90 remaining, MissingAmount reads "90" and OutOfAmount reads "30
  // / 120".
  enum class ProgressTextFormat { MissingAmount, OutOfAmount };
  // These two names must match states of PanelState, which is asked for them by string.
  static constexpr const char* ProgressState = "RegularProgress";
  static constexpr const char* FinishedState = "FinalProgress";

  void Init(const Shared<JobData>& job) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  /// Again when the last train arrives.
  void ShowStatus();
  void ShowProgress(const JobData& job);
  std::string GetProgressText(const JobData& job) const;

  // Optional, as are _statusText, _articleTarget and PanelState; the code tests these four and
  // dereferences the other widgets directly.
  engine::Ref<engine::SceneObject> _lockedOverlay;
  engine::Ref<engine::Slider> _progressBar;
  engine::Ref<engine::Image> _progressBarFill, _progressBarBorder, _requiredArticle;
  engine::Ref<engine::Text> _statusText, _progressText, _youOwnLabel, _youOwnText;
  ProgressTextFormat _progressFormat = ProgressTextFormat::MissingAmount;
  engine::Ref<engine::Button> _articleButton;
  engine::Ref<ArticleAnimatorTargetBehaviour> _articleTarget;
  engine::Ref<StateMachineComponent> PanelState;

  // Empty until the first Init, which OnEnable has to allow for.
  Shared<JobData> _job;
  BOOST_DESCRIBE_CLASS(JobObjectivePanelBehaviour, (JobPanelBase), (), (),
                       (_lockedOverlay, _progressBar, _progressBarFill, _progressBarBorder, _requiredArticle,
                        _statusText, _progressText, _youOwnLabel, _youOwnText, _progressFormat, _articleButton,
                        _articleTarget, PanelState))
};
// Stands at namespace scope after the class because the enum is nested in it.
BOOST_DESCRIBE_ENUM(JobObjectivePanelBehaviour::ProgressTextFormat, MissingAmount, OutOfAmount)
