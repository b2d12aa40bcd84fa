#pragma once
#include "ui/framework/texts/ImageTextPair.h"
#include "ui/popups/events/community/CommunityRowBase.h"

class EventPopupCommunityContributionItemHolder : public engine::Component {
 public:
  ImageTextPair Item;

  void Set(const engine::Ref<engine::Sprite>& sprite, const std::string& text) const { Item.Set(sprite, text); }

  BOOST_DESCRIBE_CLASS(EventPopupCommunityContributionItemHolder, (), (Item), (), ())
};

/// A bracket of those who have brought in most, or the player.
class EventPopupCommunityContributionElementBehaviour : public CommunityRowBase {
 public:
  ImageTextPair ArticleRequirement;
  engine::Ref<engine::RectTransform> RewardsPanel;
  engine::Ref<EventPopupCommunityContributionItemHolder> RewardItemPrefab;

  void Init(const Shared<ProgressData>& entry) override;
  /// None when the game data has no bracket at this position.
  static std::optional<std::string> BracketName(std::int32_t communityId, std::int32_t position);

 private:
  void SetReward(const RewardVO& reward) const;
  const std::string& StateOf(const ProgressData& entry) const;

  BOOST_DESCRIBE_CLASS(EventPopupCommunityContributionElementBehaviour, (CommunityRowBase),
                       (ArticleRequirement, RewardsPanel, RewardItemPrefab), (), ())
};
