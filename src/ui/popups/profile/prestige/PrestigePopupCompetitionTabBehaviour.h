#pragma once
#include "ui/competition/CompetitionPopupRankingsTabBehaviour.h"

/// A season is ranked like any other competition.
class PrestigePopupCompetitionTabBehaviour : public CompetitionPopupRankingsTabBehaviour {
  BOOST_DESCRIBE_CLASS(PrestigePopupCompetitionTabBehaviour, (CompetitionPopupRankingsTabBehaviour), (), (), ())
};
