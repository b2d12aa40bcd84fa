#include "app/managers/RegisterServices.h"

#include "app/ads/AdManagerBehaviour.h"
#include "app/audio/AudioBehaviours.h"
#include "app/main/RestoreAccountController.h"
#include "app/main/ServiceBehaviours.h"
#include "app/managers/NotificationManager.h"
#include "app/managers/PlayerPrefsManager.h"
#include "app/managers/VfxManager.h"
#include "app/presentation/ContainerPartsBehaviour.h"
#include "backend/localization/RegisterLocalization.h"

void RegisterServices() {
  RegisterLocalization();
  engine::RegisterComponents<SoundManagerBehaviour, MusicManagerBehaviour, VfxCanvasBehaviour, ContainerPartsBehaviour,
                             AdManagerBehaviour, CloudServicesManagerBehaviour, SocialSdkBehaviour,
                             AttributionCallbacksBehaviour, RestoreAccountBehaviour>();
  EventCatalogue::Register<OnNotificationChanged, PlayerPrefsManager::OnPlayerPrefsChangedEvent>();
}
