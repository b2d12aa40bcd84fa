#pragma once
#include <map>
#include <string_view>
#include <vector>

#include "framework/events/EventAggregator.h"

namespace server {

class World;

/// What the player has done and got since the last command. The models tell it, so that it counts alike whichever
/// command brought it about.
class Deeds {
 public:
  explicit Deeds(EventAggregator& events);
  /// For all who collect them.
  void Count(World& game);

 private:
  template <class... TEvents>
  void Listen(EventAggregator& events, std::string_view deed);

  std::vector<std::string_view> _done;  ///< as achievements, tasks and the company name them
  std::map<std::int32_t, std::int32_t> _gained;
};

}  // namespace server
