/*
 * Collects callbacks until the request is finished, then calls and drops them.
 */
#include "engine/assets/AssetRequest.h"

namespace engine {

void AssetRequest::WhenDone(Delegate<const AssetRequest&> callback) {
  if (_isDone) {
    callback(*this);
  } else {
    _waiting.Add(std::move(callback));
  }
}

void AssetRequest::Finish() {
  // Set before the calls, so that a callback added during them runs at once.
  _isDone = true;
  _waiting.Call(*this);
  _waiting.Clear();
}

}  // namespace engine
