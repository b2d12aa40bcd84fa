/*
 * Drives the buttons of the HUD column. Those for prestige, events and competitions each have a
 * Refresh that reads the current state, writes the timer and decides on showing; Update repeats it
 * when UpdateState allows. Visibility goes through SetShown in the base, and clicks through the
 * handler bound in Awake. A click looks up the prestige or competition afresh, while the event
 * button keeps the data given to Init.
 */
#include "ui/hud/buttons/ColumnButtons.h"

#include "app/managers/AssetManager.h"
#include "app/managers/PopupManager.h"
#include "app/managers/ScreenManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/competitions/CompetitionModel.h"
#include "model/definitions/Definitions.h"
#include "model/events/EventData.h"
#include "model/goals/PrestigeModel.h"
#include "model/player/PlayerModel.h"
#include "ui/competition/CompetitionPopupBehaviour.h"
#include "ui/framework/badges/NotificationBehaviour.h"
#include "ui/hud/HudNavigation.h"
#include "ui/hud/articles/ArticleAnimatorTargetBehaviour.h"
#include "ui/popups/profile/PrestigePopupBehaviour.h"
#include "ui/popups/quests/AchievementPopupBehaviour.h"
#include "utils/text/FormatExtensions.h"
#include "utils/time/UpdateState.h"

namespace {

std::string TwoLines(const std::string& key, TimeSpan time) {
  return LocalizationProvider::Translate(key) + "\n" + FormatExtensions::FormatTime(time);
}

// The phases are tested in order of time, so each line can take the earlier ones as past: it
// counts down to the start, then to the end, then to the expiry.
std::string TimerText(const Availability& availability, DateTime now) {
  if (!availability.HasStarted(now)) return TwoLines("GUI207", availability.GetTimeUntilStarts(now));
  if (!availability.HasEnded(now)) return TwoLines("GUI208", availability.GetTimeUntilEnds(now));
  return TwoLines("GUI022", availability.GetTimeUntilExpires(now));
}

// Unlike TimerText, it shows the bare time while the competition runs and no time at all after the
// end.
std::string CompetitionTimerText(const Availability& availability, DateTime now) {
  if (!availability.HasStarted(now)) return TwoLines("GUI439", availability.GetTimeUntilStarts(now));
  if (!availability.HasEnded(now)) return FormatExtensions::FormatTime(availability.GetTimeUntilEnds(now));
  return LocalizationProvider::Translate("GUI022");
}

}  // namespace

void HudButtonBehaviour::Awake() {
  // OnClicked is virtual, so this one binding serves every derived button; one that overrides
  // Awake must still call this. A Button has to exist among the object and its children.
  Object().GetComponentInChildren<engine::Button>(true)->OnClick.Set(
      engine::Bind<&HudButtonBehaviour::OnClicked>(this));
}

void HudButtonBehaviour::SetShown(engine::SceneObject& object, bool isShown) {
  // Refresh calls this again and again; without the comparison each call would send the event.
  if (object.IsActiveSelf() == isShown) return;
  object.SetActive(isShown);
  TriggerEventAsync(ScreenPanelEvents::OnHudButtonStateChanged{});
}

void PrestigeButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void PrestigeButtonBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  const bool isOnTurntable = Context()->ScreenManager->ActiveScreen() == ScreenEnum::Turntable;
  // On the turntable screen the prestige stays null, which hides the button in the same way as
  // missing data.
  const Shared<PrestigeData> prestige =
      isOnTurntable ? nullptr : Context()->GetModel<IPrestigeModel>()->Get(PrestigeType);
  const bool isShown = prestige && prestige->Availability.IsPlayable(now) &&
                       Context()->GetModel<IPlayerModel>()->Level() >= prestige->Definition->LevelFrom;
  SetShown(*Panel, isShown);
  // This object stays active while its panel is hidden, so the layout must be told to leave no gap
  // for it.
  LayoutElement->IgnoreLayout = !isShown;
  if (!isShown) return;

  const auto look = Context()->Definitions().Find<PresentationDefinition>(prestige->Definition->PresentationDataId);
  // Without a sprite id the icon keeps its present picture, whereas the timer is overwritten with
  // a blank when it is not wanted.
  if (look && !look->HudSpriteId.empty()) Icon->Sprite = Context()->AssetManager->GetSprite(look->HudSpriteId);
  Timer->Value = look && look->ShowTimer ? TimerText(prestige->Availability, now) : " ";
}

void PrestigeButtonBehaviour::OnClicked() {
  // The prestige may have gone since the last Refresh; the click then does nothing.
  if (const Shared<PrestigeData> prestige = Context()->GetModel<IPrestigeModel>()->Get(PrestigeType))
    Context()->PopupManager->Open<PrestigePopupBehaviour>()->Init(prestige);
}

void EventButtonBehaviour::Init(Shared<EventData> event) {
  _event = std::move(event);
  Notification->SetSpecialIdentifier(_event->Id());
  // With a nonzero id the target takes this event's special articles and is no longer generic.
  if (ArticleAnimatorTarget) ArticleAnimatorTarget->EventId = _event->Id();
  const std::string& spriteId = _event->CommonDefinition()->HudSpriteId;
  if (!spriteId.empty()) EventImage->Sprite = Context()->AssetManager->GetSprite(spriteId);

  const bool wasMissed =
      _event->Availability().IsExpiring(Context()->ServerTime()) && !_event->SessionData->ActivatedAt;
  // Refresh is skipped because it looks only at IsValid and not at whether the player took part,
  // so it could show the button again.
  if (wasMissed) return SetShown(Object(), false);
  Refresh();
}

void EventButtonBehaviour::Update() {
  // Before Init there is no event, and Refresh uses it unchecked.
  if (_event && UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void EventButtonBehaviour::Refresh() {
  const DateTime now = Context()->ServerTime();
  Timer->Value = TimerText(_event->Availability(), now);
  // This hides the whole object and with it the Update that calls Refresh, so the button does not
  // come back by itself.
  SetShown(Object(), _event->Availability().IsValid(now));
}

void EventButtonBehaviour::OnClicked() {
  Context()->ScreenNavigatorManager->NavigateToEvent(_event, "", HudNavigation::ReturnHere(*Context()));
}

void CompetitionButtonBehaviour::Update() {
  if (UpdateState::LowPriorityPrimeUpdate()) Refresh();
}

void CompetitionButtonBehaviour::Refresh() {
  const auto competitions = Context()->GetModel<ICompetitionModel>();
  const Shared<CompetitionData> competition = competitions->FindActualCompetition(CompetitionType::Default);
  // Written before the button is shown, so that it does not appear with an old time.
  if (competition) Timer->Value = CompetitionTimerText(competition->Availability, Context()->ServerTime());
  // Data alone is not enough; the competition must also be active. Once hidden, the button is
  // refreshed by its next OnEnable, not by Update.
  SetShown(Object(), competition && competitions->IsCompetitionActive());
}

void CompetitionButtonBehaviour::OnClicked() {
  const auto competition = Context()->GetModel<ICompetitionModel>()->FindActualCompetition(CompetitionType::Default);
  if (competition) Context()->PopupManager->Open<CompetitionPopupBehaviour>()->Init(competition);
}

void AchievementButtonBehaviour::OnClicked() { Context()->PopupManager->Open<AchievementPopupBehaviour>()->Init(); }
