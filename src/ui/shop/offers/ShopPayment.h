#pragma once
#include "engine/core/Delegate.h"
#include "model/definitions/VideoRewardDefinition.h"
#include "model/values/ArticleVO.h"

class PresentationContext;

/// What comes before every purchase in the game's own currencies.
namespace ShopPayment {

/// Whether the player has the price; one who has not is told what is missing.
bool CheckStock(const PresentationContext& context, ArticleVO price);
/// Whether the depot has room for another train; a player whose depot is full is led there.
bool CheckDepot(PresentationContext& context);
/// Checks the stock, then runs the action: after a confirmation where the price is in gems and the player wants one.
void Pay(PresentationContext& context, ArticleVO price, engine::Delegate<> action);
/// The same, but where the price is a video, the action runs when that has been watched.
void PayOrWatch(PresentationContext& context, ArticleVO price, VideoRewardType video, engine::Delegate<> action);

}  // namespace ShopPayment
