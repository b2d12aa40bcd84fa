/*
 * Fills the head of a job's card with colour, title, place in the job line and contractor, and
 * offers to replace the job where that is allowed. The label and contractor image are optional, so
 * both are tested before use.
 */
#include "ui/hud/jobs/JobHeaderPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/JobLocationDefinition.h"
#include "model/definitions/JobTypeDefinition.h"
#include "ui/popups/common/ReplacePopupBehaviour.h"

void JobHeaderPanelBehaviour::Init(const Shared<JobData>& job) {
  _backgroundImage->Color = job->JobType->BackgroundColor();
  if (_newLabel) _newLabel->SetActive(Context()->PlayerPrefsManager->IsJobNew(*job));
  const std::string title = job->LocaKey().empty() ? " " : LocalizationProvider::Translate(job->LocaKey());
  // Debug builds of the context put the location id first, as in "[12] Title".
  _titleText->Value = Context()->IsDebug() ? fmt::format("[{}] {}", job->JobLocationId(), title) : title;
  _jobLineText->Value =
      job->JobType->HasLine ? fmt::format("{}/{}", job->Session()->JobLevel, job->JobLocation->MaxLevel) : "";
  if (_contractorImage)
    _contractorImage->Sprite = Context()->AssetManager->GetContractorSprite(job->JobLocation->ContractorId);
  _replaceButton->Object().SetActive(job->IsReplaceable() && job->JobType->Cancelable);
  // The handler keeps its own share of the job, so the popup gets the job this card was filled
  // with.
  _replaceButton->OnClick.Set([job] { Context()->PopupManager->Open<ReplacePopupBehaviour>()->Init(job); });
}
