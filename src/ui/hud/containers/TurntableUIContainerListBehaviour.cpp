/*
 * Draws the containers waiting at the turntable as one element per type with its count. Show and
 * Hide record the wish and rebuild the list, and between them each container event rebuilds it
 * again. The panel is visible only if it is wanted and the turntable has a next container.
 */
#include "ui/hud/containers/TurntableUIContainerListBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "model/definitions/ContainerDefinition.h"
#include "utils/collections/ArrayUtils.h"
#include "utils/scene/TransformExtensions.h"
#include "world/turntable/TurntablePrefabBehaviour.h"

void TurntableUIContainerListElementBehaviour::Init(std::int32_t containerType, std::int32_t containersCount) {
  ContainerImage->Sprite = Context()->AssetManager->GetSprite(
      Context()->Definitions().Get<ContainerTypeDefinition>(containerType)->SpriteId);
  CountText->Value = fmt::format("{}x", containersCount);
}

void TurntableUIContainerListBehaviour::Init(TurntablePrefabBehaviour& turntable) { _turntable = &turntable; }

void TurntableUIContainerListBehaviour::Show() {
  _shouldBeVisible = true;
  UpdateVisuals();
  // Events are followed only while the list is shown; Hide undoes both registrations.
  RegisterEvent<&TurntableUIContainerListBehaviour::OnContainerReceived>();
  RegisterEvent<&TurntableUIContainerListBehaviour::OnContainerRemoved>();
}

void TurntableUIContainerListBehaviour::Hide() {
  _shouldBeVisible = false;
  UpdateVisuals();
  UnregisterEvent<&TurntableUIContainerListBehaviour::OnContainerReceived>();
  UnregisterEvent<&TurntableUIContainerListBehaviour::OnContainerRemoved>();
}

void TurntableUIContainerListBehaviour::RefreshVisibility() {
  Panel->SetActive(_shouldBeVisible && _turntable->IsNextContainer());
}

void TurntableUIContainerListBehaviour::UpdateVisuals() {
  Log::Warning(fmt::format("Containers changed (Count: {})", _turntable->ContainersCount()), "ContainerList");
  // The list is built anew each time, so the old elements and separators have to go first.
  TransformExtensions::DestroyChildren(*ListElementsParent);
  RefreshVisibility();

  std::vector<Row<ContainerTypeDefinition>> types;
  for (const ContainerVO& container : _turntable->Containers()) {
    // A container whose definition is not found is left out of the counts.
    if (const auto definition = Context()->Definitions().Find<ContainerDefinition>(container.ContainerId)) {
      types.push_back(definition->ContainerTypeId());
    }
  }
  // Containers of types A, B, A become two groups, A with 2 and B with 1.
  auto groups =
      ArrayUtils::GenerateUniqueWithCounts(types, [](const auto& a, const auto& b) { return a->Id == b->Id; });
  // Lowest priority value first; groups of equal priority keep their order.
  std::ranges::stable_sort(groups, {}, [](const auto& group) { return group.Item->Priority; });
  for (const auto& group : groups) {
    // A separator goes before each group but the first, so three groups get two.
    if (&group != &groups.front()) engine::Instantiate(*SeparatorPrefab, &ListElementsParent->Object());
    engine::Instantiate(ElementPrefab, &ListElementsParent->Object()).Init(group.Item->Id, group.Count);
  }
}
