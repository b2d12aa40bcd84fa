#pragma once

/// After a parcel was bought: its window goes first.
inline constexpr double SecondsBeforeLandChanges = 0.25;
