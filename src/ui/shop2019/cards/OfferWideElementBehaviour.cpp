/*
 * Gives derived cards the steps to fill a wide offer card from a reward and to switch its button
 * and overlays. GetPowerRegionAndEra sums up the leading container in three numbers, and
 * CreateRewardIcons turns each nonzero one into a small element before it adds the articles. Big
 * icons and small elements are both taken from the shared pool _elements and placed under the
 * roots of the card. The derived card decides when each step runs.
 */
#include "ui/shop2019/cards/OfferWideElementBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/ContainerDefinition.h"
#include "model/definitions/Definitions.h"
#include "ui/shop/offers/OfferContents.h"
#include "ui/shop/offers/OfferDisplay.h"

void OfferWideElementBehaviour::UpdateImageColors(const engine::Color& color) {
  OfferDisplay::Tint(ColorableImages, color);
}

// Both overlay methods set Interactable outright, so the one called last decides whether the
// button responds.
void OfferWideElementBehaviour::ShowProcessingOverlay(bool enable, bool showText) {
  ProcessingOverlay->Show(enable, showText);
  MainBuyButton->Interactable = !enable;
}

void OfferWideElementBehaviour::ShowSoldOutOverlay(bool enable) {
  SoldOutOverlay->SetActive(enable);
  MainBuyButton->Interactable = !enable;
  OfferDisplay::SetText(SeeOfferButtonText, LocalizationProvider::Translate(enable ? "GUI359" : "GUI645"));
}

void OfferWideElementBehaviour::SetAvailabilityCount(std::int32_t remaining, bool isInfinite) {
  AvailableCountText->Value = OfferDisplay::Availability(remaining, isInfinite);
}

// Looks at the first item only; later containers in the reward don't count. The empty check has to
// come before reward[0] is read, and each early return leaves all three traits at 0.
OfferWideElementBehaviour::TrainTraits OfferWideElementBehaviour::GetPowerRegionAndEra(const RewardVO& reward) {
  if (reward.IsEmpty() || reward[0].Id != ItemType::Container) return {};
  const auto container = Context()->Definitions().Get<ContainerDefinition>(reward[0].Value);
  if (!container->IsTrainOnlyContainer()) return {};
  // One id is kept, while none or several become 0: {4} gives 4, but {4, 7} and {} give 0.
  const auto only = [](const std::vector<std::int32_t>& ids) { return ids.size() == 1 ? ids.front() : 0; };
  return {container->Power, only(container->TrainRegions()), only(container->TrainEras())};
}

void OfferWideElementBehaviour::CreateBigIconsFromItems(const RewardVO& reward) {
  for (const auto& [item, count] : OfferContents::GroupByKind(reward)) {
    if (item.Id != ItemType::Container) continue;
    const auto container = Context()->Definitions().Get<ContainerDefinition>(item.Value);
    // A container with one possible train is shown as that train, without the count, and its
    // rarity joins the small elements in OfferPackElementsRoot. Reading front() relies on
    // HasUniqueTrain to mean that the list isn't empty.
    if (container->HasUniqueTrain()) {
      _elements.Take(BigIconElementsRoot, TrainIconElementPrefab).Init(container->SpecificTrains().front());
      _elements.Take(OfferPackElementsRoot, RarityElementPrefab).Init(container->SpecificTrains().front());
    } else {
      _elements.Take(BigIconElementsRoot, BigContainerElementPrefab).Init(item, count);
    }
  }
}

// A trait of 0 gets no element, so default traits leave just the articles. A reward of nothing but
// articles goes to the vertical root instead of the row.
void OfferWideElementBehaviour::CreateRewardIcons(const RewardVO& reward, const TrainTraits& traits) {
  if (traits.Region != 0) _elements.Take(OfferPackElementsRoot, RegionElementPrefab).Init(traits.Region);
  if (traits.Power != 0) _elements.Take(OfferPackElementsRoot, CapacityElementPrefab).Init(traits.Power);
  if (traits.Era != 0) _elements.Take(OfferPackElementsRoot, EraElementPrefab).Init(traits.Era);
  CreateArticleElements(reward,
                        reward.HasOnlyItems(ItemType::Article) ? OfferPackElementsVerticalRoot : OfferPackElementsRoot);
}

void OfferWideElementBehaviour::CreateArticleElements(const RewardVO& reward,
                                                      const engine::Ref<engine::Transform>& root) {
  // One article is enough to let the other items in as well. A container and an article give two
  // elements with ShowNonArticleElements and one without it, but a container alone gives none.
  if (!reward.HasItems(ItemType::Article)) return;
  for (const ItemVO& item : reward) {
    if (item.Id == ItemType::Article || ShowNonArticleElements) _elements.Take(root, ArticleElementPrefab).Init(item);
  }
}
