#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/warehouse/WarehouseModel.h"

/// An article that something needs: the stock over the need, and a tick when it is enough.
class RequiredArticleElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Without `showArticleInfo` taps go through it.
  void Init(const ArticleVO& requiredArticle, bool showArticleInfo);

 private:
  void UpdateUiElements();
  void OnArticleChanged(const WarehouseModel::OnArticleChanged& event);
  void ShowArticleInfo();

  engine::Ref<engine::Button> MainButton;  ///< none: the one on its own object
  engine::Ref<engine::Image> ArticleImage, TickImage;
  engine::Ref<engine::Text> ProgressText;
  engine::Color RegularColor{1, 1, 1, 1};
  engine::Color TickedColor{1, 1, 1, 0.5f};
  engine::Color MissingColor{1, 0, 0, 1};
  bool showTickWhenReady = true;
  ArticleVO _requiredArticle;
  BOOST_DESCRIBE_CLASS(RequiredArticleElementBehaviour, (), (), (),
                       (MainButton, ArticleImage, TickImage, ProgressText, RegularColor, TickedColor, MissingColor,
                        showTickWhenReady))
};

/// A place of the warehouse's grid: one stocked article, or empty.
class ArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// None: empty. A tap on a read-only one only explains the article.
  void Init(const ArticleData* articleData, bool readOnlyArticle);
  /// With the stock as it is now.
  void Refresh();
  void Awake() override;

 private:
  void OnClick();

  engine::Ref<engine::Button> SelfButton;
  engine::Ref<engine::Image> Image, Background;
  engine::Ref<engine::Text> ArticleName, ArticleValue;
  engine::Ref<engine::SceneObject> EmptyArticle, NormalArticle;
  Row<ArticleDefinition> _article;
  bool _readOnlyArticle = false;
  BOOST_DESCRIBE_CLASS(ArticleBehaviour, (), (), (),
                       (SelfButton, Image, Background, ArticleName, ArticleValue, EmptyArticle, NormalArticle))
};
