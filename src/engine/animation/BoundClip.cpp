#include "engine/animation/BoundClip.h"

#include <cmath>
#include <map>

#include "engine/log/Logger.h"

namespace engine {
namespace {

/// A vector or colour as its numbers; one number for anything else.
int PartsOf(const reflect::Type& type) {
  if (type.Id == typeid(Vector2)) return 2;
  if (type.Id == typeid(Vector3)) return 3;
  if (type.Id == typeid(Vector4) || type.Id == typeid(Color)) return 4;
  return 1;
}

/// Which number "x", "R" and the like name; none for anything else.
std::optional<int> PartNamed(std::string_view name) {
  const std::size_t place = name.size() == 1 ? std::string_view("xyzwRGBA").find(name) : std::string_view::npos;
  if (place == std::string_view::npos) return {};
  return static_cast<int>(place % 4);
}

/// Finds the fields of a clip's curves.
class FieldFinder {
 public:
  BoundClip::FieldWriter Find(SceneObject& root, const ClipCurve& curve) {
    const Ref<SceneObject> object = curve.Path.empty() ? &root : root.Find(curve.Path);
    if (!object) return {};
    if (curve.Field == "Active") return [object](float value) { object->SetActive(value >= 0.5f); };
    const std::string_view text = curve.Field;
    const std::size_t dot = text.find('.');
    if (dot == std::string_view::npos) return {};
    const std::string_view owner = text.substr(0, dot);
    std::string_view field = text.substr(dot + 1);
    std::optional<int> part;
    if (const std::size_t second = field.find('.'); second != std::string_view::npos) {
      part = PartNamed(field.substr(second + 1));
      if (!part) return {};
      field = field.substr(0, second);
    }
    if (owner == "Transform") return FindInTransform(object->GetTransform(), field, part);
    for (Component* component : object->Components()) {
      const reflect::Type* type = component->Class().Type;
      if (type != nullptr && type->ShortName() == owner) return FindInComponent(*component, field, part);
    }
    return {};
  }

 private:
  BoundClip::FieldWriter FindInTransform(Transform& transform, std::string_view field, std::optional<int> part) {
    const Ref<Transform> target = &transform;
    if (field == "Position") {
      return [target, part](float value) {
        Vector3 position = target->LocalPosition();
        Write(&position.x, 3, part, value);
        target->SetLocalPosition(position);
      };
    }
    if (field == "Scale") {
      return [target, part](float value) {
        Vector3 scale = target->LocalScale();
        Write(&scale.x, 3, part, value);
        target->SetLocalScale(scale);
      };
    }
    if (field != "Rotation") return {};
    // All curves of one rotation share its angles: read back from the rotation, they would jump.
    std::shared_ptr<Vector3>& angles = _angles[&transform];
    if (angles == nullptr) angles = std::make_shared<Vector3>(transform.LocalEulerAngles());
    return [target, part, angles](float value) {
      Write(&angles->x, 3, part, value);
      target->SetLocalEulerAngles(*angles);
    };
  }

  static BoundClip::FieldWriter FindInComponent(Component& component, std::string_view name, std::optional<int> part) {
    const Ref<Component> target = &component;
    if (name == "Enabled") return [target](float value) { target->SetEnabled(value >= 0.5f); };
    const reflect::Field* field = component.Class().Type->FindField(name);
    if (field == nullptr) return {};
    const reflect::Type& type = field->Type();
    void* address = field->Address(component.Class().Self(&component));
    if (const int parts = PartsOf(type); parts > 1) {
      return [target, part, parts, numbers = static_cast<float*>(address)](float value) {
        Write(numbers, parts, part, value);
        target->OnFieldsChanged();
      };
    }
    if (type.Number.SetReal == nullptr) return {};
    return [target, address, &type](float value) {
      if (type.Kind == reflect::Kind::Real) {
        type.Number.SetReal(address, value);
      } else {
        type.Number.SetInteger(address, type.Kind == reflect::Kind::Bool ? value >= 0.5f : RoundToInt(value));
      }
      target->OnFieldsChanged();
    };
  }

  static void Write(float* numbers, int count, std::optional<int> part, float value) {
    for (int i = 0; i < count; ++i) {
      if (!part || *part == i) numbers[i] = value;
    }
  }

  std::map<const Transform*, std::shared_ptr<Vector3>> _angles;
};

}  // namespace

BoundClip::BoundClip(const Ref<AnimationClip>& clip, SceneObject& root) : _clip(clip) {
  FieldFinder finder;
  for (const ClipCurve& curve : clip->Curves) {
    _writers.push_back(finder.Find(root, curve));
    if (!_writers.back()) {
      Logger::Write(LogType::Warning,
                    "Animation " + clip->Name + ": " + root.Path() + " has no \"" + curve.Path + "\" " + curve.Field);
    }
  }
}

void BoundClip::Apply(float time) const {
  if (!_clip) return;
  for (std::size_t i = 0; i < _writers.size(); ++i) {
    if (_writers[i]) _writers[i](_clip->Curves[i].Evaluate(time));
  }
}

void Sample(const Ref<AnimationClip>& clip, SceneObject& root, float time) { BoundClip(clip, root).Apply(time); }

}  // namespace engine
