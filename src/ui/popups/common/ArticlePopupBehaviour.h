#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

struct ArticleDefinition;

/// An article of the warehouse: where more comes from, and buttons that throw some away. It opens with its row.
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
  engine::Ref<engine::Text> StorageAmount;
  std::vector<engine::Ref<engine::Image>> ArticleImages;
  engine::Ref<engine::Button> NavigateButton, NavigateButton2, SellOneButton, SellTenButton, SellAllButton;
  Row<ArticleDefinition> _articleDefinition;
  BOOST_DESCRIBE_CLASS(ArticlePopupBehaviour, (GamePopupBehaviour), (), (),
                       (HeaderText, NavigateText, NavigateText2, NavigateTextOther, ArticleAmountText, StorageAmount,
                        SellTenText, ArticleImages, NavigateButton, NavigateButton2, SellOneButton, SellTenButton,
                        SellAllButton))
};
