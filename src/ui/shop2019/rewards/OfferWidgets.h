#pragma once

#include <optional>

#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
struct OfferContainerDefinition;
struct OfferSpecialPackDefinition;
struct SpecialOffer;

/// How long an offer lasts, and how many are left.
class ShopOfferConstraintsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> AvailableCountText;

  void Init(DateTime expiration, const std::string& count);
  void Update() override;

 private:
  std::optional<DateTime> _expiration;

  BOOST_DESCRIBE_CLASS(ShopOfferConstraintsBehaviour, (), (RemainingTimeText, AvailableCountText), (), ())
};

/// Explains an offer in a popup.
class OfferInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  std::string InfoTitleLocaKey;
  std::string InfoBodyLocaKey;

  void Start() override;
  /// Without a key, that of the template stays.
  void Init(const std::optional<std::string>& titleKey, const std::optional<std::string>& bodyKey);

 private:
  void OnClick();

  BOOST_DESCRIBE_CLASS(OfferInfoButtonBehaviour, (), (MainButton, InfoTitleLocaKey, InfoBodyLocaKey), (), ())
};

/// Covers a card.
class OverlayBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Text> OverlayText;  ///< may be none

  void Show(bool enabled, bool showText);

  BOOST_DESCRIBE_CLASS(OverlayBehaviour, (), (OverlayText), (), ())
};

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

class ShopPriceElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> PriceText;
  engine::Ref<engine::Image> PriceArticleImage;

  void Init(const OfferContainerDefinition& offer);

  BOOST_DESCRIBE_CLASS(ShopPriceElementBehaviour, (), (PriceText, PriceArticleImage), (), ())
};
