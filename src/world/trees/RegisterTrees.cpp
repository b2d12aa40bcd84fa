/*
 * Registers the component that draws trees and the asset it reads.
 */
#include "world/trees/RegisterTrees.h"

#include "world/trees/TreesRenderingBehaviour.h"

void RegisterTrees() {
  engine::RegisterComponents<TreesRenderingBehaviour>();
  engine::RegisterAssets<TreesContainer>();
}
