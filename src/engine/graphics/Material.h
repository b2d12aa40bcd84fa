#pragma once
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "engine/graphics/PropertyBlock.h"
#include "engine/resources/Asset.h"

namespace engine {

using Keywords = std::set<std::string, std::less<>>;

enum class Blending { Opaque, Transparent, Additive };
BOOST_DESCRIBE_ENUM(Blending, Opaque, Transparent, Additive)

/// How a surface looks: a shader and its values. Many renderers share one; a change shows on all of them.
///
///   {"Type": "Material", "Shader": "World", "Keywords": ["ENABLE_CULLING"],
///    "Floats": {"_Saturation": 1}, "Colors": {"_AmbientLight": "#FFFFFF"}, "Textures": {"_MainTex": "textures/Sand"}}
class Material : public Asset, public PropertyBlock {
 public:
  Material() = default;
  explicit Material(std::string shader) : Shader(std::move(shader)) {}

  /// A file under content/resources/shaders, without ending.
  std::string Shader = "World";
  engine::Blending Blending = engine::Blending::Opaque;
  /// Hidden by what lies nearer.
  bool TestsDepth = true;
  bool WritesDepth = true;
  /// Shows the back of its triangles as well.
  bool TwoSided = false;
  /// Lower ones are drawn first.
  int Queue = 0;

  bool IsKeywordEnabled(std::string_view keyword) const { return Keywords.contains(keyword); }
  void EnableKeyword(std::string_view keyword) { Keywords.emplace(keyword); }
  void DisableKeyword(std::string_view keyword);
  const engine::Keywords& GetKeywords() const { return Keywords; }

  /// An independent one with the same name and values.
  std::unique_ptr<Material> Copy() const;

  void OnLoad() override;

 private:
  engine::Keywords Keywords;
  // Only for reading its file: the values live in the property block.
  std::map<std::string, float> Floats;
  std::map<std::string, Vector4> Vectors;
  std::map<std::string, Color> Colors;
  std::map<std::string, Ref<Texture>> Textures;
  BOOST_DESCRIBE_CLASS(Material, (), (Shader, Blending, TestsDepth, WritesDepth, TwoSided, Queue), (),
                       (Keywords, Floats, Vectors, Colors, Textures))
};

}  // namespace engine
