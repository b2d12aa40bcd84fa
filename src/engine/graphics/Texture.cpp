/*
 * Holds the texels of a picture in memory, row after row from the bottom, and reads and writes
 * them as PNG through libpng's simplified interface. The public setters check format and size and
 * then share SetPart, which clips to the texture and counts the change in `_version`. FromPng
 * fills a new texture directly.
 */
#include "engine/graphics/Texture.h"

#include <png.h>

#include <algorithm>
#include <stdexcept>

namespace engine {
namespace {

constexpr int Largest = 8192;

// The index of a texel, not of a byte: (3, 2) at width 10 is 23. With x = 0 and y = height it is
// the number of texels in that many rows, as used for sizes below. The casts come first, so the
// product is not worked out in int.
std::size_t At(int x, int y, int width) {
  return static_cast<std::size_t>(y) * static_cast<std::size_t>(width) + static_cast<std::size_t>(x);
}

}  // namespace

Texture::Texture(int width, int height, TextureFormat format) : _width(width), _height(height), _format(format) {
  if (width <= 0 || height <= 0 || width > Largest || height > Largest) {
    throw std::invalid_argument("A texture cannot be " + std::to_string(width) + " x " + std::to_string(height));
  }
  _data.resize(At(0, height, width) * BytesPerTexel());
}

std::unique_ptr<Texture> Texture::FromPng(std::string_view data) {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  if (png_image_begin_read_from_memory(&image, data.data(), data.size()) == 0) {
    throw std::runtime_error(std::string("not a PNG picture: ") + image.message);
  }
  // Checked before the cast to int and before memory is taken for the texels.
  if (image.width > Largest || image.height > Largest) {
    // Reading has begun, so libpng holds memory that it would otherwise give back when the read is
    // finished.
    png_image_free(&image);
    throw std::runtime_error("the picture is too large");
  }
  // Lets libpng convert whatever the file holds, such as grey or palette pictures, to four bytes
  // per texel.
  image.format = PNG_FORMAT_RGBA;
  auto texture = std::make_unique<Texture>(static_cast<int>(image.width), static_cast<int>(image.height));
  // A negative row length fills the memory from its last row: the first texel is the bottom left one.
  const auto row = -static_cast<png_int_32>(image.width * 4);
  // Frees what libpng holds, whether it succeeds or not, so the failure below needs no call to
  // free it.
  if (png_image_finish_read(&image, nullptr, texture->_data.data(), row, nullptr) == 0) {
    throw std::runtime_error(std::string("broken PNG picture: ") + image.message);
  }
  return texture;
}

std::string Texture::EncodePng() const {
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  image.width = static_cast<png_uint_32>(_width);
  image.height = static_cast<png_uint_32>(_height);
  // Alpha alone is written as grey levels, so reading it back with FromPng gives a colour texture.
  image.format = _format == TextureFormat::Rgba32 ? PNG_FORMAT_RGBA : PNG_FORMAT_GRAY;
  // Negative as in FromPng: PNG wants the top row first, which is the last one in memory.
  const auto row = -static_cast<png_int_32>(At(0, 1, _width) * BytesPerTexel());
  // An upper bound for this size and format, so one attempt is enough. Writing puts the true
  // length into `size`, and the string is cut to it.
  png_alloc_size_t size = PNG_IMAGE_PNG_SIZE_MAX(image);
  std::string data(size, '\0');
  if (png_image_write_to_memory(&image, data.data(), &size, 0, _data.data(), row, nullptr) == 0) {
    throw std::runtime_error(std::string("cannot write a PNG picture: ") + image.message);
  }
  data.resize(size);
  return data;
}

Color32 Texture::GetTexel(int x, int y) const {
  const std::uint8_t* texel = _data.data() + At(x, y, _width) * BytesPerTexel();
  // Alpha reads as white with that alpha. The caller keeps x and y within the texture.
  if (_format == TextureFormat::Alpha8) return {255, 255, 255, texel[0]};
  return {texel[0], texel[1], texel[2], texel[3]};
}

void Texture::SetTexels(std::span<const Color32> texels) {
  // The whole texture needs the exact number, while the setters for a part accept a longer span
  // and ignore the rest.
  if (texels.size() != At(0, _height, _width)) throw std::invalid_argument("Wrong number of texels");
  SetTexels(0, 0, _width, _height, texels);
}

void Texture::SetTexels(int x, int y, int width, int height, std::span<const Color32> texels) {
  if (_format != TextureFormat::Rgba32) throw std::logic_error("This texture holds alpha only");
  if (texels.size() < At(0, height, width)) throw std::invalid_argument("Too few texels");
  // The texels are passed on as plain bytes, four for each.
  static_assert(sizeof(Color32) == 4);
  SetPart(x, y, width, height, reinterpret_cast<const std::uint8_t*>(texels.data()));
}

void Texture::SetAlphas(int x, int y, int width, int height, std::span<const std::uint8_t> alphas) {
  if (_format != TextureFormat::Alpha8) throw std::logic_error("This texture holds colours");
  if (alphas.size() < At(0, height, width)) throw std::invalid_argument("Too few texels");
  SetPart(x, y, width, height, alphas.data());
}

void Texture::SetPart(int x, int y, int width, int height, const std::uint8_t* data) {
  const std::size_t bytes = BytesPerTexel();
  const int left = std::max(0, x);
  // Cuts the part to the texture. With x = -2 and a width of 5 it covers columns 0 to 2, and each
  // row is read from its third texel on.
  const int right = std::min(_width, x + width);
  if (left >= right) return;
  for (int row = std::max(0, y); row < std::min(_height, y + height); ++row) {
    // The source rows are as long as the part before it was cut, hence `width` in the first index
    // and `_width` in the second.
    std::copy_n(data + At(left - x, row - y, width) * bytes, static_cast<std::size_t>(right - left) * bytes,
                _data.data() + At(left, row, _width) * bytes);
  }
  ++_version;
}

}  // namespace engine
