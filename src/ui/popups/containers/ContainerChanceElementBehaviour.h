/*
 * Declares the view of one container's chances, with Init as its entry point and its scene
 * references listed for reflection.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"

class PresentationContext;
class RarityDropChancePanelBehaviour;
struct ContainerDefinition;

/// One container in the shop's list of drop chances.
class ContainerChanceElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> ContainerType;
  engine::Ref<engine::Image> Icon;
  engine::Ref<RarityDropChancePanelBehaviour> Chances;
  /// The most train parts of each rarity.
  std::vector<engine::Ref<engine::Text>> PartsCounts;
  // Shown while the container has any train parts, hidden otherwise.
  std::vector<engine::Ref<engine::SceneObject>> WithParts;
  // The counterpart of WithParts, shown when there are no parts; it may be left unset.
  engine::Ref<engine::SceneObject> WithoutParts;

  void Init(const ContainerDefinition& containerDefinition);

 private:
  void RefreshPartAmounts(const ContainerDefinition& containerDefinition);

  BOOST_DESCRIBE_CLASS(ContainerChanceElementBehaviour, (),
                       (ContainerType, Icon, Chances, PartsCounts, WithParts, WithoutParts), (), ())
};
