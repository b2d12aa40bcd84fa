#pragma once
#include "app/presentation/PresentationContext.h"
#include "framework/application/VornethBehavior.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/texts/ImageTextPair.h"
#include "utils/scene/ObjectPool.h"

class ArticleAnimatorTargetBehaviour;

/// The stock of one of the event's currencies; what is collected of it flies here.
class EventPopupArticleCounterPanelBehaviour : public VornethBehavior<PresentationContext>, public IPoolable {
 public:
  ImageTextPair Article;
  engine::Ref<ArticleAnimatorTargetBehaviour> AnimatorTarget;

  void Init(std::int32_t articleId);
  /// With this amount, until the stock changes.
  void Init(ArticleVO article);
  void SetActive(bool active) { Object().SetActive(active); }

  void Awake() override { OnRetrieveFromPool(); }
  void OnRetrieveFromPool() override;
  void OnReturnToPool() override;

 private:
  void OnArticleChanged(const WarehouseModel::OnArticleChanged& event);

  std::int32_t _targetArticleId = 0;

  BOOST_DESCRIBE_CLASS(EventPopupArticleCounterPanelBehaviour, (), (Article, AnimatorTarget), (), ())
};
