#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Graphic.h"

struct PresentationDefinition;

/// Gives graphics the colour of an event or a contest.
class ColorizerBehaviour : public engine::Component {
 public:
  std::vector<engine::Ref<engine::Graphic>> Colorables;

  void Init(const PresentationDefinition& presentation) const;

  BOOST_DESCRIBE_CLASS(ColorizerBehaviour, (), (Colorables), (), ())
};
