#pragma once
#include <string>
#include <vector>

#include "utils/scene/ReferencableBehaviour.h"

/// Names a marked object in whatever scene it lives. It is looked for anew at each read: do that when a step begins,
/// not in every frame.
class ReferencableGameObject {
 public:
  bool HasValue() const { return !_referenceGuid.empty(); }
  const std::string& ReferenceGuid() const { return _referenceGuid; }
  const std::string& SavedName() const { return _objectName; }
  void SetValue(const ReferencableBehaviour& marker);
  void ClearValue();

  /// None when it is not set; throws a NullReference that names it when its object is not loaded.
  engine::Ref<engine::SceneObject> Value() const;
  /// All with this mark, at least one; throws likewise.
  std::vector<engine::Ref<engine::SceneObject>> Values() const;

 private:
  std::string _referenceGuid;
  std::string _objectName;  ///< for messages
  BOOST_DESCRIBE_CLASS(ReferencableGameObject, (), (), (), (_referenceGuid, _objectName))
};
