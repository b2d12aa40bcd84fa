#pragma once
#include <boost/range/adaptor/reversed.hpp>
#include <string>
#include <vector>

#include "engine/core/Ref.h"

/// Element templates by id, as a field of a component:
///
///   {"_defaultPrefab": "templates/rewards/Article", "_prefabs": [{"Element": "train", "Prefab": "templates/…"}]}
template <class TComponent>
class PrefabProvider {
 public:
  struct ElementPrefabPair {
    std::string Element;
    engine::Ref<TComponent> Prefab;

    BOOST_DESCRIBE_CLASS(ElementPrefabPair, (), (Element, Prefab), (), ())
  };

  /// The last one of this id, else the default one, which may be none.
  engine::Ref<TComponent> GetPrefab(std::string_view element) const {
    for (const ElementPrefabPair& pair : _prefabs | boost::adaptors::reversed) {
      if (pair.Element == element) return pair.Prefab;
    }
    return _defaultPrefab;
  }

  std::vector<engine::Ref<TComponent>> GetAvailablePrefabs() const {
    std::vector<engine::Ref<TComponent>> all;
    if (_defaultPrefab) all.push_back(_defaultPrefab);
    for (const ElementPrefabPair& pair : _prefabs) all.push_back(pair.Prefab);
    return all;
  }

 private:
  engine::Ref<TComponent> _defaultPrefab;
  std::vector<ElementPrefabPair> _prefabs;

  BOOST_DESCRIBE_CLASS(PrefabProvider, (), (), (), (_defaultPrefab, _prefabs))
};
