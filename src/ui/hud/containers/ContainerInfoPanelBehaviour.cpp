/*
 * Fills the panel for one container on offer and keeps its buy controls in step with time and the
 * chosen amount. Init copies the parameters into _offer, and later updates work from that copy.
 * Two scheduled calls change the state: at AvailableAt price and count are built again, and at
 * EndsAt the offer loses its price and buy action. Each of these changes, like a new amount, goes
 * through InitPrice, which resets the buttons before choosing one. A purchase ends in Buy, which
 * hands the amount to the offer's delegate.
 */
#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/game/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/hud/containers/RarityDropChancePanelBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

void ContainerInfoPanelBehaviour::Init(const ContainerPanelParameters& parameters) {
  // Kept as a copy because the scheduled calls run after Init has returned, and OnEnded edits it.
  _offer = parameters;
  _amountToPurchase = 1;
  const Row<ContainerTypeDefinition> type = parameters.Definition->ContainerTypeId();
  if (MainImage) MainImage->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  if (AlsoInsideText) AlsoInsideText->Value = parameters.AlsoInside;
  for (const auto& graphic : BackgroundColorables) graphic->Color = type->BackgroundColor();
  for (const auto& graphic : TextColorables) graphic->Color = type->UiTextColor();
  InitRarities(*parameters.Definition);
  InitRegion(*parameters.Definition);
  InitPrice();
  InitCount();
  // Price and count both compare AvailableAt with the server time, so they need a second pass only
  // if that moment is still ahead.
  if (parameters.AvailableAt > Context()->ServerTime())
    ScheduleOnce<&ContainerInfoPanelBehaviour::OnAvailable>(parameters.AvailableAt);
  ScheduleOnce<&ContainerInfoPanelBehaviour::OnEnded>(parameters.EndsAt);
}

void ContainerInfoPanelBehaviour::OnAvailable() {
  InitPrice();
  InitCount();
}

void ContainerInfoPanelBehaviour::OnEnded() {
  // Without the delegate CanBuy fails, and without a price InitPrice falls back to CustomPrice, so
  // the button shows this text and is disabled.
  _offer.OnBuyClick = {};
  _offer.Price.reset();
  _offer.CustomPrice = LocalizationProvider::Translate("GUI344");
  InitPrice();
}

void ContainerInfoPanelBehaviour::InitRarities(const ContainerDefinition& container) {
  // These three belong together: if one is missing from the template, the others are left
  // untouched.
  if (!TrainRarities || !PartsRarities || !RarityDropChanceText) return;
  const bool isPartsOnly = container.IsTrainPartsOnlyContainer();
  RarityDropChanceText->Object().SetActive(true);
  RarityDropChanceText->Value = LocalizationProvider::Translate(isPartsOnly ? "GUI277" : "GUI262");
  TrainRarities->Object().SetActive(!isPartsOnly);
  TrainRarities->InitNormalized(container.TrainRarityChance());
  PartsRarities->Object().SetActive(isPartsOnly);
  PartsRarities->InitNormalized(container.TrainPartRarityChance());
}

void ContainerInfoPanelBehaviour::InitRegion(const ContainerDefinition& container) {
  if (!RegionElement) return;
  RegionElement->Object().SetActive(container.HasRegionTrains());
  // Only the first region is shown. The check comes first because front needs a list that is not
  // empty.
  if (container.HasRegionTrains()) RegionElement->Init(container.TrainRegions().front());
}

void ContainerInfoPanelBehaviour::InitPrice() {
  // Starts from the plain buy button, since an earlier pass may have left the video button
  // showing.
  BuyButton->Object().SetActive(true);
  VideoButton->SetActive(false);
  AvailableInText->Object().SetActive(false);
  if (_offer.Price) {
    SetArticlePrice(*_offer.Price);
  } else {
    BuyButton->InitBuyWithHardCurrency(engine::Bind<&ContainerInfoPanelBehaviour::Buy>(this), _offer.CustomPrice);
  }
  // Done after the button is set up, so that this has the last word on whether it can be pressed.
  if (!CanBuy()) BuyButton->SetEnabled(false);
}

void ContainerInfoPanelBehaviour::SetArticlePrice(ArticleVO price) {
  const auto buy = engine::Bind<&ContainerInfoPanelBehaviour::Buy>(this);
  const bool isFree = ArticleExtensions::IsFree(price);
  // An article that counts as free is never offered for a video.
  const bool isVideo = !isFree && ArticleExtensions::IsFreeWithVideo(price);
  AvailableInText->Object().SetActive((isFree || isVideo) && _offer.AvailableAt > Context()->ServerTime());
  // Claim and video buttons enable themselves, so what cannot be had gets the plain one.
  if (isFree && CanBuy()) {
    BuyButton->InitClaim(buy, _offer.AvailableAt);
  } else if (isVideo && CanBuy()) {
    BuyButton->Object().SetActive(false);
    VideoButton->SetActive(true);
    VideoButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::OfferContainer, _offer.AvailableAt,
                      [buy](DateTime) { buy(); });
  } else {
    // An amount of 3 shows three times the price. While the amount is 0 the price of one stays
    // visible, and CanBuy keeps the button disabled.
    BuyButton->InitBuyWithArticles(price * std::max(_amountToPurchase, 1), buy);
    if (!_offer.PriceText.empty()) BuyButton->Price.Text->Value = _offer.PriceText;
    // The shop has only gold and gems; of anything else the buy action tells what is missing.
    BuyButton->SetIgnoreRedirectToShop(price.Id != SpecialArticles::Gold && price.Id != SpecialArticles::Gems);
  }
}

bool ContainerInfoPanelBehaviour::CanBuy() const {
  // A missing count means no limit and passes as 1. A count of 0 fails, and so does an amount of
  // 0.
  return _offer.OnBuyClick && _offer.AvailableCount.value_or(1) >= 1 && _amountToPurchase >= 1;
}

void ContainerInfoPanelBehaviour::InitCount() {
  const ContainerDefinition& container = *_offer.Definition;
  if (RewardCountText && container.HasSpecificTrains()) {
    RewardCountText->Value =
        LocalizationProvider::Translate("GUI637", static_cast<int>(container.SpecificTrains().size()));
  }

  // A custom text wins over the number; with neither, a general text is shown.
  if (_offer.CustomAvailableCount) {
    AvailableCountText->Value = *_offer.CustomAvailableCount;
  } else if (_offer.AvailableCount) {
    AvailableCountText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI430"), *_offer.AvailableCount);
  } else {
    AvailableCountText->Value = LocalizationProvider::Translate("GUI543");
  }

  if (!AmountInput) return;
  // A count of 7 allows 1 to 7 and no count allows 1 to 50. A count of 1 leaves nothing to choose,
  // so the input is hidden.
  const int limit = _offer.AvailableCount.value_or(MaxSinglePurchaseCount);
  const bool hasChoice = limit > 1 && _offer.AllowMultiPurchase && _offer.AvailableAt <= Context()->ServerTime();
  AmountInput->Object().SetActive(hasChoice);
  if (hasChoice)
    AmountInput->Init(_amountToPurchase, 1, limit, engine::Bind<&ContainerInfoPanelBehaviour::OnAmountChanged>(this));
}

void ContainerInfoPanelBehaviour::OnAmountChanged(int amount) {
  _amountToPurchase = amount;
  // InitCount is left out on purpose: it would initialise the input again while the player is
  // using it.
  InitPrice();
}

void ContainerInfoPanelBehaviour::Buy() { _offer.OnBuyClick(_amountToPurchase); }
