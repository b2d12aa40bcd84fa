#pragma once
#include <string>
#include <vector>

#include "engine/core/ObjectCache.h"
#include "engine/graphics/Graphics.h"

namespace engine {

/// Draws nothing and writes down what it was asked for, one line a call: "Draw Tree/0 with Leaves: 3 instances".
/// "Upload Tree" comes first when a device would have to take over a new or changed mesh.
class RecordingGraphics : public Graphics {
 public:
  explicit RecordingGraphics(int width = 1280, int height = 720);

  std::vector<std::string> Calls;
  bool KeepsCalls = true;
  /// Tests may take abilities away.
  GraphicsFacts Abilities;

  const GraphicsFacts& Facts() const override { return Abilities; }
  int Width() const override { return _width; }
  int Height() const override { return _height; }
  void SetView(const ViewSettings& view) override;
  void Clear(Color color) override;
  void KeepDepth() override;
  void Draw(const DrawCall& call) override;
  std::unique_ptr<GraphicsBuffer> MakeBuffer(std::size_t count, std::size_t stride, BufferUse use) override;
  void Dispatch(const ComputeProgram& program, int x, int y, int z) override;
  void Present() override;
  /// Throws: there is none.
  std::unique_ptr<Texture> Capture() override;
  void KeepPicture() override;
  void OverlayKept(float strength) override;
  void KeepShadows() override;
  bool ReuseShadows() override;

 private:
  friend class RecordingBuffer;
  void Record(std::string line);

  ObjectCache<std::uint32_t> _meshes;
  int _width;
  int _height;
};

}  // namespace engine
