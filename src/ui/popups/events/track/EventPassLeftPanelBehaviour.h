/*
 * Keeps a fixed panel in step with a track that scrolls beside it. Init stores the free and
 * premium milestones with the options of the track, and the template then calls HandleStateChange
 * on each scroll. The look is chosen by name from the state strings and handed to the state
 * machine, while two further components cover the scroll position and the flight of the first
 * column's rewards. The video button has its own path, with handlers for a claimed video and for a
 * newly received time.
 */
#pragma once
#include "ui/framework/game/buttons/VideoRewardButtonBehaviour.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "ui/popups/events/track/EventPassOstrelAnimationsBehaviour.h"
#include "ui/popups/events/track/EventPassScrollAnimationBehaviour.h"

/// Heads the two rows of a track: it sells the pass, and keeps the first column's rewards in view.
class EventPassLeftPanelBehaviour : public VornethBehavior<PresentationContext> {
 public:
  engine::Ref<StateMachineComponent> StateMachine;
  std::string DefaultState = "Default";
  // The states are plain strings, so the compiler does not notice a name that the state machine
  // lacks.
  std::string ScrolledPastFirstMilestoneState = "Scrolled";
  std::string ScrolledPastFirstMilestoneAirportState = "ScrolledAirport";
  std::string PremiumActiveState = "Premium";
  std::string PremiumActiveDefaultState = "PremiumDefault";
  std::string ScrolledPastFirstMilestonePrepPhaseState = "ScrolledWithoutOffer";
  std::string ScrolledPastFirstMilestonePrepPhaseAirportState = "ScrolledAirportWithoutOffer";
  std::vector<engine::Ref<engine::Button>> EventPassPurchaseButtons;
  engine::Ref<VideoRewardButtonBehaviour> VideoRewardButton;  ///< may be none
  engine::Ref<engine::Button> PreviewButton;                  ///< may be none
  engine::Ref<EventPassScrollAnimationBehaviour> ScrollAnimationBehaviour;
  engine::Ref<EventPassOstrelAnimationsBehaviour> OstrelAnimationsBehaviour;

  // Both flags default to false, so an option left out by the caller means a track that is
  // neither.
  struct PassOptions {
    bool IsAirport = false;
    bool IsPrestige = false;
  };

  /// Says whether the pass is the player's.
  bool Init(Shared<MilestoneData> freeMilestone, Shared<MilestoneData> premiumMilestone, PassOptions options);
  /// The template calls it whenever the track scrolls.
  void HandleStateChange();
  bool IsFeatureEnabled() const;
  void ShowTurntablePreview(const MilestoneRewardDefinition& reward);

  void OnEnable() override;
  void OnDisable() override;
  void Update() override;

 private:
  static constexpr std::int32_t _updatedEventPassFeatureId = 22;

  bool TryInitEventPassButtonsPress();
  void InitPreviewButton();
  void HandleOstrelAnimation(bool isPast);
  // Answers by reference, so the string has to outlive the call, as the state names above do.
  const std::string& StateOf(bool isPast) const;
  void OnFreeVideoRewardClaimed(DateTime time);
  void OnNewAvailableTimeReceived(const MilestoneModel::OnMilestoneNewAvailableFromTimeReceivedEvent& event);

  Shared<MilestoneData> _freeMilestone;
  Shared<MilestoneData> _premiumMilestone;
  bool _isPremiumLocked = false;
  PassOptions _options;
  bool _buttonsInitialised = false;  ///< the pass is on offer
  // False fits a track that still stands at its beginning.
  bool _isScrolledPastFirstMilestone = false;

  // HandleStateChange is listed beside the fields because the template calls it; a member that a
  // template fills or calls belongs in this list.
  BOOST_DESCRIBE_CLASS(EventPassLeftPanelBehaviour, (),
                       (StateMachine, DefaultState, ScrolledPastFirstMilestoneState,
                        ScrolledPastFirstMilestoneAirportState, PremiumActiveState, PremiumActiveDefaultState,
                        ScrolledPastFirstMilestonePrepPhaseState, ScrolledPastFirstMilestonePrepPhaseAirportState,
                        EventPassPurchaseButtons, VideoRewardButton, PreviewButton, ScrollAnimationBehaviour,
                        OstrelAnimationsBehaviour, HandleStateChange),
                       (), ())
};
