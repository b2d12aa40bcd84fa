/*
 * Puts the reaction to train trips into one base class and leaves the drawing to its subclasses.
 * The base calls the virtual Refresh from OnEnable and from its event handler, so a subclass
 * overrides Refresh and calls FollowTrips once its data is in place. Fields named in the describe
 * lists are open to reflection under their exact names, while the data handed to Init and the
 * flags derived from it stay outside. The markers for a train's job and for an offer derive
 * straight from MarkerBehaviour and do not follow trips.
 */
#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/framework/markers/MarkerBehaviour.h"

struct DestinationDefinition;
struct SpecialOffer;

/// Base of the markers of places that take trains: they show when one is on its way.
class TripTargetMarkerBehaviour : public MarkerBehaviour {
 public:
  // May run before Init, so each override of Refresh has to cope with data that is not there yet.
  void OnEnable() override { Refresh(); }

 protected:
  virtual void Refresh() {}
  /// Refreshes from now on when a train leaves or arrives, or a job has been looked at.
  void FollowTrips();
  // Plays the idle or the trip animation and switches the indicators to match. Subclasses call it
  // from Refresh, which keeps both in step with the trains.
  void SetOnTripState(std::int32_t locationId);

 private:
  // The event type is a template parameter, so one body serves every subscription while each still
  // has a handler of its own signature.
  template <class E>
  void OnChanged(const E&) {
    Refresh();
  }

  std::vector<engine::Ref<engine::SceneObject>> OnTripIndicators;
  std::string IdleAnimationState;
  std::string OnTripAnimationState;
  // Reflection sees the members by these names, so renaming a field also changes the name under
  // which it is found.
  BOOST_DESCRIBE_CLASS(TripTargetMarkerBehaviour, (MarkerBehaviour), (), (),
                       (OnTripIndicators, IdleAnimationState, OnTripAnimationState))
};

/// Arguments: the job, the click action.
class JobMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void Update() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  void Refresh() override;

  engine::Ref<engine::SceneObject> ProgressPanel, AttentionPanel, LevelLockPanel;
  std::vector<engine::Ref<engine::Image>> ContractorImg, StoryBubble;
  engine::Ref<engine::Image> JobArticle;
  engine::Ref<engine::Text> JobProgress, AttentionText, LevelText;
  engine::Ref<engine::Slider> JobProgressSlider;
  engine::Ref<engine::Animator> AttentionSeekerAnimator;
  engine::Ref<engine::Material> GrayscaleMaterial;
  std::string NewJobAnimationState, FinishedAnimationState;

  Shared<JobData> _jobData;
  // State as of the last Refresh. Update relies on these being old: a lock that has ended is
  // noticed because its flag is still set.
  bool _isTimeLocked = false;
  bool _isLevelLocked = false;
  bool _isCollectable = false;

  BOOST_DESCRIBE_CLASS(JobMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (ProgressPanel, AttentionPanel, LevelLockPanel, ContractorImg, StoryBubble, JobArticle,
                        JobProgress, AttentionText, LevelText, JobProgressSlider, AttentionSeekerAnimator,
                        GrayscaleMaterial, NewJobAnimationState, FinishedAnimationState))
};

/// Arguments: the job, the click action.
class JourneyMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void Update() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  void Refresh() override;
  void ShowFill(engine::Color color, float amount);
  void ShowRegion();

  engine::Ref<engine::Image> BackgroundFill, RegionBackground;
  engine::Ref<engine::Text> RegionBadge, CountdownText;
  engine::Ref<engine::SceneObject> CollectableTick;
  // Default colours, also listed for reflection. Channels run from 0 to 1, so the yellow's 235 and
  // 4 are divided by 255, giving about 0.92 and 0.016.
  engine::Color InactiveColor{0.5f, 0.5f, 0.5f, 1};
  engine::Color AvailableColor{0, 1, 0, 1};
  engine::Color CollectableColor{1, 235 / 255.f, 4 / 255.f, 1};

  Shared<JobData> _jobData;
  // Set while the countdown is shown; it outlives the lock by one pass so that the final redraw
  // happens.
  bool _needsUpdate = false;

  BOOST_DESCRIBE_CLASS(JourneyMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (BackgroundFill, RegionBackground, RegionBadge, CountdownText, CollectableTick, InactiveColor,
                        AvailableColor, CollectableColor))
};

/// Arguments: the destination, the click action.
class DestinationMarkerBehaviour : public TripTargetMarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  void OnEnable() override;
  // Must undo the language subscription of OnEnable with the same bound method, or the provider
  // would keep calling a disabled marker.
  void OnDisable() override;
  void Update() override;

 private:
  void Refresh() override;
  void OnFloatingStateChanged(bool value) override;
  // Needs a destination and does not check for one; Init and Update make sure of it before
  // calling.
  void UpdateArticleSprite();
  void UpdateName();

  engine::Ref<engine::Image> DestinationArticle;
  engine::Ref<engine::Image> RadialArticle;  ///< fills while the destination recovers
  engine::Ref<engine::Text> DestinationName;

  Shared<DestinationData> _destinationData;
  // True while the name field holds a countdown, which tells Update that the name has to be put
  // back when the limit ends.
  bool _isShownTrainLimitCountdown = false;

  BOOST_DESCRIBE_CLASS(DestinationMarkerBehaviour, (TripTargetMarkerBehaviour), (), (),
                       (DestinationArticle, RadialArticle, DestinationName))
};

/// Rides on a train and shows whom it works for. Argument: the job.
class TrainFromJobMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;
  BOOST_DESCRIBE_CLASS(TrainFromJobMarkerBehaviour, (MarkerBehaviour), (), (), ())
};

/// Over a destination that a special offer would open.
class OutsourceFactoryOfferMarkerBehaviour : public MarkerBehaviour {
 public:
  using MarkerBehaviour::Init;
  // An overload with typed parameters, not an override. It would hide the inherited Init without
  // the using declaration above.
  void Init(Shared<SpecialOffer> offer, const Row<DestinationDefinition>& destination);
  void OnPointerClick(engine::PointerEventData& pointer) override;

 private:
  engine::Ref<engine::Image> DestinationArticle;
  engine::Ref<engine::Text> DestinationName;
  Shared<SpecialOffer> _offer;
  BOOST_DESCRIBE_CLASS(OutsourceFactoryOfferMarkerBehaviour, (MarkerBehaviour), (), (),
                       (DestinationArticle, DestinationName))
};
