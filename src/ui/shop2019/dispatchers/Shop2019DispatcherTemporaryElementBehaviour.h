/*
 * Declares the card of one temporary dispatcher. Two state machines work side by side: one shows
 * how he can be had, the other whether he is active, inactive or locked. Init has to come before a
 * Refresh, since that reads the stored definition. The change event from the base class renews
 * offers and buttons, while Update keeps only the time-dependent part current.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/dispatchers/DispatcherModel.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"
#include "ui/shop2019/dispatchers/DispatcherCardBehaviour.h"

// The class names these types only through Ref and Row; the full headers are included where their
// members are used.
class BuyButtonPrefabBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;
struct OfferTemporaryDispatcherDefinition;
struct TemporaryDispatcherDefinition;

/// A dispatcher for hire: for a video, or for a short or a long time for gems. One of an event is only shown.
class Shop2019DispatcherTemporaryElementBehaviour : public DispatcherCardBehaviour {
 public:
  // The event dispatcher card has the same id, so a search for 1 can match either of them.
  static constexpr std::int32_t ShopElementId = 1;

  // Also the target of the punch when a running hire is extended.
  engine::Ref<engine::Text> ActiveTimeText;
  engine::Ref<engine::Text> DispatcherNameText;
  // The same portrait goes into each image of the list.
  std::vector<engine::Ref<engine::Image>> DispatcherImage;
  engine::Ref<engine::Text> LongDurationText;
  engine::Ref<engine::Text> ShortDurationText;
  engine::Ref<BuyButtonPrefabBehaviour> BuyLongButton;
  engine::Ref<BuyButtonPrefabBehaviour> BuyShortButton;
  engine::Ref<engine::Text> DispatcherLockedText;
  engine::Ref<engine::Text> VideoRewardDurationText;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  // Set by RefreshActivityText, so its state can change with the clock alone.
  engine::Ref<StateMachineComponent> TextsStateMachine;
  std::string State_Active = "Active";
  std::string State_Inactive = "Inactive";
  std::string State_Locked = "Locked";
  // Set by Refresh, from the number of offers and the article of a single one.
  engine::Ref<StateMachineComponent> DispatcherTypeStateMachine;
  std::string State_GemDispatcher = "GemDispatcher";
  std::string State_VideoAdDispatcher = "VideoAdDispatcher";
  std::string State_EventDispatcher = "EventDispatcher";

  /// He is locked while the other one is not at work.
  void Init(const Row<TemporaryDispatcherDefinition>& definition, std::optional<std::int32_t> unlockedByDispatcherId);
  void Update() override;
  bool HasId(std::int32_t id) const override { return id == ShopElementId; }

 private:
  using HireOffer = Row<OfferTemporaryDispatcherDefinition>;

  void Refresh() override;
  void InitVideoButton();
  void InitBuyButtons();
  void RefreshActivityText();
  void UpdateDurationTexts(bool isActive);
  void OnBuyShortButtonClicked() { PayAndHire(_shortDispatcher, BuyShortButton); }
  void OnBuyLongButtonClicked() { PayAndHire(_longDispatcher, BuyLongButton); }
  void OnVideoDispatcherClaimed(DateTime);
  // The button goes along as the place where the animation starts.
  void PayAndHire(const HireOffer& offer, const engine::Ref<BuyButtonPrefabBehaviour>& button);
  void Hire(std::int32_t offerId, const engine::Component& button);
  // Punch resets the scale first, so several extensions in a row do not enlarge the text for good.
  void AnimateActiveTimeText() { Punch(ActiveTimeText->GetTransform()); }

  Row<TemporaryDispatcherDefinition> _temporaryDispatcherDefinition;
  // Without a value the card never becomes locked.
  std::optional<std::int32_t> _unlockedByDispatcherId;
  // The short and the long offer are set together or not at all, and the video offer only when
  // they are null. For an event dispatcher all three are null.
  HireOffer _shortDispatcher;
  HireOffer _longDispatcher;
  HireOffer _videoDispatcher;

  BOOST_DESCRIBE_CLASS(Shop2019DispatcherTemporaryElementBehaviour, (DispatcherCardBehaviour),
                       (ActiveTimeText, DispatcherNameText, DispatcherImage, LongDurationText, ShortDurationText,
                        BuyLongButton, BuyShortButton, DispatcherLockedText, VideoRewardDurationText, VideoRewardButton,
                        TextsStateMachine, State_Active, State_Inactive, State_Locked, DispatcherTypeStateMachine,
                        State_GemDispatcher, State_VideoAdDispatcher, State_EventDispatcher),
                       (), ())
};
