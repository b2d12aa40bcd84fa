/*
 * Reads a command's parameters by name and hands out instance ids.
 */
#include "server/rules/Turn.h"

namespace server {

std::int32_t Turn::Number(std::string_view parameter) const { return NumberOf(Input, parameter); }
std::string Turn::Text(std::string_view parameter) const { return TextOf(Input, parameter); }

std::int32_t NextInstanceId(World& game, const std::string& kind, const json::array& owned) {
  std::int32_t& last = game.Memory(kind);
  // The reference writes back to the game's memory, so an id stays used when its owner is gone.
  // With 4 remembered and 7 owned, the next is 8.
  for (const json::value& record : owned) last = std::max(last, NumberOf(record, "InstanceId"));
  return ++last;
}

}  // namespace server
