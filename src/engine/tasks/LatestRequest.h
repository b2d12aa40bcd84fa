#pragma once
#include <memory>

namespace engine {

/// Where each request makes the one before it void, such as the model of what the player has chosen last:
///
///   const auto isLatest = _request.Begin();
///   Load(key, [=, this](SceneObject& model) { if (isLatest()) Show(model); });
class LatestRequest {
 public:
  /// The answer tells whether this request still counts; none does once its owner is gone.
  [[nodiscard]] auto Begin() {
    _current = std::make_shared<char>();
    return [request = std::weak_ptr(_current)] { return !request.expired(); };
  }
  /// Whatever is on its way is no longer wanted.
  void Cancel() { _current.reset(); }

 private:
  std::shared_ptr<char> _current;
};

}  // namespace engine
