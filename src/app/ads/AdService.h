#pragma once
#include "engine/frame/Engine.h"
#include "engine/services/PhoneServices.h"

/// The phone's advertising service.
inline engine::RewardedAds& AdService() { return *engine::Engine::Get().GetPhone().Ads; }
