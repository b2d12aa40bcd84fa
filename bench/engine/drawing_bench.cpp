/*
 * Times three things without a yardstick: an engine step on a loaded scene that nobody touches, a
 * step with one instanced draw, and the layout of a label with a colour tag. They are registered
 * directly with the benchmark library, so they have no limit and no part in the table of ratios.
 */
#include <benchmark/benchmark.h>

#include <glm/gtc/matrix_transform.hpp>

#include "engine/RegisterEngine.h"
#include "engine/frame/Engine.h"
#include "engine/graphics/InstancedDraw.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scenes.h"
#include "engine/text/TextLayout.h"
#include "engine/window/Display.h"
#include "engine/world/Camera.h"

namespace {

/// A whole frame of a full screen on which nothing changes, without the device's own work.
void UnchangedScreen(benchmark::State& state) {
  engine::Engine engine({.DataFolder = "build/bench"});
  engine::RegisterEngine();
  engine.GetScenes().Load("ElementGallery");
  // These steps pass untimed, so loading and first layout do not count as an unchanged screen.
  for (int i = 0; i < 10; ++i) engine.Step();
  for (auto _ : state) engine.Step();
}
BENCHMARK(UnchangedScreen)->Unit(benchmark::kMicrosecond);

/// In one call, on a small picture.
void Instances(benchmark::State& state) {
  engine::Engine engine({.DataFolder = "build/bench"});
  engine::Display display({.Width = 64, .Height = 64, .Hidden = true});
  engine::RegisterEngine();
  engine::SceneObject::New("Camera").AddComponent<engine::Camera>();
  engine::Mesh triangle;
  triangle.Vertices = {{{-1, -1, 0}}, {{-1, 1, 0}}, {{1, 1, 0}}};
  triangle.Indices = {0, 1, 2};
  triangle.Changed();
  engine::InstancedDraw draw{.Mesh = &triangle,
                             .Material = engine.GetResources().Load<engine::Material>("materials/VertexColor")};
  // The scale applies first and the move second: the triangle shrinks from 2 units to 0.02 across
  // and then stands at depth 50, so there is little to paint.
  const glm::mat4 place = glm::scale(glm::translate(glm::mat4(1), {0, 0, 50}), glm::vec3(0.01f));
  // Every instance gets the same place; only their number differs, 1,000 or 100,000.
  draw.Places.assign(static_cast<std::size_t>(state.range(0)), place);
  for (auto _ : state) {
    // Asked for anew before each step.
    engine::DrawInstanced(draw);
    engine.Step();
  }
}
BENCHMARK(Instances)->Arg(1000)->Arg(100000)->Unit(benchmark::kMillisecond);

void LabelText(benchmark::State& state) {
  const engine::TextSettings settings{.Text = "Leaves in <color=#FFA500>5:42</color> with 12 t of coal",
                                      .Box = {200, 0}};
  for (auto _ : state) benchmark::DoNotOptimize(engine::LayOutText(settings));
}
BENCHMARK(LabelText)->Unit(benchmark::kMicrosecond);

}  // namespace
