/*
 * Holds the scene references of one column: two reward items and the sign with the mark. Init only
 * passes the column's data on to them and keeps none of it, which is why it can be const.
 */
#pragma once
#include "engine/ui/Text.h"
#include "ui/popups/events/track/EventPassDataConverter.h"
#include "ui/popups/events/track/EventPassRewardItemBehaviour.h"

/// A column's mark, with an arrow to each of its rewards.
class EventPassMilestoneSignBehaviour : public engine::Component {
 public:
  engine::Ref<engine::SceneObject> UpperArrow;
  engine::Ref<engine::SceneObject> LowerArrow;
  engine::Ref<engine::Text> Text;
  // Init puts this straight after the mark, so a space between them has to be part of it.
  std::string ProgressPostfix;

  void Init(const std::string& text, bool showUpperArrow, bool showLowerArrow) const;

  BOOST_DESCRIBE_CLASS(EventPassMilestoneSignBehaviour, (), (UpperArrow, LowerArrow, Text, ProgressPostfix), (), ())
};

class EventPassVerticalRewardGroup : public engine::Component {
 public:
  engine::Ref<EventPassRewardItemBehaviour> UpperItem;
  engine::Ref<EventPassRewardItemBehaviour> LowerItem;
  engine::Ref<EventPassMilestoneSignBehaviour> MilestoneSign;

  void Init(const EventPassVerticalGroupVO& column, std::int32_t milestoneId) const;

  BOOST_DESCRIBE_CLASS(EventPassVerticalRewardGroup, (), (UpperItem, LowerItem, MilestoneSign), (), ())
};
