/*
 * Walks the object tree below a transform to list, find, measure or destroy what is there, and
 * computes a position that lays one UI element over another. The walks read the engine's child
 * lists and keep no state between calls. Searches compare names exactly and give an empty Ref when
 * nothing fits; inactive objects are found too, while GetBounds leaves them out.
 */
#include "utils/scene/TransformExtensions.h"

#include "engine/graphics/Renderer.h"

namespace TransformExtensions {

using engine::Ref;
using engine::SceneObject;
using engine::Transform;

void DestroyChildren(const Transform& parent) {
  // A copy, unlike the references in the other functions, so the loop does not depend on the
  // parent's list while Destroy runs.
  const std::vector<SceneObject*> children = parent.Object().Children();
  for (SceneObject* child : children) child->Destroy();
}

Ref<Transform> GetChildByName(const Transform& transform, std::string_view name) {
  for (const SceneObject* child : transform.Object().Children()) {
    if (child->Name == name) return &child->GetTransform();
  }
  return {};
}

int GetFirstActiveChildIndex(const Transform& transform) {
  const std::vector<SceneObject*>& children = transform.Object().Children();
  for (std::size_t i = 0; i < children.size(); ++i) {
    // The index counts the inactive children before it: off, off, on gives 2.
    if (children[i]->IsActiveSelf()) return static_cast<int>(i);
  }
  return -1;
}

std::vector<Ref<Transform>> GetAllChildren(const Transform& transform) {
  std::vector<Ref<Transform>> all;
  for (const SceneObject* child : transform.Object().Children()) {
    all.push_back(&child->GetTransform());
    const std::vector<Ref<Transform>> below = GetAllChildren(child->GetTransform());
    all.insert(all.end(), below.begin(), below.end());
  }
  return all;
}

std::vector<std::string> GetAllChildrenPaths(const Transform& transform, const std::string& path) {
  std::vector<std::string> all;
  for (const SceneObject* child : transform.Object().Children()) {
    all.push_back(path + child->Name);
    // The path just added, with "/", is the start for the level below: "Panel" leads to
    // "Panel/Title".
    const std::vector<std::string> below = GetAllChildrenPaths(child->GetTransform(), all.back() + "/");
    all.insert(all.end(), below.begin(), below.end());
  }
  return all;
}

std::string GetPath(const Transform& transform) { return "/" + transform.Object().Path(); }

std::string GetRelativePath(const Transform& transform, const Transform& parent) {
  // Only the direct parent counts. A grandchild gets its whole path, not one that starts at the
  // given parent.
  const bool isChild = transform.Object().Parent() == &parent.Object();
  return isChild ? "/" + transform.Object().Name : GetPath(transform);
}

// The nearest match wins. With the children Row, which holds a Title, and Title, this finds the
// direct Title, while DeepFindAlt enters Row first and finds the one inside.
Ref<Transform> DeepFind(Transform& parent, std::string_view name) {
  std::vector<SceneObject*> level{&parent.Object()};
  while (!level.empty()) {
    std::vector<SceneObject*> next;
    for (SceneObject* object : level) {
      if (object->Name == name) return &object->GetTransform();
      next.insert(next.end(), object->Children().begin(), object->Children().end());
    }
    level = std::move(next);
  }
  return {};
}

Ref<Transform> DeepFindAlt(const Transform& parent, std::string_view name) {
  for (const SceneObject* child : parent.Object().Children()) {
    if (child->Name == name) return &child->GetTransform();
    if (const Ref<Transform> found = DeepFindAlt(child->GetTransform(), name)) return found;
  }
  return {};
}

engine::Bounds GetBounds(const Transform& transform) {
  // Stays unset until the first enabled renderer. Starting from an empty box would stretch the
  // result to the origin: a lone renderer far to the right would get a box that reaches back to 0.
  std::optional<engine::Bounds> bounds;
  for (const Ref<engine::Renderer>& renderer : transform.Object().GetComponentsInChildren<engine::Renderer>()) {
    if (!renderer->IsEnabled()) continue;
    if (bounds) {
      bounds->Encapsulate(renderer->WorldBounds());
    } else {
      bounds = renderer->WorldBounds();
    }
  }
  return bounds.value_or(engine::Bounds());
}

engine::Vector2 FromToRectTransform(const engine::RectTransform& source, const engine::RectTransform& target) {
  const engine::Vector2 screen = engine::WorldToScreen(source.Position()) + source.LocalRect().Center();
  const engine::Vector2 place = engine::ScreenToLocal(target, screen).value_or(engine::Vector2(0));
  // The place is measured in the target's own space, so it is a shift from where the target is
  // now. Taking off its centre puts the middle there, not the pivot: anchored (100, 50), place
  // (30, 0) and centre (0, 10) give (130, 40).
  return target.AnchoredPosition() + place - target.LocalRect().Center();
}

}  // namespace TransformExtensions
