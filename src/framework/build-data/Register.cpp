/*
 * Registers RuntimeDataAsset as an asset type with the engine.
 */
#include "framework/build-data/RuntimeData.h"

void RegisterFrameworkBuildData() { engine::RegisterAssets<RuntimeDataAsset>(); }
