#pragma once
namespace server {

class World;

/// The player's own goals pay a crate for the stars of five tasks.
void FillTaskListRewards(World& game);

}  // namespace server
