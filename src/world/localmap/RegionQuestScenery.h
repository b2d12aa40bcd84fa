#pragma once
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/regions/RegionModel.h"

namespace engine {
class AnimationClip;
class ParticleSystem;
class Sprite;
}  // namespace engine
class CinematicPoint;

/// Scenery that belongs to one quest of a region. While the model does not know the quest it shows nothing new.
class RegionQuestScenery : public VornethBehavior<PresentationContext> {
 public:
  std::int32_t RegionId = 0;
  RegionQuestType QuestType = RegionQuestType::None;
  std::int32_t JobLocationId = 0;

 protected:
  QuestId Key() const { return {RegionId, QuestType, JobLocationId}; }
  Shared<RegionQuestData> FindQuest() const;
  void DestroyOwnMarker();

  BOOST_DESCRIBE_CLASS(RegionQuestScenery, (), (RegionId, QuestType, JobLocationId), (), ())
};

/// Shows one of several objects by the quest's progress.
class MeshSwitcherQuestBehaviour : public RegionQuestScenery {
 public:
  /// Progress is shown by a tap on a marker, before it is claimed.
  bool RequiresInteraction = false;
  /// The first for no progress, then one for each milestone.
  std::vector<engine::Ref<engine::SceneObject>> MeshPerMilestone;

  void OnEnable() override;
  void OnDisable() override;
  void SwitchMesh(std::int32_t progress);

 private:
  struct ProgressMeshEntry {
    std::int32_t Progress = 0;
    engine::Ref<engine::SceneObject> Mesh;
  };

  void BuildEntries(const RegionQuestData& quest);
  std::size_t IndexFor(std::int32_t progress) const;
  void OnClaimed(const RegionModel::OnRegionClaimed& event);
  void OnUpdated(const RegionModel::OnRegionQuestUpdated& event);

  std::vector<ProgressMeshEntry> _entries;  ///< by progress
  std::size_t _shown = 0;

  BOOST_DESCRIBE_CLASS(MeshSwitcherQuestBehaviour, (RegionQuestScenery), (RequiresInteraction, MeshPerMilestone), (),
                       ())
};

/// Offers one launch when the quest has been claimed in full.
class RegionQuestButtonBehaviour : public RegionQuestScenery {
 public:
  engine::Ref<engine::SceneObject> Rocket;
  engine::Ref<engine::AnimationClip> LaunchAnimation;
  engine::Ref<engine::ParticleSystem> ParticleSystem;
  std::vector<engine::Ref<engine::SceneObject>> ObjectsToHideAfterLaunch;
  engine::Ref<engine::Transform> HudMarkerAnchor;
  engine::Ref<engine::Sprite> LaunchButtonSprite;

  void OnEnable() override;
  void PlayAnimation();
  void StopAnimation();

 private:
  void Launch();
  void HideObjects();

  bool _hasLaunched = false;

  BOOST_DESCRIBE_CLASS(RegionQuestButtonBehaviour, (RegionQuestScenery),
                       (Rocket, LaunchAnimation, ParticleSystem, ObjectsToHideAfterLaunch, HudMarkerAnchor,
                        LaunchButtonSprite, PlayAnimation, StopAnimation),
                       (), ())
};

/// Shows the last milestone collected; the camera comes to watch a new one.
class RegionQuestMilestoneBehaviour : public RegionQuestScenery {
 public:
  /// Played with the milestone's number.
  engine::Ref<::CinematicPoint> CinematicPoint;

  void OnEnable() override;
  void OnDisable() override;
  void OnClaimClicked();
  void OnProgressionClicked();

 private:
  void OnQuestEvent(const RegionModel::IRegionQuestEvent& event);

  std::int32_t _lastMilestone = 0;

  BOOST_DESCRIBE_CLASS(RegionQuestMilestoneBehaviour, (RegionQuestScenery),
                       (CinematicPoint, OnClaimClicked, OnProgressionClicked), (), ())
};
