#pragma once

/// Makes rail networks, their assignments and the ways of ships known to scenes.
void RegisterRails();
