/*
 * Makes localization, scene components and event types known through one call at startup. The
 * types are passed as template arguments, so their headers have to be included here, and adding a
 * component or event of this group means extending the matching list.
 */
#include "app/managers/RegisterServices.h"

#include "app/ads/AdManagerBehaviour.h"
#include "app/ads/AttributionCallbacksBehaviour.h"
#include "app/ads/SocialSdkBehaviour.h"
#include "app/audio/MusicManagerBehaviour.h"
#include "app/audio/SoundManagerBehaviour.h"
#include "app/badges/NotificationManager.h"
#include "app/cloud/CloudServicesManagerBehaviour.h"
#include "app/effects/VfxManager.h"
#include "app/main/MainContext.h"
#include "app/main/RestoreAccountBehaviour.h"
#include "app/payment/PaymentManagerBehaviour.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "app/presentation/TurntablePresenter.h"
#include "app/settings/PlayerPrefsManager.h"
#include "backend/cloud/VornethCloudAuth.h"
#include "backend/localization/RegisterLocalization.h"
#include "backend/login/GameCenterBehaviour.h"
#include "framework/logging/EventsLogger.h"

void RegisterServices() {
  RegisterLocalization();
  engine::RegisterComponents<SoundManagerBehaviour, MusicManagerBehaviour, VfxCanvasBehaviour, ContainerPartsBehaviour,
                             AdManagerBehaviour, CloudServicesManagerBehaviour, SocialSdkBehaviour,
                             AttributionCallbacksBehaviour, RestoreAccountBehaviour, GameCenterBehaviour,
                             PaymentManagerBehaviour>();
  // Events are registered by type, including those nested in other classes. The cloud sign-in
  // event among them is the one that CloudServicesManager listens for to renew its offer wall
  // listener.
  EventCatalogue::Register<OnNotificationChanged, PlayerPrefsManager::OnPlayerPrefsChangedEvent,
                           MainContext::OnLoginSucceded, VornethCloudAuth::CloudAuthenticatedEvent,
                           EventsLogger::SaveLogRequestedEvent, TurntablePresentationEvents::OnRouletteStopping>();
}
