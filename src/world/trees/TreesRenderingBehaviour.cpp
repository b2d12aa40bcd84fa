/*
 * Start resolves meshes, material and camera once, and Update draws with them in each frame. A
 * camera on the same object goes before the current one.
 */
#include "world/trees/TreesRenderingBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/settings/SettingsManager.h"
#include "engine/graphics/Graphics.h"
#include "engine/world/Camera.h"

void TreesRenderingBehaviour::Start() {
  if (!TreePointsAsset) {
    Log::Error("Can not render trees. Missing asset", "TreesRenderingBehaviour");
    return SetEnabled(false);
  }
  const SharedMaterialManager& shared = *Context()->SharedMaterialManager;
  if (TreePointsAsset->Data) TreePointsAsset->Data->InitInstancedMeshes(shared.GetTreeMeshDictionary());
  _material = shared.FindGlobalMaterial(MaterialName);
  _camera = GetComponent<engine::Camera>();
  if (!_camera) _camera = engine::Camera::Current();
}

void TreesRenderingBehaviour::Update() {
  // Missing instancing switches the component off, whereas the player's setting is read in each
  // frame, so a change shows at once.
  if (!engine::Graphics::Get().Facts().Instancing) return SetEnabled(false);
  // Relies on Start having disabled the component when the asset is null.
  if (!Context()->SettingsManager->SessionTreeRendering || !TreePointsAsset->Data) return;
  TreePointsAsset->Data->DrawInstanced(_camera, _material, CastShadows);
}
