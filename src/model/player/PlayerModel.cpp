/*
 * Carries out changes to the player's profile, level, region and company and triggers events for
 * them. Session data holds the level number, while Level() reads the definition row, so Init and
 * LevelUp set both and then recompute the region. CheckAndTriggerPlayerLevelUp merely announces
 * that a level-up is due; LevelUp performs it.
 */
#include "model/player/PlayerModel.h"

#include <limits>

#include "framework/logging/Log.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/CompanyRankDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/warehouse/WarehouseModel.h"
#include "utils/maths/Wrapping.h"

using namespace GameSettingConst;

void PlayerModel::Init() {
  // Missing session parts are replaced by defaults, level 1 and rank 1, because the getters and
  // Company() dereference them without a check.
  if (!Data) Data = MakeShared<PlayerSessionData>();
  if (!Data->Company) Data->Company = MakeShared<CompanySessionData>();
  _playerData.SessionData = Data;
  _playerData.CurrentLevelDefinition = Context().Definitions().Get<PlayerLevelDefinition>(Data->PlayerLevel);
  for (const auto& rank : Context().Definitions().Get<CompanyRankDefinition>()) {
    _highestCompanyRank = std::max(_highestCompanyRank, rank->Id);
  }
  UpdatePlayerRegion();
}

std::int32_t PlayerModel::Level() const { return _playerData.CurrentLevelDefinition->Level; }

// Picks the Regular region with the greatest Ordering among those the level allows. With
// requirements 1, 5 and 10 in ascending Ordering, level 7 gives the second. The row stays null
// when none fits.
void PlayerModel::UpdatePlayerRegion() {
  _region = {};
  for (const auto& region : Context().Definitions().Get<RegionDefinition>()) {
    if (region->RegionType != RegionType::Regular || region->LevelRequirement > Level()) continue;
    if (!_region || region->Ordering > _region->Ordering) _region = region;
  }
  if (!_region) Log::Debug("Player level is invalid.");
}

void PlayerModel::SetPlayerName(const std::string& newName) {
  _playerData.SessionData->PlayerName = newName;
  Context().Trigger(OnPlayerChangeNameEvent{});
}

bool PlayerModel::TrySetPlayerAvatar(std::int32_t avatarId) {
  const auto avatar = Context().Definitions().Find<AvatarDefinition>(avatarId);
  if (!avatar) return false;
  // An avatar without a custom unlock is open to everyone; otherwise its UnlockedBy content must
  // be unlocked.
  if (avatar->HasCustomUnlock() && !Context().Get<UnlockedContentModel>()->IsUnlocked(avatar->UnlockedBy)) return false;
  _playerData.SessionData->AvatarId = avatarId;
  Context().Trigger(OnPlayerAvatarChanged{.AvatarId = avatarId});
  return true;
}

void PlayerModel::LevelUp() {
  const std::int32_t level = WrappingAdd(_playerData.SessionData->PlayerLevel, 1);
  _playerData.CurrentLevelDefinition = Context().Definitions().Get<PlayerLevelDefinition>(level);
  _playerData.SessionData->PlayerLevel = level;
  // Must follow the new level row, since the region depends on Level(), which reads that row.
  UpdatePlayerRegion();
}

void PlayerModel::CheckAndTriggerPlayerLevelUp() {
  const Definitions& definitions = Context().Definitions();
  const auto warehouse = Context().Get<WarehouseModel>();
  const std::int32_t xp = warehouse->GetAmount(SpecialArticles::Xp);
  // Without a MAX_LEVEL setting no reachable level counts as the last one.
  const std::int32_t highest =
      definitions.GetGameSettingIntOrDefault(MODULE_PLAYER, MAX_LEVEL, std::numeric_limits<std::int32_t>::max());
  if (Level() < highest) {
    if (xp >= _playerData.CurrentLevelDefinition->Xp) Context().Trigger(OnPlayerNeedLevelUpEvent{});
    return;
  }
  const std::int32_t cap = definitions.GetGameSettingDefinition(MODULE_PLAYER, MAX_XP_IN_LAST_LEVEL)->TryGetInt();
  // Trims the surplus at the last level: with 620 experience and a cap of 500, 120 is removed.
  if (xp > cap) warehouse->Remove({SpecialArticles::Xp, xp - cap});
}

CompanyRankClaimStatus PlayerModel::GetCompanyRankStatus() const {
  // Tested first because the lookup below asks for the row of the next rank, which the highest
  // rank does not have.
  if (Company().Rank == _highestCompanyRank) return CompanyRankClaimStatus::MaxRank;
  const auto next = Context().Definitions().Get<CompanyRankDefinition>(WrappingAdd(Company().Rank, 1));
  return Company().Value < next->ValueRequirement ? CompanyRankClaimStatus::NotEnoughValue
                                                  : CompanyRankClaimStatus::CanClaim;
}

void PlayerModel::SetCompanyValue(std::int32_t value) {
  Company().Value = value;
  Context().Trigger(OnCompanyValueChanged{.Value = value});
}

void PlayerModel::SetCompanyStats(const CompanyStatSessionData& stat) {
  auto& stats = Company().Stats;
  const auto known = std::find_if(stats.begin(), stats.end(),
                                  [&](const CompanyStatSessionData& other) { return other.Type == stat.Type; });
  // One entry per Type: a known one takes the new progress, a new one is appended.
  if (known == stats.end()) {
    stats.push_back(stat);
  } else {
    known->Progress = stat.Progress;
  }
  Context().Trigger(OnCompanyStatsChanged{});
}

void PlayerModel::ClaimCompanyRank(std::int32_t rank) {
  // Read before Rank changes, because the reward comes from the row of the rank being left.
  const RewardVO reward = Context().Definitions().Get<CompanyRankDefinition>(Company().Rank)->Reward();
  Company().Rank = rank;
  Context().Trigger(OnCompanyRankClaimed{.Rank = rank, .Reward = reward});
}
