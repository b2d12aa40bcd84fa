/*
 * Declares the feature list, its read-only interface and the toggle command's input. A feature is
 * on when its name stands in Features and off when it does not, so no flag is stored beside it.
 */
#pragma once
#include <string>
#include <vector>

#include "model/core/GameModelContext.h"

struct PlayerFeatureSessionData {
  std::vector<std::string> Features;
};
BOOST_DESCRIBE_STRUCT(PlayerFeatureSessionData, (), (Features))

namespace Feature {
inline constexpr std::string_view NoSpecialOfferPopups = "no_special_offer_popups";
}

class IPlayerFeature : public IReadOnlyModel {
 public:
  virtual bool HasFeature(std::string_view name) const = 0;
};

/// Features that the server has switched on for this player.
class PlayerFeatureModel : public ModelOf<PlayerFeatureSessionData>, public IPlayerFeature {
 public:
  struct OnFeatureToggled : IEvent {
    std::string Feature;
    // The state after the change: Add sends true, Remove false.
    bool IsOn = false;
  };

  void Init() override {}
  void Add(const std::string& name);
  void Remove(const std::string& name);
  bool HasFeature(std::string_view name) const override;
};

struct ToggleFeatureData {
  std::string Feature;
};
BOOST_DESCRIBE_STRUCT(ToggleFeatureData, (), (Feature))
