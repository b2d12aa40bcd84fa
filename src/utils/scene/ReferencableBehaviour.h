#pragma once
#include <string>

#include "engine/scene/Component.h"

/// Marks an object so that authored data can name it from another scene.
class ReferencableBehaviour : public engine::Component {
 public:
  const std::string& GetReferenceGuid() const { return _referenceGuid; }

 private:
  std::string _referenceGuid;
  BOOST_DESCRIBE_CLASS(ReferencableBehaviour, (), (), (), (_referenceGuid))
};
