#pragma once
#include <glm/glm.hpp>
#include <glm/gtc/quaternion.hpp>
#include <string>
#include <string_view>

#include "reflect/Type.h"

/// Floats, y up, z forward, x right (left-handed).
namespace engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Matrix4 = glm::mat4;
using Quaternion = glm::quat;

/// Red, green, blue and alpha from 0 to 1.
struct Color {
  float R = 1;
  float G = 1;
  float B = 1;
  float A = 1;

  friend bool operator==(const Color&, const Color&) = default;

  /// "#RRGGBBAA"
  std::string ToText() const;
  /// Reads "#RRGGBB" and "#RRGGBBAA".
  static bool FromText(std::string_view text, Color& result);
};
BOOST_DESCRIBE_STRUCT(Color, (), (R, G, B, A))

struct Rect {
  float X = 0;
  float Y = 0;
  float Width = 0;
  float Height = 0;

  float XMax() const { return X + Width; }
  float YMax() const { return Y + Height; }
  Vector2 Center() const { return {X + Width / 2, Y + Height / 2}; }
  bool Contains(Vector2 point) const { return point.x >= X && point.x < XMax() && point.y >= Y && point.y < YMax(); }
  friend bool operator==(const Rect&, const Rect&) = default;
};
BOOST_DESCRIBE_STRUCT(Rect, (), (X, Y, Width, Height))

/// Zero when the vector is shorter than 1e-5.
Vector3 Normalize(Vector3 vector);
/// From Euler angles in degrees, applied z, x, y; positive pitch (x) looks down.
Quaternion FromEuler(Vector3 degrees);
/// In degrees from 0 to below 360.
Vector3 ToEuler(Quaternion rotation);
/// Looks along `forward`; identity when that is zero.
Quaternion LookRotation(Vector3 forward, Vector3 up = {0, 1, 0});
/// Halves go to the even neighbour.
float Round(float value);
int RoundToInt(float value);
float Clamp01(float value);
/// From `from` at 0 to `to` at 1; t outside is clamped.
float Lerp(float from, float to, float t);

}  // namespace engine

// In files a vector is a list of its numbers, a rotation one of Euler angles in degrees.
#define KELMOOR_VECTOR_FORM(Vector) \
  template <>                       \
  struct reflect::Form<Vector> {    \
    static void Fill(Type& type);   \
  };
KELMOOR_VECTOR_FORM(glm::vec2)
KELMOOR_VECTOR_FORM(glm::vec3)
KELMOOR_VECTOR_FORM(glm::vec4)
KELMOOR_VECTOR_FORM(glm::quat)
#undef KELMOOR_VECTOR_FORM
