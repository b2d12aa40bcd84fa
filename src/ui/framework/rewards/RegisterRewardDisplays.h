/*
 * Declares the one call that registers the components for showing rewards.
 */
#pragma once

void RegisterRewardDisplays();
