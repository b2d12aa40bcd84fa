#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/core/Ref.h"
#include "framework/commands/Command.h"

/// Takes the commands that the game server has to learn of.
class INetworkCommandProcessor : public engine::Lived {
 public:
  virtual void Process(const CommandInput& inputData, const ICommandOutputData& outputData,
                       const CommandAttribute& commandAttribute) = 0;
};

/// What all processors share: the registry by input type, and the hand-over to the network.
class CommandProcessor {
 public:
  struct Entry {
    const reflect::Type* InputType;
    std::string ClassName;
    CommandAttribute Attribute;
  };

  virtual ~CommandProcessor() = default;

  /// Runs the command registered for exactly this record type and hands it over when it was accepted.
  /// Gives the command's output, none when it was rejected or unknown. What the command throws passes to the caller.
  const ICommandOutputData* Process(const CommandInput& inputData);

  /// Before it is set commands take effect on the client alone, and are not sent later.
  void InjectNetworkProcessor(engine::Ref<INetworkCommandProcessor> processor) { _networkCommandProcessor = processor; }

  /// The command of this wire name, or none.
  const Entry* Find(std::string_view commandName) const;
  const std::vector<Entry>& Entries() const { return _entries; }

 protected:
  static constexpr std::string_view LogTag = "CommandProcessor";

  /// False, with an error line, when the input type has a command already: the first one stays.
  bool TryAdd(const reflect::Type& inputType, std::string className, CommandAttribute attribute);
  virtual const ICommandOutputData* Run(std::size_t index, const void* inputData) = 0;

 private:
  std::vector<Entry> _entries;
  std::unordered_map<const reflect::Type*, std::size_t> _byInput;
  engine::Ref<INetworkCommandProcessor> _networkCommandProcessor;
};

/// The commands over one context. Each subject lists its own in a function that the build finds:
///
///   void RegisterTrainCommands(Commands& commands) {
///     commands.Add<UnloadTrainCommand>({.CommandName = "Train:Unload"});
///   }
template <class TModuleContext>
class ContextCommandProcessor final : public CommandProcessor {
 public:
  explicit ContextCommandProcessor(TModuleContext& context) : _context(context) {}

  template <class Command>
  void Add(CommandAttribute attribute = {}) {
    if (TryAdd(reflect::TypeOf<typename Command::Input>(), reflect::NameOf(typeid(Command)), std::move(attribute))) {
      _commands.push_back(std::make_unique<Command>());
    }
  }

 private:
  const ICommandOutputData* Run(std::size_t index, const void* inputData) override {
    return _commands[index]->Run(_context, inputData);
  }

  TModuleContext& _context;
  std::vector<std::unique_ptr<ICommand<TModuleContext>>> _commands;  ///< by the entry's index
};
