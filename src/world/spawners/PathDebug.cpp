/*
 * Flattens a navigation path into a list of points and moves a smoke marker from one to the next,
 * frame by frame. Init has to run first; after the last point the component destroys itself and
 * takes the marker along.
 */
#include "world/spawners/PathDebug.h"

#include "engine/world/ParticleSystem.h"
#include "world/rails/NavigationPath.h"

void PathDebug::Init(const NavigationPath& path, const PathDebugParameters& parameters) {
  _speed = static_cast<float>(parameters.speed);
  for (const auto& [segment, isReversed] : path.Segments) {
    const std::size_t count = segment->Points.size();
    // A reversed segment is read from its end: with 3 points, i = 0, 1, 2 picks 2, 1, 0.
    for (std::size_t i = 0; i < count; ++i) _points.push_back(segment->Points[isReversed ? count - 1 - i : i].Position);
  }
  _marker =
      &engine::Instantiate(*engine::Engine::Get().GetResources().Load<engine::SceneObject>("templates/trains/Smoke"));
  _marker->Name = "PathMarker";
  _marker->GetTransform().SetPosition(path.StartPoint().Position);
  engine::ParticleSystem& puffs = *_marker->GetComponent<engine::ParticleSystem>();
  puffs.StartColor = parameters.color;
  // Equal bounds give all puffs the same size.
  puffs.Size.Min = puffs.Size.Max = static_cast<float>(parameters.radius);
}

void PathDebug::Update() {
  constexpr float Near = 5;
  if (!_marker) return;
  engine::Transform& marker = _marker->GetTransform();
  const engine::Vector3 way = _points.at(_currPointIndex) - marker.Position();
  const float distance = glm::length(way);
  // The step is capped at the remaining distance so the marker can't overshoot: at speed 300 and
  // 0.02 s it moves 6, but only 4 when 4 are left.
  marker.SetPosition(marker.Position() +
                     engine::Normalize(way) * std::min(distance, engine::Time::FrameTime() * _speed));
  if (distance <= Near) ++_currPointIndex;
  if (_currPointIndex >= _points.size()) engine::Destroy(*this);
}

void PathDebug::OnDestroy() {
  if (_marker) _marker->Destroy();
}
