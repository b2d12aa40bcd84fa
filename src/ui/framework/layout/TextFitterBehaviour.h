#pragma once
#include "engine/ui/Text.h"

/// Makes a text's box, and one around it, as high as the text needs.
class TextFitterBehaviour : public engine::Component {
 public:
  struct Padding {
    float Top = 0;
    float Bottom = 0;

    BOOST_DESCRIBE_CLASS(Padding, (), (Top, Bottom), (), ())
  };

  void Recalculate();

 private:
  engine::Ref<engine::Text> _text;
  engine::Ref<engine::RectTransform> _container;  ///< may be none
  Padding _padding;
  engine::Ref<engine::RectTransform> _textRect;  ///< none: the text's own

  BOOST_DESCRIBE_CLASS(TextFitterBehaviour, (), (Recalculate), (), (_text, _container, _padding, _textRect))
};
