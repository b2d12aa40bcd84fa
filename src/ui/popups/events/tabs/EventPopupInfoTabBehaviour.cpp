/*
 * Writes the event's title and description and offers the choice of a community while one must be
 * joined. After the end it swaps the description for a countdown to the expiry. Show sets the
 * texts first and then calls UpdateFooter, which Update repeats on low-priority ticks, so the swap
 * at the end needs no new Show.
 */
#include "ui/popups/events/tabs/EventPopupInfoTabBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "ui/popups/events/EventUtils.h"
#include "ui/popups/events/community/ChoseYourTeamPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/time/UpdateState.h"

void EventPopupInfoTabBehaviour::Show() {
  const PresentationDefinition& texts = *_eventData->CommonDefinition();
  // An ended event without a finished title keeps its ordinary title instead of translating an
  // empty key.
  const bool isOver =
      _eventData->Availability().HasEnded(Context()->ServerTime()) && !texts.DescriptionTitleFinishedLoca.empty();
  DescriptionTitleText->Value =
      LocalizationProvider::Translate(isOver ? texts.DescriptionTitleFinishedLoca : texts.DescriptionTitleLoca);
  DescriptionBodyText->Value = LocalizationProvider::Translate(texts.DescriptionBodyLoca);
  ExpirationTimerText->Value = " ";
  SelectCommunityButton->OnClick.Set(engine::Bind<&EventPopupInfoTabBehaviour::OnSelectCommunityButtonClicked>(this));
  SelectCommunityButton->Object().SetActive(CanSelectCommunity());
  UpdateFooter();
}

void EventPopupInfoTabBehaviour::Update() {
  if (_eventData && UpdateState::LowPriorityPrimeUpdate()) UpdateFooter();
}

bool EventPopupInfoTabBehaviour::CanSelectCommunity() const {
  return _eventData->Availability().IsPlayable(Context()->ServerTime()) &&
         EventUtils::JoinRequired(*_eventData, *Context());
}

void EventPopupInfoTabBehaviour::UpdateFooter() const {
  const DateTime now = Context()->ServerTime();
  const Availability availability = _eventData->Availability();
  BubbleFooter->SetActive(availability.HasEnded(now));
  // Between the end and the expiry the footer shows the time left; before the end this returns and
  // keeps the description that Show wrote.
  if (!availability.HasEnded(now)) return;
  DescriptionBodyText->Value = " ";
  const std::string timeLeft = FormatExtensions::FormatTime(availability.GetTimeUntilExpires(now));
  ExpirationTimerText->Value =
      LocalizationProvider::Translate("GUI901") + "\n" + RichTextUtils::Colorize(timeLeft, {1, 0, 0, 1});
}

void EventPopupInfoTabBehaviour::OnSelectCommunityButtonClicked() const {
  if (!CanSelectCommunity()) return;  // the event has ended since the button was drawn
  Context()->PopupManager->Open<ChoseYourTeamPopupBehaviour>()->Init(_eventData, nullptr);
}
