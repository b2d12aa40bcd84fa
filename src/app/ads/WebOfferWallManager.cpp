/*
 * Shows the offer wall as a web page: it builds the address from the environment's host, the
 * placement and the player's id, and hands it to the device to open.
 */
#include "app/ads/WebOfferWallManager.h"

#include <fmt/format.h>

#include "app/presentation/PresentationContext.h"
#include "app/startup/GameApplication.h"
#include "engine/core/Identity.h"
#include "engine/device/Device.h"
#include "model/player/PlayerModel.h"

namespace {

const AppConfig& ConfigOf(PresentationContext& context) { return GameApplication::Of(context).AppConfig; }

}  // namespace

// The placement becomes a part of the page's path, so development builds open another wall.
std::string WebOfferWallManager::GetDefaultPlacement() const { return ConfigOf(Context()).IsDev() ? "699" : "690"; }

// The page lives outside the game, so the failure callback is not used. Each opening carries a new
// GUID, which tells two visits of one player apart.
void WebOfferWallManager::ShowOfferWallPlacement(const std::string& placement, AdFailedCallback) {
  engine::Engine::Get().GetDevice().OpenUrl(fmt::format("https://{}/mobile/{}/offers?uid={}&sid3={}",
                                                        ConfigOf(Context()).GetCurrentEnv().WebOfferWallHost, placement,
                                                        Context().GetModel<IPlayerModel>()->Id(), engine::NewGuid()));
}
