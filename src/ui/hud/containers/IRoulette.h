#pragma once
#include "engine/core/Delegate.h"
#include "model/values/ItemVO.h"

/// A strip of all that a container can give.
class IRoulette {
 public:
  virtual ~IRoulette() = default;

  /// Builds the strip and lets it step. A guaranteed power other than 0 is shown on every train.
  virtual void Init(const std::vector<ItemVO>& rewards, const std::vector<ItemVO>& remainingRewards,
                    std::int32_t guaranteedTrainPower) = 0;
  virtual void StartAutoScroll() = 0;
  virtual void StartShuffleAnimation() = 0;
  /// An item that is not on the strip stops it at the first card.
  virtual void StopAllAndSelectItem(const ItemVO& item, engine::Delegate<> onItemSelected) = 0;
  /// Cuts the braking short.
  virtual void Stop() = 0;
};
