/*
 * Starts a download and logs its start and its outcome; callers get nothing back to wait on, so a
 * failure shows only in the debug log.
 */
#include "world/localmap/Prefetch.h"

#include <fmt/format.h>

#include "engine/assets/Assets.h"
#include "engine/frame/Engine.h"
#include "framework/logging/Log.h"

void Prefetch(const std::string& key) {
  Log::Debug("Download of asset started! key=" + key);
  engine::Engine::Get().GetAssets().Download(key)->WhenDone([](const engine::AssetRequest& request) {
    Log::Debug(fmt::format("Download of asset completed! key={}, status={}", request.Key,
                           request.IsFailed() ? "Failed" : "Succeeded"));
  });
}
