#pragma once
#include <map>
#include <string>

#include "engine/graphics/Sprite.h"
#include "engine/ui/Image.h"

namespace engine {

/// A figure: one picture for each of its skins.
///
///   {"Type": "SkeletonDataAsset", "Skins": {"default": "Sprites/Foreman", "angry": "Sprites/ForemanAngry"}}
class SkeletonDataAsset : public Asset {
 public:
  std::map<std::string, Ref<Sprite>> Skins;
  BOOST_DESCRIBE_CLASS(SkeletonDataAsset, (), (Skins), (), ())
};

/// Shows a figure in a canvas.
class SkeletonGraphic : public Image {
 public:
  Ref<SkeletonDataAsset> SkeletonData;
  std::string InitialSkin = "default";
  Property<bool, &Graphic::MarkDirty> FlipX{this, false};

  /// Shows the figure anew, in its initial skin; nothing without a figure. After a change of its data.
  void Initialize();
  /// False when the figure has no such skin.
  bool SetSkin(const std::string& name);

  void Awake() override { Initialize(); }
  void Populate(MeshBuilder& mesh) override;
  BOOST_DESCRIBE_CLASS(SkeletonGraphic, (Image), (SkeletonData, InitialSkin, FlipX), (), ())
};

}  // namespace engine
