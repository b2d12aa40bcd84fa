#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/definitions/PrestigeDefinition.h"
#include "model/values/ScheduledRecord.h"

struct PrestigeSessionData {
  std::int32_t DefinitionId = 0;
  DateTime ActivationDate;
  DateTime StartDate;
  DateTime EndDate;
  DateTime ExpirationDate;
  bool HasJoined = false;
};
BOOST_DESCRIBE_STRUCT(PrestigeSessionData, (),
                      (DefinitionId, ActivationDate, StartDate, EndDate, ExpirationDate, HasJoined))

namespace PrestigeTypes {
constexpr const char* LAST_LEVEL = "last_level";
constexpr const char* AD_HOC = "ad_hoc";
}  // namespace PrestigeTypes

struct PrestigeData : ScheduledRecord<PrestigeData> {
  PrestigeData(Shared<PrestigeSessionData> session, Row<PrestigeDefinition> definition);

  Shared<PrestigeSessionData> SessionData;
  Row<PrestigeDefinition> Definition;
  ::Availability Availability;

  std::int32_t DefinitionId() const { return SessionData->DefinitionId; }
  bool HasJoined() const { return SessionData->HasJoined; }
  const std::string& PrestigeType() const { return Definition->PrestigeType; }
};

class IPrestigeModel : public IReadOnlyModel {
 public:
  /// The period that can be played now; the player joins it when it is first asked for. Empty when there is none.
  virtual Shared<PrestigeData> Get(const std::string& type) = 0;
  virtual std::int32_t CountPrestigeMilestoneRewards(const std::string& prestigeType) = 0;
  /// 1 while the reward of the prestige competition waits.
  virtual std::int32_t CountClaimablePrestigeLeaderBoardRewards() const = 0;
  virtual std::int32_t CountAllRewards(const std::string& prestigeType) = 0;
};

/// Timed programmes for players of high levels: milestones, and a competition of their own.
class PrestigeModel final : public ModelOf<std::vector<Shared<PrestigeSessionData>>>, public IPrestigeModel {
 public:
  /// The prestige popup has opened.
  struct OnPrestigePopupInit : IEvent {};

  void Init() override;
  /// The first period of the type sets the level, whatever its dates.
  bool CanParticipate(const std::string& type) const;
  /// Of several seasons the one that is being played, else the first. Empty when there is none.
  Shared<PrestigeData> FindPeriod(std::int32_t definitionId) const;

  Shared<PrestigeData> Get(const std::string& type) override;
  std::int32_t CountPrestigeMilestoneRewards(const std::string& prestigeType) override;
  std::int32_t CountClaimablePrestigeLeaderBoardRewards() const override;
  std::int32_t CountAllRewards(const std::string& prestigeType) override;

 private:
  std::vector<Shared<PrestigeData>> _periods;
};

struct ActivatePrestigeCommandInput {
  std::int32_t DefinitionId = 0;
};
BOOST_DESCRIBE_STRUCT(ActivatePrestigeCommandInput, (), (DefinitionId))
