/*
 * Draws meshes, runs compute programs and brings the result to the window. SetView binds a frame,
 * Draw fills it, and Present copies _frame to _shown and from there to the window. Shader values
 * are looked up by name, first in the call's own properties, then in the material, last in
 * GlobalProperties. Textures and meshes are uploaded when they are used and their version has
 * changed. The device remembers what was bound last, so the order of calls matters, and methods
 * that copy between frames change which one is drawn into.
 */
#include "engine/graphics/opengl/OpenGLGraphics.h"

#include <epoxy/gl.h>

#include <cstddef>

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/opengl/OpenGLBuffer.h"
#include "engine/log/Logger.h"
#include "engine/resources/Resources.h"
#include "engine/window/Window.h"

namespace engine {
namespace {

// The most samples a texel of _frame gets; Resize takes fewer if the device offers fewer, and one
// if IsThrifty.
constexpr int Samples = 4;

// glGetString returns null on failure, and a std::string must not be built from that.
std::string TextOf(GLenum name) {
  const GLubyte* text = glGetString(name);
  return text == nullptr ? "" : reinterpret_cast<const char*>(text);
}

int NumberOf(GLenum name) {
  GLint value = 0;
  glGetIntegerv(name, &value);
  return value;
}

/// Somebody plays, and there is no graphics card: more frames count for more than smooth edges.
bool IsThrifty(const Window& window) { return window.IsSeen() && TextOf(GL_RENDERER).starts_with("llvmpipe"); }

// The first source that has the name wins, so callers list the most specific one first. Null
// sources are skipped, which lets a draw call come without properties of its own.
const PropertyBlock::Value* FindValue(const std::string& name, std::initializer_list<const PropertyBlock*> sources) {
  for (const PropertyBlock* source : sources) {
    if (source == nullptr) continue;
    const auto found = source->GetValues().find(name);
    if (found != source->GetValues().end()) return &found->second;
  }
  return nullptr;
}

// Empty when the name is missing or its value is no texture. The first source with the name
// decides: a number there hides a texture of the same name in a later source.
Ref<Texture> FindTexture(const std::string& name, std::initializer_list<const PropertyBlock*> sources) {
  const PropertyBlock::Value* value = FindValue(name, sources);
  const auto* texture = value == nullptr ? nullptr : std::get_if<Ref<Texture>>(value);
  return texture == nullptr ? Ref<Texture>() : *texture;
}

// Works on the program in use, so glUseProgram has to come first. Whole numbers arrive as floats
// and lose their fraction, 2.7 becoming 2. Types not listed here keep the value they have.
void SetUniform(const OpenGLProgram::Uniform& uniform, const float* values) {
  switch (uniform.Type) {
    case GL_FLOAT: glUniform1fv(uniform.Location, 1, values); break;
    case GL_FLOAT_VEC2: glUniform2fv(uniform.Location, 1, values); break;
    case GL_FLOAT_VEC3: glUniform3fv(uniform.Location, 1, values); break;
    case GL_FLOAT_VEC4: glUniform4fv(uniform.Location, 1, values); break;
    case GL_FLOAT_MAT4: glUniformMatrix4fv(uniform.Location, 1, GL_FALSE, values); break;
    case GL_INT: glUniform1i(uniform.Location, static_cast<GLint>(*values)); break;
    case GL_UNSIGNED_INT: glUniform1ui(uniform.Location, static_cast<GLuint>(*values)); break;
    default: break;
  }
}

/// Colours times their alpha, so that clear texels do not shine through at the edges of what is drawn smaller.
std::vector<std::uint8_t> Premultiply(std::span<const std::uint8_t> texels) {
  std::vector<std::uint8_t> result(texels.begin(), texels.end());
  for (std::size_t i = 0; i < result.size(); i += 4) {
    for (std::size_t k = i; k < i + 3; ++k) {
      // Adding 127 rounds to the nearest: colour 100 with alpha 130 gives 13127 / 255 = 51, where
      // 13000 / 255 would be cut to 50. The alpha itself is left as it is, since the inner loop
      // stops before it.
      result[k] = static_cast<std::uint8_t>((result[k] * result[i + 3] + 127) / 255);
    }
  }
  return result;
}

// OpenGL takes positions inside a bound buffer through parameters that are typed as pointers.
template <class Index>
const void* Offset(Index bytes) {
  return reinterpret_cast<const void*>(static_cast<std::uintptr_t>(bytes));
}

}  // namespace

// These four give Handle one function of the same shape for each kind of object; the OpenGL calls
// want a count and an array.
void OpenGLGraphics::DeleteBuffer(unsigned id) { glDeleteBuffers(1, &id); }
void OpenGLGraphics::DeleteTexture(unsigned id) { glDeleteTextures(1, &id); }
void OpenGLGraphics::DeleteArrays(unsigned id) { glDeleteVertexArrays(1, &id); }
void OpenGLGraphics::DeleteFrame(unsigned id) { glDeleteFramebuffers(1, &id); }

// Asks the device for its facts at once, so the window's OpenGL context must already be current.
OpenGLGraphics::OpenGLGraphics(Window& window) : _window(window) {
  _facts = {.Name = TextOf(GL_RENDERER),
            .Vendor = TextOf(GL_VENDOR),
            .Version = TextOf(GL_VERSION),
            .ShaderLevel = 50,
            .MaxTextureSize = NumberOf(GL_MAX_TEXTURE_SIZE),
            .VertexBuffers = NumberOf(GL_MAX_VERTEX_SHADER_STORAGE_BLOCKS),
            .Instancing = true,
            .Compute = true,
            .DepthTextures = true};
  // Set before the first program is compiled. FindProgram adds the global keywords to each
  // program, so this one reaches all shaders.
  if (IsThrifty(window)) GlobalKeywords.insert("THRIFTY");
  // UseValues binds this single texel where a shader wants a texture and no source has one.
  _white = std::make_unique<Texture>(1, 1);
  _white->SetTexels(std::vector<Color32>(1));
  glGenBuffers(1, &_instances.Id);
  Resize();
}

OpenGLGraphics::~OpenGLGraphics() = default;

// Leaves the new frame bound, so the caller has to bind the one it wants to draw into. The storage
// has a fixed size; for another size a new frame is made and moved over the old one.
OpenGLGraphics::Frame OpenGLGraphics::MakeFrame(int width, int height, int samples, bool hasColor) {
  const GLenum kind = samples > 1 ? GL_TEXTURE_2D_MULTISAMPLE : GL_TEXTURE_2D;
  const auto make = [&](Handle<DeleteTexture>& texture, GLenum format, GLenum use) {
    glGenTextures(1, &texture.Id);
    glBindTexture(kind, texture.Id);
    if (samples > 1) {
      glTexStorage2DMultisample(kind, samples, format, width, height, GL_TRUE);
    } else {
      // One level of fixed storage is complete for sampling without mipmaps.
      glTexStorage2D(kind, 1, format, width, height);
    }
    glFramebufferTexture2D(GL_FRAMEBUFFER, use, kind, texture.Id, 0);
  };
  Frame frame;
  glGenFramebuffers(1, &frame.Id.Id);
  glBindFramebuffer(GL_FRAMEBUFFER, frame.Id.Id);
  if (hasColor) make(frame.Color, GL_RGBA8, GL_COLOR_ATTACHMENT0);
  // A frame for depth alone has no colour buffer that drawing could go to.
  if (!hasColor) glDrawBuffer(GL_NONE);
  // The same format in every frame, because glBlitFramebuffer copies depth only between equal
  // formats.
  make(frame.Depth, GL_DEPTH_COMPONENT24, GL_DEPTH_ATTACHMENT);
  return frame;
}

// Copies the buffers named by the bits in "what" and merges several samples into one where the
// source has them. A target of 0 is the window. Both sides have the same size, and depth may only
// be copied with GL_NEAREST. Afterwards "to" is bound for drawing, so callers that go on drawing
// bind their frame again.
void OpenGLGraphics::Copy(const Frame& from, unsigned to, int width, int height, unsigned what) {
  glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Id.Id);
  glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
  glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, what, GL_NEAREST);
}

