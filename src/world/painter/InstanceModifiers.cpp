#include "world/painter/InstanceModifiers.h"

#include <glm/gtc/matrix_transform.hpp>

namespace Tarlen {

bool InstanceModifierBase::Apply(engine::Matrix4& matrix, engine::Vector4& color) const {
  const engine::Vector3 place = GetTransform().PointToLocal(engine::Vector3(matrix[3]));
  const bool isInside =
      volumeType == ModifierVolumeType::SPHERE
          ? glm::length(place) < radius
          : std::abs(place.x - bounds.X) <= bounds.Width / 2 && std::abs(place.z - bounds.Y) <= bounds.Height / 2;
  if (isInside) ApplyInternal(matrix, color);
  return isInside;
}

void TRColorModifier::ApplyInternal(engine::Matrix4&, engine::Vector4& instanceColor) const {
  instanceColor = {color.R, color.G, color.B, color.A};
}

void TRScaleModifier::ApplyInternal(engine::Matrix4& matrix, engine::Vector4&) const {
  matrix = glm::scale(matrix, scale);
}

}  // namespace Tarlen
