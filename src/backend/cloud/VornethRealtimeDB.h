#pragma once
#include <string>

#include "engine/core/Delegate.h"
#include "engine/tasks/Task.h"

/// The part of the cloud's realtime store that belongs to one environment.
class VornethRealtimeDB : public engine::Lived {
 public:
  using OverrideCallback = engine::Delegate<const std::string& /*key*/, const std::string& /*text*/>;

  explicit VornethRealtimeDB(std::string environment) : _environment(std::move(environment)) {}

  /// The whole path in the store.
  std::string GetChild(const std::string& path) const { return _environment + "/" + path; }
  /// Hands over each text that this store keeps in place of the language file's.
  engine::Task<> DownloadLocalisationOverrides(std::string languageName, OverrideCallback callback) const;

 private:
  std::string _environment;
};

/// Ids of guilds and users come from outside: only these may become a step of a path in the cloud.
inline bool IsCloudPathStep(const std::string& id) {
  return !id.empty() && id != "." && id != ".." && id.find_first_of("/\\") == std::string::npos;
}
