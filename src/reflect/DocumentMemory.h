#pragma once
#include <algorithm>
#include <boost/json/storage_ptr.hpp>
#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

namespace reflect {

/// The memory of a document that is read once and thrown away whole. A small one, such as one column of a table, needs
/// no allocation. A large one gets many small blocks: large blocks would come fresh from the system each time, which
/// takes longer than the reading.
class DocumentMemory final : public boost::container::pmr::memory_resource {
 public:
  DocumentMemory() = default;
  DocumentMemory(const DocumentMemory&) = delete;
  DocumentMemory& operator=(const DocumentMemory&) = delete;

 private:
  static constexpr std::size_t BlockSize = 8192;

  void* do_allocate(std::size_t size, std::size_t alignment) override {
    if (std::align(alignment, size, _next, _left) == nullptr) {
      _left = std::max(BlockSize, size + alignment);
      _next = _blocks.emplace_back(std::make_unique_for_overwrite<std::byte[]>(_left)).get();
      std::align(alignment, size, _next, _left);
    }
    _left -= size;
    return std::exchange(_next, static_cast<std::byte*>(_next) + size);
  }
  void do_deallocate(void*, std::size_t, std::size_t) override {}
  bool do_is_equal(const memory_resource& other) const noexcept override { return this == &other; }

  std::byte _first[BlockSize];
  std::vector<std::unique_ptr<std::byte[]>> _blocks;
  void* _next = _first;
  std::size_t _left = BlockSize;
};

}  // namespace reflect

template <>
struct boost::json::is_deallocate_trivial<reflect::DocumentMemory> : std::true_type {};
