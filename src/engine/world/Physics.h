#pragma once
#include <cstdint>
#include <limits>
#include <optional>
#include <vector>

#include "engine/scene/Layers.h"
#include "engine/world/Collider.h"

/// Questions to all active colliders.
namespace engine::Physics {

/// One bit for each layer.
using LayerMask = std::uint32_t;
constexpr LayerMask UsualLayers = ~(LayerMask{1} << Layers::IgnoreRaycast);

/// The nearest hit, or none.
std::optional<RaycastHit> Raycast(const Ray& ray, float maxDistance = std::numeric_limits<float>::max(),
                                  LayerMask layers = UsualLayers);
/// All hits, the nearest first.
std::vector<RaycastHit> RaycastAll(const Ray& ray, float maxDistance = std::numeric_limits<float>::max(),
                                   LayerMask layers = UsualLayers);

}  // namespace engine::Physics
