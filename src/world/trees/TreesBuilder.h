#pragma once
#include <optional>

#include "engine/scene/SceneObject.h"
#include "world/trees/Trees.h"

/// Makes trees of an object's children, which are named after their kind: "Pine_12".
namespace TreesBuilder {

inline constexpr int DivisionX = 1;
inline constexpr int DivisionZ = 1;
inline constexpr float MaxTreeHeight = 10;

std::optional<Trees> Build(const engine::Ref<engine::SceneObject>& source);
std::string ExtractTreeName(const std::string& pointName);
void InsertTreeToCluster(TreeCluster& cluster, const engine::SceneObject& tree, const std::string& kind);

}  // namespace TreesBuilder
