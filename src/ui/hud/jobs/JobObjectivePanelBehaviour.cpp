/*
 * Shows a job's required article, the progress of its delivery and the player's stock. Init fills
 * everything once and keeps the job, because the status text alone depends on the time. ShowStatus
 * therefore schedules itself for the job's completion; disabling the panel cancels that, and
 * enabling it draws the status anew and schedules again if needed.
 */
#include "ui/hud/jobs/JobObjectivePanelBehaviour.h"

#include "app/effects/SharedMaterialManager.h"
#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/JobTypeDefinition.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/common/ArticleInfoPopupBehaviour.h"

namespace {

// The order matters: a job that is finished but not yet collectable falls through to the second
// text, and only an unfinished one is told apart by its article.
const char* StatusKey(const JobData& job, DateTime now) {
  if (job.IsCollectable(now)) return "GUI022";
  if (job.IsFinished()) return "GUI191";
  return job.AssociatedArticleId() == SpecialArticles::Population ? "GUI1008" : "GUI238";
}

}  // namespace

void JobObjectivePanelBehaviour::Init(const Shared<JobData>& job) {
  _job = job;
  const std::int32_t article = job->AssociatedArticleId();
  const bool isLocked = IsProductLocked(*job);
  // Clearing comes before the lock test, so a panel filled again with a locked job doesn't keep
  // the click of the job before.
  _articleButton->OnClick.Clear();
  if (!isLocked) _articleButton->OnClick.Set([article] { ArticleInfoPopupBehaviour::Open(article); });
  if (PanelState) PanelState->SetState(job->IsFinished() ? FinishedState : ProgressState);
  ShowStatus();
  ShowProgress(*job);
  _youOwnLabel->Value =
      LocalizationProvider::Translate(article == SpecialArticles::Population ? job->Article->LocaKey : "GUI135");
  _youOwnText->Value = std::to_string(Context()->GetModel<IWarehouseModel>()->GetAmount(article));
  _requiredArticle->Sprite = Context()->AssetManager->GetArticleSprite(article);
  // Null takes the grey material off again when the article is open.
  _requiredArticle->Material = isLocked ? Context()->SharedMaterialManager->GrayScaleUiMaterial() : nullptr;
  if (_articleTarget) _articleTarget->SetArticleTarget(article);
  if (_lockedOverlay) _lockedOverlay->SetActive(isLocked);
}

void JobObjectivePanelBehaviour::OnEnable() {
  // The panel can be enabled before its first Init, when there is no job to read.
  if (_job) ShowStatus();
}

void JobObjectivePanelBehaviour::OnDisable() { Unschedule<&JobObjectivePanelBehaviour::ShowStatus>(); }

void JobObjectivePanelBehaviour::ShowStatus() {
  if (!_statusText) return;
  const DateTime now = Context()->ServerTime();
  _statusText->Value = LocalizationProvider::Translate(StatusKey(*_job, now));
  // Scheduled only while completion lies ahead, so the call that runs at that time sets the final
  // text and the chain ends.
  if (_job->CompleteTime() > now) ScheduleOnce<&JobObjectivePanelBehaviour::ShowStatus>(_job->CompleteTime());
}

void JobObjectivePanelBehaviour::ShowProgress(const JobData& job) {
  const auto required = static_cast<float>(job.RequiredArticle().Amount);
  _progressText->Value = GetProgressText(job);
  _progressText->Object().SetActive(!job.JobType->IsSingleExpedition);
  // With 30 of 120 delivered the bar stands at 0.25. A job that requires 0 would divide by zero
  // and gets an empty bar.
  _progressBar->Value = required == 0 ? 0 : static_cast<float>(job.CurrentProgress()) / required;
  _progressBarBorder->Color = job.JobType->BackgroundColor();
  _progressBarFill->Color = job.JobType->BackgroundColor();
}

std::string JobObjectivePanelBehaviour::GetProgressText(const JobData& job) const {
  // Nothing left to deliver, or more delivered than asked, gives a blank in both formats.
  if (job.GetRemainingAmount() <= 0) return " ";
  switch (_progressFormat) {
    case ProgressTextFormat::MissingAmount: return std::to_string(job.GetRemainingAmount());
    case ProgressTextFormat::OutOfAmount:
      return fmt::format("{} / {}", job.CurrentProgress(), job.RequiredArticle().Amount);
  }
  // Reached only if the field holds a number outside the enum, since both named formats return
  // above.
  throw std::out_of_range("_progressFormat");
}
