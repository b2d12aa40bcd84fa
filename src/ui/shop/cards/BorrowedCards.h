/*
 * Remembers cards taken from object pools together with the template each came from, so that one
 * call can return them all. Destroying the object returns nothing, so its owner has to call
 * ReturnAll first.
 */
#pragma once
#include "utils/scene/ObjectPool.h"

/// Cards from the pools of several templates: each goes back to its own.
class BorrowedCards {
 public:
  template <std::derived_from<engine::Component> T>
  T& Take(engine::Transform& parent, const engine::Ref<T>& prefab) {
    T& card = ObjectPool::RetrieveInstanceFromPool(parent, prefab);
    _cards.emplace_back(&card, prefab.get());
    return card;
  }

  void ReturnAll() {
    // The list is emptied before the first card goes back, so a second call finds nothing to
    // return twice.
    for (const auto& [card, prefab] : std::exchange(_cards, {})) ObjectPool::ReturnInstanceToPool(card, prefab);
  }

 private:
  std::vector<std::pair<engine::Ref<engine::Component>, engine::Ref<engine::Component>>> _cards;
};

inline engine::Vector2 SizeOfCard(const engine::Component& card) { return card.GetTransform().AsRect()->Size(); }
