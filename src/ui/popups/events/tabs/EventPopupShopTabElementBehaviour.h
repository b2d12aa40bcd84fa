/*
 * Holds the declaration of one shop entry, whose scene references and state names are public and
 * reflected. The event, the item row and the shop data come in together through Init and have
 * private fields to live in. The private methods divide the work by what an item grants, with
 * separate ones for plain items, containers and trains, and by step, from filling the entry to
 * purchase and the return to the shop.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/core/Delegate.h"
#include "engine/core/Shared.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/EventShopItemDefinition.h"
#include "model/events/EventsModel.h"
#include "ui/framework/texts/ImageTextPair.h"

class BuyButtonPrefabBehaviour;
class DisabledButtonCallback;
class RegionElementBehaviour;
class StateMachineComponent;
struct ContainerDefinition;

/// One slot of an event's shop: plain items, a container, or one train.
class EventPopupShopTabElementBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> MainStateMachine;
  // These three names are reflected like the references below, so the values here are defaults
  // that code walking the descriptors can replace.
  std::string StateDefault = "Default";
  std::string StateTrain = "Train";
  std::string StateBought = "Bought";
  engine::Ref<engine::Text> TitleLabel, AvailableCountLabel, TrainCapacityLabel;
  engine::Ref<RegionElementBehaviour> TrainRegionElement;
  engine::Ref<engine::Image> TrainTypeImage, EventLogo, TrainImage;
  engine::Ref<engine::SceneObject> EventShipPanel;
  ImageTextPair MainSubject;
  engine::Ref<BuyButtonPrefabBehaviour> BuyButton;
  // The leading :: is required: the member has the same name as its type, and inside the class the
  // plain name means the member.
  engine::Ref<::DisabledButtonCallback> DisabledButtonCallback;
  engine::Ref<engine::Button> InfoButton;
  std::vector<engine::Ref<engine::Graphic>> ColorizableGraphics;
  engine::Color DefaultColor;

  void Init(Shared<EventData> event, Row<EventShopItemDefinition> item, Shared<EventShopData> data);
  void Update() override;

 private:
  void Refresh();
  void InitReward(const RewardVO& reward);
  void InitItemsRepresentation(const RewardVO& reward);
  void InitBuyButton();
  void InitContainerRepresentation(const ContainerDefinition& container);
  void InitTrainRepresentation(const Row<ContainerDefinition>& container);
  void ColorizeObjects(engine::Color color) const;
  /// 0 hides the badge.
  void ShowRegion(std::int32_t region) const;
  void SetInfoAction(engine::Delegate<> action) const;

  /// Tells the player when it is too early.
  bool CheckOnSale() const;
  void OnPurchase(const Shared<EventData>& event, const Row<EventShopItemDefinition>& item);
  // Static, so it can't reach _shopItem; the item has to be passed in.
  static void TryAnimateCollect(const EventShopItemDefinition& item);
  void OnOpenTrainRoulette();
  void OnTrainInfoClicked(const Row<ContainerDefinition>& container);
  void SetEventPopupActive(bool active);
  void ReopenShop();

  Shared<EventData> _eventData;
  Row<EventShopItemDefinition> _shopItem;
  Shared<EventShopData> _shopItemData;

  // A new public field that is missing from this list still compiles but stays invisible to
  // reflection. The private fields are left out.
  BOOST_DESCRIBE_CLASS(EventPopupShopTabElementBehaviour, (),
                       (MainStateMachine, StateDefault, StateTrain, StateBought, TitleLabel, AvailableCountLabel,
                        TrainCapacityLabel, TrainRegionElement, TrainTypeImage, EventLogo, TrainImage, EventShipPanel,
                        MainSubject, BuyButton, DisabledButtonCallback, InfoButton, ColorizableGraphics, DefaultColor),
                       (), ())
};
