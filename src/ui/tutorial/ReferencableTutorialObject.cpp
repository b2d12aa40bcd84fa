/*
 * Turns the target set on a tutorial action into a scene object. Game objects are looked up by id
 * through the screens and managers, while marked objects are filtered, sorted and picked by
 * position. Follow builds on this lookup for callers that ask repeatedly and must cope with
 * targets that come and go.
 */
#include "ui/tutorial/ReferencableTutorialObject.h"

#include "app/presentation/CityManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/screens/ScreenManager.h"
#include "ui/shop2019/ShopPopup2019Behaviour.h"
#include "utils/collections/ListExtensions.h"
#include "world/localmap/LocalMapLocationBehaviour.h"
#include "world/localmap/LocalMapWorldScreenBehaviour.h"
#include "world/station/FactoriesManagerBehaviour.h"
#include "world/station/StationWorldScreenBehaviour.h"

namespace {

// Carries an empty reference over as an empty object, so a failed lookup does not become a null
// access.
template <class Part>
engine::Ref<engine::SceneObject> ObjectOf(const engine::Ref<Part>& part) {
  return part ? &part->Object() : nullptr;
}

}  // namespace

engine::Ref<engine::SceneObject> ReferencableTutorialObject::GetReferencedObject(
    const PresentationContext& context) const {
  // A lambda, so that the map screen is asked for only by the two cases that need it.
  const auto map = [&] { return context.ScreenManager->GetSpecificScreen<LocalMapWorldScreenBehaviour>(); };
  switch (InteractionFilter) {
    case InteractionFilterType::Custom:
    // Both use the same search; Candidates chooses the order by looking at the filter again.
    case InteractionFilterType::CustomWithSiblingIndex: return FindCustomGameObject();
    case InteractionFilterType::CustomWithoutFallback: return GetCustomGameObject();
    case InteractionFilterType::StationBuilding: return ObjectOf(map()->GetTransformOfStationBuildingInActiveRegion());
    case InteractionFilterType::Location: return ObjectOf(map()->GetLocationByLocationIdInActiveRegion(TargetId));
    case InteractionFilterType::Factory:
      return ObjectOf(
          context.ScreenManager->GetSpecificScreen<StationWorldScreenBehaviour>()->FactoriesManager()->GetTransform(
              TargetId));
    case InteractionFilterType::ShopElement:
      return context.PopupManager->Get<ShopPopup2019Behaviour>()->FindShopElementById(TargetId);
    case InteractionFilterType::CityShopElement: return context.CityManager->FindShopObjectForTutorialById(TargetId);
  }
  // Reached only by a value outside the enum, since each named case returns.
  throw std::out_of_range("InteractionFilter");
}

engine::Ref<engine::SceneObject> ReferencableTutorialObject::Follow(const engine::Ref<engine::SceneObject>& known,
                                                                    const PresentationContext& context) const {
  // A hidden object counts as gone, and the lookup starts again.
  if (known && known->IsActive()) return known;
  try {
    const engine::Ref<engine::SceneObject> found = GetReferencedObject(context);
    // The lookup for game ids does not check activity here, so a hidden result is turned into
    // none.
    return found && found->IsActive() ? found : nullptr;
  } catch (const engine::NullReference&) {
    return {};  // what holds it is not there
  }
}

// The active marked objects in the order that TargetId counts. Hidden ones drop out first and so
// shift the places: with the first of three hidden, TargetId 0 means the second.
std::vector<engine::Ref<engine::SceneObject>> ReferencableTutorialObject::Candidates() const {
  if (!CustomGameObject.HasValue()) return {};
  std::vector<engine::Ref<engine::SceneObject>> candidates = CustomGameObject.Values();
  std::erase_if(candidates, [](const auto& object) { return !object->IsActive(); });
  if (InteractionFilter == InteractionFilterType::CustomWithSiblingIndex) {
    // Objects under different parents can share an index; the stable sort leaves those in their
    // given order.
    std::ranges::stable_sort(candidates, {}, [](const auto& object) { return object->SiblingIndex(); });
  } else {
    std::ranges::stable_sort(candidates, {}, [](const auto& object) {
      const engine::Vector3 position = object->GetTransform().Position();
      // Top to bottom, then left to right. Objects at (50, 200), (0, 100) and (10, 200) get the
      // keys (-200, 50), (-100, 0) and (-200, 10), and so come out as (10, 200), (50, 200), (0,
      // 100).
      return std::pair(-position.y, position.x);
    });
  }
  return candidates;
}

engine::Ref<engine::SceneObject> ReferencableTutorialObject::GetCustomGameObject() const {
  const std::vector<engine::Ref<engine::SceneObject>> candidates = Candidates();
  return ListExtensions::IsWithinBounds(candidates, TargetId) ? candidates[TargetId] : nullptr;
}

// Prefers the exact place and otherwise takes the first candidate: with three candidates, TargetId
// 5 gives the one at place 0 and logs an error. With no active candidate it returns none, without
// logging.
engine::Ref<engine::SceneObject> ReferencableTutorialObject::FindCustomGameObject() const {
  if (const engine::Ref<engine::SceneObject> target = GetCustomGameObject()) return target;
  const std::vector<engine::Ref<engine::SceneObject>> candidates = Candidates();
  if (candidates.empty()) return {};
  Log::Error("TargetId was out of range. Returning first result: '" + candidates.front()->Name + "'",
             "ReferencableTutorialObject");
  return candidates.front();
}
