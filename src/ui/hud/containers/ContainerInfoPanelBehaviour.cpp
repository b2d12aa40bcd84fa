#include "ui/hud/containers/ContainerInfoPanelBehaviour.h"

#include <numeric>

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/articles/ArticleUtils.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/buttons/BuyButtonPrefabBehaviour.h"
#include "ui/framework/buttons/NumberInputBehaviour.h"
#include "ui/framework/buttons/VideoRewardButtonBehaviour.h"
#include "ui/shop2019/rewards/OfferElements.h"

void RarityDropChancePanelBehaviour::Init(const std::vector<std::int32_t>& percentages) {
  for (std::size_t i = 0; i < RarityDropChances.size(); ++i) {
    RarityDropChances[i]->Value = fmt::format("{}%", i < percentages.size() ? percentages[i] : 0);
  }
}

void RarityDropChancePanelBehaviour::InitNormalized(const std::vector<std::int32_t>& weights) {
  const float sum = std::accumulate(weights.begin(), weights.end(), 0.f);
  std::vector<std::int32_t> percentages;
  for (const std::int32_t weight : weights) {
    percentages.push_back(sum > 0 ? engine::RoundToInt(static_cast<float>(weight) / sum * 100) : 0);
  }
  Init(percentages);
}

void ContainerInfoPanelBehaviour::Init(const ContainerPanelParameters& parameters) {
  _offer = parameters;
  _amountToPurchase = 1;
  const Row<ContainerTypeDefinition> type = parameters.Definition->ContainerTypeId();
  if (MainImage) MainImage->Sprite = Context()->AssetManager->GetSprite(type->SpriteId);
  for (const auto& graphic : BackgroundColorables) graphic->Color = type->BackgroundColor();
  for (const auto& graphic : TextColorables) graphic->Color = type->UiTextColor();
  InitRarities(*parameters.Definition);
  InitRegion(*parameters.Definition);
  InitPrice();
  InitCount();
}

void ContainerInfoPanelBehaviour::InitRarities(const ContainerDefinition& container) {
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
  if (container.HasRegionTrains()) RegionElement->Init(container.TrainRegions().front());
}

void ContainerInfoPanelBehaviour::InitPrice() {
  const std::optional<ArticleVO>& price = _offer.Price;
  const bool isFree = price && ArticleExtensions::IsFree(*price);
  const bool isVideo = price && !isFree && ArticleExtensions::IsFreeWithVideo(*price);
  const bool canBuy = _offer.OnBuyClick && _offer.AvailableCount.value_or(1) >= 1;
  const auto buy = engine::Bind<&ContainerInfoPanelBehaviour::Buy>(this);

  VideoButton->SetActive(isVideo && canBuy);
  BuyButton->Object().SetActive(!isVideo || !canBuy);
  AvailableInText->Object().SetActive((isFree || isVideo) && _offer.AvailableAt > Context()->ServerTime());
  if (!price) {
    BuyButton->InitBuyWithHardCurrency(buy, _offer.CustomPrice);
  } else if (isFree && canBuy) {  // a claim button enables itself
    BuyButton->InitClaim(buy, _offer.AvailableAt);
  } else if (isVideo && canBuy) {
    VideoButton->Init(VideoRewardButtonBehaviour::Type::Claim, VideoRewardType::OfferContainer, _offer.AvailableAt,
                      [buy](DateTime) { buy(); });
  } else {
    BuyButton->InitBuyWithArticles(*price * _amountToPurchase, buy);
    // The shop has only gold and gems; of anything else the buy action tells what is missing.
    BuyButton->SetIgnoreRedirectToShop(price->Id != SpecialArticles::Gold && price->Id != SpecialArticles::Gems);
  }
  if (!canBuy) BuyButton->SetEnabled(false);
}

void ContainerInfoPanelBehaviour::InitCount() {
  const ContainerDefinition& container = *_offer.Definition;
  if (RewardCountText && container.HasSpecificTrains()) {
    RewardCountText->Value =
        LocalizationProvider::Translate("GUI637", static_cast<int>(container.SpecificTrains().size()));
  }

  if (_offer.CustomAvailableCount) {
    AvailableCountText->Value = *_offer.CustomAvailableCount;
  } else if (_offer.AvailableCount) {
    AvailableCountText->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI430"), *_offer.AvailableCount);
  } else {
    AvailableCountText->Value = LocalizationProvider::Translate("GUI543");
  }

  if (!AmountInput) return;
  const int limit = _offer.AvailableCount.value_or(MaxSinglePurchaseCount);
  const bool hasChoice = limit > 1 && _offer.AllowMultiPurchase && _offer.AvailableAt <= Context()->ServerTime();
  AmountInput->Object().SetActive(hasChoice);
  if (hasChoice)
    AmountInput->Init(_amountToPurchase, 1, limit, engine::Bind<&ContainerInfoPanelBehaviour::OnAmountChanged>(this));
}

void ContainerInfoPanelBehaviour::OnAmountChanged(int amount) {
  _amountToPurchase = amount;
  InitPrice();
}

void ContainerInfoPanelBehaviour::Buy() { _offer.OnBuyClick(_amountToPurchase); }

void ContainerInfoPanelProxy::Init(const ContainerPanelParameters& parameters) {
  Clear();
  const bool isLucky = parameters.Definition->ContainerTypeId()->VisualType == "lucky";
  _panel = &engine::Instantiate(isLucky ? LuckyContainer : DefaultContainer, &Object());
  _panel->Init(parameters);
}

void ContainerInfoPanelProxy::Clear() {
  if (_panel) std::exchange(_panel, nullptr)->Object().Destroy();
}

engine::Ref<BuyButtonPrefabBehaviour> ContainerInfoPanelProxy::BuyButton() const {
  return _panel ? _panel->BuyButton : nullptr;
}
