#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// A picture with a text. Without a click action taps go through it.
class GenericImageTextMarkerBehaviour : public MarkerBehaviour {
 public:
  /// The picture's edge.
  enum class Size { Micro = 120, Small = 150, Medium = 200, Large = 250 };

  using MarkerBehaviour::Init;
  void Init(const engine::Ref<engine::Sprite>& image, const std::string& text, Size imageSize,
            engine::Delegate<> onClick = {});

 private:
  engine::Ref<engine::Text> MainText;
  engine::Ref<engine::Button> MainButton;
  BOOST_DESCRIBE_CLASS(GenericImageTextMarkerBehaviour, (MarkerBehaviour), (), (), (MainText, MainButton))
};
