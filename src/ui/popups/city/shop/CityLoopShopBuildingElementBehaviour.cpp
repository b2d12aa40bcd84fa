/*
 * Fills the card of a building in the CityLoop shop, either as an offer to buy or as an owned
 * building to place. Both Init overloads call InitCommonElements, switch the card to its state and
 * then fill header, income, picture and label. For an offer, TryInitPricePanel shows either the
 * price or the missing level, and its answer decides whether the buy button is unlocked. Buttons
 * that explain a number get their handler along with that number.
 */
#include "ui/popups/city/shop/CityLoopShopBuildingElementBehaviour.h"

#include "app/presentation/AssetManager.h"
#include "app/presentation/PresentationContext.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/CityLoopBuildingVisualUpgradeDefinition.h"
#include "model/definitions/CityLoopPopulationIncomeDefinition.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/framework/texts/FloatingNotificationTextBehaviour.h"
#include "ui/popups/city/shop/CityLoopShopPopupBehaviour.h"
#include "utils/scene/GameObjectUtils.h"

namespace {

// The text is translated at the tap, not here. The handler keeps the bare key pointer, so the key
// must outlive the card; the string literals passed in this code do.
void ExplainOnTap(const engine::Ref<engine::Button>& button, const char* key, std::int32_t number) {
  if (!button) return;
  button->OnClick.Set(
      [=] { FloatingNotificationTextProvider::ShowText(LocalizationProvider::Translate(key, number)); });
}

}  // namespace

void CityLoopShopPriceArticleBehaviour::InitAsLevelRequirement(std::int32_t level) {
  // The level takes the place of an article's amount. A player at level 4 facing a required 5 gets
  // false for isEnough, and at level 5 gets true.
  Show(LevelSprite, level, Context()->GetModel<IPlayerModel>()->Level() >= level);
  ExplainOnTap(MainButton, "GUI078", level);
}

void CityLoopShopBuildingElementBehaviour::Init(std::int32_t id, const Shared<CityLoopShopOfferData>& offer,
                                                engine::Delegate<const CityLoopShopOfferData&> onBuyButtonClicked) {
  InitCommonElements(id);
  BuyPlaceStateMachine->SetState(BuyState);
  const Definitions& definitions = Context()->Definitions();
  const CityLoopBuildingDefinition& building = *offer->BuildingDefinition;
  const std::int32_t level = offer->InitialBuildingLevel();
  // A look belongs to a building at a certain level, so both parts must match. The result is
  // passed on to the picture without a check here.
  const auto visual = definitions.Find<CityLoopBuildingVisualUpgradeDefinition>(
      [&](const CityLoopBuildingVisualUpgradeDefinition& row) { return row.Id == building.Id && row.Level == level; });
  InitHeader(offer->AvailableCount(), level, building);
  // The income is looked up by level alone, so two offers with the same initial level show the
  // same number.
  InitPopulationCount(definitions.Get<CityLoopPopulationIncomeDefinition>(level)->PopulationIncomePerHour);
  BuildingPicture->Sprite = Context()->AssetManager->GetCityBuildingSprite(building, visual);
  InitNewLabel(offer->UnlockLevel());
  // TryInitPricePanel fills the panel and also supplies the unlocked argument. The handler holds
  // the shared offer, which keeps it alive until the click.
  InitBuyButton(offer->Price(), TryInitPricePanel(*offer), "GUI311", "GUI311",
                [offer, onBuyButtonClicked] { onBuyButtonClicked(*offer); });
}

void CityLoopShopBuildingElementBehaviour::Init(std::int32_t id, const Shared<CityLoopBuildingData>& building,
                                                engine::Delegate<const CityLoopBuildingData&> onPlaceButtonClicked) {
  InitCommonElements(id);
  BuyPlaceStateMachine->SetState(PlaceState);
  InitHeader(1, building->Level(), *building->Definition);
  // An owned building reports its own income, so no table is read here.
  InitPopulationCount(building->PopulationIncome());
  InitPlaceButton([building, onPlaceButtonClicked] { onPlaceButtonClicked(*building); });
  BuildingPicture->Sprite =
      Context()->AssetManager->GetCityBuildingSprite(*building->Definition, building->GetVisualUpgradeDefinition());
  // The flag is read and cleared in one step on the shared data, so the label does not return with
  // the next card unless the building is marked again.
  NewLabel->SetActive(std::exchange(building->IsNew, false));
}

void CityLoopShopBuildingElementBehaviour::InitHeader(std::int32_t availableCount, std::int32_t level,
                                                      const CityLoopBuildingDefinition& definition) {
  AvailableCount->Value = fmt::format("{} {}", LocalizationProvider::Translate("GUI430"), availableCount);
  InitTitle(definition.LocaKey, definition.Id);
  // A building at level 3 of at most 10 reads 3/10.
  Level->Value = fmt::format("{}/{}", level, definition.MaxLevel);
  ExplainOnTap(LevelInfo, "GUI887", level);
}

void CityLoopShopBuildingElementBehaviour::InitPopulationCount(std::int32_t count) {
  // The number is an hourly income: 120 reads +120/1h.
  PopulationCountText->Value = fmt::format("+{}/1h", count);
  ExplainOnTap(PopulationCountInfo, "GUI888", count);
}

bool CityLoopShopBuildingElementBehaviour::TryInitPricePanel(const CityLoopShopOfferData& offer) {
  // Reaching the unlock level exactly is enough to see the price.
  if (Context()->GetModel<IPlayerModel>()->Level() < offer.UnlockLevel()) {
    // The single level article goes under the same parent as the price articles would, and the
    // price itself is not set up.
    GameObjectUtils::InstantiatePrefab(*PriceArticlesParent, PriceArticlePrefab)
        .InitAsLevelRequirement(offer.UnlockLevel());
    return false;
  }
  InitPricePanel(offer.Price(), PriceArticlePrefab);
  return true;
}

// Answers the base class through the popup's static check, which also tells the player when no
// parcel is free.
bool CityLoopShopBuildingElementBehaviour::CheckRoom() const { return CityLoopShopPopupBehaviour::CheckEmptyParcel(); }
