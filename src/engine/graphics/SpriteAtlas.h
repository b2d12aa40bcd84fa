#pragma once
#include <map>
#include <string>
#include <string_view>

#include "engine/graphics/Sprite.h"

namespace engine {

/// All pictures of a folder on one texture, so that many of them are drawn at once:
///
///   {"Type": "SpriteAtlas", "Folder": "Sprites/Icons"}
class SpriteAtlas : public Asset {
 public:
  std::string Folder;
  /// Each picture is read when it is first asked for, and keeps its own texture: for folders of which little is shown.
  bool IsLoose = false;

  /// By its file's name without ending, with subfolders ("trains/Steam"); none when there is no such picture.
  Ref<Sprite> GetSprite(std::string_view name);
  std::size_t Count() const { return _sprites.size(); }

  void OnLoad() override;
  BOOST_DESCRIBE_CLASS(SpriteAtlas, (), (Folder, IsLoose), (), ())

 private:
  std::map<std::string, Sprite, std::less<>> _sprites;
};

}  // namespace engine
