#pragma once
#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

struct RateBoxSessionData {
  DateTime OpenNextAt = DateTime::MaxValue();
  RewardVO Reward;
};
BOOST_DESCRIBE_STRUCT(RateBoxSessionData, (), (OpenNextAt, Reward))

class IRateBoxModel : public IReadOnlyModel {
 public:
  virtual bool ShouldOpen(DateTime now) const = 0;
  /// For going to the store page; empty when there is nothing to ask.
  virtual RewardVO Reward() const = 0;
};

/// The box that asks the player to rate the game. Every answer clears it; the server opens it again.
class RateBoxModel : public ModelOf<RateBoxSessionData>, public IRateBoxModel {
 public:
  struct OnRateBoxDataChanged : IEvent {};
  struct OnGoToStoreEvent : IEvent {
    RewardVO Reward;
  };

  void Init() override {}
  void UpdateData(DateTime openAt, const RewardVO& reward);
  void RemoveData() { Data = {}; }
  bool ShouldOpen(DateTime now) const override { return Data && now >= Data->OpenNextAt; }
  RewardVO Reward() const override { return Data ? Data->Reward : RewardVO(); }
};

struct RateBoxAcceptInput {};
BOOST_DESCRIBE_STRUCT(RateBoxAcceptInput, (), ())
struct RateBoxPostponeInput {};
BOOST_DESCRIBE_STRUCT(RateBoxPostponeInput, (), ())
struct RateBoxRejectInput {};
BOOST_DESCRIBE_STRUCT(RateBoxRejectInput, (), ())
