/*
 * Declares the icon panel of a special pack and the element for one icon. The panel takes its
 * elements from a pool and puts them under one of three roots, chosen together with a matching
 * state by the number of icons.
 */
#pragma once
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"
#include "utils/scene/PooledElements.h"

class PresentationContext;
class StateMachineComponent;
struct OfferSpecialPackDefinition;

class ShopRewardItemIconsElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Icon;

  // Takes the name of a sprite, which the asset manager looks up.
  void Init(const std::string& customIcon);
  void Init(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopRewardItemIconsElementBehaviour, (), (Icon), (), ())
};

/// An icon for each kind of item that is no article; for a pack of articles only, the pack's picture.
class ShopRewardItemIconsPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<ShopRewardItemIconsElementBehaviour> ItemIconElementPrefab;
  engine::Ref<engine::Transform> Root1Item;
  engine::Ref<engine::Transform> Root2Items;
  engine::Ref<engine::Transform> Root3andMoreItems;
  engine::Ref<StateMachineComponent> IconsCountStateMachine;
  // These names are passed to the state machine as they are, so they must match its states.
  std::string State1Icon = "1_Icon";
  std::string State2Icons = "2_Icons";
  std::string State3AndMoreIcons = "3andMore_Icons";

  void Init(const OfferSpecialPackDefinition& pack);
  // Init calls this first, so a panel can be filled again without it.
  void Cleanup() { _elements.ReturnAll(); }

 private:
  /// Shows the root for so many icons.
  engine::Ref<engine::Transform> ShowRootFor(std::size_t count);

  PooledElements _elements;

  BOOST_DESCRIBE_CLASS(ShopRewardItemIconsPanelBehaviour, (),
                       (ItemIconElementPrefab, Root1Item, Root2Items, Root3andMoreItems, IconsCountStateMachine,
                        State1Icon, State2Icons, State3AndMoreIcons),
                       (), ())
};
