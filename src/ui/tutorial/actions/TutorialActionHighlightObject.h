#pragma once
#include "ui/tutorial/ReferencableTutorialObject.h"
#include "ui/tutorial/TutorialActionBehaviourBase.h"
#include "ui/tutorial/TutorialHandBehavior.h"

class TutorialActionHighlightObject : public TutorialActionBehaviourBase {
 public:
  enum class HighlightType { RectangularMask, HandGesture, HandDragGesture };

  HighlightType TypeOfHighlight = HighlightType::RectangularMask;
  ReferencableTutorialObject ObjectToHighlight;
  ReferencableGameObject ObjectToLight;  ///< where the player has a choice; else what the hand points at
  ReferencableTutorialObject DragTargetObject;
  TutorialHandBehavior::HandDirection HandDirection = TutorialHandBehavior::HandDirection::Bottom;
  bool FlipX = false;
  bool FlipY = false;
  engine::Vector2 HandOffset{0, 0};  ///< in the target's own space
  engine::Ref<engine::Sprite> AdditionalSprite;
  engine::Vector2 AdditionalSpriteSize{120, 120};
  engine::Vector2 AdditionalSpriteOffset{0, 0};

  void Activate() override;
  void Deactivate() override;
  /// Not for another control beside it or on it.
  bool IsMeantBy(const engine::SceneObject& pressed) const;

 private:
  /// At the target, or at what has taken its place.
  void PointAt(engine::Ref<engine::SceneObject>& target) const;
  engine::Routine ReportUnlessStepEnds();
  void ReportMissingTarget() const;
  engine::Vector3 GetMarkerPosition(const engine::Ref<engine::SceneObject>& object) const;

  BOOST_DESCRIBE_CLASS(TutorialActionHighlightObject, (TutorialActionBehaviourBase),
                       (TypeOfHighlight, ObjectToHighlight, ObjectToLight, DragTargetObject, HandDirection, FlipX,
                        FlipY, HandOffset, AdditionalSprite, AdditionalSpriteSize, AdditionalSpriteOffset),
                       (), ())
};
BOOST_DESCRIBE_ENUM(TutorialActionHighlightObject::HighlightType, RectangularMask, HandGesture, HandDragGesture)
