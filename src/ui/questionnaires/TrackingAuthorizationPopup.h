#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// Explains tracking, in the words that the server chose, before the platform asks for consent.
class TrackingAuthorizationPopup : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Button> CloseButton;
  engine::Ref<engine::Button> YesButton;
  engine::Ref<engine::Button> NoButton;
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Text> InfoText;

  void OnOpenPopup(const PopupArgs& args) override;

 private:
  void Accept();
  void Postpone();

  BOOST_DESCRIBE_CLASS(TrackingAuthorizationPopup, (GamePopupBehaviour),
                       (CloseButton, YesButton, NoButton, TitleText, InfoText), (), ())
};