void OpenGLGraphics::Resize() {
  // Textures cannot have a side of 0, so a window without an area still gets one texel.
  _width = std::max(1, _window.Width());
  _height = std::max(1, _window.Height());
  _shown = MakeFrame(_width, _height, 1);
  // A device that offers 8 samples gives 4 here, one that offers 2 gives 2. Being made last,
  // _frame is the one left bound.
  _frame =
      MakeFrame(_width, _height, IsThrifty(_window) ? 1 : std::min(Samples, NumberOf(GL_MAX_COLOR_TEXTURE_SAMPLES)));
}

// Has to come before Clear and Draw of a view, since it chooses the frame they work on. The shadow
// frame is made when the first shadow view asks for it and then kept, as its size does not depend
// on the window.
void OpenGLGraphics::SetView(const ViewSettings& view) {
  if (view.IsShadow && _shadows.Id.Id == 0) {
    _shadows = MakeFrame(ShadowMapSize, ShadowMapSize, 1, false);
    glBindTexture(GL_TEXTURE_2D, _shadows.Depth.Id);
    // Lets a shadow sampler return the result of a depth comparison instead of the depth; with
    // GL_LINEAR the results of neighbouring texels may be blended, which softens the edge.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  }
  // Draw reads this to choose the DEPTH_ONLY form of a shader.
  _isShadow = view.IsShadow;
  glBindFramebuffer(GL_FRAMEBUFFER, view.IsShadow ? _shadows.Id.Id : _frame.Id.Id);
  glViewport(0, 0, view.IsShadow ? ShadowMapSize : _width, view.IsShadow ? ShadowMapSize : _height);
  // Stored as global values, these reach the programs used from here on until the next view
  // replaces them.
  GlobalProperties.SetMatrix("_ViewProjection", view.Projection * view.View);
  // The last column of the inverse is the camera's place: a view that moves the world by (0, 0,
  // -5) gives (0, 0, 5).
  GlobalProperties.SetVector("_CameraPosition", glm::inverse(view.View)[3]);
}

void OpenGLGraphics::Clear(Color color) {
  // glClear obeys the depth mask, and the last draw may have turned it off; the old depth would
  // then stay.
  glDepthMask(GL_TRUE);
  glClearColor(color.R, color.G, color.B, color.A);
  // A colour with alpha 0 means that the picture drawn so far stays and only depth starts anew.
  glClear(color.A == 0 ? GL_DEPTH_BUFFER_BIT : GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
}

// Shaders read this copy as _CameraDepthTexture, because they cannot sample the depth of the frame
// they are drawn into. It holds what was drawn before this call; later draws do not appear in it.
void OpenGLGraphics::KeepDepth() {
  Copy(_frame, _shown.Id.Id, _width, _height, GL_DEPTH_BUFFER_BIT);
  // Copy has left _shown bound for drawing.
  glBindFramebuffer(GL_FRAMEBUFFER, _frame.Id.Id);
}

// Takes the colours that the last Present left in _shown. The kept frame stays bound for drawing,
// so SetView must come before the next Clear or Draw. An earlier kept picture is released by the
// assignment.
void OpenGLGraphics::KeepPicture() {
  _keptPicture = MakeFrame(_width, _height, 1);
  Copy(_shown, _keptPicture.Id.Id, _width, _height, GL_COLOR_BUFFER_BIT);
}

void OpenGLGraphics::OverlayKept(float strength) {
  // A strength of 0 or less ends the overlay: the frame is released, its id becomes 0, and the
  // next line returns. Later calls do nothing until KeepPicture is called again.
  if (strength <= 0) _keptPicture = {};
  if (_keptPicture.Id.Id == 0) return;
  // The square is built once. Version 0 marks it as not yet filled; UseMesh would not upload such
  // a mesh either, since DeviceMesh starts with 0 too.
  if (_wholePicture.Version() == 0) {
    for (const Vector3 corner : {Vector3(0, 0, 0), Vector3(0, 1, 0), Vector3(1, 1, 0), Vector3(1, 0, 0)})
      _wholePicture.Vertices.push_back({.Position = corner});
    _wholePicture.Indices = {0, 1, 2, 0, 2, 3};
    _wholePicture.SubMeshes = {{0, 6, 0}};
    _wholePicture.Changed();
  }
  _keptLook.SetFloat("_Strength", strength);
  // Even a single picture needs one matrix, because the number of matrices is the number of
  // instances drawn.
  const Matrix4 place(1);
  glBindFramebuffer(GL_FRAMEBUFFER, _frame.Id.Id);
  Draw(
      {.Mesh = &_wholePicture, .Material = &_keptLook, .Layer = DrawLayer::Overlay, .Instances = std::span(&place, 1)});
}

// Needs a shadow view set before, as SetView is what makes _shadows. The shadow frame is bound
// again at the end, so that more can be drawn on top of what was kept.
void OpenGLGraphics::KeepShadows() {
  if (_keptShadows.Id.Id == 0) _keptShadows = MakeFrame(ShadowMapSize, ShadowMapSize, 1, false);
  Copy(_shadows, _keptShadows.Id.Id, ShadowMapSize, ShadowMapSize, GL_DEPTH_BUFFER_BIT);
  glBindFramebuffer(GL_FRAMEBUFFER, _shadows.Id.Id);
}

// False means that nothing was kept yet and the caller has to draw the shadows itself. On true the
// depth is back in the shadow frame, which is bound; whatever it held before is overwritten.
bool OpenGLGraphics::ReuseShadows() {
  if (_keptShadows.Id.Id == 0) return false;
  Copy(_keptShadows, _shadows.Id.Id, ShadowMapSize, ShadowMapSize, GL_DEPTH_BUFFER_BIT);
  glBindFramebuffer(GL_FRAMEBUFFER, _shadows.Id.Id);
  return true;
}

std::string OpenGLGraphics::ReadSource(const std::string& name) {
  try {
    return ReadTextFile(Engine::Get().Options().ContentFolder / "resources/shaders" / (name + ".glsl"));
  } catch (const std::exception& fault) {
    // Remembered so that FindProgram can tell when to look for the file again; the exception
    // itself goes on to the Guard there.
    _lacksFile = true;
    Engine::Get().GetResources().NoteFault(fault.what());
    throw;
  }
}

OpenGLProgram OpenGLGraphics::Compile(const std::string& shader, const Keywords& keywords, bool computes) {
  // The version has to be the first line of a shader, and the keywords must be defined before the
  // source that asks for them.
  std::string head = "#version 430 core\n";
  for (const std::string& keyword : keywords) head += "#define " + keyword + " 1\n";
  // Restarts the count of lines, so that an error names the line in the shader's own file and not
  // one shifted by the head and Common.
  const std::string source = "#line 1\n" + ReadSource(shader);
  if (computes) return OpenGLProgram::ForCompute(head, source);
  // Common goes in front because the shader builds on it; compute shaders get their own source
  // alone.
  return OpenGLProgram::ForDrawing(head, ReadSource("Common") + source);
}

const OpenGLProgram* OpenGLGraphics::FindProgram(const std::string& shader, Keywords keywords, bool computes) {
  // A game that starts anew looks again for a file that was missing.
  if (_lacksFile && Engine::Get().GetResources().Fault().empty()) {
    _lacksFile = false;
    // Drops the entries without a program, whatever made them fail, so that they are compiled
    // again. Working programs stay.
    std::erase_if(_programs, [](const auto& program) { return !program.second; });
  }
  // Global keywords become part of the key, so a change of them leads to another program and
  // leaves those already made as they are.
  keywords.insert(GlobalKeywords.begin(), GlobalKeywords.end());
  const std::pair key(shader, std::move(keywords));
  auto found = _programs.find(key);
  if (found == _programs.end()) {
    // The empty entry is stored before compiling. If Compile throws, it stays and keeps the next
    // frames from trying again.
    found = _programs.emplace(key, std::nullopt).first;
    // A broken one is reported once and draws nothing.
    Guard([&] { return "Shader " + shader; }, [&] { found->second.emplace(Compile(shader, key.second, computes)); });
  }
  return found->second ? &*found->second : nullptr;
}

// Sets each of these states on every draw, so nothing is left over from the draw before. Outside
// the world layer the material has little say: blending is on, depth is not written and both sides
// are seen. Depth is tested there too, except in the overlay.
void OpenGLGraphics::UseState(const Material& material, DrawLayer layer) {
  const bool isWorld = layer == DrawLayer::World;
  const auto set = [](GLenum ability, bool isOn) { (isOn ? glEnable : glDisable)(ability); };
  set(GL_BLEND, !isWorld || material.Blending != Blending::Opaque);
  // Colours are expected already multiplied by their alpha, hence GL_ONE for the source: 0.5 with
  // alpha 0.5 over 0.8 gives 0.5 + 0.8 * 0.5 = 0.9. Additive leaves what is behind at full
  // strength.
  glBlendFunc(GL_ONE, material.Blending == Blending::Additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
  set(GL_DEPTH_TEST, layer != DrawLayer::Overlay && (!isWorld || material.TestsDepth));
  glDepthMask(isWorld && material.WritesDepth ? GL_TRUE : GL_FALSE);
  set(GL_CULL_FACE, isWorld && !material.TwoSided);
  // Triangles whose corners run clockwise on the screen face the viewer; the others are the ones
  // culled.
  glFrontFace(GL_CW);
}

// Binds to the texture unit that is active, which UseValues chooses before.
void OpenGLGraphics::UseTexture(const Texture& source) {
  DeviceTexture& made = _textures.Find(source);
  if (made.Id.Id == 0) glGenTextures(1, &made.Id.Id);
  glBindTexture(GL_TEXTURE_2D, made.Id.Id);
  const bool isColour = source.Format() == TextureFormat::Rgba32;
  // A new DeviceTexture has version 0 and a Texture starts with 1, so the first use uploads it.
  if (made.Version != source.Version()) {
    made.Version = source.Version();
    // By default each row is expected to start at a multiple of 4 bytes, which would skew one-byte
    // texels: a row of 3 has no padding here.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (isColour) {
      glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, source.Width(), source.Height(), 0, GL_RGBA, GL_UNSIGNED_BYTE,
                   Premultiply(source.Data()).data());
      // Has to follow each upload, as the smaller levels are made from the first one.
      glGenerateMipmap(GL_TEXTURE_2D);
    } else {
      // All four channels read the one stored byte, so an alpha texture looks like white already
      // multiplied by its alpha and fits the blending in UseState.
      const std::array<GLint, 4> asAlpha{GL_RED, GL_RED, GL_RED, GL_RED};
      glTexImage2D(GL_TEXTURE_2D, 0, GL_R8, source.Width(), source.Height(), 0, GL_RED, GL_UNSIGNED_BYTE,
                   source.Data().data());
      glTexParameteriv(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_RGBA, asAlpha.data());
    }
  }
  // Wrap and Smooth can change without a new version, so they are set at each use and not just
  // after an upload.
  const GLint wrap = source.Wrap == TextureWrap::Clamp ? GL_CLAMP_TO_EDGE : GL_REPEAT;
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, source.Smooth ? GL_LINEAR : GL_NEAREST);
  // Alpha textures have no smaller levels; a mipmap filter would make them incomplete and
  // unreadable.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER,
                  !source.Smooth ? GL_NEAREST
                  : isColour     ? GL_LINEAR_MIPMAP_LINEAR
                                 : GL_LINEAR);
}

