#pragma once
#include <deque>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/rewards/OfferWallRewards.h"

/// Starts the advertising service, hands its results to the game, and shows the rewards of the offer wall one by one.
class AdManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  float CheckForClaimableRewardInterval = 2;

  void Start() override;
  void Update() override;
  void AddCallbackToQueue(engine::Delegate<> callback) { _callbacks.push_back(std::move(callback)); }
  void EnqueueOfferClaim(const OfferWallRewardVO& reward);

 private:
  void TryDequeueRewardClaim();
  static bool IsClaimInProcess();
  void OpenNextClaimWindow();
  static void OpenClaimWindow(const OfferWallRewardVO& reward);
  static void ProcessOfferWallClaim(const OfferWallRewardVO& reward);

  double _lastCheckForClaimableReward = 0;
  std::deque<engine::Delegate<>> _callbacks;
  std::deque<OfferWallRewardVO> _rewardClaims;

  BOOST_DESCRIBE_CLASS(AdManagerBehaviour, (), (CheckForClaimableRewardInterval), (), ())
};
