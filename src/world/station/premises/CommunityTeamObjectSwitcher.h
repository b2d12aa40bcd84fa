#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"

/// Shows the child that is named after the skin of the player's team, else the first one.
class CommunityTeamObjectSwitcher : public VornethBehavior<PresentationContext> {
 public:
  void OnEnable() override;
  /// A team may be chosen, and its event may expire, at any time.
  void Update() override;

 private:
  void ShowTeam();

  std::int32_t _communityId = 0;

  BOOST_DESCRIBE_CLASS(CommunityTeamObjectSwitcher, (), (), (), (_communityId))
};
