#pragma once
namespace server {

class World;

/// One job for each slot that the player's level opens, each at a place of its own.
void FillJobs(World& game);
/// Between sessions only: no push takes a job away.
void DropExpiredJobs(World& game);

}  // namespace server
