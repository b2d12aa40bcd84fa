/*
 * Shows what the next player level brings and claims it when the popup closes. Opening clears the
 * old rows and fills new ones in a fixed order: region, factory and products, then the items of
 * the level's reward. The claim button only sets a flag and closes; OnClose sends the command and,
 * if it is accepted, lets the articles fly from their rows. Rows come from a pool, so each InitAs
 * method goes through SetValues, which resets what an earlier use changed.
 */
#include "ui/rewards/PlayerLevelUpPopupBehaviour.h"

#include "app/audio/SoundManager.h"
#include "app/effects/ArticleAnimatorManager.h"
#include "app/main/MainContext.h"
#include "app/main/NotificationsService.h"
#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationBehaviour.h"
#include "model/definitions/ArticleDefinition.h"
#include "model/definitions/AvatarDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/FactoryDefinition.h"
#include "model/definitions/PlayerLevelDefinition.h"
#include "model/definitions/ProductDefinition.h"
#include "model/definitions/RegionDefinition.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/events/EventsModel.h"
#include "model/player/PlayerCommands.h"
#include "ui/hud/player/LevelPanelBehaviour.h"
#include "utils/scene/ObjectPool.h"

void PlayerLevelUpRewardItemBehavior::InitAsRegion(std::int32_t regionId) {
  // Must come before the two lines below, because SetValues empties the overlay and sets the scale
  // back to 1.
  SetValues(RegionSprite, GetGenericRegionText(), "GUI357");
  ImageOverlayText->Value = std::to_string(regionId);
  Image->GetTransform().SetLocalScale({2, 2, 2});
}

void PlayerLevelUpRewardItemBehavior::InitAsFactory(const FactoryDefinition& factory) {
  // FactorySprite stands in when the factory's own sprite cannot be had.
  SetValues(Context()->AssetManager->GetSpriteOrDefault(factory.SpriteId, FactorySprite), GetGenericNewText(),
            "GUI356");
}

void PlayerLevelUpRewardItemBehavior::InitAsNewProduct(std::int32_t articleId) {
  SetArticle(articleId, GetGenericNewText());
}

void PlayerLevelUpRewardItemBehavior::InitAsAvatar(std::int32_t avatarId) {
  const Row<AvatarDefinition> avatar = Context()->Definitions().Get<AvatarDefinition>(avatarId);
  SetValues(Context()->AssetManager->GetSprite(avatar->SpriteName), GetGenericNewText(), "GUI824");
}

void PlayerLevelUpRewardItemBehavior::InitAsArticle(ArticleVO articleVO) {
  SetArticle(articleVO.Id, std::to_string(articleVO.Amount));
}

// Shows the "new" text in place of an amount; InitAsCountableItem is the variant that shows the
// number.
void PlayerLevelUpRewardItemBehavior::InitAsNewItem(const ItemVO& itemVO) {
  SetValues(Context()->AssetManager->GetItemSprite(itemVO.Id), GetGenericNewText(), GetItemLocaKey(itemVO));
}

void PlayerLevelUpRewardItemBehavior::InitAsCountableItem(const ItemVO& itemVO) {
  SetValues(Context()->AssetManager->GetItemSprite(itemVO.Id), std::to_string(itemVO.Amount), GetItemLocaKey(itemVO));
}

void PlayerLevelUpRewardItemBehavior::InitAsTrainSlot(std::int32_t slotAmount) {
  // Two slots read "+2". The empty key hides the name line.
  SetValues(TrainSlotSprite, "+" + std::to_string(slotAmount), "");
}

std::string PlayerLevelUpRewardItemBehavior::GetGenericNewText() { return LocalizationProvider::Translate("GUI368"); }
std::string PlayerLevelUpRewardItemBehavior::GetGenericRegionText() {
  return LocalizationProvider::Translate("GUI186");
}

// Kinds other than these two yield an empty key, and SetValues then hides the name.
std::string PlayerLevelUpRewardItemBehavior::GetItemLocaKey(const ItemVO& item) {
  if (item.Id == ItemType::CityBuilding) return "GUI355";
  return item.Id == ItemType::TemporaryDispatcher ? "GUI358" : "";
}

// Shared by new products and article prizes, which differ only in the main text: the "new" text
// for one, the amount for the other.
void PlayerLevelUpRewardItemBehavior::SetArticle(std::int32_t articleId, const std::string& mainText) {
  SetValues(Context()->AssetManager->GetArticleSprite(articleId), mainText,
            Context()->Definitions().Get<ArticleDefinition>(articleId)->LocaKey);
}

void PlayerLevelUpRewardItemBehavior::SetValues(const engine::Ref<engine::Sprite>& imageSprite,
                                                const std::string& mainText, const std::string& nameLocaKey) {
  // Overlay and scale are reset here since a pooled row may last have shown a region, with a
  // number over a picture of double size.
  ImageOverlayText->Value = "";
  Image->Sprite = imageSprite;
  Image->GetTransform().SetLocalScale({1, 1, 1});
  Text->Value = mainText;
  LocalizationBehaviour::Handle(NameText, nameLocaKey);
  NameText->Object().SetActive(!nameLocaKey.empty());  // its room goes to the picture
}

void PlayerLevelUpPopupBehaviour::OnOpenPopup(const PopupArgs&) {
  GamePopupBehaviour::OnOpenPopup({});
  // Both are reset on opening, since the same popup object can be opened again: an old flag would
  // claim without a press, and old prizes would point to rows that now show something else.
  _isClaimed = false;
  _prizes.clear();
  ClaimButton->OnClick.Set(engine::Bind<&PlayerLevelUpPopupBehaviour::OnClaimButtonClicked>(this));
  // Has to precede FillRewards, which would otherwise add its rows to those of the last level.
  ObjectPool::ReturnChildrenInstancesToPool(*RewardItemsHolder, RewardItemPrefab);
  FillRewards();
  TitleText->Value = LocalizationProvider::Translate("GUI122");
  ClaimButtonText->Value = LocalizationProvider::Translate("GUI123");
  LevelPanelBehaviour->StartLevelupAnimation(NextLevel(), 1);
  Context()->SoundManager->PlayAudioClip("level_up");
}

