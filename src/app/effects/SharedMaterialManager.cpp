/*
 * Replaces the materials of one renderer, or of a whole hierarchy, by the shared ones with the
 * same name. A material without such a partner stays and is noted in the debug log.
 */
#include "app/effects/SharedMaterialManager.h"

#include "engine/graphics/Renderer.h"
#include "framework/logging/Log.h"

void SharedMaterialManager::RecoverGlobalMaterials(engine::Renderer& renderer) const {
  if (!ActiveBehaviour) return;
  std::vector<engine::Ref<engine::Material>> materials = renderer.SharedMaterials();
  for (engine::Ref<engine::Material>& material : materials) {
    // An empty slot has no name to look up and stays empty.
    if (!material) continue;
    if (const engine::Ref<engine::Material> global = FindGlobalMaterial(material->Name)) {
      material = global;
    } else {
      Log::Debug("Material '" + material->Name + "' not found in global materials! Using cloned material, '" +
                 renderer.Object().Name + "' may look wrong.");
    }
  }
  // The loop worked on a local list, so the renderer sees the changes only once it is set.
  renderer.SetSharedMaterials(std::move(materials));
}

void SharedMaterialManager::RecoverGlobalMaterials(const engine::SceneObject& object) const {
  for (const auto& renderer : object.GetComponentsInChildren<engine::Renderer>(true)) RecoverGlobalMaterials(*renderer);
}
