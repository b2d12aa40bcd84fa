#pragma once
#include "engine/assets/Assets.h"
#include "engine/ui/Text.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

/// Cards side by side.
class Shop2019CategoryRowBehaviour : public engine::Component {
 public:
  static constexpr std::int32_t TotalSize = 12;

  /// Negative when the row is too full.
  std::int32_t CalculateFreeSpace() const;

  BOOST_DESCRIBE_CLASS(Shop2019CategoryRowBehaviour, (), (), (), ())
};

/// The content of one tab of the shop; it sits beside the tab's button, and makes its cards anew at each selection.
class Shop2019CategoryBehaviour : public VornethBehavior<PresentationContext> {
 public:
  static constexpr const char* Folder = "UI/Offers/";  ///< of the cards

  engine::Ref<engine::SceneObject> CategoryRowsParent;
  engine::Ref<Shop2019CategoryRowBehaviour> CategoryRowPrefab;
  engine::Ref<engine::Text> EmptyCategoryText;

  /// The tab of an empty category is hidden.
  virtual bool IsEmpty() const = 0;
  virtual void InitializeCategory() = 0;
  virtual void UninitializeCategory() {}
  /// The other cards stay: a video or a question may belong to one.
  void RemoveEndedOffers();
  /// Of the offers shown.
  DateTime FirstEnd() const;

  /// May be none.
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const;

 protected:
  void ClearShopElements();
  /// At the end of the last row, or in a new one. None without a template.
  template <std::derived_from<Shop2019ElementBehaviour> Card>
  engine::Ref<Card> InstantiateShopElement(const engine::Ref<Card>& prefab,
                                           DateTime offerEndsAt = DateTime::MaxValue()) {
    if (!prefab) return {};
    Card& card = engine::Instantiate(prefab, &RowFor(prefab->ElementWidth));
    card.OfferEndsAt = offerEndsAt;
    return &card;
  }
  /// From the template of this name in UI/Offers.
  engine::Ref<Shop2019ElementBehaviour> InstantiateShopElement(const std::string& assetName, DateTime offerEndsAt);

 private:
  engine::SceneObject& RowFor(std::int32_t width);

  std::vector<engine::Ref<Shop2019CategoryRowBehaviour>> _categoryRows;

  BOOST_DESCRIBE_CLASS(Shop2019CategoryBehaviour, (), (CategoryRowsParent, CategoryRowPrefab, EmptyCategoryText), (),
                       ())
};
