/*
 * Edits and copies materials, and moves the values read from a file into the property block.
 */
#include "engine/graphics/Material.h"

namespace engine {

void Material::DisableKeyword(std::string_view keyword) {
  if (const auto found = Keywords.find(keyword); found != Keywords.end()) Keywords.erase(found);
}

std::unique_ptr<Material> Material::Copy() const { return std::make_unique<Material>(*this); }

// All four lists end in one map, so a name that stands in two of them keeps the later value: a
// texture replaces a float.
void Material::OnLoad() {
  for (const auto& [name, value] : Floats) SetFloat(name, value);
  for (const auto& [name, value] : Vectors) SetVector(name, value);
  for (const auto& [name, value] : Colors) SetColor(name, value);
  for (const auto& [name, value] : Textures) SetTexture(name, value);
}

}  // namespace engine
