/*
 * Fills a shop card in one of two ways. For an offer it works out the conditions first, because
 * their result decides whether the buy button is unlocked, and then the price and the button. For
 * a stored building it shows the current population and the progress to the level's total, and
 * clears the building's new flag. Both read the model once, while the card is made; only the
 * button's handler stays behind.
 */
#include "ui/popups/city/shop/CityShopBuildingElementStrategy.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/values/SpecialArticles.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/city/shop/CityShopBuildingElementBehaviour.h"
#include "ui/popups/city/shop/CityShopConditionBehaviour.h"

CityShopBuyBuildingElementStrategy::CityShopBuyBuildingElementStrategy(
    PresentationContext& context, const CityBuildingShopOffer& offer,
    engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked)
    : CityShopBuildingElementStrategy(context),
      _cityBuildingShopOffer(offer),
      _cityBuildingDefinition(context.Definitions().Get<CityBuildingDefinition>(offer.BuildingDefinitionId)),
      _onBuyButtonClicked(std::move(onBuyButtonClicked)) {}

void CityShopBuyBuildingElementStrategy::Init(CityShopBuildingElementBehaviour& element) const {
  const CityBuildingShopOffer& offer = _cityBuildingShopOffer;
  const CityBuildingDefinition& building = *_cityBuildingDefinition;
  element.BuyPlaceStateMachine->SetState(element.BuyState);
  element.InitHeader(offer.AvailableCount, building);
  element.InitPopulationCount(building.StartingPopulationAmount);
  // The conditions and the price panel come before the button, as both results go into it: unmet
  // conditions lock it, and a price without anything to pay changes its caption.
  const bool showsConditions = InitConditionsPanel(element);
  const bool showsPrice = element.InitPricePanel(offer.Price, element.PriceArticlePrefab);
  // The handler has its own copies of the offer and the delegate, because this strategy no longer
  // exists when the player clicks.
  element.InitBuyButton(offer.Price, !showsConditions, showsPrice ? "GUI311" : "GUI196",
                        building.HasCustomUnlock() ? "GUI166" : "GUI311",
                        [offer, onBuy = _onBuyButtonClicked] { onBuy(offer); });
  element.UpgradeAndLevelPanel->SetActive(false);
  // Nothing has grown yet, so the picture is the one for the starting population.
  element.BuildingPicture->Sprite =
      Context.AssetManager->GetCityBuildingSprite(building, building.StartingPopulationAmount);
  element.InitNewLabel(offer.UnlockLevel);
}

bool CityShopBuyBuildingElementStrategy::InitConditionsPanel(CityShopBuildingElementBehaviour& element) const {
  const std::vector<ArticleVO>& price = _cityBuildingShopOffer.Price;
  // The required population is an article within the price. Without such an article 0 is required,
  // and the condition hides itself.
  const auto people = std::ranges::find(price, SpecialArticles::Population, &ArticleVO::Id);
  const std::int32_t population = people != price.end() ? people->Amount : 0;
  const std::int32_t level = _cityBuildingShopOffer.UnlockLevel;
  element.PopulationCondition->Init(population);
  element.LevelCondition->Init(level);
  // Asked apart from Init, which only decides what is visible. With 30 people and level 5
  // required, a player with 20 people at level 6 sees only the 30, and areMet is false.
  const bool areMet =
      element.PopulationCondition->IsAvailable(population) && element.LevelCondition->IsAvailable(level);

  const std::int32_t content = _cityBuildingDefinition->UnlockedBy;
  // The unlocked content model is asked only for a building with a custom unlock; any other counts
  // as open.
  const bool isOpen =
      !_cityBuildingDefinition->HasCustomUnlock() || Context.GetModel<IUnlockedContentModel>()->IsUnlocked(content);
  // The definition of the content is looked up only while it is still locked, so UnlockedBy need
  // not name a row for other buildings.
  element.UnlockedContentConditionText->Value = LocalizationProvider::Translate(
      isOpen ? "GUI166" : Context.Definitions().Get<UnlockedContentDefinition>(content)->LocaKey);
  element.ConditionsPanel->SetActive(!isOpen || !areMet);
  // A closed unlock hides the other conditions, even when level or population is lacking too.
  element.ConditionsStateMachine->SetState(isOpen ? element.LevelAndPopulationState : element.UnlockedContentState);
  return !isOpen || !areMet;
}

CityShopPlaceBuildingElementStrategy::CityShopPlaceBuildingElementStrategy(
    PresentationContext& context, Shared<CityBuildingData> building,
    engine::Delegate<const CityBuildingData&> onPlaceButtonClicked)
    : CityShopBuildingElementStrategy(context),
      _cityBuildingData(std::move(building)),
      _onPlaceButtonClicked(std::move(onPlaceButtonClicked)) {}

void CityShopPlaceBuildingElementStrategy::Init(CityShopBuildingElementBehaviour& element) const {
  const CityBuildingDefinition& definition = *_cityBuildingData->Definition;
  const std::int32_t population = _cityBuildingData->Session->PopulationCount;
  element.BuyPlaceStateMachine->SetState(element.PlaceState);
  element.InitHeader(1, definition);
  element.InitPopulationCount(population);
  InitUpgradeInfo(element);
  // The handler shares the building and copies the delegate, so neither depends on this strategy
  // after Init.
  element.InitPlaceButton([building = _cityBuildingData, onPlace = _onPlaceButtonClicked] { onPlace(*building); });
  element.BuildingPicture->Sprite = Context.AssetManager->GetCityBuildingSprite(definition, population);
  // Reads the flag and clears it in one step: the label shows on this card, but not on the next
  // one made for the same building. The inventory must be sorted before its cards are made, since
  // the order depends on this flag.
  element.NewLabel->SetActive(std::exchange(_cityBuildingData->IsNew, false));
}

void CityShopPlaceBuildingElementStrategy::InitUpgradeInfo(CityShopBuildingElementBehaviour& element) const {
  const Definitions& definitions = Context.Definitions();
  const auto type = _cityBuildingData->Definition->Type;
  const auto totalOf = [&](std::int32_t level) {
    return definitions.GetCityBuildingLevelPopulationDefinition(type, level)->TotalPopulation;
  };
  const std::int32_t population = _cityBuildingData->Session->PopulationCount;
  const std::int32_t level = definitions.GetCityBuildingLevelByPopulation(type, population);
  const std::int32_t total = totalOf(level);
  // Level 1 has no level before it, so its span starts at 0.
  const std::int32_t previous = level > 1 ? totalOf(level - 1) : 0;
  element.LevelRichText->Value = fmt::format("{}\n<size=\"20\">{}", level, LocalizationProvider::Translate("GUI129"));
  element.UpgradePopulationText->Value = fmt::format("{}/{}", population, total);
  // With totals of 100 for the previous level and 250 for this one, 160 people read 160/250 and
  // fill (160 - 100) / (250 - 100) = 0.4 of the bar. Equal totals would divide by zero and give 0
  // instead.
  element.UpgradeProgress->Value =
      total == previous ? 0.0f : static_cast<float>(population - previous) / static_cast<float>(total - previous);
}
