/*
 * Declares the one call that registers the reward displays.
 */
#pragma once

void RegisterRewardDisplays();
