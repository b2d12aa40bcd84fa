#pragma once
#include "model/events/EventData.h"
#include "ui/framework/tabs/TabbedPopup.h"

struct EventPopupTabs {
  static constexpr const char* Info = "event_info";
  static constexpr const char* Shop = "event_shop";
  static constexpr const char* Rewards = "event_rewards";
  static constexpr const char* Calendar = "event_calendar";
  static constexpr const char* Contracts = "event_contracts";
  static constexpr const char* GlobalRewards = "event_global_rewards";
  static constexpr const char* GlobalContributions = "event_global_contributions";
  static constexpr const char* GlobalCommunityBoard = "event_global_community_board";
  static constexpr const char* GlobalCommunityRounds = "event_global_community_rounds";
  static constexpr const char* RewardsWithPass = "event_rewards_with_pass";
  static constexpr const char* ShipContract = "event_ship_contract";
  static constexpr const char* Treasure = "event_treasure";
};

/// A page of the event popup. The same page serves one event after the other.
class EventPopupTab : public PopupTab {
 public:
  using PopupTab::Init;

  /// Which of the EventPopupTabs it is.
  virtual const char* Identifier() const = 0;

  /// Before the buttons are made, and perhaps before Awake.
  void Init(Shared<EventData> event) {
    _eventData = std::move(event);
    PostInit();
  }
  /// For a tab that the next event does not use: nothing of the last one is left.
  virtual void ForgetEvent() { _eventData = nullptr; }

  std::string SecondaryNotificationId() const override { return _eventData ? std::to_string(_eventData->Id()) : ""; }

 protected:
  virtual void PostInit() {}

  Shared<EventData> _eventData;

  BOOST_DESCRIBE_CLASS(EventPopupTab, (PopupTab), (), (), ())
};
