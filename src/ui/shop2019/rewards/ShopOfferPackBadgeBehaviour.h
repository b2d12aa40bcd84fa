#pragma once
#include <optional>

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct OfferSpecialPackDefinition;
struct SpecialOffer;

/// The sticker of a pack; hidden for a pack without one.
class ShopOfferPackBadgeBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> BadgeImage;
  /// Without both, the first text below the image takes the title.
  engine::Ref<engine::Text> BadgeTitleTextMajor;
  engine::Ref<engine::Text> BadgeTitleTextMinor;
  bool TranslateTitle = false;

  void Init(const SpecialOffer& offer);
  void Init(const OfferSpecialPackDefinition& pack);

  BOOST_DESCRIBE_CLASS(ShopOfferPackBadgeBehaviour, (),
                       (BadgeImage, BadgeTitleTextMajor, BadgeTitleTextMinor, TranslateTitle), (), ())
};
