/*
 * Declares the OpenGL device: frames to draw into, caches of what was uploaded or compiled, and
 * the handles that own the device's objects. Handles delete through OpenGL, so the context has to
 * be current when this object ends.
 */
#pragma once
#include <map>
#include <optional>
#include <string>
#include <utility>

#include "engine/core/ObjectCache.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/opengl/OpenGLProgram.h"

namespace engine {

class Window;

/// Draws with OpenGL 4.3 into a picture of the window's size; Present copies it to the window.
class OpenGLGraphics : public Graphics {
 public:
  explicit OpenGLGraphics(Window& window);
  ~OpenGLGraphics() override;

  const GraphicsFacts& Facts() const override { return _facts; }
  int Width() const override { return _width; }
  int Height() const override { return _height; }
  void SetView(const ViewSettings& view) override;
  void Clear(Color color) override;
  void KeepDepth() override;
  void Draw(const DrawCall& call) override;
  std::unique_ptr<GraphicsBuffer> MakeBuffer(std::size_t count, std::size_t stride, BufferUse use) override;
  void Dispatch(const ComputeProgram& program, int x, int y, int z) override;
  void Present() override;
  std::unique_ptr<Texture> Capture() override;
  void KeepPicture() override;
  void OverlayKept(float strength) override;
  void KeepShadows() override;
  bool ReuseShadows() override;

 private:
  /// An object of the device that ends with its owner.
  template <void (*Delete)(unsigned)>
  struct Handle {
    unsigned Id = 0;
    Handle() = default;
    // The source is left with 0, so the object is deleted once.
    Handle(Handle&& other) noexcept : Id(std::exchange(other.Id, 0)) {}
    Handle& operator=(Handle&& other) noexcept {
      // The old object moves into the other handle and ends with it. Assigning a temporary, such
      // as a new Frame or {}, thus releases what was held.
      std::swap(Id, other.Id);
      return *this;
    }
    ~Handle() {
      if (Id != 0) Delete(Id);
    }
  };
  static void DeleteBuffer(unsigned id);
  static void DeleteTexture(unsigned id);
  static void DeleteArrays(unsigned id);
  static void DeleteFrame(unsigned id);

  struct DeviceTexture {
    Handle<DeleteTexture> Id;
    // Differs from a Texture's first version, 1, so that a new entry is filled.
    std::uint32_t Version = 0;
  };
  struct DeviceMesh {
    Handle<DeleteArrays> Arrays;
    Handle<DeleteBuffer> Vertices;
    Handle<DeleteBuffer> Indices;
    std::uint32_t Version = 0;
  };
  // Color stays 0 in frames made for depth alone.
  struct Frame {
    Handle<DeleteFrame> Id;
    Handle<DeleteTexture> Color;
    Handle<DeleteTexture> Depth;
  };

  static Frame MakeFrame(int width, int height, int samples, bool hasColor = true);
  static void Copy(const Frame& from, unsigned to, int width, int height, unsigned what);
  void Resize();
  const OpenGLProgram* FindProgram(const std::string& shader, Keywords keywords, bool computes);
  OpenGLProgram Compile(const std::string& shader, const Keywords& keywords, bool computes);
  std::string ReadSource(const std::string& name);
  void UseState(const Material& material, DrawLayer layer);
  void UseValues(const OpenGLProgram& program, std::initializer_list<const PropertyBlock*> sources);
  void UseBuffers(const OpenGLProgram& program, std::initializer_list<const PropertyBlock*> sources);
  void UseTexture(const Texture& source);
  void UseMesh(const Mesh& mesh);
  void UseInstances(const DrawCall& call, const OpenGLProgram& program);

  // Held by reference, so the window must outlive this object.
  Window& _window;
  GraphicsFacts _facts;
  // Whether the last SetView was for shadows.
  bool _isShadow = false;
  int _width = 0;
  int _height = 0;
  // What views other than shadows are drawn into; it may have several samples, so shaders read
  // copies of it.
  Frame _frame;
  Frame _shown;  ///< what Present showed last, and the depth that was kept
  // Has id 0 while nothing is kept, which OverlayKept checks.
  Frame _keptPicture;
  Mesh _wholePicture;
  Material _keptLook{"KeptPicture"};
  // Made by the first shadow view; its depth is read as _ShadowMap.
  Frame _shadows;
  // A copy of _shadows from which ReuseShadows restores them.
  Frame _keptShadows;
  // An empty value marks a program that failed, so that it is not compiled again at each draw.
  std::map<std::pair<std::string, Keywords>, std::optional<OpenGLProgram>> _programs;
  bool _lacksFile = false;  ///< of a program
  ObjectCache<DeviceTexture> _textures;
  ObjectCache<DeviceMesh> _meshes;
  std::unique_ptr<Texture> _white;
  Handle<DeleteBuffer> _instances;
  // By attribute location, and refilled by each draw that has values for every instance.
  std::map<unsigned, Handle<DeleteBuffer>> _instanceValues;
};

}  // namespace engine
