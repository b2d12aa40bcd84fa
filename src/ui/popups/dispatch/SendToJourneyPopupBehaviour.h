/*
 * Declares the expedition popup, which adds a collect button, a reward item and a lock check to
 * the job popup it extends.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/popups/dispatch/SendToJobPopupBase.h"

class ArticleItemBehaviour;
class JobArticleConversionBehaviour;

/// A single expedition: one train takes goods far away and brings others home.
class SendToJourneyPopupBehaviour : public SendToJobPopupBase {
 public:
  void Update() override;

 private:
  void Refresh() override;
  // A visible collect button fills the strip too, even with no trains to show.
  bool IsStripFull() const override;
  void OnCollectFinishedJob();

  engine::Ref<engine::Button> CollectButton;
  engine::Ref<ArticleItemBehaviour> CollectableItem;
  engine::Ref<JobArticleConversionBehaviour> ArticleConversionItem;
  engine::Ref<engine::Text> LocationTitleText;
  // The lock state last seen; Update compares against it.
  bool _isLocked = false;
  BOOST_DESCRIBE_CLASS(SendToJourneyPopupBehaviour, (SendToJobPopupBase), (), (),
                       (CollectButton, CollectableItem, ArticleConversionItem, LocationTitleText))
};
