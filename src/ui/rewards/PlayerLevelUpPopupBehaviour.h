/*
 * Declares the popup for a level's contents and the row component its list is made of. The popup
 * holds the row prefab and the transform that takes the rows. A row has one Init method per kind
 * of content, so whoever adds a row calls the one that fits. Articles are kept together with their
 * rows in _prizes, so they can still be matched after the list is filled.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/values/RewardVO.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

// Declared only by name, which is enough for the Ref below; a source that uses its members has to
// include the full header.
class LevelPanelBehaviour;

/// One thing that a level brings.
class PlayerLevelUpRewardItemBehavior : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Text> Text;
  engine::Ref<engine::Text> ImageOverlayText;
  engine::Ref<engine::Text> NameText;
  engine::Ref<engine::Sprite> TrainSlotSprite;
  engine::Ref<engine::Sprite> FactorySprite;
  engine::Ref<engine::Sprite> RegionSprite;

  void InitAsRegion(std::int32_t regionId);
  void InitAsFactory(const FactoryDefinition& factory);
  void InitAsNewProduct(std::int32_t articleId);
  void InitAsAvatar(std::int32_t avatarId);
  void InitAsArticle(ArticleVO articleVO);
  void InitAsNewItem(const ItemVO& itemVO);
  void InitAsCountableItem(const ItemVO& itemVO);
  void InitAsTrainSlot(std::int32_t slotAmount);

 private:
  static std::string GetGenericNewText();
  static std::string GetGenericRegionText();
  static std::string GetItemLocaKey(const ItemVO& item);
  void SetArticle(std::int32_t articleId, const std::string& mainText);
  void SetValues(const engine::Ref<engine::Sprite>& imageSprite, const std::string& mainText,
                 const std::string& nameLocaKey);

  // The fields are listed by name for Boost.Describe, so a renamed or removed field has to be
  // changed here too or the class no longer compiles.
  BOOST_DESCRIBE_CLASS(PlayerLevelUpRewardItemBehavior, (),
                       (Image, Text, ImageOverlayText, NameText, TrainSlotSprite, FactorySprite, RegionSprite), (), ())
};

/// Lists what the next level brings. The player reaches it with the button; whatever else closes this, it comes again.
/// Then the articles fly to their counters.
class PlayerLevelUpPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> ClaimButtonText;
  engine::Ref<engine::Text> TitleText;
  engine::Ref<engine::Button> ClaimButton;
  engine::Ref<engine::Transform> RewardItemsHolder;
  // The leading :: is needed because the field has the same name as its type, and the plain name
  // inside the class means the field.
  engine::Ref<::LevelPanelBehaviour> LevelPanelBehaviour;
  engine::Ref<PlayerLevelUpRewardItemBehavior> RewardItemPrefab;

  void OnOpenPopup(const PopupArgs& args) override;
  void OnClose() override;
  // Does nothing on purpose of the override: the back button leaves this popup open.
  void OnBackButtonPressed() override {}

 private:
  std::int32_t NextLevel() const;
  void OnClaimButtonClicked();
  void FillRewards();
  void FillFactories(std::int32_t level);
  void FillItems(const RewardVO& reward);
  PlayerLevelUpRewardItemBehavior& AddRow();

  bool _isClaimed = false;
  // Each article with the row that shows it.
  std::vector<std::pair<ArticleVO, engine::Ref<PlayerLevelUpRewardItemBehavior>>> _prizes;

  BOOST_DESCRIBE_CLASS(PlayerLevelUpPopupBehaviour, (GamePopupBehaviour),
                       (ClaimButtonText, TitleText, ClaimButton, RewardItemsHolder, LevelPanelBehaviour,
                        RewardItemPrefab),
                       (), ())
};
