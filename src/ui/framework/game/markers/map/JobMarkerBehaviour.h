/*
 * Declares the map marker of a job, with panels for progress, attention and level lock. Refresh is
 * the one place that sets the state flags, and Update and ShowProgress rely on them, so changes to
 * the lock rules belong there.
 */
#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/framework/game/markers/map/TripTargetMarkerBehaviour.h"

/// Arguments: the job, the click action.
class JobMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void Update() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  void Refresh() override;
  // Expects the lock flags to be up to date, so Refresh calls it after setting them.
  void ShowProgress(const JobData& job);

  engine::Ref<engine::SceneObject> ProgressPanel, AttentionPanel, LevelLockPanel;
  // Lists, because the same contractor or bubble may appear in several images, which are all set
  // alike.
  std::vector<engine::Ref<engine::Image>> ContractorImg, StoryBubble;
  engine::Ref<engine::Image> JobArticle;
  engine::Ref<engine::Text> JobProgress, AttentionText, LevelText;
  engine::Ref<engine::Slider> JobProgressSlider;
  engine::Ref<engine::Animator> AttentionSeekerAnimator;
  engine::Ref<engine::Material> GrayscaleMaterial;
  // Played on AttentionSeekerAnimator: one for a job not yet looked at, the other for a
  // collectable one.
  std::string NewJobAnimationState, FinishedAnimationState;

  // Null before Init and for a job that isn't visible; the methods test it first.
  Shared<JobData> _jobData;
  bool _isTimeLocked = false;
  bool _isLevelLocked = false;
  bool _isCollectable = false;

  BOOST_DESCRIBE_CLASS(JobMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (ProgressPanel, AttentionPanel, LevelLockPanel, ContractorImg, StoryBubble, JobArticle,
                        JobProgress, AttentionText, LevelText, JobProgressSlider, AttentionSeekerAnimator,
                        GrayscaleMaterial, NewJobAnimationState, FinishedAnimationState))
};
