#pragma once
#include <string>
#include <vector>

#include "engine/resources/Asset.h"
#include "graph/runtime/PrefabPool.h"
#include "reflect/OrderedMap.h"

namespace Ostrel {

/// Settings of the graph engine: the resource "OstrelRuntimeConfig".
class OstrelRuntimeConfig : public engine::Asset {
 public:
  struct PooledPrefab {
    PrefabInfo info;
    engine::Ref<engine::Transform> prefab;
    BOOST_DESCRIBE_CLASS(PooledPrefab, (), (info, prefab), (), ())
  };

  /// Whether expressions may call functions that were added to the table.
  bool enableCustomExpressionClasses = false;
  /// Whether a node may replace an attribute by one of another type.
  bool allowAttributeTypeChange = false;
  /// Each key in an expression's text stands for its value: {"{FAST}": "0.15"}.
  reflect::OrderedMap<std::string, std::string> expressionMacros;
  std::vector<PooledPrefab> prefabs;

  BOOST_DESCRIBE_CLASS(OstrelRuntimeConfig, (),
                       (enableCustomExpressionClasses, allowAttributeTypeChange, expressionMacros, prefabs), (), ())
};

}  // namespace Ostrel
