/*
 * Describes the player's profile and company and the model that owns them. PlayerSessionData is
 * the session part, and PlayerData pairs it with the level's definition row. PlayerModel keeps one
 * PlayerData whose SessionData is the same object as the model's Data, so a write through either
 * shows in both. Init has to run before Id, Avatar or Level, which dereference what it sets.
 * Changes are announced as events in two families, one for the player and one for the company.
 */
#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/DefinitionBase.h"
#include "model/values/RewardVO.h"

struct PlayerLevelDefinition;
struct RegionDefinition;

/// A statistic of the company.
struct CompanyStatSessionData {
  std::string Type;
  std::int32_t Progress = 0;
};
BOOST_DESCRIBE_STRUCT(CompanyStatSessionData, (), (Type, Progress))

struct CompanySessionData {
  std::int32_t Rank = 1;
  std::int32_t Value = 0;
  std::vector<CompanyStatSessionData> Stats;
};
BOOST_DESCRIBE_STRUCT(CompanySessionData, (), (Rank, Value, Stats))

struct PlayerSessionData {
  std::string PlayerId;
  std::int32_t PlayerLevel = 1;
  std::string PlayerName;
  std::int32_t AvatarId = 0;
  Shared<CompanySessionData> Company;  ///< none in some profiles of others
};
BOOST_DESCRIBE_STRUCT(PlayerSessionData, (), (PlayerId, PlayerLevel, PlayerName, AvatarId, Company))

/// A player's profile: one's own, or another's without a level row.
struct PlayerData {
  Shared<PlayerSessionData> SessionData;
  // Has to be set before PlayerModel::Level() is called, which dereferences it.
  Row<PlayerLevelDefinition> CurrentLevelDefinition;
};

enum class CompanyRankClaimStatus : std::int32_t { CanClaim, NotEnoughValue, MaxRank };

class IPlayerModel : public IReadOnlyModel {
 public:
  virtual const PlayerData& GetPlayer() const = 0;
  virtual const std::string& Id() const = 0;
  virtual std::int32_t Level() const = 0;
  virtual std::int32_t Avatar() const = 0;
  /// The region the player plays in.
  virtual Row<RegionDefinition> Region() const = 0;
  /// Announces a level-up that is due; at the top level experience stays below its cap.
  virtual void CheckAndTriggerPlayerLevelUp() = 0;
  virtual CompanyRankClaimStatus GetCompanyRankStatus() const = 0;
  virtual std::int32_t GetMaxCompanyRank() const = 0;
};

class PlayerModel : public ModelOf<PlayerSessionData>, public IPlayerModel {
 public:
  struct IPlayerEvent : IEvent {
    using Groups = EventGroup<IPlayerEvent, IEvent>;
  };
  struct OnPlayerNeedLevelUpEvent : IPlayerEvent {};
  // PlayerModel's own methods do not raise this, LevelUp included.
  struct OnPlayerLevelUpEvent : IPlayerEvent {};
  struct OnPlayerChangeNameEvent : IPlayerEvent {};
  struct OnPlayerAvatarChanged : IPlayerEvent {
    std::int32_t AvatarId = 0;
  };

  struct ICompanyEvent : IEvent {
    using Groups = EventGroup<ICompanyEvent, IEvent>;
  };
  struct OnCompanyValueChanged : ICompanyEvent {
    std::int32_t Value = 0;
  };
  struct OnCompanyStatsChanged : ICompanyEvent {};
  struct OnCompanyRankClaimed : ICompanyEvent {
    std::int32_t Rank = 0;
    RewardVO Reward;
  };

  void Init() override;

  void SetPlayerName(const std::string& newName);
  /// False for an unknown or locked avatar.
  bool TrySetPlayerAvatar(std::int32_t avatarId);
  // Raises the level by one without checking experience or the highest level;
  // CheckAndTriggerPlayerLevelUp does those checks.
  void LevelUp();
  void SetCompanyValue(std::int32_t value);
  void SetCompanyStats(const CompanyStatSessionData& stat);
  /// Grants nothing itself.
  void ClaimCompanyRank(std::int32_t rank);

  // A reference to the live member, so a holder sees later changes.
  const PlayerData& GetPlayer() const override { return _playerData; }
  const std::string& Id() const override { return _playerData.SessionData->PlayerId; }
  std::int32_t Level() const override;
  std::int32_t Avatar() const override { return _playerData.SessionData->AvatarId; }
  Row<RegionDefinition> Region() const override { return _region; }
  void CheckAndTriggerPlayerLevelUp() override;
  CompanyRankClaimStatus GetCompanyRankStatus() const override;
  std::int32_t GetMaxCompanyRank() const override { return _highestCompanyRank; }

 private:
  void UpdatePlayerRegion();
  // Gives write access even from const methods, since constness does not pass through the shared
  // pointer. Init guarantees that the company exists.
  CompanySessionData& Company() const { return *_playerData.SessionData->Company; }

  PlayerData _playerData;
  // Null when no Regular region is open at the player's level.
  Row<RegionDefinition> _region;
  // The greatest Id among the rank definitions, found once in Init; 0 if there are none.
  std::int32_t _highestCompanyRank = 0;
};
