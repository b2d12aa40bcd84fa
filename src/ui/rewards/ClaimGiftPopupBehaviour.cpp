/*
 * Lists the items of a reward and lets the player claim it. The general Init lays out the items
 * and runs the given action on the button; the one for gifts supplies the text and a claim
 * command.
 */
#include "ui/rewards/ClaimGiftPopupBehaviour.h"

#include "backend/localization/LocalizationProvider.h"
#include "model/rewards/GiftModel.h"
#include "ui/framework/game/rewards/ItemExtensions.h"
#include "utils/scene/ObjectPool.h"

namespace {

std::string GiftTextOf(const ItemVO& item, const ItemVisualData& visuals) {
  // Visuals carry either a finished description or a name that is a key to translate, so the kind
  // of item decides which is used. The first group shows its picture alone.
  switch (item.Id) {
    case ItemType::None:
    case ItemType::Container:
    case ItemType::CityBuilding: return {};
    case ItemType::TemporaryDispatcher:
    case ItemType::EventDispatcher:
    case ItemType::Article: return visuals.Description;
    default: return LocalizationProvider::Translate(visuals.Name);
  }
}

const char* DescriptionKeyOf(GiftType type) {
  if (type == GiftType::Event) return "GUI926";
  return type == GiftType::Prestige ? "GUI925" : "GUI366";
}

}  // namespace

void ClaimGiftPopupBehaviour::Init(const RewardVO& reward, const std::string& description,
                                   engine::Delegate<> onClaimed) {
  DescriptionText->Value = description;
  // Clears what an earlier Init left, or the old items would stand beside the new.
  ObjectPool::ReturnChildrenInstancesToPool(*ArticlesContainer, ArticleItemPrefab);
  std::int32_t shown = 0;
  for (const ItemVO& item : reward) {
    if (shown > MaxItems) break;
    const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
    // An item without a sprite is left out and does not count towards the limit.
    if (!visuals.Sprite) continue;
    ObjectPool::RetrieveInstanceFromPool(*ArticlesContainer, ArticleItemPrefab)
        .SetValues(visuals.Sprite, GiftTextOf(item, visuals));
    ++shown;
  }
  ClaimButton->OnClick.Set([this, onClaimed] {
    onClaimed();
    OnClosePopup();
  });
}

void ClaimGiftPopupBehaviour::Init(const GiftSessionData& gift) {
  // Keeps only the id, so the gift data need not live until the button is pressed.
  Init(gift.Reward, LocalizationProvider::Translate(DescriptionKeyOf(gift.Type)),
       [id = gift.Id] { Context()->ProcessCommand(GiftClaimInput{id}); });
}
