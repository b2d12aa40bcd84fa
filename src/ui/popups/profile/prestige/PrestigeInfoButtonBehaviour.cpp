/*
 * Opens an info popup whose text depends on how far the season's rewards are claimed.
 */
#include "ui/popups/profile/prestige/PrestigeInfoButtonBehaviour.h"

#include <algorithm>

#include "model/definitions/PresentationDefinition.h"
#include "model/events/MilestoneModel.h"
#include "ui/framework/game/dialogs/GenericInfoPopupBehaviour.h"

void PrestigeInfoButtonBehaviour::Init(Shared<PrestigeData> data) {
  _data = std::move(data);
  MainButton->OnClick.Set(engine::Bind<&PrestigeInfoButtonBehaviour::OnButtonClicked>(this));
}

// Static, so that the rewards tab can make the same choice for its own text.
std::string PrestigeInfoButtonBehaviour::DescriptionKey(const PrestigeData& season, const std::string& allClaimedKey) {
  const auto tracks = Context()->GetModel<IMilestoneModel>()->GetMilestonesByIds(season.Definition->MilestoneIds());
  // A season without tracks counts as all claimed, since all_of is true for an empty range.
  const bool isAllClaimed = std::ranges::all_of(tracks, [](const auto& track) { return track->IsAllRewardsClaimed(); });
  return isAllClaimed ? allClaimedKey : season.Definition->PresentationData()->HelpEventPassLocaKey;
}

// The key is chosen at the click, so rewards claimed since Init are taken into account.
void PrestigeInfoButtonBehaviour::OnButtonClicked() const {
  Context()->PopupManager->Open<GenericInfoPopupBehaviour>()->Init(TitleLoca,
                                                                   DescriptionKey(*_data, AllClaimedDescriptionKey));
}
