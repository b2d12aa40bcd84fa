/*
 * Turns an item or an article into a sprite and a text and writes both to the view. The Init
 * methods of ArticleItemBehaviour and its Clear all end in SetValues, which copes with a missing
 * image, label or sprite. ArticleColorItemBehaviour writes its parts directly and adds a colour.
 */
#include "ui/framework/game/rewards/ArticleItemBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "ui/framework/game/rewards/ItemExtensions.h"

namespace {

// For a city building the name is a key to translate, and a multiplier passes its amount to the
// translation. Other items use their description as it is, with a single space for an empty one.
std::string TextOf(const ItemVO& item, const ItemVisualData& visuals) {
  if (item.Id == ItemType::CityBuilding) return LocalizationProvider::Translate(visuals.Name);
  if (item.Id == ItemType::DestinationMultiplier) return LocalizationProvider::Translate("GUI475", item.Amount);
  return visuals.Description.empty() ? " " : visuals.Description;
}

}  // namespace

void ArticleItemBehaviour::Init(const ItemVO& item) {
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  SetValues(visuals.Sprite, TextOf(item, visuals));
}

void ArticleItemBehaviour::Init(ArticleVO article) {
  SetValues(Context()->AssetManager->GetArticleSprite(article), std::to_string(article.Amount));
}

void ArticleItemBehaviour::SetValues(const engine::Ref<engine::Sprite>& sprite, const std::string& text) {
  if (ArticleImage) {
    ArticleImage->Sprite = sprite;
    ArticleImage->SetEnabled(static_cast<bool>(sprite));  // without a sprite it would be a white square
  }
  if (ArticleAmount) ArticleAmount->Value = text;
}

void ArticleItemBehaviour::Clear() { SetValues(nullptr, "?"); }

// Both references must be set, as neither is tested here.
void ArticleColorItemBehaviour::Init(ArticleVO article, engine::Color textColor) {
  ArticleImage->Sprite = Context()->AssetManager->GetArticleSprite(article);
  ArticleAmount->Value = std::to_string(article.Amount);
  ArticleAmount->Color = textColor;
}
