/*
 * Declares the popup that sells parcels and the element that steps through them; the two call each
 * other, as a selection refills the popup and the popup tells the element which parcel it shows.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/definitions/CityLoopParcelDefinition.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "ui/framework/tabs/NavigationElementBehaviour.h"

class RequiredArticleElementBehaviour;

/// Steps through the parcels that are for sale.
class ParcelNavigationElementBehaviour : public NavigationElementBehaviour<Row<CityLoopParcelDefinition>> {
 public:
  // Hides the base Init with its two arguments, as the list of parcels is fetched from the model
  // here.
  void Init(const Row<CityLoopParcelDefinition>& shown);
  void Select(int index) override;
  void SetActive(bool active) { Object().SetActive(active); }

  BOOST_DESCRIBE_CLASS(ParcelNavigationElementBehaviour, (NavigationElementBehaviour<Row<CityLoopParcelDefinition>>),
                       (), (), ())
};

/// Sells a parcel, or names the level from which it is sold.
class CityLoopParcelPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(Row<CityLoopParcelDefinition> parcel);
  void OnInfoButtonClick();
  void OnExpandClicked();
  // Static, because the payment callback calls it after the popup has been told to close.
  static void PurchaseParcel(std::int32_t parcelId, bool isForGems);

 private:
  engine::Ref<engine::SceneObject> RequiredArticlesPanel, RequiredLevelPanel;
  engine::Ref<engine::Transform> RequiredArticlesList;
  engine::Ref<RequiredArticleElementBehaviour> RequiredArticleElementPrefab;
  engine::Ref<engine::Text> LevelText, RequiredLevelText;
  engine::Ref<engine::Button> ExpandButton, InfoButton;
  engine::Ref<ParcelNavigationElementBehaviour> NavigationElement;

  // Set by each Init, also for a parcel not yet for sale, and read when the expand button is
  // clicked.
  Row<CityLoopParcelDefinition> _parcelDefinition;

  BOOST_DESCRIBE_CLASS(CityLoopParcelPopupBehaviour, (GamePopupBehaviour), (), (),
                       (RequiredArticlesPanel, RequiredLevelPanel, RequiredArticlesList, RequiredArticleElementPrefab,
                        LevelText, RequiredLevelText, ExpandButton, InfoButton, NavigationElement))
};
