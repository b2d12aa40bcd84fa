/*
 * Declares a rewards tab that rests on two shared objects: the track, which decides content and
 * notification, and the season, which supplies the panel and the text.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/events/MilestoneModel.h"
#include "model/goals/PrestigeModel.h"
#include "ui/framework/tabs/TabbedPopup.h"
#include "ui/popups/profile/prestige/PrestigeRewardsScrollablePanelBehaviour.h"

/// For a season with a single track.
class PrestigePopupRewardsTabBehaviour : public PopupTab {
 public:
  using PopupTab::Init;

  engine::Ref<PrestigeRewardsScrollablePanelBehaviour> ScrollPanel;
  engine::Ref<engine::Text> DescriptionText;
  std::string AllClaimedDescriptionKey;

  /// Without a track it has no content.
  void Init(Shared<MilestoneData> globalProgress, Shared<PrestigeData> prestigeData);
  void Show() override;
  void Close() override;
  bool HasContent() const override { return static_cast<bool>(_milestone); }
  int EvaluateNotification() const override;

 private:
  void SetDescription() const;
  // False without a track, so no id matches then.
  bool IsMatchingMilestone(std::int32_t id) const { return _milestone && _milestone->Id() == id; }
  void OnMilestoneCollected(const MilestoneModel::OnMilestoneCollectedEvent& event);

  Shared<MilestoneData> _milestone;
  // Show dereferences it once there is a track, so Init needs either both or no track.
  Shared<PrestigeData> _prestigeData;

  BOOST_DESCRIBE_CLASS(PrestigePopupRewardsTabBehaviour, (PopupTab),
                       (ScrollPanel, DescriptionText, AllClaimedDescriptionKey), (), ())
};