void OpenGLGraphics::UseValues(const OpenGLProgram& program, std::initializer_list<const PropertyBlock*> sources) {
  for (const OpenGLProgram::Uniform& uniform : program.Uniforms()) {
    const PropertyBlock::Value* value = FindValue(uniform.Name, sources);
    // ReadNames leaves Default empty for textures and fills it for other types. A value that was
    // not found is null, and std::get_if then gives null as well, so the last branch of each
    // choice catches it.
    if (uniform.Default.empty()) {
      const auto* texture = std::get_if<Ref<Texture>>(value);
      glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(uniform.Unit));
      if (uniform.Name == "_ShadowMap") {
        // This name and the next two are served from the device's own frames; a value that a
        // source has under such a name is not used.
        glBindTexture(GL_TEXTURE_2D, _shadows.Depth.Id);
      } else if (uniform.Name == "_CameraDepthTexture") {
        glBindTexture(GL_TEXTURE_2D, _shown.Depth.Id);
      } else if (uniform.Name == "_KeptPicture") {
        glBindTexture(GL_TEXTURE_2D, _keptPicture.Color.Id);
      } else {
        UseTexture(texture != nullptr && *texture ? **texture : *_white);
      }
    } else if (const auto* number = std::get_if<float>(value)) {
      SetUniform(uniform, number);
    } else if (const auto* vector = std::get_if<Vector4>(value)) {
      SetUniform(uniform, &vector->x);
    } else if (const auto* matrix = std::get_if<Matrix4>(value)) {
      SetUniform(uniform, &(*matrix)[0][0]);
    } else {
      // A program remembers its uniforms from one draw to the next. Setting the shader's own
      // initial value again keeps the last material's value from leaking into this one.
      SetUniform(uniform, uniform.Default.data());
    }
  }
}

