#pragma once
#include <functional>
#include <memory>
#include <string>

#include "app/startup/AppConfig.h"
#include "engine/tasks/Ongoing.h"
#include "engine/tasks/Task.h"
#include "framework/application/CommonApplication.h"

class AppStateManager;
class BackendFacade;
class CloudServicesManager;

/// The running game: the models, the services and the presentation, in this order.
class GameApplication : public CommonApplication {
 public:
  GameApplication();
  ~GameApplication() override;
  void TickUpdate() override;
  void Dispose() override;
  /// The one that this context belongs to.
  static GameApplication& Of(const ModuleContext& context);

  /// Ends this application and builds a new one, through a scene of its own. Before that the server gets what it has
  /// not got yet, for which the game goes on for a moment; what it does not take is lost, and the player learns it on
  /// the terminal.
  void Restart() { SaveAndRestart().Forget(); }
  bool IsRestarting() const { return static_cast<bool>(_restarting); }
  /// After a restart has saved what it could and told of a loss: it ends with this frame or the next.
  bool IsOver() const { return _isOver; }
  /// For a player who leaves: as long as the mark lives no new application comes, and a restart that is saving ends.
  [[nodiscard]] std::shared_ptr<void> Leave() { return _leaving.Begin(); }
  /// Opens the support page in the browser. `from` tells the server where the player came from.
  engine::Task<> OpenSupport(std::string from = {});
  /// None when the services have no server link.
  engine::Ref<BackendFacade> Backend() const;
  AppStateManager& GetAppState() const { return *_appState; }
  CloudServicesManager& GetCloudServices() const { return *_cloudServices; }

  ::AppConfig AppConfig;

 private:
  engine::Task<> SaveAndRestart();
  void CoverScreen() const;

  std::unique_ptr<CloudServicesManager> _cloudServices;
  std::unique_ptr<AppStateManager> _appState;
  engine::Ongoing _restarting;
  engine::Ongoing _leaving;
  bool _isOver = false;
};

/// Makes the game. When it cannot, the player learns why on the terminal.
class ApplicationContextComponent : public ApplicationComponent<GameApplication> {
 public:
  void Awake() override;

  BOOST_DESCRIBE_CLASS(ApplicationContextComponent, (), (), (), ())
};

enum class StartStatus { Starting, Loaded, Failed };
/// How far the running application has come.
StartStatus GetStartStatus();

/// For a player who leaves: the server still gets the commands of the last seconds. Waits for it a moment at most. When
/// something that the player did is not saved, they learn it on the terminal: then it is false.
bool SendLastCommands();

/// For runs that must go the same way each time: returns when no load and no request is on its way, but for the answers
/// that the server holds back, or the time is up.
void WaitForOtherThreads(double mostSeconds, const std::function<int()>& countHeldAnswers = {});
