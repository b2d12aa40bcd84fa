#include <gmock/gmock.h>

#include "engine/frame/Engine.h"
#include "engine/graphics/opengl/OpenGLGraphics.h"
#include "engine/window/Window.h"

namespace {

using engine::Color32;
using engine::Matrix4;

/// Draws without a display, as the game does with --screenshot.
class DrawingTest : public testing::Test {
 protected:
  static constexpr int Size = 64;
  engine::Engine Engine;
  engine::Window Window{{.Width = Size, .Height = Size, .Hidden = true}};
  engine::OpenGLGraphics Graphics{Window};

  /// From -1 to 1, facing a viewer who looks along z.
  static std::unique_ptr<engine::Mesh> Square() {
    auto mesh = std::make_unique<engine::Mesh>();
    mesh->Vertices = {{{-1, -1, 0}}, {{-1, 1, 0}}, {{1, 1, 0}}, {{1, -1, 0}}};
    mesh->Indices = {0, 1, 2, 2, 3, 0};
    mesh->Changed();
    return mesh;
  }
  Color32 PixelAt(int x, int y) {
    Graphics.Present();
    return Graphics.Capture()->GetTexel(x, y);
  }
};

TEST_F(DrawingTest, ShowsFrontSidesInTheirColour) {
  const auto square = Square();
  engine::Material material("World");
  material.SetColor("_Color", {1, 0.5f, 0, 1});
  Graphics.SetView({});
  Graphics.Clear({0, 0, 1, 1});
  const Matrix4 left = glm::translate(Matrix4(1), engine::Vector3(-1, 0, 0));
  const Matrix4 turned =
      glm::rotate(glm::translate(Matrix4(1), engine::Vector3(1, 0, 0)), glm::pi<float>(), engine::Vector3(0, 1, 0));
  const std::vector places{left, turned};
  Graphics.Draw({.Mesh = square.get(), .Material = &material, .Instances = places});
  EXPECT_EQ(PixelAt(10, 32), Color32(255, 128, 0));
  EXPECT_EQ(PixelAt(54, 32), Color32(0, 0, 255));
}

}  // namespace
