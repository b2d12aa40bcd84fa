#pragma once
#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/frame/Engine.h"
#include "engine/scene/Component.h"

namespace engine {

/// The kinds of ground that agents may walk on, for all scenes; each has the bit of its place here.
struct NavigationAreas {
  std::vector<std::string> Names{"Walkable"};

  static NavigationAreas& Get() { return Engine::Get().Service<NavigationAreas>(); }
  /// −1 for an unknown one.
  int IndexOf(std::string_view name) const {
    const auto found = std::find(Names.begin(), Names.end(), name);
    return found == Names.end() ? -1 : static_cast<int>(found - Names.begin());
  }
};

/// Something that finds its own way over the areas of its mask.
class NavigationAgent : public Component {
 public:
  std::uint32_t AreaMask = ~0u;
  BOOST_DESCRIBE_CLASS(NavigationAgent, (), (AreaMask), (), ())
};

}  // namespace engine
