#include "model/player/PlayerFeatureModel.h"
#include "model/player/PlayerModel.h"
#include "model/player/RateBoxModel.h"
#include "model/player/TutorialModel.h"
