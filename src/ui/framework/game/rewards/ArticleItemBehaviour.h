#pragma once
#include <string>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"

class PresentationContext;

/// One icon with its amount: an article, a price, or an item of a reward.
class ArticleItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> ArticleAmount;

  void Init(const ItemVO& item);
  void Init(ArticleVO article);
  void SetValues(const engine::Ref<engine::Sprite>& sprite, const std::string& text);
  /// Leaves a question mark.
  void Clear();

  BOOST_DESCRIBE_CLASS(ArticleItemBehaviour, (), (ArticleImage, ArticleAmount), (), ())
};

/// An article whose amount has a colour, such as red for what is missing.
class ArticleColorItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Text> ArticleAmount;

  void Init(ArticleVO article, engine::Color textColor);

  BOOST_DESCRIBE_CLASS(ArticleColorItemBehaviour, (), (ArticleImage, ArticleAmount), (), ())
};
