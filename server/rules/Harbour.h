#pragma once
namespace server {

class World;

/// Where players call ships with tickets, none comes by itself.
void FillHarbour(World& game);
/// Events open their first slots empty.
void FillShipContracts(World& game);

}  // namespace server
