/*
 * Declares the dispatcher cards of the shop. Their base listens for dispatcher changes and answers
 * with Refresh, which each card implements, so a card needs no handler of its own to follow a
 * purchase. The public fields are references to widgets and names of states, listed for
 * reflection; the private ones hold what Init was given or what the card has looked up.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/dispatchers/DispatcherModel.h"
#include "model/values/ArticleVO.h"
#include "ui/shop2019/Shop2019ElementBehaviour.h"

// Forward declarations are enough here, as these types appear only behind handles and references;
// code that uses their members needs the full headers.
class BuyButtonPrefabBehaviour;
class StateMachineComponent;
class VideoRewardButtonBehaviour;
struct OfferTemporaryDispatcherDefinition;
struct SpecialOffer;
struct TemporaryDispatcherDefinition;

/// Base of the cards that fill themselves anew whenever a dispatcher changes.
class DispatcherCardBehaviour : public Shop2019ElementBehaviour {
 public:
  // A derived card that overrides Start has to call this one, or it no longer follows dispatcher
  // changes.
  void Start() override { RegisterEvent<&DispatcherCardBehaviour::OnDispatcherChanged>(); }

 protected:
  // Has to bear repetition: it runs from Init and again after each change, so it must rebuild the
  // card from the model and not add to what is shown.
  virtual void Refresh() = 0;
  /// Sends a purchase. When it has brought a train slot, a dispatcher flies from the button; says whether it has.
  bool Purchase(const CommandInput& input, const engine::Component& button);

 private:
  // The content of the event is not used: whichever dispatcher has changed, the card reads its
  // state from the model again.
  void OnDispatcherChanged(const DispatcherModel::OnDispatcherChangedEvent&) { Refresh(); }

  BOOST_DESCRIBE_CLASS(DispatcherCardBehaviour, (Shop2019ElementBehaviour), (), (), ())
};

/// The next level of the permanent dispatcher, for gems or for another article; each price has its player level.
class Shop2019DispatcherPermanentElementBehaviour : public DispatcherCardBehaviour {
 public:
  // A fixed number and not the id of a definition, so HasId can answer before Init has run.
  static constexpr std::int32_t ShopElementId = 0;

  engine::Ref<engine::Text> CurrentDispatchersCount;
  engine::Ref<BuyButtonPrefabBehaviour> BuyWithGemsButton;
  engine::Ref<BuyButtonPrefabBehaviour> BuyWithArticlesButton;
  engine::Ref<engine::Text> UnlockAtLevelForGemsText;
  engine::Ref<engine::Text> UnlockAtLevelForMaterialsText;
  engine::Ref<engine::SceneObject> NotificationBubble;  ///< may be none
  engine::Ref<StateMachineComponent> StateMachine;
  // These texts, not the field names, go to SetState and have to match the states of the widget.
  // The pattern is not uniform: both on and both off are shortened to GemMaterialON and
  // GemMaterialOFF.
  std::string GemON_ArticleON = "GemMaterialON";
  std::string GemON_ArticleOFF = "GemONMaterialOFF";
  std::string GemOFF_ArticleON = "GemOFFMaterialON";
  std::string GemOFF_ArticleOFF = "GemMaterialOFF";
  std::string MaxReached = "MaxDispatchers";

  // Needs no arguments, because Refresh asks the model for the next level itself.
  void Init() { Refresh(); }
  bool HasId(std::int32_t id) const override { return id == ShopElementId; }

 private:
  void Refresh() override;
  void ShowPrices(const OfferPermanentDispatcherDefinition& next);
  void Upgrade(ArticleVO price, const engine::Ref<BuyButtonPrefabBehaviour>& button);

  // Lists the public fields for Boost.Describe; a new one has to be added here to be visible to
  // reflection.
  BOOST_DESCRIBE_CLASS(Shop2019DispatcherPermanentElementBehaviour, (DispatcherCardBehaviour),
                       (CurrentDispatchersCount, BuyWithGemsButton, BuyWithArticlesButton, UnlockAtLevelForGemsText,
                        UnlockAtLevelForMaterialsText, NotificationBubble, StateMachine, GemON_ArticleON,
                        GemON_ArticleOFF, GemOFF_ArticleON, GemOFF_ArticleOFF, MaxReached),
                       (), ())
};

/// A dispatcher for hire: for a video, or for a short or a long time for gems. One of an event is only shown.
class Shop2019DispatcherTemporaryElementBehaviour : public DispatcherCardBehaviour {
 public:
  static constexpr std::int32_t ShopElementId = 1;

  engine::Ref<engine::Text> ActiveTimeText;
  engine::Ref<engine::Text> DispatcherNameText;
  std::vector<engine::Ref<engine::Image>> DispatcherImage;
  engine::Ref<engine::Text> LongDurationText;
  engine::Ref<engine::Text> ShortDurationText;
  engine::Ref<BuyButtonPrefabBehaviour> BuyLongButton;
  engine::Ref<BuyButtonPrefabBehaviour> BuyShortButton;
  engine::Ref<engine::Text> DispatcherLockedText;
  engine::Ref<engine::Text> VideoRewardDurationText;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;
  // Two state machines work side by side: this one shows whether he is active, locked or inactive,
  // the one below which kind of hire the card offers.
  engine::Ref<StateMachineComponent> TextsStateMachine;
  std::string State_Active = "Active";
  std::string State_Inactive = "Inactive";
  std::string State_Locked = "Locked";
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
  void InitVideoButton(const HireOffer& offer);
  void InitBuyButton(const engine::Ref<BuyButtonPrefabBehaviour>& button, const HireOffer& offer);
  void RefreshActivityText();
  void UpdateDurationTexts(bool isActive);
  void Hire(std::int32_t offerId, const engine::Component& button);

  Row<TemporaryDispatcherDefinition> _temporaryDispatcherDefinition;
  // Empty when he depends on no other dispatcher; he is then never locked.
  std::optional<std::int32_t> _unlockedByDispatcherId;
  // Loaded in Init. With two or more, the first is treated as the short hire and the second as the
  // long one, so their order matters.
  std::vector<HireOffer> _offers;

  BOOST_DESCRIBE_CLASS(Shop2019DispatcherTemporaryElementBehaviour, (DispatcherCardBehaviour),
                       (ActiveTimeText, DispatcherNameText, DispatcherImage, LongDurationText, ShortDurationText,
                        BuyLongButton, BuyShortButton, DispatcherLockedText, VideoRewardDurationText, VideoRewardButton,
                        TextsStateMachine, State_Active, State_Inactive, State_Locked, DispatcherTypeStateMachine,
                        State_GemDispatcher, State_VideoAdDispatcher, State_EventDispatcher),
                       (), ())
};

/// The dispatcher of an event, who comes with a special offer.
class ShopDispatcherEventElementBehaviour : public DispatcherCardBehaviour {
 public:
  // The same number as on the card for temporary dispatchers, so a search for id 1 matches either
  // kind.
  static constexpr std::int32_t ShopElementId = 1;

  std::vector<engine::Ref<engine::Image>> DispatcherImage;
  engine::Ref<engine::Text> DispatcherNameText;
  engine::Ref<engine::Text> TimeLeftText;
  engine::Ref<engine::Text> AvailableCountText;
  engine::Ref<engine::Text> RemainingTimeText;
  engine::Ref<StateMachineComponent> StateMachine;
  std::string ActiveStateName = "Active";
  std::string InactiveStateName = "Inactive";
  engine::Ref<engine::Button> EventPassButton;

  void Init(const Row<TemporaryDispatcherDefinition>& definition);
  void Update() override;
  bool HasId(std::int32_t id) const override { return id == ShopElementId; }

 private:
  void Refresh() override;
  void RefreshTimes();
  Shared<SpecialOffer> FindOffer() const;
  void OnEventPassClicked();

  Row<TemporaryDispatcherDefinition> _dispatcherDefinition;
  // Looked up again by each Refresh and null when no offer is found; Update reads it in between.
  Shared<SpecialOffer> _specialOffer;

  BOOST_DESCRIBE_CLASS(ShopDispatcherEventElementBehaviour, (DispatcherCardBehaviour),
                       (DispatcherImage, DispatcherNameText, TimeLeftText, AvailableCountText, RemainingTimeText,
                        StateMachine, ActiveStateName, InactiveStateName, EventPassButton),
                       (), ())
};
