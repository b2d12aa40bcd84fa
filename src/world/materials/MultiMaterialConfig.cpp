/*
 * Writes the fields of a config into its materials, each under the shader property of the same
 * name. Start swaps in the global materials first and then applies the values, so that the
 * materials swapped in receive them too. The derived classes supply the values through reflection.
 */
#include "world/materials/MultiMaterialConfig.h"

#include <fmt/format.h>

#include <boost/mp11.hpp>

#include "app/effects/SharedMaterialManager.h"
#include "utils/scene/MaterialUtils.h"

namespace {

// Reads the described public members of Config itself, not inherited ones, so Materials and
// private fields stay out. A new public field must have a type that the variant can hold.
template <class Config>
std::vector<MultiMaterialConfig::ShaderValueField> PublicFieldsOf(const Config& config) {
  std::vector<MultiMaterialConfig::ShaderValueField> fields;
  boost::mp11::mp_for_each<boost::describe::describe_members<Config, boost::describe::mod_public>>([&](auto member) {
    fields.push_back({member.name, config.*member.pointer});
  });
  return fields;
}

}  // namespace

void MultiMaterialConfig::Start() {
  ReplaceGlobalMaterials();
  ApplyPropertiesToMaterials();
}

void MultiMaterialConfig::ReplaceGlobalMaterials() {
  for (std::size_t i = 0; i < Materials.size(); ++i) {
    if (!Materials[i]) {
      Log::Warning(fmt::format("Empty material in MaterialConfig! index={} {}", i, Object().Name));
    } else if (const auto global = Context()->SharedMaterialManager->FindGlobalMaterial(Materials[i]->Name)) {
      // Without a global material of that name the slot keeps its own.
      Materials[i] = global;
    }
  }
}

void MultiMaterialConfig::ApplyPropertiesToMaterials() {
  for (const ShaderValueField& field : GetFieldsAndValues()) {
    // Null for values of another type, so only a texture that is not set is logged and passed
    // over.
    const auto* texture = std::get_if<engine::Ref<engine::Texture>>(&field.Value);
    if (texture != nullptr && !*texture) {
      Log::Error("Unsupported value type!");
    } else {
      std::visit([&](const auto& value) { MaterialUtils::SetMaterialValue(Materials, field.Name, value); },
                 field.Value);
    }
  }
}

void VertexColor_Material_Config::Awake() {
  // A value loaded under the older field wins; otherwise the newer field stays as it is.
  _PerInstanceColorTintTo = _PerInstanceColorTint.value_or(_PerInstanceColorTintTo);
}

std::vector<MultiMaterialConfig::ShaderValueField> VertexColor_Material_Config::GetFieldsAndValues() const {
  return PublicFieldsOf(*this);
}

std::vector<MultiMaterialConfig::ShaderValueField> Water_Material_Config::GetFieldsAndValues() const {
  return PublicFieldsOf(*this);
}
