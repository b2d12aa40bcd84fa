#pragma once
#include "model/definitions/VideoRewardDefinition.h"
#include "ui/framework/game/buttons/BuyButtonStrategies.h"

struct VideoStrategyParameters {
  ::VideoRewardType VideoRewardType = ::VideoRewardType::None;
  DateTime AvailableFrom;
  bool IsDouble = false;
  AvailabilityTest IsAvailable;
  PresentationContext& Context;
};

/// Paid by watching a video: from a time on, and not while the advertising service cools down. A button that shows
/// disabled starts none.
class VideoStrategy : public BuyButtonStrategy {
 public:
  static constexpr const char* DoubleText = "2x";

  explicit VideoStrategy(const VideoStrategyParameters& parameters);

  void Init(BuyButtonBehaviour& button) override;
  void OnButtonClick(const Outcome& callback) override;
  bool IsPaidBeforeOutcome() const override { return !_isAvailable || _isAvailable(); }

  /// For the command that claims the reward.
  DateTime TimeAtClick() const { return _timeAtClick; }

 private:
  DateTime AvailableFrom() const;
  void SetEnabled(bool enable);
  void UpdateState();
  void Rest();

  Shared<const VideoRewardDefinition> _videoDefinition;
  DateTime _availableFrom;
  bool _isDouble;
  AvailabilityTest _isAvailable;
  DateTime _timeAtClick;
};
