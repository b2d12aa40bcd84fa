/*
 * Declares the function that registers the reward progress.
 */
#pragma once

void RegisterRewardProgress();
