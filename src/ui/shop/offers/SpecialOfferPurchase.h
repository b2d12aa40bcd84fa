#pragma once
#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "model/definitions/DefinitionBase.h"

class BuyButtonPrefabBehaviour;
class PresentationContext;
class ShopSpecialOfferGroupData;
struct OfferSpecialPackDefinition;
struct SpecialOffer;

/// The one way in which packs of special offers are bought. A pack without a price in articles is not for sale.
namespace SpecialOfferPurchase {

bool HasExpired(const SpecialOffer& offer, const PresentationContext& context);
/// The pack of its group that must be bought first; none when it has been, or when there is none.
Row<OfferSpecialPackDefinition> PackBefore(const SpecialOffer& offer, const PresentationContext& context);
/// What a button says in place of the price: sold out, not for sale, or only after another. Empty for a pack on sale.
std::string Obstacle(const SpecialOffer& offer, const PresentationContext& context);
/// It has a price, is neither sold out nor expired, and the pack before it was bought. The stock does not count.
bool CanBuy(const SpecialOffer& offer, const PresentationContext& context);
/// Checks the stock, has gems confirmed or the video watched, and buys. `onBought` runs only after a purchase.
void Buy(const Shared<SpecialOffer>& offer, PresentationContext& context, engine::Delegate<> onBought = {});
/// Only the command, for a button that has dealt with the price itself. Says whether the pack was bought.
bool Send(const SpecialOffer& offer, PresentationContext& context);
/// Shows the price, or why there is none; the button is on while the pack can be bought.
void InitButton(BuyButtonPrefabBehaviour& button, const SpecialOffer& offer, const PresentationContext& context,
                engine::Delegate<> onClick);
/// Lets the articles of a bought pack fly to their counters.
void AnimateReward(const SpecialOffer& offer, PresentationContext& context);

/// Goes to the place of the map that a bought pack has opened, if any.
void ShowOpenedPlace(const SpecialOffer& offer, PresentationContext& context);

/// Tells the server, once, that the player has seen the group.
void MarkPresented(const ShopSpecialOfferGroupData& group, PresentationContext& context);
/// Tells analytics that the player has tapped the offer.
void TrackActivation(const SpecialOffer& offer, const PresentationContext& context);

}  // namespace SpecialOfferPurchase
