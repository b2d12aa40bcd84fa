/*
 * Keeps the tree of scene objects: who hangs below whom, what is active, and how objects are made,
 * moved and ended. Only a root has _scene set and stands in that scene's _roots; the others reach
 * their scene by walking up _parent. A changed switch or parent goes through RefreshActive, which
 * carries the state down the tree and lets components react. Ending separates life from memory:
 * End runs the hooks and expires the Refs, and the Engine keeps the memory a while longer.
 */
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <unordered_set>

#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/tweens/Tween.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

// Hooks may add or remove items during a loop. The copy stays fixed, and callers test each Ref
// because an item may have ended meanwhile.
template <class Item>
std::vector<Ref<Item>> Snapshot(const std::vector<Item*>& items) {
  return {items.begin(), items.end()};
}

/// Components that update first keep the orders below.
constexpr std::uint64_t LaterOrders = std::uint64_t{1} << 62;

/// Objects below one that is being switched on: they count as active, but their hooks have yet to run.
std::unordered_set<const SceneObject*> awaitingHooks;

}  // namespace

SceneObject::SceneObject(std::string name) : Name(std::move(name)), _transform(std::make_unique<Transform>()) {
  _transform->_object = this;
}

SceneObject::~SceneObject() {
  for (Component* component : _components) delete component;
  for (SceneObject* child : _children) delete child;
}

// Refreshed only once it hangs in the tree, since _active starts false and is worked out from the
// parent or the scene.
SceneObject& SceneObject::New(std::string name, SceneObject* parent) {
  auto* object = new SceneObject(std::move(name));
  if (parent != nullptr) {
    object->Layer = parent->Layer;
    object->AttachTo(*parent);
    if (parent->_transform->AsRect() != nullptr) RectTransform::Require(*object);
  } else {
    object->_scene = &Engine::Get().GetScenes().Active();
    object->_scene->_roots.push_back(object);
  }
  object->RefreshActive();
  return *object;
}

void SceneObject::SetActive(bool active) {
  _activeSelf = active;
  RefreshActive();
}

// Active means that its own switch is on and its parent is active or, for a root, that it has a
// scene. So a child left switched on follows its parent, and the root of a template stays
// inactive.
void SceneObject::RefreshActive() {
  const bool active = _activeSelf && (_parent != nullptr ? _parent->_active : _scene != nullptr);
  // A child marked below already has _active set, so comparing alone would return early and skip
  // its hooks. Its entry in the set forces one pass.
  const bool awaitsHooks = awaitingHooks.erase(this) > 0;
  if (active == _active && !awaitsHooks) return;
  _active = active;
  if (_parent != nullptr) _parent->_transform->OnChildrenChanged();
  if (active) {
    // The first hook already finds the whole tree active.
    const auto markChildren = [](const auto& mark, SceneObject& parent) -> void {
      for (SceneObject* child : parent._children) {
        if (!child->_activeSelf || child->_active) continue;
        child->_active = true;
        awaitingHooks.insert(child);
        mark(mark, *child);
      }
    };
    markChildren(markChildren, *this);
  } else {
    for (const Ref<Component>& component : Snapshot(_components)) {
      if (component && !_active) Engine::Get().StopRoutines(*component);
    }
  }
  // Hooks may switch this object again, or change its components and children: each looks at the present state.
  for (const Ref<Component>& component : Snapshot(_components)) {
    if (component) component->Refresh();
  }
  for (const Ref<SceneObject>& child : Snapshot(_children)) {
    if (child) child->RefreshActive();
  }
}

SceneObject& SceneObject::Root() {
  SceneObject* object = this;
  while (object->_parent != nullptr) object = object->_parent;
  return *object;
}

Scene* SceneObject::GetScene() const { return const_cast<SceneObject*>(this)->Root()._scene; }

