#pragma once

/// Makes the world's trains, and those who watch trips and jobs, known to scenes.
void RegisterTrains();
