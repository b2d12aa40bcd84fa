#pragma once
#include <string>

#include "engine/core/Ref.h"
#include "framework/logging/Log.h"

class IAttributionBridge {
 public:
  virtual ~IAttributionBridge() = default;
  virtual void Init(const std::string& playerId) = 0;
};

/// Starts the service that says which advertisement brought the player, through the bridge that came last.
class AttributionService {
 public:
  void RegisterBehaviour(engine::Ref<IAttributionBridge> bridge) { _bridge = std::move(bridge); }
  void Init(const std::string& playerId) {
    if (!_bridge) return Log::Warning("No attribution bridge is registered");
    _bridge->Init(playerId);
  }

 private:
  engine::Ref<IAttributionBridge> _bridge;
};
