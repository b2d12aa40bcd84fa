/*
 * Writes the player id, client version and, once a player model exists, the definitions version
 * into the text beside it. Login and game load each refresh it, and the load also decides whether
 * it stays visible.
 */
#include "ui/framework/game/dialogs/GameInfoBehaviour.h"

#include "app/main/MainContext.h"
#include "app/presentation/PresentationContext.h"
#include "app/startup/AppConfig.h"
#include "engine/ui/Text.h"
#include "model/definitions/Definitions.h"
#include "model/player/PlayerModel.h"

void GameInfoBehaviour::Start() {
  EventAggregator& events = *Context()->EventAggregator();
  events.RegisterOnce(EventHandler<MainContext::OnLoginSucceded>([this](const auto&) { UpdateInfo(); }).OwnedBy(this));
  events.RegisterOnce(
      EventHandler<GameModelContext::OnInitialized>([this](const auto&) { OnGameLoaded(); }).OwnedBy(this));
  UpdateInfo();
  // The game may have loaded before this started, and then the event would not come.
  if (Context()->GetModel<IPlayerModel>()) OnGameLoaded();
}

void GameInfoBehaviour::OnGameLoaded() {
  UpdateInfo();
  Object().SetActive(AppConfig().GetCurrentEnv().DevelopmentMode);
}

void GameInfoBehaviour::UpdateInfo() {
  const auto session = VornethBehavior<MainContext>::Context()->Backend->GetSessionData();
  // Without a session the first line stays empty.
  std::string info = (session ? "PID: " + session->PlayerId : "") + "\n" + AppConfig().GetClientVersion();
  if (Context()->GetModel<IPlayerModel>()) info += " (" + Context()->Definitions().Version + ")";
  GetComponent<engine::Text>()->Value = info;
}
