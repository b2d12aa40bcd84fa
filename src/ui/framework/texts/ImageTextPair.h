#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// An icon with its label, as a field of a component. An empty label shows one blank, so that it keeps its height.
struct ImageTextPair {
  static constexpr const char* EMPTY_SPACE = " ";

  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Text> Text;

  void Set(const engine::Ref<engine::Sprite>& sprite, const std::string& text) const {
    if (Image) Image->Sprite = sprite;
    Text->Value = text.empty() ? EMPTY_SPACE : text;
  }

  /// Also for a pair without a label.
  void TrySet(const engine::Ref<engine::Sprite>& sprite, const std::string& text) const {
    if (Text) return Set(sprite, text);
    if (Image) Image->Sprite = sprite;
  }

  void Clear() const { TrySet(nullptr, ""); }

  void SetActive(bool active) const {
    if (Image) Image->Object().SetActive(active);
    if (Text) Text->Object().SetActive(active);
  }
};
BOOST_DESCRIBE_STRUCT(ImageTextPair, (), (Image, Text))
