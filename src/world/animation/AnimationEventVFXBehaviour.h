#pragma once
#include <string>
#include <vector>

#include "engine/world/ParticleSystem.h"

/// Lets the events of its object's clips start and stop groups of particles.
class AnimationEventVFXBehaviour : public engine::Component {
 public:
  struct VfxChannel {
    enum Action { StopAndClear = -1, Stop = 0, Play = 1 };

    std::string ChannelName;
    int ActionID = Play;
    bool IsLoop = false;
    std::vector<engine::Ref<engine::ParticleSystem>> ParticleSystemAssets;
    BOOST_DESCRIBE_CLASS(VfxChannel, (), (ChannelName, ActionID, IsLoop, ParticleSystemAssets), (), ())
  };
  std::vector<VfxChannel> VfxList;

  void Awake() override { InitVfx(); }
  void InitVfx();
  /// Does what that channel says; nothing when there is no such channel.
  void VfxEvent(int listID);
  /// Loops finish their round.
  void StopLooping();

  BOOST_DESCRIBE_CLASS(AnimationEventVFXBehaviour, (), (VfxList, VfxEvent, StopLooping), (), ())
};
