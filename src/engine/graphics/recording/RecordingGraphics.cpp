/*
 * Turns graphics calls into lines of text in Calls, in the order they came, and touches no device.
 * The methods build a line and hand it to Record, which drops it while KeepsCalls is off. Buffers
 * made here keep their bytes in ordinary memory, so what was written can be read back, and they
 * report to the same list through a Ref to the graphics that made them.
 */
#include "engine/graphics/recording/RecordingGraphics.h"

#include <fmt/format.h>

#include <cstring>

namespace engine {

class RecordingBuffer : public GraphicsBuffer {
 public:
  // Count times stride is the size in bytes, so 4 elements of 16 bytes give 64, all zero at first.
  RecordingBuffer(RecordingGraphics& graphics, std::size_t count, std::size_t stride, BufferUse use)
      : GraphicsBuffer(count, stride, use), _graphics(&graphics), _data(count * stride) {}

  void SetCounter(std::uint32_t value) override { _counter = value; }
  void CopyCounterTo(GraphicsBuffer& target, std::size_t offset) const override {
    // With an empty Ref only the line is left out; the counter is still copied.
    if (_graphics) _graphics->Record(fmt::format("Copy counter to byte {}", offset));
    target.SetData(std::vector{_counter}, offset);
  }

 protected:
  void Write(std::span<const std::byte> data, std::size_t offset) override {
    // Checked before a byte is copied, so a refused write changes nothing and leaves no line. Of
    // 64 bytes, 16 at offset 48 just fit, while 16 at offset 52 would end at 68 and throw.
    if (offset + data.size() > _data.size()) throw std::out_of_range("Data reaches past the end of its buffer");
    std::copy(data.begin(), data.end(), _data.begin() + static_cast<std::ptrdiff_t>(offset));
    if (_graphics) _graphics->Record(fmt::format("Fill buffer: {} bytes", data.size()));
  }
  void Read(std::span<std::byte> data) const override { std::copy_n(_data.begin(), data.size(), data.begin()); }

 private:
  Ref<RecordingGraphics> _graphics;
  std::vector<std::byte> _data;
  std::uint32_t _counter = 0;
};

RecordingGraphics::RecordingGraphics(int width, int height) : _width(width), _height(height) {
  // Facts hands out this same object, so a later change to it shows at the next question.
  Abilities = {.Name = "Recording",
               .Vendor = "none",
               .Version = "1",
               .MaxTextureSize = 8192,
               .VertexBuffers = 8,
               .Instancing = true,
               .Compute = true,
               .DepthTextures = true};
}

void RecordingGraphics::Record(std::string line) {
  if (KeepsCalls) Calls.push_back(std::move(line));
}

void RecordingGraphics::SetView(const ViewSettings& view) { Record(view.IsShadow ? "View of the light" : "View"); }

void RecordingGraphics::Clear(Color color) { Record("Clear " + color.ToText()); }

void RecordingGraphics::KeepDepth() { Record("Keep depth"); }

void RecordingGraphics::Draw(const DrawCall& call) {
  // The mesh versions are not noted either while nothing is kept, so a mesh that changed meanwhile
  // still gets its upload line once KeepsCalls is on again.
  if (!KeepsCalls) return;
  // The exchange stores the present version and gives back that of the last recorded draw. A mesh
  // drawn at version 3 and then at 4 is uploaded again, but not at its next draw with 4.
  if (std::exchange(_meshes.Find(*call.Mesh), call.Mesh->Version()) != call.Mesh->Version()) {
    Record("Upload " + call.Mesh->Name);
  }
  // With Arguments the amount stands in a buffer, so only its place can be told.
  const std::string amount = call.Arguments != nullptr ? fmt::format("instances from byte {}", call.ArgumentsOffset)
                                                       : fmt::format("{} instance{}", call.Instances.size(),
                                                                     call.Instances.size() == 1 ? "" : "s");
  Record(fmt::format("Draw {}/{} with {}: {}", call.Mesh->Name, call.SubMesh, call.Material->Name, amount));
}

std::unique_ptr<GraphicsBuffer> RecordingGraphics::MakeBuffer(std::size_t count, std::size_t stride, BufferUse use) {
  Record(fmt::format("Make buffer: {} x {} bytes", count, stride));
  return std::make_unique<RecordingBuffer>(*this, count, stride, use);
}

void RecordingGraphics::Dispatch(const ComputeProgram& program, int x, int y, int z) {
  // Nothing is computed: the buffers keep what they held.
  Record(fmt::format("Dispatch {}: {} x {} x {}", program.Shader, x, y, z));
}

void RecordingGraphics::Present() { Record("Present"); }

std::unique_ptr<Texture> RecordingGraphics::Capture() {
  throw std::runtime_error("There is no picture: the game runs without drawing");
}

void RecordingGraphics::KeepPicture() { Record("Keep picture"); }

void RecordingGraphics::OverlayKept(float strength) { Record(fmt::format("Overlay kept picture: {:.2f}", strength)); }

void RecordingGraphics::KeepShadows() { Record("Keep shadows"); }

bool RecordingGraphics::ReuseShadows() {
  Record("Reuse shadows");
  // True every time, whether or not KeepShadows came before.
  return true;
}

}  // namespace engine
