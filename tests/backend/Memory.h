#pragma once
#include <atomic>
#include <cstddef>

/// No larger piece of memory is to be had at once. Without effect under the sanitizers, which have operators of their
/// own.
extern std::atomic<std::size_t> LargestPiece;
