/*
 * Reads the replaced texts of one language with a single query and passes them on one by one to
 * the callback.
 */
#include "backend/cloud/VornethRealtimeDB.h"

#include <boost/json.hpp>

#include "backend/cloud/TextOverride.h"
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"
#include "reflect/Json.h"

engine::Task<> VornethRealtimeDB::DownloadLocalisationOverrides(std::string languageName,
                                                                OverrideCallback callback) const {
  using Entries = std::vector<engine::RealtimeStore::Entry>;
  // With the environment "test" and the language "en" the path is "test/dynamic/localization/en".
  // Name and callback are taken by value, so they outlive the wait below.
  const engine::RealtimeStore::Query query{.Path = GetChild("dynamic/localization/" + languageName)};
  const engine::Task<Entries> reading = engine::Engine::Get().GetPhone().Realtime->Read(query);
  const Entries entries = co_await reading;
  for (const auto& [key, json] : entries) {
    HandOverTextOverride(key, reflect::ParseJson(json), callback, "VornethRealtimeDB");
  }
}
