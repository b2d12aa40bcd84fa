#pragma once
#include "model/values/RewardVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/texts/ImageTextPair.h"

/// One kind of item of a pack.
class PackReceivedItemElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair ImageText;

  void Init(const ItemVO& item, std::int32_t count);
  /// Only an article flies.
  void StartCollectArticleAnimation() const;

 private:
  std::optional<ArticleVO> _article;

  BOOST_DESCRIBE_CLASS(PackReceivedItemElementBehaviour, (), (ImageText), (), ())
};

/// What a pack held, by kinds; its articles fly to their counters when it closes.
class PackReceivedPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Transform> ItemElementsParent;
  engine::Ref<PackReceivedItemElementBehaviour> ItemElementPrefab;

  void Init(const RewardVO& reward);
  void OnClose() override;

 private:
  /// The steps of an event's tracks are shown as one item.
  void FilterMilestones(std::vector<ItemVO>& items) const;

  BOOST_DESCRIBE_CLASS(PackReceivedPopupBehaviour, (GamePopupBehaviour), (ItemElementsParent, ItemElementPrefab), (),
                       ())
};
