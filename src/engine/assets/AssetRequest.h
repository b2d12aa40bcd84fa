#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Listeners.h"
#include "engine/core/Shared.h"
#include "engine/resources/Resources.h"

namespace engine {

/// A request for downloadable content. It answers on the main thread, never inside the call that made it: look at it
/// now and then, or be told.
class AssetRequest {
 public:
  explicit AssetRequest(std::string key) : Key(std::move(key)) {}

  const std::string Key;
  bool IsDone() const { return _isDone; }
  bool IsFailed() const { return !_error.empty(); }
  const std::string& Error() const { return _error; }
  float Fraction() const { return _isDone ? 1 : 0; }

  /// The loaded asset or template, or the copy made of it; none before the end and after a failure.
  template <class T>
  Ref<T> Get() const {
    return Resources::Pick<T>(_result);
  }
  /// The answer to GetDownloadSize.
  std::int64_t Bytes() const { return _bytes; }

  /// In the order of these calls, after success and failure alike; at once when it is done already.
  void WhenDone(Delegate<const AssetRequest&> callback);

 private:
  friend class Assets;
  void Finish();

  bool _isDone = false;
  std::string _error;
  Ref<Lived> _result;
  std::int64_t _bytes = 0;
  Listeners<const AssetRequest&> _waiting;
};

using AssetHandle = Shared<AssetRequest>;

}  // namespace engine
