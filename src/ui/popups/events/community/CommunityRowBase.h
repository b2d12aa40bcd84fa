#pragma once
#include "app/presentation/PresentationContext.h"
#include "model/communities/CommunityModel.h"
#include "ui/competition/LeaderBoardRow.h"

struct EventData;

/// A line of one of a community's boards.
class CommunityRowBase : public LeaderBoardRow {
 protected:
  static ICommunityModel& Communities() { return *Context()->GetModel<ICommunityModel>(); }
  /// None unless it is activated and has not expired.
  static Shared<EventData> ValidEventOf(const ProgressData& entry);

  BOOST_DESCRIBE_CLASS(CommunityRowBase, (LeaderBoardRow), (), (), ())
};
