#pragma once
#include <map>
#include <string>
#include <tuple>

#include "app/presentation/Presenter.h"
#include "engine/graphics/Sprite.h"
#include "model/values/ItemVO.h"

struct ItemVisualData {
  std::string Name;         ///< a text's key, or what is wrong with the item
  std::string Description;  ///< an amount or a duration; may be empty
  engine::Ref<engine::Sprite> Sprite;
};

/// Names and pictures of reward items.
class ItemPresenter : public Presenter {
 public:
  using Presenter::Presenter;

  ItemVisualData GetVisuals(const ItemVO& item);
  void Dispose() override { _cache.clear(); }

 private:
  std::map<std::tuple<ItemType, std::int32_t, std::int32_t>, ItemVisualData> _cache;
};
