#pragma once
#include "model/values/MissingArticlesVO.h"
#include "ui/framework/game/dialogs/ConfirmationPopupBehaviour.h"

class ArticleItemBehaviour;

/// A question about a list of articles: mostly whether to buy what is missing for gems. An empty key hides its part.
class ConfirmArticlesPopupBehaviour : public QuestionPopupBehaviour {
 public:
  engine::Ref<engine::Text> HeaderText;
  engine::Ref<engine::Text> MoreInfoText;
  engine::Ref<engine::SceneObject> ArticlesParent;
  /// The caption of the list.
  engine::Ref<engine::SceneObject> Articles;
  engine::Ref<engine::SceneObject> MoreInfoPanel;
  engine::Ref<engine::SceneObject> GemsPanel;
  engine::Ref<engine::SceneObject> ConfirmPanel;
  engine::Ref<engine::Button> GemsButton;
  engine::Ref<engine::Button> ConfirmButton;
  engine::Ref<ArticleItemBehaviour> ArticlePrefab;

  void Awake() override;

  void Show(const std::string& headerLoca, const std::string& moreInfoLoca, const std::string& confirmBtnLoca,
            const std::vector<ArticleVO>& articles, ArticleVO price, engine::Delegate<> confirmAction,
            engine::Delegate<> cancelAction, bool showArticles);
  void Show(const std::string& headerLoca, const std::string& moreInfoLoca, const std::string& confirmBtnLoca,
            const std::vector<ArticleVO>& articles, engine::Delegate<> confirmAction);
  /// Leads to the shop instead when the gems are missing too.
  void Show(const MissingArticlesVO& missingArticles, engine::Delegate<> confirmAction,
            engine::Delegate<> cancelAction = {});
  void ShowGoToShop(ArticleVO missingGems, engine::Delegate<> confirmAction, const std::string& headerLocaKey);

  void OnConfirm() override;

 private:
  void SetArticles(const std::vector<ArticleVO>& articles);

  std::optional<ArticleVO> _gemPriceOfMissing;

  BOOST_DESCRIBE_CLASS(ConfirmArticlesPopupBehaviour, (QuestionPopupBehaviour),
                       (HeaderText, MoreInfoText, ArticlesParent, Articles, MoreInfoPanel, GemsPanel, ConfirmPanel,
                        GemsButton, ConfirmButton, ArticlePrefab),
                       (), ())
};
