/*
 * Declares the button for one round of a contest, which adds the round's look and countdown to the
 * badge and winner logic of its base.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/communities/CommunityData.h"
#include "ui/popups/events/community/CommunityBoardButtonBase.h"

class CommunityRoundButtonBehaviour : public CommunityBoardButtonBase {
 public:
  engine::Ref<engine::Text> RoundText, TimerText;
  engine::Ref<engine::Image> Header, Background;
  /// For tabs that lie over each other; may be none.
  engine::Ref<engine::Image> ShadowLeft, ShadowRight;
  // Three pairs, of which UpdateVisuals picks one side depending on whether this round is the
  // selected one.
  engine::Color InactiveColor, ActiveColor, InactiveHeaderColor, ActiveHeaderColor, InactiveTextColor, ActiveTextColor;

  // Must come before OnActiveRoundChanged and Board, which use the community and the round
  // unchecked.
  void Init(Shared<CommunityData> community, Row<CommunityContestRoundDefinition> round,
            engine::Delegate<std::int32_t> onClicked);
  // Ignores changes that concern another community.
  void OnActiveRoundChanged(std::int32_t communityId, std::int32_t selectedRound);
  void SetShadows(bool left, bool right) const;
  void Update() override;

 protected:
  // Each round has a board of its own, found by the round's number.
  const TeamLeaderBoardHandler& Board() const override {
    return *_community->GetTeamContestLeaderBoardHandler(_definition->Round);
  }

 private:
  /// It has begun, or is the next one.
  bool IsInteractable() const;
  void UpdateVisuals(std::int32_t selectedRound) const;
  std::string TimeText() const;

  // Empty until Init, which is how Update knows that there is nothing to show yet.
  Row<CommunityContestRoundDefinition> _definition;

  BOOST_DESCRIBE_CLASS(CommunityRoundButtonBehaviour, (CommunityBoardButtonBase),
                       (RoundText, TimerText, Header, Background, ShadowLeft, ShadowRight, InactiveColor, ActiveColor,
                        InactiveHeaderColor, ActiveHeaderColor, InactiveTextColor, ActiveTextColor),
                       (), ())
};
