/*
 * Declares the calendar tab of the event popup, which owns the grid of doors and shares one
 * sticker and one claim bubble among them. The popup can show and hide it repeatedly between
 * PostInit and Close. Calendar data stays for that whole time, while the doors are fetched anew on
 * each Show.
 */
#pragma once
#include <map>

#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Text.h"
#include "model/rewards/CalendarModel.h"
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/tabs/CalendarDayElementBehaviour.h"
#include "ui/popups/events/tabs/CalendarDayStickerBehaviour.h"

class RewardProgressStatusBubbleBehaviour;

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
  // Show calls this first, so it has to work with no doors drawn as well.
  void Hide() override;
  void Close() override;
  void Update() override;
  // Rests on the data loaded in PostInit and is false before that.
  bool HasContent() const override { return static_cast<bool>(_calendarData); }

 protected:
  void PostInit() override;

 private:
  /// A day has begun or passed since they were drawn.
  bool HasNewDay() const;
  void UpdateSticker();
  void UpdateClaimBubble();
  void HideClaim() const;
  void OnClaim(std::int32_t day, bool isDouble);
  static void AnimateArticleCollection(engine::Vector3 position, const RewardVO& reward, bool isDouble);
  void OnEventCalendarDayCollected(const CalendarModel::OnEventCalendarDayCollected& event);

  Shared<CalendarData> _calendarData;
  // The doors now on screen by day number; empty while the tab is hidden.
  std::map<std::int32_t, engine::Ref<CalendarDayElementBehaviour>> _days;
  // One of the doors in _days, or null when no day can be claimed.
  engine::Ref<CalendarDayElementBehaviour> _claimableDay;
  bool _claimButtonDirty = false;  ///< the sticker is still to be placed

  BOOST_DESCRIBE_CLASS(EventPopupCalendarTabBehaviour, (EventPopupTab),
                       (CalendarDescriptionText, CalendarGrid, CalendarElementParent, CalendarDayPrefab, ClaimBubble,
                        Sticker),
                       (), ())
};
