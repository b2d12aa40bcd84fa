#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/communities/CommunityData.h"
#include "model/communities/CommunityModel.h"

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
