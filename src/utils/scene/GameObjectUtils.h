#pragma once
#include "engine/resources/Resources.h"
#include "engine/ui/Button.h"

namespace GameObjectUtils {

/// As the parent's last child, with the template's local pose but scale 1.
inline engine::SceneObject& CopyWithScaleOne(const engine::SceneObject& prefab, engine::SceneObject& parent) {
  engine::SceneObject& copy = engine::Instantiate(prefab, &parent);
  copy.GetTransform().SetLocalScale({1, 1, 1});
  return copy;
}

template <std::derived_from<engine::Component> T>
T& InstantiatePrefab(const engine::Transform& parent, const engine::Ref<T>& prefab) {
  return *CopyWithScaleOne(prefab->Object(), parent.Object()).template GetComponent<T>();
}

/// In place of every listener that code added; those of the scene file stay.
inline void SetOnClickListener(const engine::Ref<engine::Button>& button, engine::Delegate<> action) {
  button->OnClick.Set(std::move(action));
}
inline void RemoveOnClickListener(const engine::Ref<engine::Button>& button) { button->OnClick.Clear(); }

/// Those of the object and its active children, then the object's own once more: they are there when it is inactive.
template <class T>
std::vector<engine::Ref<T>> GetComponentsInHierarchy(const engine::SceneObject& object) {
  std::vector<engine::Ref<T>> found = object.GetComponentsInChildren<T>();
  for (const auto& component : object.Components()) {
    if (auto* own = dynamic_cast<T*>(component)) found.push_back(own);
  }
  return found;
}

inline void CopyPositionAndRotation(engine::Transform& transform, const engine::Transform& source) {
  transform.SetPosition(source.Position());
  transform.SetRotation(source.Rotation());
}

}  // namespace GameObjectUtils
