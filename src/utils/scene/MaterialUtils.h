#pragma once
#include "engine/graphics/Material.h"

/// Materials without the property, and missing ones, are left alone.
namespace MaterialUtils {

inline float GetMaterialValue(const engine::Ref<engine::Material>& material, std::string_view name, float otherwise) {
  return material && material->HasProperty(name) ? material->GetFloat(name) : otherwise;
}

/// A float, a colour, a texture or a vector, which is set with 0 as its fourth part.
template <class Value>
void SetMaterialValue(const engine::Ref<engine::Material>& material, std::string_view name, const Value& value) {
  if (!material || !material->HasProperty(name)) return;
  if constexpr (std::same_as<Value, engine::Color>) {
    material->SetColor(name, value);
  } else if constexpr (std::same_as<Value, engine::Vector3>) {
    material->SetVector(name, engine::Vector4(value, 0));
  } else {
    material->Set(name, value);
  }
}

template <class Value>
void SetMaterialValue(const std::vector<engine::Ref<engine::Material>>& materials, std::string_view name,
                      const Value& value) {
  for (const engine::Ref<engine::Material>& material : materials) SetMaterialValue(material, name, value);
}

}  // namespace MaterialUtils
