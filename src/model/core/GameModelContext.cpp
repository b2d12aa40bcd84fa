/*
 * Builds and saves the models, and gives them the definitions, the clock and the events they work
 * with. The constructor registers the commands; LoadPlayerData later creates the models in the
 * order of AllModels(), and SavePlayerData counts on that order to name their sections.
 */
#include "model/core/GameModelContext.h"

#include "framework/logging/Log.h"
#include "model/RegisterModel.h"
#include "model/core/ModelTable.h"
#include "model/definitions/Definitions.h"

GameModelContext::GameModelContext() : _commandProcessor(*this) { RegisterModel(_commandProcessor); }
GameModelContext::~GameModelContext() = default;

void GameModelContext::Dispose() { _definitions.reset(); }

void GameModelContext::LoadDefinitionDatabase(const std::string& version, const std::filesystem::path& databasePath) {
  _definitions = ::Definitions::Open(version, databasePath);
}

const Definitions& GameModelContext::Definitions() const {
  if (_definitions == nullptr) throw engine::NullReference("Definitions");
  return *_definitions;
}

DateTime GameModelContext::ServerTime() const {
  const DateTime now = _services->ServerTime();
  // Drops the part below a second: 12.7 s becomes 12 s.
  return DateTime(now.Ticks() - now.Ticks() % TimeSpan::TicksPerSecond);
}

bool GameModelContext::LoadPlayerData(const InitialData* data) {
  if (data == nullptr) {
    Log::Error("Error constructing Model Managers: playerData is null");
    return false;
  }
  for (const ModelEntry& entry : AllModels()) {
    ModelBase& model = *_inOrder.emplace_back(entry.New());
    // A model enters the maps only after its Init, so Get called from there finds earlier models
    // but not this one or later ones.
    model.Init(*this, data->Find(std::string(entry.DataName)));
    _models[entry.Model] = &model;
    // The interface pointer is stored already converted, because GetReadOnly casts it back from
    // void* directly.
    _readOnlyModels[entry.ReadOnlyInterface] = {entry.AsReadOnly(model), &model};
  }
  Log::Debug("Models have been constructed");
  // This needs a loop of its own: by now every model can be found.
  for (const std::unique_ptr<ModelBase>& model : _inOrder) model->PostInit();
  Trigger(OnInitialized{});
  return true;
}

InitialData GameModelContext::SavePlayerData() const {
  InitialData data;
  for (std::size_t i = 0; i < _inOrder.size(); ++i) {
    // Models whose Save returns an empty value get no section.
    if (reflect::Value section = _inOrder[i]->Save())
      data.Add(std::string(AllModels()[i].DataName), std::move(section));
  }
  return data;
}

GameModelContext::ReadOnlyEntry GameModelContext::FindReadOnly(std::type_index type) const {
  const auto found = _readOnlyModels.find(type);
  return found == _readOnlyModels.end() ? ReadOnlyEntry{} : found->second;
}
