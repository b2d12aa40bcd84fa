#pragma once

#include <optional>

#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "model/values/IScheduled.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/widgets/ImageTextPair.h"
#include "utils/scene/ObjectPool.h"

class ArticleAnimatorTargetBehaviour;
struct PresentationDefinition;

/// Counts down to the end, and is only shown until then. New templates take ScheduledActivityPanelBehaviour.
class EventPopupRemainingTimePanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Text> CountDownText;

  /// May be none.
  void Init(const IScheduled* scheduled);
  void Update() override;

 private:
  std::optional<Availability> _scheduledData;

  BOOST_DESCRIBE_CLASS(EventPopupRemainingTimePanelBehaviour, (), (CountDownText), (), ())
};

/// Which help text of an event's presentation a button shows.
enum class DefinitionLoca {
  DoNotUse,
  EventInfoLocaKey,
  EventPassLocaKey,
  GlobalTeamsLocaKey,
  GlobalContributionLocaKey,
  ShopLocaKey
};
BOOST_DESCRIBE_ENUM(DefinitionLoca, DoNotUse, EventInfoLocaKey, EventPassLocaKey, GlobalTeamsLocaKey,
                    GlobalContributionLocaKey, ShopLocaKey)

/// Opens a help text: the event's own, else that of the template.
class EventPopupGlobalInfoButtonBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Button> MainButton;
  std::string TitleLoca;
  std::string BodyLoca;
  DefinitionLoca FromDefinition = DefinitionLoca::DoNotUse;

  /// May be none.
  void Init(const PresentationDefinition* presentation);
  void Start() override;

 private:
  std::string HelpKeyOf(const PresentationDefinition& presentation) const;

  bool _initialised = false;

  BOOST_DESCRIBE_CLASS(EventPopupGlobalInfoButtonBehaviour, (), (MainButton, TitleLoca, BodyLoca, FromDefinition), (),
                       ())
};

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
