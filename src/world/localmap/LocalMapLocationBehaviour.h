#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/PointerEvents.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/jobs/JobModel.h"

class CinematicPoint;
class DestinationData;

/// A place on the map that can hold a job or a destination: it shows the marker, and a tap leads to the popup that
/// sends a train there.
class LocalMapLocationBehaviour : public VornethBehavior<PresentationContext>, public engine::IPointerClickHandler {
 public:
  std::int32_t LocationId = 0;
  engine::Ref<engine::Transform> MarkerPositionOverride;
  engine::Ref<engine::Transform> LocationTransformOverride;
  /// A template, in place of the region's.
  engine::Ref<CinematicPoint> UnlockCinematicPointOverride;
  engine::Ref<engine::Transform> LocationHighlightOverride;
  /// For destinations and offers.
  bool KeepMarkerOnScreen = false;

  void Start() override;
  void Update() override;
  void OnDestroy() override;
  void OnPointerClick(engine::PointerEventData& pointer) override;

  /// Finds out what is here now, and shows its marker in place of the old one.
  void Init();
  /// Sends the camera here and opens the location, if the player may.
  void OnLocationClicked();
  void OpenLocation();
  void SetClickInteraction(bool value) { _clickInteractionEnabled = value; }

  engine::Transform& MarkerTransform() const { return OwnUnless(MarkerPositionOverride); }
  engine::Transform& GetLocationHighlight() const { return OwnUnless(LocationHighlightOverride); }
  engine::Ref<CinematicPoint> GetUnlockCinematicPoint() const { return UnlockCinematicPointOverride; }
  engine::Transform& GetCameraTargetTransform() const { return OwnUnless(LocationTransformOverride); }

 private:
  engine::Transform& OwnUnless(const engine::Ref<engine::Transform>& other) const {
    return other ? *other : GetTransform();
  }
  /// The target, when it is one of this kind.
  Shared<JobData> Job() const;
  Shared<DestinationData> Destination() const;

  /// It is visible, and its region is not that of an event that is over.
  bool IsOpen(const ITripTarget& target) const;
  void CreateTargetMarker();
  void CreateShopOfferMarker();
  void SetDebugMarker(bool shown);

  bool IsUnlocked(const JobData& job) const;
  /// Tells the player when the level is too low.
  bool IsJobLocationAvailable(const JobData& job) const;
  void OpenJobLocation(const Shared<JobData>& job);
  /// What the player has yet to read before the job.
  std::vector<std::string> StoryKeys(const JobData& job) const;
  void OnStoryRead(const Shared<JobData>& job);
  void OpenSendToJobPopup(const Shared<JobData>& job);

  void OnJobAdded(const JobModel::OnJobAddedEvent& event);
  void OnJobRemoved(const JobModel::OnJobRemovedEvent& event);
  void OnJobRewardCollected(const JobModel::OnJobRewardCollectedEvent& event);
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);
  bool DependsOn(std::int32_t unlockId) const;

  Shared<ITripTarget> _tripTarget;
  bool _clickInteractionEnabled = true;
  engine::Ref<engine::SceneObject> _debugMarkerParent;

  BOOST_DESCRIBE_CLASS(LocalMapLocationBehaviour, (),
                       (LocationId, MarkerPositionOverride, LocationTransformOverride, UnlockCinematicPointOverride,
                        LocationHighlightOverride, KeepMarkerOnScreen),
                       (), ())
};
