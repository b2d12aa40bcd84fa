/*
 * Simulates particles step by step: Move ages and shifts the living ones, drops the expired, then
 * lets Emit add new ones through Add. Play resets the clock that Emit advances, while Stop ends
 * only the emission, so Move still carries the remaining particles to their end. Positions and
 * velocities are kept in object or world space as InWorldSpace says, and RoughBounds and Show
 * convert them when read.
 */
#include "engine/world/ParticleSystem.h"

#include <algorithm>

#include "engine/core/Random.h"

namespace engine {
namespace {

float Draw(const FloatRange& range) { return Random::Range(range.Min, range.Max); }

template <class Change>
void ForEachBelow(SceneObject& object, Change change) {
  for (const Ref<ParticleSystem>& system : object.GetComponentsInChildren<ParticleSystem>()) {
    if (system) change(*system);
  }
}

}  // namespace

void ParticleSystem::Play(bool withChildren) {
  // The calls pass false, so each system handles itself alone and none is reached twice through
  // nested objects.
  if (withChildren) return ForEachBelow(Object(), [](ParticleSystem& system) { system.Play(false); });
  if (_isPlaying || !IsActiveAndEnabled()) return;
  _isPlaying = true;
  _time = 0;
  _nextBurst = 0;
  _due = 0;
  // A negative limit must become 0 first, as the cast to an unsigned size would make it huge.
  _particles.reserve(static_cast<std::size_t>(std::max(MaxParticles, 0)));
  if (!Prewarm || !Loop) return;
  constexpr int Steps = 50;
  // With a Duration of 5 this runs 50 moves of 0.1 seconds, so particles are also born, moved and
  // expired along the way.
  for (int i = 0; i < Steps; ++i) Move(Duration / Steps);
}

void ParticleSystem::Stop(bool withChildren, ParticleStop how) {
  if (withChildren) return ForEachBelow(Object(), [how](ParticleSystem& system) { system.Stop(false, how); });
  _isPlaying = false;
  if (how == ParticleStop::StopEmittingAndClear) _particles.clear();
}

void ParticleSystem::Clear(bool withChildren) {
  if (withChildren) return ForEachBelow(Object(), [](ParticleSystem& system) { system.Clear(false); });
  _particles.clear();
}

void ParticleSystem::Connect() {
  Mover::Connect();
  if (PlayOnAwake) Play(false);
}

void ParticleSystem::Disconnect() {
  Mover::Disconnect();
  Stop(false, ParticleStop::StopEmittingAndClear);
}

void ParticleSystem::Move(float seconds) {
  const Vector3 down(0, -Gravity * seconds, 0);
  // Particles in object space turn with the object, so world down is rotated back into that space;
  // without gravity the inverse is spared.
  const Vector3 pull = InWorldSpace || Gravity == 0 ? down : glm::inverse(GetTransform().Rotation()) * down;
  for (Particle& particle : _particles) {
    particle.Age += seconds;
    particle.Velocity += pull;
    particle.Position += particle.Velocity * seconds;
  }
  // Expired particles leave before Emit counts the free places under MaxParticles.
  std::erase_if(_particles, [](const Particle& particle) { return particle.Age >= particle.Lifetime; });
  if (!_isPlaying) return;
  Emit(seconds);
  // A system that does not loop counts as playing until its duration is over and its last particle
  // is gone.
  _isPlaying = Loop || _time < Duration || !_particles.empty();
}

void ParticleSystem::Emit(float seconds) {
  // Without looping only the part of the step inside the duration emits: at 4.9 of 5 seconds a
  // step of 0.2 leaves 0.1, and later steps leave 0.
  const float left = Loop ? seconds : std::clamp(Duration - _time, 0.0f, seconds);
  _time += seconds;
  int count = 0;
  // A looping system catches up on each burst that a long step passed; otherwise only the one at
  // time 0 fires, since _nextBurst is above 0 afterwards.
  while (_nextBurst <= _time && (Loop || _nextBurst == 0)) {
    // The minimum of 0.01 moves the mark forward even at a Duration of 0, without which a looping
    // system would never leave this loop.
    _nextBurst += std::max(Duration, 0.01f);
    count += Burst;
  }
  _due += Rate * left;
  // The fraction carries over: at Rate 10 and steps of 0.016 seconds each adds 0.16, so the
  // seventh reaches 1.12, gives one particle and keeps 0.12.
  const float whole = std::floor(_due);
  _due -= whole;
  // The clock, bursts and fraction have already moved on, so switching Emission on again releases
  // no backlog.
  if (!Emission) return;
  // What exceeds the limit is dropped, not postponed; if MaxParticles was lowered below the
  // present number, count is negative and the loop adds none.
  count = std::min(count + static_cast<int>(whole), MaxParticles - static_cast<int>(_particles.size()));
  for (int i = 0; i < count; ++i) Add();
}

void ParticleSystem::Add() {
  const Vector2 place = Random::InsideUnitCircle() * Radius;
  // A disc of radius tan(Angle) at distance 1 spans the cone, about 0.47 for 25 degrees; the cap
  // at 89 keeps the tangent finite.
  const Vector2 stray = Random::InsideUnitCircle() * std::tan(glm::radians(std::min(Angle, 89.0f)));
  Particle particle{Vector3(place, 0), glm::normalize(Vector3(stray, 1)) * Draw(Speed), 0, Draw(Lifetime), Draw(Size)};
  // World particles take the object's place, rotation and x scale once at birth, and later changes
  // to the object do not affect them.
  if (InWorldSpace) {
    particle.Position = GetTransform().PointToWorld(particle.Position);
    const float scale = std::abs(GetTransform().Scale().x);
    particle.Velocity = GetTransform().Rotation() * particle.Velocity * scale;
    particle.Size *= scale;
  }
  _particles.push_back(particle);
}

Bounds ParticleSystem::RoughBounds() const {
  Bounds bounds{_particles.empty() ? Vector3(0) : _particles.front().Position};
  float largest = 0;
  for (const Particle& particle : _particles) {
    bounds.Encapsulate(particle.Position);
    largest = std::max(largest, SizeOf(particle));
  }
  if (!InWorldSpace) bounds = bounds.Transformed(GetTransform().LocalToWorld());
  // A corner lies about 0.71 of the size from its centre, so adding the full size covers the
  // square whichever way it faces.
  bounds.Extents += largest;
  return bounds;
}

void ParticleSystem::Show(Quaternion facing,
                          reflect::FunctionRef<void(const std::array<Vector3, 4>&, Color)> add) const {
  const Matrix4 toLocal = GetTransform().WorldToLocal();
  // The w of 0 leaves out the translation, as these are directions; the inverse transform cancels
  // the object's own rotation and scale once the squares are placed in the world.
  const Vector3 right = toLocal * Vector4(facing * Vector3(0.5f, 0, 0), 0);
  const Vector3 up = toLocal * Vector4(facing * Vector3(0, 0.5f, 0), 0);
  for (const Particle& particle : _particles) {
    const Vector3 center = InWorldSpace ? Vector3(toLocal * Vector4(particle.Position, 1)) : particle.Position;
    const float size = SizeOf(particle);
    // For size 2 rising is one unit right and one up, falling one right and one down, so
    // subtracting and adding them gives the corners in the promised order.
    const Vector3 rising = (right + up) * size;
    const Vector3 falling = (right - up) * size;
    add({center - rising, center - falling, center + rising, center + falling}, ColorOf(particle));
  }
}

Color ParticleSystem::ColorOf(const Particle& particle) const {
  const float t = particle.Age / particle.Lifetime;
  return {Lerp(StartColor.R, EndColor.R, t), Lerp(StartColor.G, EndColor.G, t), Lerp(StartColor.B, EndColor.B, t),
          Lerp(StartColor.A, EndColor.A, t)};
}

float ParticleSystem::SizeOf(const Particle& particle) const {
  return SizeOverLife.IsEmpty() ? particle.Size
                                : particle.Size * SizeOverLife.Evaluate(particle.Age / particle.Lifetime);
}

}  // namespace engine
