#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/values/RewardVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Thanks the player who went to rate. Its argument is the RewardVO that was granted.
class RateBoxRewardPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Image> MaterialImage;
  engine::Ref<engine::Text> MaterialCount;

  void OnOpenPopup(const PopupArgs& args) override;
  void Init(const RewardVO& reward);

  BOOST_DESCRIBE_CLASS(RateBoxRewardPopupBehaviour, (GamePopupBehaviour), (MaterialImage, MaterialCount), (), ())
};
