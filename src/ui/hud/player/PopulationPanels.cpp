/*
 * Runs the population panels of the two kinds of city and picks the one to show. The base opens
 * and closes the tooltip and has the derived panel fill it through FillTooltip; the classic panel
 * fills it on opening, the city loop panel also rewrites it during updates while it is open. The
 * toggle and the screen event are bound in the base's Start, so a derived Start has to call it.
 */
#include "ui/hud/player/PopulationPanels.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenInitParameters.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/input/Keystrokes.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/jobs/JobModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/time/UpdateState.h"

namespace {

bool CanTravel(const PresentationContext& context) {
  return std::ranges::any_of(context.GetModel<IJobModel>()->GetActiveJobs(), [](const Shared<JobData>& job) {
    return job->AssociatedArticleId() == SpecialArticles::Population;
  });
}

}  // namespace

void PopulationPanelBase::Start() {
  PopulationTooltipToggle->OnClick.Set(engine::Bind<&PopulationPanelBase::OnPopulationTooltipToggle>(this));
  RegisterEvent<&PopulationPanelBase::OnScreenChanged>();
}

void PopulationPanelBase::OnDisable() {
  if (PopulationTooltip) PopulationTooltip->SetActive(false);
}

void PopulationPanelBase::OnCancel(engine::EventData&) {
  if (!PopulationTooltip->IsActive()) return;
  PopulationTooltip->SetActive(false);
  engine::Keystrokes::Get().Take();  // or the game would ask whether to leave it
}

void PopulationPanelBase::OnPopulationTooltipToggle() {
  PopulationTooltip->SetActive(!PopulationTooltip->IsActive());
  // Filled after it is switched on: the city loop panel writes the tooltip only while it is
  // active.
  if (PopulationTooltip->IsActive()) FillTooltip();
}

void PopulationPanelBehaviour::InitPopulationTooltip() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto nextLevel = warehouse->GetNextLevelDefinition();
  if (!nextLevel) {
    WarehouseRequirementsText->Value = LocalizationProvider::Translate("WAREHOUSE_LARGEST");
    return;
  }
  const std::int32_t population = warehouse->GetAmount(SpecialArticles::Population);
  const std::int32_t required = nextLevel->RequiredPopulationLimit();
  // Zero is taken as no requirement at all, so a plain text replaces the comparison.
  if (required == 0) {
    WarehouseRequirementsText->Value = LocalizationProvider::Translate("WAREHOUSE_NEEDS_NO_PEOPLE");
    return;
  }
  // Only the player's number is coloured: 80 of 100 is red, while 100 of 100 already counts as
  // enough and is green.
  WarehouseRequirementsText->Value =
      fmt::format("{}\n{}{}</color > / {}", LocalizationProvider::Translate("GUI306"),
                  ColorUtils::ToRichTextTag(population < required ? RedText : GreenText), population, required);
}

void PopulationPanelCityLoopBehaviour::Start() {
  PopulationPanelBase::Start();
  UpdateTexts();
}

void PopulationPanelCityLoopBehaviour::Update() {
  // The texts are rewritten only on the updates that UpdateState lets through, not on each call.
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateTexts();
}

void PopulationPanelCityLoopBehaviour::UpdateTexts() {
  const auto population = Context()->GetModel<IPopulationModel>();
  const std::int32_t current = population->GetCurrent(Context()->ServerTime());
  PopulationCount->Value = std::to_string(current);
  // At 50 of 50 the full icon shows only if an active job is tied to the population; an empty city
  // does not count as full, even with a limit of 0.
  ShowMaxPopulationIcon(current != 0 && current >= population->MaxCount() && CanTravel(*Context()));
  if (PopulationTooltip->IsActive()) UpdatePopulationTooltip(current, population->MaxCount());
}

void PopulationPanelCityLoopBehaviour::ShowMaxPopulationIcon(bool value) {
  PopulationIconImage->Object().SetActive(!value);
  PopulationMaxIconImage->Object().SetActive(value);
}

void PopulationPanelCityLoopBehaviour::UpdatePopulationTooltip(std::int32_t current, std::int32_t max) {
  const auto population = Context()->GetModel<IPopulationModel>();
  const std::string number = std::to_string(current);
  const TimeSpan left = population->MaxReachTime() - Context()->ServerTime();

  PassengersText->Value =
      fmt::format("{} / {}", current >= max ? RichTextUtils::Colorize(number, GreenText) : number, max);
  // Once the moment of the limit has passed, the time left is negative and a fixed text replaces
  // it; at exactly zero it is still formatted as a time.
  MaxPopulationIn->Value =
      left < TimeSpan::Zero() ? LocalizationProvider::Translate("GUI891") : FormatExtensions::FormatTime(left);
  PopulationPerHour->Value = std::to_string(population->IncreasePerHour());
}

void PopulationPanelSwitcher::Start() {
  const bool hasCityLoop = Context()->GetModel<ICityLoopModel>()->IsActive();
  NewPopulationPanel->Object().SetActive(hasCityLoop);
  // Both panels are set from one flag, whatever state they were in before, so one is on and the
  // other off.
  OldPopulationPanel->Object().SetActive(!hasCityLoop);
}
