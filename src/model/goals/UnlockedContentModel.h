/*
 * Declares the stored form of the player's unlocks, a read-only interface to ask about them and
 * the model behind both. The stored list is turned into a map by Init and back by StoreData;
 * between the two, questions are answered from the map.
 */
#pragma once
#include <map>
#include <span>
#include <vector>

#include "engine/time/DateTime.h"
#include "model/core/GameModelContext.h"

struct UnlockedContentSessionData {
  std::int32_t DefinitionId = 0;
  DateTime UnlockedAt;  ///< from then on it counts as unlocked
};
BOOST_DESCRIBE_STRUCT(UnlockedContentSessionData, (), (DefinitionId, UnlockedAt))

struct UnlockedContentsSessionData {
  std::vector<UnlockedContentSessionData> UnlockedContents;
};
BOOST_DESCRIBE_STRUCT(UnlockedContentsSessionData, (), (UnlockedContents))

class IUnlockedContentModel : public IReadOnlyModel {
 public:
  virtual bool IsUnlocked(std::int32_t definitionId) const = 0;
  /// True for none.
  virtual bool AreUnlocked(std::span<const std::int32_t> definitionIds) const = 0;
};

/// What the player has unlocked: trains, destinations, buildings, avatars and more.
class UnlockedContentModel : public ModelOf<UnlockedContentsSessionData>, public IUnlockedContentModel {
 public:
  // Carries the DefinitionId of the entry, not the time from which it counts.
  struct OnContentUnlocked : IEvent {
    std::int32_t UnlockId = 0;
  };

  void Init() override;
  void UnlockContent(const UnlockedContentSessionData& content);
  bool IsUnlocked(std::int32_t definitionId) const override;
  bool AreUnlocked(std::span<const std::int32_t> definitionIds) const override;

 private:
  void StoreData() override;

  // Holds future unlocks too, so finding an id here does not yet mean that it is unlocked.
  std::map<std::int32_t, DateTime> _unlockedAt;
};
