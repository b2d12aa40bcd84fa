#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "engine/core/Bounds.h"
#include "engine/graphics/ComputeProgram.h"
#include "engine/graphics/GraphicsBuffer.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Mesh.h"
#include "engine/graphics/Sprite.h"
#include "engine/graphics/Texture.h"

namespace engine {

/// What the device is and can do.
struct GraphicsFacts {
  std::string Name;
  std::string Vendor;
  std::string Version;
  int MemoryMegabytes = 0;
  int ShaderLevel = 0;
  int MaxTextureSize = 0;
  /// Buffers that a vertex program can read.
  int VertexBuffers = 0;
  bool Instancing = false;
  bool Compute = false;
  bool DepthTextures = false;
};

/// Texels a side.
inline constexpr int ShadowMapSize = 2048;

/// Where following draws go and from where they are seen.
struct ViewSettings {
  Matrix4 View{1};
  Matrix4 Projection{1};
  /// Only depth is drawn, for the light's view: shaders read it as "_ShadowMap".
  bool IsShadow = false;
};

enum class DrawLayer {
  World,
  Interface,  ///< blended, without depth of its own
  Overlay     ///< likewise, and in front of everything before
};

/// One call to the device. Instances come from a list of matrices, or their number from an argument buffer.
struct DrawCall {
  const engine::Mesh* Mesh = nullptr;
  int SubMesh = 0;
  const engine::Material* Material = nullptr;
  /// Of this draw only; may be none.
  const PropertyBlock* Properties = nullptr;
  DrawLayer Layer = DrawLayer::World;
  std::span<const Matrix4> Instances;
  const GraphicsBuffer* Arguments = nullptr;
  std::size_t ArgumentsOffset = 0;
};

/// The graphics device: one abstract class, one folder for each kind. recording/ keeps a readable list of calls and
/// needs nothing; opengl/ makes pictures, with or without a display.
class Graphics : public Lived {
 public:
  Graphics();
  ~Graphics() override;
  /// The running device. Where nobody made one, a recording one that keeps no list.
  static Graphics& Get();

  virtual const GraphicsFacts& Facts() const = 0;
  /// In pixels.
  virtual int Width() const = 0;
  virtual int Height() const = 0;

  virtual void SetView(const ViewSettings& view) = 0;
  /// Fills the picture, and makes its depth endless. A colour without alpha keeps what was drawn before.
  virtual void Clear(Color color) = 0;
  /// Shaders read the depth of what was drawn so far as "_CameraDepthTexture".
  virtual void KeepDepth() = 0;
  virtual void Draw(const DrawCall& call) = 0;

  virtual std::unique_ptr<GraphicsBuffer> MakeBuffer(std::size_t count, std::size_t stride,
                                                     BufferUse use = BufferUse::Data) = 0;
  /// Runs a program in this many groups.
  virtual void Dispatch(const ComputeProgram& program, int x, int y = 1, int z = 1) = 0;

  /// Shows what was drawn.
  virtual void Present() = 0;
  /// The last picture that was shown.
  virtual std::unique_ptr<Texture> Capture() = 0;

  /// Puts aside the last picture that was shown.
  virtual void KeepPicture() = 0;
  /// Lays what was put aside over what was drawn, as strongly as that; 0 lets it go.
  virtual void OverlayKept(float strength) = 0;

  /// Puts aside what the light's view shows so far.
  virtual void KeepShadows() = 0;
  /// Begins the light's view with what was put aside. False when this device has nothing.
  virtual bool ReuseShadows() = 0;

  /// Values and keywords for every shader.
  PropertyBlock GlobalProperties;
  Keywords GlobalKeywords;
};

}  // namespace engine
