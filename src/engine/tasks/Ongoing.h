#pragma once
#include <memory>

namespace engine {

/// Work that must not run twice at once:
///
///   if (_sending) co_return;
///   const auto mark = _sending.Begin();
///
/// It counts as ongoing for as long as the mark lives, however the work ends: by a failure too, or with its owner.
class Ongoing {
 public:
  [[nodiscard]] std::shared_ptr<void> Begin() {
    auto mark = std::make_shared<char>();
    _mark = mark;
    return mark;
  }
  explicit operator bool() const { return !_mark.expired(); }

 private:
  std::weak_ptr<void> _mark;
};

}  // namespace engine
