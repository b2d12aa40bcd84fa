/*
 * Drives a section through one refill: header and colours, then the derived class's cards, then
 * the width that those cards need. GetSize reaches the same width from CardSizes alone, so a
 * derived class must keep CardSizes in step with what its Fill adds.
 */
#include "ui/shop/sections/ShopCategoryBehaviour.h"

#include "ui/shop/cards/CardParts.h"

void ShopCategoryBehaviour::Init(const Row<ShopCategoryDefinition>& category) {
  _category = category;
  if (_header) _header->Init(category, std::nullopt);
  if (_backgroundGradient) {
    _backgroundGradient->SetColors(category->BackgroundGradientColor(), category->BackgroundColor());
  }
  // Old cards go back before Fill adds new ones; otherwise a second Init would pile them up.
  _cards.ReturnAll();
  Fill();
  // Measured after Fill because the width follows from the cards: a result of 300 is raised to
  // 420, while 900 stays.
  _sizeFitter->LayoutTransform().SetSize(engine::Horizontal, std::max(LeastWidth, _sizeFitter->RecalculateSize()));
  _sizeFitter->ForceRebuild();
}

bool ShopCategoryBehaviour::IsHandled(const Row<ShopCategoryDefinition>& category) const {
  return static_cast<ShopCategory>(category->TabId) == Handled();
}

engine::Vector2 ShopCategoryBehaviour::GetSize(const Row<ShopCategoryDefinition>&) {
  return {std::max(LeastWidth, _sizeFitter->GetSizeAlongAxis(CardSizes())), CardParts::SizeOf(*this).y};
}
