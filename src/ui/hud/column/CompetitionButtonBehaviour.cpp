/*
 * Keeps the competition button's countdown and visibility up to date. No competition is stored:
 * the refresh and the click each look up the current one, so a change in the model is picked up by
 * the next call.
 */
#include "ui/hud/column/CompetitionButtonBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/PopupManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/competitions/CompetitionModel.h"
#include "ui/competition/CompetitionPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CompetitionButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void CompetitionButtonBehaviour::Refresh() {
  const auto competitions = Context()->GetModel<ICompetitionModel>();
  const Shared<CompetitionData> competition = competitions->FindActualCompetition(CompetitionType::Default);
  // With no competition the old text stays, which does not matter as the button is hidden in the
  // next step.
  if (competition) Timer->Value = CountdownText(competition->Availability);
  SetShown(Object(), competition && competitions->IsCompetitionActive());
}

// Two lines until the start, the bare time until the end, then a fixed text. For a competition
// from 10:00 to 12:00, 11:30 gives the 30 minutes left.
std::string CompetitionButtonBehaviour::CountdownText(const Availability& availability) {
  const DateTime now = Context()->ServerTime();
  if (!availability.HasStarted(now)) return TwoLines("GUI439", availability.GetTimeUntilStarts(now));
  if (!availability.HasEnded(now)) return FormatExtensions::FormatTime(availability.GetTimeUntilEnds(now));
  return LocalizationProvider::Translate("GUI022");
}

void CompetitionButtonBehaviour::OnClicked() {
  const auto competition = Context()->GetModel<ICompetitionModel>()->FindActualCompetition(CompetitionType::Default);
  if (competition) Context()->PopupManager->Open<CompetitionPopupBehaviour>()->Init(competition);
}
