#pragma once
#include "engine/time/DateTime.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "ui/framework/game/buttons/ClaimButtonType.h"

class PresentationContext;

/// Counts down, then says "Claim" or "Unlock". After a tap its owner hides it or fills it anew.
class ClaimRewardButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> Button;
  engine::Ref<engine::Text> ButtonText;

  void Update() override;

  /// The callback has the form of the video button's, but gets no time: the smallest one.
  void Init(ClaimButtonType type, DateTime availableFrom, engine::Delegate<DateTime> onClick,
            const std::string& overrideClaimKey = {});
  void SetOverrideClaimText(const std::string& key) { _overrideClaimKey = key; }
  void SetActive(bool active) { Object().SetActive(active); }

 private:
  void UpdateTimeState();

  ClaimButtonType _type = ClaimButtonType::Claim;
  DateTime _availableFrom;
  std::string _overrideClaimKey;

  BOOST_DESCRIBE_CLASS(ClaimRewardButtonBehaviour, (), (Button, ButtonText), (), ())
};
