/*
 * Declares the card that shows one container offer, and two free helpers that test such an offer.
 * The card works on the single row passed to Init. Its look is split over two state machines: one
 * for how the offer can be claimed, one for whether it holds a train or parts. Timer refresh and
 * tap handling are private steps behind Init and Update.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/DefinitionBase.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

// Names alone are enough here, since the header uses these types only inside Ref and Row or by
// reference.
class ShopPriceElementBehaviour;
class StateMachineComponent;
struct OfferContainerDefinition;

/// The shop has the look of the first one only.
void WarnOfSeveralContainers(const OfferContainerDefinition& offer);
bool IsCoolingDown(const OfferContainerDefinition& offer, const PresentationContext& context);

/// An offer of a container: priced, free, for a video, cooling down or locked. A tap takes it to the turntable.
class Shop2019TrainContainerElementBehaviour : public Shop2019ElementBehaviour {
 public:
  engine::Ref<engine::Text> Name;
  engine::Ref<engine::Text> RemainingTime;
  engine::Ref<engine::Text> RemainingTimeVideo;
  engine::Ref<engine::Text> UnlocksAtText;
  engine::Ref<engine::SceneObject> FreeImage;
  engine::Ref<engine::Button> BuyButton;
  engine::Ref<engine::SceneObject> NotificationBubble;  ///< may be none
  std::vector<engine::Ref<engine::Image>> BackgroundImages;
  engine::Ref<engine::Image> ContainerImage;
  engine::Ref<ShopPriceElementBehaviour> PriceElement;
  engine::Ref<StateMachineComponent> ClaimPriceStateMachine;
  // The states are named in data and not in code, so a card can be set up with other names than
  // these defaults.
  std::string ClaimState = "Claim";
  std::string VideoState = "Video";
  std::string PriceState = "Price";
  std::string AvailableState = "Available";
  std::string VideoAvailableState = "VideoAvailable";
  // Has the same default as AvailableState, so both name one state until one of them is set
  // differently.
  std::string UnlocksAtState = "Available";
  engine::Ref<StateMachineComponent> TrainPartsStateMachine;
  std::string TrainState = "Train";
  std::string PartsState = "Parts";

  void Init(const Row<OfferContainerDefinition>& offer);
  void Update() override;
  bool HasId(std::int32_t id) const override;
  bool IsUnderLevelRequirement() const;

 private:
  void InitTypeStates();
  void InitNotificationBubble();
  void RefreshRemainingTime();
  void OnBuyButtonClicked();

  Row<OfferContainerDefinition> _offer;

  // Lists the public fields for reflection. A new field has to be added here too, or code that
  // walks the description won't find it.
  BOOST_DESCRIBE_CLASS(Shop2019TrainContainerElementBehaviour, (Shop2019ElementBehaviour),
                       (Name, RemainingTime, RemainingTimeVideo, UnlocksAtText, FreeImage, BuyButton,
                        NotificationBubble, BackgroundImages, ContainerImage, PriceElement, ClaimPriceStateMachine,
                        ClaimState, VideoState, PriceState, AvailableState, VideoAvailableState, UnlocksAtState,
                        TrainPartsStateMachine, TrainState, PartsState),
                       (), ())
};
