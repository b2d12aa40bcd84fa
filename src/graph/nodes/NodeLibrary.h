#pragma once
namespace Ostrel {

/// Makes the graph engine known to the running engine: its components for scene files, its nodes for graph files, and
/// content/graphs as the place of the resources "graphs/…". Programs and tests call it once after they made the engine.
void RegisterGraphEngine();

}  // namespace Ostrel
