/*
 * Widgets of the turntable screen: the list of articles received and the list of containers still
 * waiting. The container list draws one element per container type, with separators between them,
 * and redraws itself on the model's events for containers received or removed. It reads the
 * containers from the turntable handed to Init, which therefore comes before Show.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/shop/ContainerModel.h"
#include "ui/framework/screens/UIScreenBehaviour.h"

class TurntableArticleMarkerBehaviour;
class TurntablePrefabBehaviour;

/// Has no panels of its own: the popups bring them.
class TurntableUIScreenBehaviour : public UIScreenBehaviour {
  BOOST_DESCRIBE_CLASS(TurntableUIScreenBehaviour, (UIScreenBehaviour), (), (), ())
};

/// The articles that a container has given.
class TurntableArticlesPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  // Both the parent of the markers and the object that is switched on and off.
  engine::Ref<engine::SceneObject> ArticlesList;
  engine::Ref<TurntableArticleMarkerBehaviour> ArticleMarker;

  void Show(const std::vector<ArticleVO>& articles);
  void Hide() { ArticlesList->SetActive(false); }

 private:
  std::vector<engine::Ref<TurntableArticleMarkerBehaviour>> _markers;

  BOOST_DESCRIBE_CLASS(TurntableArticlesPanelBehaviour, (), (ArticlesList, ArticleMarker), (), ())
};

class TurntableUIContainerListElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> ContainerImage;
  engine::Ref<engine::Text> CountText;

  // Takes the id of a container type, not of a single container, and the count to print beside its
  // picture.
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
  // The event's content is not used: a change in either direction rebuilds the list from the
  // turntable's current containers.
  void OnContainerReceived(const ContainerModel::OnContainerReceived&) { UpdateVisuals(); }
  void OnContainerRemoved(const ContainerModel::OnContainerRemoved&) { UpdateVisuals(); }

  engine::Ref<TurntablePrefabBehaviour> _turntable;
  // What Show and Hide last asked for.
  bool _shouldBeVisible = true;

  BOOST_DESCRIBE_CLASS(TurntableUIContainerListBehaviour, (),
                       (ElementPrefab, SeparatorPrefab, Panel, ListElementsParent), (), ())
};
