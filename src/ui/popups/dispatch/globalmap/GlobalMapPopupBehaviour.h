#pragma once
#include "engine/ui/ScrollView.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class GlobalMapCardBehaviour;

/// The regions, one card each, up to the first one beyond the game's highest level.
class GlobalMapPopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;

 private:
  void RefreshTrainsCount();
  void RefreshGlobalMapCards();

  engine::Ref<engine::Text> TrainsCountText;
  engine::Ref<GlobalMapCardBehaviour> GlobalMapCardBehaviourPrefab;
  engine::Ref<engine::RectTransform> CardsParent;
  engine::Ref<engine::ScrollView> ScrollRect;
  BOOST_DESCRIBE_CLASS(GlobalMapPopupBehaviour, (GamePopupBehaviour), (), (),
                       (TrainsCountText, GlobalMapCardBehaviourPrefab, CardsParent, ScrollRect))
};
