#pragma once

#include <cstdint>
#include <optional>

#include "engine/core/Delegate.h"

class PresentationContext;

namespace HudNavigation {

/// None unless the local map is the active screen.
std::optional<std::int32_t> ShownRegionId(const PresentationContext& context);
/// A close action for popups: leads back to the station or the region that is shown now, without a transition.
engine::Delegate<> ReturnHere(PresentationContext& context);

}  // namespace HudNavigation
