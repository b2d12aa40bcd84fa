#pragma once
#include <string>

#include "engine/core/Listeners.h"
#include "engine/core/Maths.h"
#include "engine/time/DateTime.h"
#include "model/values/PriceVO.h"
#include "model/values/RewardVO.h"

/// What a card of the shop shows, whatever is sold there.
class IOffer {
 public:
  virtual ~IOffer() = default;

  virtual std::int32_t Id() const = 0;
  virtual std::string NameLocaKey() const = 0;
  /// Cards with a higher one come first.
  virtual std::int32_t Priority() const = 0;
  virtual std::int32_t LevelFrom() const = 0;
  /// Purchases left; -1: without limit.
  virtual std::int32_t AvailableCount() const = 0;
  /// The template of the card; may be empty, like the sprites.
  virtual std::string ShopElement() const = 0;
  virtual PriceVO Price() const = 0;
  virtual RewardVO Reward() const = 0;
  virtual DateTime AvailableFrom() const = 0;
  /// The largest instant: no end.
  virtual DateTime AvailableTo() const = 0;
  virtual std::string SpriteId() const = 0;
  virtual std::string BackgroundSpriteId() const = 0;
  virtual engine::Color BackgroundColor() const = 0;
  /// The player has confirmed the payment: buys it. What is bought in the container roulette does nothing here.
  virtual void OnPurchaseConfirmed(DateTime purchasedAt) = 0;
  virtual void OnShowRoulette() = 0;

  engine::Listeners<> OnPurchased;
};
