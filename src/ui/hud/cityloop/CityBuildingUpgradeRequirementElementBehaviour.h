#pragma once
#include "framework/application/VornethBehavior.h"
#include "model/values/ArticleVO.h"
#include "ui/framework/texts/ImageTextPair.h"

class PresentationContext;

/// One article of a task: held over needed, as of the time it was set.
class CityBuildingUpgradeRequirementElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  ImageTextPair IconAndText;
  engine::Color RedText;
  engine::Ref<engine::SceneObject> CheckMark;  ///< optional

  void Init(ArticleVO requiredArticle);
  void Set(ArticleVO requiredArticle, std::int32_t currentAmount);

  BOOST_DESCRIBE_CLASS(CityBuildingUpgradeRequirementElementBehaviour, (), (IconAndText, RedText, CheckMark), (), ())
};
