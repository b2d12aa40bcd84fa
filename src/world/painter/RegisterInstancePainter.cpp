#include "world/painter/RegisterInstancePainter.h"

#include "engine/world/Camera.h"
#include "world/painter/InstanceRenderer.h"

void RegisterInstancePainter() {
  engine::RegisterComponents<Tarlen::InstanceRenderer, Tarlen::TRColorModifier, Tarlen::TRScaleModifier>();
  engine::RegisterAssets<Tarlen::InstanceClusterAsset, Tarlen::CurveAsset>();
}
