#include "ui/popups/containers/MarketPopupBehaviour.h"

#include "app/managers/ArticleAnimatorManager.h"
#include "app/managers/ScreenNavigatorManager.h"
#include "app/presentation/TryProcessCommand.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/MarketOfferPresentationDefinition.h"
#include "model/values/SpecialArticles.h"
#include "ui/rewards/RewardReceivedPopup.h"
#include "ui/shop/cards/ShopOfferBehaviour.h"

MarketOffer::MarketOffer(PresentationContext& context, Shared<MarketOfferData> offer, engine::Delegate<> onShowRoulette)
    : _context(context),
      _offer(std::move(offer)),
      _marketId(_offer->Market->Id()),
      _definition(_offer->PresentationDefinition),
      _onShowRoulette(std::move(onShowRoulette)) {
  if (!_definition) _definition = MakeShared<MarketOfferPresentationDefinition>();
  _context.EventAggregator()->Register(engine::Bind<&MarketOffer::OnMarketOfferPurchased>(this));
}

void MarketOffer::Dispose() {
  _context.EventAggregator()->Unregister(engine::Bind<&MarketOffer::OnMarketOfferPurchased>(this));
}

std::int32_t MarketOffer::Id() const { return _definition->Id; }
std::string MarketOffer::NameLocaKey() const { return _definition->NameLocaKey; }
std::string MarketOffer::ShopElement() const { return _definition->ShopElement; }
std::string MarketOffer::SpriteId() const { return _definition->UiOfferImage; }
engine::Color MarketOffer::BackgroundColor() const { return _definition->BackgroundColor(); }

bool MarketOffer::Purchase(PresentationContext& context, const MarketOfferData& offer, DateTime purchasedAt) {
  if (!offer.Market) return false;
  if (offer.Price().Id == SpecialArticles::VideoReward) {
    return TryProcessCommand(context, PurchaseMarketOfferWithVideoData{offer.Market->Id(), offer.Slot(), purchasedAt});
  }
  return TryProcessCommand(context, PurchaseMarketOfferData{offer.Market->Id(), offer.Slot()});
}

void MarketOffer::OnPurchaseConfirmed(DateTime purchasedAt) {
  if (!Purchase(_context, *_offer, purchasedAt)) return;
  if (const auto item = _offer->Reward().First(ItemType::Article))
    _context.ArticleAnimatorManager->AnimateCollect(item->ToArticle(), 0.5f);
}

void MarketOffer::OnMarketOfferPurchased(const MarketModel::OnMarketOfferPurchased& event) {
  if (event.MarketId == _marketId && event.Slot == _offer->Slot()) OnRewardClaimed.Call(_offer->Reward());
}

void MarketPopupBehaviour::Init(const MarketPopupParameters& parameters) {
  _titleText->Value = LocalizationProvider::Translate(parameters.HeaderLocaKey);
  _descriptionText->Alignment = parameters.DescriptionAlignment;
  _descriptionText->Value = LocalizationProvider::Translate(parameters.DescriptionLocaKey);
  _iconPanel->SetActive(static_cast<bool>(parameters.Sprite));
  _icon->Sprite = parameters.Sprite;
  for (const auto& button : CloseButtons) button->Object().SetActive(!parameters.DisableCloseButtons);

  DisposeOffers();
  ObjectPool::ReturnChildrenInstancesToPool(*_marketOffersParent, _offerPrefab);
  if (!parameters.Market) return;
  for (const Shared<MarketOfferData>& slot : parameters.Market->Offers) {
    const auto offer = MakeShared<MarketOffer>(*Context(), slot, [slot, onClose = parameters.OnTurntableClose] {
      Context()->ScreenNavigatorManager->NavigateToTrainRoulette(slot, onClose);
    });
    offer->OnRewardClaimed.Add(engine::Bind<&MarketPopupBehaviour::OnRewardClaimed>(this));
    ObjectPool::RetrieveInstanceFromPool(*_marketOffersParent, _offerPrefab).Init(offer);
    _offers.push_back(offer);
  }
}

void MarketPopupBehaviour::DisposeOffers() {
  for (const Shared<MarketOffer>& offer : std::exchange(_offers, {})) offer->Dispose();
}

void MarketPopupBehaviour::OnRewardClaimed(const RewardVO& reward) {
  Context()->PopupManager->Open<RewardReceivedPopup>()->Init(LocalizationProvider::Translate("GUI880"), reward);
  OnClosePopup();
}