void OpenGLGraphics::UseBuffers(const OpenGLProgram& program, std::initializer_list<const PropertyBlock*> sources) {
  for (const OpenGLProgram::Block& block : program.Blocks()) {
    const PropertyBlock::Value* value = FindValue(block.Buffer, sources);
    const auto* buffer = value == nullptr ? nullptr : std::get_if<Ref<GraphicsBuffer>>(value);
    // Unlike a missing texture or number, a missing buffer has nothing to fall back on, so the
    // exception ends the draw or dispatch.
    if (buffer == nullptr) throw std::runtime_error("The shader wants a buffer " + block.Buffer);
    const auto& made = dynamic_cast<const OpenGLBuffer&>(**buffer);
    // A block and its counter block carry the same buffer name; the flag decides which of the two
    // ids is bound.
    glBindBufferBase(GL_SHADER_STORAGE_BUFFER, block.Binding, block.IsCounter ? made.Counter() : made.Id());
  }
}

void OpenGLGraphics::UseMesh(const Mesh& mesh) {
  DeviceMesh& made = _meshes.Find(mesh);
  if (made.Arrays.Id == 0) {
    glGenVertexArrays(1, &made.Arrays.Id);
    glGenBuffers(1, &made.Vertices.Id);
    glGenBuffers(1, &made.Indices.Id);
  }
  // Must come before the index buffer is bound, since the vertex array records that binding and
  // the attributes below. That is also why an unchanged mesh needs no more than this line.
  glBindVertexArray(made.Arrays.Id);
  if (made.Version == mesh.Version()) return;
  made.Version = mesh.Version();
  glBindBuffer(GL_ARRAY_BUFFER, made.Vertices.Id);
  glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(mesh.Vertices.size() * sizeof(Vertex)), mesh.Vertices.data(),
               GL_DYNAMIC_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, made.Indices.Id);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<GLsizeiptr>(mesh.Indices.size() * sizeof(std::uint32_t)),
               mesh.Indices.data(), GL_DYNAMIC_DRAW);
  const auto field = [](GLuint location, GLint size, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(location);
    // Bytes are scaled, so a colour of 255 reaches the shader as 1.0; floats pass unchanged.
    glVertexAttribPointer(location, size, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex), Offset(offset));
  };
  // Locations 0 to 4 must match the inputs of the shaders; a field added to Vertex needs a line
  // here to reach them.
  field(0, 3, GL_FLOAT, offsetof(Vertex, Position));
  field(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, Color));
  field(2, 2, GL_FLOAT, offsetof(Vertex, Coordinates));
  field(3, 3, GL_FLOAT, offsetof(Vertex, Normal));
  field(4, 4, GL_FLOAT, offsetof(Vertex, SecondCoordinates));
}

