/*
 * Keeps the prefabs of the column and the place where their copies go. Nothing here holds on to
 * the buttons once they are made, so there is no way to remove or update one through this class.
 */
#pragma once
#include "engine/core/Shared.h"
#include "framework/application/VornethBehavior.h"
#include "model/player/PlayerModel.h"

class AchievementButtonBehaviour;
class CompetitionButtonBehaviour;
class EventButtonBehaviour;
class HudScrollPanelBehaviour;
class PresentationContext;
class PrestigeButtonBehaviour;
struct EventData;

/// Fills the column: prestige, the events, competition, achievements, and each further event at its level.
class HudButtonsBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Start() override;

 private:
  void InitPrestige();
  void InitEvents();
  void InitEvent(const Shared<EventData>& event);
  void InitCompetition();
  void InitAchievement();
  // The arguments are handed to the button's Init, so each button type needs one that accepts
  // them: none for prestige, competition and achievements, the event for an event button.
  template <class Button, class... Arguments>
  void AddToScrollPanel(const engine::Ref<Button>& prefab, const Arguments&... arguments);
  void OnPlayerLeveledUp(const PlayerModel::OnPlayerLevelUpEvent&);

  engine::Ref<HudScrollPanelBehaviour> _scrollPanel;  ///< may be none
  // Parent of the new buttons, needed even where there is no scroll panel.
  engine::Ref<engine::Transform> _buttonsParent;
  // Copied once per event, unlike the other three prefabs, which are used once each.
  engine::Ref<EventButtonBehaviour> _eventButton;
  engine::Ref<PrestigeButtonBehaviour> _prestigeButton;
  engine::Ref<CompetitionButtonBehaviour> _competitionButton;
  engine::Ref<AchievementButtonBehaviour> _achievementButton;

  BOOST_DESCRIBE_CLASS(HudButtonsBehaviour, (), (), (),
                       (_scrollPanel, _buttonsParent, _eventButton, _prestigeButton, _competitionButton,
                        _achievementButton))
};
