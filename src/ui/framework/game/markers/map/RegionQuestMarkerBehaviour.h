#pragma once
#include "engine/ui/Text.h"
#include "ui/framework/game/markers/MarkerBehaviour.h"

/// Leads to a quest in the quest log. Arguments: the id of its job location, the quest's id.
class RegionQuestMarkerBehaviour : public MarkerBehaviour {
 public:
  void Init(const MarkerArgs& args) override;

 private:
  void OpenQuestLog();

  engine::Ref<engine::Text> LocationName;
  Shared<const JobLocationDefinition> _jobLocationDefinition;
  QuestId _questId;

  BOOST_DESCRIBE_CLASS(RegionQuestMarkerBehaviour, (MarkerBehaviour), (), (), (LocationName))
};
