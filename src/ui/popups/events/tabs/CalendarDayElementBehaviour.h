/*
 * Declares a pooled calendar door with the scene parts it draws into, the names of its visual
 * states and the day it stands for. Its owner takes it from the pool and then calls Init, which
 * does all the setup. DayState is readable from outside, so the tab can compare it with the
 * calendar and notice when a door is out of date.
 */
#pragma once
#include "app/presentation/PresentationContext.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/application/VornethBehavior.h"
#include "model/definitions/CalendarDayDefinition.h"
#include "model/rewards/CalendarModel.h"
#include "ui/framework/states/StateMachineComponent.h"
#include "utils/scene/ObjectPool.h"

class ArticleItemBehaviour;

/// One door of the calendar.
class CalendarDayElementBehaviour : public VornethBehavior<PresentationContext>, public IPoolable {
 public:
  engine::Ref<engine::Image> BackgroundImage;
  engine::Ref<engine::Image> CoverImage;
  engine::Ref<engine::Text> DayText;
  engine::Ref<engine::Button> DayButton;
  engine::Ref<ArticleItemBehaviour> ArticleItem;
  engine::Ref<engine::Material> GrayscaleMaterial;
  engine::Ref<StateMachineComponent> StateMachine;
  std::string LockedState = "Locked";
  std::string UnclaimedState = "Unclaimed";
  std::string ClaimedState = "Claimed";
  std::string MissedState = "Missed";

  // The state last drawn. None until the first Init.
  CalendarDayState DayState = CalendarDayState::None;

  void Init(Row<CalendarDayDefinition> definition, CalendarDayState state,
            const engine::Ref<engine::Sprite>& background, const engine::Ref<engine::Sprite>& cover);
  const Row<CalendarDayDefinition>& Definition() const { return _definition; }
  // Answers 0 as long as the door has no definition, so it can be asked before Init.
  std::int32_t Day() const { return _definition ? _definition->Day : 0; }

  // Nothing can be drawn yet, as the day only arrives with Init.
  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

 private:
  void UpdateState() const;
  void UpdateReward() const;
  void OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event);
  void OnDayButtonClicked() const;

  // Not cleared on return to the pool, so a pooled door keeps its last day until the next Init.
  Row<CalendarDayDefinition> _definition;

  BOOST_DESCRIBE_CLASS(CalendarDayElementBehaviour, (),
                       (BackgroundImage, CoverImage, DayText, DayButton, ArticleItem, GrayscaleMaterial, StateMachine,
                        LockedState, UnclaimedState, ClaimedState, MissedState),
                       (), ())
};
