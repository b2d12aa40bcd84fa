/*
 * Fills the popup from the pack's definition and reports its opening to analytics. Init hands the
 * offer to the base class first, then sets the picture, the rewards and the badge. The close
 * callback given to Init is kept until OnClose takes it.
 */
#include "ui/shop/offers/SpecialOfferPopup.h"

#include "app/presentation/AssetManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "backend/tracking/EventTracking.h"
#include "model/definitions/OfferSpecialPackDefinition.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/game/rewards/RewardBehaviour.h"
#include "ui/shop/offers/OfferDisplay.h"
#include "utils/colors/ColorUtils.h"

void SpecialOfferPopup::Init(const Shared<SpecialOffer>& offer, engine::Delegate<> onClose) {
  _onClose = std::move(onClose);
  ShowOffer(offer);
  const OfferSpecialPackDefinition& pack = *offer->Definition;
  OfferDisplay::Tint(BackgroundImages, pack.UiBackgroundColor());
  OfferDisplay::ShowPicture(OfferImage, pack.UiOfferImage, *Context());

  // Scaled by region just as AnimateReward scales it, so the popup lists the amounts that later
  // fly to the counters.
  Rewards->Init(Context()->GetModel<IShopModel>()->ScaleRewardArticlesByPlayerRegion(pack.Reward()));

  // A pack without a badge name and one whose sprite is not found both end with an empty
  // reference, which makes the image transparent and its text blank.
  const AssetManager::SpriteRef badge = pack.UiBadgeSprite.empty()
                                            ? AssetManager::SpriteRef()
                                            : Context()->AssetManager->GetSpriteOrDefault(pack.UiBadgeSprite, nullptr);
  HeaderDecorationImage->Sprite = badge;
  HeaderDecorationImage->Color = badge ? engine::Color{1, 1, 1, 1} : ColorUtils::Transparent;
  OfferDisplay::SetText(HeaderDecorationImage->Object().GetComponentInChildren<engine::Text>(),
                        badge ? LocalizationProvider::Translate(pack.UiBadgeText) : "");
  Context()->EventTracking().SendShopOpen(ShopOpenEvent::CreateSpecialOffer(offer->TrackingReferenceId()));
}

void SpecialOfferPopup::OnClose() {
  // The member is emptied before the call, so a callback that closes the popup again, or a second
  // OnClose, cannot run it twice.
  if (const engine::Delegate<> onClose = std::exchange(_onClose, {})) onClose();
  OfferPopupBehaviour::OnClose();
}

void SpecialOfferPopup::RefreshRemainingTime() {
  OfferDisplay::ShowTimeLeftOrExpired(RemainingTimeText, _specialOffer->GroupData->Availability().ExpiresAt,
                                      *Context());
}
