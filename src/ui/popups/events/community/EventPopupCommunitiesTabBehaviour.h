/*
 * Declares a community tab without fields of its own, which only names itself and overrides how
 * the board is requested and drawn.
 */
#pragma once
#include "ui/popups/events/EventPopupTab.h"
#include "ui/popups/events/community/CommunityBoardTab.h"

/// The teams of a community without rounds.
class EventPopupCommunitiesTabBehaviour : public CommunityBoardTab {
 public:
  const char* Identifier() const override { return EventPopupTabs::GlobalCommunityBoard; }

 protected:
  void RequestBoard() override;
  void OnLeaderBoardUpdate() override;

  BOOST_DESCRIBE_CLASS(EventPopupCommunitiesTabBehaviour, (CommunityBoardTab), (), (), ())
};