void OpenGLGraphics::UseInstances(const DrawCall& call, const OpenGLProgram& program) {
  // A matrix takes four locations, one for each column: 5 to 8. Named attributes follow from 9,
  // see FirstNamedAttribute.
  constexpr GLuint First = 5;
  if (call.Arguments == nullptr) {
    // Has to be bound while the loop below runs, because glVertexAttribPointer records the buffer
    // bound at that moment.
    glBindBuffer(GL_ARRAY_BUFFER, _instances.Id);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(call.Instances.size_bytes()), call.Instances.data(),
                 GL_STREAM_DRAW);
  }
  for (GLuint column = 0; column < 4; ++column) {
    if (call.Arguments != nullptr) {
      // With indirect arguments the number of instances is not known here. The identity serves for
      // all of them, and the shader finds places by other means, such as a buffer.
      glDisableVertexAttribArray(First + column);
      glVertexAttrib4fv(First + column, &Matrix4(1)[static_cast<int>(column)][0]);
      continue;
    }
    // The vertex array belongs to the mesh and may remember an indirect draw that turned this off,
    // so it is set again for each call.
    glEnableVertexAttribArray(First + column);
    glVertexAttribPointer(First + column, 4, GL_FLOAT, GL_FALSE, sizeof(Matrix4), Offset(column * sizeof(Vector4)));
    // Steps on once per instance instead of once per vertex.
    glVertexAttribDivisor(First + column, 1);
  }
  for (const OpenGLProgram::Attribute& attribute : program.Attributes()) {
    const PropertyBlock::Value* value = FindValue(attribute.Name, {call.Properties, call.Material, &GlobalProperties});
    const auto* each = value == nullptr ? nullptr : std::get_if<std::vector<Vector4>>(value);
    // A list shorter than the instances would be read past its end, so it is not used. One Vector4
    // then serves for all instances, and ones if the value is missing or of another type.
    if (each == nullptr || each->size() < call.Instances.size()) {
      const auto* all = value == nullptr ? nullptr : std::get_if<Vector4>(value);
      glDisableVertexAttribArray(attribute.Location);
      glVertexAttrib4fv(attribute.Location, &(all == nullptr ? Vector4(1) : *all)[0]);
      continue;
    }
    Handle<DeleteBuffer>& buffer = _instanceValues[attribute.Location];
    if (buffer.Id == 0) glGenBuffers(1, &buffer.Id);
    glBindBuffer(GL_ARRAY_BUFFER, buffer.Id);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(each->size() * sizeof(Vector4)), each->data(),
                 GL_STREAM_DRAW);
    glEnableVertexAttribArray(attribute.Location);
    glVertexAttribPointer(attribute.Location, 4, GL_FLOAT, GL_FALSE, sizeof(Vector4), nullptr);
    glVertexAttribDivisor(attribute.Location, 1);
  }
}

