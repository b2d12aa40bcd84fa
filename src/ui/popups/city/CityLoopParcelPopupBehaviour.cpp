/*
 * Runs the sale of city parcels, from browsing to the purchase command. Selecting a parcel in the
 * navigation element refills the popup, which shows a price or the level needed. A click on expand
 * closes the popup and starts the payment, whose callback sends the command that fits the way of
 * paying.
 */
#include "ui/popups/city/CityLoopParcelPopupBehaviour.h"

#include "app/payment/PaymentConfirmationManager.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/city/CityBuildingCommands.h"
#include "model/city/CityLoopModel.h"
#include "model/player/PlayerModel.h"
#include "ui/popups/city/CityLoopInfoPopupBase.h"
#include "ui/popups/common/RequiredArticleElementBehaviour.h"
#include "utils/scene/ObjectPool.h"

void ParcelNavigationElementBehaviour::Init(const Row<CityLoopParcelDefinition>& shown) {
  NavigationElementBehaviour::Init(Context()->GetModel<ICityLoopModel>()->ParcelsForSale(), shown);
}

void ParcelNavigationElementBehaviour::Select(int index) {
  // The base has to move first, since Selection() is read right after to refill the popup.
  NavigationElementBehaviour::Select(index);
  Context()->PopupManager->Get<CityLoopParcelPopupBehaviour>()->Init(Selection());
}

void CityLoopParcelPopupBehaviour::Init(Row<CityLoopParcelDefinition> parcel) {
  _parcelDefinition = parcel;
  InfoButton->OnClick.Set(engine::Bind<&CityLoopParcelPopupBehaviour::OnInfoButtonClick>(this));
  // The level itself is enough: a parcel from level 12 shows its price at 12 and the level panel
  // at 11.
  const bool isForSale = Context()->GetModel<IPlayerModel>()->Level() >= parcel->LevelFrom;
  RequiredArticlesPanel->SetActive(isForSale);
  RequiredLevelPanel->SetActive(!isForSale);
  NavigationElement->SetActive(isForSale);
  ExpandButton->Interactable = isForSale;
  if (!isForSale) {
    LevelText->Value = LocalizationProvider::Translate("GUI849", parcel->LevelFrom);
    RequiredLevelText->Value = std::to_string(parcel->LevelFrom);
    return;
  }
  NavigationElement->Init(parcel);
  // Init runs again for a parcel stepped to, so the former price rows go back to the pool before
  // new ones are taken.
  ObjectPool::ReturnChildrenInstancesToPool(*RequiredArticlesList, RequiredArticleElementPrefab);
  for (const ArticleVO& article : parcel->Price())
    ObjectPool::RetrieveInstanceFromPool(*RequiredArticlesList, RequiredArticleElementPrefab).Init(article, false);
  ExpandButton->OnClick.Set(engine::Bind<&CityLoopParcelPopupBehaviour::OnExpandClicked>(this));
}

void CityLoopParcelPopupBehaviour::OnInfoButtonClick() {
  Context()->PopupManager->Open<CityLoopParcelInfoPopupBehaviour>();
}

void CityLoopParcelPopupBehaviour::OnExpandClicked() {
  // Copied before closing, so the payment does not lean on the popup's own field.
  const Row<CityLoopParcelDefinition> parcel = _parcelDefinition;
  OnClosePopup();
  // The callback holds just the parcel id and calls a static method, so it does not need the
  // popup.
  Context()->PaymentConfirmationManager->PayInArticles(
      parcel->Price(), [id = parcel->Id](bool isForGems) { PurchaseParcel(id, isForGems); });
}

void CityLoopParcelPopupBehaviour::PurchaseParcel(std::int32_t parcelId, bool isForGems) {
  if (isForGems) {
    Context()->ProcessCommand(ParcelPurchaseForGemsData{{parcelId}});
  } else {
    Context()->ProcessCommand(ParcelPurchaseData{parcelId});
  }
}
