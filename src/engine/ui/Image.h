#pragma once
#include "engine/graphics/Sprite.h"
#include "engine/ui/Graphic.h"

namespace engine {

enum class ImageType {
  Simple,
  Sliced,  ///< the sprite's borders keep their size
  Tiled,   ///< repeats what lies between the borders
  Filled   ///< shows a part of itself, for progress bars
};
BOOST_DESCRIBE_ENUM(ImageType, Simple, Sliced, Tiled, Filled)

enum class FillMethod { Horizontal, Vertical, Radial90, Radial180, Radial360 };
BOOST_DESCRIBE_ENUM(FillMethod, Horizontal, Vertical, Radial90, Radial180, Radial360)

/// Shows a sprite in its rectangle, or a plain area without one.
class Image : public Graphic, public ILayoutElement {
 public:
  void Refresh();

  Property<Ref<engine::Sprite>, &Image::Refresh> Sprite{this};
  /// Shown in its place while there is one.
  Property<Ref<engine::Sprite>, &Image::Refresh> OverrideSprite{this};
  Property<ImageType, &Image::Refresh> Kind{this, ImageType::Simple};
  /// Keeps the sprite's proportions, in the middle of the rectangle.
  Property<bool, &Image::Refresh> PreserveAspect{this, false};
  /// Off: a sliced image shows its borders only.
  Property<bool, &Image::Refresh> FillCenter{this, true};

  Property<float, &Image::Refresh> FillAmount{this, 1};
  Property<engine::FillMethod, &Image::Refresh> FillMethod{this, engine::FillMethod::Radial360};
  /// Straight: 0 begins left or at the bottom, 1 opposite. Around a corner: bottom left, then on clockwise. Around the
  /// middle of a side or the centre: bottom, left, top, right.
  Property<int, &Image::Refresh> FillOrigin{this, 0};
  Property<bool, &Image::Refresh> FillClockwise{this, true};

  const Ref<engine::Sprite>& ShownSprite() const { return *OverrideSprite ? *OverrideSprite : *Sprite; }
  /// Makes the rectangle as large as the sprite.
  void SetNativeSize();

  void Populate(MeshBuilder& mesh) override;
  Ref<Texture> MainTexture() const override;
  LayoutSize Measure(Axis axis) override;

 private:
  Vector2 NativeSize() const;
  Rect ShownRect() const;
  void AddPatches(MeshBuilder& mesh) const;
  void AddTiles(MeshBuilder& mesh, const Rect& area, const Rect& coordinates, Vector2 tile) const;
  void AddRadial(MeshBuilder& mesh, const Rect& area, const Rect& coordinates) const;

  BOOST_DESCRIBE_CLASS(Image, (Graphic),
                       (Sprite, OverrideSprite, Kind, PreserveAspect, FillCenter, FillAmount, FillMethod, FillOrigin,
                        FillClockwise),
                       (), ())
};

/// Shows a texture that is no sprite, such as a downloaded picture.
class RawImage : public Graphic {
 public:
  Property<Ref<engine::Texture>, &Graphic::MarkDirty> Texture{this};
  /// The part that is shown, from 0 to 1.
  Property<Rect, &Graphic::MarkDirty> Coordinates{this, {0, 0, 1, 1}};

  void Populate(MeshBuilder& mesh) override;
  Ref<engine::Texture> MainTexture() const override { return Texture; }
  BOOST_DESCRIBE_CLASS(RawImage, (Graphic), (Texture, Coordinates), (), ())
};

}  // namespace engine
