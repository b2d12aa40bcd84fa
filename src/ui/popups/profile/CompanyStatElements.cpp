/*
 * Turns session numbers into rows of the profile: the row types find the localization keys for
 * their entry and hand them to Show, while the showcase item writes its own widgets. The
 * cumulative placement is no ordinary kind, so both placement elements handle its id before any
 * lookup.
 */
#include "ui/popups/profile/CompanyStatElements.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ActionDefinition.h"
#include "model/definitions/CompanyStatDefinition.h"
#include "model/definitions/CompetitionPlacementDefinition.h"
#include "utils/colors/ColorUtils.h"

void CompanyScoreRow::Show(std::int32_t score, const std::string& nameKey, const std::string& unitKey,
                           std::int32_t unitScore) const {
  std::string name = LocalizationProvider::Translate(nameKey);
  // The unit part follows the colour tag, so the name before it keeps its normal colour; unitScore
  // is the argument of the translated unit text.
  if (!unitKey.empty()) {
    name += " " + ColorUtils::ToRichTextTag(PerUnitScoreColor);
    name += "(" + LocalizationProvider::Translate(unitKey, unitScore) + ")";
  }
  StatNameText->Value = name;
  ScoreText->Value = std::to_string(score);
}

void CompanyStatElementBehaviour::Init(const CompanyStatSessionData& stat) {
  const Definitions& definitions = Context()->Definitions();
  const auto action = definitions.Find<ActionDefinition>([&](const auto& row) { return row.ActionType == stat.Type; });
  const auto kind = definitions.Find<CompanyStatDefinition>([&](const auto& row) { return row.StatType == stat.Type; });
  // The name falls back step by step: the override key of the stat, then the action's description,
  // then the raw type used as a key. A stat without its own definition is shown without a unit.
  const std::string& actionKey = action ? action->DescriptionLocaKey : stat.Type;
  if (!kind) return Show(stat.Progress, actionKey);
  Show(stat.Progress, kind->OverrideLocaKey.empty() ? actionKey : kind->OverrideLocaKey, kind->UnitLocaKey,
       kind->UnitScore);
}

void CompanyPlacementElementBehaviour::Init(const CompetitionPlacementEntry& entry) {
  if (entry.DefinitionId == CompetitionPlacementEntry::CUMULATIVE_PLACEMENT_ID) return Show(entry.Progress, "GUI791");
  const auto kind = Context()->Definitions().Get<CompetitionPlacementDefinition>(entry.DefinitionId);
  Show(entry.Progress, kind->LocaKey, kind->UnitLocaKey, kind->UnitScore);
}

void PlacementShowcaseElementBehaviour::Init(const CompetitionPlacementEntry& entry) const {
  AmountText->Value = std::to_string(entry.Count) + "x";
  // The total has a fixed sprite and name, and must return before the lookup, which expects the id
  // of a real kind.
  if (entry.DefinitionId == CompetitionPlacementEntry::CUMULATIVE_PLACEMENT_ID) {
    IconImage->Sprite = DefaultSprite;
    NameText->Value = LocalizationProvider::Translate("GUI791");
    return;
  }
  const auto kind = Context()->Definitions().Get<CompetitionPlacementDefinition>(entry.DefinitionId);
  IconImage->Sprite = Context()->AssetManager->GetSprite(kind->Sprite);
  NameText->Value = LocalizationProvider::Translate(kind->LocaKey);
}
