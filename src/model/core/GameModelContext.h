#pragma once
#include <filesystem>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "framework/application/ModuleContext.h"
#include "framework/commands/CommandProcessor.h"
#include "model/core/IGameModelContext.h"
#include "model/core/IGameServices.h"
#include "model/core/InitialData.h"
#include "model/core/ModelBase.h"

using Commands = ContextCommandProcessor<GameModelContext>;

/// The whole state of the game on this side: the game data, every model, and the commands that change them.
class GameModelContext : public ModuleContext, public IGameModelContext {
 public:
  struct OnInitialized : IEvent {};

  GameModelContext();
  ~GameModelContext() override;

  void Init() override {}
  void Dispose() override;

  /// Must come before the models, and before the clock is asked.
  void SetServices(engine::Ref<IGameServices> services) { _services = services; }
  void LoadDefinitionDatabase(const std::string& version, const std::filesystem::path& databasePath);
  /// Builds every model, each from its section or from nothing, lets them find each other, then announces
  /// OnInitialized. Without data: an error line and false.
  bool LoadPlayerData(const InitialData* data);
  /// The player's state as it stands now, ready to be loaded again. It shares its records with the models.
  InitialData SavePlayerData() const;

  /// By exact class; empty before the player's data has been loaded.
  template <class TModel>
  engine::Ref<TModel> Get() const {
    const auto found = _models.find(typeid(TModel));
    return found == _models.end() ? nullptr : static_cast<TModel*>(found->second);
  }

  engine::Ref<::EventAggregator> EventAggregator() const override { return ModuleContext::EventAggregator(); }
  const ::Definitions& Definitions() const override;
  ::Commands& CommandProcessor() override { return _commandProcessor; }
  /// The whole second. A command reaches the server with it, so all that is shown, offered or refused here is judged by
  /// the same instant.
  DateTime ServerTime() const override;
  const engine::Ref<IGameServices>& Services() const { return _services; }

  template <Event E>
  void Trigger(const E& event) const {
    EventAggregator()->Trigger(event);
  }

 private:
  ReadOnlyEntry FindReadOnly(std::type_index type) const override;

  std::shared_ptr<const ::Definitions> _definitions;
  Commands _commandProcessor;
  engine::Ref<IGameServices> _services;
  std::vector<std::unique_ptr<ModelBase>> _inOrder;
  std::unordered_map<std::type_index, ModelBase*> _models;
  std::unordered_map<std::type_index, ReadOnlyEntry> _readOnlyModels;
};
