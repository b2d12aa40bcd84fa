#pragma once

namespace server {

class World;

/// The player finds the next letter at the start, if one is due: at most one on a day.
void WriteLetter(World& game);

}  // namespace server
