#pragma once

/// Achievements, goals and the quest log.
void RegisterQuests();
