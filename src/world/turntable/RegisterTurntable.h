#pragma once

/// The turntable's stage and the containers that drop onto it.
void RegisterTurntable();
