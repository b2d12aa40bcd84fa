/*
 * Paints the shadow casters of one view in two groups: those that have looked the same for long
 * enough, whose image the device keeps, and the rest, drawn again at each call. Casters are told
 * apart by a hash of what they draw, and `_ages` counts for how many calls in a row each hash has
 * turned up.
 */
#include "engine/graphics/ShadowPainter.h"

#include <string_view>
#include <utility>

namespace engine {
namespace {

/// Frames until something counts as standing still.
constexpr int TimeToSettle = 30;

std::uint64_t HashOf(std::uint64_t before, const void* data, std::size_t size) {
  return before * 31 + std::hash<std::string_view>()({static_cast<const char*>(data), size});
}

std::uint64_t LookOf(const DrawCall& call) {
  // The version is part of it, so a mesh that is changed in place gets a new look and starts again
  // at age 0.
  const std::array<std::uintptr_t, 4> what{reinterpret_cast<std::uintptr_t>(call.Mesh), call.Mesh->Version(),
                                           static_cast<std::uintptr_t>(call.SubMesh),
                                           reinterpret_cast<std::uintptr_t>(call.Material)};
  return HashOf(HashOf(0, what.data(), sizeof(what)), call.Instances.data(), call.Instances.size_bytes());
}

}  // namespace

void ShadowPainter::Paint(const ViewSettings& view, const std::vector<DrawCall>& casters) {
  const Matrix4 seenFrom = view.Projection * view.View;
  // Kept shadows fit one view only. With no ages left nothing counts as still, which forces a full
  // repaint below.
  if (std::exchange(_seenFrom, seenFrom) != seenFrom) _ages.clear();
  std::vector<Look> looks;
  std::map<Look, int> ages;
  std::set<Look> still;
  for (const DrawCall& call : casters) {
    const Look look = looks.emplace_back(LookOf(call));
    const auto known = _ages.find(look);
    const int age = known == _ages.end() ? 0 : known->second + 1;
    // Looks that are missing this time drop out of the new map. One first seen in frame 1 has age
    // 0 there and counts as still from frame 31.
    ages[look] = age;
    // What the device counts and places itself may change unseen.
    if (age >= TimeToSettle && call.Arguments == nullptr) still.insert(look);
  }
  _ages = std::move(ages);

  Graphics& graphics = Graphics::Get();
  const auto draw = [&](bool areKept) {
    for (std::size_t i = 0; i < casters.size(); ++i) {
      if (_kept.contains(looks[i]) == areKept) graphics.Draw(casters[i]);
    }
  };
  graphics.SetView(view);
  if (still.empty() || still != _kept || !graphics.ReuseShadows()) {
    _kept = std::move(still);
    graphics.Clear({0, 0, 0, 0});
    draw(true);
    // Has to come between the two groups, or moving casters would be kept along with the still
    // ones.
    if (!_kept.empty()) graphics.KeepShadows();
  }
  draw(false);
}

}  // namespace engine
