/*
 * Declares a component that switches its own object on or off, and its optional text by a separate
 * flag.
 */
#pragma once
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

/// Covers a card.
class OverlayBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Text> OverlayText;  ///< may be none

  void Show(bool enabled, bool showText);

  BOOST_DESCRIBE_CLASS(OverlayBehaviour, (), (OverlayText), (), ())
};
