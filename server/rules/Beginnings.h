#pragma once
namespace server {

class World;

/// Fills what has become empty since the last time.
void BeginSession(World& game);

}  // namespace server
