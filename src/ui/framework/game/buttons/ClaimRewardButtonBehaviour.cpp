/*
 * Counts down to a server time, then offers the tap. Init stores its input and refreshes at once,
 * and Update repeats that refresh on the low-priority ticks.
 */
#include "ui/framework/game/buttons/ClaimRewardButtonBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void ClaimRewardButtonBehaviour::Init(ClaimButtonType type, DateTime availableFrom, engine::Delegate<DateTime> onClick,
                                      const std::string& overrideClaimKey) {
  _type = type;
  _availableFrom = availableFrom;
  _overrideClaimKey = overrideClaimKey;
  SetActive(true);
  // Off before the callback runs, so no second tap gets in meanwhile. The next refresh sets it by
  // the time alone.
  Button->OnClick.Set([button = Button, onClick] {
    button->Interactable = false;
    onClick(DateTime::MinValue());
  });
  UpdateTimeState();
}

void ClaimRewardButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateTimeState();
}

void ClaimRewardButtonBehaviour::UpdateTimeState() {
  const DateTime now = Context()->ServerTime();
  // At the very moment of _availableFrom it still counts down, with zero left.
  const bool isDue = _availableFrom < now;
  const bool isClaim = _type == ClaimButtonType::Claim || _type == ClaimButtonType::TimedClaim;
  // The override replaces a claim caption only; an unlock keeps its own.
  const std::string key = isClaim && !_overrideClaimKey.empty() ? _overrideClaimKey : CaptionKeyOf(_type);
  Button->Interactable = isDue;
  ButtonText->Value = isDue ? LocalizationProvider::Translate(key) : FormatExtensions::FormatTime(_availableFrom - now);
}