void PlayerLevelUpPopupBehaviour::OnClaimButtonClicked() {
  // Set before closing, because OnClose reads it. A popup closed in another way leaves it false
  // and sends no command.
  _isClaimed = true;
  OnClosePopup();
}

void PlayerLevelUpPopupBehaviour::OnClose() {
  constexpr std::int32_t lastLevelWithoutNotifications = 3;
  Object().SetActive(false);
  // The flag is tested first, so an unclaimed close never reaches the command, and a refused
  // command starts no animation.
  if (_isClaimed && Context()->ProcessCommand(PlayerLevelUpInput{})) {
    for (const auto& [article, row] : _prizes) {
      Context()->ArticleAnimatorManager->AnimateCollect(article, row->GetTransform().Position());
    }
  }
  const engine::Ref<IPlayerModel> player = Context()->GetModel<IPlayerModel>();
  // Runs after the claim has been processed, and also when nothing was claimed.
  player->CheckAndTriggerPlayerLevelUp();
  // The level is read again after the command. With the limit at 3, notifications are first set up
  // at level 4.
  if (player->GetPlayer().SessionData->PlayerLevel > lastLevelWithoutNotifications) {
    // The base is named in full to reach the MainContext; the plain Context() used elsewhere here
    // is the presentation one.
    VornethBehavior<MainContext>::Context()->NotificationsService->Initialize();
  }
}

// Correct for this popup only until the claim is processed: it adds 1 to the player's present
// level, so a level of 6 shows the rewards of 7.
std::int32_t PlayerLevelUpPopupBehaviour::NextLevel() const {
  return Context()->GetModel<IPlayerModel>()->GetPlayer().SessionData->PlayerLevel + 1;
}

void PlayerLevelUpPopupBehaviour::FillRewards() {
  const Definitions& definitions = Context()->Definitions();
  const std::int32_t level = NextLevel();
  for (const Row<RegionDefinition>& region : definitions.Get<RegionDefinition>()) {
    // Takes the first regular region of this level and stops; further matches get no row.
    if (region->RegionType != RegionType::Regular || region->LevelRequirement != level) continue;
    // The number shown is the region's Ordering, not its Id.
    AddRow().InitAsRegion(region->Ordering);
    break;
  }
  FillFactories(level);
  FillItems(definitions.Get<PlayerLevelDefinition>(level)->Reward());
}

void PlayerLevelUpPopupBehaviour::FillFactories(std::int32_t level) {
  const Definitions& definitions = Context()->Definitions();
  const auto events = Context()->GetModel<IEventsModel>();
  bool isFirst = true;
  for (const Row<FactoryDefinition>& factory : definitions.Get<FactoryDefinition>()) {
    if (factory->LevelRequirement != level) continue;
    // Skipped before isFirst is touched, so an event factory that has not been brought does not
    // use up the single factory row.
    if (factory->FactoryType == FactoryType::Event && !events->IsFactoryBrought(factory->Id)) continue;
    // exchange returns the old value and stores false, so just the first matching factory gets a
    // row. Two factories at level 12 give one factory row, yet the products of both are still
    // listed.
    if (std::exchange(isFirst, false)) AddRow().InitAsFactory(*factory);
    for (const Row<ProductDefinition>& product : definitions.GetProductDefinitions(factory->Id)) {
      // A product has its own level: one that opens later than its factory is left out here.
      if (definitions.Get<ArticleDefinition>(product->Id)->LevelRequirement == level)
        AddRow().InitAsNewProduct(product->Id);
    }
  }
}

void PlayerLevelUpPopupBehaviour::FillItems(const RewardVO& reward) {
  std::int32_t buildings = 0;
  for (const ItemVO& item : reward) {
    // Items with Value 0 are skipped whatever their kind, along with empty ones and generated
    // jobs.
    if (item.Id == ItemType::None || item.Id == ItemType::GenerateJob || item.Value == 0) continue;
    if (item.Id == ItemType::CityBuilding) {
      // Only counted here; the buildings share one row added after the loop.
      ++buildings;
    } else if (item.Id == ItemType::UnlockedContent) {
      const Row<UnlockedContentDefinition> content =
          Context()->Definitions().Get<UnlockedContentDefinition>(item.Value);
      // Avatars are the one kind of unlocked content with a row; others are passed over in
      // silence.
      if (content->ContentType == UnlockedContentType::Avatar) AddRow().InitAsAvatar(content->ContentId);
    } else if (item.Id == ItemType::Article) {
      // The row is kept beside the article because OnClose needs its position. The pointer stays
      // good until then, as rows go back to the pool only at the next opening.
      _prizes.emplace_back(item.ToArticle(), &AddRow());
      _prizes.back().second->InitAsArticle(item.ToArticle());
    } else {
      AddRow().InitAsNewItem(item);
    }
  }
  // Three buildings give one row at the end of the list, and none gives no row.
  if (buildings > 0) AddRow().InitAsNewItem({ItemType::CityBuilding, 1, buildings});
}

// The row may still show its last use, so the caller has to follow up with one of the InitAs
// methods.
PlayerLevelUpRewardItemBehavior& PlayerLevelUpPopupBehaviour::AddRow() {
  return ObjectPool::RetrieveInstanceFromPool(*RewardItemsHolder, RewardItemPrefab);
}
