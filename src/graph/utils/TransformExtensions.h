#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Transform.h"

namespace engine {
class RectTransform;
}

namespace Ostrel {

/// Searches in the scene tree. Names compare exactly; children come in sibling order, inactive ones included.
struct TransformExtensions {
  using Found = engine::Ref<engine::Transform>;

  /// The direct child of that name, with `includeInactive` the first of that name among the parent itself and all below
  /// it. "A/B" finds A, then B under it.
  static Found Find(const Found& parent, std::string_view name, bool includeInactive = false);
  /// "Items/{2}/Label": the third child of Items, then Label below it. A blank path gives the transform itself.
  static Found ResolvePathWithFind(const Found& transform, std::string_view path);
  static Found GetChildByName(const engine::Transform& transform, std::string_view name);
  /// Adds all descendants, depth first.
  static void GetAllChildren(const engine::Transform& transform, std::vector<Found>& found);
  /// Adds `prefix` and the path below the transform of each, in the same order: "a", "a/b".
  static void GetAllChildrenPaths(const engine::Transform& transform, std::vector<std::string>& paths,
                                  const std::string& prefix);
  /// "/Canvas/Panel/Button"
  static std::string GetPath(const engine::Transform& transform);
  /// "/Button" for a direct child of the parent, else the whole path.
  static std::string GetRelativePath(const engine::Transform& transform, const engine::Transform& parent);
  /// Level by level, the parent first: a shallow one wins.
  static Found DeepFind(const Found& parent, std::string_view name, bool partialMatch = false);
  static std::vector<Found> DeepFindAll(const Found& parent, std::string_view name, bool partialMatch = false);
  /// Depth first, below the parent.
  static Found DeepFindAlt(const Found& parent, std::string_view name);
  /// The first active object of that name or path in all scenes.
  static Found FindInScenes(std::string_view name);
  /// Of a scene object, a component or a transform itself; none for anything else.
  static Found TransformOf(engine::Lived* object);
  static void DestroyChildren(const engine::Transform& parent);
  /// The anchored position at which the pivot of `to` lies over that of `from` on the screen.
  static engine::Vector2 FromToRectTransform(const engine::RectTransform& from, const engine::RectTransform& to);
};

struct RectTransformExtensions {
  /// The same for the centres of the two rectangles.
  static engine::Vector2 FromToRectTransform(const engine::RectTransform& from, const engine::RectTransform& to);
  /// A point of the screen in the rectangle's own space, as its canvas is seen; 0 0 when it cannot be seen there.
  static engine::Vector2 ScreenToLocal(const engine::RectTransform& rect, engine::Vector2 screen);
};

}  // namespace Ostrel
