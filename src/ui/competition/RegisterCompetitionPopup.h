#pragma once

/// The competition popup with its tabs and rows.
void RegisterCompetitionPopup();
