#pragma once

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/communities/CommunityModel.h"

class StateMachineComponent;

/// Leads to one board of a contest: it shows who has won there, and whether a reward waits.
class CommunityBoardButtonBase : public VornethBehavior<PresentationContext> {
 public:
  /// Stands for the winners' board where a round is asked for.
  static constexpr std::int32_t WinnersRound = 0;

  engine::Ref<engine::Image> WinnerLogo;
  engine::Ref<engine::SceneObject> NotificationPanel;
  engine::Ref<engine::Button> MainButton;

  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual const TeamLeaderBoardHandler& Board() const = 0;
  void UpdateBadge() const { NotificationPanel->SetActive(Board().IsRewardClaimable()); }
  /// Hides the logo for a team that the game data lacks, as for none.
  void ShowWinner(std::int32_t teamId) const;

  Shared<CommunityData> _community;

 private:
  void OnRewardClaimed(const CommunityModel::OnCommunityRewardClaimedEvent& event);

  BOOST_DESCRIBE_CLASS(CommunityBoardButtonBase, (), (WinnerLogo, NotificationPanel, MainButton), (), ())
};

class CommunityRoundButtonBehaviour : public CommunityBoardButtonBase {
 public:
  engine::Ref<engine::Text> RoundText, TimerText;
  engine::Ref<engine::Image> Header, Background, ShadowLeft, ShadowRight;
  engine::Color InactiveColor, ActiveColor, InactiveHeaderColor, ActiveHeaderColor, InactiveTextColor, ActiveTextColor;

  void Init(Shared<CommunityData> community, Row<CommunityContestRoundDefinition> round,
            engine::Delegate<std::int32_t> onClicked);
  void OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound);
  void SetShadows(bool left, bool right) const;
  void Update() override;

 protected:
  const TeamLeaderBoardHandler& Board() const override {
    return *_community->GetTeamContestLeaderBoardHandler(_definition->Round);
  }

 private:
  /// It has begun, or is the next one.
  bool IsInteractable() const;
  void UpdateVisuals(std::int32_t selectedRound) const;
  std::string TimeText() const;

  Row<CommunityContestRoundDefinition> _definition;

  BOOST_DESCRIBE_CLASS(CommunityRoundButtonBehaviour, (CommunityBoardButtonBase),
                       (RoundText, TimerText, Header, Background, ShadowLeft, ShadowRight, InactiveColor, ActiveColor,
                        InactiveHeaderColor, ActiveHeaderColor, InactiveTextColor, ActiveTextColor),
                       (), ())
};

/// Only shown once the contest has its winner.
class CommunityWinnerButtonBehaviour : public CommunityBoardButtonBase {
 public:
  engine::Ref<StateMachineComponent> ButtonState;
  std::string StateSelected = "Selected";
  std::string StateDefault = "Default";

  void Init(std::int32_t communityId, engine::Delegate<> onClicked);
  void OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound) const;

 protected:
  const TeamLeaderBoardHandler& Board() const override { return *_community->TeamContestWinnerLeaderBoard; }

  BOOST_DESCRIBE_CLASS(CommunityWinnerButtonBehaviour, (CommunityBoardButtonBase),
                       (ButtonState, StateSelected, StateDefault), (), ())
};
