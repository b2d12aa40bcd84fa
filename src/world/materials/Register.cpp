/*
 * Registers the shared material manager and the two concrete configs, without their abstract base.
 */
#include "world/materials/MultiMaterialConfig.h"
#include "world/materials/SharedMaterialManagerBehaviour.h"

void RegisterWorldMaterials() {
  engine::RegisterComponents<SharedMaterialManagerBehaviour, VertexColor_Material_Config, Water_Material_Config>();
}
