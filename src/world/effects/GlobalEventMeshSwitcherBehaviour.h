#pragma once
#include "world/effects/MeshSwitcherBehaviour.h"

/// Its stages show how far the player's team has come in a community event, as of its last enabling.
class GlobalEventMeshSwitcherBehaviour : public MeshSwitcherBehaviour {
 public:
  std::int32_t CommunityId = 0;

  void OnEnable() override;

 private:
  void ShowProgress();

  bool _initialized = false;

  BOOST_DESCRIBE_CLASS(GlobalEventMeshSwitcherBehaviour, (MeshSwitcherBehaviour), (CommunityId), (), ())
};
