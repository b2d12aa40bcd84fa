/*
 * Holds the player's ad segment name and a list of key and value pairs, and hands out copies of
 * both through a read-only interface.
 */
#pragma once
#include <string>
#include <vector>

#include "model/core/ModelBase.h"

struct Param {
  std::string Key;
  std::string Value;
};
BOOST_DESCRIBE_STRUCT(Param, (), (Key, Value))

struct AdSettingSessionData {
  std::string SegmentName;
  std::vector<Param> CustomParams;
};
BOOST_DESCRIBE_STRUCT(AdSettingSessionData, (), (SegmentName, CustomParams))

class IAdSettingModel : public IReadOnlyModel {
 public:
  virtual std::string SegmentName() const = 0;
  virtual std::vector<Param> CustomParams() const = 0;
};

/// What the server tells about the player to those who show the ads.
class AdSettingModel : public ModelOf<AdSettingSessionData>, public IAdSettingModel {
 public:
  // Creates no Data, so both getters below check for null and then answer with an empty value.
  void Init() override {}
  std::string SegmentName() const override { return Data ? Data->SegmentName : ""; }
  std::vector<Param> CustomParams() const override { return Data ? Data->CustomParams : std::vector<Param>(); }
};
