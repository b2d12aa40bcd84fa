#pragma once
#include "engine/ui/ScrollView.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class ButtonBehaviour;
class DepotTrainItemBehaviour;
class LayoutSizeFitter;
class ListAnimatorBehaviour;
class SummaryItemBehaviour;

/// All that the received containers hold, opened or not, to be collected at once; only its button closes it.
class SummaryPopupBehaviour : public GamePopupBehaviour {
 public:
  /// The action runs when it closes.
  void Init(engine::Delegate<> onCollect);
  void OnClose() override;
  void OnBackButtonPressed() override {}

 private:
  static constexpr double FlightHeadStart = 0.5;

  void ShowTrains();
  void ShowItems();
  void OnCollectClicked();
  /// The middle of the screen for one that is scrolled out of view.
  engine::Vector3 FlightStartOf(const SummaryItemBehaviour& element) const;

  engine::Ref<engine::RectTransform> _itemsParent;
  engine::Ref<engine::ScrollView> _scrollRect;
  engine::Ref<DepotTrainItemBehaviour> _trainItemPrefab;
  engine::Ref<SummaryItemBehaviour> _itemPrefab;
  engine::Ref<LayoutSizeFitter> _mainSizeFitter;
  engine::Ref<ButtonBehaviour> _collectButton;
  engine::Ref<ListAnimatorBehaviour> _listAnimator;

  std::vector<engine::Ref<SummaryItemBehaviour>> _partElements;
  engine::Delegate<> _onCollect;

  BOOST_DESCRIBE_CLASS(SummaryPopupBehaviour, (GamePopupBehaviour), (), (),
                       (_itemsParent, _scrollRect, _trainItemPrefab, _itemPrefab, _mainSizeFitter, _collectButton,
                        _listAnimator))
};
