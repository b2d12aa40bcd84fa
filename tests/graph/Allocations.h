#pragma once
#include <atomic>

/// How often this program has asked for memory. It stands still under the sanitizers, which have operators of their
/// own.
extern std::atomic<int> Allocations;
