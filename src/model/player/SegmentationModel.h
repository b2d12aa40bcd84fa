/*
 * Answers which segment the player is in for a given collection. Init copies the session's list
 * into a map once, and lookups read that map, so later changes to Data do not reach them.
 */
#pragma once
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "framework/logging/Log.h"
#include "model/core/ModelBase.h"

struct SegmentationSessionData {
  std::string SegmentCollection;
  std::string SegmentName;
};
BOOST_DESCRIBE_STRUCT(SegmentationSessionData, (), (SegmentCollection, SegmentName))

class ISegmentationModel : public IReadOnlyModel {
 public:
  virtual std::optional<std::string> GetSegmentNameForCollection(const std::string& collection) const = 0;
};

/// The group that the player belongs to in each collection of groups.
class SegmentationModel : public ModelOf<std::vector<SegmentationSessionData>>, public ISegmentationModel {
 public:
  void Init() override {
    // The map stays empty then, and each lookup returns nullopt.
    if (!Data) return Log::Debug("Failed to initialise SegmentationModel", "SegmentationModel");
    // If a collection occurs twice, the later entry wins.
    for (const SegmentationSessionData& segment : *Data) _segments[segment.SegmentCollection] = segment.SegmentName;
  }
  std::optional<std::string> GetSegmentNameForCollection(const std::string& collection) const override {
    const auto found = _segments.find(collection);
    return found == _segments.end() ? std::nullopt : std::optional(found->second);
  }

 private:
  std::map<std::string, std::string> _segments;
};
