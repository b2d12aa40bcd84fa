#pragma once
#include <cstdint>
#include <limits>
#include <optional>
#include <vector>

#include "engine/world/Collider.h"

/// Questions to all active colliders.
namespace engine::Physics {

/// One bit for each layer (engine/scene/Layers.h).
using LayerMask = std::uint32_t;
constexpr LayerMask AllLayers = ~LayerMask{0};

/// The nearest hit, or none.
std::optional<RaycastHit> Raycast(const Ray& ray, float maxDistance = std::numeric_limits<float>::max(),
                                  LayerMask layers = AllLayers);
/// All hits, the nearest first.
std::vector<RaycastHit> RaycastAll(const Ray& ray, float maxDistance = std::numeric_limits<float>::max(),
                                   LayerMask layers = AllLayers);

}  // namespace engine::Physics
