/*
 * Makes the tree renderer and its asset type known to the engine.
 */
#include "world/trees/TreesContainer.h"
#include "world/trees/TreesRenderingBehaviour.h"

void RegisterWorldTrees() {
  engine::RegisterComponents<TreesRenderingBehaviour>();
  engine::RegisterAssets<TreesContainer>();
}
