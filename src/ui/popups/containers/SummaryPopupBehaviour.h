#pragma once
#include "model/values/ItemVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class ButtonBehaviour;
class DepotTrainItemBehaviour;
class LayoutSizeFitter;
class ListAnimatorBehaviour;

/// An item of the summary, in the colour of its rarity.
class SummaryItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ItemVO& item);
  const ItemVO& Item() const { return _item; }

  /// All but the rarer train parts count as common.
  static std::int32_t GetRarity(std::int32_t articleId);

 private:
  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::Text> _amountText;
  engine::Ref<engine::Image> _itemImage;
  engine::Ref<engine::Image> _backgroundImage;
  engine::Ref<engine::Image> _footerImage;
  ItemVO _item;

  BOOST_DESCRIBE_CLASS(SummaryItemBehaviour, (), (), (),
                       (_nameText, _amountText, _itemImage, _backgroundImage, _footerImage))
};

/// All that the received containers hold, opened or not, to be collected at once.
class SummaryPopupBehaviour : public GamePopupBehaviour {
 public:
  /// The action runs when it closes, collected or not.
  void Init(engine::Delegate<> onCollect);
  void OnClose() override;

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
