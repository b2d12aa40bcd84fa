/*
 * Registers the events of the feature, player, rate box and tutorial models with EventCatalogue,
 * including the group types ICompanyEvent and IPlayerEvent. The list is written by hand, so a new
 * event type does not join it by itself.
 */
#include "framework/events/IEvent.h"
#include "model/player/PlayerFeatureModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TutorialModel.h"

void RegisterModelPlayer() {
  EventCatalogue::Register<
      PlayerFeatureModel::OnFeatureToggled, PlayerModel::ICompanyEvent, PlayerModel::IPlayerEvent,
      PlayerModel::OnCompanyRankClaimed, PlayerModel::OnCompanyStatsChanged, PlayerModel::OnCompanyValueChanged,
      PlayerModel::OnPlayerAvatarChanged, PlayerModel::OnPlayerChangeNameEvent, PlayerModel::OnPlayerLevelUpEvent,
      PlayerModel::OnPlayerNeedLevelUpEvent, RateBoxModel::OnGoToStoreEvent, RateBoxModel::OnRateBoxDataChanged,
      TutorialModel::OnTutorialSequenceChanged, TutorialModel::OnTutorialSequenceFinished>();
}
