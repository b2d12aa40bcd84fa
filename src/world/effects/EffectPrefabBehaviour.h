#pragma once
#include "engine/scene/Component.h"

/// Tags the template of an effect.
class EffectPrefabBehaviour : public engine::Component {
  BOOST_DESCRIBE_CLASS(EffectPrefabBehaviour, (), (), (), ())
};
