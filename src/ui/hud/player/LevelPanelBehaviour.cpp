/*
 * Draws the player's level, its bar of experience and a tooltip with the numbers. Changes of
 * experience, level or name, enabling and a tap lead to Refresh, which reads the player, the
 * warehouse and the level's definition afresh and passes the filled part to FillTo.
 * StartLevelupAnimation goes round Refresh and shows the values of its caller. The tooltip and its
 * texts are optional, so each is checked before use.
 */
#include "ui/hud/player/LevelPanelBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenInitParameters.h"
#include "backend/localization/LocalizationProvider.h"
#include "engine/input/Keystrokes.h"
#include "engine/ui/InterfaceTweens.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/values/SpecialArticles.h"
#include "ui/popups/dispatch/globalmap/GlobalMapUtils.h"

void LevelPanelBehaviour::Awake() {
  HideTooltip();
  // A name is shown as typed: tags in it are not read as formatting.
  if (TooltipPlayerName) TooltipPlayerName->Markup = false;
  RegisterEvent<&LevelPanelBehaviour::OnArticleChanged>();
  RegisterEvent<&LevelPanelBehaviour::OnLevelUp>();
  RegisterEvent<&LevelPanelBehaviour::OnNameChanged>();
  RegisterEvent<&LevelPanelBehaviour::OnScreenChanged>();
}

void LevelPanelBehaviour::OnDisable() {
  _fillXpTween.Kill();
  HideTooltip();
}

void LevelPanelBehaviour::HideTooltip() const {
  if (Tooltip) Tooltip->SetActive(false);
}

void LevelPanelBehaviour::Refresh() {
  // Events may come while the panel is switched off; OnEnable refreshes it later.
  if (!Object().IsActive()) return;
  const PlayerSessionData& player = *Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData;
  const std::int32_t xp = Context()->GetModel<IWarehouseModel>()->GetAmount(SpecialArticles::Xp);
  const std::int32_t need = Context()->Definitions().Get<PlayerLevelDefinition>(player.PlayerLevel)->Xp;
  const bool isHighest = player.PlayerLevel >= GlobalMapUtils::MaxLevel();

  ValueText->Value = std::to_string(player.PlayerLevel);
  if (TooltipPlayerName) TooltipPlayerName->Value = player.PlayerName;
  if (TooltipTitle) TooltipTitle->Value = LocalizationProvider::Translate("GUI011", player.PlayerLevel);
  if (TooltipText) TooltipText->Value = isHighest ? "" : fmt::format("{} / {}", xp, need);
  if (isHighest) return FillTo(1);
  // With 30 of 120 the bar goes to 0.25; a need of 0 gives 0 instead of a division by zero.
  FillTo(need > 0 ? static_cast<float>(xp) / static_cast<float>(need) : 0);
}

void LevelPanelBehaviour::StartLevelupAnimation(std::int32_t playerLevel, float experiencePercentage) {
  // The player is not there yet: experience that comes now must not bring the old level back.
  UnregisterEvent<&LevelPanelBehaviour::OnArticleChanged>();
  // OnLevelUp calls Refresh too, which would write the model's level over the one set here.
  UnregisterEvent<&LevelPanelBehaviour::OnLevelUp>();
  ValueText->Value = std::to_string(playerLevel);
  ProgressImage->FillAmount = 0;
  FillTo(experiencePercentage);
}

void LevelPanelBehaviour::FillTo(float part) {
  // Two tweens on one bar would pull against each other, so the old one ends first.
  _fillXpTween.Kill();
  _fillXpTween = engine::TweenFill(*ProgressImage, engine::Clamp01(part), 1).Start();
}

void LevelPanelBehaviour::OnArticleChanged(const WarehouseModel::OnArticleChanged& change) {
  if (change.ArticleId == SpecialArticles::Xp) Refresh();
}

void LevelPanelBehaviour::OnLevelUp(const PlayerModel::OnPlayerLevelUpEvent&) {
  ProgressImage->FillAmount = 0;  // a new level begins with an empty bar
  Refresh();
}

void LevelPanelBehaviour::OnPointerClick(engine::PointerEventData&) {
  if (!Tooltip) return;
  Refresh();
  Tooltip->SetActive(!Tooltip->IsActiveSelf());
}

void LevelPanelBehaviour::OnCancel(engine::EventData&) {
  // With no tooltip open the keystroke is not taken and keeps its usual effect.
  if (!Tooltip || !Tooltip->IsActive()) return;
  HideTooltip();
  engine::Keystrokes::Get().Take();  // or the game would ask whether to leave it
}
