/*
 * Declares the part of a card that shows an offer's time left and stock. Init takes the count as
 * finished text and stores the expiry, which Update reads.
 */
#pragma once
#include <optional>

#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// How long an offer lasts, and how many are left.
class ShopOfferConstraintsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<engine::Text> AvailableCountText;

  void Init(DateTime expiration, const std::string& count);
  void Update() override;

 private:
  // Empty until Init, so Update can tell that there is no time to draw yet.
  std::optional<DateTime> _expiration;

  BOOST_DESCRIBE_CLASS(ShopOfferConstraintsBehaviour, (), (RemainingTimeText, AvailableCountText), (), ())
};
