#pragma once
#include "model/values/RewardVO.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct GiftSessionData;

/// A reward that is still to be claimed; only its button closes it.
class ClaimGiftPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<ArticleItemBehaviour> ArticleItemPrefab;
  engine::Ref<engine::Transform> ArticlesContainer;
  engine::Ref<engine::Button> ClaimButton;
  engine::Ref<engine::Text> DescriptionText;
  /// The list ends once it holds more than these.
  std::int32_t MaxItems = 20;

  void Init(const RewardVO& reward, const std::string& description, engine::Delegate<> onClaimed);
  void Init(const GiftSessionData& gift);
  void OnBackButtonPressed() override {}

  BOOST_DESCRIBE_CLASS(ClaimGiftPopupBehaviour, (GamePopupBehaviour),
                       (ArticleItemPrefab, ArticlesContainer, ClaimButton, DescriptionText, MaxItems), (), ())
};
