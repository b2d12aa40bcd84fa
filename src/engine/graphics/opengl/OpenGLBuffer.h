/*
 * Declares the OpenGL form of GraphicsBuffer, whose two ids UseBuffers binds for the shaders.
 */
#pragma once
#include "engine/graphics/Graphics.h"

namespace engine {

class OpenGLBuffer : public GraphicsBuffer {
 public:
  OpenGLBuffer(const Graphics& graphics, std::size_t count, std::size_t stride, BufferUse use);
  ~OpenGLBuffer() override;

  unsigned Id() const { return _id; }
  unsigned Counter() const { return _counter; }
  void SetCounter(std::uint32_t value) override;
  void CopyCounterTo(GraphicsBuffer& target, std::size_t offset) const override;

 protected:
  void Write(std::span<const std::byte> data, std::size_t offset) override;
  void Read(std::span<std::byte> data) const override;

 private:
  // Tells the destructor whether the device still lives; once it has ended, the ids must not be
  // deleted.
  Ref<const Graphics> _graphics;
  unsigned _id = 0;
  // Stays 0 unless the buffer was made with BufferUse::Append.
  unsigned _counter = 0;
};

}  // namespace engine
