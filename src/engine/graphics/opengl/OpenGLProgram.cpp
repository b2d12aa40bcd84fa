/*
 * Compiles and links shaders and then asks the linked program which uniforms, attributes and
 * storage blocks it uses. ForDrawing and ForCompute attach the stages, Link joins them, and
 * ReadNames fills the lists by which OpenGLGraphics finds values by name. Errors are thrown with
 * the device's own words.
 */
#include "engine/graphics/opengl/OpenGLProgram.h"

#include <epoxy/gl.h>

#include <array>
#include <stdexcept>
#include <utility>

namespace engine {
namespace {

/// Up to here attributes are the mesh's own and the instance's place; see Common.glsl.
constexpr int FirstNamedAttribute = 9;

// Names are cut to 255 characters, as the last place is kept for the closing zero.
std::string ResourceName(GLuint program, GLenum kind, GLuint index) {
  std::array<char, 256> name{};
  glGetProgramResourceName(program, kind, index, name.size(), nullptr, name.data());
  return name.data();
}

GLint CountOf(GLuint program, GLenum kind) {
  GLint count = 0;
  glGetProgramInterfaceiv(program, kind, GL_ACTIVE_RESOURCES, &count);
  return count;
}

bool IsTexture(GLenum type) { return type == GL_SAMPLER_2D || type == GL_SAMPLER_2D_SHADOW; }

}  // namespace

OpenGLProgram::OpenGLProgram() : _id(glCreateProgram()) {}

// Takes the id away from the other program, whose destructor would otherwise delete it.
OpenGLProgram::OpenGLProgram(OpenGLProgram&& other) noexcept
    : _id(std::exchange(other._id, 0)),
      _uniforms(std::move(other._uniforms)),
      _attributes(std::move(other._attributes)),
      _blocks(std::move(other._blocks)) {}

OpenGLProgram::~OpenGLProgram() {
  if (_id != 0) glDeleteProgram(_id);
}

// One source serves both stages; VERTEX and FRAGMENT tell it which part to compile.
OpenGLProgram OpenGLProgram::ForDrawing(const std::string& head, const std::string& source) {
  OpenGLProgram program;
  program.Attach(GL_VERTEX_SHADER, head + "#define VERTEX\n" + source);
  program.Attach(GL_FRAGMENT_SHADER, head + "#define FRAGMENT\n" + source);
  program.Link();
  return program;
}

OpenGLProgram OpenGLProgram::ForCompute(const std::string& head, const std::string& source) {
  OpenGLProgram program;
  program.Attach(GL_COMPUTE_SHADER, head + source);
  program.Link();
  return program;
}

void OpenGLProgram::Attach(unsigned stage, const std::string& source) {
  const GLuint shader = glCreateShader(stage);
  const char* text = source.c_str();
  glShaderSource(shader, 1, &text, nullptr);
  glCompileShader(shader);
  GLint isGood = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &isGood);
  std::array<char, 2000> words{};
  if (isGood == 0) glGetShaderInfoLog(shader, words.size(), nullptr, words.data());
  glAttachShader(_id, shader);
  // An attached shader lives on until its program is deleted. The throw comes after this, so a
  // failed shader ends with the program too.
  glDeleteShader(shader);
  if (isGood == 0) throw std::runtime_error(words.data());
}

void OpenGLProgram::Link() {
  glLinkProgram(_id);
  GLint isGood = 0;
  glGetProgramiv(_id, GL_LINK_STATUS, &isGood);
  if (isGood == 0) {
    std::array<char, 2000> words{};
    glGetProgramInfoLog(_id, words.size(), nullptr, words.data());
    throw std::runtime_error(words.data());
  }
  ReadNames();
}

void OpenGLProgram::ReadNames() {
  // glUniform1i below works on the program in use.
  glUseProgram(_id);
  int units = 0;
  for (GLint i = 0; i < CountOf(_id, GL_UNIFORM); ++i) {
    const auto index = static_cast<GLuint>(i);
    const std::array<GLenum, 2> wanted{GL_TYPE, GL_LOCATION};
    std::array<GLint, 2> found{};
    glGetProgramResourceiv(_id, GL_UNIFORM, index, 2, wanted.data(), 2, nullptr, found.data());
    // Members of blocks have no location and cannot be set one by one.
    if (found[1] < 0) continue;
    Uniform uniform{ResourceName(_id, GL_UNIFORM, index), found[1], static_cast<GLenum>(found[0]), 0, {}};
    if (IsTexture(uniform.Type)) {
      // Textures get units 0, 1, 2 and so on in the order found. This is set once, as the program
      // remembers it.
      uniform.Unit = units++;
      glUniform1i(uniform.Location, uniform.Unit);
    } else {
      // Room for the largest type handled, a matrix of 16 floats; smaller ones fill the front.
      // Being filled also tells UseValues that this is no texture.
      uniform.Default.resize(16);
      glGetUniformfv(_id, uniform.Location, uniform.Default.data());
    }
    _uniforms.push_back(std::move(uniform));
  }
  for (GLint i = 0; i < CountOf(_id, GL_PROGRAM_INPUT); ++i) {
    const std::string name = ResourceName(_id, GL_PROGRAM_INPUT, static_cast<GLuint>(i));
    const GLint location = glGetProgramResourceLocation(_id, GL_PROGRAM_INPUT, name.c_str());
    // Leaves out the mesh's fields, the instance matrix, and built-in inputs, whose location is
    // -1.
    if (location >= FirstNamedAttribute) _attributes.push_back({name, static_cast<GLuint>(location)});
  }
  for (GLint i = 0; i < CountOf(_id, GL_SHADER_STORAGE_BLOCK); ++i) {
    const auto index = static_cast<GLuint>(i);
    std::string name = ResourceName(_id, GL_SHADER_STORAGE_BLOCK, index);
    const bool isCounter = name.ends_with("Counter");
    // A block "PointsCounter" becomes the counter of the buffer "Points", so both are found under
    // one name.
    if (isCounter) name.resize(name.size() - std::string_view("Counter").size());
    // The index doubles as the binding, which gives each block a place of its own whatever the
    // shader says.
    glShaderStorageBlockBinding(_id, index, index);
    _blocks.push_back({std::move(name), isCounter, index});
  }
}

}  // namespace engine
