#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/values/ItemVO.h"
#include "model/values/RewardVO.h"
#include "utils/scene/PooledElements.h"

class PresentationContext;

/// One item of a reward; the template may leave out any field.
class ShopOfferRewardBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<engine::Image> Image;
  engine::Ref<engine::Text> Name;
  engine::Ref<engine::Text> Description;
  engine::Ref<engine::Text> Amount;
  bool UseNameIfAmountIsOne = false;

  void Init(const ItemVO& item);

  BOOST_DESCRIBE_CLASS(ShopOfferRewardBehaviour, (), (Image, Name, Description, Amount, UseNameIfAmountIsOne), (), ())
};

/// A field of a card: which template shows which item of a reward, and where.
struct ShopOfferRewardCustomizer {
  struct RewardVisualizer {
    engine::Ref<ShopOfferRewardBehaviour> Prefab;
    engine::Ref<engine::Transform> Parent;
  };
  struct TypeVisualiserPair {
    /// None: for every type without a pair.
    ItemType Type = ItemType::None;
    /// For the first item of the type, the second, and so on; the last serves all that follow.
    std::vector<RewardVisualizer> RewardVisualizers;
  };

  /// Hands out the visualisers during one fill.
  class TypeIterator {
   public:
    explicit TypeIterator(const std::vector<TypeVisualiserPair>& rewardTypes) : _rewardTypes(rewardTypes) {}
    /// None, with an error, when the template has none for the type.
    const RewardVisualizer* GetNext(ItemType type);

   private:
    const std::vector<TypeVisualiserPair>& _rewardTypes;
    std::map<ItemType, std::size_t> _iterator;  ///< how many items of each type have had one
  };

  std::vector<TypeVisualiserPair> RewardTypes;
  PooledElements Elements;

  void Init(const RewardVO& reward);
  void CleanUp() { Elements.ReturnAll(); }
};
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer::RewardVisualizer, (), (Prefab, Parent))
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer::TypeVisualiserPair, (), (Type, RewardVisualizers))
BOOST_DESCRIBE_STRUCT(ShopOfferRewardCustomizer, (), (RewardTypes))
