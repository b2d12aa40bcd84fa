#include "ui/popups/containers/SummaryPopupBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/presentation/TrainPresenter.h"
#include "app/presentation/TurntablePresenter.h"
#include "engine/frame/Screen.h"
#include "model/values/ItemVO.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/ButtonBehaviour.h"
#include "ui/framework/lists/LayoutSizeFitter.h"
#include "ui/framework/lists/ListAnimatorBehaviour.h"
#include "ui/popups/containers/SummaryItemBehaviour.h"
#include "ui/popups/depot/DepotTrainItemBehaviour.h"
#include "utils/scene/ObjectPool.h"

void SummaryPopupBehaviour::Init(engine::Delegate<> onCollect) {
  _onCollect = std::move(onCollect);
  _collectButton->Init("ImportantLarge", engine::Bind<&SummaryPopupBehaviour::OnCollectClicked>(this));
  ObjectPool::ReturnChildrenInstancesToPool(*_itemsParent, _trainItemPrefab);
  ObjectPool::ReturnInstancesToPool(std::exchange(_partElements, {}), _itemPrefab);
  ShowTrains();
  ShowItems();
  _mainSizeFitter->RecalculateSize();
  _scrollRect->SetNormalizedPosition(engine::Vertical, 1);
  _listAnimator->FadeIn();
}

void SummaryPopupBehaviour::ShowTrains() {
  struct Group {
    CompositeTrainId Id;  ///< orders by level, and new trains first
    TrainList Trains;
  };
  std::vector<Group> groups;
  for (const ContainerVO& container : Context()->TurntablePresenter->PendingContainers()) {
    const auto train =
        container.Train ? Context()->GetModel<ITrainModel>()->GetById(container.Train->InstanceId) : nullptr;
    if (!train) continue;
    const CompositeTrainId id{train->Definition->Id, train->Definition->Rarity, train->InstanceLevel(), train->IsNew};
    const auto known = std::ranges::find(groups, id, &Group::Id);
    (known != groups.end() ? *known : groups.emplace_back(Group{id, {}})).Trains.push_back(train);
  }
  std::ranges::stable_sort(groups, [](const Group& a, const Group& b) { return a.Id.CompareTo(b.Id) < 0; });
  for (const Group& group : groups) {
    ObjectPool::RetrieveInstanceFromPool(*_itemsParent, _trainItemPrefab)
        .Init(group.Trains.front()->Definition, group.Trains, {}, {}, false);
  }
}

void SummaryPopupBehaviour::ShowItems() {
  std::vector<ItemVO> items;
  for (const ContainerVO& container : Context()->TurntablePresenter->PendingContainers()) {
    if (container.Train) continue;
    for (const ItemVO& item : container.Reward) {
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
  _collectButton->Disable();
  Context()->ProcessCommand(RemoveAllContainersInput{});
  TriggerEventAsync(ContainerModel::OnContainersClaimed{});
  if (_partElements.empty()) return OnClosePopup();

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
  Unschedule<&SummaryPopupBehaviour::OnClosePopup>();
  std::exchange(_onCollect, {})();
}
