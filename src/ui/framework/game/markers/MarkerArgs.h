#pragma once
#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "engine/graphics/Sprite.h"
#include "model/definitions/QuestId.h"

class DestinationData;
class JobData;
class RegionQuestData;

/// One of the things that a world object tells its new marker. A text is a sprite's id, a delegate what a tap does.
using MarkerArgument =
    std::variant<std::monostate, bool, std::int32_t, std::string, engine::Ref<engine::Sprite>, engine::Delegate<>,
                 Shared<JobData>, Shared<DestinationData>, Shared<RegionQuestData>, QuestId>;
using MarkerArgs = std::vector<MarkerArgument>;

/// Empty when there is no such argument, or one of another kind.
template <class T>
T ArgumentAt(const MarkerArgs& args, std::size_t index) {
  const T* found = index < args.size() ? std::get_if<T>(&args[index]) : nullptr;
  return found != nullptr ? *found : T();
}
