/*
 * Declares a tabbed popup that keeps one player's data and whether that player is the local one,
 * with a separate const setup method for each of its three tabs.
 */
#pragma once
#include "model/player/PlayerModel.h"
#include "ui/framework/tabs/TabbedPopup.h"

// The tabs are only taken by reference here, so forward declarations are enough.
class ProfileCompetitionTabBehaviour;
class ProfileInfoTabBehaviour;
class ProfileRankTabBehaviour;

namespace ProfileTabs {
inline constexpr const char* Info = "profile_info";
inline constexpr const char* Rank = "profile_rank";
inline constexpr const char* Competitions = "profile_competitions";
}  // namespace ProfileTabs

/// The player's own profile, or the first page of another's.
class ProfilePopupBehaviour : public TabbedPopup {
 public:
  void Init(const PlayerData& player);

 protected:
  void InitTabs() override;

 private:
  void InitInfo(ProfileInfoTabBehaviour& tab) const;
  void InitRank(ProfileRankTabBehaviour& tab) const;
  void InitCompetitions(ProfileCompetitionTabBehaviour& tab) const;

  PlayerData _data;
  bool _isLocalPlayer = false;

  BOOST_DESCRIBE_CLASS(ProfilePopupBehaviour, (TabbedPopup), (), (), ())
};
