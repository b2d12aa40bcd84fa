/*
 * Declares the dock popup, which is opened with a ship or, while tickets call ships, without one.
 * The private methods build a state, refresh its times, or answer clicks and events, and they
 * share _shipData. The fields up to the loading panel are listed for Boost.Describe; the ones
 * after it are the popup's own running state.
 */
#pragma once
#include "engine/ui/Text.h"
#include "model/ships/ShipModel.h"
#include "model/ships/TicketModel.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class BuyButtonPrefabBehaviour;
class CallShipElementBehaviour;
class LoadingPanelBehaviour;
class RequiredArticleElementBehaviour;
class RewardArticleElementBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// The dock: the trade with a ship that is in, the wait for one that is on its way, or the tickets that call one.
class ShipPopupBehaviour : public GamePopupBehaviour {
 public:
  void Init(Shared<ShipData> ship);
  /// Without a ship: only while ships are called with tickets.
  void Init() { Init(nullptr); }

  void Update() override;
  void OnClose() override;

 private:
  // Chooses the state from _shipData, the server time and the ticket model, so it can be called
  // again after a change to one of them.
  void InitContent();
  void InitTradeAvailable();
  void InitWaitForShip();
  void UpdateReward(bool isDouble);
  void UpdateRemainingTime();
  void UpdateArrival();
  void SetClosable(bool isClosable);

  void OnVideoStarted(DateTime clickTime);
  void OnVideoRewardClaimed();
  void OnAcceptButtonClicked();
  void AnimateArticlesAndClosePopup(std::int32_t factor);
  void OnSpeedUpClicked();
  void OnSpeedUpConfirmed(const Shared<ShipData>& ship);

  void OnTicketRemoved(const TicketModel::OnTicketRemoved&);
  void OnShipAdded(const ShipModel::OnShipAddedEvent& event);
  void StopWaitingForCall();

  engine::Ref<CallShipElementBehaviour> CallShipPanel;
  engine::Ref<engine::Text> RemainingTimeText, ArriveInTimeText;
  engine::Ref<engine::Transform> RequiredArticlesList, RewardArticlesParent;
  engine::Ref<RequiredArticleElementBehaviour> RequiredArticleElementPrefab;
  engine::Ref<RewardArticleElementBehaviour> RewardArticleElementPrefab;
  engine::Ref<engine::SceneObject> ButtonsGroup;
  engine::Ref<engine::Button> AcceptButton;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  engine::Ref<BuyButtonPrefabBehaviour> SpeedUpButton;
  engine::Ref<StateMachineComponent> MainStateMachine;
  // This name and the next two must match the states that MainStateMachine knows.
  std::string TradeAvailableState = "TradeAvailable";
  std::string WaitForShipState = "WaitForShip";
  std::string CallShipState = "CallShip";
  // The field has the name of its class, so the leading colons are needed to reach the type.
  engine::Ref<::LoadingPanelBehaviour> LoadingPanelBehaviour;

  Shared<ShipData> _shipData;
  // The rows now on loan from the pool; UpdateReward gives them back before it takes new ones.
  std::vector<engine::Ref<RewardArticleElementBehaviour>> _rewardArticles;
  /// Of the first video: a ship that expires while it plays is accepted as of then.
  std::optional<DateTime> _timeAtClick;
  // Set when a video reward is claimed; it selects the accept command and the factor of the
  // collect animation.
  bool _isDoubled = false;

  BOOST_DESCRIBE_CLASS(ShipPopupBehaviour, (GamePopupBehaviour), (), (),
                       (CallShipPanel, RemainingTimeText, ArriveInTimeText, RequiredArticlesList, RewardArticlesParent,
                        RequiredArticleElementPrefab, RewardArticleElementPrefab, ButtonsGroup, AcceptButton,
                        VideoRewardButton, SpeedUpButton, MainStateMachine, TradeAvailableState, WaitForShipState,
                        CallShipState, LoadingPanelBehaviour))
};
