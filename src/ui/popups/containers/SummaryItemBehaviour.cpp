/*
 * Shows one received item with its picture, name, amount and rarity colours. Init does all the
 * work and asks GetRarity which colour row to use.
 */
#include "ui/popups/containers/SummaryItemBehaviour.h"

#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/RarityDefinition.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/game/rewards/ItemExtensions.h"

// Relies on the part ids being consecutive in order of rarity: CommonTrainPart gives 1, the next
// id gives 2. Anything that is not a part counts as 1.
std::int32_t SummaryItemBehaviour::GetRarity(std::int32_t articleId) {
  const bool isPart = articleId >= SpecialArticles::CommonTrainPart && articleId <= SpecialArticles::LegendaryTrainPart;
  return isPart ? articleId - SpecialArticles::CommonTrainPart + 1 : 1;
}

void SummaryItemBehaviour::Init(const ItemVO& item) {
  _item = item;
  // An item with the value 0 is stored, but the visuals stay as they were.
  if (item.Value == 0) return;
  const ItemVisualData visuals = ItemExtensions::GetVisuals(item, *Context());
  _itemImage->Sprite = visuals.Sprite;
  _nameText->Value = LocalizationProvider::Translate(visuals.Name);
  _amountText->Value = std::to_string(item.Amount);
  // A single item shows no number; from 2 on the amount is visible.
  _amountText->Object().SetActive(item.Amount > 1);
  const auto rarity = Context()->Definitions().Get<RarityDefinition>(GetRarity(item.ToArticle().Id));
  _backgroundImage->Color = rarity->UiDarkerColor();
  _footerImage->Color = rarity->UiLighterColor();
}
