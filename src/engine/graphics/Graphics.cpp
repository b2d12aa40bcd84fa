/*
 * The device built last is the running one; without any, Get falls back to a single recorder that
 * keeps no calls.
 */
#include "engine/graphics/Graphics.h"

#include "engine/graphics/recording/RecordingGraphics.h"

namespace engine {
namespace {

Graphics* current = nullptr;

}  // namespace

Graphics::Graphics() { current = this; }

Graphics::~Graphics() {
  if (current == this) current = nullptr;
}

Graphics& Graphics::Get() {
  if (current == nullptr) {
    static RecordingGraphics quiet;
    quiet.KeepsCalls = false;
    // The constructor registers it only the first time; when a later device has gone, this line
    // does it.
    current = &quiet;
  }
  return *current;
}

}  // namespace engine
