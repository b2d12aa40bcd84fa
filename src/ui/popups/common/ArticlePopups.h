#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct ArticleDefinition;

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

/// The same for an article of the warehouse, with buttons that throw some of it away.
class ArticlePopupBehaviour : public GamePopupBehaviour {
 public:
  void OnOpenPopup(const PopupArgs& args) override;
  void Refresh();

 private:
  std::int32_t Stock() const;
  /// An amount of 0 switches the button off.
  void SetSellButton(const engine::Ref<engine::Button>& button, std::int32_t amount);
  void SellArticle(std::int32_t amount);

  engine::Ref<engine::Text> HeaderText, NavigateText, NavigateText2, NavigateTextOther, ArticleAmountText, SellTenText;
  std::vector<engine::Ref<engine::Image>> ArticleImages;
  engine::Ref<engine::Button> NavigateButton, NavigateButton2, SellOneButton, SellTenButton, SellAllButton;
  Row<ArticleDefinition> _articleDefinition;
  BOOST_DESCRIBE_CLASS(ArticlePopupBehaviour, (GamePopupBehaviour), (), (),
                       (HeaderText, NavigateText, NavigateText2, NavigateTextOther, ArticleAmountText, SellTenText,
                        ArticleImages, NavigateButton, NavigateButton2, SellOneButton, SellTenButton, SellAllButton))
};

/// Where city plans come from.
class CityPlansTooltipBehaviour : public GamePopupBehaviour {
 public:
  void Init();

 private:
  engine::Ref<engine::Text> TopMessage;
  std::string TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd;
  BOOST_DESCRIBE_CLASS(CityPlansTooltipBehaviour, (GamePopupBehaviour), (), (),
                       (TopMessage, TopMessageLoca, HighlightTagsBegin, HighlightTagsEnd))
};
