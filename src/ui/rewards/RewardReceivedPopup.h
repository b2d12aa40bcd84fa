#pragma once
#include "model/values/RewardVO.h"
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Lists what the player has just been given, and closes by itself. Then the articles fly to their counters.
class RewardReceivedPopup : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> Header;
  engine::Ref<engine::Transform> ArticleParent;
  engine::Ref<ArticleItemBehaviour> ArticlePrefab;
  float AutoCloseAfterSeconds = 2.5f;

  /// With an empty reward it stays open.
  void Init(const std::string& mainText, const RewardVO& reward);
  void OnClose() override;

 private:
  engine::Routine AutoClose();

  struct Shown {
    ArticleVO Article;
    engine::Ref<ArticleItemBehaviour> Element;
  };
  std::vector<Shown> _shown;

  BOOST_DESCRIBE_CLASS(RewardReceivedPopup, (GamePopupBehaviour),
                       (Header, ArticleParent, ArticlePrefab, AutoCloseAfterSeconds), (), ())
};
