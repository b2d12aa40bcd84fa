#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;

/// One article of a price, in another colour when the player has too little.
class CityShopPriceArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  virtual void Init(const ArticleVO& article);

 protected:
  void Show(const engine::Ref<engine::Sprite>& icon, std::int32_t amount, bool isEnough);

  ImageTextPair ImageAndText;
  engine::Color NotEnoughArticlesColor{1, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(CityShopPriceArticleBehaviour, (), (), (ImageAndText, NotEnoughArticlesColor), ())
};