int SceneObject::SiblingIndex() const {
  const std::vector<SceneObject*>& siblings = _parent != nullptr ? _parent->_children : _scene->_roots;
  return static_cast<int>(std::find(siblings.begin(), siblings.end(), this) - siblings.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  std::vector<SceneObject*>& siblings = _parent != nullptr ? _parent->_children : _scene->_roots;
  // The place counts after removal: moving A to 1 in [A, B, C] leaves [B, C], then gives [B, A,
  // C]. Values out of range are clamped, so INT32_MAX means 2 here.
  const int place = std::clamp(index, 0, static_cast<int>(siblings.size()) - 1);
  if (siblings[static_cast<std::size_t>(place)] == this) return;
  std::erase(siblings, this);
  siblings.insert(siblings.begin() + place, this);
  if (_parent != nullptr) _parent->_transform->OnChildrenChanged();
}

void SceneObject::SetAsLastSibling() { SetSiblingIndex(INT32_MAX); }

bool SceneObject::IsChildOf(const SceneObject& other) const {
  for (const SceneObject* object = this; object != nullptr; object = object->_parent) {
    if (object == &other) return true;
  }
  return false;
}

void SceneObject::AttachTo(SceneObject& parent) {
  _parent = &parent;
  parent._children.push_back(this);
  _transform->MarkChanged();
  parent._transform->OnChildrenChanged();
}

void SceneObject::Detach() {
  if (_parent != nullptr) {
    std::erase(_parent->_children, this);
    _parent->_transform->OnChildrenChanged();
  }
  if (_scene != nullptr) std::erase(_scene->_roots, this);
  _parent = nullptr;
  _scene = nullptr;
}

void SceneObject::SetParent(SceneObject* parent, bool keepWorldPose) {
  if (parent == _parent) return;
  // IsChildOf is also true for the object itself. Either case would close a loop in which Root and
  // Path never end.
  if (parent != nullptr && parent->IsChildOf(*this)) {
    throw std::invalid_argument(Path() + " cannot be moved below itself");
  }
  // Read before Detach, which cuts the way to the old parents and their scene.
  const Vector3 position = _transform->Position();
  const Quaternion rotation = _transform->Rotation();
  const Vector3 scale = _transform->Scale();
  Scene* scene = GetScene();
  Detach();
  if (parent != nullptr) {
    AttachTo(*parent);
  } else {
    _scene = scene != nullptr ? scene : &Engine::Get().GetScenes().Active();
    _scene->_roots.push_back(this);
    _transform->MarkChanged();
  }
  if (keepWorldPose) {
    _transform->SetPosition(position);
    _transform->SetRotation(rotation);
    const Vector3 outer = parent == nullptr ? Vector3(1) : parent->GetTransform().Scale();
    Vector3 local = _transform->LocalScale();
    for (int axis = 0; axis < 3; ++axis) {
      // A world scale of 2 below a parent of 4 becomes a local 0.5. Where the parent's scale is 0
      // the local value stays as it was.
      if (outer[axis] != 0) local[axis] = scale[axis] / outer[axis];
    }
    _transform->SetLocalScale(local);
  }
  RefreshActive();
}

std::string SceneObject::Path() const { return _parent == nullptr ? Name : _parent->Path() + "/" + Name; }

// The first child with a fitting name decides; later siblings of that name are not tried. In
// "Trains/Title", "Trains" must be a direct child, but "Title" is then found at any depth below
// it.
Ref<SceneObject> SceneObject::Find(std::string_view path) {
  const std::size_t slash = path.find('/');
  const std::string_view first = path.substr(0, slash);
  for (SceneObject* child : _children) {
    if (child->Name == first) return slash == std::string_view::npos ? child : child->Find(path.substr(slash + 1));
  }
  if (slash != std::string_view::npos) return {};
  for (SceneObject* child : _children) {
    if (const Ref<SceneObject> found = child->Find(path)) return found;
  }
  return {};
}

void SceneObject::SetTransform(std::unique_ptr<Transform> transform) {
  transform->_object = this;
  _transform = std::move(transform);
  _transform->MarkChanged();
}

Component& SceneObject::AddComponent(const ComponentClass& componentClass) {
  if (componentClass.Prepare != nullptr) componentClass.Prepare(*this);
  Component* component = componentClass.New();
  component->_object = this;
  component->_class = &componentClass;
  // Orders rise with creation in two bands: with _created at 2, the next component gets 3 if its
  // class updates first, otherwise 2^62 + 3.
  component->_order = ++Engine::Get()._created + (componentClass.UpdatesFirst ? 0 : LaterOrders);
  _components.push_back(component);
  component->Refresh();
  return *component;
}

void SceneObject::Destroy() {
  if (_destroyed) return;
  _destroyed = true;
  Engine::Get()._destroyed.push_back(this);
}

void SceneObject::DestroyAfter(float seconds) {
  Tween(*this, seconds, [](float) {}).OnComplete([this] { Destroy(); }).Start();
}

// Switching off comes while the object still hangs in the tree, so those hooks find its parents;
// OnDestroy runs after Detach. The memory is handed on, not freed, because the caller may be one
// of its own hooks.
void SceneObject::DestroyImmediate() {
  if (GetLife().expired()) return;
  _destroyed = true;
  _activeSelf = false;
  RefreshActive();
  Detach();
  End();
  auto& ended = Engine::Get()._endedObjects;
  // Its own hooks may have done the same.
  const auto isThis = [this](const auto& object) { return object.get() == this; };
  if (std::ranges::none_of(ended, isThis)) ended.emplace_back(this);
}

// _ended is set before the hooks run, so a nested call skips that component. The object's own life
// ends last: while children end, Refs to their parent still hold.
void SceneObject::End() {
  for (const Ref<Component>& component : Snapshot(_components)) {
    if (!component || component->_ended) continue;
    component->_ended = true;
    component->Refresh();
    component->Run("OnDestroy", &Component::OnDestroy);
    component->EndLife();
  }
  for (const Ref<SceneObject>& child : Snapshot(_children)) {
    if (child) child->End();
  }
  _destroyed = true;
  _transform->EndLife();
  EndLife();
}

// Made a root first, because only roots stand in a _roots list. Changing lists afterwards leaves
// _active alone and runs no hooks.
void SceneObject::DontDestroyOnLoad() {
  SetParent(nullptr);
  Scene& persistent = Engine::Get().GetScenes().Persistent();
  if (_scene == &persistent) return;
  std::erase(_scene->_roots, this);
  _scene = &persistent;
  persistent._roots.push_back(this);
}

void Destroy(Component& component) { Engine::Get()._destroyedComponents.push_back(&component); }

}  // namespace engine
