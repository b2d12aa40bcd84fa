#pragma once
#include "app/presentation/CityManager.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class CityBuildingData;
class CityShopCategoryButtonBehaviour;
struct CityBuildingShopOffer;

/// The building shop of the classic city. It only chooses: the station's city panel buys and places.
class CityShopPopupBehaviour : public GamePopupBehaviour {
 public:
  /// -1 for no parcel.
  void Init(CityShopCategoryOrder initialCategory, std::int32_t selectedParcelNumber);
  /// The button of that card in the selected category; may be none.
  engine::Ref<engine::SceneObject> FindShopElementById(std::int32_t id) const;
  void OnCategoryButtonClicked(CityShopCategoryOrder category) { SelectCategory(category); }
  void OnBuyButtonClicked(const CityBuildingShopOffer& offer);
  void OnBuildButtonClicked(const CityBuildingData& building);

 private:
  void SelectCategory(CityShopCategoryOrder category);

  std::vector<engine::Ref<CityShopCategoryButtonBehaviour>> CategoryButtons;
  std::int32_t _selectedParcelNumber = -1;

  BOOST_DESCRIBE_CLASS(CityShopPopupBehaviour, (GamePopupBehaviour), (), (), (CategoryButtons))
};
