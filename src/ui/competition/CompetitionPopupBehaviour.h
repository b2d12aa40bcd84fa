/*
 * Declares the popup for one shared competition and keeps the state of joining it. Init receives
 * the competition, the enable, disable and update overrides follow the popup's life, and the join
 * request and its answer have separate methods.
 */
#pragma once
#include "model/competitions/CompetitionModel.h"
#include "ui/competition/PresentedPopup.h"

struct CommandResponseData;

namespace CompetitionTabs {
inline constexpr const char* Info = "competition_info";
inline constexpr const char* Rankings = "competition_rankings";
inline constexpr const char* Tasks = "competition_tasks";
}  // namespace CompetitionTabs

/// One competition. Opening it after the start is what makes the player take part.
class CompetitionPopupBehaviour : public PresentedPopup {
 public:
  void Init(Shared<CompetitionData> competition);

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 protected:
  void InitTabs() override;
  std::string GetDefaultTab() const override;
  // The competition is read without a check, so Init has to run before the header is asked for.
  std::string GetHeaderLocaKey() const override { return _actualCompetition->CommonDefinition->WindowTitleLoca; }

 private:
  bool HasJoined() const;
  void SendEventTracking() const;
  void SendJoinEventRequest();
  void OnJoinAnswered(const CommandResponseData& answer);
  void OnPlayerJoined(const CompetitionEvents::OnPlayerJoinedCompetitionEvent& event);

  Shared<CompetitionData> _actualCompetition;
  bool _joiningInProcess = false;
  bool _competitionHasEnded = false;
  // Static, so one time is shared by all popups of this class and outlasts each of them.
  static inline DateTime _lastSentEventTrackingTime;

  BOOST_DESCRIBE_CLASS(CompetitionPopupBehaviour, (PresentedPopup), (), (), ())
};
