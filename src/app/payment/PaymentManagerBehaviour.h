#pragma once
#include <deque>

#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/ShopModel.h"

/// Shows what a bought pack held when nothing else does: articles fly to their counters and containers are opened on
/// the turntable, but a pass or a dispatcher would come without a sign.
class PaymentManagerBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Start() override;
  void Update() override;

 private:
  void OnPackPurchased(const ShopModel::OnSpecialOfferPurchasedEvent& event);
  /// False while the pack before it is still shown.
  static bool ShowClaimPopup(const RewardVO& reward);

  std::deque<RewardVO> _waitingPacks;

  BOOST_DESCRIBE_CLASS(PaymentManagerBehaviour, (), (), (), ())
};
