#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/warehouse/WarehouseModel.h"

class PresentationContext;

/// An article that something needs: the stock over the need, and a tick when it is enough.
class RequiredArticleElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  /// Without `showArticleInfo` taps go through it.
  void Init(const ArticleVO& requiredArticle, bool showArticleInfo);
  void OnDestroy() override;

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
