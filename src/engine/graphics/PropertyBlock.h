/*
 * Keeps shader values of several kinds in one map, by name. The typed setters all end in Set,
 * which replaces an old value whatever its kind was. The typed getters go through Get, which
 * answers with a fallback instead of throwing. A colour has no kind of its own: it is stored as a
 * Vector4, so GetVector and GetColor read the same value.
 */
#pragma once
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "engine/core/Maths.h"
#include "engine/graphics/GraphicsBuffer.h"
#include "engine/graphics/Texture.h"

namespace engine {

/// Values for a shader by name. A material has them; a single draw or the whole program can add its own.
class PropertyBlock {
 public:
  using Value = std::variant<float, Vector4, Matrix4, Ref<Texture>, Ref<GraphicsBuffer>, std::vector<Vector4>>;

  // True for a value of any kind, so a getter for another kind may still give its fallback.
  bool HasProperty(std::string_view name) const { return _values.contains(name); }
  void Set(std::string_view name, Value value);
  void SetFloat(std::string_view name, float value) { Set(name, value); }
  void SetVector(std::string_view name, Vector4 value) { Set(name, value); }
  void SetColor(std::string_view name, Color value) { Set(name, Vector4(value.R, value.G, value.B, value.A)); }
  void SetTexture(std::string_view name, const Ref<Texture>& value) { Set(name, value); }
  void SetMatrix(std::string_view name, const Matrix4& value) { Set(name, value); }
  void SetBuffer(std::string_view name, const Ref<GraphicsBuffer>& value) { Set(name, value); }
  void SetVectorArray(std::string_view name, std::vector<Vector4> value) { Set(name, std::move(value)); }

  /// 0 when there is no such float.
  float GetFloat(std::string_view name) const { return Get<float>(name); }
  Vector4 GetVector(std::string_view name) const { return Get<Vector4>(name, Vector4(0)); }
  Color GetColor(std::string_view name) const;
  Ref<Texture> GetTexture(std::string_view name) const { return Get<Ref<Texture>>(name); }

  using Values = std::map<std::string, Value, std::less<>>;
  const Values& GetValues() const { return _values; }

 private:
  // A value of another kind counts as missing: after SetFloat with 2, GetVector on that name gives
  // four zeros, not four twos.
  template <class T>
  T Get(std::string_view name, T otherwise = {}) const {
    const auto found = _values.find(name);
    const T* value = found == _values.end() ? nullptr : std::get_if<T>(&found->second);
    return value == nullptr ? otherwise : *value;
  }

  Values _values;
};

}  // namespace engine
