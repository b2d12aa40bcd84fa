/*
 * Compares the boxes of all trains within a frame, and each box with its own place in the frame
 * before, and gathers what is wrong as text in Faults. Look has to be called after every frame
 * with that frame's length, since a frame left out would look like a leap. The first call can find
 * no leap, having nothing to compare with.
 */
#pragma once
#include <fmt/format.h>

#include <map>

#include "engine/world/Collider.h"
#include "world/trains/AITrainBehaviour.h"

/// Looks at the shown trains after each frame, and notes those that touch one another or leap.
class TrafficWatch {
 public:
  std::vector<std::string> Faults;

  void Look(const engine::SceneObject& world, float frameSeconds) {
    const std::vector<Body> bodies = BodiesIn(world);
    for (std::size_t i = 0; i < bodies.size(); ++i) {
      // Stopping below i checks each pair once and no body against itself.
      for (std::size_t k = 0; k < i; ++k) {
        if (Touch(bodies[i], bodies[k])) Note("touch", bodies[i]);
      }
      const auto before = std::ranges::find(_before, bodies[i].Object, &Body::Object);
      // In a frame of 0.05 seconds a body may move 80 * 0.05 = 4 units.
      const float most = FastestTrain * frameSeconds;
      if (before != _before.end() && glm::distance(before->Middle, bodies[i].Middle) > most) Note("leap", bodies[i]);
    }
    _before = bodies;
  }

 private:
  static constexpr float FastestTrain = 80;
  static constexpr float HalfWidth = 3;        ///< of a model
  static constexpr float HallHalfLength = 62;  ///< under its roof the lines of a map overlap

  /// An engine or a wagon, seen from above.
  struct Body {
    engine::Ref<engine::SceneObject> Object;
    // Only compared, never followed, so it may outlast its train in _before.
    const AITrainBehaviour* Train;
    engine::Vector3 Middle;
    engine::Vector3 ToFront;
    engine::Vector3 ToSide;
  };

  static std::vector<Body> BodiesIn(const engine::SceneObject& world) {
    std::vector<Body> bodies;
    for (const auto& train : world.GetComponentsInChildren<AITrainBehaviour>()) {
      for (const auto& box : train->Object().GetComponentsInChildren<engine::BoxCollider>()) {
        const engine::Transform& place = box->GetTransform();
        const float scale = place.Scale().z;
        if (scale == 2 && std::abs(place.Position().x) < HallHalfLength) continue;
        // Both vectors reach from the middle to an edge: a box of length 10 at scale 2 gets a
        // ToFront of length 10.
        bodies.push_back({&box->Object(), train.get(), place.Position(), place.Forward() * scale * box->Size.z / 2.0f,
                          place.Right() * scale * HalfWidth});
      }
    }
    return bodies;
  }

  // Two rectangles are apart exactly if one of their four edge directions separates them. The axes
  // need no normalizing, as both sides of the comparison grow with their length. Bodies of one
  // train may overlap.
  static bool Touch(const Body& a, const Body& b) {
    const auto reach = [](const Body& body, engine::Vector3 axis) {
      return std::abs(glm::dot(body.ToFront, axis)) + std::abs(glm::dot(body.ToSide, axis));
    };
    const auto parts = [&](engine::Vector3 axis) {
      return std::abs(glm::dot(a.Middle - b.Middle, axis)) > reach(a, axis) + reach(b, axis);
    };
    return a.Train != b.Train && std::ranges::none_of(std::array{a.ToFront, a.ToSide, b.ToFront, b.ToSide}, parts);
  }

  /// Once for each place, roughly.
  void Note(std::string_view what, const Body& body) {
    // 47 becomes 40, so a fault that lasts several frames in one area is noted once.
    const auto rounded = [](float value) { return engine::RoundToInt(value / 20) * 20; };
    const std::string fault = fmt::format("{} near {}, {}", what, rounded(body.Middle.x), rounded(body.Middle.z));
    if (std::ranges::count(Faults, fault) == 0) Faults.push_back(fault);
  }

  std::vector<Body> _before;
};
