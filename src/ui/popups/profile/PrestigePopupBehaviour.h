/*
 * Declares the season popup and the ids that join it to its tabs. The base class drives it through
 * overrides that read the shared season data, so Init must have stored it first. LateUpdate is the
 * exception and tolerates a popup without data.
 */
#pragma once
#include "model/goals/PrestigeModel.h"
#include "ui/competition/PresentedPopup.h"

class PrestigeInfoTabBehaviour;
class PrestigePopupCompetitionTabBehaviour;
class PrestigePopupRewardsTabBehaviour;
class PrestigePremiumPassTabBehaviour;
class ScheduledActivityPanelBehaviour;
struct CompetitionData;

namespace PrestigeTabs {
// InitTabs writes these ids into the tabs and GetDefaultTab returns them, so both sides must use
// the same constants.
inline constexpr const char* Competition = "prestige_competition";
inline constexpr const char* Rewards = "prestige_rewards";
inline constexpr const char* RewardsWithPass = "prestige_rewards_with_pass";
inline constexpr const char* Info = "prestige_info";
}  // namespace PrestigeTabs

/// One season: its reward track, and its leaderboard or its story. It closes when the season ends.
class PrestigePopupBehaviour : public PresentedPopup {
 public:
  engine::Ref<ScheduledActivityPanelBehaviour> RemainingTimePanel;

  /// It always starts on its default tab.
  void Init(Shared<PrestigeData> prestige);
  void SelectTab(const std::string& tabId) override;
  void LateUpdate() override;

 protected:
  void InitTabs() override;
  std::string GetDefaultTab() const override;
  std::string GetHeaderLocaKey() const override;

 private:
  bool IsLastLevel() const { return _prestige->PrestigeType() == PrestigeTypes::LAST_LEVEL; }
  const std::vector<std::int32_t>& MilestoneIds() const { return _prestige->Definition->MilestoneIds(); }
  // Null for any type but the last level, and also when the model finds no prestige competition.
  Shared<CompetitionData> FindCompetition() const;
  void InitInfo(PrestigeInfoTabBehaviour& tab) const;
  void InitCompetition(PrestigePopupCompetitionTabBehaviour& tab) const;
  void InitRewards(PrestigePopupRewardsTabBehaviour& tab) const;
  void InitPremiumPass(PrestigePremiumPassTabBehaviour& tab) const;
  static void SetAdhocToSeen();

  Shared<PrestigeData> _prestige;

  BOOST_DESCRIBE_CLASS(PrestigePopupBehaviour, (PresentedPopup), (RemainingTimePanel), (), ())
};