// The order counts: uniforms go to the program in use, and instance attributes are recorded in the
// vertex array that UseMesh binds.
void OpenGLGraphics::Draw(const DrawCall& call) {
  Keywords keywords = call.Material->GetKeywords();
  if (_isShadow) {
    keywords.insert("DEPTH_ONLY");
  } else if (FindTexture("_MainTex", {call.Properties, call.Material})) {
    // Asks the call and the material, not the global values. A shadow pass skips this, so there a
    // texture does not choose another program.
    keywords.insert("TEXTURED");
  }
  const OpenGLProgram* program = FindProgram(call.Material->Shader, std::move(keywords), false);
  if (program == nullptr) return;
  glUseProgram(program->Id());
  UseState(*call.Material, call.Layer);
  UseValues(*program, {call.Properties, call.Material, &GlobalProperties});
  UseBuffers(*program, {call.Properties, call.Material, &GlobalProperties});
  UseMesh(*call.Mesh);
  UseInstances(call, *program);
  // Throws std::out_of_range for a part that the mesh does not have, on indirect calls too.
  const SubMesh& part = call.Mesh->SubMeshes.at(static_cast<std::size_t>(call.SubMesh));
  if (call.Arguments != nullptr) {
    glBindBuffer(GL_DRAW_INDIRECT_BUFFER, dynamic_cast<const OpenGLBuffer*>(call.Arguments)->Id());
    // Lets this draw see what shaders have written into the arguments and the storage buffers.
    glMemoryBarrier(GL_COMMAND_BARRIER_BIT | GL_SHADER_STORAGE_BARRIER_BIT);
    // Reads five 32-bit numbers at that offset. The second, 4 bytes in, is the number of
    // instances, so CopyCounterTo can supply it without a way through main memory.
    glDrawElementsIndirect(GL_TRIANGLES, GL_UNSIGNED_INT, Offset(call.ArgumentsOffset));
  } else {
    // The start is turned from indices into bytes: 6 becomes 24. BaseVertex is added to each index
    // read.
    glDrawElementsInstancedBaseVertex(GL_TRIANGLES, static_cast<GLsizei>(part.IndexCount), GL_UNSIGNED_INT,
                                      Offset(part.IndexStart * sizeof(std::uint32_t)),
                                      static_cast<GLsizei>(call.Instances.size()), static_cast<GLint>(part.BaseVertex));
  }
}

