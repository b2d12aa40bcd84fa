#pragma once

/// The profile and the prestige seasons.
void RegisterProfile();
