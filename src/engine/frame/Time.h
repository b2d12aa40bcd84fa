#pragma once
#include <cstdint>

/// The clocks of the frame. Server time is the backend's, never the engine's.
namespace engine::Time {

/// Counts up by one each frame, from 0.
std::int32_t FrameCount();
/// Seconds of game time since the last frame; may be 0.
float FrameTime();
float UnscaledFrameTime();
/// Game time in seconds: one value per frame, follows the time scale.
double Now();
/// Real time in seconds since the start, read afresh at each call.
double Real();
float Scale();
void SetScale(float scale);

}  // namespace engine::Time
