/*
 * Declares the card for a building in the city shop and the condition row that the card uses
 * twice, once for population and once for level. The two public Init overloads decide whether the
 * card sells an offer or places an owned building, and the private helpers fill the parts that
 * differ between the two.
 */
#pragma once
#include "engine/ui/Slider.h"
#include "model/city/CityBuildingModel.h"
#include "ui/popups/city/CityShopParts.h"

/// What the player must reach before a building is sold. It shows only while it is not met.
class CityShopConditionBehaviour : public VornethBehavior<PresentationContext> {
 public:
  enum class ValueSource { Population, Level };

  void Init(std::int32_t requiredCount);
  // Takes the requirement as an argument and does not remember the one given to Init, so the card
  // passes the same number to both.
  bool IsAvailable(std::int32_t requiredCount) const;

 private:
  // Init does not set this. The row for the level needs Level here beforehand, or it would compare
  // the required level with the population.
  ValueSource Source = ValueSource::Population;
  engine::Ref<engine::Text> CountText;
  engine::Color NotEnoughColor{1, 0, 0, 1};

  BOOST_DESCRIBE_CLASS(CityShopConditionBehaviour, (), (), (), (Source, CountText, NotEnoughColor))
};
BOOST_DESCRIBE_ENUM(CityShopConditionBehaviour::ValueSource, Population, Level)

class CityShopBuildingElementBehaviour : public CityShopElementBehaviour {
 public:
  void Init(std::int32_t id, const CityBuildingShopOffer& offer,
            engine::Delegate<const CityBuildingShopOffer&> onBuyButtonClicked);
  /// The building counts as seen afterwards.
  void Init(std::int32_t id, const Shared<CityBuildingData>& building,
            engine::Delegate<const CityBuildingData&> onPlaceButtonClicked);
  void InitHeader(std::int32_t availableCount, const CityBuildingDefinition& definition);
  void InitPopulationCount(std::int32_t count);

 private:
  /// Says whether any is not met.
  bool InitConditionsPanel(const CityBuildingShopOffer& offer, const CityBuildingDefinition& definition);
  // Used only for owned buildings; the card of an offer hides UpgradeAndLevelPanel.
  void InitUpgradeInfo(const CityBuildingDefinition& definition, std::int32_t population);

  engine::Ref<engine::SceneObject> SecondHeader;  ///< more than one is on offer
  engine::Ref<CityShopPriceArticleBehaviour> PriceArticlePrefab;
  engine::Ref<engine::SceneObject> ConditionsPanel, UpgradeAndLevelPanel;
  engine::Ref<CityShopConditionBehaviour> PopulationCondition, LevelCondition;
  engine::Ref<engine::Text> UnlockedContentConditionText, LevelRichText, UpgradePopulationText;
  engine::Ref<StateMachineComponent> ConditionsStateMachine;
  // This name and the next are passed to ConditionsStateMachine as they stand, so a renamed state
  // has to change in both places.
  std::string LevelAndPopulationState = "LevelAndPopulation";
  std::string UnlockedContentState = "UnlockedContent";
  engine::Ref<engine::Slider> UpgradeProgress;

  // Code that walks the described members sees only what is listed, so a new field needs an entry
  // here too.
  BOOST_DESCRIBE_CLASS(CityShopBuildingElementBehaviour, (CityShopElementBehaviour), (), (),
                       (SecondHeader, PriceArticlePrefab, ConditionsPanel, UpgradeAndLevelPanel, PopulationCondition,
                        LevelCondition, UnlockedContentConditionText, LevelRichText, UpgradePopulationText,
                        ConditionsStateMachine, LevelAndPopulationState, UnlockedContentState, UpgradeProgress))
};
