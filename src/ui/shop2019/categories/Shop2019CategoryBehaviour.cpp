/*
 * Packs the cards of a shop tab into rows of limited width and removes them again. A derived tab
 * first clears the old rows, then instantiates its cards one by one; each goes through RowFor,
 * which reuses the last row or opens a new one. The end time stored on each card later drives
 * FirstEnd and RemoveEndedOffers.
 */
#include "ui/shop2019/categories/Shop2019CategoryBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"

std::int32_t Shop2019CategoryRowBehaviour::CalculateFreeSpace() const {
  // Widths are in units of which a row has 12: cards of 4 and 6 leave 2.
  std::int32_t space = TotalSize;
  for (const auto& card : Object().GetComponentsInChildren<Shop2019ElementBehaviour>()) space -= card->ElementWidth;
  return space;
}

engine::Ref<engine::SceneObject> Shop2019CategoryBehaviour::FindShopElementById(std::int32_t id) const {
  for (const auto& row : _categoryRows) {
    if (!row) continue;  // another tab has taken its place
    for (const auto& card : row->Object().GetComponentsInChildren<Shop2019ElementBehaviour>()) {
      if (card->HasId(id)) return &card->Object();
    }
  }
  return {};
}

void Shop2019CategoryBehaviour::RemoveEndedOffers() {
  for (const auto& card : CategoryRowsParent->GetComponentsInChildren<Shop2019ElementBehaviour>()) {
    // An end equal to the server time counts as ended. Cards created without an end carry the
    // maximum date and so stay.
    if (card->OfferEndsAt > Context()->ServerTime()) continue;
    card->Object().SetActive(false);
    card->Object().Destroy();
  }
  for (const auto& row : _categoryRows) {
    // The full 12 units free means that no card takes up width in the row, so it is hidden.
    if (row->CalculateFreeSpace() == Shop2019CategoryRowBehaviour::TotalSize) row->Object().SetActive(false);
  }
}

DateTime Shop2019CategoryBehaviour::FirstEnd() const {
  // With no cards, or none that end, the maximum date is returned.
  DateTime first = DateTime::MaxValue();
  for (const auto& card : CategoryRowsParent->GetComponentsInChildren<Shop2019ElementBehaviour>())
    first = std::min(first, card->OfferEndsAt);
  return first;
}

void Shop2019CategoryBehaviour::ClearShopElements() {
  for (engine::SceneObject* row : CategoryRowsParent->Children()) {
    row->SetActive(false);  // its cards must not hear of anything in the rest of this frame
    row->Destroy();
  }
  // RowFor would otherwise go on adding cards to a destroyed row.
  _categoryRows.clear();
  EmptyCategoryText->Object().SetActive(false);
}

engine::Ref<Shop2019ElementBehaviour> Shop2019CategoryBehaviour::InstantiateShopElement(const std::string& assetName,
                                                                                        DateTime offerEndsAt) {
  return InstantiateShopElement(AssetManager::LoadPrefab<Shop2019ElementBehaviour>(Folder + assetName), offerEndsAt);
}

engine::SceneObject& Shop2019CategoryBehaviour::RowFor(std::int32_t width) {
  // Only the last row is tried, which keeps the cards in order of creation. With 2 units left, a
  // card of 2 still fits, while one of 4 opens a new row and the gap stays.
  if (_categoryRows.empty() || _categoryRows.back()->CalculateFreeSpace() < width) {
    _categoryRows.push_back(&engine::Instantiate(CategoryRowPrefab, CategoryRowsParent.get()));
  }
  return _categoryRows.back()->Object();
}
