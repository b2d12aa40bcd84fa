/*
 * Checks textures, the test of bounds against a camera's frustum, and materials, using the objects
 * alone without an engine or a scene. The texture tests go from texels to PNG and back, and also
 * through wrong sizes and rectangles that hang over the edge. The tests share no state.
 */
#include <gmock/gmock.h>

#include "engine/core/Bounds.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Texture.h"

namespace {

using engine::Color32;

TEST(Texture, KeepsItsTexelsAsPng) {
  engine::Texture texture(2, 2);
  const std::vector<Color32> texels{{255, 0, 0}, {0, 255, 0}, {0, 0, 255, 128}, {0, 0, 0, 0}};
  texture.SetTexels(texels);
  const auto read = engine::Texture::FromPng(texture.EncodePng());
  ASSERT_EQ(read->Width(), 2);
  // Texels are given row by row, so (0, 1) is the third one, whose alpha of 128 has to survive as
  // well.
  EXPECT_EQ(read->GetTexel(0, 0), texels[0]);
  EXPECT_EQ(read->GetTexel(1, 0), texels[1]);
  EXPECT_EQ(read->GetTexel(0, 1), texels[2]);
}

TEST(Texture, RefusesBrokenPictures) {
  engine::Texture texture(4, 4);
  const std::string png = texture.EncodePng();
  EXPECT_ANY_THROW(engine::Texture::FromPng("no picture"));
  EXPECT_ANY_THROW(engine::Texture::FromPng(png.substr(0, png.size() / 2)));
  // A 4 by 4 texture needs 16 texels, so 15 are refused rather than filled up.
  EXPECT_ANY_THROW(texture.SetTexels(std::vector<Color32>(15)));
}

TEST(Texture, LeavesOutWhatLiesOutside) {
  engine::Texture texture(2, 2);
  // The 2 by 2 block begins at x 1, y -1. Its first row, 1 and 2, lies at y -1 and is dropped; of
  // the second, 3 lands on (1, 0) and 4 would be at x 2, outside. The other texels keep their
  // transparent black.
  texture.SetTexels(1, -1, 2, 2, std::vector<Color32>{{1, 1, 1}, {2, 2, 2}, {3, 3, 3}, {4, 4, 4}});
  EXPECT_EQ(texture.GetTexel(1, 0), Color32(3, 3, 3));
  EXPECT_EQ(texture.GetTexel(0, 0), Color32(0, 0, 0, 0));
}

TEST(Bounds, MeetTheFrustumOnlyInSight) {
  const auto camera = glm::perspective(glm::radians(60.0f), 1.0f, 1.0f, 100.0f);
  const engine::Frustum frustum = engine::FrustumOf(camera);
  // The size counts from the centre to each side: the box at 100.4 begins at 99.9 and still
  // touches the far plane at 100, while the one at 102 begins at 101.5.
  const engine::Vector3 size(0.5f);
  EXPECT_TRUE(engine::Meets(frustum, {{0, 0, 10}, size}));
  EXPECT_TRUE(engine::Meets(frustum, {{0, 0, 100.4f}, size}));
  EXPECT_FALSE(engine::Meets(frustum, {{0, 0, -10}, size}));
  EXPECT_FALSE(engine::Meets(frustum, {{0, 0, 102}, size}));
  // At a depth of 10 the view reaches 10 * tan 30 = 5.8 to each side, far short of 20.
  EXPECT_FALSE(engine::Meets(frustum, {{20, 0, 10}, size}));
  EXPECT_FALSE(engine::Meets(frustum, {{0, -20, 10}, size}));
}

TEST(Material, CopiesAreIndependent) {
  engine::Material material("World");
  material.SetFloat("_Saturation", 1);
  material.EnableKeyword("ENABLE_CULLING");
  const auto copy = material.Copy();
  // The changes come after the copying, so values shared by both materials would show up in the
  // original.
  copy->SetFloat("_Saturation", 0);
  copy->DisableKeyword("ENABLE_CULLING");
  EXPECT_EQ(material.GetFloat("_Saturation"), 1);
  EXPECT_TRUE(material.IsKeywordEnabled("ENABLE_CULLING"));
  EXPECT_FALSE(copy->IsKeywordEnabled("ENABLE_CULLING"));
  EXPECT_FALSE(material.HasProperty("_Color"));
}

}  // namespace
