#pragma once
#include "engine/scene/Component.h"

namespace Tarlen {

enum class ModifierVolumeType { RECT, SPHERE };
BOOST_DESCRIBE_ENUM(ModifierVolumeType, RECT, SPHERE)

/// Changes the instances that stand in its volume, which moves, turns and stretches with its object.
class InstanceModifierBase : public engine::Component {
 public:
  ModifierVolumeType volumeType = ModifierVolumeType::RECT;
  /// On the ground, with X and Y as its middle. Its size also says how far around the object instances are tried, so a
  /// sphere needs it too.
  engine::Rect bounds;
  float radius = 1;

  /// Says whether the instance stands inside.
  bool Apply(engine::Matrix4& matrix, engine::Vector4& color) const;

 private:
  virtual void ApplyInternal(engine::Matrix4& matrix, engine::Vector4& color) const = 0;

  BOOST_DESCRIBE_CLASS(InstanceModifierBase, (), (volumeType, bounds, radius), (), ())
};
using Modifiers = std::vector<engine::Ref<InstanceModifierBase>>;

class TRColorModifier : public InstanceModifierBase {
 public:
  engine::Color color;

 private:
  void ApplyInternal(engine::Matrix4& matrix, engine::Vector4& instanceColor) const override;

  BOOST_DESCRIBE_CLASS(TRColorModifier, (InstanceModifierBase), (color), (), ())
};

/// Stretches an instance along its own axes, where it stands.
class TRScaleModifier : public InstanceModifierBase {
 public:
  engine::Vector3 scale{1, 1, 1};

 private:
  void ApplyInternal(engine::Matrix4& matrix, engine::Vector4& color) const override;

  BOOST_DESCRIBE_CLASS(TRScaleModifier, (InstanceModifierBase), (scale), (), ())
};

}  // namespace Tarlen
