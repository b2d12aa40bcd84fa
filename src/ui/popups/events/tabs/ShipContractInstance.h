/*
 * Declares the card for one ship contract slot. Its scene references and state names are public
 * and reflected, while the slot's id, definitions and data are private and replaced together by
 * Init. Init is the single way in: the layout calls it through the initiator interface, and the
 * card calls it again through ReInit when something it shows has changed. OnEnable and OnDisable
 * pair the event registrations.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/goals/UnlockedContentModel.h"
#include "model/ships/ShipContractModel.h"
#include "utils/layout/LayoutElements.h"

class BuyButtonPrefabBehaviour;
class RequiredArticleElementBehaviour;
class RewardArticleElementBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;

/// One slot of a ship contract list: for sale, waiting for its ship, or with a contract to accept. Showing a ship that
/// has arrived starts the time of its contract.
class ShipContractInstance : public VornethBehavior<PresentationContext>,
                             public ILayoutElementInitiator<ShipContractId> {
 public:
  engine::Ref<engine::Image> ContractImage;
  engine::Ref<engine::Text> RemainingTimeText, ArriveInTimeText, BuyShipText, DebugText;
  engine::Ref<engine::Text> PassButtonText, AcceptButtonText, SpeedUpText;
  std::vector<engine::Ref<engine::Text>> AwayTexts;
  engine::Ref<engine::RectTransform> RequiredArticlesList;
  // Rows are taken from the pool and given back under this same prefab.
  engine::Ref<RequiredArticleElementBehaviour> RequiredArticleElementPrefab;
  // Its position is also handed to the collect animation.
  engine::Ref<engine::RectTransform> RewardArticlesParent;
  engine::Ref<RewardArticleElementBehaviour> RewardArticleElementPrefab;
  engine::Ref<engine::Button> AcceptButton, EventPassButton, ReplaceButton;
  engine::Ref<BuyButtonPrefabBehaviour> UnlockButton, SpeedUpButton;
  engine::Ref<VideoRewardButtonBehaviour> RentButton;
  engine::Ref<StateMachineComponent> StateMachine;
  // The card both sets these states and asks for the active one by name, so each must match a
  // state that StateMachine knows.
  std::string ActiveStateName = "Active";
  std::string PurchaseStateName = "Purchase";
  std::string SpeedUpStateName = "SpeedUp";
  std::string WaitingStateName = "Waiting";

  void Init(const ShipContractId& id) override;
  // The copy keeps Init's reference parameter from pointing at the member that Init assigns.
  void ReInit() { Init(ShipContractId(_contractId)); }

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  bool IsAssociatedEventActive() const;
  bool NeedsPass() const;

  // Const covers the card's own fields only; the images, labels and lists behind its references do
  // change.
  void UpdateContractVisuals() const;
  void UpdateEventPassButton();
  void SelectPurchaseState();
  void LocalizeTexts() const;
  void UpdateUnlockButton();
  // From here to UpdateStateMachine the methods dereference _data without a test, so call them
  // only when Init has found data.
  void UpdateRequiredArticlesList() const;
  void UpdateReward() const;
  void UpdateButtons();
  void UpdateAcceptButton();
  void UpdateSpeedUpButton();
  void UpdateTexts() const;
  void UpdateStateMachine() const;

  void OnUnlockClicked() const;
  void OnAcceptClicked() const;
  void OnSpeedUpClicked() const;
  void OnEventPassClicked();
  void OnReplaceClicked() const;
  void OnShipContractAccepted(const ShipContractModel::OnShipContractAcceptedEvent& event);
  void OnContentUnlocked(const UnlockedContentModel::OnContentUnlocked& event);

  // These four belong together: changing the id alone would leave the definitions and data of
  // another slot.
  ShipContractId _contractId;
  Row<ShipContractSlotDefinition> _definition;
  Row<ShipContractListDefinition> _list;
  Shared<ShipContractSlotData> _data;  ///< none until the slot is the player's

  BOOST_DESCRIBE_CLASS(ShipContractInstance, (),
                       (ContractImage, RemainingTimeText, ArriveInTimeText, BuyShipText, DebugText, PassButtonText,
                        AcceptButtonText, SpeedUpText, AwayTexts, RequiredArticlesList, RequiredArticleElementPrefab,
                        RewardArticlesParent, RewardArticleElementPrefab, AcceptButton, EventPassButton, ReplaceButton,
                        UnlockButton, SpeedUpButton, RentButton, StateMachine, ActiveStateName, PurchaseStateName,
                        SpeedUpStateName, WaitingStateName),
                       (), ())
};
