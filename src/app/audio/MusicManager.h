#pragma once
#include "app/presentation/Manager.h"

class MusicManagerBehaviour;

/// Switches the music on and off. While the player is elsewhere, the window silences all sounds by itself.
class MusicManager : public Manager {
 public:
  using Manager::Manager;

  /// Whether music plays, though perhaps under a video.
  bool Enabled() const;
  /// The player's setting.
  void SetEnabled(bool isEnabled);
  /// While a video covers the game.
  void SetAdOverlayMute(bool isMuted);
  void RegisterBehaviour(MusicManagerBehaviour& behaviour);
  void UpdateBehaviourActive();

 private:
  bool _enabled = false;
  bool _videoRewardMute = false;
  engine::Ref<MusicManagerBehaviour> _activeBehaviour;
};
