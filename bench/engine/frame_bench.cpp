/*
 * Holds a frame with 100,000 objects, whose component has only an empty Start, to at most 1.2
 * times a frame without objects.
 */
#include "Compare.h"
#include "engine/frame/Engine.h"
#include "engine/scene/SceneObject.h"

namespace {

class Still : public engine::Component {
 public:
  void Start() override {}
};

void MeasureFrames(benchmark::State& state, int objects) {
  engine::Engine engine({.Workers = 0});
  for (int i = 0; i < objects; ++i) engine::SceneObject::New("Stone").AddComponent<Still>();
  // One step passes untimed, so work done once for new objects is not counted.
  engine.Step();
  for (auto _ : state) engine.Step();
}

void MeasureFullFrame(benchmark::State& state) { MeasureFrames(state, 100'000); }
void MeasureEmptyFrame(benchmark::State& state) { MeasureFrames(state, 0); }

const Comparison frame("A frame of 100,000 still objects, against an empty one", MeasureFullFrame, MeasureEmptyFrame,
                       1.2);

}  // namespace
