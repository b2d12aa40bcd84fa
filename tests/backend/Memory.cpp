/*
 * Replaces the global operators new and delete, so that a test can make each larger allocation
 * fail with std::bad_alloc by lowering LargestPiece.
 */
#include "backend/Memory.h"

#include <cstdint>
#include <cstdlib>
#include <new>

// At SIZE_MAX no size is larger, so nothing is refused until a test lowers it.
std::atomic<std::size_t> LargestPiece = SIZE_MAX;

#if !defined(__SANITIZE_ADDRESS__)
void* operator new(std::size_t size) {
  void* memory = size > LargestPiece ? nullptr : std::malloc(size);
  if (memory == nullptr) throw std::bad_alloc();
  return memory;
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
#endif
