#pragma once
#include <boost/json/value.hpp>

#include "backend/cloud/VornethRealtimeDB.h"
#include "framework/logging/Log.h"
#include "reflect/Json.h"

/// The cloud may hold any value for a key: what is no text is shown as it is written there.
inline void HandOverTextOverride(const std::string& key, const boost::json::value& value,
                                 const VornethRealtimeDB::OverrideCallback& callback, const char* logTag) {
  const std::string text = value.is_string() ? std::string(value.get_string()) : reflect::ToText(value);
  Log::Debug(key + " : " + text, logTag);
  callback(key, text);
}
