/*
 * Declares the team banner and the popup that offers the banners. The popup alone decides what is
 * selected: a banner merely reports clicks through its two TeamAction delegates, and the popup
 * answers by calling Select on the banners. Init must run before a banner or the popup can be
 * used.
 */
#pragma once
#include "engine/tweens/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "model/definitions/CommunityTeamDefinition.h"
#include "ui/framework/popups/GamePopupBehaviour.h"

class BackgroundImageBehaviour;
class ContractorSkeletonBehaviour;
struct EventData;

/// The banner of a team: grey, or grown and ready to be confirmed.
class ChoseYourTeamChoiceBehaviour : public VornethBehavior<PresentationContext> {
 public:
  using TeamAction = engine::Delegate<Row<CommunityTeamDefinition>>;

  engine::Ref<engine::Button> MainButton;
  engine::Ref<engine::Button> ConfirmButton;
  engine::Ref<engine::Image> Banner;
  engine::Ref<engine::Text> NameText;
  float AnimationZoomScale = 1.5f;
  float AnimationZoomDuration = 1;

  // Set by Init at run time, and so not among the described members below.
  Row<CommunityTeamDefinition> TeamDefinition;

  void Init(const Row<CommunityTeamDefinition>& team, const TeamAction& onSelect, const TeamAction& onConfirm);
  // Only growing is animated; deselecting puts the scale back to 1 at once.
  void Select(bool selected);

 private:
  // Held so that Select can stop a zoom that has not finished.
  engine::TweenHandle _scaleTweener;

  BOOST_DESCRIBE_CLASS(ChoseYourTeamChoiceBehaviour, (),
                       (MainButton, ConfirmButton, Banner, NameText, AnimationZoomScale, AnimationZoomDuration), (), ())
};

/// The choice of a team, with which an event of teams begins for the player.
class ChoseYourTeamPopupBehaviour : public GamePopupBehaviour {
 public:
  engine::Ref<engine::Text> TeamHeaderText;
  engine::Ref<engine::Text> TeamDescriptionText;
  engine::Ref<engine::Image> TeamLogo;
  engine::Ref<BackgroundImageBehaviour> Background;
  engine::Ref<ContractorSkeletonBehaviour> MainCharacter;
  // Used both to return and to retrieve banners, so the two calls must name the same prefab.
  engine::Ref<ChoseYourTeamChoiceBehaviour> ChoicePrefab;
  engine::Ref<engine::RectTransform> ChoiceParent;
  // The delay between a confirmed team and the forced heartbeat.
  float ForceHeartBeatInterval = 2;

  /// Without an action the event's popup follows.
  void Init(const Shared<EventData>& event, engine::Delegate<> onTeamChosen);

 private:
  void OnTeamSelected(Row<CommunityTeamDefinition> team);
  void OnTeamConfirmed(Row<CommunityTeamDefinition> team);
  void ForceHeartbeat();

  // Replaced by each Init; it runs after the activation command, not when the popup closes because
  // the event is over.
  engine::Delegate<> _onTeamChosen;

  BOOST_DESCRIBE_CLASS(ChoseYourTeamPopupBehaviour, (GamePopupBehaviour),
                       (TeamHeaderText, TeamDescriptionText, TeamLogo, Background, MainCharacter, ChoicePrefab,
                        ChoiceParent, ForceHeartBeatInterval),
                       (), ())
};
