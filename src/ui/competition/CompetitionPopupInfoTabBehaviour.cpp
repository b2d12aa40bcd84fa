/*
 * Fills the info page of a competition and switches it from a countdown to the score at the start.
 * Show sets the texts and the score, while Update only repeats the switch and the countdown. Both
 * work on the competition that Init stored.
 */
#include "ui/competition/CompetitionPopupInfoTabBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/texts/ScheduledActivity.h"
#include "ui/framework/texts/Score.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

void CompetitionPopupInfoTabBehaviour::Show() {
  const PresentationDefinition& look = *_competitionData->CommonDefinition;
  RemainingTimePanel->Init(_competitionData);
  TitleText->Value = LocalizationProvider::Translate(look.DescriptionTitleLoca);
  DescriptionText->Value = LocalizationProvider::Translate(look.DescriptionBodyLoca);
  // The leading :: reaches the global Score, which the member of the same name hides here.
  Score.Set(Context()->AssetManager->GetArticleSprite(look.ArticleId),
            ::Score::Text(Context()->GetModel<ICompetitionModel>()->GetPlayerProgress(_competitionData->Id())));
  UpdateStart();
}

void CompetitionPopupInfoTabBehaviour::Update() {
  // A tick before Init has to stop here, as UpdateStart reads the competition unchecked.
  if (_competitionData && UpdateState::LowPriorityPrimeUpdate()) UpdateStart();
}

void CompetitionPopupInfoTabBehaviour::UpdateStart() const {
  // One reading of the clock serves both switches and the text, so they cannot disagree.
  const DateTime now = Context()->ServerTime();
  const bool hasStarted = _competitionData->Availability.HasStarted(now);
  EventStartsInTime->Object().SetActive(!hasStarted);
  ScoreContent->SetActive(hasStarted);
  EventStartsInTime->Value = LocalizationProvider::Translate("GUI485") + " " +
                             FormatExtensions::FormatTime(_competitionData->Availability.GetTimeUntilStarts(now));
}
