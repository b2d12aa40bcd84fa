/*
 * Declares the marker of a journey job, whose colour and fill tell its state. It keeps only the
 * job and one polling flag; the rest is worked out again on each refresh.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/jobs/JobData.h"
#include "ui/framework/game/markers/map/TripTargetMarkerBehaviour.h"

class RegionElementBehaviour;

/// Arguments: the job, the click action.
class JourneyMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void Update() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  void Refresh() override;
  // Sets the same colour on background and fill; the amount runs from 0 for empty to 1 for full.
  void ShowFill(engine::Color color, float amount);
  // Needs a job, and hides the badge if the job has no region requirement.
  void ShowRegion();

  engine::Ref<engine::Image> BackgroundFill, RegionBackground;
  engine::Ref<RegionElementBehaviour> RegionBadge;
  engine::Ref<engine::Text> CountdownText;
  engine::Ref<engine::SceneObject> CollectableTick;
  // The three colours are defaults, and are described below along with the other fields.
  engine::Color InactiveColor{0.5f, 0.5f, 0.5f, 1};
  engine::Color AvailableColor{0, 1, 0, 1};
  engine::Color CollectableColor{1, 235 / 255.f, 4 / 255.f, 1};

  Shared<JobData> _jobData;
  // Set by Refresh and read by Update, to keep polling only while a wait is running.
  bool _needsUpdate = false;

  BOOST_DESCRIBE_CLASS(JourneyMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (BackgroundFill, RegionBackground, RegionBadge, CountdownText, CollectableTick, InactiveColor,
                        AvailableColor, CollectableColor))
};
