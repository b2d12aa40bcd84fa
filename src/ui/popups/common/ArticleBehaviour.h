#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/warehouse/WarehouseModel.h"

class PresentationContext;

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
