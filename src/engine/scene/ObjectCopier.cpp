/*
 * Copies a scene object with its subtree in two passes. The first makes the objects, transforms
 * and components and notes which copy belongs to which original; the second carries over the field
 * values and uses those pairs to redirect references. The result belongs to no scene or parent
 * yet, so a caller can still change it; Instantiate places it at once, which wakes it.
 */
#include <unordered_map>

#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "engine/scene/SceneBuilder.h"

namespace engine {
namespace {

using reflect::Kind;
using reflect::Type;

/// Whether values of this type hold references, at any depth.
bool HoldsReferences(const Type& type) {
  // Kept for the whole run, because CopyValue asks again for every value and a type's answer does
  // not change.
  static std::unordered_map<const Type*, bool> known;
  if (const auto found = known.find(&type); found != known.end()) return found->second;
  known[&type] = false;  // for types that hold themselves
  bool holds = false;
  switch (type.Kind) {
    case Kind::Reference: holds = true; break;
    case Kind::List: holds = HoldsReferences(type.List.Element()); break;
    case Kind::Map: holds = HoldsReferences(type.Map.Mapped()); break;
    case Kind::Optional: holds = HoldsReferences(type.Optional.Element()); break;
    case Kind::Record:
    case Kind::Json:
      for (const reflect::Field& field : type.Fields) holds = holds || HoldsReferences(field.Type());
      break;
    default: break;
  }
  return known[&type] = holds;
}

}  // namespace

/// Copies a tree, then the fields, so that inner references find their counterparts.
class ObjectCopier {
 public:
  SceneObject* Copy(const SceneObject& source) {
    SceneObject* copy = CopyTree(source);
    // Needs the whole tree: a field of the first component may point at the last child, whose copy
    // must be in _copies by then.
    for (const auto& [from, to] : _components) CopyFields(*from, *to);
    return copy;
  }

 private:
  SceneObject* CopyTree(const SceneObject& source) {
    auto* copy = new SceneObject(source.Name);
    copy->Tag = source.Tag;
    copy->Layer = source.Layer;
    copy->_activeSelf = source._activeSelf;
    copy->SetTransform(source.GetTransform().Copy());
    _copies.emplace(&source, copy);
    // Comes after SetTransform, so that the pair names the copied transform.
    _copies.emplace(&source.GetTransform(), &copy->GetTransform());
    for (Component* component : source.Components()) {
      component->BeforeCopy();
      Component& added = copy->AddComponent(component->Class());
      // Written directly, because SetEnabled would call Refresh, which may run hooks before the
      // fields are copied.
      added._enabled = component->_enabled;
      _copies.emplace(component, &added);
      _components.emplace_back(component, &added);
    }
    for (const SceneObject* child : source.Children()) {
      CopyTree(*child)->AttachTo(*copy);
    }
    return copy;
  }

  void CopyFields(Component& from, Component& to) {
    const ComponentClass& componentClass = from.Class();
    if (componentClass.Type == nullptr) {
      Logger::Write(LogType::Error, from.Describe() + ": its class is not registered, the copy keeps its defaults");
      return;
    }
    for (const reflect::Field& field : componentClass.Type->Fields) {
      CopyValue(field.Type(), field.Address(componentClass.Self(&from)), field.Address(componentClass.Self(&to)));
    }
  }

  void CopyValue(const Type& type, const void* from, void* to) {
    // A value without references is assigned whole, a list of numbers for example. Only types that
    // hold references are walked piece by piece.
    if (!HoldsReferences(type)) {
      if (type.Assign != nullptr) type.Assign(to, from);
      return;
    }
    switch (type.Kind) {
      case Kind::Reference: {
        auto* target = static_cast<Lived*>(type.Reference.Get(from));
        // A reference to something inside the copied tree moves to its counterpart. What is not in
        // the table, such as an asset or an object elsewhere, stays shared with the original, and
        // null stays null.
        const auto copy = _copies.find(target);
        type.Reference.Set(to, copy == _copies.end() ? target : copy->second);
        break;
      }
      case Kind::Record:
      case Kind::Json:
        for (const reflect::Field& field : type.Fields) {
          CopyValue(field.Type(), field.AddressIn(from), field.Address(to));
        }
        break;
      case Kind::List: {
        // The new component's constructor may have put defaults into the list; without this the
        // copied items would come after them.
        type.List.Clear(to);
        const Type& element = type.List.Element();
        type.List.Each(
            from, [&](const void* item) { type.List.Add(to, [&](void* added) { CopyValue(element, item, added); }); });
        break;
      }
      case Kind::Map:
        type.Map.Clear(to);
        type.Map.Each(from, [&](const void* key, const void* mapped) {
          // Keys are assigned as they are; only the mapped values are searched for references to
          // redirect.
          type.Map.Put(
              to, [&](void* newKey) { type.Map.Key().Assign(newKey, key); },
              [&](void* added) { CopyValue(type.Map.Mapped(), mapped, added); });
        });
        break;
      case Kind::Optional:
        if (const void* held = type.Optional.Get(from)) {
          CopyValue(type.Optional.Element(), held, type.Optional.Emplace(to));
        } else {
          type.Optional.Reset(to);
        }
        break;
      default: break;
    }
  }

  std::unordered_map<const Lived*, Lived*> _copies;
  std::vector<std::pair<Component*, Component*>> _components;
};

SceneObject* CopyAsleep(const SceneObject& source) { return ObjectCopier().Copy(source); }

SceneObject& Instantiate(const SceneObject& source, SceneObject* parent) {
  SceneObject* copy = CopyAsleep(source);
  SceneBuilder::PlaceUnder(*copy, parent);
  return *copy;
}

}  // namespace engine
