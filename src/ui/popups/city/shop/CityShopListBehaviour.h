#pragma once
#include "engine/assets/Assets.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;

/// A row of cards in the building shop of either city.
class CityShopListBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// The button of the shown card with this id below the parent; may be none.
  static engine::Ref<engine::SceneObject> FindButton(const engine::Transform& parent, std::int32_t id);
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const {
    return FindButton(*ElementsParent, id);
  }
  void ClearShopElements();

 protected:
  /// A card for each item, in place of the earlier ones.
  template <class Element, class Item, class Action>
  void List(const std::vector<Item>& items, const engine::Ref<Element>& prefab, const Action& onButton) {
    ClearShopElements();
    std::int32_t id = 0;
    for (const Item& item : items) engine::Instantiate(prefab, &ElementsParent->Object()).Init(id++, item, onButton);
    Scroll->SetNormalizedPosition({0, 0});
    EmptyCategoryText->Object().SetActive(items.empty());
  }
  /// After the cards, which are the last to be marked as new.
  void MarkShopAsVisited();

  engine::Ref<engine::ScrollView> Scroll;
  engine::Ref<engine::Transform> ElementsParent;
  engine::Ref<engine::Text> EmptyCategoryText;

  BOOST_DESCRIBE_CLASS(CityShopListBehaviour, (), (), (Scroll, ElementsParent, EmptyCategoryText), ())
};
