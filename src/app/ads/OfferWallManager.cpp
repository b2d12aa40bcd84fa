/*
 * Decides whether the offer wall may be offered, opens it through a provider and remembers what
 * the player has seen. Init reads the switches from the game data and takes the ad manager as
 * provider; before that the wall counts as disabled and ShowOffers fails. Init and
 * CheckRequirements both replace `_setup`, from which the markers and the info text are then
 * answered. Promotions are looked up separately, by a fixed placement, the time and the store.
 */
#include "app/ads/OfferWallManager.h"

#include "app/ads/AdSdkManager.h"
#include "app/badges/NotificationManager.h"
#include "app/presentation/PresentationContext.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/startup/GameApplication.h"
#include "backend/localization/LocalizationProvider.h"
#include "model/definitions/Definitions.h"
#include "model/definitions/GameFeatureDefinition.h"
#include "model/definitions/GameSettingConst.h"
#include "model/definitions/GameSettingDefinition.h"
#include "model/definitions/OfferWallPromotionDefinition.h"
#include "model/definitions/OfferWallSetupDefinition.h"
#include "model/player/PlayerModel.h"

using namespace GameSettingConst;

void OfferWallManager::Init(const std::string& placement) {
  const Definitions& data = Context().Definitions();
  _setup = FindSetupDefinition(placement);
  const Row<GameFeatureDefinition> feature = data.Find<GameFeatureDefinition>(GameFeatureId::OfferWall);
  _isFeatureEnabled = feature && feature->Enabled;
  const Row<GameSettingDefinition> building =
      data.GetGameSettingDefinition(MODULE_OFFER_WALL, OFFER_WALL_BUILDING_ENABLED);
  _isBuildingEnabled = building->TryGetInt() != 0;
  _provider = Context().AdManager.get();
}

Row<OfferWallSetupDefinition> OfferWallManager::FindSetupDefinition(const std::string& placement) const {
  return Context().Definitions().Find<OfferWallSetupDefinition>(
      [&](const OfferWallSetupDefinition& row) { return row.Placement == placement; });
}

// The "city" placement also needs the building switch and an available wall. With the feature on
// and the building off, "city" gives false and another placement true.
bool OfferWallManager::CheckIfEnabled(const std::string& placement) const {
  return _isFeatureEnabled && (placement != "city" || (_isBuildingEnabled && IsAdAvailable()));
}

// Changes state as well as answering: the markers and the info text belong to this placement
// afterwards. Without a setup the answer is false; with a minimum level of 10, level 10 is enough.
bool OfferWallManager::CheckRequirements(const std::string& placement) {
  _setup = FindSetupDefinition(placement);
  return _setup && Context().GetModel<IPlayerModel>()->Level() >= _setup->MinPlayerLevel;
}

// Asks for the provider's default placement, the one that ShowOffers opens.
bool OfferWallManager::IsAdAvailable() const {
  return _provider != nullptr && _provider->IsAvailable(_provider->GetDefaultPlacement());
}

void OfferWallManager::ShowOffers() {
  if (_provider == nullptr) return OnOfferFailed("The offer wall has not been initialised");
  _provider->ShowOfferWallPlacement(_provider->GetDefaultPlacement(),
                                    engine::Bind<&OfferWallManager::OnOfferFailed>(this));
}

// The player sees a general translated text, while the actual reason goes only to the log.
void OfferWallManager::OnOfferFailed(const std::string& error) {
  Context().NotificationManager->ShowFloatingText(LocalizationProvider::Translate("GUI733"), 2);
  Log::Error(error, "OfferWall");
}

// The flag lasts for this run; SetPresented stores its part in the player's preferences.
void OfferWallManager::SetOfferToSeen() {
  HasBeenSeen = true;
  SetPresented();
}

// Stores one general mark and one for each promotion playable now, under the general key followed
// by the promotion's own text. A later promotion has another key and so counts as new again.
void OfferWallManager::SetPresented() {
  const std::string presented = PlayerPrefsManager::HAS_OFFER_WALL_BEEN_PRESENTED;
  Context().PlayerPrefsManager->SetBool(presented, true);
  for (const auto& promotion : Context().Definitions().Get<OfferWallPromotionDefinition>()) {
    if (promotion->Availability().IsPlayable(Context().ServerTime()))
      Context().PlayerPrefsManager->SetBool(presented + promotion->GetRepresentationString(), true);
  }
  // Sent once after all marks are written, so that listeners read the finished state.
  Context().PlayerPrefsManager->DispatchPlayerPrefsChangedEvent(presented);
}

bool OfferWallManager::IsMarkerGenericEnabled() const { return _setup && _setup->GenericMarkerEnabled; }
bool OfferWallManager::IsMarkerPromoEnabled() const { return _setup && _setup->PromotionalMarkerEnabled; }

// The standard text serves both a missing setup and a setup without a key of its own.
std::string OfferWallManager::GetInfoLocaKey() const {
  return _setup && !_setup->InfoLocaKey.empty() ? _setup->InfoLocaKey : "GUI903";
}

// Only 1 switches on; a missing setting counts as 0, and 2 is off as well.
bool OfferWallManager::IsSwitchedOn(std::string_view setting) const {
  return Context().Definitions().GetGameSettingIntOrDefault(MODULE_OFFER_WALL, setting, 0) == 1;
}

// Searches at most once a frame, and a result of none is kept too. The first call in frame 100
// finds another number or none stored and searches, a second one in frame 100 returns the stored
// row, and frame 101 searches again.
Row<OfferWallPromotionDefinition> OfferWallManager::ActivePromotion() {
  const std::int32_t frame = engine::Time::FrameCount();
  if (std::exchange(_promotionFrame, frame) != frame) _promotion = FindActivePromotion(DefinitionPlacement);
  return _promotion;
}

// The start belongs to the promotion and the end does not: from 10:00 to 12:00, it runs at 10:00
// but no longer at 12:00. A row without a platform holds for every store; otherwise its text must
// equal the name of the store type.
Row<OfferWallPromotionDefinition> OfferWallManager::FindActivePromotion(const std::string& placement) const {
  const StoreType type = GameApplication::Of(Context()).AppConfig.GetClientStore();
  const std::string store(reflect::TypeOf<StoreType>().NameOf(static_cast<std::int64_t>(type)));
  const DateTime now = Context().ServerTime();
  return Context().Definitions().Find<OfferWallPromotionDefinition>([&](const OfferWallPromotionDefinition& row) {
    return row.Placement == placement && row.PromotionStart <= now && now < row.PromotionEnd &&
           (row.Platform.empty() || row.Platform == store);
  });
}

std::string OfferWallManager::GetPromotionMultiplier() {
  return fmt::to_string(ActivePromotion()->PromotionMultiplier);
}
