#pragma once
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"

/// The phone's system, past the game engine.
namespace NativeUtils {

/// What hosts the game on this device.
inline engine::Engine& CurrentActivity() { return engine::Engine::Get(); }
/// The installed game: its name in the store, its version, its folders.
inline const engine::EngineOptions& ApplicationContext() { return CurrentActivity().Options(); }

inline std::int32_t SdkVersion() { return CurrentActivity().GetPhone().Sharing->SystemVersion(); }
inline bool CanShareText() { return SdkVersion() > 18; }
/// Lets the player hand a text to another program. Ask CanShareText first.
inline void ShareText(std::string text) { CurrentActivity().GetPhone().Sharing->Share(std::move(text)); }

/// Only the other phones have such a list.
inline std::string GetInfoPlistValue(std::string_view) { return {}; }

}  // namespace NativeUtils
