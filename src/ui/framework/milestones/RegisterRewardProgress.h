/*
 * Declares the one call that registers the reward progress components.
 */
#pragma once

void RegisterRewardProgress();
