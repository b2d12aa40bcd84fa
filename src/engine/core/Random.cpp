#include "engine/core/Random.h"

#include <random>

namespace engine::Random {
namespace {

std::mt19937& Generator() {
  static std::mt19937 generator{std::random_device{}()};
  return generator;
}

}  // namespace

void Seed(std::uint32_t seed) { Generator().seed(seed); }

float Range(float from, float to) {
  const double part = static_cast<double>(Generator()()) / std::mt19937::max();
  return static_cast<float>(from + (static_cast<double>(to) - from) * part);
}

int Range(int from, int to) {
  return from >= to ? from : std::uniform_int_distribution<int>(from, to - 1)(Generator());
}

Vector2 InsideUnitCircle() {
  while (true) {
    const Vector2 point(Range(-1.0f, 1.0f), Range(-1.0f, 1.0f));
    if (glm::dot(point, point) <= 1) return point;
  }
}

}  // namespace engine::Random
