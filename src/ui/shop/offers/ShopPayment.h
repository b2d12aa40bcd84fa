#pragma once

#include "engine/core/Delegate.h"
#include "model/values/ArticleVO.h"

class PresentationContext;

/// What comes before every purchase in the game's own currencies.
namespace ShopPayment {

/// Whether the player has the price; one who has not is told what is missing.
bool CheckStock(const PresentationContext& context, ArticleVO price);
/// Runs the action, after a confirmation where the price is in gems and the player wants one.
void Confirm(PresentationContext& context, ArticleVO price, engine::Delegate<> action);
/// Both, in this order.
void Pay(PresentationContext& context, ArticleVO price, engine::Delegate<> action);

}  // namespace ShopPayment
