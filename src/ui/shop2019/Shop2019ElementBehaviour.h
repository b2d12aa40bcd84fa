#pragma once
#include "engine/time/DateTime.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// Base of the shop's cards.
class Shop2019ElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// In twelfths of a row.
  std::int32_t ElementWidth = 1;
  /// Then it leaves the open shop.
  DateTime OfferEndsAt = DateTime::MaxValue();

  /// Whether the tutorial means this card by the id.
  virtual bool HasId(std::int32_t id) const = 0;

  BOOST_DESCRIBE_CLASS(Shop2019ElementBehaviour, (), (ElementWidth), (), ())
};
