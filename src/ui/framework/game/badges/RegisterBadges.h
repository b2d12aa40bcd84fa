/*
 * Declares the call that registers the badge components with the engine.
 */
#pragma once

void RegisterBadges();
