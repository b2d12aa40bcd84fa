#pragma once

#include <map>

#include "engine/ui/LayoutGroups.h"
#include "model/definitions/CalendarDayDefinition.h"
#include "model/rewards/CalendarModel.h"
#include "ui/popups/events/EventPopupTab.h"
#include "utils/scene/ObjectPool.h"

class ArticleItemBehaviour;
class RewardProgressStatusBubbleBehaviour;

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

  CalendarDayState DayState = CalendarDayState::None;

  void Init(Row<CalendarDayDefinition> definition, CalendarDayState state,
            const engine::Ref<engine::Sprite>& background, const engine::Ref<engine::Sprite>& cover);
  const Row<CalendarDayDefinition>& Definition() const { return _definition; }
  std::int32_t Day() const { return _definition ? _definition->Day : 0; }

  void OnRetrieveFromPool() override {}
  void OnReturnToPool() override;

 private:
  void UpdateState() const;
  void UpdateReward() const;
  void OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event);
  void OnDayButtonClicked() const;

  Row<CalendarDayDefinition> _definition;

  BOOST_DESCRIBE_CLASS(CalendarDayElementBehaviour, (),
                       (BackgroundImage, CoverImage, DayText, DayButton, ArticleItem, GrayscaleMaterial, StateMachine,
                        LockedState, UnclaimedState, ClaimedState, MissedState),
                       (), ())
};

/// Covers today's door until the player peels it off.
class CalendarDayStickerBehaviour : public engine::Component {
 public:
  engine::Ref<engine::Image> StickerImage;
  engine::Ref<engine::Text> DayText;
  engine::Ref<engine::Button> PeelButton;
  engine::Ref<engine::Animator> Animator;
  std::string AnimationStateName = "Peel";

  void Init(const engine::Ref<engine::Sprite>& sprite, const std::string& text, engine::Delegate<> onAnimationFinished);

 private:
  void OnPeelButtonClicked();

  engine::Delegate<> _onAnimationFinished;

  BOOST_DESCRIBE_CLASS(CalendarDayStickerBehaviour, (),
                       (StickerImage, DayText, PeelButton, Animator, AnimationStateName), (), ())
};

class EventPopupCalendarTabBehaviour : public EventPopupTab {
 public:
  engine::Ref<engine::Text> CalendarDescriptionText;
  engine::Ref<engine::GridLayoutGroup> CalendarGrid;
  engine::Ref<engine::RectTransform> CalendarElementParent;
  engine::Ref<CalendarDayElementBehaviour> CalendarDayPrefab;
  engine::Ref<RewardProgressStatusBubbleBehaviour> ClaimBubble;
  engine::Ref<CalendarDayStickerBehaviour> Sticker;

  const char* Identifier() const override { return EventPopupTabs::Calendar; }
  void Show() override;
  void Hide() override;
  void Close() override;
  void Update() override;
  bool HasContent() const override { return static_cast<bool>(_calendarData); }

 protected:
  void PostInit() override;

 private:
  void UpdateSticker();
  void UpdateClaimBubble();
  void HideClaim() const;
  void OnClaim(std::int32_t day, bool isDouble);
  void OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event);

  Shared<CalendarData> _calendarData;
  std::map<std::int32_t, engine::Ref<CalendarDayElementBehaviour>> _days;
  engine::Ref<CalendarDayElementBehaviour> _claimableDay;
  bool _claimButtonDirty = false;  ///< the sticker is still to be placed

  BOOST_DESCRIBE_CLASS(EventPopupCalendarTabBehaviour, (EventPopupTab),
                       (CalendarDescriptionText, CalendarGrid, CalendarElementParent, CalendarDayPrefab, ClaimBubble,
                        Sticker),
                       (), ())
};
