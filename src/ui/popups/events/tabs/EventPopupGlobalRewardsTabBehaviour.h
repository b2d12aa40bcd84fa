/*
 * Declares the community rewards tab: PostInit sets the track, HasContent depends on that track
 * alone, and Show draws it.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/events/MilestoneModel.h"
#include "ui/popups/events/EventPopupTab.h"

class GlobalRewardsScrollablePanelBehaviour;

/// The track that a whole community walks together.
class EventPopupGlobalRewardsTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<GlobalRewardsScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<engine::Text> DescriptionLabel;
  // Translation keys, not texts: the second is used once all rewards of the track are claimed, the
  // first until then.
  std::string DefaultDescriptionKey;
  std::string AllClaimedDescriptionKey;

  const char* Identifier() const override { return EventPopupTabs::GlobalRewards; }
  void Show() override;
  bool HasContent() const override { return static_cast<bool>(_globalProgress); }
  void SetReturnCallback(engine::Delegate<> callback) { _returnToPopupCallback = std::move(callback); }

 protected:
  void PostInit() override;

 private:
  void InitDescriptionText(const MilestoneData& track) const;

  // Stays null for an event without a community track, which is how HasContent tells.
  Shared<MilestoneData> _globalProgress;
  engine::Delegate<> _returnToPopupCallback;

  BOOST_DESCRIBE_CLASS(EventPopupGlobalRewardsTabBehaviour, (EventPopupTab),
                       (ScrollPanel, DescriptionLabel, DefaultDescriptionKey, AllClaimedDescriptionKey), (), ())
};
