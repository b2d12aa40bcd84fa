/*
 * Declares the call that registers the tree renderer and its asset.
 */
#pragma once

void RegisterTrees();
