/*
 * Declares a popup that is also the UI of the turntable stage: the stage switches panels and
 * buttons through ITurntableContainerPrefabUI, and clicks in the popup drive the stage in return.
 * Init has to come first, as it hands the popup to the stage and wires the buttons, and OnClose
 * forgets the last bought offer. Many overrides switch a single element, while
 * ShowOpenNextContainerButton holds the decision on how a round goes on.
 */
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/shop/ShopModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"

class ButtonBehaviour;
class LoadingPanelBehaviour;
class TurntableArticlesPanelBehaviour;
class TurntableUIContainerListBehaviour;

/// Opens the containers that the player has received, one tap each, and offers one more of the last one bought.
class TurntableContainerPopupBehaviour : public GamePopupBehaviour, public ITurntableContainerPrefabUI {
 public:
  engine::Ref<TurntableInfoPanelBehaviour> InfoPanel;
  engine::Ref<engine::Button> CloseButton;
  engine::Ref<LoadingPanelBehaviour> LoadingPanel;
  engine::Ref<engine::Text> TapToOpenText;
  // This is switched separately from TapToOpenText, so showing or hiding one does not affect the
  // other.
  engine::Ref<engine::Button> FullscreenTapToOpen;
  engine::Ref<ButtonBehaviour> CollectButton;
  engine::Ref<engine::Button> OpenNextButton;
  engine::Ref<engine::Button> BuyNextButton;
  // The icon and the amount are filled from the offer's price whenever the buy button is shown.
  engine::Ref<engine::Image> BuyNextButtonArticleIcon;
  engine::Ref<engine::Text> BuyNextButtonArticleAmount;
  engine::Ref<TurntableArticlesPanelBehaviour> ArticlesPanel;
  engine::Ref<TurntableUIContainerListBehaviour> ContainerList;

  void Init(engine::Delegate<> onClose);
  void OnClose() override;

  void ContainerReceivedInGame();
  /// After a purchase of this offer, until the server has answered.
  void WaitForTrainContainer(std::int32_t lastTrainOfferId);
  // Only remembers the offer. Unlike WaitForTrainContainer, it touches neither the close button
  // nor the loading panel.
  void SetLastBoughtTrainOfferId(std::int32_t offerId) { _lastBoughtTrainOfferId = offerId; }
  void ClearLastBoughtTrainOfferId() { _lastBoughtTrainOfferId = 0; }

  // ResetUI hides the button but leaves this action in place.
  void SetFullscreenTapToOpenOnClickListener(engine::Delegate<> action) override {
    FullscreenTapToOpen->OnClick.Set(std::move(action));
  }
  void HideCloseButton() override { CloseButton->Object().SetActive(false); }
  engine::Ref<TurntableInfoPanelBehaviour> GetTrainInfoPanel() override;
  void HideLoadingPanel() override;
  void ActivateFullscreenTapToOpenButton() override { FullscreenTapToOpen->Object().SetActive(true); }
  void HideContainerList() override;
  void ShowTapToOpenText() override { TapToOpenText->Object().SetActive(true); }
  void HideTapToOpenText() override { TapToOpenText->Object().SetActive(false); }
  void DeactivateFullscreenTapToOpenButton() override { FullscreenTapToOpen->Object().SetActive(false); }
  void ShowTrainInfoPanel() override;
  void ShowCloseButton() override { CloseButton->Object().SetActive(true); }
  // The popup ignores animate and shows the articles in the same way for both values.
  void ShowArticles(const std::vector<ArticleVO>& articles, bool animate) override;
  void ShowContainerList() override;
  void ShowOpenNextContainerButton() override;
  // An opened container leads straight to the choice of the next button.
  void OnContainerOpened() override { ShowOpenNextContainerButton(); }
  void RefreshOpenNextContainerButton() override;
  bool IsAutoOpen() override { return false; }
  // The roulette calls are empty because this popup has no such panel.
  void ShowRoulettePanel() override {}
  void HideRoulettePanel() override {}

 private:
  void ResetUI();
  void HideArticles();
  bool IsNextTrainOfferAvailable() const;
  void ShowNextButton();
  void ShowBuyNextButton();
  void ShowCollectButton();
  void NextButtonClicked();
  void BuyNextButtonClicked();
  void BuyNext();
  void CollectAndClose();
  void OnSpecialOfferPurchased(const ShopModel::OnSpecialOfferPurchasedEvent&);

  // The id of an OfferContainerDefinition, or 0 when no repeat purchase may be offered.
  std::int32_t _lastBoughtTrainOfferId = 0;
  // Set by Init, and emptied by OnClose as it is called.
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(TurntableContainerPopupBehaviour, (GamePopupBehaviour),
                       (InfoPanel, CloseButton, LoadingPanel, TapToOpenText, FullscreenTapToOpen, CollectButton,
                        OpenNextButton, BuyNextButton, BuyNextButtonArticleIcon, BuyNextButtonArticleAmount,
                        ArticlesPanel, ContainerList),
                       (), ())
};
