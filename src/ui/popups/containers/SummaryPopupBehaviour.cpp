/*
 * Sums up the turntable's pending containers in one list, trains first and then the other items,
 * and claims them all with one button. Init has to come first: it gives the elements of an earlier
 * showing back to their pools and fills the list anew. A tap on the button removes the containers
 * through a command, lets the items fly off and closes the popup, and the closing runs the action
 * that was given to Init.
 */
#include "ui/popups/containers/SummaryPopupBehaviour.h"

#include "app/effects/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/presentation/TrainPresenter.h"
#include "app/presentation/TurntablePresenter.h"
#include "engine/frame/Screen.h"
#include "model/values/ItemVO.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/layout/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/popups/containers/SummaryItemBehaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "utils/collections/CollectionDictionary.h"
#include "utils/scene/ObjectPool.h"

void SummaryPopupBehaviour::Init(engine::Delegate<> onCollect) {
  _onCollect = std::move(onCollect);
  _collectButton->Init(ButtonStyle::ImportantLarge, engine::Bind<&SummaryPopupBehaviour::OnCollectClicked>(this));
  ObjectPool::ReturnChildrenInstancesToPool(*_itemsParent, _trainItemPrefab);
  // The vector is emptied in the same step, because ShowItems appends to it and OnCollectClicked
  // would otherwise animate elements of an earlier showing.
  ObjectPool::ReturnInstancesToPool(std::exchange(_partElements, {}), _itemPrefab);
  ShowTrains();
  ShowItems();
  _mainSizeFitter->RecalculateSize();
  _scrollRect->SetNormalizedPosition(engine::Vertical, 1);
  _listAnimator->FadeIn();
}

void SummaryPopupBehaviour::ShowTrains() {
  ListDictionary<CompositeTrainId, Shared<TrainData>> groups;
  for (const ContainerVO& container : Context()->TurntablePresenter->PendingContainers()) {
    const auto train =
        container.Train ? Context()->GetModel<ITrainModel>()->GetById(container.Train->InstanceId) : nullptr;
    if (!train) continue;
    // In place of power and ownership: the level orders them, and new trains come first.
    groups.Add({train->Definition->Id, train->Definition->Rarity, train->InstanceLevel(), train->IsNew}, train);
  }
  std::vector<CompositeTrainId> kinds;
  std::ranges::copy(groups.Keys(), std::back_inserter(kinds));
  std::ranges::stable_sort(kinds, [](const auto& a, const auto& b) { return a.CompareTo(b) < 0; });
  for (const CompositeTrainId& kind : kinds) {
    const TrainList& trains = groups.Get(kind);
    ObjectPool::RetrieveInstanceFromPool(*_itemsParent, _trainItemPrefab)
        .Init(trains.front()->Definition, trains, {}, {}, false);
  }
}

void SummaryPopupBehaviour::ShowItems() {
  std::vector<ItemVO> items;
  for (const ContainerVO& container : Context()->TurntablePresenter->PendingContainers()) {
    if (container.Train) continue;
    for (const ItemVO& item : container.Reward) {
      // Both sides are compared with their amount set to 0, so the same item from two containers
      // meets in one entry: 5 and 3 of it show as 8.
      const auto known =
          std::ranges::find(items, item.WithAmount(0), [](const ItemVO& sum) { return sum.WithAmount(0); });
      if (known == items.end()) {
        items.push_back(item);
      } else {
        *known = *known + item;
      }
    }
  }
  std::ranges::stable_sort(items, {}, &ItemVO::Value);
  for (const ItemVO& item : items) {
    _partElements.emplace_back(&ObjectPool::RetrieveInstanceFromPool(*_itemsParent, _itemPrefab))->Init(item);
  }
}

void SummaryPopupBehaviour::OnCollectClicked() {
  // The popup stays open during the flight, so a second tap must not send the command again.
  _collectButton->Disable();
  Context()->ProcessCommand(RemoveAllContainersInput{});
  TriggerEventAsync(ContainerModel::OnContainersClaimed{});
  if (_partElements.empty()) return OnClosePopup();

  // The items are read from the elements, as the containers they came from were removed above.
  for (const auto& element : _partElements) {
    const ArticleVO article = element->Item().ToArticle();
    if (article.IsValid()) Context()->ArticleAnimatorManager->AnimateCollect(article, FlightStartOf(*element));
  }
  ScheduleOnce<&SummaryPopupBehaviour::OnClosePopup>(FlightHeadStart);
}

engine::Vector3 SummaryPopupBehaviour::FlightStartOf(const SummaryItemBehaviour& element) const {
  const engine::Vector3 place = element.GetTransform().Position();
  if (engine::Contains(*_scrollRect->Viewport, engine::Vector2(place))) return place;
  return {engine::Screen::Width() / 2.f, engine::Screen::Height() / 2.f, 0};
}

void SummaryPopupBehaviour::OnClose() {
  // A close before the head start is over would leave the scheduled call behind.
  Unschedule<&SummaryPopupBehaviour::OnClosePopup>();
  std::exchange(_onCollect, {})();
}
