#pragma once
#include <cstdint>
#include <optional>

class PresentationContext;

namespace HudNavigation {

/// None unless the local map is the active screen.
std::optional<std::int32_t> ShownRegionId(const PresentationContext& context);

}  // namespace HudNavigation
