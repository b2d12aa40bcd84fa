/*
 * Turns each curve of a clip into a function that writes one field below an object. The
 * constructor does the search by path and name once, and Apply then only evaluates and writes.
 * Curves that found nothing keep an empty entry, because _fields[i] must belong to Curves[i]. The
 * functions hold plain references to what they write to, so Apply checks the owner before it calls
 * one.
 */
#include "engine/animation/BoundClip.h"

#include <map>

#include "engine/log/Logger.h"
#include "engine/ui/RectTransform.h"

namespace engine {
namespace {

using BoundField = BoundClip::BoundField;

/// How many numbers a vector or colour has; 1 for anything else.
int PartsOf(const reflect::Type& type) {
  if (type.Id == typeid(Vector2)) return 2;
  if (type.Id == typeid(Vector3)) return 3;
  if (type.Id == typeid(Vector4) || type.Id == typeid(Color)) return 4;
  return 1;
}

/// A field's name and, behind a dot, one of its parts: "x", "A". Without one all parts are meant.
struct FieldName {
  std::string_view Field;
  std::optional<std::size_t> Part;
  bool IsGood = true;

  explicit FieldName(std::string_view text) : Field(text) {
    const std::size_t dot = text.find('.');
    if (dot == std::string_view::npos) return;
    const std::string_view part = text.substr(dot + 1);
    Field = text.substr(0, dot);
    // The place in the text gives the part: "y" is at 1, and "G" at 5, which modulo 4 is 1 as
    // well.
    Part = std::string_view("xyzwRGBA").find(part);
    // The size is checked too, since the search would also find "xy", or an empty part at 0.
    IsGood = part.size() == 1 && Part != std::string_view::npos;
    *Part %= 4;
  }
};

// A part beyond the count, such as z of a Vector2, writes nothing.
void WriteParts(float* numbers, int count, std::optional<std::size_t> part, float value) {
  for (int i = 0; i < count; ++i) {
    if (!part || static_cast<int>(*part) == i) numbers[i] = value;
  }
}

template <auto Get, auto Set, class Owner>
BoundField Through(Owner& owner, std::optional<std::size_t> part) {
  // The vector is read anew for each write, so parts set by other curves or by other code are
  // kept.
  return {&owner, [&owner, part](float value) {
            auto vector = (owner.*Get)();
            WriteParts(&vector.x, vector.length(), part, value);
            (owner.*Set)(vector);
          }};
}

BoundField FindInRect(RectTransform& rect, const FieldName& name) {
  if (name.Field == "AnchoredPosition") {
    return Through<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(rect, name.Part);
  }
  if (name.Field == "SizeDelta") {
    return Through<&RectTransform::SizeDelta, &RectTransform::SetSizeDelta>(rect, name.Part);
  }
  return {};
}

BoundField FindInComponent(Component& component, const FieldName& name) {
  if (name.Field == "Enabled") {
    return {&component, [&component](float value) { component.SetEnabled(value >= 0.5f); }};
  }
  const reflect::Field* field = component.Class().Type->FindField(name.Field);
  if (field == nullptr) return {};
  const reflect::Type& type = field->Type();
  const int parts = PartsOf(type);
  // A field that is neither a vector, a colour nor a number cannot be animated.
  if (parts == 1 && type.Number.SetReal == nullptr) return {};
  // The field's address is reckoned from the object as its own class sees it, which in C++ may
  // differ from the address of its Component base.
  void* self = component.Class().Self(&component);
  return {&component, [=, &type, part = name.Part](float value) {
            void* target = field->Address(self);
            if (parts > 1) {
              WriteParts(static_cast<float*>(target), parts, part, value);
            } else if (type.Kind == reflect::Kind::Real) {
              type.Number.SetReal(target, value);
            } else {
              // Whole numbers are rounded: 2.7 becomes 3.
              type.Number.SetInteger(target, type.Kind == reflect::Kind::Bool ? value >= 0.5f : RoundToInt(value));
            }
            // The value went straight into memory, so the field's hook has to be called here.
            if (field->Changed != nullptr) field->Changed(target);
          }};
}

/// Finds the fields of a clip's curves.
class FieldFinder {
 public:
  BoundField Find(SceneObject& root, const ClipCurve& curve) {
    const Ref<SceneObject> found = curve.Path.empty() ? &root : root.Find(curve.Path);
    if (!found) return {};
    SceneObject& object = *found;
    // Has no dot, so it must be handled before the name is split.
    if (curve.Field == "Active") return {&object, [&object](float value) { object.SetActive(value >= 0.5f); }};
    const std::string_view text = curve.Field;
    const std::size_t dot = text.find('.');
    if (dot == std::string_view::npos) return {};
    const std::string_view owner = text.substr(0, dot);
    const FieldName name(text.substr(dot + 1));
    if (!name.IsGood) return {};
    if (owner == "Transform") return FindInTransform(object.GetTransform(), name);
    const ComponentClass* wanted = FindComponentClass(owner);
    for (Component* component : object.Components()) {
      // Only the exact class matches, not one derived from it, and the first such component is
      // taken.
      if (&component->Class() == wanted) return FindInComponent(*component, name);
    }
    return {};
  }

 private:
  BoundField FindInTransform(Transform& transform, const FieldName& name) {
    if (name.Field == "Position") {
      return Through<&Transform::LocalPosition, &Transform::SetLocalPosition>(transform, name.Part);
    }
    if (name.Field == "Scale") {
      return Through<&Transform::LocalScale, &Transform::SetLocalScale>(transform, name.Part);
    }
    if (name.Field == "Rotation") {
      // All curves of one rotation share its angles: read back from the rotation, they would jump.
      std::shared_ptr<Vector3>& angles = _angles[&transform];
      // The angles begin with the rotation at the time of binding. With a curve for z alone, x and
      // y are written back with these values at each step.
      if (angles == nullptr) angles = std::make_shared<Vector3>(transform.LocalEulerAngles());
      return {&transform, [&transform, part = name.Part, angles](float value) {
                WriteParts(&angles->x, 3, part, value);
                transform.SetLocalEulerAngles(*angles);
              }};
    }
    RectTransform* rect = transform.AsRect();
    return rect != nullptr ? FindInRect(*rect, name) : BoundField();
  }

  // Needed only while the curves are bound; afterwards the write functions keep the angles alive.
  std::map<const Transform*, std::shared_ptr<Vector3>> _angles;
};

}  // namespace

BoundClip::BoundClip(const Ref<AnimationClip>& clip, SceneObject& root) : _clip(clip) {
  FieldFinder finder;
  for (const ClipCurve& curve : clip->Curves) {
    _fields.push_back(finder.Find(root, curve));
    if (!_fields.back().Owner) {
      Logger::Write(LogType::Warning,
                    "Animation " + clip->Name + ": " + root.Path() + " has no \"" + curve.Path + "\" " + curve.Field);
    }
  }
}

void BoundClip::Apply(float time) const {
  if (!_clip) return;
  for (std::size_t i = 0; i < _fields.size(); ++i) {
    // Checked for each curve, as an earlier write may have ended a later owner.
    if (_fields[i].Owner) _fields[i].Write(_clip->Curves[i].Evaluate(time));
  }
}

// Searches all fields anew on each call, and logs again what is not there.
void Sample(const Ref<AnimationClip>& clip, SceneObject& root, float time) { BoundClip(clip, root).Apply(time); }

}  // namespace engine
