/*
 * Makes the graphics types known to the engine, adds loaders that turn PNG and OBJ files into
 * assets, and hooks painting into the draw stage of the frame. A picture becomes a sprite over its
 * whole texture, adjusted by the notes in a JSON file beside it.
 */
#include "engine/graphics/RegisterGraphics.h"

#include "engine/files/Files.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/ComputeProgram.h"
#include "engine/graphics/FramePainter.h"
#include "engine/graphics/Light.h"
#include "engine/graphics/MeshFile.h"
#include "engine/graphics/Renderer.h"
#include "engine/graphics/ShapeMesh.h"
#include "engine/graphics/SkinnedMeshRenderer.h"
#include "engine/graphics/SpriteAtlas.h"
#include "engine/resources/Resources.h"
#include "engine/text/Font.h"
#include "reflect/Json.h"

namespace engine {
namespace {

/// What a file beside a picture may say about it.
struct SpriteNotes {
  Vector4 Border{0, 0, 0, 0};
  Vector2 Pivot{0.5f, 0.5f};
  float PixelsPerUnit = 100;
  bool Repeats = false;
};
BOOST_DESCRIBE_STRUCT(SpriteNotes, (), (Border, Pivot, PixelsPerUnit, Repeats))

std::unique_ptr<Asset> LoadSprite(const std::filesystem::path& file) {
  std::shared_ptr<Texture> texture = Texture::FromPng(ReadTextFile(file));
  texture->Name = file.stem();
  auto sprite = std::make_unique<Sprite>(texture);
  // These defaults stand when no file lies beside the picture: no border, the pivot in the middle,
  // 100 pixels per unit and clamped edges.
  SpriteNotes notes;
  std::filesystem::path beside = file;
  beside.replace_extension(".json");
  if (std::filesystem::exists(beside)) notes = reflect::FromJson<SpriteNotes>(ReadTextFile(beside));
  sprite->Border = notes.Border;
  sprite->Pivot = notes.Pivot;
  sprite->PixelsPerUnit = notes.PixelsPerUnit;
  // Wrapping belongs to the texture, so it holds for whatever else shows the same one.
  texture->Wrap = notes.Repeats ? TextureWrap::Repeat : TextureWrap::Clamp;
  return sprite;
}

}  // namespace

void RegisterGraphics() {
  RegisterComponents<MeshFilter, MeshRenderer, SkinnedMeshRenderer, Light>();
  RegisterAssets<ComputeProgram, Font, Material, ShapeMesh, SpriteAtlas>();
  Engine& engine = Engine::Get();
  engine.GetResources().AddLoader(".png", LoadSprite);
  engine.GetResources().AddLoader(
      ".obj", [](const std::filesystem::path& file) -> std::unique_ptr<Asset> { return ReadMesh(ReadTextFile(file)); });
  // The same painter service that renderers enter themselves in, so what they add there is drawn
  // here.
  engine.OnStage(FrameStage::Draw, Bind<&FramePainter::Paint>(&engine.Service<FramePainter>()));
}

}  // namespace engine
