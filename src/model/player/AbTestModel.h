#pragma once
#include <map>
#include <string>
#include <vector>

#include "model/core/ModelBase.h"

struct AbTestSessionData {
  std::string Category;
  std::int32_t Version = 0;
};
BOOST_DESCRIBE_STRUCT(AbTestSessionData, (), (Category, Version))

struct AbTestsSessionData {
  std::vector<AbTestSessionData> AbTests;
};
BOOST_DESCRIBE_STRUCT(AbTestsSessionData, (), (AbTests))

class IAbTestModel : public IReadOnlyModel {
 public:
  virtual const std::map<std::string, std::int32_t>& AbTests() const = 0;
  /// -1 when the player is in no test of this category.
  virtual std::int32_t GetVersion(const std::string& category) const = 0;
};

/// The player's version of each test category: offers are made for one version.
class AbTestModel : public ModelOf<AbTestsSessionData>, public IAbTestModel {
 public:
  void Init() override {
    if (!Data) return;
    for (const AbTestSessionData& test : Data->AbTests) _abTests[test.Category] = test.Version;
  }
  const std::map<std::string, std::int32_t>& AbTests() const override { return _abTests; }
  std::int32_t GetVersion(const std::string& category) const override {
    const auto found = _abTests.find(category);
    return found == _abTests.end() ? -1 : found->second;
  }

 private:
  std::map<std::string, std::int32_t> _abTests;
};
