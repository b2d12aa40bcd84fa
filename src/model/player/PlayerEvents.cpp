#include "model/player/PlayerFeatureModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TutorialModel.h"

void RegisterPlayerEvents() {
  EventCatalogue::Register<PlayerModel::IPlayerEvent, PlayerModel::OnPlayerNeedLevelUpEvent,
                           PlayerModel::OnPlayerLevelUpEvent, PlayerModel::OnPlayerChangeNameEvent,
                           PlayerModel::OnPlayerAvatarChanged>();
  EventCatalogue::Register<PlayerModel::ICompanyEvent, PlayerModel::OnCompanyValueChanged,
                           PlayerModel::OnCompanyStatsChanged, PlayerModel::OnCompanyRankClaimed>();
  EventCatalogue::Register<PlayerFeatureModel::OnFeatureToggled, RateBoxModel::OnRateBoxDataChanged,
                           RateBoxModel::OnGoToStoreEvent, TutorialModel::OnTutorialSequenceFinished,
                           TutorialModel::OnTutorialSequenceChanged>();
}
