#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"

class PresentationContext;

/// An item of the summary, in the colour of its rarity.
class SummaryItemBehaviour : public VornethBehavior<PresentationContext> {
 public:
  void Init(const ItemVO& item);
  const ItemVO& Item() const { return _item; }

  /// All but the rarer train parts count as common.
  static std::int32_t GetRarity(std::int32_t articleId);

 private:
  engine::Ref<engine::Text> _nameText;
  engine::Ref<engine::Text> _amountText;
  engine::Ref<engine::Image> _itemImage;
  engine::Ref<engine::Image> _backgroundImage;
  engine::Ref<engine::Image> _footerImage;
  ItemVO _item;

  BOOST_DESCRIBE_CLASS(SummaryItemBehaviour, (), (), (),
                       (_nameText, _amountText, _itemImage, _backgroundImage, _footerImage))
};
