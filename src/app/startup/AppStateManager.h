#pragma once
#include "backend/requests/ResponseData.h"
#include "engine/scene/Scenes.h"
#include "engine/tasks/Task.h"
#include "model/core/GameModelContext.h"
#include "utils/StateMachineSimple.h"

class MainContext;
class PresentationContext;

/// Leads from the built contexts to the loaded game: finds the server and logs in while the start scene loads, then
/// fetches the game, then loads its scenes. The application owns it: with its end nothing of a start goes on.
class AppStateManager : public engine::Lived {
 public:
  AppStateManager(MainContext& mainContext, PresentationContext& presentationContext);

  bool IsGameLoaded() const { return _isGameLoaded; }
  /// The start has failed; the player has been told why.
  bool HasFailed() const { return _hasFailed; }
  /// Once a frame: a start that lacks a part of the game's content ends with the reason, and never with half a game.
  void CheckContent();

 private:
  void StateWaitingForInit();
  void StateLoadScenes();
  void StateStartSceneLoaded();
  void StateLoadInGame();
  void StateGameSceneLoaded();
  void StateFatalError() { _hasFailed = true; }

  template <auto State>
  void SwitchTo() {
    CheckContent();
    if (!_hasFailed) _appState.SwitchToState(engine::Bind<State>(this));
  }
  void FailFor(const std::string& damage);
  engine::Task<> LoadScene(std::string name);
  engine::Task<ResponseData> InitSequence();
  engine::Task<> SignInCloud();
  engine::Routine WaitForInitializationFinish();
  engine::Task<> FinishStart();
  void OnAllLoaded(const GameModelContext::OnInitialized& event);
  void OnStartSceneLoaded(engine::Scene& scene, engine::LoadMode mode);
  void OnGameSceneLoaded(engine::Scene& scene, engine::LoadMode mode);
  void CheckAndDownloadLocalizations();

  MainContext& _mainContext;
  PresentationContext& _presentationContext;
  StateMachineSimple _appState;
  int _loadedGameScenes = 0;
  bool _isGameLoaded = false;
  double _loadedAt = 0;  ///< in game time
  bool _hasFailed = false;
  engine::Task<ResponseData> _initSequenceTask;
};
