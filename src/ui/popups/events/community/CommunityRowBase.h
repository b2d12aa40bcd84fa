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
  template <class Input>
  void SetClaim(const RewardVO& reward, const std::string& description, const Input& input) const {
    LeaderBoardRow::SetClaim(reward, description, input, [id = input.CommunityId] { return IsMoreWaiting(id); });
  }

 private:
  /// Whether the event popup has another prize for the player.
  static bool IsMoreWaiting(std::int32_t communityId);

  BOOST_DESCRIBE_CLASS(CommunityRowBase, (LeaderBoardRow), (), (), ())
};
