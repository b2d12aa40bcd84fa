/*
 * Declares tutorial actions that show something to the player: a highlight, a story dialog, a
 * popup, a change of screen or a train ride. Each class carries its settings as public fields with
 * defaults and overrides Activate, which TutorialSequenceBehaviour calls when it enters the step
 * whose object holds the action. Deactivate is called when the step is left, and only the
 * highlight and the train ride override it. The settings are also listed for Boost.Describe, so a
 * field and its entry in that list have to change together.
 */
#pragma once

#include "ui/framework/story/StoryPopupBehaviour.h"
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "ui/tutorial/TutorialOverlay.h"
#include "utils/scene/ReferencableTypes.h"

// None of these ends its step.

class TutorialActionHighlightObject : public TutorialActionBehaviourBase {
 public:
  // A new enumerator also belongs in the BOOST_DESCRIBE_ENUM line below the class, since
  // Boost.Describe knows only the names listed there.
  enum class HighlightType { RectangularMask, HandGesture, HandDragGesture };

  HighlightType TypeOfHighlight = HighlightType::RectangularMask;
  ReferencableTutorialObject ObjectToHighlight;
  ReferencableTutorialObject DragTargetObject;
  // TutorialHandBehavior leaves the hand unturned for Bottom and rotates it for the other three
  // sides.
  TutorialHandBehavior::HandDirection HandDirection = TutorialHandBehavior::HandDirection::Bottom;
  // PointHandOnPosition takes such flips as a scale of -1 on the axis, apart from the rotation.
  bool FlipX = false;
  bool FlipY = false;
  engine::Vector2 HandOffset{0, 0};  ///< in the target's own space
  // TutorialHandBehavior::SetAdditionalSprite hides its image when given no sprite and then
  // ignores size and offset, so the two fields below matter only with a sprite.
  engine::Ref<engine::Sprite> AdditionalSprite;
  engine::Vector2 AdditionalSpriteSize{120, 120};
  engine::Vector2 AdditionalSpriteOffset{0, 0};

  void Activate() override;
  // Runs while the action is still enabled; the sequence disables it and switches off the step's
  // object afterwards.
  void Deactivate() override;

 private:
  engine::Vector3 GetMarkerPosition(const engine::Ref<engine::SceneObject>& object) const;

  BOOST_DESCRIBE_CLASS(TutorialActionHighlightObject, (TutorialActionBehaviourBase),
                       (TypeOfHighlight, ObjectToHighlight, DragTargetObject, HandDirection, FlipX, FlipY, HandOffset,
                        AdditionalSprite, AdditionalSpriteSize, AdditionalSpriteOffset),
                       (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionHighlightObject::HighlightType, RectangularMask, HandGesture, HandDragGesture)

class TutorialActionShowStoryDialog : public TutorialActionBehaviourBase {
 public:
  std::vector<std::string> LocaCodes;
  StoryPositionTypeEnum PositionType = StoryPositionTypeEnum::MIDDLE_RIGHT;
  ::StoryPopupCharacter StoryPopupCharacter = ::StoryPopupCharacter::NONE;
  std::int32_t ContractorId = 0;  ///< 0: that of the character
  bool DisplayContractor = true;
  bool DesaturateBackground = true;
  ReferencableGameObject MaskedArea;

  // There is no Deactivate to match, so leaving the step does not in itself close the dialog.
  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionShowStoryDialog, (TutorialActionBehaviourBase),
                       (LocaCodes, PositionType, StoryPopupCharacter, ContractorId, DisplayContractor,
                        DesaturateBackground, MaskedArea),
                       (), ())
};

class TutorialActionManagePopup : public TutorialActionBehaviourBase {
 public:
  enum class PopupAction { Open, Close, CloseUntil, CloseAll };

  PopupAction Action = PopupAction::Open;
  ReferencablePopup PopupType;

  // The inherited Deactivate does nothing, so a popup opened here is not closed by the end of the
  // step. Closing it takes another action.
  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionManagePopup, (TutorialActionBehaviourBase), (Action, PopupType), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionManagePopup::PopupAction, Open, Close, CloseUntil, CloseAll)

class TutorialActionNavigateToScreen : public TutorialActionBehaviourBase {
 public:
  enum class NavigationAction {
    NavigateToPlayerStation,
    NavigateToRegion,
    NavigateToRegionLocation,
    NavigateToRegionLocationNoZoom,
    NavigateToRegionLocationNoLock,
    NavigateToFactory,
    NavigateToStationBuilding,
    NavigateToDock,
    NavigateToMainStationBuilding
  };

  NavigationAction Action = NavigationAction::NavigateToPlayerStation;
  std::int32_t TargetId = 0;
  bool VirtualClickOnTarget = false;

  void Activate() override;

  BOOST_DESCRIBE_CLASS(TutorialActionNavigateToScreen, (TutorialActionBehaviourBase),
                       (Action, TargetId, VirtualClickOnTarget), (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionNavigateToScreen::NavigationAction, NavigateToPlayerStation, NavigateToRegion,
                    NavigateToRegionLocation, NavigateToRegionLocationNoZoom, NavigateToRegionLocationNoLock,
                    NavigateToFactory, NavigateToStationBuilding, NavigateToDock, NavigateToMainStationBuilding)

/// The camera follows the train that was sent last, once there is one.
class TutorialActionTrainRide : public TutorialActionBehaviourBase {
 public:
  float ArriveToDestinationInSec = 0;  ///< 0: at its own pace
  bool LetTrainRideContinueAfter = false;
  bool ZoomEnabled = true;

  // The ride spans many frames, so Activate only starts the routine, and the step's other actions
  // are activated without waiting for it.
  void Activate() override { StartRoutine(Ride()); }
  void Deactivate() override;

 private:
  engine::Routine Ride();

  BOOST_DESCRIBE_CLASS(TutorialActionTrainRide, (TutorialActionBehaviourBase),
                       (ArriveToDestinationInSec, LetTrainRideContinueAfter, ZoomEnabled), (), ())
};
