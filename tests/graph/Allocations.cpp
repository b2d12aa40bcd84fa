/*
 * Counts in Allocations each call of the replaced operator new, whose malloc memory the replaced
 * deletes return with free.
 */
#include "graph/Allocations.h"

#include <cstdlib>
#include <new>

std::atomic<int> Allocations = 0;

#if !defined(__SANITIZE_ADDRESS__)
void* operator new(std::size_t size) {
  ++Allocations;
  if (void* memory = std::malloc(size)) return memory;
  throw std::bad_alloc();
}
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, std::size_t) noexcept { std::free(memory); }
#endif
