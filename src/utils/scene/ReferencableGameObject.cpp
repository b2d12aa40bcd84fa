/*
 * Resolves a saved GUID to the live objects whose ReferencableBehaviour carries the same GUID.
 * SetValue copies the GUID and the object's name out of a marker; Value and Values then search the
 * scenes' components at each call and keep no result. A search without a match ends in an
 * exception, so Values never returns an empty list.
 */
#include "utils/scene/ReferencableGameObject.h"

#include <fmt/format.h>

#include "engine/frame/Engine.h"
#include "engine/scene/Scenes.h"

namespace {

/// Says what authored data asked for.
class MissingObject : public engine::NullReference {
 public:
  explicit MissingObject(std::string text) : NullReference("SceneObject"), _text(std::move(text)) {}
  const char* what() const noexcept override { return _text.c_str(); }

 private:
  std::string _text;
};

}  // namespace

void ReferencableGameObject::SetValue(const ReferencableBehaviour& marker) {
  _referenceGuid = marker.GetReferenceGuid();
  // A copy from this moment: the search goes by the GUID alone, so a later rename of the object
  // does no harm.
  _objectName = marker.Object().Name;
}

void ReferencableGameObject::ClearValue() { *this = {}; }

engine::Ref<engine::SceneObject> ReferencableGameObject::Value() const {
  // Values throws where nothing matches, so front() has an entry to return.
  return HasValue() ? Values().front() : engine::Ref<engine::SceneObject>();
}

std::vector<engine::Ref<engine::SceneObject>> ReferencableGameObject::Values() const {
  std::vector<engine::Ref<engine::SceneObject>> found;
  for (const auto& marker : engine::Engine::Get().GetScenes().FindComponents<ReferencableBehaviour>(true)) {
    if (marker->GetReferenceGuid() == _referenceGuid) found.push_back(&marker->Object());
  }
  if (!found.empty()) return found;
  throw MissingObject(
      fmt::format("Corresponding type Utils.Referencable.Behaviour.ReferencableBehaviour does not exist in the current "
                  "context. Reference GUID={} Name={}",
                  _referenceGuid, _objectName));
}
