/*
 * Declares the one call that registers the badge components.
 */
#pragma once

void RegisterBadges();
