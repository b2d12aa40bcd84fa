#pragma once
#include <string>
#include <vector>

#include "app/effects/VfxCanvasBehaviour.h"
#include "app/presentation/Manager.h"
#include "engine/tasks/Task.h"
#include "engine/world/ParticleSystem.h"

/// Plays particle effects by the name of their template in DynamicPrefabs/UI/Vfx.
class VfxManager : public Manager {
 public:
  using Effect = engine::Ref<engine::ParticleSystem>;
  using Manager::Manager;

  void RegisterOverlayCanvas(VfxCanvasBehaviour& canvas) { _overlayCanvas = &canvas; }
  /// It ends after the whole seconds of its lifetime; without one it stays.
  Effect CreateVfx(engine::Transform& parent, const std::string& vfxId, float lifeTime = 0);
  Effect CreateVfxOverlay(engine::Vector2 position, const std::string& vfxId, float lifeTime = 0);
  void DestroyVfx(const Effect& instance);
  void DestroyAll();

 private:
  struct ActiveEffect {
    Effect Instance;
    Effect Prefab;
    std::uint64_t Number;  ///< instances are used again; a timer ends only the use that it was set for
  };
  Effect FindPrefab(const std::string& vfxId);
  engine::Task<> DestroyAfter(std::uint64_t number, float seconds);

  std::vector<Effect> _vfxPrefabs;
  std::vector<ActiveEffect> _activeVfx;
  std::uint64_t _created = 0;
  engine::Ref<VfxCanvasBehaviour> _overlayCanvas;
};
