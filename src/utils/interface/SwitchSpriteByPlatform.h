#pragma once
#include "engine/ui/Image.h"

/// Chooses the image's sprite once, when it starts. This game is built for Android; the sprites of other builds are
/// stored beside it.
class SwitchSpriteByPlatform final : public engine::Component {
 public:
  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Sprite> iOSSprite;
  engine::Ref<engine::Sprite> AndroidSprite;
  engine::Ref<engine::Sprite> DefaultSprite;

 private:
  void Start() override { Image->Sprite = AndroidSprite ? AndroidSprite : DefaultSprite; }

  BOOST_DESCRIBE_CLASS(SwitchSpriteByPlatform, (), (Image, iOSSprite, AndroidSprite, DefaultSprite), (), ())
};
