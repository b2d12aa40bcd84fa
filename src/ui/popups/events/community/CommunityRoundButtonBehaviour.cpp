/*
 * Shows one round of a contest as a button with its number, countdown, winner and reward badge.
 * Init binds the round, and OnActiveRoundChanged redraws the button when another round is
 * selected. Update refreshes the countdown alone, so colours, shadows and winner change only
 * through UpdateVisuals.
 */
#include "ui/popups/events/community/CommunityRoundButtonBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/communities/CommunityModel.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CommunityRoundButtonBehaviour::Init(Shared<CommunityData> community, Row<CommunityContestRoundDefinition> round,
                                         engine::Delegate<std::int32_t> onClicked) {
  _community = std::move(community);
  _definition = std::move(round);
  RoundText->Value = LocalizationProvider::Translate("GUI938", _definition->Round);
  MainButton->OnClick.Set([this, onClicked] {
    // Asked again at the click, because Interactable holds the answer of the last UpdateVisuals
    // and time has moved on.
    if (IsInteractable()) onClicked(_definition->Round);
  });
  // With 0 selected, a round numbered from 1 up starts inactive, with its left shadow on.
  UpdateVisuals(WinnersRound);
  TimerText->Value = TimeText();
}

void CommunityRoundButtonBehaviour::OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound) {
  if (communityId == _community->CommunityId()) UpdateVisuals(selectedRound);
}

void CommunityRoundButtonBehaviour::Update() {
  // Update can run before Init has set the round.
  if (_definition && UpdateState::LowPriorityPrimeUpdate()) TimerText->Value = TimeText();
}

bool CommunityRoundButtonBehaviour::IsInteractable() const {
  const DateTime now = Context()->ServerTime();
  // Round 3 opens as soon as round 2 has ended, even before its own start; a round without a
  // predecessor is open from the beginning.
  const auto before = _community->FindRound(_definition->Round - 1);
  return _definition->HasStarted(now) || !before || before->HasEnded(now);
}

void CommunityRoundButtonBehaviour::UpdateVisuals(std::int32_t selectedRound) const {
  const bool isActive = selectedRound == _definition->Round;
  MainButton->Interactable = IsInteractable();
  Background->Color = isActive ? ActiveColor : InactiveColor;
  Header->Color = isActive ? ActiveHeaderColor : InactiveHeaderColor;
  RoundText->Color = isActive ? ActiveTextColor : InactiveTextColor;
  TimerText->Color = isActive ? InactiveColor : InactiveTextColor;
  // With round 2 selected, round 3 gets the left shadow, round 1 the right one, and round 2 none.
  SetShadows(selectedRound < _definition->Round, _definition->Round < selectedRound);
  UpdateBadge();
  ShowWinner(Context()->GetModel<ICommunityModel>()->GetWinner(_community->CommunityId(), _definition->Round));
}

void CommunityRoundButtonBehaviour::SetShadows(bool left, bool right) const {
  if (ShadowLeft) ShadowLeft->Object().SetActive(left);
  if (ShadowRight) ShadowRight->Object().SetActive(right);
}

std::string CommunityRoundButtonBehaviour::TimeText() const {
  const DateTime now = Context()->ServerTime();
  const bool hasStarted = _definition->HasStarted(now);
  // Locked and finished rounds show a blank; the others count down to their end if running, or
  // else to their start.
  if (!IsInteractable() || (hasStarted && _definition->HasEnded(now))) return " ";
  return LocalizationProvider::Translate(hasStarted ? "GUI937" : "GUI439") + " " +
         FormatExtensions::FormatTime((hasStarted ? _definition->EndsAt : _definition->StartsAt) - now);
}
