#pragma once
#include <cstddef>
#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Ref.h"

namespace engine {

enum class BufferUse {
  Data,
  Append,    ///< a compute program adds elements; a hidden counter holds their number
  Arguments  ///< index count, instance count, index start, base vertex, start instance: of an indirect draw
};

/// Memory of the graphics device. Made by Graphics::MakeBuffer, released with its owner.
class GraphicsBuffer : public Lived {
 public:
  std::size_t Count() const { return _count; }
  std::size_t Stride() const { return _stride; }
  BufferUse Use() const { return _use; }

  /// Throws when the data reaches past the end.
  template <class T>
  void SetData(const std::vector<T>& data, std::size_t offset = 0) {
    Write(std::as_bytes(std::span(data)), offset);
  }
  /// Reads it back; waits for the device.
  template <class T>
  std::vector<T> GetData() const {
    std::vector<T> data(_count * _stride / sizeof(T));
    Read(std::as_writable_bytes(std::span(data)));
    return data;
  }
  virtual void SetCounter(std::uint32_t value) = 0;
  /// Writes the counter into another buffer, on the device, in order with its other work.
  virtual void CopyCounterTo(GraphicsBuffer& target, std::size_t offset) const = 0;

 protected:
  GraphicsBuffer(std::size_t count, std::size_t stride, BufferUse use) : _count(count), _stride(stride), _use(use) {}
  virtual void Write(std::span<const std::byte> data, std::size_t offset) = 0;
  virtual void Read(std::span<std::byte> data) const = 0;

 private:
  std::size_t _count;
  std::size_t _stride;
  BufferUse _use;
};

}  // namespace engine
