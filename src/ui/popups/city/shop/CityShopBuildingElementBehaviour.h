/*
 * Holds the scene references of one classic shop card, which are public so that the strategy
 * behind either Init can fill them. The two overloads take the same kinds of arguments, an id, an
 * item and a button action, so CityShopListBehaviour::List can call either of them by the type of
 * its items.
 */
#pragma once
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "model/city/CityBuildingModel.h"
#include "ui/popups/city/shop/CityShopElementBehaviour.h"
#include "ui/popups/city/shop/CityShopPriceArticleBehaviour.h"

class CityShopConditionBehaviour;

/// A card of the classic shop. A strategy fills it: for an offer, or for a stored building.
class CityShopBuildingElementBehaviour : public CityShopElementBehaviour {
 public:
  engine::Ref<engine::SceneObject> SecondHeader;  ///< more than one is on offer
  // Copied for each article of the price except Population and Free.
  engine::Ref<CityShopPriceArticleBehaviour> PriceArticlePrefab;
  engine::Ref<engine::SceneObject> ConditionsPanel, UpgradeAndLevelPanel;
  // Each hides itself when its requirement is 0 or is met.
  engine::Ref<CityShopConditionBehaviour> PopulationCondition, LevelCondition;
  engine::Ref<engine::Text> UnlockedContentConditionText, LevelRichText, UpgradePopulationText;
  // Gets one of the two state names below; UnlockedContent wins while a custom unlock is still
  // closed.
  engine::Ref<StateMachineComponent> ConditionsStateMachine;
  std::string LevelAndPopulationState = "LevelAndPopulation";
  std::string UnlockedContentState = "UnlockedContent";
  // Progress within the current level only: 0 at the previous level's total population, 1 at its
  // own.
  engine::Ref<engine::Slider> UpgradeProgress;

  void Init(std::int32_t id, const CityBuildingShopOffer& offer,
            engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked);
  /// The building counts as seen afterwards.
  void Init(std::int32_t id, const Shared<CityBuildingData>& building,
            engine::Delegate<const CityBuildingData&> onPlaceButtonClicked);
  void InitHeader(std::int32_t availableCount, const CityBuildingDefinition& definition);
  void InitPopulationCount(std::int32_t count);

  BOOST_DESCRIBE_CLASS(CityShopBuildingElementBehaviour, (CityShopElementBehaviour),
                       (SecondHeader, PriceArticlePrefab, ConditionsPanel, UpgradeAndLevelPanel, PopulationCondition,
                        LevelCondition, UnlockedContentConditionText, LevelRichText, UpgradePopulationText,
                        ConditionsStateMachine, LevelAndPopulationState, UnlockedContentState, UpgradeProgress),
                       (), ())
};
