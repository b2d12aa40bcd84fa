#pragma once
#include <cstdint>
#include <span>
#include <string>

namespace Tarlen {

/// The layers that a cluster is drawn on. There is only the first one, and it has no name.
class InstanceClusterLayer {
 public:
  constexpr InstanceClusterLayer(std::int32_t mask = 0) : value(mask) {}  // NOLINT: meant to convert
  constexpr operator std::int32_t() const { return value; }               // NOLINT: meant to convert

  static std::int32_t GetMask(std::span<const std::string> layerNames) { return layerNames.empty() ? 0 : 1; }
  static std::int32_t NameToLayer(const std::string&) { return 0; }
  static std::string LayerToName(std::int32_t) { return {}; }

  std::int32_t value;
};

}  // namespace Tarlen
