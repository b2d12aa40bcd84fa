#pragma once
#include <functional>
#include <string>
#include <vector>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/leaderboards/LeaderboardData.h"
#include "utils/layout/LayoutElements.h"

class StateMachineComponent;

/// One place on the board of a competition or a community. The player's own hands out the reward of that place.
class LeaderBoardRow : public VornethBehavior<PresentationContext>,
                       public ILayoutElementInitiator<Shared<ProgressData>>,
                       public ILayoutElementHandler {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  std::string StateDefault = "Default";
  std::string StateLocalPlayer = "LocalPlayer";
  std::string StateCollectable = "Collectable";
  engine::Ref<engine::Text> PlayerName;
  engine::Ref<engine::Button> ClaimButton;

  void OnAddedToLayoutGroup() override { Object().SetActive(true); }
  void OnRemovedFromLayoutGroup() override { Object().SetActive(false); }
  bool IsReusable() const override { return !Object().IsActiveSelf(); }
  bool IsAnimating() const override { return false; }

 protected:
  /// The claim button shows the reward first. The board closes with the claim, unless more waits in its popup.
  template <class Input>
  void SetClaim(const RewardVO& reward, const std::string& description, Input input,
                const std::function<bool()>& isMoreWaiting = {}) const {
    const engine::Delegate<> claim = [=] {
      if (Context()->ProcessCommand(input)) OnRewardClaimed(reward, isMoreWaiting && isMoreWaiting());
    };
    ClaimButton->OnClick.Set([=] { OnClaim(reward, description, claim); });
  }
  static std::string PlaceText(std::int32_t position);

  /// What is no article, from the first picture on; the pictures left over are hidden.
  static void SetItemRewards(const std::vector<engine::Ref<engine::Image>>& images, const RewardVO& reward);

 private:
  static void OnClaim(const RewardVO& reward, const std::string& description, const engine::Delegate<>& claim);
  static void OnRewardClaimed(const RewardVO& reward, bool isMoreWaiting);

  BOOST_DESCRIBE_CLASS(LeaderBoardRow, (),
                       (MainStateMachine, StateDefault, StateLocalPlayer, StateCollectable, PlayerName, ClaimButton),
                       (), ())
};
