/*
 * A list of waiting containers grouped by type, and the element that shows one type with its
 * count. Init supplies the turntable, Show and Hide switch the list and its event handling, and
 * each event leads to a full rebuild.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/ContainerModel.h"

class PresentationContext;
class TurntablePrefabBehaviour;

class TurntableUIContainerListElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> ContainerImage;
  engine::Ref<engine::Text> CountText;

  void Init(std::int32_t containerType, std::int32_t containersCount);

  BOOST_DESCRIBE_CLASS(TurntableUIContainerListElementBehaviour, (), (ContainerImage, CountText), (), ())
};

/// The containers that wait for their turn, counted by type.
class TurntableUIContainerListBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<TurntableUIContainerListElementBehaviour> ElementPrefab;
  engine::Ref<engine::SceneObject> SeparatorPrefab;
  engine::Ref<engine::SceneObject> Panel;
  engine::Ref<engine::Transform> ListElementsParent;

  void Init(TurntablePrefabBehaviour& turntable);
  void Show();
  void Hide();

 private:
  void UpdateVisuals();
  // Combines the wish of Show or Hide with the turntable's state, so a list that is wanted still
  // stays hidden when no container is next.
  void RefreshVisibility();
  void OnContainerReceived(const ContainerModel::OnContainerReceived&) { UpdateVisuals(); }
  void OnContainerRemoved(const ContainerModel::OnContainerRemoved&) { UpdateVisuals(); }

  // Has to be set by Init before Show or Hide, since both read it while rebuilding.
  engine::Ref<TurntablePrefabBehaviour> _turntable;
  bool _shouldBeVisible = true;

  BOOST_DESCRIBE_CLASS(TurntableUIContainerListBehaviour, (),
                       (ElementPrefab, SeparatorPrefab, Panel, ListElementsParent), (), ())
};
