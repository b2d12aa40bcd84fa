/*
 * Gives vectors and rotations their form in JSON and holds the maths for colours, angles and
 * directions. Rotations go through FromEuler and ToEuler on their way in and out, so these two
 * must keep the same order of axes and the same signs.
 */
#include "engine/core/Maths.h"

#include <fmt/format.h>

#include <algorithm>
#include <boost/json.hpp>
#include <charconv>
#include <cmath>

#include "reflect/Json.h"

namespace {

/// x, y, z and w as fields.
template <class Vector, int... Index>
void FillParts(reflect::Type& type, std::integer_sequence<int, Index...>) {
  (type.Fields.push_back({std::string_view("xyzw").substr(Index, 1), &reflect::TypeOf<float>,
                          static_cast<std::ptrdiff_t>(Index * sizeof(float))}),
   ...);
}

template <class Vector>
void FillVector(reflect::Type& type) {
  constexpr int Length = static_cast<int>(Vector::length());
  type.Kind = reflect::Kind::Json;
  FillParts<Vector>(type, std::make_integer_sequence<int, Length>());
  type.Json.Read = [](void* value, const boost::json::value& json, const reflect::ReadReference*) {
    const boost::json::array* numbers = json.if_array();
    // The count must match exactly: a vec3 takes neither two numbers nor four.
    if (numbers == nullptr || numbers->size() != Length) {
      throw reflect::JsonError("expected a list of " + std::to_string(Length) + " numbers");
    }
    for (int i = 0; i < Length; ++i) {
      const boost::json::value& number = (*numbers)[static_cast<std::size_t>(i)];
      if (!number.is_number()) throw reflect::JsonError("expected a list of " + std::to_string(Length) + " numbers");
      (*static_cast<Vector*>(value))[i] = number.to_number<float>();
    }
  };
  type.Json.Write = [](const void* value, boost::json::value& json) {
    boost::json::array numbers;
    for (int i = 0; i < Length; ++i) numbers.push_back((*static_cast<const Vector*>(value))[i]);
    json = std::move(numbers);
  };
}

}  // namespace

void reflect::Form<glm::vec2>::Fill(Type& type) { FillVector<glm::vec2>(type); }
void reflect::Form<glm::vec3>::Fill(Type& type) { FillVector<glm::vec3>(type); }
void reflect::Form<glm::vec4>::Fill(Type& type) { FillVector<glm::vec4>(type); }
// The fields are the four raw parts, but the JSON is three angles, read and written by the form of
// vec3.
void reflect::Form<glm::quat>::Fill(Type& type) {
  type.Kind = Kind::Json;
  FillParts<glm::quat>(type, std::make_integer_sequence<int, 4>());
  type.Json.Read = [](void* value, const boost::json::value& json, const ReadReference*) {
    glm::vec3 degrees;
    TypeOf<glm::vec3>().Json.Read(&degrees, json, nullptr);
    *static_cast<glm::quat*>(value) = engine::FromEuler(degrees);
  };
  type.Json.Write = [](const void* value, boost::json::value& json) {
    const glm::vec3 degrees = engine::ToEuler(*static_cast<const glm::quat*>(value));
    TypeOf<glm::vec3>().Json.Write(&degrees, json);
  };
}

namespace engine {

std::string Color::ToText() const {
  // Clamped first, so parts beyond 0 to 1 still give two digits: 0.5 becomes 127.5, rounds to 128
  // and is written as 80.
  const auto byte = [](float part) { return static_cast<int>(std::nearbyint(Clamp01(part) * 255)); };
  return fmt::format("#{:02X}{:02X}{:02X}{:02X}", byte(R), byte(G), byte(B), byte(A));
}

// `result` is written only after every digit has been read, so a failure leaves it as it was.
bool Color::FromText(std::string_view text, Color& result) {
  if ((text.size() != 7 && text.size() != 9) || text[0] != '#') return false;
  // Alpha stays 1 when the text has only six digits.
  float parts[4] = {1, 1, 1, 1};
  for (std::size_t i = 1; i < text.size(); i += 2) {
    unsigned byte = 0;
    const char* end = text.data() + i + 2;
    // Both characters must be digits: "1G" stops after the first and is refused.
    if (std::from_chars(text.data() + i, end, byte, 16).ptr != end) return false;
    parts[i / 2] = static_cast<float>(byte) / 255;
  }
  result = {parts[0], parts[1], parts[2], parts[3]};
  return true;
}

Vector3 Normalize(Vector3 vector) {
  const float length = glm::length(vector);
  return length < 1e-5f ? Vector3(0) : vector / length;
}

// The rightmost factor acts first: roll about z, then pitch about x, then yaw about y.
Quaternion FromEuler(Vector3 degrees) {
  const Vector3 angles = glm::radians(degrees);
  return glm::angleAxis(angles.y, Vector3(0, 1, 0)) * glm::angleAxis(angles.x, Vector3(1, 0, 0)) *
         glm::angleAxis(angles.z, Vector3(0, 0, 1));
}

// Undoes FromEuler as a rotation, though not always with the same numbers: pitch comes from an
// arcsine, so (100, 0, 0) returns as about (80, 180, 180).
Vector3 ToEuler(Quaternion rotation) {
  const glm::mat3 matrix = glm::mat3_cast(rotation);  // matrix[column][row]
  // Rounding can carry the value slightly past 1, where asin gives NaN.
  const float sinPitch = std::clamp(-matrix[2][1], -1.0f, 1.0f);
  Vector3 angles(std::asin(sinPitch), 0, 0);
  // Roll stays 0 and yaw takes the whole turn: pitch 90, yaw 30, roll 10 comes back as pitch 90,
  // yaw 20, roll 0.
  if (std::abs(sinPitch) > 0.99999f) {  // straight up or down: only yaw and roll together are known
    angles.y = std::atan2(-matrix[0][2], matrix[0][0]);
  } else {
    angles.y = std::atan2(matrix[2][0], matrix[2][2]);
    angles.z = std::atan2(matrix[0][1], matrix[1][1]);
  }
  angles = glm::degrees(angles);
  for (int i = 0; i < 3; ++i) {
    if (angles[i] < 0) angles[i] += 360;
    // A tiny negative angle plus 360 can round to exactly 360, which must read as 0.
    if (angles[i] >= 360) angles[i] = 0;
  }
  return angles;
}

// Builds three axes at right angles and makes them the columns of a matrix. `up` only sets the
// roll; the real upward axis is computed from the other two.
Quaternion LookRotation(Vector3 forward, Vector3 up) {
  const Vector3 z = Normalize(forward);
  if (z == Vector3(0)) return {1, 0, 0, 0};
  Vector3 x = Normalize(glm::cross(up, z));
  // When `up` is zero or runs along `forward`, the cross product vanishes. Another axis stands in:
  // z if `forward` is nearly vertical, else y, so that it cannot be parallel as well.
  if (x == Vector3(0)) x = Normalize(glm::cross(std::abs(z.y) > 0.9f ? Vector3(0, 0, 1) : Vector3(0, 1, 0), z));
  return glm::quat_cast(glm::mat3(x, glm::cross(z, x), z));
}

float Round(float value) { return std::nearbyint(value); }
// 2.5 gives 2 and 3.5 gives 4, in the default rounding mode.
int RoundToInt(float value) { return static_cast<int>(std::nearbyint(value)); }
float Clamp01(float value) { return std::clamp(value, 0.0f, 1.0f); }
float Lerp(float from, float to, float t) { return from + (to - from) * Clamp01(t); }

}  // namespace engine
