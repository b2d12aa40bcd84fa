/*
 * Copies the pictures of a folder onto one wide texture and points their sprites at their new
 * places on it. OnLoad collects the sprites, lets Arrange find places and then moves the texels;
 * GetSprite looks the results up by name. A loose atlas skips all this and passes each request on
 * to the resources.
 */
#include "engine/graphics/SpriteAtlas.h"

#include <algorithm>

#include "engine/frame/Engine.h"
#include "engine/resources/Resources.h"

namespace engine {
namespace {

constexpr int Width = 2048;
constexpr int LargestHeight = 8192;
/// Between two pictures: smaller copies of the texture still keep them apart.
constexpr int Gap = 4;

struct Place {
  Sprite* Picture = nullptr;
  int X = 0;
  int Y = 0;
};

/// In rows, the highest pictures first. What finds no room keeps its own texture.
std::vector<Place> Arrange(std::vector<Sprite*> pictures, int& height) {
  // Pictures of similar height share a row, which wastes little room above them.
  std::stable_sort(pictures.begin(), pictures.end(), [](const Sprite* left, const Sprite* right) {
    return left->Texture->Height() > right->Texture->Height();
  });
  std::vector<Place> places;
  int x = 0;
  int y = 0;
  int row = 0;
  for (Sprite* picture : pictures) {
    const Texture& texture = *picture->Texture;
    // With 1000 texels of a row used, a picture 1100 wide would end at 2100, beyond 2048, so it
    // starts a new row above the highest of this one.
    if (x + texture.Width() > Width) {
      x = 0;
      y += row + Gap;
      row = 0;
    }
    // Goes on instead of stopping, because a later, lower picture may still fit.
    if (texture.Width() > Width || y + texture.Height() > LargestHeight) continue;
    places.push_back({picture, x, y});
    x += texture.Width() + Gap;
    row = std::max(row, texture.Height());
    height = std::max(height, y + texture.Height());
  }
  return places;
}

}  // namespace

Ref<Sprite> SpriteAtlas::GetSprite(std::string_view name) {
  if (IsLoose) return Engine::Get().GetResources().Load<Sprite>(Folder + "/" + std::string(name));
  const auto found = _sprites.find(name);
  // The address stays good, as a map does not move its entries when others are added.
  return found == _sprites.end() ? Ref<Sprite>() : &found->second;
}

void SpriteAtlas::OnLoad() {
  if (IsLoose) return;
  Resources& resources = Engine::Get().GetResources();
  std::vector<Sprite*> pictures;
  for (const Ref<Sprite>& sprite : resources.LoadAll<Sprite>(Folder)) {
    // Cuts off the folder and the slash: "Sprites/Icons/trains/Steam" becomes "trains/Steam".
    const std::string name = sprite->Path.substr(Folder.size() + 1);
    pictures.push_back(&_sprites.emplace(name, *sprite).first->second);
    // The copy in `_sprites` shares the texture, so its texels outlive this.
    resources.Unload(sprite->Path);
  }
  // At least 1, since a texture without height throws; an empty folder still loads.
  int height = 1;
  const std::vector<Place> places = Arrange(pictures, height);
  const auto texture = std::make_shared<engine::Texture>(Width, height);
  texture->Name = Name;
  texture->Wrap = TextureWrap::Clamp;
  for (const Place& place : places) {
    // Has to come first: the next line replaces the texture that is read here.
    texture->SetTexels(place.X, place.Y, *place.Picture->Texture);
    place.Picture->Texture = texture;
    // Added, not set, so a sprite that shows part of its picture still shows that part.
    place.Picture->Rectangle.X += static_cast<float>(place.X);
    place.Picture->Rectangle.Y += static_cast<float>(place.Y);
  }
}

}  // namespace engine
