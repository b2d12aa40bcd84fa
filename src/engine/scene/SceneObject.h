#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace engine {

class Scene;

/// A node of the scene tree: a name, a place and components. Made by SceneObject::New or from a template, ended by
/// Destroy.
class SceneObject final : public Lived {
 public:
  /// An empty active object, at the end of the parent's children or at the root of the active scene.
  static SceneObject& New(std::string name, SceneObject* parent = nullptr);
  ~SceneObject();
  SceneObject(const SceneObject&) = delete;
  SceneObject& operator=(const SceneObject&) = delete;

  std::string Name;
  std::string Tag;
  int Layer = 0;

  /// Its own switch; whether it is active also depends on its parents.
  bool IsActiveSelf() const { return _activeSelf; }
  bool IsActive() const { return _active; }
  /// Runs the hooks of the whole subtree before it returns.
  void SetActive(bool active);

  SceneObject* Parent() const { return _parent; }
  SceneObject& Root();
  /// In sibling order: the last is drawn on top.
  const std::vector<SceneObject*>& Children() const { return _children; }
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling();
  /// None moves it to the root of its scene.
  void SetParent(SceneObject* parent, bool keepWorldPose = true);
  bool IsChildOf(const SceneObject& other) const;
  /// "Canvas/Trains/Title"
  std::string Path() const;
  /// A descendant by name or by path ("Title", "Trains/Title"), inactive ones included; none when missing.
  Ref<SceneObject> Find(std::string_view path);

  Transform& GetTransform() const { return *_transform; }
  /// Puts another transform in place, with its own pose.
  void SetTransform(std::unique_ptr<Transform> transform);

  template <std::derived_from<Component> T>
  T& AddComponent() {
    return static_cast<T&>(AddComponent(ClassOf<T>()));
  }
  Component& AddComponent(const ComponentClass& componentClass);
  const std::vector<Component*>& Components() const { return _components; }

  /// The first one of this class, base or interface; empty when there is none.
  template <class T>
  Ref<T> GetComponent() const {
    for (Component* component : _components) {
      if (T* found = dynamic_cast<T*>(component)) return found;
    }
    return {};
  }
  template <std::derived_from<Component> T>
  T& GetOrAddComponent() {
    const Ref<T> found = GetComponent<T>();
    return found ? *found : AddComponent<T>();
  }
  /// Own object first, then the children, depth first.
  template <class T>
  Ref<T> GetComponentInChildren(bool withInactive = false) const {
    if (!withInactive && !_active) return {};
    if (const Ref<T> own = GetComponent<T>()) return own;
    for (const SceneObject* child : _children) {
      if (const Ref<T> found = child->GetComponentInChildren<T>(withInactive)) return found;
    }
    return {};
  }
  template <class T>
  std::vector<Ref<T>> GetComponentsInChildren(bool withInactive = false) const {
    std::vector<Ref<T>> found;
    Collect<T>(withInactive, found);
    return found;
  }
  /// Own object first, then upwards.
  template <class T>
  Ref<T> GetComponentInParent() const {
    for (const SceneObject* object = this; object != nullptr; object = object->_parent) {
      if (const Ref<T> found = object->GetComponent<T>()) return found;
    }
    return {};
  }

  /// Ends the object with its children at the end of the frame's updates; until then it stays alive and in the tree.
  void Destroy();
  /// In game time.
  void DestroyAfter(float seconds);
  void DestroyImmediate();
  bool IsDestroyed() const { return _destroyed; }
  /// The object, moved to the root, stays when scenes are replaced.
  void DontDestroyOnLoad();
  /// The scene it belongs to; none for a template.
  Scene* GetScene() const;

 private:
  friend class Component;
  friend class Engine;
  friend class Scene;
  friend class Scenes;
  friend class SceneBuilder;
  friend class ObjectCopier;

  explicit SceneObject(std::string name);
  void RefreshActive();
  void AttachTo(SceneObject& parent);
  void Detach();
  void End();
  template <class T>
  void Collect(bool withInactive, std::vector<Ref<T>>& found) const {
    if (!withInactive && !_active) return;
    for (Component* component : _components) {
      if (T* match = dynamic_cast<T*>(component)) found.push_back(match);
    }
    for (const SceneObject* child : _children) child->Collect<T>(withInactive, found);
  }

  BOOST_DESCRIBE_CLASS(SceneObject, (), (SetActive), (), ())

  SceneObject* _parent = nullptr;
  Scene* _scene = nullptr;  ///< of a root object
  std::vector<SceneObject*> _children;
  std::vector<Component*> _components;
  std::unique_ptr<Transform> _transform;
  bool _activeSelf = true;
  bool _active = false;
  bool _destroyed = false;
};

template <class T>
Ref<T> Component::GetComponent() const {
  return _object->GetComponent<T>();
}

/// Ends a component alone, at the end of the frame's updates.
void Destroy(Component& component);

}  // namespace engine
