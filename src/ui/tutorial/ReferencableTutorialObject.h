#pragma once
#include "utils/scene/ReferencableGameObject.h"

class PresentationContext;

enum class InteractionFilterType {
  Custom,           ///< among the marked objects in reading order; the first when there are too few
  StationBuilding,  ///< in the region that is shown
  Location,
  Factory,
  ShopElement,
  CityShopElement,
  CustomWithSiblingIndex,  ///< like Custom, in the order of the tree
  CustomWithoutFallback    ///< like Custom; none when there are too few
};
BOOST_DESCRIBE_ENUM(InteractionFilterType, Custom, StationBuilding, Location, Factory, ShopElement, CityShopElement,
                    CustomWithSiblingIndex, CustomWithoutFallback)

/// The target of an action: a marked object, or something of the game by its id.
struct ReferencableTutorialObject {
  InteractionFilterType InteractionFilter = InteractionFilterType::Custom;
  std::int32_t TargetId = 0;  ///< an id of the game, or a place among the marked objects
  ReferencableGameObject CustomGameObject;

  /// May be none; throws a NullReference when no loaded object carries the mark.
  engine::Ref<engine::SceneObject> GetReferencedObject(const PresentationContext& context) const;
  /// The known object as long as it is shown, else the one that has taken its place; none while there is none.
  engine::Ref<engine::SceneObject> Follow(const engine::Ref<engine::SceneObject>& known,
                                          const PresentationContext& context) const;

 private:
  std::vector<engine::Ref<engine::SceneObject>> Candidates() const;
  engine::Ref<engine::SceneObject> GetCustomGameObject() const;
  engine::Ref<engine::SceneObject> FindCustomGameObject() const;
};
BOOST_DESCRIBE_STRUCT(ReferencableTutorialObject, (), (InteractionFilter, TargetId, CustomGameObject))
