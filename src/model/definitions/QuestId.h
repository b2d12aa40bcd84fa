/*
 * Identifies a quest by region, type and job location, and lets it serve as a key in hashed
 * containers.
 */
#pragma once
#include <boost/describe.hpp>
#include <cstdint>
#include <functional>

enum class RegionQuestType : std::int32_t { None, Job, StoryJob, FactoryJob };
BOOST_DESCRIBE_ENUM(RegionQuestType, None, Job, StoryJob, FactoryJob)

/// Names a quest of a region.
struct QuestId {
  std::int32_t RegionId = 0;
  RegionQuestType QuestType = RegionQuestType::None;
  std::int32_t JobLocationId = 0;

  friend bool operator==(const QuestId&, const QuestId&) = default;
};
BOOST_DESCRIBE_STRUCT(QuestId, (), (RegionId, QuestType, JobLocationId))

template <>
struct std::hash<QuestId> {
  // Uses the same three members as ==, so equal ids hash alike. Unsigned arithmetic lets large
  // products wrap. Region 2, Job (1) and location 5 give 794, 795, 315615 and finally 315610.
  std::size_t operator()(const QuestId& id) const {
    const auto region = static_cast<std::uint32_t>(id.RegionId);
    return ((region * 397) ^ static_cast<std::uint32_t>(id.QuestType)) * 397 ^
           static_cast<std::uint32_t>(id.JobLocationId);
  }
};
