/*
 * Opens a player's profile and passes the player, the ownership flag or both to the tabs found in
 * the popup. Init stores both before it starts the base class, since InitTabs needs them.
 */
#include "ui/popups/profile/ProfilePopupBehaviour.h"

#include "ui/popups/profile/ProfileCompetitionTabBehaviour.h"
#include "ui/popups/profile/ProfileInfoTabBehaviour.h"
#include "ui/popups/profile/ProfileRankTabBehaviour.h"

void ProfilePopupBehaviour::Init(const PlayerData& player) {
  _data = player;
  // Ownership is decided by id, so the player's own profile is recognized wherever the data came
  // from.
  _isLocalPlayer = player.SessionData->PlayerId == Context()->GetModel<IPlayerModel>()->Id();
  HeaderLocaKey = "GUI775";
  TabbedPopup::Init();
}

void ProfilePopupBehaviour::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    // A tab's class picks its setup; other classes are passed over.
    if (auto* const info = dynamic_cast<ProfileInfoTabBehaviour*>(tab.get())) InitInfo(*info);
    if (auto* const rank = dynamic_cast<ProfileRankTabBehaviour*>(tab.get())) InitRank(*rank);
    if (auto* const trophies = dynamic_cast<ProfileCompetitionTabBehaviour*>(tab.get())) InitCompetitions(*trophies);
  }
}

void ProfilePopupBehaviour::InitInfo(ProfileInfoTabBehaviour& tab) const {
  tab.TabId = ProfileTabs::Info;
  tab.Init(_data, _isLocalPlayer);
}

void ProfilePopupBehaviour::InitRank(ProfileRankTabBehaviour& tab) const {
  tab.TabId = ProfileTabs::Rank;
  tab.Init(_data, _isLocalPlayer);
}

void ProfilePopupBehaviour::InitCompetitions(ProfileCompetitionTabBehaviour& tab) const {
  tab.TabId = ProfileTabs::Competitions;
  tab.Init(_isLocalPlayer);
}
