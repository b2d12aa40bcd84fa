#pragma once
#include "app/presentation/TurntablePresenter.h"
#include "ui/framework/popups/GamePopupBehaviour.h"
#include "world/turntable/ITurntableContainerPrefabUI.h"

class ButtonBehaviour;
class ContainerInfoPanelProxy;
class IRoulette;
class LoadingPanelBehaviour;
class MarketOfferData;
class PanelBehaviourBase;
class SpecialArticleIndicatorBehaviour;
class TrainLuckyRoulettePanelBehaviour;
class TrainRoulettePanelBehaviour;
class TrainRoulettePopupStrategy;
class TurntableArticlesPanelBehaviour;
struct EventShopData;
struct EventShopItemDefinition;
struct OfferContainerDefinition;
struct ShopDailyOfferItemSessionData;
struct SpecialOffer;

/// A container is previewed, bought and opened here: the roulette stops on the prize, and the turntable reveals it.
/// What depends on where the offer comes from is its strategy's. The ScreenNavigatorManager opens it.
class TrainRoulettePopupBehaviour : public GamePopupBehaviour, public ITurntableContainerPrefabUI {
 public:
  engine::Ref<TurntableInfoPanelBehaviour> TrainInfoPanel;
  engine::Ref<TrainRoulettePanelBehaviour> TrainRoulettePanel;
  engine::Ref<PanelBehaviourBase> TrainRoulettePanelBase;  ///< its frame; off: there is nothing to spin
  engine::Ref<TrainLuckyRoulettePanelBehaviour> LuckyRoulettePanel;
  engine::Ref<PanelBehaviourBase> LuckyRoulettePanelBase;
  engine::Ref<ContainerInfoPanelProxy> ContainerInfoPanel;
  engine::Ref<LoadingPanelBehaviour> LoadingPanel;
  engine::Ref<TurntableArticlesPanelBehaviour> ArticlesPanel;
  engine::Ref<engine::SceneObject> ThisIsPreviewText;
  engine::Ref<engine::SceneObject> TrainPartsPanel;
  std::vector<engine::Ref<SpecialArticleIndicatorBehaviour>> ArticleIndicators;
  /// Where the other articles of a pack fly to.
  engine::Ref<engine::SceneObject> GuoanoArticleTarget;
  engine::Ref<engine::SceneObject> CloseButton;
  engine::Ref<engine::Button> OpenNextButton;
  engine::Ref<engine::Button> QuickSpinButton;
  engine::Ref<ButtonBehaviour> CollectButton;
  engine::Ref<ButtonBehaviour> RevealAllButton;
  /// The one of the two that is in use.
  engine::Ref<IRoulette> Roulette;

  /// Without an offer it only reveals what the player receives.
  void Init(engine::Delegate<> onClose);
  void Init(const Shared<SpecialOffer>& offer, engine::Delegate<> onClose);
  void Init(const Row<OfferContainerDefinition>& offer, engine::Delegate<> onClose);
  void Init(const Shared<ShopDailyOfferItemSessionData>& offer, engine::Delegate<> onClose);
  void Init(const Row<EventShopItemDefinition>& offer, const Shared<EventShopData>& data, engine::Delegate<> onClose);
  void Init(const Shared<MarketOfferData>& offer, engine::Delegate<> onClose);

  void OnEnable() override;
  void OnDisable() override;
  void OnClose() override;

  /// Stops the roulette on the next container and drops that. Unless `switchToNext`, one that is being shown stays.
  void DropContainerAfterSpin(bool switchToNext);
  void WaitForTrainContainer(std::int32_t lastTrainOfferId);
  std::int32_t LastBoughtTrainOfferId() const { return _lastBoughtTrainOfferId; }
  void SetLastBoughtTrainOfferId(std::int32_t offerId) { _lastBoughtTrainOfferId = offerId; }
  void ClearLastBoughtTrainOfferId() { _lastBoughtTrainOfferId = 0; }

  // For the strategies.
  /// The look of the preview, with an empty stage.
  void InitUI();
  /// The look while a container is awaited.
  void HidePanels();
  void ShowRegularRoulette() { UseRoulette(false); }
  void ShowLuckyRoulette() { UseRoulette(true); }

  void SetFullscreenTapToOpenOnClickListener(engine::Delegate<>) override {}
  void HideCloseButton() override { CloseButton->SetActive(false); }
  engine::Ref<TurntableInfoPanelBehaviour> GetTrainInfoPanel() override;
  void HideLoadingPanel() override;
  void ActivateFullscreenTapToOpenButton() override {}
  void HideContainerList() override {}
  void ShowTapToOpenText() override {}
  void HideTapToOpenText() override {}
  void DeactivateFullscreenTapToOpenButton() override {}
  void ShowTrainInfoPanel() override;
  void ShowCloseButton() override { CloseButton->SetActive(true); }
  void ShowArticles(const std::vector<ArticleVO>& articles, bool animate) override;
  void ShowContainerList() override {}
  void ShowOpenNextContainerButton() override { ShowCollectButton(); }
  void OnContainerOpened() override;
  void RefreshOpenNextContainerButton() override {}
  bool IsAutoOpen() override { return true; }
  void ShowRoulettePanel() override;
  void HideRoulettePanel() override;

 private:
  enum class Phase { Preview, Waiting, Revealing, Opened };
  static constexpr double PartsFlightSeconds = 1.5;

  void Begin(Shared<TrainRoulettePopupStrategy> strategy, engine::Delegate<> onClose);
  void UseRoulette(bool isLucky);
  void ResetUI();
  void ShowContainerInfoPanel(bool show);
  void Drop();
  void OnNextClicked();
  void OnRouletteStopping(const TurntablePresentationEvents::OnRouletteStopping&);
  void OnQuickSpinClicked();
  void ShowCollectButton();
  void EnableCollectButton();
  void OpenSummary();
  void CollectContainers();
  engine::Routine CollectArticles(std::vector<ArticleVO> articles);

  Phase _phase = Phase::Preview;
  std::int32_t _lastBoughtTrainOfferId = 0;
  Shared<TrainRoulettePopupStrategy> _strategy;
  engine::Delegate<> _onClose;

  BOOST_DESCRIBE_CLASS(TrainRoulettePopupBehaviour, (GamePopupBehaviour),
                       (TrainInfoPanel, TrainRoulettePanel, TrainRoulettePanelBase, LuckyRoulettePanel,
                        LuckyRoulettePanelBase, ContainerInfoPanel, LoadingPanel, ArticlesPanel, ThisIsPreviewText,
                        TrainPartsPanel, ArticleIndicators, GuoanoArticleTarget, CloseButton, OpenNextButton,
                        QuickSpinButton, CollectButton, RevealAllButton),
                       (), ())
};
