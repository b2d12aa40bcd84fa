#pragma once

/// The station with its buildings, the city beside it and the city's panels.
void RegisterStation();
