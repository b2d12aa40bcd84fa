#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/PresentationDefinition.h"
#include "model/leaderboards/LeaderBoardService.h"
#include "model/values/RewardVO.h"
#include "model/values/ScheduledRecord.h"

enum class CompetitionType : std::int32_t { None, Default, Prestige };
BOOST_DESCRIBE_ENUM(CompetitionType, None, Default, Prestige)

struct CompetitionSessionData {
  std::int32_t PresentationDataId = 0;
  std::string CompetitionId;  ///< also that of its leaderboard and of its task list
  std::int32_t LevelFrom = 0;
  std::vector<RewardVO> Rewards;  ///< of each rank, the first one first
  DateTime StartsAt;
  DateTime EnrolmentAvailableTo;
  DateTime FinishesAt;
  DateTime ExpiresAt;
  std::int32_t MaxAttendees = 10;
  Shared<ProgressData> Progress;  ///< the player's own entry, once they take part
  CompetitionType Type = CompetitionType::None;
};
BOOST_DESCRIBE_STRUCT(CompetitionSessionData, (),
                      (PresentationDataId, CompetitionId, LevelFrom, Rewards, StartsAt, EnrolmentAvailableTo,
                       FinishesAt, ExpiresAt, MaxAttendees, Progress, Type))

struct CompetitionData : ScheduledRecord<CompetitionData> {
  CompetitionData(Shared<CompetitionSessionData> session, Row<PresentationDefinition> commonDefinition);

  ::Availability Availability;
  Shared<CompetitionSessionData> SessionData;
  Row<PresentationDefinition> CommonDefinition;
  DateTime AskedAt;           ///< when its board was last asked for
  bool HasFinalData = false;  ///< the entries and rewards as they were after the end have arrived

  const std::string& Id() const { return SessionData->CompetitionId; }
  ::CompetitionType CompetitionType() const { return SessionData->Type; }
  bool HasEnrollExpired(DateTime serverTime) const { return serverTime >= SessionData->EnrolmentAvailableTo; }
  std::int32_t ArticleIdToCollect() const { return CommonDefinition->ArticleId; }
  /// Empty for a rank without one. The first rank is 1.
  RewardVO GetRewardForRank(std::int32_t position) const;
  void UpdateRewards(std::vector<RewardVO> rewards) { SessionData->Rewards = std::move(rewards); }
};

struct CompetitionEvents {
  struct OnLeaderBoardUpdatedEvent : IEvent {
    std::string CompetitionId;
  };
  struct OnPlayerJoinedCompetitionEvent : IEvent {
    std::string CompetitionId;
  };
  struct OnCompetitionRewardClaimedEvent : IEvent {
    std::string CompetitionId;
  };
};

class ICompetitionModel : public IReadOnlyModel {
 public:
  /// The first one that the player takes part in, or may still enter. Empty when there is none.
  virtual Shared<CompetitionData> FindActualCompetition(CompetitionType type) const = 0;
  virtual Shared<CompetitionData> FindCompetition(const std::string& id) const = 0;
  /// Ranked, each with its position.
  virtual ProgressList GetActualPlayerProgressList(const std::string& id) const = 0;
  virtual float GetPlayerProgress(const std::string& id) const = 0;
  virtual bool HasPlayerJoinedCompetition(const std::string& id) const = 0;
  /// The server has put the player into a group.
  virtual bool HasPlayerEnrolledToGroup(const std::string& id) const = 0;
  /// Nothing happens while another request is on its way, or once the final entries are there.
  virtual void RequestLeaderBoardUpdate(const std::string& id, std::function<void()> onUpdateReceived = {}) = 0;
  virtual std::int32_t GetCompletedTaskCount(CompetitionType type) const = 0;
  /// 1 while the prize of a competition that has ended waits.
  virtual std::int32_t CountClaimableRewards(CompetitionType type) const = 0;
  virtual bool IsCompetitionActive() const = 0;
  virtual bool IsWaitingForResponse() const = 0;
};

/// Timed contests in which the player collects an article against others. The server ranks them.
class CompetitionModel final : public ModelOf<std::vector<Shared<CompetitionSessionData>>>, public ICompetitionModel {
 public:
  static constexpr const char* LeaderBoardCategory = "competition";

  void Init() override;

  void AddCompetition(const Shared<CompetitionSessionData>& session);
  /// Takes an entry of the competition's group; unknown competitions are ignored.
  void UpdatePlayerProgress(const std::string& id, const Shared<ProgressData>& entry);
  /// The player's own entry, empty before they take part.
  Shared<ProgressData> GetLocalPlayer(const std::string& id) const;
  bool IsCompetitionRewardClaimed(const std::string& id) const;
  /// Both the competition and the player's entry must exist.
  RewardVO GetPlayerRewardForCompetition(const std::string& id, const std::string& playerId) const;
  void ClaimCompetitionReward(const std::string& id);

  Shared<CompetitionData> FindActualCompetition(CompetitionType type) const override;
  Shared<CompetitionData> FindCompetition(const std::string& id) const override;
  const std::vector<Shared<CompetitionData>>& Competitions() const { return _competitionData; }
  ProgressList GetActualPlayerProgressList(const std::string& id) const override;
  float GetPlayerProgress(const std::string& id) const override;
  bool HasPlayerJoinedCompetition(const std::string& id) const override { return bool(GetLocalPlayer(id)); }
  bool HasPlayerEnrolledToGroup(const std::string& id) const override;
  void RequestLeaderBoardUpdate(const std::string& id, std::function<void()> onUpdateReceived = {}) override;
  std::int32_t GetCompletedTaskCount(CompetitionType type) const override;
  std::int32_t CountClaimableRewards(CompetitionType type) const override;
  bool IsCompetitionActive() const override;
  bool IsWaitingForResponse() const override { return _isWaitingForResponse; }

 private:
  void StoreData() override;
  void OnLeaderBoardUpdateResponse(const LeaderboardData& data, bool lastUpdate);

  std::vector<Shared<CompetitionData>> _competitionData;
  std::map<std::string, ProgressList> _playerProgresses;
  std::unique_ptr<LeaderBoardService> _leaderBoardService;
  bool _isWaitingForResponse = false;
};

struct ClaimCompetitionRewardInput {
  std::string CompetitionId;
};
BOOST_DESCRIBE_STRUCT(ClaimCompetitionRewardInput, (), (CompetitionId))

/// Accepted and kept on the client; it changes nothing. Screens ask the models for their boards.
struct RequestLeaderboardUpdateInput {
  std::string Category;
  std::string LeaderboardId;
  std::int32_t Bracket = 0;
  bool Force = false;
};
BOOST_DESCRIBE_STRUCT(RequestLeaderboardUpdateInput, (), (Category, LeaderboardId, Bracket, Force))

/// Sent alone and awaited; the answer brings the player's entry.
struct StartCompetitionInput {
  static constexpr const char* AsyncCommandName = "Competition:StartPlaying";
  std::string CompetitionId;
};
BOOST_DESCRIBE_STRUCT(StartCompetitionInput, (), (CompetitionId))
