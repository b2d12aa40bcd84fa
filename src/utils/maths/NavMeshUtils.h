#pragma once
#include "engine/world/NavigationAgent.h"

namespace NavMeshUtils {

/// Lets the agent walk on an area or keeps it off. An unknown one has the last bit.
inline void SetAreaWalkable(engine::NavigationAgent& agent, std::string_view areaName, bool walkable) {
  const auto index = static_cast<std::uint32_t>(engine::NavigationAreas::Get().IndexOf(areaName));
  const std::uint32_t area = 1u << (index % 32);
  agent.AreaMask = walkable ? agent.AreaMask | area : agent.AreaMask & ~area;
}

}  // namespace NavMeshUtils
