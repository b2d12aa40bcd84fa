/*
 * Builds the column's buttons from prefabs. Start adds them in a fixed order and then listens for
 * level-ups, which can add more events later. Every button takes the same path through
 * AddToScrollPanel, and afterwards looks after itself.
 */
#include "ui/hud/column/HudButtonsBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "model/events/EventsModel.h"
#include "ui/hud/column/AchievementButtonBehaviour.h"
#include "ui/hud/column/CompetitionButtonBehaviour.h"
#include "ui/hud/column/EventButtonBehaviour.h"
#include "ui/hud/column/HudScrollPanelBehaviour.h"
#include "ui/hud/column/PrestigeButtonBehaviour.h"
#include "utils/scene/GameObjectUtils.h"

// Defined here rather than in the header, as it is private and used only in this file.
template <class Button, class... Arguments>
void HudButtonsBehaviour::AddToScrollPanel(const engine::Ref<Button>& prefab, const Arguments&... arguments) {
  Button& button = GameObjectUtils::InstantiatePrefab(*_buttonsParent, prefab);
  // Init comes before the scroll panel gets the button, so an event that was missed is already
  // hidden by then.
  button.Init(arguments...);
  if (_scrollPanel) _scrollPanel->AddButton(button);
}

void HudButtonsBehaviour::Start() {
  InitPrestige();
  InitEvents();
  InitCompetition();
  InitAchievement();
  RegisterEvent<&HudButtonsBehaviour::OnPlayerLeveledUp>();
}

void HudButtonsBehaviour::InitPrestige() { AddToScrollPanel(_prestigeButton); }

void HudButtonsBehaviour::InitEvents() {
  for (const Shared<EventData>& event : Context()->GetModel<IEventsModel>()->FindEvents()) InitEvent(event);
}

void HudButtonsBehaviour::InitEvent(const Shared<EventData>& event) { AddToScrollPanel(_eventButton, event); }

void HudButtonsBehaviour::InitCompetition() { AddToScrollPanel(_competitionButton); }

void HudButtonsBehaviour::InitAchievement() { AddToScrollPanel(_achievementButton); }

void HudButtonsBehaviour::OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent&) {
  const std::int32_t level = Context()->GetModel<IPlayerModel>()->Level();
  for (const Shared<EventData>& event : Context()->GetModel<IEventsModel>()->FindEvents()) {
    // Equality picks just the events that begin at the new level. On reaching 8, an event from
    // level 8 is added, while one from level 5 does not get a second button.
    if (event->Definition->LevelFrom == level) InitEvent(event);
  }
}
