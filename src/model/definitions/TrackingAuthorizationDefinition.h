#pragma once
#include "model/definitions/DefinitionBase.h"

/// The texts of one variant of the tracking consent window.
struct TrackingAuthorizationDefinition : DefinitionBase {
  static constexpr std::string_view Table = "tracking_authorization";

  std::int32_t Variant = 0;
  std::string TitleLocaKey;
  std::string LocaKey;

  std::int32_t Key() const { return Variant; }
};
BOOST_DESCRIBE_STRUCT(TrackingAuthorizationDefinition, (), (Variant, TitleLocaKey, LocaKey))
