#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/DefinitionBase.h"

class PresentationContext;
struct ArticleDefinition;

/// An article that a region's destination gives. A tap leads there.
class GlobalMapArticleBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked);

 protected:
  engine::Ref<engine::Image> ArticleImage;
  engine::Ref<engine::Material> LockedMaterial;

 private:
  void OnClick();

  engine::Ref<engine::Button> ArticleButton;
  Row<ArticleDefinition> _definition;
  std::int32_t _regionId = 0;
  bool _isLocked = false;
  BOOST_DESCRIBE_CLASS(GlobalMapArticleBehaviour, (), (), (ArticleImage, LockedMaterial), (ArticleButton))
};

/// That of a destination which takes only so many trains: used up, it fills again over a grey picture.
class GlobalMapLimitedArticleBehaviour : public GlobalMapArticleBehaviour {
 public:
  void Init(const Row<ArticleDefinition>& definition, std::int32_t regionId, bool isLocked, bool isAvailable,
            float fillAmount);

 private:
  engine::Ref<engine::Image> ArticleImageFill;
  BOOST_DESCRIBE_CLASS(GlobalMapLimitedArticleBehaviour, (GlobalMapArticleBehaviour), (), (), (ArticleImageFill))
};
