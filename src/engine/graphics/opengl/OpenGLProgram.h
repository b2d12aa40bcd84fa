#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/PropertyBlock.h"

namespace engine {

/// A compiled shader and the names of the values it reads.
class OpenGLProgram {
 public:
  /// `head` holds the switched-on keywords as definitions. Throws with the compiler's words.
  static OpenGLProgram ForDrawing(const std::string& head, const std::string& source);
  static OpenGLProgram ForCompute(const std::string& head, const std::string& source);
  OpenGLProgram(OpenGLProgram&& other) noexcept;
  OpenGLProgram& operator=(OpenGLProgram&& other) = delete;
  ~OpenGLProgram();

  struct Uniform {
    std::string Name;
    int Location = 0;
    unsigned Type = 0;
    int Unit = 0;                ///< of a texture
    std::vector<float> Default;  ///< as the shader's source gives it
  };
  /// A value of each instance, or the same for all.
  struct Attribute {
    std::string Name;
    unsigned Location = 0;
  };
  /// A buffer that the shader reads or writes. "_xCounter" is the counter of the buffer "_x".
  struct Block {
    std::string Buffer;
    bool IsCounter = false;
    unsigned Binding = 0;
  };

  unsigned Id() const { return _id; }
  const std::vector<Uniform>& Uniforms() const { return _uniforms; }
  const std::vector<Attribute>& Attributes() const { return _attributes; }
  const std::vector<Block>& Blocks() const { return _blocks; }

 private:
  OpenGLProgram();
  void Attach(unsigned stage, const std::string& source);
  void Link();
  void ReadNames();

  unsigned _id = 0;
  std::vector<Uniform> _uniforms;
  std::vector<Attribute> _attributes;
  std::vector<Block> _blocks;
};

}  // namespace engine
