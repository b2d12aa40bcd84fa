#pragma once
#include <memory>

#include "engine/core/Maths.h"
#include "engine/graphics/Texture.h"

namespace engine {

/// The part of a texture that an image shows. `Resources::Load<Sprite>("Sprites/Frame")` reads Frame.png and, when
/// there is one, Frame.json beside it: {"Border": [12, 12, 12, 12]}.
class Sprite : public Asset {
 public:
  Sprite() = default;
  /// The whole texture.
  explicit Sprite(std::shared_ptr<engine::Texture> texture)
      : Texture(std::move(texture)),
        Rectangle{0, 0, static_cast<float>(Texture->Width()), static_cast<float>(Texture->Height())} {}

  std::shared_ptr<engine::Texture> Texture;
  /// In texels, from the bottom left.
  Rect Rectangle;
  /// Left, bottom, right and top in texels: corners and edges that keep their size when an image is sliced.
  Vector4 Border{0, 0, 0, 0};
  /// From 0 to 1 within the rectangle.
  Vector2 Pivot{0.5f, 0.5f};
  float PixelsPerUnit = 100;

  Asset* Part() override { return Texture.get(); }
  Vector2 Size() const { return {Rectangle.Width, Rectangle.Height}; }
  /// The rectangle in texture coordinates, from 0 to 1.
  Rect Coordinates() const {
    const auto width = static_cast<float>(Texture->Width());
    const auto height = static_cast<float>(Texture->Height());
    return {Rectangle.X / width, Rectangle.Y / height, Rectangle.Width / width, Rectangle.Height / height};
  }
};

}  // namespace engine
