/*
 * Holds whistle records as a described session structure and offers them to the game through
 * WhistleData wrappers. The model adds and removes wrapper and record together, while
 * IWhistleModel gives readers look-ups alone. A wrapper shares its record, so a change to the
 * record shows at once through the wrapper's getters.
 */
#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"
#include "model/values/RewardVO.h"

struct WhistleSessionData {
  std::int32_t Position = 0;  ///< within its category
  DateTime SpawnTime;
  RewardVO Reward;
  bool IsForVideoReward = false;
  DateTime ExpiresAt;    ///< from here it can be cancelled
  std::string Category;  ///< a number
  DateTime CollectableFrom;
};
BOOST_DESCRIBE_STRUCT(WhistleSessionData, (),
                      (Position, SpawnTime, Reward, IsForVideoReward, ExpiresAt, Category, CollectableFrom))

struct WhistlesSessionData {
  std::vector<Shared<WhistleSessionData>> Whistles;
};
BOOST_DESCRIBE_STRUCT(WhistlesSessionData, (), (Whistles))

struct WhistleData {
  // Must not be null: the getters read through it unchecked.
  Shared<WhistleSessionData> SessionData;

  std::int32_t PositionId() const { return SessionData->Position; }
  const RewardVO& Reward() const { return SessionData->Reward; }
  const std::string& Category() const { return SessionData->Category; }
  // Both comparisons are strict, so at exactly CollectableFrom the answer is still no. ExpiresAt
  // plays no part.
  bool IsCollectable(DateTime serverTime) const {
    return SessionData->CollectableFrom < serverTime && SessionData->SpawnTime < serverTime;
  }
};

class IWhistleModel : public IReadOnlyModel {
 public:
  /// All of them, expired ones too.
  virtual std::vector<Shared<WhistleData>> GetActiveWhistles() const = 0;
  virtual Shared<WhistleData> GetWhistleByCategoryAndPos(const std::string& category, std::int32_t position) const = 0;
  virtual std::vector<Shared<WhistleData>> GetWhistlesByCategory(std::int32_t category) const = 0;
};

/// Small rewards that the server puts on the map, for the player to tap.
class WhistleModel : public ModelOf<WhistlesSessionData>, public IWhistleModel {
 public:
  struct OnWhistleAddedEvent : IEvent {
    Shared<::WhistleData> WhistleData;
  };

  void Init() override;
  // A null session is ignored. The event is triggered once both lists hold the whistle, so
  // listeners can already look it up.
  void AddWhistle(const Shared<WhistleSessionData>& session);
  void RemoveWhistle(Shared<WhistleData> whistle);

  // Returns a copy, so callers may remove whistles while walking it.
  std::vector<Shared<WhistleData>> GetActiveWhistles() const override { return _whistles; }
  Shared<WhistleData> GetWhistleByCategoryAndPos(const std::string& category, std::int32_t position) const override;
  std::vector<Shared<WhistleData>> GetWhistlesByCategory(std::int32_t category) const override;

 private:
  std::vector<Shared<WhistleData>> _whistles;
};
