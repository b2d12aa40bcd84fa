/*
 * Fills the card of one building in the city shop, either as an offer to buy or as an owned
 * building to place. Each Init overload passes its state to InitCommonElements and then sets the
 * header, population, picture and label. On the buying path the conditions panel and the price are
 * set up first, because their results decide whether the buy button is unlocked and which caption
 * it gets. On the placing path the card shows how far the building's population has come within
 * its level.
 */
#include "ui/popups/city/CityShopBuildingElementBehaviour.h"

#include "app/managers/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CityBuildingLevelPopulationDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/UnlockedContentDefinition.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/player/PlayerModel.h"
#include "model/values/SpecialArticles.h"
#include "model/warehouse/WarehouseModel.h"
#include "ui/framework/widgets/StateMachineComponent.h"

void CityShopConditionBehaviour::Init(std::int32_t requiredCount) {
  // A requirement of 0 means that there is no such condition, so its row stays hidden. If level 5
  // is required, the row shows at level 4 and is hidden at level 5.
  Object().SetActive(requiredCount != 0 && !IsAvailable(requiredCount));
  CountText->Value = std::to_string(requiredCount);
  CountText->Color = NotEnoughColor;
}

// Source picks what is compared: the player's level, or the amount of the Population article in
// the warehouse. Having exactly the required amount is enough.
bool CityShopConditionBehaviour::IsAvailable(std::int32_t requiredCount) const {
  if (Source == ValueSource::Level) return Context()->GetModel<IPlayerModel>()->Level() >= requiredCount;
  return Context()->GetModel<IWarehouseModel>()->GetAmount(SpecialArticles::Population) >= requiredCount;
}

void CityShopBuildingElementBehaviour::Init(std::int32_t id, const CityBuildingShopOffer& offer,
                                            engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked) {
  InitCommonElements(id, BuyState);
  const auto definition = Context()->Definitions().Get<CityBuildingDefinition>(offer.BuildingDefinitionId);
  InitHeader(offer.AvailableCount, *definition);
  InitPopulationCount(definition->StartingPopulationAmount);
  const bool showsConditions = InitConditionsPanel(offer, *definition);
  const bool showsPrice = InitPriceArticles(offer.Price, PriceArticlePrefab);
  // Any unmet condition locks the button. The first key depends on whether there is anything to
  // pay, the second on whether the building has a custom unlock. The handler holds its own copy of
  // the offer, because the parameter is only a reference and the click comes later.
  InitBuyButton(offer.Price, !showsConditions, showsPrice ? "GUI311" : "GUI196",
                definition->HasCustomUnlock() ? "GUI166" : "GUI311",
                [offer, onBuyButtonClicked] { onBuyButtonClicked(offer); });
  UpgradeAndLevelPanel->SetActive(false);
  BuildingPicture->Sprite =
      Context()->AssetManager->GetCityBuildingSprite(*definition, definition->StartingPopulationAmount);
  InitNewLabel(offer.UnlockLevel);
}

void CityShopBuildingElementBehaviour::Init(std::int32_t id, const Shared<CityBuildingData>& building,
                                            engine::Delegate<const CityBuildingData&> onPlaceButtonClicked) {
  InitCommonElements(id, PlaceState);
  const std::int32_t population = building->Session->PopulationCount;
  InitHeader(1, *building->Definition);
  InitPopulationCount(population);
  InitUpgradeInfo(*building->Definition, population);
  InitPlaceButton([building, onPlaceButtonClicked] { onPlaceButtonClicked(*building); });
  BuildingPicture->Sprite = Context()->AssetManager->GetCityBuildingSprite(*building->Definition, population);
  // The old flag goes to the label and the shared building data is cleared in the same step, so a
  // later card for this building does not show the label unless the flag is set again.
  NewLabel->SetActive(std::exchange(building->IsNew, false));
}

void CityShopBuildingElementBehaviour::InitHeader(std::int32_t availableCount,
                                                  const CityBuildingDefinition& definition) {
  // An owned building is passed as a count of 1, so its second header is hidden.
  SecondHeader->SetActive(availableCount > 1);
  InitTitle(definition.LocaKey, definition.Id);
}

void CityShopBuildingElementBehaviour::InitPopulationCount(std::int32_t count) {
  PopulationCountText->Value = fmt::format("+{}", count);
}

bool CityShopBuildingElementBehaviour::InitConditionsPanel(const CityBuildingShopOffer& offer,
                                                           const CityBuildingDefinition& definition) {
  // The population requirement is stored among the price articles. If there is none, it becomes 0,
  // which hides its row and counts as met.
  const auto people = std::ranges::find(offer.Price, SpecialArticles::Population, &ArticleVO::Id);
  const std::int32_t population = people != offer.Price.end() ? people->Amount : 0;
  PopulationCondition->Init(population);
  LevelCondition->Init(offer.UnlockLevel);

  // The unlock model is asked only about buildings with a custom unlock; the others count as open.
  const bool isOpen =
      !definition.HasCustomUnlock() || Context()->GetModel<IUnlockedContentModel>()->IsUnlocked(definition.UnlockedBy);
  const bool isShown =
      !isOpen || !PopulationCondition->IsAvailable(population) || !LevelCondition->IsAvailable(offer.UnlockLevel);
  ConditionsPanel->SetActive(isShown);
  // The definition of the unlocking content is fetched only while the building is closed, which
  // implies that it has a custom unlock.
  UnlockedContentConditionText->Value = LocalizationProvider::Translate(
      isOpen ? "GUI166" : Context()->Definitions().Get<UnlockedContentDefinition>(definition.UnlockedBy)->LocaKey);
  // A closed custom unlock takes precedence: its state is chosen even if level or population is
  // also too low.
  ConditionsStateMachine->SetState(isOpen ? LevelAndPopulationState : UnlockedContentState);
  return isShown;
}

void CityShopBuildingElementBehaviour::InitUpgradeInfo(const CityBuildingDefinition& definition,
                                                       std::int32_t population) {
  const Definitions& definitions = Context()->Definitions();
  const auto totalOf = [&](std::int32_t level) {
    return definitions.GetCityBuildingLevelPopulationDefinition(definition.Type, level)->TotalPopulation;
  };
  const std::int32_t level = definitions.GetCityBuildingLevelByPopulation(definition.Type, population);
  const std::int32_t total = totalOf(level);
  // The total of the level below is where the current level begins. Level 1 has none below it and
  // begins at 0.
  const std::int32_t previous = level > 1 ? totalOf(level - 1) : 0;
  LevelRichText->Value = fmt::format("{}\n<size=\"20\">{}", level, LocalizationProvider::Translate("GUI129"));
  UpgradePopulationText->Value = fmt::format("{}/{}", population, total);
  // The text above counts from zero, but the bar covers only the current level. With totals of 20
  // and 40, a population of 30 reads 30/40 and fills (30 - 20) / (40 - 20) = 0.5. Equal totals
  // would divide by zero, so they give an empty bar.
  UpgradeProgress->Value =
      total == previous ? 0.0f : static_cast<float>(population - previous) / static_cast<float>(total - previous);
}
