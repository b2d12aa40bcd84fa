#include "ui/hud/player/PopulationPanels.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/CityLoopModel.h"
#include "model/city/PopulationModel.h"
#include "model/definitions/WarehouseLevelDefinition.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/text/FormatExtensions.h"
#include "utils/text/RichTextUtils.h"
#include "utils/time/UpdateState.h"

void PopulationPanelBase::Start() {
  PopulationTooltipToggle->OnClick.Set(engine::Bind<&PopulationPanelBase::OnPopulationTooltipToggle>(this));
}

void PopulationPanelBase::OnDisable() {
  if (PopulationTooltip) PopulationTooltip->SetActive(false);
}

void PopulationPanelBase::OnPopulationTooltipToggle() {
  PopulationTooltip->SetActive(!PopulationTooltip->IsActive());
  if (PopulationTooltip->IsActive()) FillTooltip();
}

void PopulationPanelBehaviour::FillTooltip() {
  const auto warehouse = Context()->GetModel<IWarehouseModel>();
  const auto nextLevel = warehouse->GetNextLevelDefinition();
  const std::int32_t population = warehouse->GetAmount(SpecialArticles::Population);
  const std::int32_t required = nextLevel ? nextLevel->RequiredPopulationLimit() : 0;
  WarehouseRequirementsText->Value =
      fmt::format("{}\n{}{}</color > / {}", LocalizationProvider::Translate("GUI306"),
                  ColorUtils::ToRichTextTag(population < required ? RedText : GreenText), population, required);
}

void PopulationPanelCityLoopBehaviour::Start() {
  PopulationPanelBase::Start();
  UpdateTexts();
}

void PopulationPanelCityLoopBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) UpdateTexts();
}

void PopulationPanelCityLoopBehaviour::UpdateTexts() {
  const auto population = Context()->GetModel<IPopulationModel>();
  const std::int32_t current = population->GetCurrent(Context()->ServerTime());
  const bool isFull = current != 0 && current >= population->MaxCount();
  PopulationCount->Value = std::to_string(current);
  PopulationIconImage->Object().SetActive(!isFull);
  PopulationMaxIconImage->Object().SetActive(isFull);
  if (PopulationTooltip->IsActive()) FillTooltip();
}

void PopulationPanelCityLoopBehaviour::FillTooltip() {
  const auto population = Context()->GetModel<IPopulationModel>();
  const DateTime now = Context()->ServerTime();
  const std::int32_t current = population->GetCurrent(now);
  const std::int32_t max = population->MaxCount();
  const std::string number = std::to_string(current);
  const TimeSpan left = population->MaxReachTime() - now;

  PassengersText->Value =
      fmt::format("{} / {}", current >= max ? RichTextUtils::Colorize(number, GreenText) : number, max);
  MaxPopulationIn->Value =
      left < TimeSpan::Zero() ? LocalizationProvider::Translate("GUI891") : FormatExtensions::FormatTime(left);
  PopulationPerHour->Value = std::to_string(population->IncreasePerHour());
}

void PopulationPanelSwitcher::Start() {
  const bool hasCityLoop = Context()->GetModel<ICityLoopModel>()->IsActive();
  NewPopulationPanel->Object().SetActive(hasCityLoop);
  OldPopulationPanel->Object().SetActive(!hasCityLoop);
}
