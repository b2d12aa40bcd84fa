#include "ui/popups/profile/ProfilePopupBehaviour.h"

#include "ui/popups/profile/ProfileTabBehaviours.h"

void ProfilePopupBehaviour::Init(const PlayerData& player) {
  _data = player;
  _isLocalPlayer = player.SessionData->PlayerId == Context()->GetModel<IPlayerModel>()->Id();
  HeaderLocaKey = "GUI775";
  TabbedPopup::Init();
}

void ProfilePopupBehaviour::InitTabs() {
  for (const engine::Ref<PopupTab>& tab : Tabs) {
    if (auto* const info = dynamic_cast<ProfileInfoTabBehaviour*>(tab.get())) {
      info->TabId = ProfileTabs::Info;
      info->Init(_data, _isLocalPlayer);
    } else if (auto* const rank = dynamic_cast<ProfileRankTabBehaviour*>(tab.get())) {
      rank->TabId = ProfileTabs::Rank;
      rank->Init(_data, _isLocalPlayer);
    } else if (auto* const competitions = dynamic_cast<ProfileCompetitionTabBehaviour*>(tab.get())) {
      competitions->TabId = ProfileTabs::Competitions;
      competitions->Init(_isLocalPlayer);
    }
  }
}
