#pragma once
#include <vector>

#include "model/regions/RegionModel.h"
#include "world/localmap/scenery/RegionQuestScenery.h"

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
  /// Progress that is not shown yet waits for a tap.
  void OfferProgress(std::int32_t progress);
  void OnClaimed(const RegionModel::OnRegionClaimed& event);
  void OnUpdated(const RegionModel::OnRegionQuestUpdated& event);

  std::vector<ProgressMeshEntry> _entries;  ///< by progress
  std::optional<std::size_t> _shown;

  BOOST_DESCRIBE_CLASS(MeshSwitcherQuestBehaviour, (RegionQuestScenery), (RequiresInteraction, MeshPerMilestone), (),
                       ())
};
