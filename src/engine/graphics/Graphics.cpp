#include "engine/graphics/Graphics.h"

#include "engine/graphics/recording/RecordingGraphics.h"

namespace engine {
namespace {

Graphics* running = nullptr;

}  // namespace

Graphics::Graphics() { running = this; }

Graphics::~Graphics() {
  if (running == this) running = nullptr;
}

Graphics& Graphics::Get() {
  if (running == nullptr) {
    static RecordingGraphics quiet;
    quiet.KeepsCalls = false;
    running = &quiet;
  }
  return *running;
}

}  // namespace engine
