/*
 * Holds the event that Init assigns and makes interaction and taps depend on its validity; derived
 * buildings can override TabNow to choose the tab.
 */
#pragma once
#include <string>

#include "ui/popups/events/EventPopupTab.h"
#include "world/station/BuildingBaseBehaviour.h"

/// A building of a live event; a tap opens the event.
class EventBuildingBaseBehaviour : public BuildingBaseBehaviour {
 public:
  // May be empty or expired, so code that acts on it checks IsEventValid first.
  Shared<EventData> Event;

  void Init(Shared<EventData> event) { Event = std::move(event); }
  // 0 stands for no event.
  std::int32_t EventId() const { return Event ? Event->Id() : 0; }
  bool IsInteractionPossible() const override { return IsEventValid(); }
  void BuildingClickAction() override;

 protected:
  bool IsEventValid() const;
  virtual std::string TabNow() const { return _tabToOpen; }

  std::string _tabToOpen = EventPopupTabs::Info;

  BOOST_DESCRIBE_CLASS(EventBuildingBaseBehaviour, (), (), (_tabToOpen), ())
};
