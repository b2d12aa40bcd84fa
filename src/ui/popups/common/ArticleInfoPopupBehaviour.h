#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

/// One article: how much the player has, and where more comes from. It opens with the article's id or its row.
class ArticleInfoPopupBehaviour : public GamePopupBehaviour {
 public:
  static void Open(std::int32_t articleId) { Context()->PopupManager->Open<ArticleInfoPopupBehaviour>({articleId}); }
  void OnOpenPopup(const PopupArgs& args) override;

 private:
  engine::Ref<engine::Text> HeaderText, ArticleText, InfoObtainText, InfoObtainText2, InfoObtainOtherText, InfoText;
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Button> NavigateButton, NavigateButton2;
  std::string UnlockedLocaKey, LockedLocaKey;
  BOOST_DESCRIBE_CLASS(ArticleInfoPopupBehaviour, (GamePopupBehaviour), (), (),
                       (HeaderText, ArticleText, InfoObtainText, InfoObtainText2, InfoObtainOtherText, InfoText,
                        ArticleImage, NavigateButton, NavigateButton2, UnlockedLocaKey, LockedLocaKey))
};
