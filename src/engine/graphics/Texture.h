#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/Color32.h"
#include "engine/resources/Asset.h"

namespace engine {

enum class TextureWrap { Repeat, Clamp };
enum class TextureFormat { Rgba32, Alpha8 };

/// A picture. Its texels stay in memory, row by row from the bottom; the graphics device takes them over when they are
/// first drawn and after each change.
class Texture : public Asset {
 public:
  Texture(int width, int height, TextureFormat format = TextureFormat::Rgba32);
  /// Throws when the data is no PNG or its picture is larger than 8192 texels a side.
  static std::unique_ptr<Texture> FromPng(std::string_view data);
  std::string EncodePng() const;

  int Width() const { return _width; }
  int Height() const { return _height; }
  TextureFormat Format() const { return _format; }

  Color32 GetTexel(int x, int y) const;
  /// All of them; throws when their number is not width times height.
  void SetTexels(std::span<const Color32> texels);
  /// A part, from its bottom left corner; what lies outside the picture is left out.
  void SetTexels(int x, int y, int width, int height, std::span<const Color32> texels);
  /// All texels of another texture of the same format.
  void SetTexels(int x, int y, const Texture& source) {
    SetPart(x, y, source._width, source._height, source._data.data());
  }
  void SetAlphas(int x, int y, int width, int height, std::span<const std::uint8_t> alphas);
  /// One byte a texel, or four (red, green, blue, alpha).
  std::span<const std::uint8_t> Data() const { return _data; }

  TextureWrap Wrap = TextureWrap::Repeat;
  /// Blends neighbouring texels; without it they show as squares.
  bool Smooth = true;

  /// Counts up with every change of its texels.
  std::uint32_t Version() const { return _version; }

 private:
  std::size_t BytesPerTexel() const { return _format == TextureFormat::Rgba32 ? 4 : 1; }
  void SetPart(int x, int y, int width, int height, const std::uint8_t* data);

  int _width;
  int _height;
  TextureFormat _format;
  std::vector<std::uint8_t> _data;
  std::uint32_t _version = 1;
};

}  // namespace engine