std::unique_ptr<GraphicsBuffer> OpenGLGraphics::MakeBuffer(std::size_t count, std::size_t stride, BufferUse use) {
  return std::make_unique<OpenGLBuffer>(*this, count, stride, use);
}

// The three numbers count work groups, not single runs: with a local size of 64, x = 2 makes 128
// runs along x.
void OpenGLGraphics::Dispatch(const ComputeProgram& work, int x, int y, int z) {
  const OpenGLProgram* program = FindProgram(work.Shader, {}, true);
  if (program == nullptr) return;
  glUseProgram(program->Id());
  UseValues(*program, {&work, &GlobalProperties});
  UseBuffers(*program, {&work, &GlobalProperties});
  glDispatchCompute(static_cast<GLuint>(x), static_cast<GLuint>(y), static_cast<GLuint>(z));
  // Makes the results visible to whatever follows, be it a draw, a copy, a read or another
  // dispatch.
  glMemoryBarrier(GL_ALL_BARRIER_BITS);
}

// The picture goes through _shown because the window's own contents are undefined after a swap;
// Capture and KeepPicture read it from there.
void OpenGLGraphics::Present() {
  Copy(_frame, _shown.Id.Id, _width, _height, GL_COLOR_BUFFER_BIT);
  Copy(_shown, 0, _width, _height, GL_COLOR_BUFFER_BIT);
  _window.Swap();
  _textures.DropEnded();
  _meshes.DropEnded();
  // Checked after the swap, so that the size stays the same through a whole frame. New frames
  // start without the old picture.
  if (_window.Width() != _width || _window.Height() != _height) Resize();
}

// Gives the picture of the last Present, not what has been drawn since. glReadPixels and Texture
// both begin with the bottom row, so nothing is flipped.
std::unique_ptr<Texture> OpenGLGraphics::Capture() {
  std::vector<Color32> texels(static_cast<std::size_t>(_width) * static_cast<std::size_t>(_height));
  glBindFramebuffer(GL_READ_FRAMEBUFFER, _shown.Id.Id);
  glPixelStorei(GL_PACK_ALIGNMENT, 1);
  glReadPixels(0, 0, _width, _height, GL_RGBA, GL_UNSIGNED_BYTE, texels.data());
  // Blending may leave other alphas in the frame, which would make the picture partly clear.
  for (Color32& texel : texels) texel.A = 255;
  auto picture = std::make_unique<Texture>(_width, _height);
  picture->SetTexels(texels);
  return picture;
}

}  // namespace engine
