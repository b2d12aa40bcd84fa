#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Bounds.h"
#include "engine/ui/RectTransform.h"

namespace TransformExtensions {

/// They go at the end of the frame and are listed until then.
void DestroyChildren(const engine::Transform& parent);

/// The first direct child of this name.
engine::Ref<engine::Transform> GetChildByName(const engine::Transform& transform, std::string_view name);
/// Of the first direct child that is itself switched on, or -1.
int GetFirstActiveChildIndex(const engine::Transform& transform);
/// All below it: a child, what is below that, the next child.
std::vector<engine::Ref<engine::Transform>> GetAllChildren(const engine::Transform& transform);
/// In the same order, "Panel/Title" after the given start.
std::vector<std::string> GetAllChildrenPaths(const engine::Transform& transform, const std::string& path = "");
/// "/Canvas/Panel"
std::string GetPath(const engine::Transform& transform);
/// "/Title" for a child of the parent; for others their whole path.
std::string GetRelativePath(const engine::Transform& transform, const engine::Transform& parent);

/// By name, level by level, beginning with the parent itself.
engine::Ref<engine::Transform> DeepFind(engine::Transform& parent, std::string_view name);
/// By name below the parent, branch by branch.
engine::Ref<engine::Transform> DeepFindAlt(const engine::Transform& parent, std::string_view name);

/// Around all enabled renderers on it and its active children; an empty box at the origin without any.
engine::Bounds GetBounds(const engine::Transform& transform);

/// The anchored position that puts the target's middle over the source's, on canvases that lie over the picture.
engine::Vector2 FromToRectTransform(const engine::RectTransform& source, const engine::RectTransform& target);

}  // namespace TransformExtensions
