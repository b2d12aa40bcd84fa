#pragma once
#include "engine/graphics/Sprite.h"

struct ButtonStyle {
  static constexpr const char* NeutralLarge = "NeutralLarge";
  static constexpr const char* PositiveLarge = "PositiveLarge";
  static constexpr const char* NegativeLarge = "NegativeLarge";
  static constexpr const char* ImportantLarge = "ImportantLarge";
  static constexpr const char* NeutralSmall = "NeutralSmall";
  static constexpr const char* PositiveSmall = "PositiveSmall";
  static constexpr const char* NegativeSmall = "NegativeSmall";
  static constexpr const char* ImportantSmall = "ImportantSmall";
  static constexpr const char* Article = "Article";

  std::string Name;
  bool IsDefault = false;
  engine::Ref<engine::Sprite> EnabledSprite;
  engine::Ref<engine::Sprite> DisabledSprite;
};
BOOST_DESCRIBE_STRUCT(ButtonStyle, (), (Name, IsDefault, EnabledSprite, DisabledSprite))

/// The looks of buttons, by name.
class Stylesheet : public engine::Asset {
 public:
  std::vector<ButtonStyle> _buttonStyles;

  /// The last one of this name, else the first default one, else the first. Without any it is logged and empty.
  ButtonStyle GetStyle(const std::string& name) const;

  BOOST_DESCRIBE_CLASS(Stylesheet, (), (_buttonStyles), (), ())
};
