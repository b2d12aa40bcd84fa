#pragma once
#include <array>
#include <vector>

#include "engine/animation/AnimationCurve.h"
#include "engine/animation/Motion.h"
#include "engine/core/Bounds.h"
#include "engine/core/Maths.h"
#include "reflect/FunctionRef.h"

namespace engine {

struct FloatRange {
  float Min = 0;
  float Max = 0;
};
BOOST_DESCRIBE_STRUCT(FloatRange, (), (Min, Max))

enum class ParticleStop {
  StopEmitting,         ///< those that fly run out
  StopEmittingAndClear  ///< nothing is left
};
BOOST_DESCRIBE_ENUM(ParticleStop, StopEmitting, StopEmittingAndClear)

/// Smoke, sparks and the like. It throws its particles along its object's forward axis; the ParticleRenderer or
/// ParticleGraphic beside it shows them.
class ParticleSystem : public Mover {
 public:
  ParticleSystem() : Mover(Kind::Particles) {}

  float Duration = 5;
  bool Loop = true;
  bool PlayOnAwake = true;  ///< whenever it is switched on
  bool Prewarm = false;     ///< a looping one starts as if it had run for its duration
  bool Emission = true;
  int MaxParticles = 200;
  float Rate = 10;  ///< new ones a second
  int Burst = 0;    ///< and at once at each start of the duration

  // Drawn for each particle.
  FloatRange Lifetime{1, 1};
  FloatRange Speed{1, 1};
  FloatRange Size{1, 1};

  float Angle = 25;   ///< how far they stray from the axis, in degrees
  float Radius = 0;   ///< of the disc on which they start
  float Gravity = 0;  ///< downwards, in units a second, each second
  /// They stay where they are in the world while the object moves on.
  bool InWorldSpace = false;
  /// From the first to the last moment of a particle.
  Color StartColor;
  Color EndColor;
  AnimationCurve SizeOverLife;  ///< times its size; empty: it keeps it

  struct Particle {
    Vector3 Position;
    Vector3 Velocity;
    float Age;
    float Lifetime;
    float Size;
  };
  /// In the space of the object, or of the world.
  const std::vector<Particle>& Particles() const { return _particles; }
  /// In the world; a little too large.
  Bounds RoughBounds() const;
  /// All of them as squares that face this way, in the space of the object: the corners are bottom left, top left, top
  /// right and bottom right.
  void Show(Quaternion facing,
            reflect::FunctionRef<void(const std::array<Vector3, 4>& corners, Color color)> add) const;

  /// One that plays goes on.
  void Play(bool withChildren = true);
  void Stop(bool withChildren = true, ParticleStop how = ParticleStop::StopEmitting);
  void Clear(bool withChildren = true);
  /// From Play to Stop, or until one that does not loop has run out.
  bool IsPlaying() const { return _isPlaying; }

  void Connect() override;
  void Disconnect() override;

 private:
  void Move(float seconds) override;
  void Emit(float seconds);
  void Add();
  Color ColorOf(const Particle& particle) const;
  float SizeOf(const Particle& particle) const;

  std::vector<Particle> _particles;
  bool _isPlaying = false;
  float _time = 0;
  float _nextBurst = 0;
  float _due = 0;  ///< parts of the next particle
  BOOST_DESCRIBE_CLASS(ParticleSystem, (Mover),
                       (Duration, Loop, PlayOnAwake, Prewarm, Emission, MaxParticles, Rate, Burst, Lifetime, Speed,
                        Size, Angle, Radius, Gravity, InWorldSpace, StartColor, EndColor, SizeOverLife),
                       (), ())
};

}  // namespace engine
