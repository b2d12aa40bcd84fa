#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Makes the image beside it a plate behind a text: gone while that is hidden or blank, and as wide as the text.
class TextPlateBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Text> Text;
  bool FitsWidth = true;
  float Padding = 10;  ///< on either side
  /// May be left out. A picture above the plate, which sinks into the middle while that is gone.
  engine::Ref<engine::Image> Picture;

  void Awake() override;
  void LateUpdate() override;

 private:
  void PlacePicture(bool hasPlate);

  engine::Vector2 _aboveThePlate;
  std::string _measuredText;

  BOOST_DESCRIBE_CLASS(TextPlateBehaviour, (), (Text, FitsWidth, Padding, Picture), (), ())
};
