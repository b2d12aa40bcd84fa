#pragma once
#include <string>

/// Downloads an asset without loading it, so that it is there when the player wants it. A failure is only noted.
void Prefetch(const std::string& key);
