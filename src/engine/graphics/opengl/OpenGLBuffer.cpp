/*
 * Holds blocks of device memory that shaders and draw calls use, and for append buffers a second,
 * small one with their counter. Work on them goes through the two copy targets, which leaves the
 * bindings of the mesh being drawn untouched. Write and CopyCounterTo check their range before
 * they touch the device.
 */
#include "engine/graphics/opengl/OpenGLBuffer.h"

#include <epoxy/gl.h>

#include <stdexcept>

namespace engine {
namespace {

GLuint Make(std::size_t size) {
  GLuint id = 0;
  glGenBuffers(1, &id);
  glBindBuffer(GL_COPY_WRITE_BUFFER, id);
  // Without data the contents would be undefined; the zeroes also let a new counter start at 0.
  const std::vector<std::byte> empty(size);
  glBufferData(GL_COPY_WRITE_BUFFER, static_cast<GLsizeiptr>(size), empty.data(), GL_DYNAMIC_DRAW);
  return id;
}

// An end equal to the size still fits: 16 bytes at offset 48 just fill a buffer of 64.
void CheckEnd(std::size_t end, std::size_t size) {
  if (end > size) throw std::out_of_range("Data reaches past the end of its buffer");
}

}  // namespace

OpenGLBuffer::OpenGLBuffer(const Graphics& graphics, std::size_t count, std::size_t stride, BufferUse use)
    : GraphicsBuffer(count, stride, use), _graphics(&graphics), _id(Make(count * stride)) {
  // For other uses _counter stays 0, which the counter methods take as "has none".
  if (use == BufferUse::Append) _counter = Make(sizeof(std::uint32_t));
}

OpenGLBuffer::~OpenGLBuffer() {
  // The device takes its memory along when it ends first.
  if (!_graphics) return;
  glDeleteBuffers(1, &_id);
  if (_counter != 0) glDeleteBuffers(1, &_counter);
}

void OpenGLBuffer::SetCounter(std::uint32_t value) {
  if (_counter == 0) throw std::logic_error("Only append buffers have a counter");
  glBindBuffer(GL_COPY_WRITE_BUFFER, _counter);
  glBufferSubData(GL_COPY_WRITE_BUFFER, 0, sizeof(value), &value);
}

// The offset counts bytes: 4 means the second 32-bit number of the target.
void OpenGLBuffer::CopyCounterTo(GraphicsBuffer& target, std::size_t offset) const {
  if (_counter == 0) throw std::logic_error("Only append buffers have a counter");
  CheckEnd(offset + sizeof(std::uint32_t), target.Count() * target.Stride());
  glBindBuffer(GL_COPY_READ_BUFFER, _counter);
  // Casting a reference throws std::bad_cast if the target is another kind of buffer.
  glBindBuffer(GL_COPY_WRITE_BUFFER, dynamic_cast<OpenGLBuffer&>(target)._id);
  glCopyBufferSubData(GL_COPY_READ_BUFFER, GL_COPY_WRITE_BUFFER, 0, static_cast<GLintptr>(offset),
                      sizeof(std::uint32_t));
}

void OpenGLBuffer::Write(std::span<const std::byte> data, std::size_t offset) {
  CheckEnd(offset + data.size(), Count() * Stride());
  glBindBuffer(GL_COPY_WRITE_BUFFER, _id);
  glBufferSubData(GL_COPY_WRITE_BUFFER, static_cast<GLintptr>(offset), static_cast<GLsizeiptr>(data.size()),
                  data.data());
}

void OpenGLBuffer::Read(std::span<std::byte> data) const {
  glBindBuffer(GL_COPY_READ_BUFFER, _id);
  glGetBufferSubData(GL_COPY_READ_BUFFER, 0, static_cast<GLsizeiptr>(data.size()), data.data());
}

}  // namespace engine
