#include "world/painter/Curve.h"
#include "world/painter/InstanceClusterAsset.h"
#include "world/painter/InstanceModifiers.h"
#include "world/painter/InstanceRenderer.h"

void RegisterWorldPainter() {
  engine::RegisterComponents<Tarlen::InstanceRenderer, Tarlen::TRColorModifier, Tarlen::TRScaleModifier>();
  engine::RegisterAssets<Tarlen::CurveAsset, Tarlen::InstanceClusterAsset>();
}
