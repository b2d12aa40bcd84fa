#include "backend/tracking/EventTracking.h"

#include <fmt/format.h>

#include "engine/frame/Time.h"
#include "framework/logging/Log.h"

void EventTracking::SendLoadTimeEvent(LoadStep step) {
  const reflect::Type& type = reflect::TypeOf<LoadStep>();
  Log::Debug(fmt::format("{} after {:.3f} s", type.NameOf(static_cast<std::int64_t>(step)), engine::Time::Real()),
             "Preloader");
}
